namespace Qinglan;

/// <summary>Turns its node to the camera.</summary>
sealed partial class BillBoard : Component
{
    public override void LateUpdate()
    {
        if (Camera.Main is { } camera) Node.WorldRotation = camera.Node.WorldRotation;
    }
}
