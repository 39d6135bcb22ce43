/*
 * Reads the levels of the guild's flag for GuildManager, turning the "FlagData" text into a list
 * of attributes.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What each level of the flag gives to the members.</summary>
sealed class DataReadGuildFlag() : TableReader<GuildFlagVo>(columns, GuildManager.Instance.XmlGuildBuildFlag)
{
    static readonly Columns<GuildFlagVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "FlagData", (row, text) => AddAttributes(row.Attrubutes, text) },
    };
}

/// <summary>
/// The attribute list is created with the row, so a level without "FlagData" has an empty list and
/// not null.
/// </summary>
sealed class GuildFlagVo
{
    public int Id, Level;
    public string Name = "";
    public List<AttributeValue> Attrubutes = [];
}
