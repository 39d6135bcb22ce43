namespace Engine;

/// <summary>Position, rotation and scale. World values are worked out when asked for.</summary>
partial class Node
{
    Vector3 position, scale = Vector3.One;
    Quaternion rotation = Quaternion.Identity;
    Vector3? angles;
    Matrix4x4 world;
    bool stale = true;

    /// <summary>Grows when the node or one above it moves, but only once until the node's matrix is read again.</summary>
    internal int Moves { get; private set; }

    public Vector3 LocalPosition
    {
        get => position;
        set
        {
            if (position == value || Gone) return;
            position = value;
            Moved();
        }
    }

    public Vector3 LocalScale
    {
        get => scale;
        set
        {
            if (scale == value || Gone) return;
            scale = value;
            Moved();
        }
    }

    public Quaternion LocalRotation
    {
        get => rotation;
        set
        {
            if (rotation == value || Gone) return;
            rotation = value;
            angles = null;
            Moved();
        }
    }

    /// <summary>Degrees about x, y and z; z turns first, then x, then y.</summary>
    public Vector3 LocalAngles
    {
        get => angles ??= Rotations.ToAngles(rotation);
        set
        {
            LocalRotation = Rotations.FromAngles(value);
            if (!Gone) angles = value;
        }
    }

    public Vector3 WorldPosition
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = parent is not null && Matrix4x4.Invert(parent.WorldMatrix, out var toLocal)
            ? Vector3.Transform(value, toLocal)
            : value;
    }

    public Quaternion WorldRotation
    {
        get => parent is null ? rotation : parent.WorldRotation * rotation;
        set => LocalRotation = parent is null ? value : Quaternion.Inverse(parent.WorldRotation) * value;
    }

    public Vector3 WorldAngles
    {
        get => parent is null ? LocalAngles : Rotations.ToAngles(WorldRotation);
        set => WorldRotation = Rotations.FromAngles(value);
    }

    internal Vector3 WorldScale => parent is null ? scale : parent.WorldScale * scale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, WorldRotation);

    internal Matrix4x4 WorldMatrix
    {
        get
        {
            if (!stale) return world;
            stale = false;
            var local = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation);
            local.Translation = position;
            return world = parent is null ? local : local * parent.WorldMatrix;
        }
    }

    void Moved()
    {
        if (stale) return;
        stale = true;
        Moves++;
        foreach (var child in children) child.Moved();
    }
}

static class Rotations
{
    const float Degree = MathF.PI / 180;

    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    /// <summary>Converts a rotation to angles in degrees, from 0 up to 360.</summary>
    public static Vector3 ToAngles(Quaternion q)
    {
        float sinX = 2 * (q.W * q.X - q.Y * q.Z);
        // Looking straight up or down, only the sum of the other two angles is fixed: give it to y.
        if (MathF.Abs(sinX) > 0.99999f)
            return Positive(new(MathF.CopySign(MathF.PI / 2, sinX), 2 * MathF.Atan2(q.Y, q.W), 0));
        return Positive(new(
            MathF.Asin(sinX),
            MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
            MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z))));
    }

    /// <summary>Divides a node's scale by that of its parent. A parent that is scaled to nothing leaves the node's scale as it is.</summary>
    public static Vector3 Divide(Vector3 scale, Vector3 by) =>
        new(by.X == 0 ? scale.X : scale.X / by.X, by.Y == 0 ? scale.Y : scale.Y / by.Y, by.Z == 0 ? scale.Z : scale.Z / by.Z);

    static Vector3 Positive(Vector3 radians) =>
        new(Turn(radians.X / Degree), Turn(radians.Y / Degree), Turn(radians.Z / Degree));

    static float Turn(float degrees) => degrees < -1e-4f ? degrees + 360 : MathF.Max(degrees, 0);
}
