/*
 * Builds the mesh of an upright ape from overlapping lumps, with horns for its hair, fangs and
 * headgear. Grow makes the torso and a skirt of hair, then Head and Limbs add to the same form,
 * Limbs once for each side. All places are fixed numbers in the generators' unit, a person's
 * height; the source decides nothing but whether the eyes are fierce.
 */
using static System.MathF;
using static Pack.Figures.Features;

namespace Pack.Figures;

/// <summary>A shaggy giant with long arms; it moves like a golem.</summary>
static class Ape
{
    public static Form Grow(Source look)
    {
        var form = new Form();
        form.Lump(new(0, 0.41f, 0), new(0.155f, 0.13f, 0.135f), Swatch.Main, Bone.Pelvis, 10);
        form.Lump(new(0, 0.56f, -0.01f), new(0.2f, 0.16f, 0.16f), Swatch.Main, Bone.Spine2, 10);
        form.Lump(new(0, 0.5f, 0.075f), new(0.12f, 0.125f, 0.09f), Swatch.Second, Bone.Spine2);
        for (int i = 0; i < 9; i++)
        {
            // Nine tufts stand 40 degrees apart, the first at the front; they hang 0.11 down and
            // lean 0.05 outward.
            var way = new Vector3(Sin(Tau * i / 9), 0, Cos(Tau * i / 9));
            Tuft(form, new Vector3(0, 0.38f, 0) + way * 0.11f, way * 0.05f - Vector3.UnitY * 0.11f, Bone.Pelvis);
        }
        Head(form, look);
        foreach (int side in Sides) Limbs(form, side);
        return form;
    }

    static void Head(Form form, Source look)
    {
        form.Lump(new(0, 0.76f, 0.04f), new(0.13f, 0.12f, 0.12f), Swatch.Main, Bone.Head, 10);
        form.Lump(new(0, 0.75f, 0.1f), new(0.098f, 0.08f, 0.075f), Swatch.Second, Bone.Head);
        form.Lump(new(0, 0.71f, 0.15f), new(0.055f, 0.018f, 0.025f), Swatch.Dark, Bone.Head, 6);
        form.Eyes(new(0.043f, 0.772f, 0.162f), 0.019f, look.Has("fierce"), Bone.Head);
        // The sideways lean grows with i, so the middle tuft stands straight and the outer two
        // spread apart.
        for (int i = -1; i <= 1; i++) Tuft(form, new(i * 0.04f, 0.84f, 0.05f), new(i * 0.04f, 0.1f, -0.04f), Bone.Head);
        foreach (int side in Sides)
        {
            form.Horn(new(side * 0.036f, 0.7f, 0.165f), new(side * 0.04f, 0.72f, 0.18f), new(side * 0.042f, 0.745f, 0.18f),
                0.011f, Swatch.White, Bone.Head);
            form.Horn(new(side * 0.1f, 0.81f, 0.04f), new(side * 0.21f, 0.83f, 0.04f), new(side * 0.18f, 0.95f, 0.06f), 0.03f,
                Swatch.Trim, Bone.Head);
            Tuft(form, new(side * 0.1f, 0.73f, 0.07f), new(side * 0.08f, -0.06f, 0), Bone.Head);
        }
    }

    static void Limbs(Form form, int side)
    {
        var (arm, leg) = (Foreleg(side), HindLeg(side));
        // A point on the arm, measured from the shoulder along the rig's own arm direction, so the
        // lumps lie on the bones they follow.
        Vector3 Along(float length) => new Vector3(side * 0.15f, 0.64f, 0) + (side > 0 ? PersonRig.ArmR : PersonRig.ArmL) * length;
        form.Lump(Along(0.04f), new(0.095f), Swatch.Main, arm);
        form.Lump(Along(0.13f), new(0.075f), Swatch.Main, arm);
        form.Lump(Along(0.21f), new(0.088f), Swatch.Main, arm + 1);
        form.Lump(Along(0.31f), new(0.066f), Swatch.Second, arm + 2);
        Tuft(form, Along(0.04f) + Vector3.UnitY * 0.05f, new(side * 0.12f, 0.06f, 0), arm);
        Tuft(form, Along(0.21f) + Vector3.UnitY * 0.04f, new(side * 0.12f, 0.02f, -0.03f), arm + 1);
        // The leg bones are reached by adding to the enum value, which needs thigh, shin and foot
        // to follow one another in Bone.
        form.Lump(new(side * 0.085f, 0.28f, 0), new(0.082f, 0.115f, 0.085f), Swatch.Main, leg);
        form.Lump(new(side * 0.09f, 0.14f, 0), new(0.075f, 0.1f, 0.078f), Swatch.Main, leg + 1);
        form.Lump(new(side * 0.09f, 0.04f, 0.035f), new(0.065f, 0.04f, 0.1f), Swatch.Second, leg + 2);
    }

    /// <summary>
    /// The middle point lies on the straight line from root to tip, so a tuft has no bend.
    /// </summary>
    static void Tuft(Form form, Vector3 root, Vector3 way, Bone bone) =>
        form.Horn(root, root + way * 0.6f, root + way, 0.042f, Swatch.Main, bone);
}
