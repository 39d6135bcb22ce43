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
    }

    static Quaternion Turn(Vector3 degrees) => Stance.Turn(degrees.X, degrees.Y, degrees.Z);

    /// <summary>arm = raise forward, across the chest, down to the side; elbow = bend, twist.</summary>
    static void Arm(Stance s, int side, Bone clavicle, Vector3 arm, Vector3 elbow, Vector3 hand)
    {
        var along = side > 0 ? PersonRig.ArmR : PersonRig.ArmL;
        s[clavicle] = Stance.Turn(0, 0, side * Math.Clamp(arm.X, -60, 180) * 0.06f);
        s[clavicle + 1] = Stance.Turn(-arm.X, -side * arm.Y, -side * arm.Z);
        s[clavicle + 2] = Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(along, Vector3.UnitZ)), elbow.X * PI / 180)
            * Quaternion.CreateFromAxisAngle(along, elbow.Y * PI / 180);
        s[clavicle + 3] = Turn(hand);
    }

    /// <summary>leg = swing forward, turn the toes out, spread; knees only bend.</summary>
    static void Leg(Stance s, int side, Bone thigh, Vector3 leg, Vector3 knee, Vector3 foot)
    {
        s[thigh] = Stance.Turn(-leg.X, side * leg.Y, side * leg.Z);
        s[thigh + 1] = Stance.Turn(knee.X);
        s[thigh + 2] = Stance.Turn(foot.X, foot.Y, foot.Z);
    }

    /// <summary>Where a hand holds things, seen from its wrist.</summary>
    public static Vector3 Palm(Bone hand) => (hand == Bone.HandL ? PersonRig.ArmL : PersonRig.ArmR) * 0.022f;
}
