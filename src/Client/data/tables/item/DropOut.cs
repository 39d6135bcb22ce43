using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What a monster drops: up to ten items with their chances.</summary>
sealed class DataReadDropOut() : TableReader<DropOutVo>(columns, DropOutManager.Instance.DropHash)
{
    static readonly Columns<DropOutVo> columns = new()
    {
        { "id", (row, text) => row.Id = Int(text) },
        { "dropSiliver", (row, text) => row.Gold = Int(text) },
        { "dropGoods#TypeID", 1, 10, (row, n, text) => row.getVo(n).itemID = Int(text) },
        { "dropGoods#Num", 1, 10, (row, n, text) => row.getVo(n).itemNum = Int(text) },
        { "dropGoods#Rate", 1, 10, (row, n, text) => row.getVo(n).itemRate = Float(text) },
    };

    /// <summary>What a monster drops. For an unknown ID, the list is empty.</summary>
    public DropOutVo getDropOutData(int key) => DropOutManager.Instance.FindVoByDropOutId(key) ?? new();
}

sealed class DropOutVo
{
    public int Id, Gold;

    List<DropItemVo> _itemList = [];

    public int itemid1 => ItemId(1);
    public int itemid2 => ItemId(2);
    public int itemid3 => ItemId(3);
    public int itemid4 => ItemId(4);
    public int itemid5 => ItemId(5);
    public int itemid6 => ItemId(6);
    public int itemid7 => ItemId(7);
    public int itemid8 => ItemId(8);
    public int itemid9 => ItemId(9);
    public int itemid10 => ItemId(10);

    public void initItemList() => _itemList = [];
    public List<DropItemVo> getItemList() => _itemList;

    /// <summary>The item with a number from 1 to 10, which is added if it is missing.</summary>
    public DropItemVo getVo(int instance)
    {
        if (_itemList.Find(item => item.instance == instance) is { } known) return known;
        var added = new DropItemVo { instance = instance };
        _itemList.Add(added);
        return added;
    }

    int ItemId(int instance) => _itemList.Find(item => item.instance == instance)?.itemID ?? 0;
}

sealed class DropItemVo
{
    public int itemID, itemType, itemNum, instance;
    public float itemRate;
}
