using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels of houses and courtyards.</summary>
sealed class XML_HomeNew() : TableReader<HomeNewXMLData>(columns)
{
    static readonly Columns<HomeNewXMLData> columns = new()
    {
        { "ID", (row, text) => row.XMLID = UInt(text) },
        { "Level", (row, text) => row.XMLHouseOrCourtLevel = Int(text) },
        { "Name", (row, text) => row.HomeOrCourtName = text },
        { "Resource", (row, text) => TwoInts(text, ref row.Home_Resources1, ref row.Home_Resources2) },
        { "UpResource", AddUpgrades },
        { "Room", (row, text) => row.Home_Room = Int(text) },
        { "EnvironmentMax", (row, text) => row.Home_EnvironmentMax = Int(text) },
        { "HomePicture", (row, text) => row.Home_HomePicture = text },
        { "MapID", (row, text) => row.mapid = Int(text) },
    };

    /// <summary>All levels in the order of the table.</summary>
    public List<HomeNewXMLData> AllHomeXMLDatas { get; } = [];

    public HomeNewXMLData? FindHouse(uint xmlid) => RowOrNull((int)xmlid);

    protected override void Added(HomeNewXMLData row) => AllHomeXMLDatas.Add(row);

    /// <summary>Reads the price of each higher level: "level,currency,amount|level,currency,amount".</summary>
    static void AddUpgrades(HomeNewXMLData row, string text)
    {
        foreach (string price in Texts(text, '|'))
        {
            string[] pieces = Texts(price);
            row.Home_UpResource1.Add(Int(pieces[1]));
            row.Home_UpResource2.Add(Int(pieces[2]));
        }
    }
}

sealed class HomeNewXMLData
{
    public uint XMLID;
    /// <summary>The kind of home: 1 for a house, 2 for a courtyard.</summary>
    public int Type;
    public int XMLHouseOrCourtLevel, Home_Room, Home_EnvironmentMax, mapid;
    public string HomeOrCourtName = "", Home_HomePicture = "";
    /// <summary>The price of the house or courtyard: currency and amount.</summary>
    public int Home_Resources1, Home_Resources2;
    /// <summary>The prices for rising by one level, by two levels and so on: currencies and amounts.</summary>
    public List<int> Home_UpResource1 = [], Home_UpResource2 = [];
}
