namespace Pack;

/// <summary>Refuses a key that two features both define, where their files are joined into one.</summary>
/// <param name="what">What the keys are, for the message: "text", "row".</param>
sealed class UniqueKeys(string what)
{
    readonly Dictionary<string, (string File, int Line)> places = [];

    /// <param name="repeatsInFile">True if one file may define the same key more than once.</param>
    public void Add(string key, string file, int line, bool repeatsInFile = false)
    {
        if (places.TryAdd(key, (file, line))) return;
        var first = places[key];
        if (!repeatsInFile || first.File != file)
            throw new SourceException(file, line, $"{what} {key} stands in {first.File}:{first.Line} already");
    }
}
