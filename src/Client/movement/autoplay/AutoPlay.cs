namespace Qinglan;

/// <summary>What the hero goes back to. With a place, he fights there; with a map alone, wherever he stands on it; with neither, he does the task.</summary>
/// <param name="Ground">The hunting ground that the player has chosen for this fight, if he has.</param>
/// <param name="Host">The one to whom he brings his cart; 0 without a cart.</param>
/// <param name="Fought">He was fighting already, or on his way back to it.</param>
sealed record Errand(int Map, Vector3 Place, Task? Task, HookTaskVo? Ground = null, uint Host = 0, bool Fought = false)
{
    /// <summary>It was the fight of his leader.</summary>
    public bool WasBesideLeader => Map != 0 && Place == default;
}

/// <summary>What the hero does by himself, and how he comes back to it when something has taken him away. README.md beside this file tells
/// what ends by what.</summary>
static partial class AutoPlay
{
    /// <summary>Cells. Whoever is farther away has to walk first.</summary>
    const int Near = 8;
    /// <summary>Units from his fight. Whoever points beyond the first, or goes on from beyond the second, leaves it; others only dodge. Most of the
    /// screen lies within the first.</summary>
    const float PointsNear = 4, DodgesNear = 2;

    sealed class Memory
    {
        public Errand? Errand;
        /// <summary>The hunt from which he has gone into an instance by himself. It goes on if he comes out on its map, and he is led nowhere.</summary>
        public Errand? Hunt;
        /// <summary>Where the fight rests: there he was when that began, or has struck since.</summary>
        public Vector3 Fight;
        public HookTaskVo? Ground;
        public Way? Way;
        public Routine? WaitAtGoal;
    }

    static Errand? Kept { get => One<Memory>.Instance.Errand; set => One<Memory>.Instance.Errand = value; }
    static Errand? Hunt { get => One<Memory>.Instance.Hunt; set => One<Memory>.Instance.Hunt = value; }

    /// <summary>The hunting ground that the player has chosen from the list. The automatic fight turns to its monsters first, until he leaves that fight
    /// or begins another one.</summary>
    public static HookTaskVo? Ground { get => One<Memory>.Instance.Ground; set => One<Memory>.Instance.Ground = value; }

    static OnHookSettingManager Hook => OnHookSettingManager.Instance;
    static TaskManager Tasks => TaskManager.Instance;
    static CharacterPlayer? Me => CharacterPlayer.sPlayerMe.Exists ? CharacterPlayer.sPlayerMe : null;
    static int CurrentMap => SceneManager.Instance.currentMapID;
    static bool Follows => TeamManager.Instance.BFollowState(false);

    /// <summary>He fights by himself, or rests for a moment.</summary>
    public static bool Fights => Global.AutoFight || Global.SemiFightState != 0;
    /// <summary>The hunt that begins again here in a moment, as the link has just been found.</summary>
    static Errand? Resumed => Kept is { Fought: true, WasBesideLeader: false } errand && errand.Map == CurrentMap
        && Me is { } me && Vector3.Distance(errand.Place, me.mirroPos) < PointsNear ? errand : null;
    /// <summary>It only rests, or begins again in a moment.</summary>
    public static bool WillFight => Global.SemiFightState != 0 || Resumed is not null;
    /// <summary>He has something to do, or to go back to. What he does because his leader does it is not his own.</summary>
    public static bool IsBusy => (Present() ?? Kept) is { WasBesideLeader: false };
    /// <summary>His leader has taken him from his hunt into an instance.</summary>
    public static bool IsCarriedOff => Kept is { } errand && errand.Place != default && errand.Map != CurrentMap
        && SceneManager.Instance.GetCurMapData() is { } map && TakesMates(map);

    // ---- the fight

    /// <summary>From now on, and if he keeps to a place, here.</summary>
    public static void Begin()
    {
        Global.AutoFight = true;
        Me?.fixedRangeHookPos = Hook.isFixedRangeHook ? Me.getPosition() : default;
    }

    /// <summary>The player acts by hand. His fight goes on in a moment: <see cref="BtnFightMsg"/> counts the time. If he does not take part in it, a
    /// duel's ends, and so does one to which a task has led him: the task's row brings him back.</summary>
    public static void Rest(bool strikes)
    {
        if (Me is not { player_ai: { } mind }) return;
        var resumed = Resumed;
        if (resumed is not null) SetPrey(resumed);
        bool mayRest = strikes || !Global.InMapType(MapCate.Arena) && (!Tasks.isKillEnimyTask || Tasks.followTask is null);
        if ((Global.AutoFight || resumed is not null) && mayRest && mind.GetCharacterState() != CharacterAI.CHARACTER_STATE.CS_DIE)
        {
            if (Global.SemiFightState == 0) ViewHelper.DisplayMessageLanguage("PAUSE_HOOK");
            Global.SemiFightState = 1;
            StrikeHere();
        }
        if (Global.SemiFightState == 1) BtnFightMsg.autoFightTm = 0;
    }

    /// <summary>A skill may have carried him to his enemy: the fight that rests is wherever he strikes.</summary>
    public static void StrikeHere() => One<Memory>.Instance.Fight = Me?.mirroPos ?? default;

    /// <summary>The player walks by hand. A fight that rests waits for him, and ends if he goes away from it.</summary>
    /// <param name="place">At which he has pointed; where he is, if he steers.</param>
    public static void WalkFromRest(Vector3 place)
    {
        if (Global.SemiFightState != 1 || Me is not { } me) return;
        BtnFightMsg.autoFightTm = 0;
        var fight = One<Memory>.Instance.Fight;
        float from = Vector3.Distance(fight, me.mirroPos), to = Vector3.Distance(fight, place);
        // Whoever gathers what lies around does not flee.
        bool goesOn = from >= DodgesNear && to >= from && !PickUpDrop.IsAt(place);
        if (to < PointsNear && !goesOn) return;
        Leave();
        Tasks.followTask = null;
    }

    /// <summary>The player turns to something else: his fight does not only rest.</summary>
    public static void Leave()
    {
        Drop();
        Ground = null;
        Global.SemiFightState = 0;
        if (Global.AutoFight) BtnAutoFightMsg.ChangeFightState(BtnAutoFightMsg.AutoFightState.Hand, isChangeScene: false);
    }

    /// <summary>The player sets out for another map. If that is an instance, his hunt may go on when he comes out.</summary>
    public static void LeaveFor(int map)
    {
        var hunt = Fights && !IsShut && ConfigDataManager.GetInstance().getMapConfig().getMapData(map) is { worldTransLimit: 1 } ? Present() : null;
        Me?.LeaveFight();
        Hunt ??= hunt;
    }

    /// <param name="mayRest">Whoever only rests goes on soon.</param>
    public static void End(bool mayRest = false)
    {
        if (!mayRest) Global.SemiFightState = 0;
        Global.AutoFight = false;
        Me?.fixedRangeHookPos = default;
    }

    // ---- the way back

    /// <summary>Something takes him away: he will go back to what he is about now, or was about when the last thing took him away.</summary>
    public static void Keep()
    {
        if (IsCarriedOff) return;
        Kept = (Follows && Global.AutoFight ? new(CurrentMap, default, null, Fought: true) : Present()) ?? Kept;
    }

    /// <summary>He has fallen, and rises in town. If he wants it, he goes back to his fight from there, but to nothing else.</summary>
    public static void Fall()
    {
        Keep();
        if (!Hook.DeathOption || Kept is not { Fought: true }) Drop();
    }

    /// <summary>The player has acted by hand: he knows what he wants. What he does in an instance says nothing about his hunt outside.</summary>
    public static void Drop()
    {
        Kept = null;
        if (!IsShut) Hunt = null;
        // A fight that goes on, or only rests, keeps its ground.
        if (!Fights) Ground = null;
        EndWay();
        Tasks.DropWaitingWalk();
        Hook.AIPathFind = Hook.MoveToFlag = Tasks.isKillEnimyTask = false;
    }

    /// <summary>Another role enters.</summary>
    public static void Forget()
    {
        Drop();
        Hunt = null;
        Ground = null;
    }

    /// <summary>He is no longer beside his leader: the fight there was not his own.</summary>
    public static void Part()
    {
        if (Kept is { WasBesideLeader: true }) Kept = null;
    }

    /// <summary>Called while he stands. It looks at the world as it is, so no message has to announce the way back, and their order does not
    /// matter.</summary>
    public static void GoBack()
    {
        if (Kept is null && Hunt is null && Led is null || !IsFree) return;
        if (Hunt is { } hunt && !IsShut)
        {
            Hunt = null;
            if (hunt.Map == CurrentMap)
            {
                Kept = null;
                FightAt(hunt);
                return;
            }
        }
        if (Kept is not { } errand)
        {
            if (Led is { } way) GoOn(Me!, way);
            return;
        }
        Kept = null;
        if (Global.AutoFight) return;
        if (errand.Host != 0)
        {
            if (ChargeDartManager.Instance.IsInChargeDart(false)) Tasks.WalkThroughDoors(errand.Host, talkIfNear: true);
        }
        else if (errand.Map == 0) DoAgain(errand.Task!);
        else if (!errand.WasBesideLeader) ReturnTo(errand);
        else if (errand.Map == CurrentMap) BtnAutoFightMsg.ChangeFightState(BtnAutoFightMsg.AutoFightState.Auto, isChangeScene: true);
    }

    /// <summary>To a place of whatever map, and there he fights.</summary>
    public static void ReturnTo(Errand errand)
    {
        var (map, place) = (errand.Map, errand.Place);
        Hook.MoveToFlag = false;
        bool isHere = map == CurrentMap, isShut = IsShut;
        // Nobody is taken back into an instance unasked: entering has its price.
        if (!isHere && ConfigDataManager.GetInstance().getMapConfig().getMapData(map) is { worldTransLimit: 1 } || Me is not { } me) return;
        if (isHere && (isShut || AStarAlgorithm.GetInstance().vecDisGrid(me.mirroPos, place) <= Near))
        {
            FightAt(errand);
            return;
        }
        if (isShut)
        {
            ViewHelper.DisplayMessageLanguage("_MapCanNotFindWay");
            return;
        }
        if (!isHere && !Tasks.SetOutFor(map)) return;
        SetPrey(errand);
        Hook.AIPathFind = true;
        Global.autoMap = map;
        Global.autoFightVec = place;
        me.GetAI().m_kPursueState?.ResetData();
        if (isHere) Lead(place);
        else Kept = errand;
    }

    static void FightAt(Errand errand)
    {
        SetPrey(errand);
        BtnAutoFightMsg.ChangeFightState(BtnAutoFightMsg.AutoFightState.Auto, isChangeScene: true);
        if (Hook.isFixedRangeHook) Me?.fixedRangeHookPos = errand.Place;
    }

    /// <summary>The monsters of a task, or of a chosen ground, come first in his fight again.</summary>
    static void SetPrey(Errand errand)
    {
        Tasks.followTask = errand.Task;
        Ground = errand.Ground;
    }

    /// <summary>He may have handed it in at the last moment, and hold the next one of its line.</summary>
    static void DoAgain(Task task)
    {
        if (Tasks.GetTaskItemByType(task.taskLine) is var held && (held.Contains(task) ? task : held.FirstOrDefault()) is { } next) Tasks.DoTask(next.taskID);
    }

    /// <summary>He is in the world and has heard all that it tells him, and nobody leads him.</summary>
    static bool IsFree => MainLogic.sMainLogic is { IsUpToDate: true } && !SyncManager.GetInstance().isChangingScene
        && !Follows && !IsCarriedOff && !Tasks.AwaitsMap && Me is { IsHeld: false } me && !me.HasBuff(BUFF_TYPE.BT_FREEZE);

    /// <summary>He is in an instance, or in another place to which no way leads.</summary>
    public static bool IsShut => SceneManager.Instance.GetCurMapData() is { worldTransLimit: 1 };

    /// <summary>Whoever leads a team there takes it along.</summary>
    static bool TakesMates(MapDataItem map) => map.mapCate is MapCate.Dungeon or MapCate.Exorcism or MapCate.Single or MapCate.GuildAnabasis;

    /// <summary>The server takes him to another map.</summary>
    public static void NoteWayTo(MapDataItem map)
    {
        // Whoever has become the leader in there goes back to his own hunt.
        if (!IsCarriedOff && Tasks.NextHaunt is { } haunt) Kept = new(0, default, haunt);
        else if (!Fights) return;
        else if (TakesMates(map) && TeamManager.InTeam && !TeamManager.Instance.BSelfLeader()) Keep();
        else if (map.worldTransLimit == 1 && !IsShut) Hunt = Present();
    }

    /// <summary>Read from what tells it, so that scripts may change it. Null if he does nothing by himself, or only follows.</summary>
    static Errand? Present()
    {
        if (Me is not { } me || Follows) return null;
        if (Tasks.IsTaskFollow && me.HasBuff(BUFF_TYPE.BT_CONVOY) && NPCManager.Instance.pathFollowNPC is { } host)
            return new(0, default, null, Host: host.npcID);
        var task = Tasks.followTask;
        if (Hook.AIPathFind || Fights && Hook.DeathOption && Global.autoMap == CurrentMap)
            return new(Global.autoMap, Global.autoFightVec, task, Ground, Fought: true);
        if (Fights) return new(CurrentMap, me.fixedRangeHookPos != default ? me.fixedRangeHookPos : me.mirroPos, task, Ground, Fought: true);
        var goal = Tasks.Goal;
        bool walksToFight = Tasks.isKillEnimyTask && goal.Point != default;
        if (Tasks.IsTaskFollow || walksToFight || Tasks.AutoTask_Last is not null || UIManager.Instance.isWindowOpen(TaskPage.Window))
            if ((task ?? Tasks.AutoTask_Last) is { } own && !IsWithAnother(own)) return new(0, default, own);
        return walksToFight ? new(goal.Map, goal.Point, null, Ground) : null;
    }

    /// <summary>The player has turned to somebody who has nothing to do with his task, and talks with him, or is on the way.</summary>
    static bool IsWithAnother(Task task)
    {
        var host = UIManager.Instance.isWindowOpen(TaskPage.Window) ? NPCManager.Instance.openNPC : Me?.GetAI().m_kPursueState?.PursurNPC;
        return host is not null && host.npcID != task.acceptNPCID && host.npcID != task.submitNPCID && host.npcID != task.finish_value4;
    }
}
