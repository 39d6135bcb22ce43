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
            action.AnimBack?.startPlayAnimation();
        }
        NPCManager.Instance.openNPC = this;
        CharacterPlayer.sPlayerMe?.PathFinding?.StopPathFinding(false);
    }

    /// <summary>False if he has nothing to say to this player.</summary>
    bool Open()
    {
        switch (npcType)
        {
            case eNpcType.eDialog:
                NPCTaskDialogView.Open(this);
                return true;
            case eNpcType.eLua_Npc_Aciton:
                NPCTaskDialogView.Open(this);
                return Act();
            case eNpcType.eActionOnly:
                return Act();
            case eNpcType.eHuangBangTask:
                int level = (int)ConfigDataManager.GetInstance().GetPublicDataConfig().getPublicData(NoticeLevelRow).type2Data;
                return AtLeast(level, "guanzhi_huangbang_task_level_is_not_enough");
            case eNpcType.eLua_Adore:
                if (!AtLeast(WorshipLevel, "noenough_level")) return false;
                UIManager.Instance.openWindow("ui_kingWorship", true);
                return true;
            default:
                return true;
        }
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
