namespace Qinglan;

enum NPCTimerTickType { eTickTask, eTickLua }

sealed class NPCTimerEvent(uint id, uint ticks = 0) : EventArgs
{
    public readonly uint id = id, ticks = ticks;
}

/// <summary>The team's leader takes a passage, and whoever follows him shall take it too.</summary>
sealed class GCTeamNPCTransmit(uint TransmitID) : ClientRequest(eC2GType.C2G_GCAskNPCTransmit)
{
    protected override void Write(FrameWriter w) => w.U32(TransmitID);
}

/// <summary>On NPCs that act when the player comes: transporters and traps at his touch, timed zones while he stays in them.
/// On furniture it tells when two pieces overlap.</summary>
sealed class NPCColliderDetect : Component
{
    const string Aura = "Effect/Prefab/huodong/banggongbuff";
    const float TransportWaits = 0.05f;
    /// <summary>What a transporter shows: a ring, and a light above it.</summary>
    const string Transporter = "Effect/Prefab/Scene/transporter";
    const float RingRadius = 0.5f;
    /// <summary>Seconds within which a passage has led him away, or never will.</summary>
    const float Leads = 2;

    /// <summary>By NPC: the row of the public data that holds its zone, and the seconds until the zone begins to count.</summary>
    static readonly Dictionary<uint, (int Row, float Delay)> zones = new()
    {
        [10001073] = (1025002, 0), [10001074] = (1025001, 0), [10001075] = (1025003, 0), [BonfireRules.Npc] = (1025004, 20),
    };

    readonly List<TickTick> ticks = [];
    /// <summary>Map, first and last column, first and last row.</summary>
    List<int> type1List = [];
    float activeDelyEndTime;
    Node? _WQEffect;
    double taken = double.NegativeInfinity;

    /// <summary>The player stands in the zone, or in the passage.</summary>
    public bool isIn;

    public NPC? OwnerNPC
    {
        get;
        set
        {
            field = value;
            Set_type1List();
        }
    }

    bool IsZone => OwnerNPC?.npcType == eNpcType.eTaskTimer;

    public void PushTick(uint id, NPCTimerTickType type, uint rate, EventHandler<NPCTimerEvent>? timeOut, EventHandler<NPCTimerEvent>? tick) =>
        ticks.Add(new(this, id, type, rate) { timeroutEvent = timeOut, timertickEvent = tick });

    public void TickRestart(uint id) => _ = ticks.Exists(timer => timer.resetCnt(id));
    public string GetPosName() => ticks.Select(timer => timer.PosName).FirstOrDefault(name => name.Length > 0, "");
    public uint GetCompleteAwardId() => ticks.Select(timer => timer.AwardIdOnComplete).FirstOrDefault(id => id != 0);

    public override void Update()
    {
        if (type1List is [var map, ..] && map == CharacterPlayer.character_property.getServerMapID()) IsInArea(type1List);
    }

    /// <summary>It is hidden or gone, and sees the player leave no more.</summary>
    public override void OnDisable()
    {
        if (isIn) CancelArea();
        isIn = false;
    }

    public void IsInArea(List<int> area)
    {
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me || area is not [_, var left, var right, var bottom, var top]) return;
        AStarAlgorithm.GetInstance().GamePointToIndex(me.mirroPos, out int x, out int z);
        if (isIn == new CellArea(left, bottom, right, top).Holds(x, z)) return;
        isIn = !isIn;
        if (isIn) After(activeDelyEndTime, InvokFunc_ActiveDelay);
        else CancelArea();
    }

    public void InvokFunc_ActiveDelay()
    {
        if (!isIn || !IsZone) return;
        Every(1, 1, timeTick);
        Gate.instance.sendNotification(MsgConstant.MSG_SHOW_POS_ICON, this);
        LoadTemplateAsy();
        NPCManager.Instance.pathFollowNPC = OwnerNPC;
        CharacterPlayer.sPlayerMe?.GetAI().m_kPursueState?.PursurNPC = OwnerNPC;
    }

    public void CancelArea()
    {
        if (!IsZone) return;
        Cancel(timeTick);
        Cancel(InvokFunc_ActiveDelay);
        Gate.instance.sendNotification(MsgConstant.MSG_HIDE_POS_ICON);
        TemplateRemove();
    }

    public void timeTick() => ticks.ForEach(timer => timer.Count());

    public void LoadTemplateAsy() => BundleMemManager.Instance.loadTemplate(Aura, template =>
    {
        if (!isIn || _WQEffect.Exists || CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        _WQEffect = template?.Create(me.Node);
        _WQEffect?.Add<HotSpringEffect>();
    });

    public void TemplateRemove() => _WQEffect?.Destroy();

    public override void OnEnter(HitArea other)
    {
        NoteOverlap(other, true);
        if (OwnerNPC is not { } npc || other.Node.GetOrNull<CharacterPlayer>() is not { } me) return;
        if (npc.npcType == eNpcType.eTrap) LuaAction.sendAction(npc.actionId, 0, 0);
        if (npc.npcType != eNpcType.eLua_Transport) return;
        isIn = true;
        if (!me.IsLedPast(npc.npcPos, npc.size.X)) Take(me, npc);
    }

    /// <summary>The player has pressed on its ring or its light.</summary>
    /// <param name="ground">Where that is on the map.</param>
    public bool IsPressed(Vector3 ground, List<Hit> hits) => OwnerNPC is { npcModel: Transporter }
        && (Vector3.Distance(Global.Convert3DCamera(ground, 0), Node.WorldPosition) < RingRadius || hits.Exists(hit => hit.Area.Node == Node));

    /// <summary>Whoever stands in it already enters it no more, so a press takes him along at once.</summary>
    public void TakeIfInside(CharacterPlayer me)
    {
        // A second press must not lead him back through the same door.
        if (isIn && OwnerNPC is { } npc && Time.Now - taken > Leads) Take(me, npc);
    }

    void Take(CharacterPlayer me, NPC npc)
    {
        if (Global.AutoFight || me.MSState == MountState.MS_2) return;
        if (me.HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM) && CharacterPlayer.character_property.getRoleID() != TeamManager.Instance.leaderID) return;
        taken = Time.Now;
        Run(WaitStop(npc.actionId));
        me.PathFinding?.StopPathFinding(true);
        me.ChangeAppear(Appear.BATTLE_STATE.BS_IDLE);
    }

    public override void OnStay(HitArea other) => NoteOverlap(other, true);

    public override void OnLeave(HitArea other)
    {
        NoteOverlap(other, false);
        if (OwnerNPC is { npcType: eNpcType.eLua_Transport } && other.Node.GetOrNull<CharacterPlayer>() is not null) isIn = false;
    }

    static IEnumerator WaitStop(uint action)
    {
        yield return Wait.Seconds(TransportWaits);
        LuaAction.sendAction(action, 0, 0);
        new GCTeamNPCTransmit(action).Send();
    }

    void NoteOverlap(HitArea other, bool touches)
    {
        if (OwnerNPC?.npcType == eNpcType.eJiaJu && other.Node.Tag == "NPC") NewHomeHouseView.instance?.ChongDiePos = touches;
    }

    void Set_type1List() => (type1List, activeDelyEndTime) = OwnerNPC is { } npc && zones.TryGetValue(npc.npcID, out var zone)
        ? (ConfigDataManager.GetInstance().GetPublicDataConfig().getPublicData(zone.Row).type1List, zone.Delay) : ([], 0);

    /// <summary>Counts the seconds that the player has spent in the zone. Leaving it keeps the count.</summary>
    sealed class TickTick(NPCColliderDetect detecter, uint id, NPCTimerTickType type, uint repeatRate)
    {
        public EventHandler<NPCTimerEvent>? timeroutEvent, timertickEvent;

        uint cnt;

        public uint AwardIdOnComplete => type == NPCTimerTickType.eTickLua && cnt >= repeatRate ? id : 0;

        public string PosName => (type == NPCTimerTickType.eTickTask ? TaskManager.Instance.getTaskById(id)?.taskLine : null) switch
        {
            TaskType.TaskType_GuildSpring => "action_wakuang",
            TaskType.TaskType_GuildClifford => "action_caiji",
            _ => "",
        };

        public bool resetCnt(uint timer)
        {
            if (timer == id) cnt = 0;
            return timer == id;
        }

        public void Count()
        {
            if (type == NPCTimerTickType.eTickTask && TaskManager.Instance.getTask(id) is null) return;
            if (++cnt == repeatRate) timeroutEvent?.Invoke(detecter, new(id));
            timertickEvent?.Invoke(detecter, new(id, cnt));
        }
    }
}

/// <summary>The glow of a timed zone. It goes by itself where no such zone can be.</summary>
sealed class HotSpringEffect : Component
{
    public override void Update()
    {
        bool atBonfire = Global.InMapType(MapCate.City) && TaskManager.Instance.getTaskType(TaskType.TaskType_SelkaBonfire);
        if (!atBonfire && !Global.InMapType(MapCate.GuildAnabasis)) Node.Destroy();
    }
}
