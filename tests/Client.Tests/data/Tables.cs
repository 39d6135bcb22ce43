using System.Text;

namespace Client.Tests;

/// <summary>Feeds texts to table readers as the game does at start-up, and keeps what they log.</summary>
sealed class Tables : IDisposable
{
    readonly Dictionary<string, string> texts = [];

    public Tables()
    {
        One.ForgetAll();
        Manager = ConfigDataManager.GetInstance();
        Log.Written += Keep;
        Manager.Source = name => texts.TryGetValue(name, out string? text) ? Encoding.UTF8.GetBytes(text) : null;
    }

    public ConfigDataManager Manager { get; }
    public List<string> Errors { get; } = [];

    /// <summary>Sets the text of a table: the rows without the root element.</summary>
    public string this[string name] { set => texts[name] = $"<RECORDS>{value}</RECORDS>"; }

    /// <summary>Reads rows with a new reader.</summary>
    public TReader Read<TReader>(string rows, int type = 0) where TReader : DataReadBase, new() =>
        Read(new TReader { type = type }, rows);

    public TReader Read<TReader>(TReader reader, string rows) where TReader : DataReadBase
    {
        this["table"] = rows;
        reader.path = "table";
        Manager.read_config_start(reader);
        Manager.read_config(reader, reader.type);
        Manager.read_config_end(reader);
        return reader;
    }

    /// <summary>Resets the game's objects, so that the next test gets a manager and a player of its own.</summary>
    public void Dispose()
    {
        Log.Written -= Keep;
        One.ForgetAll();
        CharacterPlayer.character_property = new();
    }

    void Keep(LogKind kind, string text, string stack)
    {
        if (kind is LogKind.Error or LogKind.Exception) lock (Errors) Errors.Add(text);
    }
}
