namespace Realm;

/// <summary>Clients report the blows and the experience that they have counted themselves. The realm counts its own, so it ignores these
/// reports.</summary>
static class HitReports
{
    [Answers(eC2GType.G2C_GCReportHurtNew, Skips = 26)]
    public static Result HostsHurt(Player player, ref FrameReader r) => Result.Answered;

    [Answers(eC2GType.C2G_ReportObjectHurm, Skips = 22)]
    public static Result RelayedHurt(Player player, ref FrameReader r) => Result.Answered;

    [Answers(eC2GType.C2G_ReportAttackedTarget, Skips = 8)]
    public static Result AttackedTarget(Player player, ref FrameReader r) => Result.Answered;

    [Answers(eC2GType.C2G_ReportAttackObject, Skips = 13)]
    public static Result AttackInTown(Player player, ref FrameReader r) => Result.Answered;

    [Answers(eC2GType.C2G_ReportExp, Skips = 4)]
    public static Result Experience(Player player, ref FrameReader r) => Result.Answered;
}
