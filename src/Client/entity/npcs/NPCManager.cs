namespace Qinglan;

/// <summary>Knows the people of all maps and shows those who are near.</summary>
sealed partial class NPCManager
{
    const string Marker = "Effect/Prefab/Monster/xuanzhong";

    readonly List<NPC> _instanceNPCs = [];
    Node? _npcSelectObject;

    public static NPCManager Instance => One<NPCManager>.Instance;

    public Dictionary<uint, NPC> NpcHash { get; } = [];
    /// <summary>To whom the player talks, to whom his task leads, and to whom he walks.</summary>
    public NPC? openNPC, mainTaskNPC, pathFollowNPC;
    /// <summary>The player walks to somebody whom he has touched.</summary>
    public bool IsNpcFollow;
    /// <summary>The six first of the ranking, whose statues stand in the city.</summary>
    public List<string> rankNPCList = [];
    public const int RANK_NPC_COUNT = 6;
    /// <summary>Parent of all their figures.</summary>
    public Node? NPCLayer;

    public NPC? getNPCByID(uint id) => NpcHash.GetValueOrDefault(id);
    public List<NPC> getNPCs(uint mapID) => [.. NpcHash.Values.Where(npc => npc.mapID == mapID)];
    public string getMapnameByNpcId(uint id) =>
        getNPCByID(id) is { } npc ? ConfigDataManager.GetInstance().getMapConfig().getMapData((int)npc.mapID).name : "";

    /// <summary>The player has come into another map.</summary>
    public void initNPC(int map)
    {
        if (!NPCLayer.Exists) NPCLayer = new("npcLayer");
        if (testtest.instance is { } streamer) streamer.ZNPCs = getNPCs((uint)map);
    }

    public void clearNPC()
    {
        StopInit();
        foreach (var npc in _instanceNPCs)
        {
            npc._sceneNPC?.Destroy();
            (npc._sceneNPC, npc._action, npc._nameShow) = (null, null, null);
        }
        _instanceNPCs.Clear();
        (openNPC, pathFollowNPC, IsNpcFollow) = (null, null, false);
    }

    /// <summary>Whoever waits to be shown is not.</summary>
    public void StopInit() => testtest.instance?.ANPCs.Clear();

    public void CreateNPC(NPC npc)
    {
        if (!NPCLayer.Exists || npc._sceneNPC.Exists) return;
        BundleMemManager.Instance.loadTemplate(npc.npcModel, template =>
        {
            // The player may have left the map, or the NPC was asked for twice.
            if (template is null || !NPCLayer.Exists || npc._sceneNPC.Exists || npc.mapID != CharacterPlayer.character_property.getServerMapID()) return;
            Show(npc, BundleMemManager.Instance.instantiateObj(template, bDestroy: true));
        });
    }

    void Show(NPC npc, Node figure)
    {
        figure.Name = npc.npcName;
        figure.Attach(NPCLayer!);
        figure.WorldPosition = Global.Convert3DCamera(npc.npcPos, 0);
        figure.LocalAngles = npc.rotatePosEuler;
        figure.Tag = "NPC";
        npc._faceDir = npc.npcPos == npc.pathLocatePos ? default : Vector3.Normalize(npc.npcPos - npc.pathLocatePos);
        (npc._sceneNPC, npc._nameShow) = (figure, figure.GetOrAdd<NameShow>());
        _instanceNPCs.Add(npc);
        if (npc.npcType != eNpcType.eJiaJu)
            npc._nameShow.GenerateHeadUI(npc.npcName, (int)npc.npcID, NAME_SHOW_TYPE.NST_NPC, npc.npcNameHeight, 0, null);
        if (npc.npcType is not (eNpcType.eLua_Transport or eNpcType.eTaskTimer or eNpcType.eTrap))
        {
            figure.GetOrAdd<HitBox>();
            var body = figure.Get<HitBox>();
            (body.Center, body.Size) = (npc.center, npc.size);
            LoadClips(npc, figure.GetOrAdd<ClipPlayer>());
        }
        figure.Add<NPCAction>(action => action.OwnerNPC = npc);
        npc._action = figure.Get<NPCAction>();
        if (figure.FindOrNull("model") is { } model) npc._action.AnimBack = model.GetOrAdd<NPCAnimCallback>();
        figure.GetOrAdd<RenderProperty>();
        markNPCTag(npc);
    }

    public static void LoadClips(NPC npc, ClipPlayer player)
    {
        foreach (var (kind, name) in (ReadOnlySpan<(string, string)>)[("1", "casual"), ("2", "idle"), ("3", "special")])
            if (!npc.Lacks(kind)) AnimationManager.Instance.LoadAnimationAys(player, $"{npc.ClipFolder}/{name}", name, null, true);
        player.Play("idle");
    }

    /// <summary>The mark of a task over his head, to be written with the tasks.</summary>
    public void markNPCTag(NPC npc) { }

    public void enableCollider(bool on)
    {
        foreach (var npc in _instanceNPCs)
            if (npc._sceneNPC?.GetOrNull<HitArea>() is { } area) area.Enabled = on;
    }

    /// <summary>Lies around the feet of whoever was touched last.</summary>
    public Node? NpcSelectObject
    {
        get
        {
            if (_npcSelectObject.Exists || BundleMemManager.Instance.getTemplateByName(Marker) is not { } template) return _npcSelectObject;
            _npcSelectObject = template.Create();
            _npcSelectObject.Name = "npcSelectObject";
            return _npcSelectObject;
        }
    }

    public void HideNpcSelectObject()
    {
        if (_npcSelectObject.Exists) _npcSelectObject.Active = false;
    }
}
