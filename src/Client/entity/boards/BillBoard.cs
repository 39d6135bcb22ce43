namespace Qinglan;

/// <summary>Turns its node to the camera, every few frames.</summary>
sealed class BillBoard : Component
{
    const int Frames = 4;

    /// <summary>Turns the node to the camera that looks down on the ground, instead of the camera for the figures.</summary>
    public bool UseMapCamera { get; set; }

    public override void LateUpdate()
    {
        var camera = UseMapCamera && Global.cameraMain.Exists ? Global.cameraMain : Global.trueCamera;
        if (Time.Frame % Frames == 0 && camera.Exists) Node.WorldRotation = camera.Node.WorldRotation;
    }
}
