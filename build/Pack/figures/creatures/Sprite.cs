/*
 * Builds small living things, each from its own recipe of lumps, horns, tubes and locks. Grow
 * makes one Sprite around an empty form, lets the look's "shape" choose which recipe fills it, and
 * returns that form. The hopping shapes end with Face and Feet; the flame takes only the face, and
 * the whirl sets its own eyes. Most pieces are tied to Body, so the creature moves as one lump,
 * while feet and the loose bits at the sides follow the limbs.
 */
using static System.MathF;
using static Pack.Figures.Features;

namespace Pack.Figures;

/// <summary>Things that have come to life. Shoots, snowballs and cactuses hop; flames and whirlwinds float.</summary>
sealed class Sprite(Source look)
{
    const Bone Body = Bone.Spine1;

    readonly Form form = new();

    public static Form Grow(Source look)
    {
        var sprite = new Sprite(look);
        look.Choose("shape", ("shoot", sprite.Shoot), ("snowball", sprite.Snowball), ("cactus", sprite.Cactus),
            ("flame", sprite.Flame), ("whirl", sprite.Whirl));
        return sprite.form;
    }

    /// <summary>
    /// Angle 0 points forward and a quarter turn points to positive x, since the sine goes to X and
    /// the cosine to Z. This differs from the usual order and matters when spikes must keep clear
    /// of the face.
    /// </summary>
    static Vector3 Around(float angle, float radius, float y) => new(radius * Sin(angle), y, radius * Cos(angle));

    /// <summary>
    /// Takes the height of the eyes and the depth of the body's front. The eyes and cheeks are set
    /// back from z by 0.012 and 0.035, because a round body curves away at the sides. Too small a z
    /// would bury the face.
    /// </summary>
    void Face(float y, float z)
    {
        form.Eyes(new(0.064f, y, z - 0.012f), 0.031f, look.Has("fierce"), Body);
        form.Lump(new(0, y - 0.06f, z), new(0.02f, 0.013f, 0.012f), Swatch.Dark, Body, 6);
        foreach (int side in Sides) form.Lump(new(side * 0.11f, y - 0.05f, z - 0.035f), new(0.026f, 0.015f, 0.014f), Swatch.Sash,
            Body, 6);
    }

    void Feet()
    {
        // Feet follow the calves and not Body, so they can move apart from it in a hop.
        foreach (int side in Sides)
            form.Lump(new(side * 0.08f, 0.045f, 0.03f), new(0.055f, 0.047f, 0.07f), Swatch.Boot, side > 0 ? Bone.CalfR : Bone.CalfL);
    }

    void Shoot()
    {
        form.Lump(new(0, 0.27f, 0), new(0.185f, 0.2f, 0.18f), Swatch.Inner, Body, 12);
        for (int tier = 0; tier < 4; tier++)
        {
            // Each husk is 0.16 high but the next starts only 0.095 above it, so they overlap like
            // scales. The radius falls from 0.175 to 0.055.
            float y = 0.38f + 0.095f * tier, radius = 0.175f - 0.04f * tier;
            var husk = tier % 2 == 0 ? Swatch.Main : Swatch.Second;
            form.Tube([Ring.Level(y, radius, radius, new(husk, 0.5f)), Ring.Level(y + 0.16f, radius * 0.45f, radius * 0.45f, husk)],
                10, Flesh.Only(Body), true, true);
            for (int i = 0; i < 3; i++)
            {
                // Three leaves stand a third of a turn apart, and each tier is turned one radian
                // further, so leaves do not stand above each other.
                float angle = Tau * i / 3 + tier + 1;
                form.Horn(Around(angle, radius * 0.8f, y + 0.02f), Around(angle, radius, y + 0.09f),
                    Around(angle, radius + 0.06f, y + 0.15f),
                    0.026f, Swatch.Gem, Body);
            }
        }
        foreach (int side in Sides)
        {
            // The two top leaves start at 0.8, inside the last husk, which ends at 0.825.
            form.Horn(new(0, 0.8f, 0), new(side * 0.02f, 0.9f, 0), new(side * 0.12f, 0.93f, 0), 0.026f, Swatch.Gem, Body);
            form.Lump(new(side * 0.195f, 0.22f, 0.03f), new(0.04f), Swatch.Inner, Body, 6);
        }
        Face(0.29f, 0.178f);
        Feet();
    }

    void Snowball()
    {
        form.Lump(new(0, 0.27f, 0), new(0.24f, 0.21f, 0.22f), Swatch.Main, Body, 12);
        // The cap: a band with straight sides, a sharp step inwards at 0.465, then a cone whose
        // rings slide back to -0.09. The bobble below is placed to meet that tip.
        form.Tube([Ring.Level(0.41f, 0.19f, 0.18f, Swatch.Trim), Ring.Level(0.46f, 0.18f, 0.17f, Swatch.Trim),
            Ring.Level(0.465f, 0.16f, 0.15f, Swatch.Second), Ring.Level(0.57f, 0.1f, 0.1f, Swatch.Second, -0.03f),
            Ring.Level(0.64f, 0.02f, 0.02f, Swatch.Second, -0.09f)], 10, Flesh.Only(Body), true, true);
        form.Lump(new(0, 0.65f, -0.1f), new(0.048f), Swatch.Trim, Body);
        foreach (int side in Sides) form.Lump(new(side * 0.26f, 0.23f, 0.05f), new(0.05f), Swatch.Second, Body, 6);
        Face(0.31f, 0.216f);
        Feet();
    }

    void Cactus()
    {
        (float Y, float Radius)[] rings = [(0.07f, 0.1f), (0.16f, 0.155f), (0.35f, 0.165f), (0.52f, 0.16f), (0.63f, 0.115f),
            (0.67f, 0.04f)];
        // The tube has 14 sides and the marks paint every second one, which makes the ribs. A
        // different number of sides must be changed in both places. The shade falls with height,
        // from about 0.50 at the base to 0.08 at the top.
        form.Tube([.. rings.Select(ring => Ring.Level(ring.Y, ring.Radius, ring.Radius,
            new(Swatch.Main, 0.55f - ring.Y * 0.7f)))], 14,
            Flesh.Only(Body), true, true, marks: (_, around) => (int)(around * 14) % 2 == 0 ? new(Swatch.Second, 0.25f) : null);
        foreach (int side in Sides)
        {
            // The arms sit at different heights: 0.34 on the right, 0.26 on the left.
            float y = 0.3f + 0.04f * side;
            form.Horn(new(side * 0.12f, y, 0), new(side * 0.3f, y - 0.04f, 0), new(side * 0.28f, y + 0.16f, 0), 0.056f,
                Swatch.Main, Body, 0.9f);
            // Rounds off the blunt end of the arm at the very point where the horn stops.
            form.Lump(new(side * 0.28f, y + 0.16f, 0), new(0.052f), Swatch.Main, Body, 6);
        }
        for (int i = 0; i < 14; i++)
        {
            // The product is taken before the remainder, so angles stay from 0.9 up to 5.4. That
            // leaves the front, around angle 0, free of spines for the face. For i = 2, 4.8 leaves
            // 0.3 and the angle is 1.2.
            float angle = 0.9f + i * 2.4f % 4.5f, y = 0.17f + 0.03f * i;
            form.Horn(Around(angle, 0.14f, y), Around(angle, 0.18f, y), Around(angle, 0.225f, y + 0.02f), 0.01f, Swatch.Inner, Body);
        }
        for (int i = 0; i < 6; i++)
            form.Horn(new(0, 0.66f, 0), Around(Tau * i / 6, 0.08f, 0.68f), Around(Tau * i / 6, 0.13f, 0.76f), 0.036f, Swatch.Sash,
                Body);
        form.Lump(new(0, 0.71f, 0), new(0.035f), Swatch.Trim, Body, 6);
        Face(0.46f, 0.168f);
        Feet();
    }

    /// <summary>A fire with the ears and the white face of a fox.</summary>
    void Flame()
    {
        form.Lump(new(0, 0.44f, 0), new(0.18f, 0.17f, 0.17f), Swatch.Main, Body, 10);
        form.Lump(new(0, 0.42f, 0.06f), new(0.15f, 0.115f, 0.125f), Swatch.Inner, Body, 10);
        // Five tongues fan out from the back. The middle one is the tallest at 0.92, and each step
        // outwards takes off 0.1. The extra 0.03 pushes the tips to one side, so the fire is not
        // quite even.
        for (int i = -2; i <= 2; i++)
            form.Lock(new(i * 0.05f, 0.48f, -0.05f), new(i * 0.12f, 0.64f, -0.12f),
                new(i * 0.07f + 0.03f, 0.92f - 0.1f * Abs(i), -0.1f),
                new(0.075f, 0.07f, new(0, 0.5f, 1)) { Sway = 1.6f, Sides = 5 }, i % 2 == 0 ? Swatch.Main : Swatch.Second, 0,
                Flesh.Only(Body));
        // One more tongue leaves from below and trails backwards as a tail.
        form.Lock(new(0, 0.36f, -0.02f), new(0.02f, 0.16f, -0.06f), new(-0.08f, 0.2f, -0.3f),
            new(0.085f, 0.085f, Vector3.UnitX) { Sway = 1.4f, Root = 1 },
            Swatch.Main, 0, Flesh.Only(Body));
        foreach (int side in Sides)
        {
            form.Horn(new(side * 0.1f, 0.52f, 0.07f), new(side * 0.14f, 0.6f, 0.08f), new(side * 0.17f, 0.7f, 0.07f), 0.048f,
                Swatch.Inner, Body);
            // The loose flames hang beside the body on a bone two after the foreleg's first, so
            // they swing with the limbs like paws.
            form.Lump(new(side * 0.27f, 0.4f, 0.04f), new(0.035f, 0.045f, 0.035f), Swatch.Second, Foreleg(side) + 2, 6);
        }
        Face(0.45f, 0.182f);
    }

    void Whirl()
    {
        for (int i = 0; i < 7; i++)
        {
            // The discs widen from 0.04 at the bottom to 0.238 at the top, which makes the funnel.
            // Their middles circle the axis by 0.03 at first and hardly at all at the top, so the
            // lower end wobbles most.
            float radius = 0.04f + 0.033f * i;
            form.Lump(Around(i * 1.5f, 0.03f - 0.004f * i, 0.08f + 0.085f * i), new(radius, 0.062f, radius * 0.9f),
                i % 2 == 0 ? Swatch.Main : Swatch.Second, Body, 10);
            // Bits of debris circle 0.1 outside the disc of the same step and follow Cape, so they
            // can move apart from the funnel.
            form.Lump(Around(i * 2.3f + 1, radius + 0.1f, 0.15f + 0.08f * i), new(0.024f), Swatch.Boot, Bone.Cape, 5);
        }
        form.Horn(new(0, 0.62f, 0), new(0.12f, 0.74f, 0), new(-0.05f, 0.82f, 0), 0.07f, Swatch.Inner, Body);
        form.Eyes(new(0.075f, 0.55f, 0.21f), 0.038f, fierce: true, Body);
        foreach (int side in Sides) form.Lump(new(side * 0.3f, 0.42f, 0.03f), new(0.055f), Swatch.Boot, Foreleg(side) + 2, 5);
    }
}
