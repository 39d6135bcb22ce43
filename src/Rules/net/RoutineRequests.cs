namespace Rules;

/// <summary>Requests that the client sends automatically all the time while the player walks, fights and gathers. No button waits for their results,
/// so the server only tells when it refuses one. Every other request gets a result.</summary>
public static class RoutineRequests
{
    static readonly HashSet<eC2GType> all =
    [
        eC2GType.C2G_Ping, eC2GType.C2G_AskMove, eC2GType.C2G_GCRequestPetAskMove, eC2GType.c2s_701_GCReqFSMove,
        eC2GType.C2G_ReportUseSkill, eC2GType.C2G_GCUseSkill, eC2GType.C2G_GCUseSkillMove, eC2GType.c2s_702_GCReqFSUseSkill,
        eC2GType.C2G_ReportOBjectAppear, eC2GType.C2G_ReportOBjectDisappear, eC2GType.C2G_ReportObjectAction, eC2GType.C2G_ReportObjectHurm,
        eC2GType.C2G_ReportHurt, eC2GType.G2C_GCReportHurtNew, eC2GType.G2C_GCReportPetHurm, eC2GType.C2G_ReportAttackObject,
        eC2GType.C2G_ReportAttackedTarget, eC2GType.C2G_ReportExp, eC2GType.C2G_ReportHPVessel,
        eC2GType.C2G_ReportMPVessel, eC2GType.C2G_GCMapItemPickUpReq, eC2GType.C2G_RequestRolesStatusList,
    ];

    public static bool Include(eC2GType request) => all.Contains(request);
}
