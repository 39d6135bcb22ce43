namespace Qinglan;

// The list beside the map: people, monsters or things to gather. A player who chooses a row walks there.
partial class MapView
{
    /// <summary>A map where some people are not listed. The game's own tables have no such map.</summary>
    const int CrowdedMap = 100000110;
    const uint CrowdAction = 1200002;
    /// <summary>The number that groups the three buttons for the kind of list.</summary>
    const int ListKinds = 76;

    [Child("map/miniMap/npcList")] public Node _npcList = null!;
    [Child("map/miniMap/npcList/Grid")] public Node _npcGrid = null!;
    [Child("map/miniMap/npcList/item")] public Node _npcTemplate = null!;
    [Child("map/miniMap/npcList/empty")] Node empty = null!;
    [Child("map/miniMap/checkboxs")] Node kinds = null!;

    public bool isShowList;

    /// <summary>Opens or closes the list. If the window shows the world, it first switches back to the player's map.</summary>
    public void updateListShow()
    {
        if (!isCurMap) ActiveFunctionTable();
        isShowList = Input.Switched(isShowList);
        _npcList.Active = kinds.Active = isShowList;
        if (isShowList) DisPlayerList(Toggle.Chosen(ListKinds) is { } kind ? Enum.Parse<MiniMapListType>(kind.Node.Name) : MiniMapListType.Type_NPC);
    }

    /// <summary>Called when the player chooses one of the three kinds of lists.</summary>
    [Callable]
    public void ChooseList(bool on)
    {
        if (on && Toggle.Chosen(ListKinds) is { } kind) DisPlayerList(Enum.Parse<MiniMapListType>(kind.Node.Name));
    }

    public void DisPlayerList(MiniMapListType kind)
    {
        var maps = MapManager.Instance;
        maps._selectMapListType = kind;
        (string Name, Texture? Head)[] places = kind switch
        {
            MiniMapListType.Type_NPC => [.. Listed(maps.NPCS).Select(static npc => (npc.npcName, TaskCaptions.PortraitOf(npc)))],
            MiniMapListType.Type_Monster => [.. maps.Monsters.Select(Described)],
            MiniMapListType.Type_Collection => [.. maps.Collections.Select(static thing => (thing.name, Portraits.Head(thing.templatePath)))],
            _ => [],
        };
        bool hasWays = SceneManager.Instance.GetCurMapData() is not { worldTransLimit: 1 };
        ViewHelper.FormatTemplate(_npcTemplate, _npcGrid, places, (place, row) =>
        {
            row.Find("btnNpc").Active = hasWays;
            row.Get<Label>("name").Text = place.Name;
            row.Get<Image>("head").Texture = place.Head;
            row.Find("select").Active = false;
        });
        empty.Active = places.Length == 0;
        _npcGrid.GetOrNull<Grid>()?.Arrange();
        _npcGrid.Parent?.GetOrNull<ScrollView>()?.Reset();
    }

    /// <summary>Marks the row that was chosen.</summary>
    public void ClearSelectNotice(Node item)
    {
        foreach (var row in _npcGrid.Children) row.Find("select").Active = item == row || item.Parent == row;
    }

    static List<NPC> Listed(List<NPC> npcs)
    {
        if (MessageManager.Instance.my_property.getServerMapID() == CrowdedMap) npcs.RemoveAll(static npc => npc.actionId == CrowdAction);
        return npcs;
    }

    static (string Name, Texture? Head) Described(MonsterSpawnDataItem place) =>
        ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(place.MonsterDataID) is { } monster
            ? (Caption(monster), Portraits.Head(monster.name)) : ("", null);

    /// <summary>The name and the level of a monster. Those of a boss are orange, as on the panel that shows him when he is chosen.</summary>
    static string Caption(MonsterDataItem monster)
    {
        string caption = $"{monster.desName} Lv.{monster.level}";
        return monster.type == (int)MonsterProperty.MONSTER_LEVEL_TYPE.MLT_BOSS ? Constant.COLOR_ORANGE + caption + Constant.COLOR_END : caption;
    }
}
