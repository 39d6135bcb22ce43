namespace Qinglan;

/// <summary>Another player as a master, an apprentice, an applicant or a candidate.</summary>
sealed class MasterDataVo
{
    public const byte Master = 1, Apprentice = 2;

    public uint un32Level, u32Inetgral;
    public byte u8VIPLevel, n8Gender;
    public int eCareerID, n32FPScore;
    public string m_szGuildName = "";
    /// <summary>The kind of this person's application, or of the change that the server reports.</summary>
    public eMasterABaseOptType u8RelationType;
    /// <summary>The person's relation to the player: <see cref="Master"/> or <see cref="Apprentice"/>.</summary>
    public byte u32MasterType;
    /// <summary>The role of this person.</summary>
    public uint u32MasterTypeID;
    /// <summary>The name of this person. Requests name him by it.</summary>
    public string MasterName = "";
    /// <summary>The state of the tasks between this person and the player: 0 none, 1 issued, 2 reported as done.</summary>
    public byte u8RenWuState;

    public string HeadIcon => ZhuangBanManager.Instance.SetCurrentTitleIcon(0, (CHARACTER_CAREER)eCareerID, (eUseSex)n8Gender);

    public static MasterDataVo Read(ref FrameReader r) => new()
    {
        un32Level = r.U32(), u8VIPLevel = r.U8(), eCareerID = r.I32(), n8Gender = r.U8(), n32FPScore = r.I32(),
        m_szGuildName = r.Text(Global.NameLength), u32Inetgral = r.U32(), u8RelationType = (eMasterABaseOptType)r.U8(),
        u32MasterType = r.U8(), u32MasterTypeID = r.U32(), MasterName = r.Text(Global.NameLength), u8RenWuState = r.U8(),
    };
}

/// <summary>One of the three tasks of an apprentice.</summary>
/// <param name="u8ReWuFinishType">1 when the task is done.</param>
sealed record MasterTaskData(uint u32ReWuID, byte u8ReWuFinishType, byte u8ReWuFinishNum, uint u32ReleaseTime, byte u8AwardState)
{
    public static MasterTaskData Read(ref FrameReader r) => new(r.U32(), r.U8(), r.U8(), r.U32(), r.U8());
}

/// <summary>The progress of one goal of teaching.</summary>
/// <param name="u8FinishType">1 when the goal is reached.</param>
/// <param name="u8AwardType">1 when the award of the goal is taken.</param>
sealed record TeachResultDataVo(byte u8FinishType, byte u8AwardType, uint u32MaxFinishNum, uint u32FinishNum)
{
    public static TeachResultDataVo Read(ref FrameReader r) => new(r.U8(), r.U8(), r.U32(), r.U32());
}
