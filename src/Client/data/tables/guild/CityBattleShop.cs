namespace Qinglan;

/// <summary>What players can buy for the merit that they earn in the war for the cities.</summary>
sealed class DataReadCityBattleShop() : TableReader<CityBattleShopData>(columns)
{
    static readonly Columns<CityBattleShopData> columns = new()
    {
        { "name", (row, text) => row.Name = text },
    };
}

sealed class CityBattleShopData
{
    public int ID, sort, itemNum, itemID, getItemNum, Cost, Dailylimit;
    public string Name = "";
    public eGoldType ResourceType;
}
