namespace Qinglan;

/// <summary>What the player automatically goes back to after an interruption. With a place, he fights there; with a map alone, he fights wherever he
/// stands on it; with neither, he does the task or leads his cart on.</summary>
/// <param name="Ground">The hunting ground that the player has chosen for this fight, if he has.</param>
/// <param name="Host">The NPC to whom the player brings his cart; 0 without a cart.</param>
/// <param name="Fought">Whether the player was fighting automatically, or was on his way back to such a fight.</param>
sealed record Errand(int Map, Vector3 Place, Task? Task, HookTaskVo? Ground = null, uint Host = 0, bool Fought = false)
{
    /// <summary>Whether the player was fighting beside the leader whom he follows.</summary>
    public bool WasBesideLeader => Map != 0 && Place == default;
}

/// <summary>What the player's character does by itself, and how it goes back to that after an interruption. README.md in this folder says which event
/// ends what.</summary>
static partial class AutoPlay
{
    /// <summary>In cells: the player walks back to the place of his fight only if he is farther away from it than this.</summary>
    const int Near = 8;
    /// <summary>Distances from a paused fight, in units. Pointing at a place beyond the first leaves the fight, and so does walking on from beyond
    /// the second; any other step is only a dodge. Most of the screen lies within the first.</summary>
    const float PointsNear = 4, DodgesNear = 2;

    sealed class Memory
    {
        public Errand? Errand;
        /// <summary>The fight that the player has left by himself for an instance. It goes on if he comes out on the same map; the game does not lead
        /// him back from another one.</summary>
        public Errand? Hunt;
        /// <summary>Where the paused fight is: the place at which the pause began, or of the player's last blow since then.</summary>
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

    /// <summary>Whether the player fights automatically, or has only paused it by acting by hand.</summary>
    public static bool Fights => Global.AutoFight || Global.SemiFightState != 0;
    /// <summary>The interrupted fight that is about to begin again at this place, as after a lost connection or an instance; null if there is
    /// none.</summary>
    static Errand? Resumed => HuntHere ?? (Kept is { Fought: true, WasBesideLeader: false } errand && errand.Map == CurrentMap
        && Me is { } me && Vector3.Distance(errand.Place, me.mirroPos) < PointsNear ? errand : null);
    /// <summary>The fight that the player has left for an instance, once he has come out on the same map.</summary>
    static Errand? HuntHere => Hunt is { } hunt && hunt.Map == CurrentMap && !IsShut ? hunt : null;
    /// <summary>Whether an automatic fight is paused, or is about to begin again.</summary>
    public static bool WillFight => Global.SemiFightState != 0 || Resumed is not null;
    /// <summary>Whether the player does something automatically, or is about to go back to it. A fight beside the leader whom he follows does not
    /// count.</summary>
    public static bool IsBusy => (Present() ?? Hunt ?? Kept) is { WasBesideLeader: false };
    /// <summary>Whether the team's leader has taken the player away from his own fight into an instance.</summary>
    public static bool IsCarriedOff => Kept is { } errand && errand.Place != default && errand.Map != CurrentMap
        && SceneManager.Instance.GetCurMapData() is { } map && TakesMates(map);

    // ---- the fight

    /// <summary>Starts the automatic fight. If the player has chosen to fight only around one place, it is where he stands.</summary>
    public static void Begin()
    {
        Global.AutoFight = true;
        Me?.fixedRangeHookPos = Hook.isFixedRangeHook ? Me.getPosition() : default;
    }

    /// <summary>Pauses the automatic fight, as the player acts by hand; <see cref="BtnFightMsg"/> counts the time until it goes on. Unless he
    /// strikes, a duel's automatic fight ends instead, and so does one for a task: a click on the task leads him back to that.</summary>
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

    /// <summary>Makes the player's place that of the paused fight, as a skill may have carried him to his enemy.</summary>
    public static void StrikeHere() => One<Memory>.Instance.Fight = Me?.mirroPos ?? default;

    /// <summary>Called when the player walks by hand: a paused fight waits for him, but ends if he walks away from it.</summary>
    /// <param name="place">The place at which the player has pointed; if he steers, his own place.</param>
    public static void WalkFromRest(Vector3 place)
    {
        if (Global.SemiFightState != 1 || Me is not { } me) return;
        BtnFightMsg.autoFightTm = 0;
        var fight = One<Memory>.Instance.Fight;
        float from = Vector3.Distance(fight, me.mirroPos), to = Vector3.Distance(fight, place);
        // A player who only walks to a drop nearby does not leave the fight.
        bool goesOn = from >= DodgesNear && to >= from && !PickUpDrop.IsAt(place);
        if (to < PointsNear && !goesOn) return;
        Leave();
        Tasks.followTask = null;
    }

    /// <summary>Ends the automatic fight instead of pausing it, as the player turns to something else.</summary>
    public static void Leave()
    {
        Drop();
        Ground = null;
        Global.SemiFightState = 0;
        if (Global.AutoFight) BtnAutoFightMsg.ChangeFightState(BtnAutoFightMsg.AutoFightState.Hand, isChangeScene: false);
    }

    /// <summary>Called when the player sets out for another map. If that is an instance, his automatic fight may go on when he comes out.</summary>
    public static void LeaveFor(int map)
    {
        var hunt = Fights && !IsShut && ConfigDataManager.GetInstance().getMapConfig().getMapData(map) is { worldTransLimit: 1 } ? Present() : null;
        Me?.LeaveFight();
        Hunt ??= hunt;
    }

    /// <param name="mayRest">Whether a pause continues, after which the fight goes on.</param>
    public static void End(bool mayRest = false)
    {
        if (!mayRest) Global.SemiFightState = 0;
        Global.AutoFight = false;
        Me?.fixedRangeHookPos = default;
    }

    // ---- the way back

    /// <summary>Called when something takes the player away: notes what he is doing, so that he goes back to it later. If he is doing nothing, the
    /// last note stays.</summary>
    public static void Keep()
    {
        if (IsCarriedOff) return;
        Kept = (Follows && Global.AutoFight ? new(CurrentMap, default, null, Fought: true) : Present()) ?? Kept;
    }

    /// <summary>Called when the player was killed and revives in town. From there he goes back only to a fight, and only if he has chosen so in the
    /// settings.</summary>
    public static void Fall()
    {
        Keep();
        if (!Hook.DeathOption || Kept is not { Fought: true }) Drop();
    }

    /// <summary>Forgets what the player was to go back to, as he has acted by hand. Inside an instance, the fight that waits for him outside is
    /// kept.</summary>
    public static void Drop()
    {
        Kept = null;
        if (!IsShut) Hunt = null;
        // A fight that goes on, or is only paused, keeps its hunting ground.
        if (!Fights) Ground = null;
        EndWay();
        Tasks.DropWaitingWalk();
        Hook.AIPathFind = Hook.MoveToFlag = Tasks.isKillEnimyTask = false;
    }

    /// <summary>Called when the player returns to the login scene, as another role may enter next.</summary>
    public static void Forget()
    {
        Drop();
        Hunt = null;
        Ground = null;
    }

    /// <summary>Forgets the fight beside the player's leader, for example when the player stops following him. The fight was the leader's, so the
    /// player does not go back to it.</summary>
    public static void Part()
    {
        if (Kept is { WasBesideLeader: true }) Kept = null;
    }

    /// <summary>Called in each frame in which the player stands: leads him back to what he was doing as soon as he is free. Only the present state of
    /// the game counts, so the order of the server's messages does not matter.</summary>
    public static void GoBack()
    {
        if (Kept is null && Hunt is null && Led is null || !IsFree) return;
        var hunt = HuntHere;
        if (!IsShut) Hunt = null;
        if (hunt is not null)
        {
            Kept = null;
            FightAt(hunt);
            return;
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

    /// <summary>Leads the player to the place of an errand, on this map or on another, and lets him fight there.</summary>
    public static void ReturnTo(Errand errand)
    {
        var (map, place) = (errand.Map, errand.Place);
        Hook.MoveToFlag = false;
        bool isHere = map == CurrentMap, isShut = IsShut;
        // The player is never taken back into an instance without being asked, as each entry costs something.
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

    /// <summary>Restores which monsters the player attacks first: those of the errand's task or hunting ground.</summary>
    static void SetPrey(Errand errand)
    {
        Tasks.followTask = errand.Task;
        Ground = errand.Ground;
    }

    /// <summary>Goes on with a task. If the player had handed it in just before the interruption, he does the next task of its line.</summary>
    static void DoAgain(Task task)
    {
        if (Tasks.GetTaskItemByType(task.taskLine) is var held && (held.Contains(task) ? task : held.FirstOrDefault()) is { } next) Tasks.DoTask(next.taskID);
    }

    /// <summary>Whether the player can be led back: he has fully entered the map, nothing holds him, and he follows nobody.</summary>
    static bool IsFree => MainLogic.sMainLogic is { IsUpToDate: true } && !SyncManager.GetInstance().isChangingScene
        && !Follows && !IsCarriedOff && !Tasks.AwaitsMap && Me is { IsHeld: false } me && !me.HasBuff(BUFF_TYPE.BT_FREEZE);

    /// <summary>Whether the player is in an instance, or on another map from which no way leads to other maps.</summary>
    public static bool IsShut => SceneManager.Instance.GetCurMapData() is { worldTransLimit: 1 };

    /// <summary>Whether this map is of a kind into which a leader can take his team.</summary>
    static bool TakesMates(MapDataItem map) => map.mapCate is MapCate.Dungeon or MapCate.Exorcism or MapCate.Single or MapCate.GuildAnabasis;

    /// <summary>Called when the server takes the player to another map: notes what he goes back to afterwards.</summary>
    public static void NoteWayTo(MapDataItem map)
    {
        // A player whom his leader has brought here goes back to his own fight, even if he has become the leader meanwhile.
        if (!IsCarriedOff && Tasks.NextHaunt is { } haunt) Kept = new(0, default, haunt);
        else if (!Fights) return;
        else if (TakesMates(map) && TeamManager.InTeam && !TeamManager.Instance.BSelfLeader()) Keep();
        else if (map.worldTransLimit == 1 && !IsShut) Hunt = Present();
    }

    /// <summary>What the player is doing automatically; null if he does nothing by himself, or only follows his leader. It is worked out anew from
    /// fields that scripts may set.</summary>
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

    /// <summary>Whether the player talks with, or walks to, an NPC who has nothing to do with the task.</summary>
    static bool IsWithAnother(Task task)
    {
        var host = UIManager.Instance.isWindowOpen(TaskPage.Window) ? NPCManager.Instance.openNPC : Me?.GetAI().m_kPursueState?.PursurNPC;
        return host is not null && host.npcID != task.acceptNPCID && host.npcID != task.submitNPCID && host.npcID != task.finish_value4;
    }
}
