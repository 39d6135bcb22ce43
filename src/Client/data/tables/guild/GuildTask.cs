using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The stars of the tasks for the guild.</summary>
sealed class DataReadGuildTask() :
    TableReader<GuildTaskTemplate>(columns, GuildTaskManager.Instance.GuildTaskHash)
{
    static readonly Columns<GuildTaskTemplate> columns = new()
    {
        { "ID", (row, text) => row.ID = Int(text) },
        { "Star", (row, text) => row.Star = Int(text) },
    };
}

sealed class GuildTaskTemplate
{
    public int ID, Star;
}
