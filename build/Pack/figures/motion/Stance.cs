using static System.MathF;

namespace Pack.Figures;

/// <summary>A skeleton in one moment.</summary>
sealed class Stance(Rig rig)
{
    static readonly int count = Enum.GetValues<Bone>().Length;

    public readonly Rig Rig = rig;
    public readonly Quaternion[] Turns = [.. Enumerable.Repeat(Quaternion.Identity, count)];
    /// <summary>How far the root bone has moved from its place at rest.</summary>
    public Vector3 Shift;

    readonly Matrix4x4[] world = new Matrix4x4[count];

    public Quaternion this[Bone bone]
    {
        get => Turns[(int)bone];
        set => Turns[(int)bone] = value;
    }

    /// <summary>Turns in degrees: first roll, then pitch (forward), then yaw (right).</summary>
    public static Quaternion Turn(float pitch, float yaw = 0, float roll = 0) =>
        Quaternion.CreateFromYawPitchRoll(yaw * PI / 180, pitch * PI / 180, roll * PI / 180);

    /// <summary>Computes where all bones are. To be called after their turns have changed.</summary>
    public Stance Settle()
    {
        foreach (var bone in Rig.Bones) Place(bone);
        return this;
    }

    void Place(Bone bone)
    {
        var local = Matrix4x4.CreateFromQuaternion(this[bone]);
        local.Translation = Rig.Offset(bone) + (Rig.ParentOf(bone) is null ? Shift : Vector3.Zero);
        world[(int)bone] = Rig.ParentOf(bone) is { } parent ? local * world[(int)parent] : local;
    }

    public Matrix4x4 World(Bone bone) => world[(int)bone];

    /// <summary>Moves a point of the mesh at rest to where the bone carries it.</summary>
    public Matrix4x4 Skin(Bone bone) => Matrix4x4.CreateTranslation(-Rig[bone]) * world[(int)bone];

    /// <summary>The height of the lowest point that can touch the ground.</summary>
    public float Lowest() => Rig.Contacts.Count == 0 ? 0 : Rig.Contacts.Min(c =>
        Vector3.Transform(c.Middle, World(c.Bone)).Y - c.Radius);
}
