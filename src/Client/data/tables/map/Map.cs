using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The maps: their scenes, frames, ways to other maps and rules.</summary>
sealed class DataReadMap() : TableReader<MapDataItem>(columns)
{
    static readonly Columns<MapDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "mapName", (row, text) => row.name = text },
        { "mapicon1", (row, text) => row.icon = text },
        { "mapicon2", (row, text) => row.selectIcon = text },
        { "mapLevel", (row, text) => row.nEnterLevel = Int(text) },
        { "xueping", (row, text) => row.nXuePing = Int(text) },
        { "WorldTransLimit", (row, text) => row.worldTransLimit = Int(text) },
        { "map_xunlu", (row, text) => row.mapGridName = text },
        { "luaafter", (row, text) => row.afterScript = UInt(text) },
        { "wallmonsterID", (row, text) => row.wallmonsterID.AddRange(Texts(text)) },
        { "mount", (row, text) => row.mountRideState = Int(text) },
        { "disable", (row, text) => row.followDisable = Int(text) },
        { "PanelRestriction", (row, text) => row.panelRestriction = Int(text) },
        { "Revival", (row, text) => row.AllowRevival = Flag(text) },
        { "transferPoint#", 1, 6, (row, n, text) => row.transferMapIDs[n - 1] = Int(text) },
        { "transferAction#", 1, 6, (row, n, text) => row.transferMapLuaActions[n - 1] = UInt(text) },
        { "transferPos#", 1, 5, (row, _, text) => row.transId.Add(UInt(text)) },
    };

    readonly RaidManager raids = RaidManager.Instance;

    public Dictionary<int, MapDataItem>.KeyCollection Keys => data.Keys;
    public int getCount() => data.Count;
    public MapDataItem getMapData(int key) => RowOrNew(key);
    public List<int> getPrevousMaps(int maxId) => [.. data.Keys.Where(id => id <= maxId)];

    /// <summary>Copies the map's values into the record that the raids keep of the map.</summary>
    public override void appendAttribute(int key, string name, string value)
    {
        base.appendAttribute(key, name, value);
        if (raids.getRaidVo((uint)key) is not { } raid) return;
        switch (name)
        {
            case "ID":
                raid.mapID = UInt(value);
                raid.isHard = raid.mapID % 10 != 0;
                break;
            case "whichChapter": raid.whichChapter = Int(value); break;
            case "mapName": raid.gateName = value; break;
            case "guanka_icon": raid.gateIcon = value; break;
        }
    }
}

sealed class MapDataItem
{
    public int id, mapData, mapTextureWidth, cameraX, cameraZ, offsetTop, offsetBottom, offsetLeft, offsetRight,
        OpenBtn, HomeType, nEnterLevel, nXuePing, worldTransLimit, followDisable, safe, panelRestriction;
    public uint[] transferMapLuaActions = new uint[6];
    public List<string> wallmonsterID = [];
    public string texture = "", sceneName = "", name = "", icon = "", selectIcon = "", dropItem = "", battlePref = "",
        mapGridName = "", defaultSound = "";
    public float size, enterHeight;
    public MapCate mapCate;
    /// <summary>Where each transfer point leads; 0 if there is none.</summary>
    public int[] transferMapIDs = new int[6];
    /// <summary>The NPCs that stand at the transfer points.</summary>
    public List<uint> transId = [];
    /// <summary>The number of the scene on disk; 0 if there is none.</summary>
    public int clientNO;
    /// <summary>A text that names the scene: maps with the same text share one.</summary>
    public string sceneNO = "";
    /// <summary>The action that the client requests from the server once it has loaded the map; 0 for none, as in all maps of the game.</summary>
    public uint afterScript;

    /// <summary>A mount can be ridden in this map if its goAnyWhere is at least this number.</summary>
    public int mountRideState = 1;
    public bool AllowRevival = true;
    /// <summary>True if the free revival leads to the map's entrance, or to the camp of the player's own side.</summary>
    public bool RevivesInside;

    /// <summary>Where the transfer NPCs stand, in the order of <see cref="transferMapIDs"/>. The places are only known once all tables are
    /// loaded.</summary>
    public List<Vector3> transferPos
    {
        get
        {
            if (field.Count == 0)
                field.AddRange(transId.Select(id => NPCManager.Instance.getNPCByID(id)?.pathLocatePos ?? default));
            return field;
        }
    } = [];

    /// <summary>The items that a player may win in this map.</summary>
    public IEnumerable<int> DropItems => dropItem.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Int);

    /// <summary>True if a player in this map may not do something: 1 for following his leader, 4 for calling his members to him.</summary>
    public bool FollowEnabled(int state) => (state & followDisable) > 0;
}

/// <summary>What a map is for.</summary>
enum MapCate
{
    None = -1,
    City,
    Single,
    Award,
    Arena,
    Dungeon,
    WorldBoss,
    Plot,
    Field,
    Home,
    Guild,
    Prison,
    LifeTree,
    PanShen,
    Taobao,
    GuildAnabasis = 15,
    OutKingCity,
    InKingCity,
    GuildWar,
    Exorcism,
    Active_Field,
    Glory_Field,
    WudaohuiLounge,
    WudaohuiFight,
    HomeNew,
}
