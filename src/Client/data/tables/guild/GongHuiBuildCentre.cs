using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The main hall at each level of the guild.</summary>
sealed class DataReadGuildCenter() : TableReader<GuildCenterVo>(columns, GuildManager.Instance.XmlGuildBuildCenter)
{
    static readonly Columns<GuildCenterVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
    };
}

sealed class GuildCenterVo
{
    public int Id, Level;
    public string Name = "", Icon = "";
}
