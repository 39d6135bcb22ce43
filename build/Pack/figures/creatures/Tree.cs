/*
 * Builds a walking tree on the skeleton of a person. Grow makes the form and the trunk, then
 * passes the form to Face, to Bough and Root once for each side, and to Crown. The trunk bends
 * softly between pelvis and chest and the face bends with it, while boughs, toes and leaves are
 * each tied to single bones. Pieces are therefore set into each other, so that joints stay covered
 * when the bones turn.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Old trees that walk: a trunk with a face, roots for feet, boughs for arms and a crown of leaves.</summary>
static class Tree
{
    static readonly int[] sides = [-1, 1];
    /// <summary>
    /// Trunk and face must share this hold: with another one the face would slide off the bark when
    /// the trunk bends.
    /// </summary>
    static readonly Func<Vector3, Pull> onTrunk = p => Pull.Between(Bone.Pelvis, Bone.Spine3, Curve.Step(0.3f, 0.65f, p.Y));

    public static Form Grow(Source look)
    {
        var form = new Form();
        Ring At(float y, float radius, float shade, float z = 0) =>
            Ring.Level(y, radius, radius * 0.92f, new(Swatch.Wood, shade), z);
        // The trunk is narrowest at 0.48 and widens to both ends. The marks paint sides 1, 4 and 7
        // of the nine as strips of bark, so the 9 in the marks must match the number of sides.
        form.Tube([At(0.26f, 0.17f, 0.6f), At(0.34f, 0.15f, 0.4f), At(0.48f, 0.125f, 0.25f), At(0.62f, 0.13f, 0.15f),
            At(0.74f, 0.15f, 0.1f)],
            9, onTrunk, true, true, faceted: true, marks: (i, around) => (int)(around * 9) % 3 == 1
                ? new(Swatch.Wood, 0.55f) : null);
        Face(form);
        foreach (int side in sides)
        {
            Bough(form, side);
            Root(form, side);
        }
        Crown(form);
        return form;
    }

    static void Face(Form form)
    {
        foreach (int side in sides)
        {
            form.Ball(new(side * 0.052f, 0.56f, 0.112f), new(0.036f, 0.036f, 0.016f), new(Swatch.Gem, 0), 0.4f, onTrunk, 7, 4);
            // The pupil reaches 0.134 forward and the eye only 0.128, so it shows in front.
            form.Ball(new(side * 0.048f, 0.555f, 0.126f), new(0.013f, 0.018f, 0.008f),
                new(Swatch.Dark, 0.7f), 1, onTrunk, 5, 3);
            form.Lock(new(side * 0.014f, 0.590f, 0.128f), new(side * 0.055f, 0.625f, 0.140f),
                new(side * 0.110f, 0.640f, 0.100f),
                new(0.017f, 0.014f, new(0, 0.58f, 0)) { Root = 0.8f, Tip = 0.4f, Rows = 3 },
                new(Swatch.Wood, 0.8f), 1, onTrunk);
        }
        // The nose sticks out to 0.24 and droops from 0.55 to 0.50 on the way.
        form.Lock(new(0, 0.55f, 0.11f), new(0, 0.53f, 0.20f), new(0.02f, 0.50f, 0.24f),
            new(0.022f, 0.022f, new(0, 1, 0)) { Root = 1, Tip = 0.5f, Rows = 3 },
            new(Swatch.Wood, 0.1f), 0.3f, onTrunk);
        form.Ball(new(0, 0.465f, 0.112f), new(0.050f, 0.020f, 0.012f), new(Swatch.Dark, 0.5f), 1, onTrunk, 7, 3);
    }

    static void Bough(Form form, int side)
    {
        var upper = side > 0 ? Bone.UpperArmR : Bone.UpperArmL;
        var along = side > 0 ? PersonRig.ArmR : PersonRig.ArmL;
        // Places are taken from the skeleton and the arm's direction, so the bough follows if the
        // rig changes.
        var shoulder = PersonRig.Rig[upper];
        var elbow = shoulder + along * 0.16f;
        var hand = shoulder + along * 0.33f;
        var up = new Vector3(0, 1, 0);
        // The upper piece starts 0.03 before the shoulder and the next one 0.02 before the elbow.
        // Each follows one bone only, and without this overlap a gap would open at a bent joint.
        form.Lock(shoulder - along * 0.03f, shoulder + along * 0.08f + up * 0.03f, elbow,
            new(0.045f, 0.045f, shoulder + up) { Root = 1, Tip = 0.8f, Rows = 3, Sides = 5 },
            new(Swatch.Wood, 0.15f), 0.3f, Flesh.Only(upper));
        form.Lock(elbow - along * 0.02f, elbow + along * 0.08f, hand,
            new(0.042f, 0.042f, shoulder + up) { Root = 0.9f, Tip = 1, Rows = 3, Sides = 5 },
            new(Swatch.Wood, 0.2f), 0.4f, Flesh.Only(upper + 1));
        // The three fingers share the hand as root, spread forwards and backwards with i, and bend
        // a little towards the body.
        for (int i = -1; i <= 1; i++)   // fingers
            form.Lock(hand, hand + along * 0.05f + new Vector3(0, 0, i * 0.04f),
                hand + along * 0.12f + new Vector3(-side * 0.03f, -0.02f, i * 0.055f),
                new(0.020f, 0.020f, shoulder + up) { Root = 1, Rows = 3 }, new(Swatch.Wood, 0.2f), 0.5f, Flesh.Only(upper + 2));
        form.Ball(elbow + new Vector3(0, 0.035f, 0), new(0.055f, 0.042f, 0.055f), new(Swatch.Main, 0), 0.6f,
            Flesh.Only(upper + 1), 6, 4, faceted: true);
    }

    static void Root(Form form, int side)
    {
        var thigh = side > 0 ? Bone.ThighR : Bone.ThighL;
        // Works like the ring in Grow, but is round and moved sideways to stand under one half of
        // the trunk.
        Ring At(float y, float radius, float shade, float z = 0) =>
            Ring.Level(y, radius, radius, new(Swatch.Wood, shade), z, side * 0.075f);
        // These rings go from the top down, unlike the trunk's. The first lies inside the trunk,
        // so only the end on the ground is closed.
        form.Tube([At(0.34f, 0.07f, 0.4f), At(0.20f, 0.055f, 0.4f), At(0.07f, 0.06f, 0.5f), At(0, 0.085f, 0.6f, 0.01f)], 6,
            Flesh.Leg(side), closedEnd: true, faceted: true);
        // The middle toe reaches 0.15 forward and the outer two 0.13, because i * i is 1 for both.
        for (int i = -1; i <= 1; i++)
            form.Lock(new(side * 0.075f, 0.05f, 0.03f), new(side * 0.075f + i * 0.05f, 0.04f, 0.10f),
                new(side * 0.075f + i * 0.08f, 0.006f, 0.15f - 0.02f * i * i),
                new(0.028f, 0.024f, new(side * 0.075f, -1, 0)) { Root = 1, Rows = 3 }, new(Swatch.Wood, 0.4f), 0.6f,
                Flesh.Only(thigh + 2));
    }

    static void Crown(Form form)
    {
        (float X, float Y, float Z, float Size)[] puffs =
        [
            (0, 0.90f, 0, 0.19f), (-0.17f, 0.83f, 0.02f, 0.13f), (0.17f, 0.84f, 0, 0.135f), (0.02f, 0.82f, 0.13f, 0.11f),
            (0, 0.82f, -0.14f, 0.14f), (0.09f, 1.02f, -0.03f, 0.11f),
        ];
        // The puffs overlap to look like one crown and are flattened to 78 percent of their width.
        foreach (var (x, y, z, size) in puffs)
            form.Ball(new(x, y, z), new(size, size * 0.78f, size), new(Swatch.Main, 0), 0.75f,
                Flesh.Only(Bone.Head), 8, 5, faceted: true);
        for (int i = 0; i < 6; i++)
        {
            // Six small balls circle the crown on an ellipse, in turns at heights 0.86 and 0.91.
            float around = Tau * i / 6 + 0.4f;
            form.Ball(new(0.20f * Cos(around), 0.86f + 0.05f * (i % 2), 0.17f * Sin(around)), new(0.024f), new(Swatch.Sash, 0),
                0.4f, Flesh.Only(Bone.Head), 5, 3);
        }
    }
}
