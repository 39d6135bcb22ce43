namespace Realm;

/// <summary>What the realm keeps for those who fight by themselves.</summary>
static class AutoPlayRequests
{
    /// <summary>Nobody leads a team.</summary>
    [Answers(eC2GType.C2G_GCTeamAgreeApplyReq)]
    public static Result Admit(Player player, ref FrameReader r) => Result.Failed;
}
