using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The awards for the war of the guilds.</summary>
sealed class DataReadGuildWarAward() : TableReader<GuildWarAwardVo>(columns)
{
    static readonly Columns<GuildWarAwardVo> columns = new()
    {
        { "type", (row, text) => row.Type = Int(text) },
        { "award_resource", (row, text) => EachPair(text, (type, num) => row._guildZiYuanVo.Add(new(Int(type), Int(num)))) },
        { "level", (row, text) => row.Level = Int(text) },
        { "award_item", (row, text) => row.AwardItemID = Int(text) },
    };

    public GuildWarAwardVo? GetGuildWarAwardVOByID(int id) => RowOrNull(id);
}

sealed class GuildWarAwardVo
{
    public int ID, Level, AwardItemID;
    /// <summary>The result of the war: 0 for a defeat, 1 for a victory, 2 for a draw.</summary>
    public int Type;
    public List<GuildWarZiYuanVO> _guildZiYuanVo = [];
}

/// <summary>An amount of a currency.</summary>
sealed class GuildWarZiYuanVO(int id, int num)
{
    public int id = id, num = num;
    public EAssetType e_Type = (EAssetType)id;
}
