namespace Rules;

/// <summary>What masters and apprentices ask for, and what has happened between them.</summary>
public enum eMasterABaseOptType
{
    eMasterType_Start,
    /// <summary>Asks another player to become the player's master, and the two possible answers.</summary>
    eApprentice, eApprentice_Consent, eApprentic_Reject,
    /// <summary>Asks another player to become the player's apprentice, and the two possible answers.</summary>
    eRecruit, eRecruit_Consent, eRecruit_Reject,
    eMaster_Protege,
    eDeleMaster, eDeleMaster_Consent, eDeleMaster_Reject,
    eDeleProtege, eDeleProtege_Consent, eDeleProtege_Reject,
    /// <summary>Lists of possible masters and possible apprentices: a page of them, or one player by his name.</summary>
    eApprenticelist, eRecruitlist, eApprentice_Name, eRecruit_Name,
    /// <summary>The apprentices of the player's master.</summary>
    eMasterRebellionList,
    eApplyMasterTeach, eGetMasterTeachAward,
    eMasterTaskRelease, eMasterTaskCommit, eFinishMaster, eMasterTaskList,
    eUpdateTaskIssue = 26, eTeacherGetTaskAward, ePupilGetTaskAward,
    eMasterType_End,
}

public static class MentoringRules
{
    /// <summary>The row of PublicData with four levels: the lowest for a master, the lowest and the highest for an apprentice, and the level from
    /// which the page shows the player as a master.</summary>
    public const int LevelsSetting = 8210014;
    public const int MostApprentices = 3, TasksOfSet = 3, MostGoals = 20;
}
