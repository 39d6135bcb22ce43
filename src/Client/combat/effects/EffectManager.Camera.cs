namespace Qinglan;

// How blows affect the view.
partial class EffectManager
{
    public void Shake(ECameraShakeType kind, float time) => Controller?.ShakeBegin(kind, time);

    /// <param name="type">0 shakes along the way that the player faces, 1 up and down, 2 both across and up.</param>
    public void createCameraShake(int type, float amplitude, float time)
    {
        if (type is < 0 or > 2 || type < 2 && !CharacterPlayer.sPlayerMe.Exists) return;
        var way = type switch
        {
            0 when CharacterPlayer.sPlayerMe!.Node.Forward is var ahead => new(ahead.X, ahead.Z),
            1 => new Vector2(0, -1),
            _ => Vector2.One,
        };
        Shake(way * amplitude, time);
    }

    /// <summary>Lights up a character who was struck.</summary>
    public void BeHitHightlight(Node beHitObj, float duration)
    {
        if (Camera.Main?.Node.GetOrAdd<Highlight>() is not { } flash) return;
        flash.m_fHightlightTime = duration;
        flash.SetHightLightGameObj(beHitObj);
    }

    /// <summary>The last blow of a level is shown slowly.</summary>
    public void BeginCloseUpEffect(Vector3 kLookPoint) => Controller?.ScreenEffect(kLookPoint);

    /// <summary>Ends the slow motion. The game's speed is restored even if the camera has changed meanwhile.</summary>
    public void EndCloseUpEffect()
    {
        CameraFollow.sCameraFollow?.StopEffect();
        Time.Scale = 1;
    }

    static CameraFollow? Controller => CameraFollow.sCameraFollow is { Exists: true, Active: true } follow ? follow : null;

    static void Shake(Vector2 way, float time)
    {
        if (Global.cameraMain.Exists && time > 0) Global.cameraMain.Node.GetOrAdd<CameraShake>().Begin(way, time);
    }
}

/// <summary>Shakes the view, with less and less force. In every frame the cameras are placed anew before this component runs.</summary>
[Order(150)]
sealed class CameraShake : Component
{
    /// <summary>Swings in a second, and the share of the requested distance by which the view really moves, as the view is only a few steps
    /// wide.</summary>
    const float Swings = 14, Share = 0.25f;

    Vector2 way;
    float left, whole;

    public void Begin(Vector2 way, float seconds) => (this.way, left, whole) = (way * Share, seconds, seconds);

    public override void LateUpdate()
    {
        if (left <= 0) return;
        left -= Time.Delta;
        var off = way * (MathF.Max(left, 0) / whole * MathF.Sin((whole - left) * Swings * MathF.Tau));
        Node.WorldPosition += new Vector3(off.X, 0, off.Y);
        // The figures' camera sees distances up the map at half their length, so it has to move twice as far.
        if (Global.camera.Exists) Global.camera.Node.WorldPosition += new Vector3(off.X, 0, 2 * off.Y);
    }
}
