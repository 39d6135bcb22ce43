using System.Xml;

namespace Qinglan;

partial class ConfigDataManager
{
    /// <summary>Fetches and opens the text of a table. Must be called on the main thread.</summary>
    public void read_config_start(DataReadBase dataBase)
    {
        if (Open(dataBase.path) is not { } text)
        {
            Log.Info("error read config : " + dataBase.path);
            Interlocked.Increment(ref process);
            return;
        }
        var xml = XmlReader.Create(text, new XmlReaderSettings { CloseInput = true });
        if (dataBase.type == 0) dataBase.m_xmlDoc = xml;
        else dataBase.xmlDoc = Document(dataBase, xml);
    }

    static XmlDocument Document(DataReadBase table, XmlReader xml)
    {
        using (xml)
            try
            {
                var document = new XmlDocument();
                document.Load(xml);
                return document;
            }
            catch (XmlException e)
            {
                Log.Error($"{table.path}: {e.Message}");
                return new();
            }
    }

    /// <summary>Reads all rows of a table, on any thread. Faults in the table are logged, not thrown.</summary>
    public void read_config(DataReadBase dataBase, int special)
    {
        Interlocked.Increment(ref process);
        Guarded(dataBase, special == 0 ? ReadRows : ReadNestedRows);
        Guarded(dataBase, table => table.readOver());
    }

    public void read_config_end(DataReadBase dataBase)
    {
        dataBase.xmlDoc = null;
        dataBase.m_xmlDoc?.Dispose();
        dataBase.m_xmlDoc = null;
    }

    static void Guarded(DataReadBase table, Action<DataReadBase> step)
    {
        try
        {
            step(table);
        }
        catch (Exception e)
        {
            Log.Error($"{table.path}: {e.Message}");
        }
    }

    /// <summary>Reads a table in which every element with attributes is a row, at any depth.</summary>
    static void ReadRows(DataReadBase table)
    {
        var xml = table.m_xmlDoc ?? throw new FileNotFoundException("the table is missing");
        while (xml.Read())
        {
            if (xml.NodeType != XmlNodeType.Element || !xml.HasAttributes) continue;
            if (table.isReadValue2_0()) table.appendAttribute2_0();
            else ReadRow(table, xml);
        }
    }

    static void ReadRow(DataReadBase table, XmlReader xml)
    {
        string id = xml.GetAttribute("ID") ?? "";
        if (!Cells.TryInt(id, out int key))
        {
            Log.Error($"read config error!  请检查表{table.path},id={id}");
            return;
        }
        try
        {
            while (xml.MoveToNextAttribute())
                if (xml.Value is { Length: > 0 } text) table.appendAttribute(key, xml.Name, text);
            table.appendOver(key);
        }
        catch (Exception)
        {
            Log.Error($"read config error!  请检查表{table.path},id={id},字段={xml.Name},字段值={xml.Value}");
        }
    }

    /// <summary>Reads a table in which every child of the root element is a row with child elements of its own.</summary>
    static void ReadNestedRows(DataReadBase table)
    {
        var document = table.xmlDoc ?? throw new FileNotFoundException("the table is missing");
        if (document[table.getRootNodeName()] is not { } root)
        {
            Log.Info(table.path + ".xml  SingleNode Error Please Checke it...");
            return;
        }
        foreach (var row in root.ChildNodes.OfType<XmlElement>())
        {
            string id = row.GetAttribute("ID");
            foreach (XmlAttribute cell in row.Attributes)
                Guarded(table, t => t.appendAttribute(Cells.Int(id), cell.Name, cell.Value));
            Guarded(table, t => t.appendOver(Cells.Int(id)));
            foreach (var child in row.ChildNodes.OfType<XmlElement>()) table.appendChild(Cells.Int(id), child);
        }
    }
}
