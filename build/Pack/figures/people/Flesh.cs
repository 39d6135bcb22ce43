namespace Pack.Figures;

/// <summary>Tells which bones the points of a person's mesh follow.</summary>
static class Flesh
{
    static readonly (float Height, Bone Bone)[] back =
    [
        (0.40f, Bone.Pelvis), (0.43f, Bone.Spine), (0.475f, Bone.Spine1), (0.52f, Bone.Spine2),
        (0.57f, Bone.Spine3), (0.645f, Bone.Neck),
    ];

    public static Pull Trunk(Vector3 p)
    {
        for (int i = 1; i < back.Length; i++)
            if (p.Y < back[i].Height)
                return Pull.Between(back[i - 1].Bone, back[i].Bone,
                    Math.Clamp((p.Y - back[i - 1].Height) / (back[i].Height - back[i - 1].Height), 0, 1));
        return Bone.Neck;
    }

    /// <summary>The bones that a point of a robe follows: both thighs, and behind also the cape. Only the point's direction and height count, not its
    /// distance from the middle: so layers of cloth move alike and never cut through each other.</summary>
    public static Pull Skirt(Vector3 p)
    {
        var way = Curve.Unit(p with { Y = 0 }, Vector3.UnitZ);
        float loose = Curve.Step(0.43f, 0.27f, p.Y) * 0.88f;
        float right = Curve.Step(-0.6f, 0.6f, way.X), behind = Curve.Step(0.1f, -0.75f, way.Z) * 0.9f;
        float legs = loose * (1 - behind);
        return new(Bone.Pelvis, 1 - loose, Bone.ThighL, legs * (1 - right), Bone.ThighR, legs * right,
            Bone.Cape, loose * behind);
    }

    public static Func<Vector3, Pull> Arm(int side)
    {
        var clavicle = side > 0 ? Bone.ClavicleR : Bone.ClavicleL;
        var along = side > 0 ? PersonRig.ArmR : PersonRig.ArmL;
        var shoulder = PersonRig.Rig[clavicle + 1];
        return p =>
        {
            float reach = Vector3.Dot(p - shoulder, along);
            return reach < 0.03f
                ? Pull.Between(clavicle, clavicle + 1, Curve.Step(-0.035f, 0.03f, reach))
                : Pull.Between(clavicle + 1, clavicle + 2, Curve.Step(0.085f, 0.145f, reach));
        };
    }

    public static Func<Vector3, Pull> Leg(int side)
    {
        var thigh = side > 0 ? Bone.ThighR : Bone.ThighL;
        return p => p.Y > 0.13f
            ? Pull.Between(thigh + 1, thigh, Curve.Step(0.175f, 0.245f, p.Y))
            : Pull.Between(thigh + 2, thigh + 1, Curve.Step(0.045f, 0.075f, p.Y));
    }

    public static Func<Vector3, Pull> Only(Bone bone) => _ => bone;
}
