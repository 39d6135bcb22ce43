namespace Qinglan;

/// <summary>Knows which activities are switched on.</summary>
[Unbuilt]
sealed class ActivityManager
{
    public static ActivityManager Instance => One<ActivityManager>.Instance;

    // Called at the logout.
    [Unbuilt] public void ClearSwitchStates() { }
}
