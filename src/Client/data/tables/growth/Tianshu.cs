using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The entries of the heavenly book.</summary>
sealed class DataReadTianshu() : TableReader<TianShuDataItem>(columns)
{
    static readonly Columns<TianShuDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Word", (row, text) => AddInts(row.wenziIds, text) },
        { "Award_item", (row, text) => AddInts(row.awardItemInfos, text) },
        { "Award_roleResource", (row, text) => AddInts(row.awardresinfos, text) },
    };

    readonly List<TianShuDataItem> allTianshu = [];

    /// <summary>All entries in the order of the table; null if the table is empty.</summary>
    public List<TianShuDataItem>? GetAllTianshu() => allTianshu.Count > 0 ? allTianshu : null;
    public TianShuDataItem getTSDataItem(int key) => RowOrNew(key);

    public override void appendOver(int key) => allTianshu.Add(data[key]);
}

/// <summary>How much experience or gold the book gives at each level of a player.</summary>
sealed class DataReadTianshuExp() : TableReader<TianshuExpDataItem>(columns)
{
    static readonly Columns<TianshuExpDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Type", (row, text) => row.type = Int(text) },
        { "Level", (row, text) => row.level = Int(text) },
        { "Experience", (row, text) => row.exp = Int(text) },
    };

    readonly TianshuManager book = TianshuManager.Instance;
    readonly List<TianshuExpDataItem> allTianshuExp = [];

    /// <summary>All levels in the order of the table; null if the table is empty.</summary>
    public List<TianshuExpDataItem>? GetAllTianshuExp() => allTianshuExp.Count > 0 ? allTianshuExp : null;
    public TianshuExpDataItem getTSEXPDataItem(int key) => RowOrNew(key);

    public override void appendOver(int key)
    {
        var row = data[key];
        book.expDic.Add(row.type * 10000 + row.level, new() { [row.level] = row.exp });
        allTianshuExp.Add(row);
    }
}

/// <summary>What each further fragment of the book costs. The ID counts the fragments bought in a day, from 1.</summary>
sealed class DataReadTianshuShop() : TableReader<Tianshushop>(columns)
{
    static readonly Columns<Tianshushop> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Times", (row, text) => row.buyTime = Int(text) },
        { "Resource_Type", (row, text) => row.buyPriceType = Int(text) },
        { "currency_Resource", (row, text) => row.buyPrice = Int(text) },
    };

    public Tianshushop getShopItemData(int key) => RowOrNew(key);
}

sealed class TianShuDataItem
{
    public int id, itemJinagLiId;
    /// <summary>The characters that the entry takes. Each character is an item.</summary>
    public List<int> wenziIds = [];
    /// <summary>The item that the entry gives, and its count. The item is 0 if the entry gives a currency.</summary>
    public List<int> awardItemInfos = [];
    /// <summary>The currency that the entry gives, and the type of the rows of <see cref="DataReadTianshuExp"/> that tell the amount.</summary>
    public List<int> awardresinfos = [];
}

sealed class TianshuExpDataItem
{
    public int id, type, exp;
    /// <summary>The level of the player.</summary>
    public int level;
}

sealed class Tianshushop
{
    public int id, buyTime, buyPriceType, buyPrice;
}

/// <summary>A character that the player has won by deciphering fragments of the book, and its count.</summary>
sealed class TianshuJieDuDataItem(int itemId, int itemNum)
{
    public int itemId = itemId, itemNum = itemNum;
}
