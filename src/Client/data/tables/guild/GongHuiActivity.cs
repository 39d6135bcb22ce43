/*
 * Reads the guild's activities for the XmlGuildEvent collection of GuildManager.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The activities of the guild.</summary>
sealed class DataReadGuildEvent() : TableReader<GuildEventVo>(columns, GuildManager.Instance.XmlGuildEvent)
{
    /// <summary>
    /// These columns have names that differ from their fields, such as "Activity_Level" for
    /// LevelLimite, so renaming one in the table means changing its key here.
    /// </summary>
    static readonly Columns<GuildEventVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "Activity_Name", (row, text) => row.Name = text },
        { "Activity_Icon", (row, text) => row.Icon = text },
        { "Activity_Level", (row, text) => row.LevelLimite = Int(text) },
    };
}

sealed class GuildEventVo
{
    public int Id, Activity_Type, Activity_UI;
    public string Name = "", Icon = "", Activity_Dic = "", Activity_particularDic = "";
    /// <summary>The level that a player needs for the activity.</summary>
    public int LevelLimite;
}
