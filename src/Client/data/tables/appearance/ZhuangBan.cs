using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Frames for titles, chat and the like.</summary>
sealed class DataReadZhuangBan() : TableReader<ZhuangBanVo>(columns, ZhuangBanManager.Instance.ZhuangBanTableHash)
{
    static readonly Columns<ZhuangBanVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Name", (row, text) => row.Name = text },
        { "Type", (row, text) => row.Group_id = Int(text) },
        { "Group_name", (row, text) => row.Group_name = text },
        { "Xianzhi", (row, text) => row.Sex = Int(text) },
        { "Path", (row, text) => row.Path = text },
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
    /// <summary>Who can have it.</summary>
    public int Sex;
}
