namespace Qinglan;

/// <summary>Turns its node to the camera, every few frames.</summary>
sealed class BillBoard : Component
{
    const int Frames = 4;

    /// <summary>To the one that looks down on the ground, not to that of the figures.</summary>
    public bool UseMapCamera { get; set; }

    public override void LateUpdate()
    {
        var camera = UseMapCamera && Global.cameraMain.Exists ? Global.cameraMain : Global.trueCamera;
        if (Time.Frame % Frames == 0 && camera.Exists) Node.WorldRotation = camera.Node.WorldRotation;
    }
}
