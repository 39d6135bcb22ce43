namespace Qinglan;

/// <summary>The warehouse, to be written.</summary>
sealed class DepotManager
{
    public static DepotManager Instance => One<DepotManager>.Instance;

    public int DepotLevelNew;
}
