namespace Qinglan;

/// <summary>
/// Counts for the engine what the player asks the server for and what comes back, so that a second click waits for the answer to the
/// first. What goes to and fro all the time while he walks, fights and talks would hide that, and does not count.
/// </summary>
static class RequestCount
{
    static readonly HashSet<eC2GType> byItself =
    [
        eC2GType.C2G_Ping, eC2GType.C2G_AskMove, eC2GType.C2G_GCRequestPetAskMove, eC2GType.c2s_701_GCReqFSMove,
        eC2GType.C2G_ReportUseSkill, eC2GType.C2G_GCUseSkill, eC2GType.C2G_GCUseSkillMove, eC2GType.c2s_702_GCReqFSUseSkill,
        eC2GType.C2G_ReportOBjectAppear, eC2GType.C2G_ReportOBjectDisappear, eC2GType.C2G_ReportObjectAction, eC2GType.C2G_ReportObjectHurm,
        eC2GType.C2G_ReportHurt, eC2GType.G2C_GCReportHurtNew, eC2GType.G2C_GCReportPetHurm, eC2GType.C2G_ReportAttackObject,
        eC2GType.C2G_ReportAttackedTarget, eC2GType.C2G_ReportExp, eC2GType.C2G_ReportHPVessel,
        eC2GType.C2G_ReportMPVessel, eC2GType.C2G_GCMapItemPickUpReq, eC2GType.C2G_RequestRolesStatusList,
    ];

    static readonly HashSet<eG2CType> unasked =
    [
        eG2CType.GSNotifyPing, eG2CType.G2C_NotifyChatInfo, eG2CType.G2C_NotifyNearChatRoleStatusLisr,
        // Who is in sight, and what he does.
        eG2CType.G2C_RoleAppear, eG2CType.G2C_ObjectDisappear, eG2CType.G2C_NotifyObjectAppear, eG2CType.G2C_NotifyObjectDisappear,
        eG2CType.GS_GSNotifyNpcEnterSight, eG2CType.GS_GSNotifyNpcLeaveSight, eG2CType.GS2G_GSNotifyMapItemShow,
        eG2CType.GS2G_GSNotifyMapItemDisappare, eG2CType.G2C_ObjectMove, eG2CType.G2C_ObjectStopAction, eG2CType.G2C_GSNotifyPetMove,
        eG2CType.GSMonsterMove, eG2CType.s2c_703_GSNotifyFSMove, eG2CType.G2C_NotifyObjectAction, eG2CType.G2C_NotifyObjectFlagPos,
        // Fights.
        eG2CType.G2C_NotifySkillReleased, eG2CType.G2C_NotifyMonsterSkillRelease, eG2CType.G2C_GSNotifyPetSkillReleased,
        eG2CType.GSFromGC_GCSkillMove, eG2CType.GS_GSMoveKickBack, eG2CType.s2c_704_GSNotifyFSMoveKickBack, eG2CType.G2C_NotifyObjectHurm,
        eG2CType.G2C_GSNotifyPetHurm, eG2CType.GSSkillDamageRes, eG2CType.GSFromGC_GCUpdateObjectHp, eG2CType.GSNotifyHpRoleUpdate,
        eG2CType.GSNotifyMpRoleUpdate, eG2CType.G2C_NotifyHpPetUpdate, eG2CType.G2C_NotifyPetMPUpdateResult, eG2CType.GSNotifyAngryValue,
        eG2CType.GS_GSNotifyBuffAdd, eG2CType.GS_GSNotifyBuffClear, eG2CType.GS_GCNotifyBattleState, eG2CType.G2C_RoleCurProperty,
        eG2CType.G2C_RoleExpChange, eG2CType.s2c_705_GSNotifyFSExp, eG2CType.G2C_GCNotifyUpatePetExp, eG2CType.GS_GSNotifyKillMonsterCount,
    ];

    public static bool Counts(eC2GType request) => !byItself.Contains(request);

    public static void Sent(ushort id)
    {
        if (Counts((eC2GType)id)) Input.Requests++;
    }

    public static void Received(ushort id)
    {
        if (!unasked.Contains((eG2CType)id)) Input.Answers++;
    }
}
