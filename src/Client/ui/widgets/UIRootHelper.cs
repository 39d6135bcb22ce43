namespace Qinglan;

/// <summary>Sets how deep the camera of the interface sees. For scripts: tells how large models in windows must be for the height that the interface
/// is designed for.</summary>
sealed class UIRootHelper : Component
{
    const float Depth = 9;

    public static UIRootHelper? instance;

    public int manualWidth = 960, manualHeight = 640;
    public UiRoot? uiRoot_;

    public float uiScale => uiRoot_.Exists ? manualHeight / uiRoot_.Design.Y : 1;

    public override void Wake()
    {
        instance = this;
        uiRoot_ = Node.GetOrNull<UiRoot>();
        if (Node.GetOrNull<Camera>("Camera") is { } camera) (camera.Near, camera.Far) = (-Depth, Depth);
    }
}
