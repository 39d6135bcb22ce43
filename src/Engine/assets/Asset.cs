namespace Engine;

/// <summary>Something loaded from a pack.</summary>
public abstract class Asset : EngineObject
{
    public override string Name { get; set; } = "";
    /// <summary>Moments of real time, for <see cref="RecentAssets"/>.</summary>
    internal double LastAsked { get; set; }
    internal bool Kept { get; set; }

    private protected override void Dismantle() { }
}
