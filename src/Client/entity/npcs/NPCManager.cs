namespace Qinglan;

/// <summary>Knows the NPCs of all maps, and shows those who are near the player.</summary>
sealed partial class NPCManager
{
    readonly List<NPC> _instanceNPCs = [];
    Node? _npcSelectObject;
    int shownMap;

    public static NPCManager Instance => One<NPCManager>.Instance;

    public Dictionary<uint, NPC> NpcHash { get; } = [];
    /// <summary>The NPC to whom the player has talked last, the one to whom his main task leads, which only scripts read, and the one to whom the
    /// game leads him, or has led him last.</summary>
    public NPC? openNPC, mainTaskNPC, pathFollowNPC;
    /// <summary>Whether the player walks to an NPC to talk to him, without a <see cref="TaskManager.FolllowPath"/>.</summary>
    public bool IsNpcFollow;
    /// <summary>The names of the best players of each career and sex, whose statues stand in the city.</summary>
    public List<string> rankNPCList = [];
    public const int RANK_NPC_COUNT = 6;
    /// <summary>The parent node of all NPCs' figures.</summary>
    public Node? NPCLayer;
    /// <summary>The NPCs who have a figure.</summary>
    public List<NPC> instanceNPCs => _instanceNPCs;
    /// <summary>The menu that the server has sent, until it is shown.</summary>
    public List<LuaNpcData> LuaDatas { get; set; } = [];

    public NPC? getNPCByID(uint id) => NpcHash.GetValueOrDefault(id);
    public List<NPC> getNPCs(uint mapID) => [.. NpcHash.Values.Where(npc => npc.mapID == mapID)];
    public string getMapnameByNpcId(uint id) =>
        getNPCByID(id) is { } npc ? ConfigDataManager.GetInstance().getMapConfig().getMapData((int)npc.mapID).name : "";

    /// <summary>Called when the player has come to another map.</summary>
    public void initNPC(int map)
    {
        castellanNPC = null;
        shownMap = map;
        if (!NPCLayer.Exists) NPCLayer = new("npcLayer");
        if (testtest.instance is { } streamer) streamer.ZNPCs = getNPCs((uint)map);
    }

    public void clearNPC()
    {
        StopInit();
        foreach (var npc in _instanceNPCs) npc.RemoveFigure();
        _instanceNPCs.Clear();
        DynamicNPCList.Clear();
        openNPC = null;
        IsNpcFollow = false;
    }

    /// <summary>Drops the NPCs who are still waiting to be shown.</summary>
    public void StopInit() => testtest.instance?.ANPCs.Clear();

    public void CreateNPC(NPC npc)
    {
        if (!NPCLayer.Exists || npc._sceneNPC.Exists) return;
        if (npc.npcType == eNpcType.eLua_Adore) Enthrone(npc);
        int map = CharacterPlayer.character_property.getServerMapID();
        BundleMemManager.Instance.loadTemplate(npc.npcModel, template =>
        {
            // While the model was loading, the player may have left the map, or the NPC may have been requested a second time.
            if (!NPCLayer.Exists || npc._sceneNPC.Exists || map != CharacterPlayer.character_property.getServerMapID()) return;
            if (npc.InstanceId != 0 && DynamicNPCList.GetValueOrDefault(npc.InstanceId) != npc) return;
            if (template is null) Log.Error("加载指定NPC资源错误,资源名：" + npc.npcModel);
            else Show(npc, npc.instanciateSelf(template));
        });
    }

    void Show(NPC npc, Node figure)
    {
        (figure.Parent, figure.Tag) = (NPCLayer, "NPC");
        _instanceNPCs.Remove(npc);
        _instanceNPCs.Add(npc);
        // Touches on passages, traps and zones go through to the ground, so that they lead the player there.
        var body = figure;
        if (npc.npcType is eNpcType.eLua_Transport or eNpcType.eTrap or eNpcType.eTaskTimer)
            body = new("touch", figure) { Layer = Layers.Of(MapBase.TriggerLayer) };
        // If the map's row names this passage, the map already contains an area for it.
        if (SceneManager.Instance.GetCurMapData()?.transferMapLuaActions.Any(action => action != 0 && action == npc.actionId) != true)
        {
            body.Add<HitBox>(box => (box.Center, box.Size, box.Trigger) = (npc.center, npc.size, npc.IsThing));
            SetDetectFunction(npc, body);
        }
        foreach (var clip in Enum.GetValues<NPC.Move>())
            if (!npc.IsThing && !npc.Lacks(clip)) npc.AddClip(figure.GetOrAdd<ClipPlayer>(), clip);
        figure.GetOrAdd<RenderProperty>();
        npc.ShowSthEffect();
        markNPCTag(npc);
        if (npc.IsHidden) npc.Hide(true);
        if (npc.npcType == eNpcType.eJiaJu) Furnish(npc, npc._action!);
        else if (npc.npcType == eNpcType.eLua_Adore) castellanNPC = figure;
    }

    /// <summary>Prepares a piece of furniture. A piece without a number from the server is the one that the player is placing.</summary>
    static void Furnish(NPC piece, NPCAction action)
    {
        if (piece.InstanceId == 0) NewHomeHouseView.instance?.nowSelectItem = action;
        action.property.reLoadMessRender();
        action.jiajuinfo = ItemManager.GetInstance().JiaJuData.Find(kind => kind.NPCid == piece.npcID);
        action.CheckOutMap();
    }

    /// <summary>The transporter on whose ring or light the player has pressed.</summary>
    /// <param name="ground">The point of the map that was pressed.</param>
    public NPCColliderDetect? PassageAt(Vector3 ground, List<Hit> hits) =>
        NPCLayer.Exists ? NPCLayer.All<NPCColliderDetect>().FirstOrDefault(way => way.IsPressed(ground, hits)) : null;

    public void enableCollider(bool on)
    {
        foreach (var npc in _instanceNPCs)
            if (npc._sceneNPC?.GetOrNull<HitArea>() is { } area) area.Enabled = on;
    }

    /// <summary>The ring around the feet of the NPC who was touched last.</summary>
    public Node? NpcSelectObject
    {
        get
        {
            if (_npcSelectObject.Exists || BundleMemManager.Instance.getTemplateByName(TargetRing.Template) is not { } template)
                return _npcSelectObject;
            _npcSelectObject = template.Create();
            _npcSelectObject.Name = "npcSelectObject";
            TargetRing.Colour(_npcSelectObject, hostile: false);
            return _npcSelectObject;
        }
    }

    public void HideNpcSelectObject()
    {
        if (_npcSelectObject.Exists) _npcSelectObject.Active = false;
    }
}
