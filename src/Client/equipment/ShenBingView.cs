namespace Qinglan;

/// <summary>The window of the divine weapon. It is not built, so there never is one.</summary>
sealed class ShenBingView : Component
{
    public static ShenBingView? Instance;

    public void FixUpdateAsset() { }
}
