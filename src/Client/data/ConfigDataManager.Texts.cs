namespace Qinglan;

partial class ConfigDataManager
{
    /// <summary>Gives the bytes of a table or text by its name without folders; null if there is none.
    /// Tests put their own in place of the archive.</summary>
    public Func<string, byte[]?> Source = name =>
        BundleMemManager.Instance.ConfigBundle?.Load<Text>(Path.ChangeExtension(name, null))?.Bytes.ToArray();

    /// <summary>The text at a path of the configuration archive; null if there is none.</summary>
    public string? read(string name)
    {
        if (Open(name) is not { } text) return null;
        using (text) return text.ReadToEnd();
    }

    /// <summary>Reads any table without its reader, into a dictionary from the row's ID to the texts of its columns. Null if there is no such
    /// table.</summary>
    public Dictionary<int, Dictionary<string, string>>? readXml(
        string path, Dictionary<int, Dictionary<string, string>> allValue)
    {
        if (Open(path) is not { } text) return null;
        using (text) return RawTable.Read(text, allValue);
    }

    public Dictionary<int, Dictionary<string, string>> getAllValue(
        int key, string name, string value, Dictionary<int, Dictionary<string, string>> allValue)
    {
        RawTable.Put(allValue, key, name, value);
        return allValue;
    }

    StreamReader? Open(string path) => Source(path[(path.LastIndexOf('/') + 1)..]) is { } bytes
        ? new(new MemoryStream(bytes))
        : null;
}
