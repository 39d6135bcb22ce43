namespace Qinglan;

/// <summary>The items on the pages of the warehouse.</summary>
[Unbuilt]
sealed class DepotData
{
    public static DepotData Instance => One<DepotData>.Instance;

    // Called at the logout.
    [Unbuilt] public void Clear() { }
}
