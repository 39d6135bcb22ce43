namespace Pack.Figures;

/// <summary>Movements: content/clips/folders.txt says which clip files make up each folder of clips.</summary>
sealed class ClipFamily : Family
{
    public override string Name => "clips";
    public override string[] AlsoReads => ["build/Pack/figures"];

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        string list = Path.Combine(repository.Content, "clips", "folders.txt");
        string[] all = repository.Files("clips");
        return Source.Read(list).Select(folder => new Job(folder.Name.Replace('/', '-'), all, output =>
        {
            foreach (var clip in ClipFolder.Read(repository, folder).Clips)
                output.Add($"{folder.Name}/{clip.Name}.clip", Baker.Bake(clip, PersonRig.Rig, PersonPoser.Apply, Makers.Size).ToBytes());
        }));
    }
}

static class ClipFolder
{
    /// <summary>from=people,sword: clips of later files replace those of earlier ones.</summary>
    public static ClipFile Read(Repository repository, Source folder) => ClipFile.Read(folder.Text("from").Split(',')
        .Select(name => Path.Combine(repository.Content, "clips", name + ".txt")));
}
