namespace Qinglan;

/// <summary>Queues the notices that scroll across the screen.</summary>
[Unbuilt]
sealed class CommonNoticeManager
{
    public static CommonNoticeManager Instance => One<CommonNoticeManager>.Instance;

    // Called at the logout.
    [Unbuilt] public void WhenSwitchClear() { }
}
