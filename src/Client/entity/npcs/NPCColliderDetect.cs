namespace Qinglan;

enum NPCTimerTickType { eTickTask, eTickLua }

sealed class NPCTimerEvent(uint id, uint ticks = 0) : EventArgs
{
    public readonly uint id = id, ticks = ticks;
}

/// <summary>Reports that the player uses a passage. The server does not need this, as it leads a team's followers by itself.</summary>
sealed class GCTeamNPCTransmit(uint TransmitID) : ClientRequest(eC2GType.C2G_GCAskNPCTransmit)
{
    protected override void Write(FrameWriter w) => w.U32(TransmitID);
}

/// <summary>Watches for the player at things that react to him. Transporters and traps act when he touches them, and timed zones while he stays in
/// them. For furniture it notices when two pieces overlap.</summary>
sealed class NPCColliderDetect : Component
{
    const string Aura = "Effect/Prefab/huodong/banggongbuff";
    const float TransportWaits = 0.05f;
    /// <summary>The model of a transporter: a ring with a light above it.</summary>
    const string Transporter = "Effect/Prefab/Scene/transporter";
    const float RingRadius = 0.5f;
    /// <summary>Seconds after which a passage has either led the player away, or will not do so any more.</summary>
    const float Leads = 2;

    /// <summary>The timed zones, by the numbers of their NPCs: the row of the public data that holds the zone, and the seconds until the zone begins
    /// to count.</summary>
    static readonly Dictionary<uint, (int Row, float Delay)> zones = new()
    {
        [10001073] = (1025002, 0), [10001074] = (1025001, 0), [10001075] = (1025003, 0), [BonfireRules.Npc] = (1025004, 20),
    };

    readonly List<TickTick> ticks = [];
    /// <summary>The zone: its map, its first and last column, and its first and last row.</summary>
    List<int> type1List = [];
    float activeDelyEndTime;
    Node? _WQEffect;
    double taken = double.NegativeInfinity;

    /// <summary>Whether the player stands in the zone or in the passage.</summary>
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

    /// <summary>A component that is switched off no longer notices when the player leaves, so he counts as having left.</summary>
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

    /// <summary>Whether the player has pressed on the ring or the light of this transporter.</summary>
    /// <param name="ground">The point of the map that was pressed.</param>
    public bool IsPressed(Vector3 ground, List<Hit> hits) => OwnerNPC is { npcModel: Transporter }
        && (Vector3.Distance(Global.Convert3DCamera(ground, 0), Node.WorldPosition) < RingRadius || hits.Exists(hit => hit.Area.Node == Node));

    /// <summary>Takes along a player who presses on a passage in which he already stands, as he cannot enter it again.</summary>
    public void TakeIfInside(CharacterPlayer me)
    {
        // A second press must not lead the player back through the same passage.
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

    /// <summary>Counts the seconds that the player has spent in the zone. When he leaves, the count is kept.</summary>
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

/// <summary>The glow around a player in a timed zone. It disappears by itself on maps that have no such zone.</summary>
sealed class HotSpringEffect : Component
{
    public override void Update()
    {
        bool atBonfire = Global.InMapType(MapCate.City) && TaskManager.Instance.getTaskType(TaskType.TaskType_SelkaBonfire);
        if (!atBonfire && !Global.InMapType(MapCate.GuildAnabasis)) Node.Destroy();
    }
}
