using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The elements of a map's grid file: its header, obstacles, monsters and NPCs. Scripts fill this reader.</summary>
/// <remarks>All kinds of elements share one dictionary of rows, so a key belongs to the kind that used it first.</remarks>
sealed class DataReadMapGrid : DataReadBase
{
    static readonly Columns<MapInfoItem> infoColumns = new()
    {
        { "Name", (row, text) => row.mapName = Int(text) },
        { "CountX", (row, text) => row.countX = Int(text) },
        { "CountY", (row, text) => row.countY = Int(text) },
        { "Version", (row, text) => row.version = Float(text) },
    };

    static readonly Columns<MapGridDataItem> cellColumns = new()
    {
        { "GridX", (row, text) => row.gridX = Int(text) },
        { "GridY", (row, text) => row.gridY = Int(text) },
        { "ObsType", (row, text) => row.obsType = Int(text) },
    };

    static readonly Columns<MapMonsterDataItem> monsterColumns = new()
    {
        { "Name", (row, text) => row.monsterName = text },
        { "ID", (row, text) => row.monsterId = Int(text) },
        { "GridX", (row, text) => row.monsterGridX = Int(text) },
        { "GridY", (row, text) => row.monsterGridY = Int(text) },
        { "MA", (row, text) => row.ma = Int(text) },
        { "MG", (row, text) => row.mg = Int(text) },
    };

    static readonly Columns<MapNPCDataItem> npcColumns = new()
    {
        { "Name", (row, text) => row.npcName = text },
        { "ID", (row, text) => row.npcId = Int(text) },
        { "GridX", (row, text) => row.npcGridX = Int(text) },
        { "GridY", (row, text) => row.npcGridY = Int(text) },
        { "NA", (row, text) => row.na = Int(text) },
        { "NG", (row, text) => row.ng = Int(text) },
    };

    Dictionary<int, object> data = [];

    public override IEnumerable<string> ColumnNames => cellColumns;
    public override Dictionary<int, object> getData() => data;

    /// <summary>The name of the file's root element. It is asked for at the beginning of each file, so the rows of the last file are dropped
    /// here.</summary>
    public override string getRootNodeName()
    {
        data = [];
        return "Map";
    }

    public void appendMapInfoAttr(int key, string name, string value) => Append(infoColumns, key, name, value);
    public override void appendAttribute(int key, string name, string value) => Append(cellColumns, key, name, value);
    public void appendMonsterAttr(int key, string name, string value) => Append(monsterColumns, key, name, value);
    public void appendNPCAttr(int key, string name, string value) => Append(npcColumns, key, name, value);

    void Append<TRecord>(Columns<TRecord> columns, int key, string name, string value) where TRecord : class, new()
    {
        if (!data.TryGetValue(key, out object? row)) data.Add(key, row = new TRecord());
        columns[name]?.Invoke((TRecord)row, value);
    }
}

/// <summary>The header of a grid file.</summary>
sealed class MapInfoItem
{
    public int mapName, countX, countY;
    public float version;
}

/// <summary>A cell with an obstacle.</summary>
sealed class MapGridDataItem
{
    public int gridX, gridY, obsType;
}

/// <summary>A place of a monster.</summary>
sealed class MapMonsterDataItem
{
    public string monsterName = "";
    public int monsterId, monsterGridX, monsterGridY, ma, mg;
}

/// <summary>A place of an NPC.</summary>
sealed class MapNPCDataItem
{
    public string npcName = "";
    public int npcId, npcGridX, npcGridY, na, ng;
}
