namespace Qinglan;

/// <summary>Leads to the loaded archives. Holds only the one with the static tables for now.</summary>
sealed partial class BundleMemManager
{
    public static BundleMemManager Instance => One<BundleMemManager>.Instance;

    /// <summary>Tables and texts; null until it is loaded.</summary>
    public Pack? ConfigBundle { get; set; }
}
