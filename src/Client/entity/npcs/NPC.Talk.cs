namespace Qinglan;

// What happens when the player talks to an NPC.
partial class NPC
{
    const int NoticeLevelRow = 9151002, WorshipLevel = 43;

    /// <param name="isClickFollow">Not used.</param>
    public void showTaskDialog(bool isClickFollow)
    {
        NPCFunctionManager.Instance.RegisterEvent();
        TaskManager.Instance.DropWaitingWalk();
        if (!Open()) return;
        if (Action is { } action)
        {
            action.PlayNpcAudio();
            action._animBack?.startPlayAnimation();
        }
        NPCManager.Instance.openNPC = this;
        CharacterPlayer.sPlayerMe?.PathFinding?.StopPathFinding(false);
    }

    /// <summary>Opens what this kind of NPC offers. False if no talk begins with that.</summary>
    bool Open()
    {
        switch (npcType)
        {
            case eNpcType.eDialog:
                Converse();
                return true;
            case eNpcType.eLua_Npc_Aciton:
                NPCTaskDialogView.Open(this);
                return Act();
            case eNpcType.eActionOnly:
                return Act();
            case eNpcType.eJiaJu when actionId != 0:
                if (!NPCFunctionManager.OpenAlone("ui_NewHomeJiaJuFunction")) return true;
                NewHomeJiaJuFunction.Instance?.SetInfo(this);
                return Act();
            case eNpcType.eHuangBangTask:
                int level = (int)ConfigDataManager.GetInstance().GetPublicDataConfig().getPublicData(NoticeLevelRow).type2Data;
                if (!AtLeast(level, "guanzhi_huangbang_task_level_is_not_enough")) return false;
                GuanZhiXiTongManager.Instance.openHuangBangTaskWindow();
                return true;
            case eNpcType.eLua_Adore:
                if (!AtLeast(WorshipLevel, "noenough_level")) return false;
                if (NPCFunctionManager.OpenAlone("ui_kingWorship")) Gate.instance.sendNotification(MsgConstant.MSG_CITYWAR_SHOWINFO);
                return true;
            default:
                return true;
        }
    }

    /// <summary>Opens the dialogue. If the player has come for a task that he can take or hand in here, the dialogue begins with that task. All other
    /// tasks are in the menu, and hide nothing else that the NPC offers.</summary>
    void Converse()
    {
        var tasks = TaskManager.Instance;
        if (tasks.followTask?.taskState == eTaskState.eAward) tasks.followTask = null;
        var dialogue = NPCTaskDialogView.Open(this);
        if (tasks.followTask is not { } task) return;
        bool wants = task is { WantsItems: true, taskState: eTaskState.eInProgress };
        if (tasks.showInNPC(task, npcID) && (wants || task is { taskState: not eTaskState.eInProgress, notEnoughLevel: false })) dialogue?.showTask(task);
        else if (wants && task.finish_value4 == npcID) dialogue?.TellWhereToFind(task);
    }

    bool Act()
    {
        if (actionId != 0) LuaAction.sendAction(actionId, 0, 0);
        return actionId != 0;
    }

    static bool AtLeast(int level, string refusal)
    {
        if (CharacterPlayer.character_property.getLevel() >= level) return true;
        ViewHelper.DisplayMessageLanguage(refusal);
        return false;
    }
}
