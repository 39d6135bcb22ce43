namespace Qinglan;

/// <summary>The window of the divine weapon. It is not built, so there never is one.</summary>
[Unbuilt]
sealed class ShenBingView : Component
{
    public static ShenBingView? Instance;

    [Unbuilt] public void FixUpdateAsset() { }
    [Unbuilt] public void UpdateShenbingView() { }

    [Unbuilt] public void SelectAddPower() { }
    [Unbuilt] public void SelectBloodPower() { }
}
