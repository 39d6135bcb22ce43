using System.Xml;

namespace Qinglan;

/// <summary>Shows the player the progress of the start-up. Scripts can also unpack packed resources with it.</summary>
sealed class DownloadSceneProgress : Component
{
    [Child("bar")] public Slider? bar;
    [Child("text")] public Label? text;

    /// <summary>For scripts: the size of the archive that is being unpacked, and how much of it is done.</summary>
    public long fileSize, processSize;
    /// <summary>True until a script has decompressed the packed resources, and until it has extracted them from their archive.</summary>
    public bool bDeCompreess = true, bExtraUPK = true;

    public void setProgressLabel(string words)
    {
        if (text is not null) text.Text = words;
    }

    public void setBarPos(float part)
    {
        if (bar is not null) bar.Value = part;
    }

    public void SetProgressPercent(long fileSize, long processSize) => (this.fileSize, this.processSize) = (fileSize, processSize);

    /// <summary>For scripts: reads a table that is not registered with the others. The first row of such a table is a heading, and is
    /// skipped.</summary>
    public static void read_config(DataReadBase reader, string xml)
    {
        Log.Info("begin read config : " + reader.path);
        var document = new XmlDocument();
        document.LoadXml(xml);
        foreach (var row in document[reader.getRootNodeName()]!.ChildNodes.Cast<XmlNode>().Skip(1).OfType<XmlElement>())
        {
            int key = int.Parse(row.GetAttribute("ID"));
            foreach (XmlAttribute cell in row.Attributes) reader.appendAttribute(key, cell.Name, cell.Value);
            reader.appendOver(key);
        }
    }

    public void uiDeCompress() => bDeCompreess = !Unpack("/ui.zupk", file => LZMAHelper.DeCompress(file, Files.Folder + "/ui.upk"));

    public void ExtraUPK() => bExtraUPK = !Unpack("/ui.upk", file => UPKExtra.ExtraUPK(file, Files.Folder + "/", new(SetProgressPercent)));

    /// <summary>Unpacks a file, and deletes it afterwards.</summary>
    static bool Unpack(string name, Action<string> unpack)
    {
        string file = Files.Folder + name;
        try
        {
            unpack(file);
            Files.Delete(file);
            return true;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"{file}: {e.Message}");
            return false;
        }
    }
}
