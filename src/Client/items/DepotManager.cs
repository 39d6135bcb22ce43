namespace Qinglan;

/// <summary>The warehouse, to be written.</summary>
[Unbuilt]
sealed class DepotManager
{
    public static DepotManager Instance => One<DepotManager>.Instance;

    public int DepotLevelNew;

    public bool BIsReqDepot;
}
