namespace Qinglan;

// What happens when the player talks to an NPC.
partial class NPC
{
    const int NoticeLevelRow = 9151002, WorshipLevel = 43;

    /// <param name="isClickFollow">Not used.</param>
    public void showTaskDialog(bool isClickFollow)
    {
        NPCFunctionManager.Instance.RegisterEvent();
        if (!Open()) return;
        if (Action is { } action)
        {
            action.PlayNpcAudio();
            action._animBack?.startPlayAnimation();
        }
        NPCManager.Instance.openNPC = this;
        CharacterPlayer.sPlayerMe?.PathFinding?.StopPathFinding(false);
    }

    /// <summary>False if nothing else is to follow.</summary>
    bool Open()
    {
        switch (npcType)
        {
            case eNpcType.eDialog:
                return Converse();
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

    /// <summary>Whoever comes for a task's sake hears of that task first. An epic under way goes on by itself, and what is done in a
    /// window hides nothing else that is offered.</summary>
    bool Converse()
    {
        var tasks = TaskManager.Instance;
        if (tasks.followTask?.taskState == eTaskState.eAward) tasks.followTask = null;
        var dialogue = NPCTaskDialogView.Open(this);
        if (tasks.followTask is not { } task) return true;
        if (task is { taskLine: TaskType.TaskType_Epic, taskState: eTaskState.eInProgress }) return false;
        if (task is { taskState: eTaskState.eInProgress, functionId: not 0 }) return true;
        if (task.submitNPCID == npcID || task.acceptNPCID == npcID) dialogue?.showTask(task);
        return true;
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
