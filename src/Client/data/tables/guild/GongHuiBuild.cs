/*
 * Reads the guild's buildings for GuildManager, with the text of "BuildInButton" stored in
 * ButtonDesc1.
 */
namespace Qinglan;

/// <summary>The buildings of the guild.</summary>
sealed class DataReadGuildBulid() : TableReader<GuildBulidVo>(columns, GuildManager.Instance.XmlGuildBuild)
{
    static readonly Columns<GuildBulidVo> columns = new()
    {
        { "BuildInButton", (row, text) => row.ButtonDesc1 = text },
    };
}

sealed class GuildBulidVo
{
    public int Id;
    public string Name = "", Icon = "", ButtonDesc1 = "";
}
