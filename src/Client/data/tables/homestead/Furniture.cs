using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The furniture of houses and courtyards.</summary>
sealed class XML_Furniture() : TableReader<JiaJuItemInfo>(columns)
{
    static readonly Columns<JiaJuItemInfo> columns = new()
    {
        { "Type", (row, text) => row.JiaJuType = Int(text) },
        { "Style", (row, text) => row.JiaJuStyle = Int(text) },
        { "Class", (row, text) => row.JiaJuClass = Int(text) },
        { "NPCID", (row, text) => row.NPCid = Int(text) },
        { "NeedItem", AddMaterials },
        { "MapID", (row, text) => AddInts(row.mapId, text) },
    };

    readonly ItemManager items = ItemManager.GetInstance();

    protected override void Added(JiaJuItemInfo row) => items.JiaJuData.Add(row);

    /// <summary>Reads the materials: "item,count|item,count".</summary>
    static void AddMaterials(JiaJuItemInfo row, string text)
    {
        foreach (string material in Texts(text, '|'))
        {
            string[] pieces = Texts(material);
            row.NeedItem.Add(Int(pieces[0]), Int(pieces[1]));
        }
    }
}

/// <summary>A piece of furniture, and what the player has of it.</summary>
sealed class JiaJuItemInfo
{
    /// <summary>The item that stands for the piece.</summary>
    public uint ID;
    public ItemTemplate? ItemPlate;
    public string Name = "";
    /// <summary>Where the piece belongs: 1 for the house, 2 for the courtyard.</summary>
    public int JiaJuType;
    public int JiaJuStyle, JiaJuClass, Environment;
    /// <summary>The NPC that stands for the piece in the map.</summary>
    public int NPCid;
    /// <summary>Items and counts that make one piece; none if it cannot be made.</summary>
    public Dictionary<int, int> NeedItem = [];
    /// <summary>For a piece that changes the style of the house or courtyard: the map that this then has, for each of its levels.</summary>
    public List<int> mapId = [];
    /// <summary>How many the player has placed, and how many he has in store.</summary>
    public int nUsdNum, nCanUseNum;

    public int zNum => nUsdNum + nCanUseNum;
}
