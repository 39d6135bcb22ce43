namespace Qinglan;

/// <summary>Holds the prices of stamina for now.</summary>
[Unbuilt]
sealed partial class SweepManager
{
    public static SweepManager Instance => One<SweepManager>.Instance;

    public Dictionary<int, EnergyData> EnergyHash { get; } = [];
}
