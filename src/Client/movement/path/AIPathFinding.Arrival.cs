using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// What the player does where his way ends.
partial class AIPathFinding
{
    /// <summary>Seconds for which he stays at a drop.</summary>
    const float PickSeconds = 1;
    /// <summary>The farthest place to which a walk to somebody leads.</summary>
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
        // Whoever fights already has only picked something up, and keeps to his place.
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

    /// <summary>The stay at a drop is over. Whoever has fallen or set out meanwhile is left alone.</summary>
    public void LimiteTime()
    {
        var hook = OnHookSettingManager.Instance;
        hook.isCanPickNext = hook.IsAutoPick();
        hook.PickAIPath &= hook.isCanPickNext;
        hook.SearchPoint = default;
        if (CharacterAI.IsInState(m_kRunner, CS_PICKITEM)) Stand();
    }

    /// <summary>A walk to a hunting ground must not end in the talk of the task before.</summary>
    bool IsBeside(NPC? npc) => npc?.mapID == SceneManager.Instance.currentMapID
        && AStarAlgorithm.GetInstance().vecDisGrid(m_kRunner.mirroPos, npc.npcPos) <= TalkCells;

    /// <summary>Ways end in the middle of a cell, wherever in it the place lies.</summary>
    bool IsAt(Vector3 place) => place != default && AStarAlgorithm.GetInstance().vecDisGrid(m_kRunner.mirroPos, place) == 0;

    /// <summary>The talk closes all windows. It waits for what the player has turned to on the way and, where he hands a task in and may have come by
    /// himself, for whatever he reads or writes.</summary>
    void Arrive(CharacterPlayer player, NPC host)
    {
        var task = TaskManager.Instance.followTask;
        bool handsIn = task is { taskState: eTaskState.eFinish } && task.submitNPCID == host.npcID;
        if (handsIn && task!.finishType == eTaskFinish.killEnemy && MonsterManager.Instance.Assailant is not null)
        {
            // Afterwards the automatic fight leads him to the talk.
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

        // After a blow he arrives anew, also while he reads: whoever bites him comes first.
        IEnumerator ArriveLater()
        {
            bool isHeld, wasHeld = false;
            do
            {
                yield return null;
                // He has turned to somebody by himself.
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
