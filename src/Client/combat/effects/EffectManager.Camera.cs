namespace Qinglan;

// What strong blows do to the view.
partial class EffectManager
{
    /// <summary>The figure flashes.</summary>
    public void BeHitHightlight(Node beHitObj, float duration) => beHitObj.GetOrNull<RenderProperty>()?.GenerateEffect(duration, new(1, 1, 1));

    /// <param name="type">0 shakes along the way that the player faces, 1 up and down, 2 both across and up.</param>
    public void createCameraShake(int type, float amplitude, float time)
    {
        if (!Global.cameraMain.Exists || type is < 0 or > 2) return;
        if (type < 2 && !CharacterPlayer.sPlayerMe.Exists) return;
        var way = type switch
        {
            0 when CharacterPlayer.sPlayerMe!.Node.Forward is var ahead => new(ahead.X, ahead.Z),
            1 => new Vector2(0, -1),
            _ => Vector2.One,
        };
        Global.cameraMain.Node.GetOrAdd<CameraShake>().Begin(way * amplitude, time);
    }
}

/// <summary>Throws the view to and fro, ever less. The cameras have been placed anew before it in every frame.</summary>
[Order(150)]
sealed class CameraShake : Component
{
    /// <summary>Swings in a second, and how much of what is asked for really moves a view that is only a few steps wide.</summary>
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
        // The figures' camera sees distances up the map at half their length.
        if (Global.camera.Exists) Global.camera.Node.WorldPosition += new Vector3(off.X, 0, 2 * off.Y);
    }
}
