using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What the rulers of cities can buy.</summary>
sealed class DataReadCityBattleShop() : TableReader<CityBattleShopData>(columns)
{
    static readonly Columns<CityBattleShopData> columns = new()
    {
        { "ID", (row, text) => row.ID = Int(text) },
        { "name", (row, text) => row.Name = text },
        { "sort", (row, text) => row.sort = Int(text) },
        { "itemNum", (row, text) => row.itemNum = Int(text) },
        { "itemID", (row, text) => row.itemID = Int(text) },
        { "getItemNum", (row, text) => row.getItemNum = Int(text) },
        { "ResourceType", (row, text) => row.ResourceType = (eGoldType)Int(text) },
        { "Cost", (row, text) => row.Cost = Int(text) },
        { "Dailylimit", (row, text) => row.Dailylimit = Int(text) },
    };
}

sealed class CityBattleShopData
{
    public int ID, sort, itemNum, itemID, getItemNum, Cost, Dailylimit;
    public string Name = "";
    public eGoldType ResourceType;
}
