using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// What the player does where his way ends.
partial class AIPathFinding
{
    /// <summary>How many seconds the player stays at a drop to pick it up.</summary>
    const float PickSeconds = 1;
    /// <summary>A walk to an NPC ends at most this many cells away from him.</summary>
    const int TalkCells = 3;

    public void SearchProcess()
    {
        // While the player waits for another map, his way goes on there. Here he has only reached what he was walking to before, such as a drop.
        if (m_kRunner is not CharacterPlayer player || TaskManager.Instance.AwaitsMap) return;
        AutoPlay.Arrive();
        if (TreasureMapManager.Instance is { AIPathFind: true, FolllowPath.Count: 0 } hunt && hunt.moveEnd()) return;
        var (tasks, people) = (TaskManager.Instance, NPCManager.Instance);
        bool goalReached = tasks.FolllowPath.Count == 0;
        if (goalReached && (tasks.IsTaskFollow || people.IsNpcFollow))
        {
            var host = Pursuit?.PursurNPC;
            if (tasks.IsTaskFollow && tasks.followTask is { finishType: eTaskFinish.npcDialog } && IsBeside(people.pathFollowNPC))
                host ??= people.pathFollowNPC;
            if (host is not null) Arrive(player, host);
            tasks.IsTaskFollow = people.IsNpcFollow = false;
        }
        // A player who fights already has only picked something up. Starting the fight anew would move the place around which he fights.
        if (tasks.isKillEnimyTask && !Global.AutoFight) ShortcutManager.Instance.ChangeFightAutoState(true, true);
        if (Global.AutoFight) Stand();
        var hook = OnHookSettingManager.Instance;
        if (hook.AIPathFind)
        {
            hook.AIPathFind = false;
            if (IsAt(Global.autoFightVec)) ShortcutManager.Instance.ChangeFightAutoState(true, false);
        }
        if (!hook.PickAIPath && !hook.isCanPickNext || !IsAt(hook.SearchPoint)) return;
        player.GetAI().SendStateMessage(CS_PICKITEM);
        After(PickSeconds, LimiteTime);
    }

    /// <summary>Ends the stay at a drop, unless the player has been killed or has set out meanwhile.</summary>
    public void LimiteTime()
    {
        var hook = OnHookSettingManager.Instance;
        hook.isCanPickNext = hook.IsAutoPick();
        hook.PickAIPath &= hook.isCanPickNext;
        hook.SearchPoint = default;
        if (CharacterAI.IsInState(m_kRunner, CS_PICKITEM)) Stand();
    }

    /// <summary>Whether the player stands near enough to an NPC to talk. Otherwise a walk to a hunting ground would end in the talk of the task
    /// before.</summary>
    bool IsBeside(NPC? npc) => npc?.mapID == SceneManager.Instance.currentMapID
        && AStarAlgorithm.GetInstance().vecDisGrid(m_kRunner.mirroPos, npc.npcPos) <= TalkCells;

    /// <summary>Whether the player stands in the cell of a place, as ways end in the middle of a cell and not at the exact point.</summary>
    bool IsAt(Vector3 place) => place != default && AStarAlgorithm.GetInstance().vecDisGrid(m_kRunner.mirroPos, place) == 0;

    /// <summary>Begins the talk with an NPC, which closes all windows. So it waits until the player has closed those that he opened on the way. When
    /// he hands in a task, the game may have led him here unasked: then it waits for any window in which he reads or writes.</summary>
    void Arrive(CharacterPlayer player, NPC host)
    {
        var task = TaskManager.Instance.followTask;
        bool handsIn = task is { taskState: eTaskState.eFinish } && task.submitNPCID == host.npcID;
        if (handsIn && task!.finishType == eTaskFinish.killEnemy && MonsterManager.Instance.Assailant is not null)
        {
            // The player first fights the monster that has struck him; afterwards the automatic fight leads him to the talk.
            ShortcutManager.Instance.ChangeFightAutoState(true, true);
            if (Global.AutoFight) return;
        }
        if (Reads() && !UIManager.Instance.isWindowOpen(TaskPage.Window))
        {
            Stand();
            AutoPlay.WaitAtGoal(player.Run(ArriveLater()));
        }
        else Meet(player, host);

        bool Reads() => handsIn ? UIManager.Instance.IsBeingRead : UIManager.Instance.ReadsOnTheWay;

        // A player who was hit arrives anew, even while he still reads, so that he deals with the attacker first.
        IEnumerator ArriveLater()
        {
            bool isHeld, wasHeld = false;
            do
            {
                yield return null;
                // The player has begun a talk by himself, so this one is dropped.
                if (UIManager.Instance.isWindowOpen(TaskPage.Window)) yield break;
                isHeld = player.GetAI().GetCharacterState() is CS_BE_HIT or CS_DIZZY or CS_BIANSHEN;
                wasHeld |= isHeld;
            }
            while (isHeld || Reads() && !wasHeld);
            Arrive(player, host);
        }
    }

    static void Meet(CharacterPlayer player, NPC host)
    {
        if (host.isrotate == 1) host.starLook(player.Node);
        player.setFaceDir(host.FaceDir);
        host.showTaskDialog(TaskManager.Instance.IsTaskFollow);
    }
}
