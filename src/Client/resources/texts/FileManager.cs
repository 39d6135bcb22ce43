namespace Qinglan;

/// <summary>A text file of the data folder. Texts of the configuration can be read through it as well.</summary>
sealed class FileManager(string fileName)
{
    StringWriter? streWrite;

    /// <summary>Open after <see cref="InitNotUseAssetBundle"/> or <see cref="InitReader"/>; callers read lines from it.</summary>
    public TextReader? streRead { get; private set; }

    /// <summary>Opens the file. False if there is none, or if it cannot be read.</summary>
    public bool InitNotUseAssetBundle()
    {
        try
        {
            return Open(Files.Read(fileName));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return false;
        }
    }

    /// <summary>Opens the text of this name in the configuration. False if there is none.</summary>
    public bool InitReader()
    {
        string name = Path.ChangeExtension(ToolFunc.TrimPath(fileName), null);
        return BundleMemManager.Instance.ConfigBundle is { } texts && texts.Exists && texts.Has<Text>(name)
            && Open(texts.Load<Text>(name)?.Bytes.ToArray());
    }

    public void CloseReader()
    {
        streRead?.Dispose();
        streRead = null;
    }

    /// <summary>Opens the file for writing. New text follows the present text, and is saved when the writer is closed.</summary>
    public bool InitWirter()
    {
        streWrite = new StringWriter { NewLine = "\n" };
        streWrite.Write(Read());
        return true;
    }

    public void CloseWirter()
    {
        if (streWrite is null) return;
        Files.Write(fileName, System.Text.Encoding.UTF8.GetBytes(streWrite.ToString()));
        streWrite = null;
    }

    /// <summary>The whole text of the file; empty if there is no file.</summary>
    public string Read()
    {
        if (!InitNotUseAssetBundle()) return "";
        string text = streRead!.ReadToEnd();
        CloseReader();
        return text;
    }

    /// <summary>Adds a line to the file.</summary>
    public void Write(string line)
    {
        InitWirter();
        streWrite!.WriteLine(line);
        CloseWirter();
    }

    public void Delete() => Files.Delete(fileName);

    bool Open(byte[]? text)
    {
        CloseReader();
        if (text is null) return false;
        streRead = new StreamReader(new MemoryStream(text));
        return true;
    }
}
