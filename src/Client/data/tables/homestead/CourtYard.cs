using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The styles of courtyards.</summary>
sealed class XML_CourtYard() : TableReader<CourtYardXMLData>(columns)
{
    static readonly Columns<CourtYardXMLData> columns = new()
    {
        { "Type", (row, text) => row.StyleType = Int(text) },
    };

    /// <summary>All styles in the order of the table.</summary>
    public List<CourtYardXMLData> CorutYardXMLDatas { get; } = [];

    public CourtYardXMLData? FindData(uint id) => RowOrNull((int)id);

    protected override void Added(CourtYardXMLData row) => CorutYardXMLDatas.Add(row);
}

sealed class CourtYardXMLData
{
    public uint ID;
    public int StyleType, MapPicture;
    /// <summary>The level of the courtyards that can have the style.</summary>
    public int Level;
    public string Name = "", UIPicture = "";
}
