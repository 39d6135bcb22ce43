namespace Pack.Figures;

/// <summary>Turns the limbs of a pose into the bones of a beast. Clips name the limbs of people, so "arm" moves a foreleg.</summary>
static class BeastPoser
{
    public static void Apply(Pose pose, Stance s)
    {
        s[Bone.Root] = Turn(pose[Limb.Turn]);
        var bend = Turn(pose[Limb.Bend] / 4);
        s[Bone.Spine] = s[Bone.Spine1] = s[Bone.Spine2] = s[Bone.Spine3] = bend;
        s[Bone.Neck] = Turn(pose[Limb.Look] * 0.5f);
        s[Bone.Head] = Turn(pose[Limb.Look] * 0.5f);
        Leg(s, -1, Bone.UpperArmL, pose[Limb.ArmL], pose[Limb.ElbowL], pose[Limb.HandL]);
        Leg(s, 1, Bone.UpperArmR, pose[Limb.ArmR], pose[Limb.ElbowR], pose[Limb.HandR]);
        Leg(s, -1, Bone.ThighL, pose[Limb.LegL], pose[Limb.KneeL], pose[Limb.FootL]);
        Leg(s, 1, Bone.ThighR, pose[Limb.LegR], pose[Limb.KneeR], pose[Limb.FootR]);
        s[Bone.Tail] = Turn(pose[Limb.Tail]);
        Wing(s, -1, Bone.WingL, pose[Limb.WingL]);
        Wing(s, 1, Bone.WingR, pose[Limb.WingR]);
    }

    static Quaternion Turn(Vector3 degrees) => Stance.Turn(degrees.X, degrees.Y, degrees.Z);

    static void Leg(Stance s, int side, Bone bone, Vector3 leg, Vector3 knee, Vector3 foot)
    {
        s[bone] = Stance.Turn(-leg.X, side * leg.Y, side * leg.Z);
        s[bone + 1] = Stance.Turn(knee.X);
        s[bone + 2] = Turn(foot);
    }

    /// <summary>The three numbers of "wing" in a clip: beat up, sweep back, bend of the tip.</summary>
    public static void Wing(Stance s, int side, Bone bone, Vector3 wing)
    {
        s[bone] = Stance.Turn(0, side * wing.Y, side * wing.X);
        s[bone + 1] = Stance.Turn(0, side * wing.Y * 0.3f, side * (wing.X * 0.4f + wing.Z));
    }
}
