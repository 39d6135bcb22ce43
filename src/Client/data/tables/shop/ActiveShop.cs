using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What the exchange shop of the activities sells, by the tabs of its older window.</summary>
sealed class DataReadActiveShop() : TableReader<ShopActiveVo>(columns, ShopActiveManager.Instance.ShopActiveHash)
{
    static readonly Columns<ShopActiveVo> columns = new() { ExchangeVo.Columns };
}

/// <summary>What the exchange shop of the activities sells, by the pages of its newer window.</summary>
sealed class DataReadActiveShopNew() : TableReader<ShopActiveNewVo>(columns, ShopActiveManager.Instance.ShopActiveNewHash)
{
    static readonly Columns<ShopActiveNewVo> columns = new() { ExchangeVo.Columns };
}

sealed class ShopActiveVo : ExchangeVo
{
    public TableSort Table => (TableSort)sort;
    public eGoldType TypeGold => (eGoldType)cost;
}

sealed class ShopActiveNewVo : ExchangeVo
{
    public int PageSort => sort;
    public int TypeGold => cost;
}

abstract class ExchangeVo
{
    const int limited = 2;

    public static readonly Columns<ExchangeVo> Columns = new()
    {
        { "ID", (row, text) => row.Id = UInt(text) },
        { "Sort", (row, text) => row.sort = Int(text) },
        { "cost", (row, text) => row.cost = Int(text) },
        { "ItemID", (row, text) => row.ItemId = Int(text) },
        { "GetItemBind", (row, text) => row.IsItemBind = Int(text) == 1 },
        { "ResourceNum", (row, text) => row.PriceItem = Int(text) },
        { "RestrctionType", (row, text) => row.LimiteType = Int(text) },
        { "Parameter1", SetLimit },
    };

    /// <summary>The tab or page on which the offer stands, and its currency.</summary>
    protected int sort, cost;

    public uint Id;
    public int ItemId, PriceItem, LimiteType;
    public bool IsItemBind;
    /// <summary>How many times the player can buy the offer in a day, if that is limited.</summary>
    public int Parameter;
    /// <summary>How many times the player has bought the offer today.</summary>
    public int CompleteGetNum;

    public int Currency => cost;
    public bool IsUnlimited => LimiteType == 1;
    public bool IsSoldOut => LimiteType == limited && Parameter == CompleteGetNum;

    /// <summary>Reads how many purchases are allowed. The kind of limit stands before it in a row.</summary>
    static void SetLimit(ExchangeVo row, string text)
    {
        if (row.LimiteType == limited) row.Parameter = Int(text);
    }
}

enum TableSort : byte { None, Table1, Table2, Table3, Table4 }
