namespace Engine;

/// <summary>Something loaded from a pack.</summary>
public abstract class Asset : EngineObject
{
    public override string Name { get; set; } = "";
    /// <summary>When the game last asked for the asset, in seconds of real time; for <see cref="RecentAssets"/>.</summary>
    internal double LastAsked { get; set; }
    internal bool Kept { get; set; }

    private protected override void Dismantle() { }
}
