namespace Qinglan;

/// <summary>Keeps the formations.</summary>
[Unbuilt]
sealed class EngageManager
{
    public static EngageManager Instance => One<EngageManager>.Instance;

    // Called at the logout.
    [Unbuilt] public void CloseZhenFa() { }
}
