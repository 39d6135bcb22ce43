namespace Pack.Figures;

/// <summary>All bones that figures can have. The arms are also the forelegs of beasts. Only some figures have the bones of the last rows.</summary>
enum Bone
{
    Root, Pelvis, Spine, Spine1, Spine2, Spine3, Neck, Head,
    ClavicleL, UpperArmL, ForearmL, HandL,
    ClavicleR, UpperArmR, ForearmR, HandR,
    ThighL, CalfL, FootL,
    ThighR, CalfR, FootR,
    Cape, Hair, Tail, TailTip, WingL, WingTipL, WingR, WingTipR, Jaw,
}

/// <summary>The names by which the game finds the bones.</summary>
static class BoneNames
{
    public static string Of(Bone bone) => bone switch
    {
        Bone.Root => "Bip01",
        >= Bone.Cape => "Bone " + Words(bone),
        _ => "Bip01 " + Words(bone),
    };

    /// <summary>Splits the name of a bone into words: UpperArmL becomes "L UpperArm".</summary>
    static string Words(Bone bone)
    {
        string name = bone.ToString();
        return name.Length > 4 && name[^1] is 'L' or 'R' ? $"{name[^1]} {name[..^1]}" : name;
    }
}
