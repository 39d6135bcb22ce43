namespace Qinglan;

/// <summary>What the map window lists beside the map.</summary>
enum MiniMapListType { None, Type_NPC, Type_Monster, Type_Collection }

enum MiniMapType { Map_None, Map_World, Map_Current }

/// <summary>Knows which map is chosen in the map window, and who and what is in it.</summary>
sealed class MapManager
{
    readonly List<NPC> _npcs = [];
    readonly List<MonsterSpawnDataItem> _monsters = [];
    readonly List<CollectionVo> _collections = [];

    public static MapManager Instance => One<MapManager>.Instance;

    public int _selectMapID;
    public MiniMapListType _selectMapListType;

    public List<NPC> NPCS => _npcs;
    public List<MonsterSpawnDataItem> Monsters => _monsters;
    public List<CollectionVo> Collections => _collections;

    public void openWindow() => UIManager.Instance.openWindowAsy<MapView>("ui_map", complete: view =>
    {
        view.Init();
        Gate.instance.sendNotification(MsgConstant.MSG_MAP_DISPLAY_TABLE, MiniMapType.Map_Current);
        Gate.instance.sendNotification(MsgConstant.MSG_MAP_UPDATE_LIST_SHOW);
    });

    /// <summary>Takes the player to the chosen map.</summary>
    public void enterScene()
    {
        if (Global.InMapType(MapCate.WudaohuiFight, MapCate.WudaohuiLounge))
            ViewHelper.DisplayMessageLanguage("武道会活动中无法切换其他地图");
        else Transfer(_selectMapID);
    }

    /// <summary>Chooses a map and asks to enter it. The map stays chosen even if the player may not enter.</summary>
    public void EnterMap(int mapId)
    {
        Transfer(mapId);
        _selectMapID = mapId;
    }

    /// <summary>Asks to enter a map. The player's present walk then ends, as it would otherwise go on in the new map.</summary>
    static void Transfer(int mapId)
    {
        if (!MessageManager.Instance.StartTransferMap(mapId)) return;
        TaskManager.Instance.ForgetWalk();
        AutoPlay.LeaveFor(mapId);
    }

    public static string getMapnameByMapId(uint mapId) => ConfigDataManager.GetInstance().getMapConfig().getMapData((int)mapId).name;

    /// <summary>Lists the people, monsters and things to gather in the chosen map.</summary>
    public void initalMapList()
    {
        ClearMapList();
        _npcs.AddRange(NPCManager.Instance.NpcHash.Values.Where(npc => npc.mapID == _selectMapID));
        var monsters = ConfigDataManager.GetInstance().getMonsterSpawnConfig().getMonsters(_selectMapID);
        // The table names the monsters of all fights in an instance for a single player. Only those that are there now are listed.
        bool own = Global.InMapType(MapCate.Single) && _selectMapID == CharacterPlayer.character_property.getServerMapID();
        _monsters.AddRange(own ? monsters.Where(static place => MonsterManager.Instance.GetMonsterByType((uint)place.MonsterDataID).Count > 0) : monsters);
        _collections.AddRange(CollectionManager.Instance.getCollections(_selectMapID));
    }

    public void ClearMapList()
    {
        _npcs.Clear();
        _monsters.Clear();
        _collections.Clear();
    }
}
