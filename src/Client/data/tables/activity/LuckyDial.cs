using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The turns of the lucky dial.</summary>
sealed class DataReadLuckyDial() : TableReader<luckyDialVo>(columns, SignInManager.Instance.LuckDialHash)
{
    static readonly Columns<luckyDialVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "cost", (row, text) => row.consume = Int(text) },
        { "award#", 1, 3, (row, n, text) => row.awards[n - 1] = Int(text) },
    };
}

sealed class luckyDialVo
{
    public int id, consume, mask;
    public int[] awards = new int[3];
}

/// <summary>The prizes of the lucky wheel. The game itself has no such table, but scripts may bring one.</summary>
sealed class DataReadLuckyWheel() : TableReader<ItemLucky>(columns)
{
    static readonly Columns<ItemLucky> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Type", (row, text) => row.type = Int(text) },
        { "Item", (row, text) => row.itemid = UInt(text) },
    };

    readonly SevenDayDialManager wheel = SevenDayDialManager.Instance;

    public ItemLucky getItemLuckyData(int key) => RowOrNew(key);

    protected override ItemLucky Row(int key) => wheel.LuckyWheel[key] = base.Row(key);
}

sealed class ItemLucky
{
    public int id, type;
    public uint itemid;
}
