using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The rewards for the points that daily activities bring.</summary>
sealed class DataReadRICHANGHUOYUE() : TableReader<RiChangHuoYueVo>(columns)
{
    static readonly Columns<RiChangHuoYueVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Huoyue", (row, text) => row.huoyue = Int(text) },
    };

    readonly DataReadItem items = ConfigDataManager.GetInstance().getItemTemplate();

    public override Type[] Needs => [typeof(DataReadItem)];

    public RiChangHuoYueVo? GetRiChangHuoYueItemVOByID(int id) => RowOrNull(id);

    protected override void Other(RiChangHuoYueVo row, string name, string value)
    {
        base.Other(row, name, value);
        if (name != "Award") return;
        row.AwardItemID = Int(Texts(value)[0]);
        row.itemaward = items.getTemplateData(row.AwardItemID);
    }
}

sealed class RiChangHuoYueVo
{
    public int id, AwardItemID;
    /// <summary>The points that a player must have for the reward. They are not spent.</summary>
    public int huoyue;
    public ItemTemplate itemaward = new();
}
