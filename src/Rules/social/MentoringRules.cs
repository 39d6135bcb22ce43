namespace Rules;

/// <summary>What masters and apprentices ask for, and what has happened between them.</summary>
public enum eMasterABaseOptType
{
    eMasterType_Start,
    /// <summary>Asks somebody to be one's master.</summary>
    eApprentice, eApprentice_Consent, eApprentic_Reject,
    /// <summary>Asks somebody to be one's apprentice.</summary>
    eRecruit, eRecruit_Consent, eRecruit_Reject,
    eMaster_Protege,
    eDeleMaster, eDeleMaster_Consent, eDeleMaster_Reject,
    eDeleProtege, eDeleProtege_Consent, eDeleProtege_Reject,
    /// <summary>Possible masters and possible apprentices: a page of them, or one by his name.</summary>
    eApprenticelist, eRecruitlist, eApprentice_Name, eRecruit_Name,
    /// <summary>The apprentices of one's master.</summary>
    eMasterRebellionList,
    eApplyMasterTeach, eGetMasterTeachAward,
    eMasterTaskRelease, eMasterTaskCommit, eFinishMaster, eMasterTaskList,
    eUpdateTaskIssue = 26, eTeacherGetTaskAward, ePupilGetTaskAward,
    eMasterType_End,
}

public static class MentoringRules
{
    /// <summary>A row of PublicData: the lowest level of a master, the lowest and highest of an apprentice, and that from which
    /// the page shows the player in the master's place.</summary>
    public const int LevelsSetting = 8210014;
    public const int MostApprentices = 3, TasksOfSet = 3, MostGoals = 20;
}
