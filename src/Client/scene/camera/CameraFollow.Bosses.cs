namespace Qinglan;

/// <summary>Leads the camera away from the player for shows. No scene has one yet: the map keeps its cameras over him.</summary>
sealed partial class CameraFollow : Component
{
    public static CameraFollow? sCameraFollow;

    /// <summary>The show of a boss is over, and everybody goes on.</summary>
    public void BeginCamZoomOut() => Global.m_bCameraCruise = false;
}
