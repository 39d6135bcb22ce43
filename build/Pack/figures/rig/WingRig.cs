namespace Pack.Figures;

/// <summary>Wings that are worn: their root lies between the shoulder blades.</summary>
static class WingRig
{
    /// <summary>Only the wings, for a hero who can put them on and take them off.</summary>
    public static readonly Rig Alone = AddWings(new Rig().Add(Bone.Root, null, Vector3.Zero), Bone.Root, Vector3.Zero);

    /// <summary>A person born with wings.</summary>
    public static readonly Rig WithPerson = AddWings(PersonRig.Make(), Bone.Spine3, new(0, 0.58f, -0.07f));

    static Rig AddWings(Rig rig, Bone parent, Vector3 back)
    {
        foreach (var (wing, side) in new[] { (Bone.WingL, -1), (Bone.WingR, 1) })
            rig.Add(wing, parent, back + new Vector3(side * 0.03f, 0.02f, 0))
                .Add(wing + 1, wing, back + new Vector3(side * 0.21f, 0.13f, -0.04f));
        return rig;
    }
}
