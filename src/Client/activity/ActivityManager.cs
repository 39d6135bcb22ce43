namespace Qinglan;

/// <summary>Knows which activities are switched on.</summary>
[Unbuilt]
sealed class ActivityManager
{
    public static ActivityManager Instance => One<ActivityManager>.Instance;

    // Called at the logout.
    /// <summary>When the activity of discounts runs.</summary>
    [Unbuilt] public (DateTime Start, DateTime End)? DiscountTime() => null;
    [Unbuilt] public void ClearSwitchStates() { }
}
