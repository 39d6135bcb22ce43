using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The costs of passing the growth of one piece of equipment on to another. The ID is the item's level divided by 10.</summary>
sealed class DataReadEquipmentInherit() : TableReader<InheritVo>(columns)
{
    static readonly Columns<InheritVo> columns = new()
    {
        { "ID", (row, text) => row.level = Int(text) },
        { "SpendMoney", (row, text) => row.money = Int(text) },
        { "Spenddiamond", (row, text) => row.damond = Int(text) },
    };

    public InheritVo getInheritData(int key) => RowOrNew(key);
}

sealed class InheritVo
{
    public int level, money, damond;
}
