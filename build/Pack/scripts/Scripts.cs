namespace Pack;

/// <summary>Puts all scripts into one bundle. The game finds them by file name alone, whatever their folder.</summary>
sealed class Scripts : Family
{
    public override string Name => "scripts";

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        string[] files = repository.Files(Name, "*.lua");
        foreach (var twins in files.GroupBy(f => Path.GetFileName(f).ToLowerInvariant()).Where(g => g.Count() > 1))
            throw new SourceException(twins.Last(), 1, $"another script is called {twins.Key} too");
        if (files.Length > 0) yield return new("all", ["content/scripts"], output =>
        {
            foreach (string file in files) output.Add("LuaScripts", Path.GetFileName(file), File.ReadAllBytes(file));
        });
    }
}
