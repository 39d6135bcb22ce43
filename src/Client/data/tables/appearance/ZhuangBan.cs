using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The decorations of players: chat bubbles, portrait frames and portraits.</summary>
sealed class DataReadZhuangBan() : TableReader<ZhuangBanVo>(columns, ZhuangBanManager.Instance.ZhuangBanTableHash)
{
    static readonly Columns<ZhuangBanVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Type", (row, text) => row.Group_id = Int(text) },
        { "Xianzhi", (row, text) => row.Sex = Int(text) },
        { "Icon", (row, text) => row.IconName = text },
    };

    readonly ZhuangBanManager manager = ZhuangBanManager.Instance;

    public override void appendOver(int key) => manager.AddZhuangBanVo(manager.ZhuangBanTableHash[key]);
}

sealed class ZhuangBanVo
{
    public int id;
    public string Name = "", Group_name = "", Path = "", IconName = "";
    /// <summary>The kind of decoration.</summary>
    public int Group_id;
    /// <summary>The sex of the players who can have the decoration; 2 for both.</summary>
    public int Sex;
}
