namespace Engine;

/// <summary>The sun of the scene, which shines along its node's z axis. A scene without this component is lit from the upper left.</summary>
public sealed class Light : Component
{
    static readonly Vector3 usual = Vector3.Normalize(new(-0.48f, 0.80f, -0.37f));
    static Light? current;

    public Color Lit { get; set; } = new(1.10f, 1.05f, 0.98f);
    public Color Shade { get; set; } = new(0.66f, 0.60f, 0.82f);
    /// <summary>Height of the ground on which all shadows fall. NaN lets each shadow fall at the feet of its figure.</summary>
    public float Ground { get; set; } = float.NaN;

    internal static Vector3 Direction => current.Exists ? -current.Node.Forward : usual;
    internal static Color LitNow => current.Exists ? current.Lit : new(1.10f, 1.05f, 0.98f);
    internal static Color ShadeNow => current.Exists ? current.Shade : new(0.66f, 0.60f, 0.82f);
    internal static float GroundNow => current.Exists ? current.Ground : float.NaN;

    public override void OnEnable() => current = this;

    public override void OnDisable()
    {
        if (ReferenceEquals(current, this)) current = null;
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (Light)source;
        (Lit, Shade, Ground) = (from.Lit, from.Shade, from.Ground);
    }
}
