namespace Realm;

/// <summary>The game's static tables, the same that the client reads. Without built content all of them are empty.</summary>
sealed class Tables(string? content)
{
    readonly TableArchive? archive = Open(content);

    /// <summary>The rows of a table by their ID, as plain text.</summary>
    public Dictionary<int, Dictionary<string, string>> this[string table] => archive?[table] ?? [];

    static TableArchive? Open(string? content)
    {
        string file = Path.Combine(content ?? "", "assets", "resources", "config.trove");
        return content is not null && File.Exists(file) ? new(file) : null;
    }
}
