/*
 * Turns the numbers of a look into the measures of a beast and a rig placed by them, with the
 * trunk level along z and the ground at y = 0. The constructor reads the measures first, since
 * every joint is placed by them. The spine is added before the limbs, tail and wings that hang
 * from it, and the contacts come last because they read the head joint back from the rig. Trunk
 * then ties points of the body to the spine bones.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>The measures of a beast on four legs, and its skeleton.</summary>
sealed class BeastShape
{
    public readonly float Leg, Long, Thick, Neck, Head, Tail;
    /// <summary>The direction of the neck.</summary>
    public readonly Vector3 NeckWay;
    public readonly Rig Rig = new();

    public BeastShape(Source look)
    {
        Leg = look.Number("leg", 0.30f);
        Long = look.Number("long", 0.13f);
        Thick = look.Number("thick", 0.088f);
        Neck = look.Number("neck", 0.11f);
        Head = look.Number("head", 0.115f);
        Tail = look.Number("taillong", 0.30f);
        // Degrees become radians: 0 points the neck along +z and 90 straight up. The default of 55
        // gives about (0, 0.82, 0.57), a vector of length 1, so NeckWay times a length is a true
        // distance.
        float raise = look.Number("raise", 55) * PI / 180;
        NeckWay = new(0, Sin(raise), Cos(raise));
        AddSpine();
        AddLeg(Bone.ClavicleL, -1);
        AddLeg(Bone.ClavicleR, 1);
        AddHindLeg(Bone.ThighL, -1);
        AddHindLeg(Bone.ThighR, 1);
        AddTailAndWings(look.Has("wings"));
        AddContacts();
    }

    /// <summary>The middle of the skull.</summary>
    public Vector3 Skull => Rig[Bone.Head] + NeckWay * Head * 0.35f + new Vector3(0, Head * 0.25f, Head * 0.2f);

    void AddSpine()
    {
        Vector3 Along(float t) => new(0, Leg, Curve.Mix(-Long, Long, t));
        var neck = Along(1) + new Vector3(0, Thick * 0.35f, Thick * 0.45f);
        Rig.Add(Bone.Root, null, Along(0)).Add(Bone.Pelvis, Bone.Root, Along(0))
            .Add(Bone.Spine, Bone.Pelvis, Along(0.25f)).Add(Bone.Spine1, Bone.Spine, Along(0.5f))
            .Add(Bone.Spine2, Bone.Spine1, Along(0.75f)).Add(Bone.Spine3, Bone.Spine2, Along(1))
            .Add(Bone.Neck, Bone.Spine3, neck).Add(Bone.Head, Bone.Neck, neck + NeckWay * Neck);
    }

    /// <summary>
    /// Reaches the lower bones by adding 1 to 3 to the clavicle, so the Bone values of a limb must
    /// stay consecutive. The clavicle lies on the middle line; side, -1 or 1, moves only the bones
    /// below it.
    /// </summary>
    void AddLeg(Bone clavicle, int side)
    {
        float x = side * Thick * 0.62f;
        Rig.Add(clavicle, Bone.Spine3, new(0, Leg, Long))
            .Add(clavicle + 1, clavicle, new(x, Leg * 0.93f, Long))
            .Add(clavicle + 2, clavicle + 1, new(x, Leg * 0.5f, Long - 0.01f))
            .Add(clavicle + 3, clavicle + 2, new(x, Leg * 0.14f, Long));
    }

    void AddHindLeg(Bone thigh, int side)
    {
        float x = side * Thick * 0.62f;
        Rig.Add(thigh, Bone.Pelvis, new(x, Leg * 0.95f, -Long))
            .Add(thigh + 1, thigh, new(x, Leg * 0.5f, -Long - 0.02f))
            .Add(thigh + 2, thigh + 1, new(x, Leg * 0.14f, -Long - 0.01f));
    }

    void AddTailAndWings(bool wings)
    {
        var root = new Vector3(0, Leg + Thick * 0.35f, -Long - Thick * 0.75f);
        Rig.Add(Bone.Tail, Bone.Pelvis, root).Add(Bone.TailTip, Bone.Tail, root + new Vector3(0, Tail * 0.3f, -Tail * 0.45f));
        if (!wings) return;
        foreach (var (wing, side) in new[] { (Bone.WingL, -1), (Bone.WingR, 1) })
        {
            var joint = new Vector3(side * Thick * 0.55f, Leg + Thick * 0.7f, Long * 0.7f);
            Rig.Add(wing, Bone.Spine3, joint).Add(wing + 1, wing, joint + new Vector3(side * 0.18f, 0.05f, -0.02f));
        }
    }

    void AddContacts()
    {
        // The offset cancels the joint height of Leg * 0.14, which leaves the contact 0.01 above
        // the ground with a size of 0.01. Change that factor here and in both leg methods
        // together.
        foreach (var paw in new[] { Bone.HandL, Bone.HandR, Bone.FootL, Bone.FootR })
            Rig.Contacts.Add((paw, new(0, -Leg * 0.14f + 0.01f, 0.012f), 0.01f));
        foreach (var (bone, size) in new[] { (Bone.Pelvis, Thick), (Bone.Spine1, Thick), (Bone.Spine3, Thick) })
            Rig.Contacts.Add((bone, Vector3.Zero, size));
        Rig.Contacts.Add((Bone.Head, Skull - Rig[Bone.Head], Head * 0.9f));
    }

    /// <summary>The bones that a point of the trunk follows: the trunk bends along its spine.</summary>
    public Pull Trunk(Vector3 p)
    {
        // Maps z from -Long..Long to 0..4, one unit for each gap between the five joints of
        // AddSpine, so Long must not be 0. With Long = 0.13, z = 0.0325 gives t = 2.5: joint 2,
        // halfway to the next. The clamps keep points beyond either end on the last pair, and z =
        // Long gives joint 3 with weight 1.
        float t = (p.Z + Long) / (2 * Long) * 4;
        int joint = Math.Clamp((int)Floor(t), 0, 3);
        return Pull.Between(Bone.Pelvis + joint, Bone.Pelvis + joint + 1, Math.Clamp(t - joint, 0, 1));
    }
}
