using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The lines of the guild's log.</summary>
sealed class DataReadGuildLog() : TableReader<GuildLogData>(columns)
{
    static readonly Columns<GuildLogData> columns = new()
    {
        { "ID", SetId },
    };

    public GuildLogData GetGuildLogData(int key) => RowOrNew(key);

    /// <summary>Reads the ID. Two of its digits tell how many names the text takes.</summary>
    static void SetId(GuildLogData row, string text)
    {
        row.Id = Int(text);
        row.index = row.Id / 100 % 100;
    }
}

sealed class GuildLogData
{
    public int Id;
    public string Log = "";
    /// <summary>How many names the text takes.</summary>
    public int index;
}
