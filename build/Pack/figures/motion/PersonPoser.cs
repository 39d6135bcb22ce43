using static System.MathF;

namespace Pack.Figures;

/// <summary>Turns the limbs of a pose into the bones of a person.</summary>
static class PersonPoser
{
    public static void Apply(Pose pose, Stance s)
    {
        s[Bone.Root] = Turn(pose[Limb.Turn]);
        s[Bone.Spine] = s[Bone.Spine1] = s[Bone.Spine2] = s[Bone.Spine3] = Turn(pose[Limb.Bend] / 4);
        s[Bone.Neck] = Turn(pose[Limb.Look] * 0.35f);
        s[Bone.Head] = Turn(pose[Limb.Look] * 0.65f);
        Arm(s, -1, Bone.ClavicleL, pose[Limb.ArmL], pose[Limb.ElbowL], pose[Limb.HandL]);
        Arm(s, 1, Bone.ClavicleR, pose[Limb.ArmR], pose[Limb.ElbowR], pose[Limb.HandR]);
        Leg(s, -1, Bone.ThighL, pose[Limb.LegL], pose[Limb.KneeL], pose[Limb.FootL]);
        Leg(s, 1, Bone.ThighR, pose[Limb.LegR], pose[Limb.KneeR], pose[Limb.FootR]);
        BeastPoser.Wing(s, -1, Bone.WingL, pose[Limb.WingL]);
        BeastPoser.Wing(s, 1, Bone.WingR, pose[Limb.WingR]);
        if (pose[Limb.Upright].X > 0.01f) Upright(s, Min(pose[Limb.Upright].X, 1));
        if (pose[Limb.Grip].X > 0.01f) Grip(s, Min(pose[Limb.Grip].X, 1), pose[Limb.Grip].Y);
    }

    /// <summary>The point at which a hand holds things, measured from the wrist.</summary>
    public static Vector3 Palm(Bone hand) => (hand == Bone.HandL ? PersonRig.ArmL : PersonRig.ArmR) * 0.022f;

    static Quaternion Turn(Vector3 degrees) => Stance.Turn(degrees.X, degrees.Y, degrees.Z);

    /// <summary>The numbers of "arm" in a clip: raise forward, across the chest, down to the side. Those of "elbow": bend, twist.</summary>
    static void Arm(Stance s, int side, Bone clavicle, Vector3 arm, Vector3 elbow, Vector3 hand)
    {
        var along = side > 0 ? PersonRig.ArmR : PersonRig.ArmL;
        s[clavicle] = Stance.Turn(0, 0, side * Math.Clamp(arm.X, -60, 180) * 0.06f);
        s[clavicle + 1] = Stance.Turn(-arm.X, -side * arm.Y, -side * arm.Z);
        s[clavicle + 2] = Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(along,
            Vector3.UnitZ)), elbow.X * PI / 180)
            * Quaternion.CreateFromAxisAngle(along, elbow.Y * PI / 180);
        s[clavicle + 3] = Turn(hand);
    }

    /// <summary>The numbers of "leg" in a clip: swing forward, turn the toes out, spread. A knee only bends.</summary>
    static void Leg(Stance s, int side, Bone thigh, Vector3 leg, Vector3 knee, Vector3 foot)
    {
        s[thigh] = Stance.Turn(-leg.X, side * leg.Y, side * leg.Z);
        s[thigh + 1] = Stance.Turn(knee.X);
        s[thigh + 2] = Stance.Turn(foot.X, foot.Y, foot.Z);
    }

    static void Upright(Stance s, float share)
    {
        s.Settle();
        var up = Curve.Unit(Vector3.TransformNormal(Vector3.UnitY, Inverse(s.World(Bone.ForearmR))));
        s[Bone.HandR] = Quaternion.Slerp(s[Bone.HandR], Between(Vector3.UnitZ, up), share);
    }

    static Matrix4x4 Inverse(Matrix4x4 m) => Matrix4x4.Invert(m, out var inverse) ? inverse : m;

    /// <summary>The shortest turn from one direction to another.</summary>
    static Quaternion Between(Vector3 from, Vector3 to)
    {
        var axis = Vector3.Cross(from, to);
        float angle = Acos(Math.Clamp(Vector3.Dot(from, to), -1, 1));
        return axis.Length() < 1e-5f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle);
    }

    /// <summary>Brings the left hand to the weapon that the right hand holds, at some distance along the weapon.</summary>
    static void Grip(Stance s, float firm, float along)
    {
        s.Settle();
        var target = Vector3.Transform(Palm(Bone.HandR) + new Vector3(0, 0, along), s.World(Bone.HandR));
        var shoulder = s.World(Bone.UpperArmL).Translation;
        float upper = s.Rig.Offset(Bone.ForearmL).Length(),
            lower = s.Rig.Offset(Bone.HandL).Length() + Palm(Bone.HandL).Length();
        float reach = Math.Clamp((target - shoulder).Length(), 0.03f, (upper + lower) * 0.999f);
        var way = Curve.Unit(target - shoulder);
        float bend = Acos(Math.Clamp((upper * upper + reach * reach - lower * lower) / (2 * upper * reach), -1, 1));
        // the elbow points down and outwards
        var down = Vector3.TransformNormal(new(-0.7f, -0.7f, -0.1f), s.World(Bone.Spine3));
        down = Curve.Unit(down - way * Vector3.Dot(down, way));
        var elbow = shoulder + (way * Cos(bend) + down * Sin(bend)) * upper;
        Point(s, Bone.UpperArmL, elbow - shoulder, firm);
        Point(s, Bone.ForearmL, shoulder + way * reach - elbow, firm);
    }

    /// <summary>Turns a bone of the left arm so that it points in a direction.</summary>
    static void Point(Stance s, Bone bone, Vector3 way, float firm)
    {
        var wanted = Curve.Unit(Vector3.TransformNormal(way, Inverse(s.World(s.Rig.ParentOf(bone)!.Value))));
        s[bone] = Quaternion.Slerp(s[bone], Between(PersonRig.ArmL, wanted), firm);
        s.Settle();
    }
}
