namespace Qinglan;

/// <summary>Keeps what was sold and can be bought back.</summary>
[Unbuilt]
sealed class HuiShouManager
{
    public static HuiShouManager Instance => One<HuiShouManager>.Instance;

    // Called at the logout.
    [Unbuilt] public void Clear() { }
}
