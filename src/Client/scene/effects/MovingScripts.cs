namespace Qinglan;

/// <summary>Turns its node about its own axes.</summary>
sealed class Rotate : Component
{
    public Vector3 axis;
    /// <summary>Degrees in a second.</summary>
    public float rate;

    public override void Update()
    {
        var turn = axis * float.DegreesToRadians(rate * Time.Delta);
        Node.LocalRotation = Quaternion.Normalize(Node.LocalRotation * Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z));
    }
}

/// <summary>Moves its node to a target in an arc. The node climbs steeply while it is far away, and stays where it lands.</summary>
sealed class ParabolaDown : Component
{
    const float Tilt = 45, SteepestTilt = 42, Near = 0.5f;

    public Node? target;
    public float speed = 5;
    public bool isMove = true;

    float distanceToTarget;

    public override void Start() => distanceToTarget = target.Exists ? Vector3.Distance(Node.WorldPosition, target.WorldPosition) : 0;

    public override void Update()
    {
        if (!isMove || !target.Exists) return;
        var way = target.WorldPosition - Node.WorldPosition;
        float left = way.Length();
        float tilt = MathF.Min(Tilt * (distanceToTarget > 0 ? MathF.Min(left / distanceToTarget, 1) : 0), SteepestTilt);
        Node.WorldRotation = CameraFollow.Towards(way) * CameraFollow.Turn(-tilt, 0);
        isMove = left >= Near;
        Node.WorldPosition += Node.Forward * MathF.Min(speed * Time.Delta, left);
    }
}

/// <summary>Keeps its node on the ground, which is searched from a certain height downwards.</summary>
sealed class AutoSetY : Component
{
    const float RayHeight = 5;

    public override void LateUpdate()
    {
        if (Physics.Cast(new(Node.WorldPosition with { Y = RayHeight }, -Vector3.UnitY), out var hit, Layers.Mask("RayLayer")))
            Node.WorldPosition = Node.WorldPosition with { Y = hit.Point.Y };
    }
}

/// <summary>Scales water to the shape of the screen, for the heights of the interface that are listed here. At any other height the water keeps its
/// size.</summary>
sealed class ChangeWaterEffect : Component
{
    static readonly Dictionary<int, float> widthByHeight = new() { [649] = 1.13f, [750] = 1, [834] = 0.89f, [889] = 0.84f, [1000] = 0.75f, [1067] = 0.7f };

    public override void Start()
    {
        if (UIManager.Instance.getRootTrans()?.GetOrNull<UiRoot>() is { } root && widthByHeight.TryGetValue((int)MathF.Round(root.Size.Y), out float width))
            Node.LocalScale = new(width, 1, 1);
    }
}

/// <summary>The layouts of figures may name this component, but it does not change the speed of any clip.</summary>
sealed class AnimSpeedRandomizer : Component
{
    const float PRECISION = 0.000001f;

    public float minSpeed = 0.7f, maxSpeed = 1.5f;

    public static bool JudgeZero(float value) => MathF.Abs(value) <= PRECISION;
}

/// <summary>Templates may name this component, but it does nothing.</summary>
sealed class RenderTextureRender : Component;

/// <summary>The corners of a rectangle.</summary>
sealed class Boundary
{
    public Vector2 min, max;
}

/// <summary>One section of a trail.</summary>
sealed class TronTrailSection(Vector3 point = default, float time = 0)
{
    public Vector3 point = point, upDir;
    public float time = time;
}
