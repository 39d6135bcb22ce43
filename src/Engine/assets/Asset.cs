namespace Engine;

/// <summary>Something loaded from a pack.</summary>
public abstract class Asset : EngineObject
{
    private protected override void Dismantle() { }
}
