/*
 * Builds the mesh and the skeleton of a thing to be gathered. Grow makes an empty form, lets the
 * source's shape pick a builder, and returns the form once that builder has added its parts to it.
 * The rig holds two bones, the root on the ground and the tail one unit above. Parts share one
 * weight function that ties them to the root, except the flag's cloth and emblem, which follow the
 * tail.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>What players gather: it stands still, and has one bone.</summary>
static class Collectable
{
    static readonly Func<Vector3, Pull> still = Flesh.Only(Bone.Root);

    public static (Form, Rig) Grow(Source look)
    {
        var form = new Form();
        look.Choose("shape", ("herb", () => Herb(form)), ("fungus", () => Fungus(form)), ("vein", () => Vein(form)), ("log", () => Log(form)),
            ("flag", () => Flag(form)));
        // The tail bone sits at height 1, level with the flag's crossbar, so the cloth turns about
        // the line it hangs from.
        return (form, new Rig().Add(Bone.Root, null, Vector3.Zero).Add(Bone.Tail, Bone.Root, Vector3.UnitY));
    }

    static Vector3 Around(float angle, float radius, float height) => new(Cos(angle) * radius, height, Sin(angle) * radius);

    static void Herb(Form form)
    {
        for (int i = 0; i < 9; i++)
        {
            // A step of 2.4 radians is about 137 degrees, so the nine leaves spiral without lining
            // up. Reach shrinks from 0.26 to 0.14 while the tips rise from 0.1 to 0.3, which makes
            // the inner leaves steeper.
            float angle = i * 2.4f, reach = 0.26f - 0.015f * i;
            form.Lock(Vector3.Zero, Around(angle, reach * 0.4f, 0.2f + 0.015f * i), Around(angle, reach, 0.1f + 0.025f * i),
                new(0.045f, 0.012f, new(0, -0.3f, 0)), new(Swatch.Main, 0.5f), 0, still);
        }
        for (int i = 0; i < 3; i++)
        {
            var bloom = Around(i * 2.1f, 0.08f, 0.36f + 0.04f * i);
            form.Lock(Vector3.Zero, bloom * new Vector3(0.2f, 0.6f, 0.2f), bloom, new(0.009f, 0.009f, Vector3.UnitX) { Root = 1, Tip = 1 },
                new(Swatch.Main, 0.6f), 0.3f, still);
            form.Ball(bloom, new(0.045f, 0.04f, 0.045f), Swatch.Gem, 0.4f, still, 7, 4);
        }
    }

    static void Fungus(Form form)
    {
        foreach (var (angle, radius, height) in new[] { (0f, 0.03f, 0.3f), (2.2f, 0.15f, 0.18f), (4.4f, 0.14f, 0.12f) })
        {
            var top = Around(angle, radius, height);
            // The with expression binds tighter than the product, so the foot lies on the ground
            // at half the cap's radius and the stem leans outward.
            form.Lock(top with { Y = 0 } * 0.5f, top with { Y = height / 2 }, top, new(0.03f, 0.03f, Vector3.UnitX) { Root = 1, Tip = 1 },
                new(Swatch.Inner, 0.5f), 0.2f, still);
            form.Ball(top, new Vector3(0.55f, 0.12f, 0.5f) * height, Swatch.Gem, 0.5f, still, 10, 4);
            form.Ball(top with { Y = height * 1.07f }, new Vector3(0.44f, 0.14f, 0.4f) * height, Swatch.Main, 0.5f, still, 10, 4);
        }
    }

    static void Vein(Form form)
    {
        for (int i = 0; i < 5; i++)
        {
            float size = 0.14f - 0.015f * i;
            form.Ball(Around(i * 1.5f, i == 0 ? 0 : 0.16f, size * 0.4f), new(size * 1.2f, size, size), Swatch.Main, 0.7f, still, 5, 3);
            var foot = Around(i * 1.5f + 0.7f, i == 0 ? 0 : 0.08f, 0.05f);
            // Scaling the foot pushes the tip outward, so crystals lean away from the middle. The
            // first has its foot at the centre and stands upright, 0.47 high; the last reaches
            // 0.29.
            var tip = foot * 2.6f + new Vector3(0, 0.34f - 0.045f * i, 0);
            form.Lock(foot, (foot + tip) / 2, tip, new(0.055f, 0.055f, Vector3.UnitX) { Root = 0.8f, Rows = 3 }, new(Swatch.Gem, 0.5f), 0, still);
        }
    }

    /// <summary>A flag, whose cloth hangs from a crossbar and swings with the bone of the tail.</summary>
    static void Flag(Form form)
    {
        var swinging = Flesh.Only(Bone.Tail);
        form.Ball(new(0, 0.02f, 0), new(0.17f, 0.08f, 0.17f), Swatch.Inner, 0.6f, still, 8, 4);
        Rod(Vector3.Zero, new(0, 1.1f, 0));
        Rod(new(-0.24f, 1, 0.02f), new(0.24f, 1, 0.02f));
        foreach (var knob in new Vector3[] { new(0, 1.12f, 0), new(-0.25f, 1, 0.02f), new(0.25f, 1, 0.02f) })
            form.Ball(knob, new(0.032f), Swatch.Gem, 0.3f, still, 7, 4);
        // Rings run from the pointed lower end up to the bar. Pairs such as 0.495 and 0.5 confine
        // a change of colour to a narrow step.
        form.Tube([Cloth(0.34f, 0.01f, Swatch.Gem), Cloth(0.495f, 0.19f, Swatch.Gem), Cloth(0.5f, 0.19f, Swatch.Main), Cloth(0.945f, 0.2f, Swatch.Main),
            Cloth(0.95f, 0.2f, Swatch.Gem), Cloth(1, 0.2f, Swatch.Gem)], 8, swinging, true, true);
        form.Ball(new(0, 0.73f, 0.04f), new(0.11f, 0.11f, 0.026f), Swatch.Gem, 0.2f, swinging, 12, 6);

        void Rod(Vector3 from, Vector3 to) =>
            form.Lock(from, (from + to) / 2, to, new(0.017f, 0.017f, Vector3.UnitZ) { Root = 1, Tip = 1 }, new(Swatch.Wood, 0.5f), 0.2f, still);

        static Ring Cloth(float y, float halfWidth, Paint paint) => Ring.Level(y, halfWidth, 0.014f, paint, z: 0.04f);
    }

    static void Log(Form form)
    {
        // Two logs lie 0.16 apart and the third rests in the gap above them.
        foreach (var (x, y) in new[] { (-0.08f, 0.075f), (0.08f, 0.075f), (0f, 0.2f) })
        {
            Ring At(float z, float radius, Paint paint) => Ring.Upright(z, y, radius, radius, paint, x);
            form.Tube([At(-0.27f, 0.06f, Swatch.Inner), At(-0.26f, 0.078f, new(Swatch.Wood, 0.5f)),
                At(0.26f, 0.074f, new(Swatch.Wood, 0.2f)), At(0.27f, 0.058f, Swatch.Inner)], 8, still, true, true);
        }
    }
}
