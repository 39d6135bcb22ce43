namespace Pack.Figures;

/// <summary>What a clip's text can move. Angles are in degrees.</summary>
enum Limb
{
    /// <summary>Moves the whole figure: right, up from the ground, forward.</summary>
    Go,
    /// <summary>Turns the whole figure: lean forward, turn right, roll.</summary>
    Turn,
    Bend, Look,
    ArmL, ElbowL, HandL, ArmR, ElbowR, HandR,
    LegL, KneeL, FootL, LegR, KneeR, FootR,
    Tail, WingL, WingR, Jaw,
    /// <summary>How firmly the left hand holds the weapon (0 to 1), and where along it.</summary>
    Grip,
    /// <summary>How far the weapon stands upright by itself (0 to 1), whatever the arm does.</summary>
    Upright,
}

/// <summary>One position of all limbs: three numbers each.</summary>
sealed class Pose
{
    static readonly int count = Enum.GetValues<Limb>().Length;

    readonly Vector3[] values = new Vector3[count];

    public Vector3 this[Limb limb]
    {
        get => values[(int)limb];
        set => values[(int)limb] = value;
    }

    public Pose Copy()
    {
        var copy = new Pose();
        values.CopyTo(copy.values, 0);
        return copy;
    }

    /// <summary>The same pose with left and right exchanged.</summary>
    public Pose Mirrored()
    {
        var copy = Copy();
        foreach (var limb in new[] { Limb.Turn, Limb.Bend, Limb.Look, Limb.Tail })
            copy[limb] = this[limb] * new Vector3(1, -1, -1);
        copy[Limb.Go] = this[Limb.Go] * new Vector3(-1, 1, 1);
        foreach (var (left, right) in new[]
        {
            (Limb.ArmL, Limb.ArmR), (Limb.ElbowL, Limb.ElbowR), (Limb.HandL, Limb.HandR),
            (Limb.LegL, Limb.LegR), (Limb.KneeL, Limb.KneeR), (Limb.FootL, Limb.FootR), (Limb.WingL, Limb.WingR),
        })
            (copy[left], copy[right]) = (this[right], this[left]);
        return copy;
    }

    /// <summary>A pose between b and c, on a smooth curve through all four poses.</summary>
    public static Pose Between(Pose a, Pose b, Pose c, Pose d, float t)
    {
        var pose = new Pose();
        for (int i = 0; i < count; i++)
        {
            var (p, q, r, s) = (a.values[i], b.values[i], c.values[i], d.values[i]);
            pose.values[i] = 0.5f * (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t * t + (3 * q - p - 3 * r + s) * t * t * t);
        }
        return pose;
    }
}
