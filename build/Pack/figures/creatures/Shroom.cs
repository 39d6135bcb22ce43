/*
 * Builds a walking mushroom: a stem, a face on it, a leaning cap, and small hands and feet. Grow
 * makes the form and hands it to Face and Cap, which add their pieces to it. The stem bends
 * between two bones, while the cap follows the head and the face follows one bone of the spine, so
 * each of those two stays stiff. Nothing is kept between calls.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Walking mushrooms with a shy face.</summary>
static class Shroom
{
    static readonly Func<Vector3, Pull> onCap = Flesh.Only(Bone.Head), onFace = Flesh.Only(Bone.Spine1);

    public static Form Grow(Source look)
    {
        var form = new Form();
        // Rings go from the foot of the stem up to 0.52, where the cap hides the end. The hold
        // passes from Pelvis to Spine3 between heights 0.2 and 0.5.
        form.Tube(
        [
            Ring.Level(0.10f, 0.07f, 0.07f, new(Swatch.Inner, 0.6f)), Ring.Level(0.16f, 0.15f, 0.145f, new(Swatch.Inner, 0.5f)),
            Ring.Level(0.28f, 0.17f, 0.165f, new(Swatch.Inner, 0.3f)),
            Ring.Level(0.42f, 0.14f, 0.135f, new(Swatch.Inner, 0.15f)),
            Ring.Level(0.52f, 0.11f, 0.11f, new(Swatch.Inner, 0.3f)),
        ], 12, p => Pull.Between(Bone.Pelvis, Bone.Spine3, Curve.Step(0.2f, 0.5f, p.Y)), true, true);
        Face(form, look.Has("fierce"));
        Cap(form, look);
        foreach (int side in new[] { -1, 1 })
        {
            form.Ball(new(side * 0.175f, 0.30f, 0.02f), new(0.036f, 0.048f, 0.036f),
                new(Swatch.Inner, 0.1f), 0.6f, onFace, 7, 4);
            // The foot's middle is as high as its half height, 0.05, so it touches the ground. It
            // follows the calf and not the stem, which lets it step.
            form.Ball(new(side * 0.07f, 0.05f, 0.02f), new(0.052f, 0.05f, 0.065f), new(Swatch.Boot, 0.1f), 0.7f,
                Flesh.Only(side > 0 ? Bone.CalfR : Bone.CalfL), 8, 4);
        }
        return form;
    }

    static void Face(Form form, bool fierce)
    {
        foreach (int side in new[] { -1, 1 })
        {
            var eye = new Vector3(side * 0.06f, 0.40f, 0.138f);
            form.Ball(eye, new(0.030f, 0.037f, 0.015f), new(Swatch.Dark, 0.6f), 0.9f, onFace, 8, 5);
            // The glint is moved to the same side on both eyes, not mirrored, as if one light fell
            // on them.
            form.Ball(eye + new Vector3(-0.009f, 0.015f, 0.013f), new(0.010f, 0.011f, 0.006f),
                new(Swatch.White, 0), 0, onFace, 5, 3);
            form.Ball(new(side * 0.1f, 0.335f, 0.13f), new(0.024f, 0.014f, 0.008f), new(Swatch.Sash, 0), 0, onFace, 6, 3);
            if (fierce) form.Lock(new(side * 0.018f, 0.425f, 0.150f), new(side * 0.06f, 0.455f, 0.150f),
                new(side * 0.105f, 0.465f, 0.115f),
                new(0.011f, 0.010f, new(0, 0.4f, 0)) { Rows = 3 }, new(Swatch.Boot, 0.4f), 0.6f, onFace);
        }
        form.Ball(new(0, 0.33f, 0.16f), new(0.016f, 0.011f, 0.008f), new(Swatch.Boot, 0.3f), 0.6f, onFace, 6, 3);
    }

    static void Cap(Form form, Source look)
    {
        float high = look.Number("pointed", 1);
        // Stretches heights above the rim at 0.54 and leaves the rim in place. With "pointed" at 2
        // the top goes from 0.78 to 1.02. Whatever sits on the cap must use it too, or it would
        // sink in or float.
        float Up(float y) => 0.54f + (y - 0.54f) * high;
        // The first two rings form the underside and dip to 0.51 before the outside begins. The
        // last number moves each ring further back as the cap rises, so it leans away from the
        // face.
        form.Tube(
        [
            Ring.Level(0.53f, 0.10f, 0.10f, new(Swatch.Inner, 0.6f), -0.02f),
            Ring.Level(0.51f, 0.245f, 0.245f, new(Swatch.Inner, 0.4f), -0.035f),
            Ring.Level(0.54f, 0.268f, 0.268f, new(Swatch.Main, 0.5f), -0.04f),
            Ring.Level(Up(0.62f), 0.25f, 0.25f, new(Swatch.Main, 0.3f), -0.055f),
            Ring.Level(Up(0.71f), 0.18f, 0.18f, new(Swatch.Main, 0.12f), -0.07f),
            Ring.Level(Up(0.76f), 0.10f, 0.10f, new(Swatch.Main, 0), -0.08f),
            Ring.Level(Up(0.78f), 0.03f, 0.03f, new(Swatch.Main, 0), -0.085f),
        ], 14, onCap, closedEnd: true);
        // A fixed seed gives each mushroom the same sizes of spots.
        var chance = new Random(9);
        for (int i = 0; i < 8; i++)
        {
            // Turning 2.4 radians a step, close to the golden angle, keeps the spots from lining
            // up. The remainder scatters their heights: for i = 3, 1.11 leaves 0.11 and up is
            // about 0.23. The radius shrinks as on a ball, so spots stay near the surface.
            float around = i * 2.4f, up = 0.15f + 0.75f * (i * 0.37f % 1), radius = 0.25f * Sqrt(1 - up * up),
                size = 0.028f + 0.022f * chance.NextSingle();
            form.Ball(new(radius * Cos(around), Up(0.54f + 0.235f * up), radius * Sin(around) - 0.04f - 0.045f * up),
                new(size, size * 0.8f, size),
                Swatch.White, 0.3f, onCap, 6, 4);
        }
        var top = new Vector3(0.02f, Up(0.77f), -0.08f);
        form.Lock(top, top + new Vector3(0.04f, 0.09f, 0), top + new Vector3(0.12f, 0.11f, 0.02f),
            new(0.03f, 0.012f, new(0, 0.6f, 0)) { Sway = 0.4f }, Swatch.Gem, 0.3f, onCap);
    }
}
