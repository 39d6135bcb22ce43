namespace Qinglan;

[Unbuilt]
sealed class ActivityTargetManager
{
    public static ActivityTargetManager Instance => One<ActivityTargetManager>.Instance;

    /// <summary>Server time until which the player waits for others.</summary>
    public uint WaitsUntil;

    public bool IsTimeOver() => Global.getServetTime() >= WaitsUntil;

    public uint activityType;

    [Unbuilt] public void AskEnter() => FastOpenManager.TellNotOpen();
}
