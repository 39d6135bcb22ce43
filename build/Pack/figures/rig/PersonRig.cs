/*
 * Lays out the resting skeleton of a person: the spine from hips to head, then arms and legs
 * mirrored by a side of -1 or 1, then cape, hair and the contact balls. Make adds the spine first,
 * since Rig.Add throws for a bone whose parent is not there yet. The limb helpers reach the next
 * bone by adding to the enum value, so they depend on the order of Bone.
 */
namespace Pack.Figures;

/// <summary>A person one unit tall, arms held 42 degrees below the horizontal.</summary>
static class PersonRig
{
    public static readonly Vector3 ArmR = Vector3.Normalize(new(0.74f, -0.67f, 0)), ArmL = ArmR with { X = -ArmR.X };

    /// <summary>The middle of the skull.</summary>
    public static readonly Vector3 Skull = new(0, 0.822f, 0.006f);

    /// <summary>
    /// Static fields are set in the order of the text, so this must stay below ArmR, ArmL and
    /// Skull: Make reads them and would find zero vectors.
    /// </summary>
    public static readonly Rig Rig = Make();

    /// <summary>
    /// Builds a new rig on every call, so that WingRig can add wings without changing the shared
    /// one.
    /// </summary>
    public static Rig Make()
    {
        var hips = new Vector3(0, 0.385f, 0);
        var rig = new Rig { Poser = PersonPoser.Apply }
            .Add(Bone.Root, null, hips)
            .Add(Bone.Pelvis, Bone.Root, hips)
            .Add(Bone.Spine, Bone.Pelvis, new(0, 0.43f, 0))
            .Add(Bone.Spine1, Bone.Spine, new(0, 0.475f, 0))
            .Add(Bone.Spine2, Bone.Spine1, new(0, 0.52f, 0))
            .Add(Bone.Spine3, Bone.Spine2, new(0, 0.57f, 0))
            .Add(Bone.Neck, Bone.Spine3, new(0, 0.65f, 0))
            .Add(Bone.Head, Bone.Neck, new(0, 0.685f, 0));
        AddArm(rig, Bone.ClavicleL, -1);
        AddArm(rig, Bone.ClavicleR, 1);
        AddLeg(rig, Bone.ThighL, -1);
        AddLeg(rig, Bone.ThighR, 1);
        rig.Add(Bone.Cape, Bone.Pelvis, new(0, 0.42f, -0.05f)).Add(Bone.Hair, Bone.Head, new(0, 0.86f, -0.1f));
        AddContacts(rig);
        return rig;
    }

    /// <summary>Adds the bones of an arm. In the list of bones, upper arm, forearm and hand follow the clavicle.</summary>
    static void AddArm(Rig rig, Bone clavicle, int side)
    {
        var along = side > 0 ? ArmR : ArmL;
        var shoulder = new Vector3(side * 0.082f, 0.618f, 0);
        rig.Add(clavicle, Bone.Spine3, new(side * 0.025f, 0.62f, 0))
            .Add(clavicle + 1, clavicle, shoulder)
            .Add(clavicle + 2, clavicle + 1, shoulder + along * 0.115f)
            .Add(clavicle + 3, clavicle + 2, shoulder + along * 0.225f);
    }

    static void AddLeg(Rig rig, Bone thigh, int side) => rig
        .Add(thigh, Bone.Pelvis, new(side * 0.048f, 0.37f, 0))
        .Add(thigh + 1, thigh, new(side * 0.05f, 0.21f, 0.004f))
        .Add(thigh + 2, thigh + 1, new(side * 0.05f, 0.05f, 0));

    static void AddContacts(Rig rig)
    {
        foreach (var foot in new[] { Bone.FootL, Bone.FootR })
        {
            // Middles are measured from their bone. The foot lies at 0.05, so 0.05 - 0.035 - 0.015
            // = 0: both balls of the sole just touch the ground at rest.
            rig.Contacts.Add((foot, new(0, -0.035f, -0.03f), 0.015f));
            rig.Contacts.Add((foot, new(0, -0.035f, 0.075f), 0.015f));
            // One before the foot is the calf, whose place is the knee.
            rig.Contacts.Add((foot - 1, new(0, 0, 0.005f), 0.04f));
        }
        rig.Contacts.Add((Bone.Pelvis, new(0, 0, -0.01f), 0.07f));
        rig.Contacts.Add((Bone.Spine3, new(0, 0, 0), 0.075f));
        rig.Contacts.Add((Bone.Head, Skull - rig[Bone.Head], 0.14f));
        rig.Contacts.Add((Bone.HandL, Vector3.Zero, 0.03f));
        rig.Contacts.Add((Bone.HandR, Vector3.Zero, 0.03f));
    }
}
