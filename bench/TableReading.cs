using System.Text;
using System.Xml;

namespace Bench;

/// <summary>How long it takes to read all tables on one thread, as a multiple of a bare XmlReader pass over the same texts.</summary>
static class TableReading
{
    const int rows = 300, readings = 10, rounds = 7;

    /// <summary>Texts that fit one kind of column or another.</summary>
    static readonly string[] samples = ["1", "1,2", "1,2,3", "1,2,3,4", "1,2|3,4", "a/b"];

    const string item = """
        Name="name" ItemType="5" DetailedType="1" Icon="icon" Quality="3" UsedLevel="20" OverlapNum="99" SiliverPrice="100"
        Discription="description" UsedZhiYe="12" FeedBackValue_function="301,502" Param1="7" L_sale="10"
        """;

    public static double Measure()
    {
        var texts = Texts();
        return FrameMeter.Ratio(rounds, () => Cost(() => ReadTables(texts)), () => Cost(() => ReadBare(texts)));
    }

    /// <summary>Processor time, which other programs disturb less than the clock.</summary>
    static double Cost(Action work)
    {
        GC.Collect();
        var start = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < readings; i++) work();
        return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds;
    }

    static void ReadTables(Dictionary<string, byte[]> texts)
    {
        var manager = NewManager();
        manager.Source = name => texts[name];
        foreach (var table in manager.GetDataBase)
        {
            manager.read_config_start(table);
            manager.read_config(table, table.type);
            manager.read_config_end(table);
        }
    }

    static void ReadBare(Dictionary<string, byte[]> texts)
    {
        foreach (byte[] text in texts.Values)
        {
            using var xml = XmlReader.Create(new MemoryStream(text));
            while (xml.Read())
                while (xml.MoveToNextAttribute()) _ = xml.Value;
        }
    }

    static ConfigDataManager NewManager()
    {
        One.ForgetAll();
        var manager = ConfigDataManager.GetInstance();
        manager.init();
        return manager;
    }

    /// <summary>A text for every table, with all columns that its reader knows.</summary>
    static Dictionary<string, byte[]> Texts() => NewManager().GetDataBase
        .DistinctBy(table => table.path).ToDictionary(table => Path.GetFileName(table.path), Text);

    /// <summary>Numbers differ from row to row, as some columns may not hold the same number twice.</summary>
    static byte[] Text(DataReadBase table)
    {
        string cells = table is DataReadItem ? item : string.Join(' ', Cells(table));
        var text = new StringBuilder("<RECORDS>\n");
        for (int id = 1; id <= rows; id++)
            text.Append($"  <row ID=\"{id}\" {cells.Replace("\"1\"", $"\"{id}\"")} />\n");
        return Encoding.UTF8.GetBytes(text.Append("</RECORDS>").ToString());
    }

    static IEnumerable<string> Cells(DataReadBase table) =>
        from name in table.ColumnNames
        where name != "ID"
        let text = samples.FirstOrDefault(sample => Takes(table, name, sample))
        where text is not null
        select $"{name}=\"{text}\"";

    static bool Takes(DataReadBase table, string name, string text)
    {
        bool good = true;
        Log.Written += Complain;
        try
        {
            table.appendAttribute(1, name, text);
        }
        catch (Exception)
        {
            good = false;
        }
        Log.Written -= Complain;
        return good;

        void Complain(LogKind kind, string text, string stack) => good = false;
    }
}
