/*
 * Builds glowing props: crystals, mushrooms and a brazier. Each one gathers its parts in a new
 * Shape and adds a single lamp, tinted to suit the glowing parts, to the shape's Lamps. Crystal
 * leaves the geometry of its prisms to Spike and decides only where they stand, how tall they are
 * and which colours they take.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Things that shine in the dark.</summary>
static class Crystals
{
    /// <summary>
    /// Crystal looks its pair up by kind, so a kind outside 0 to 2 would throw.
    /// </summary>
    static readonly (Vector3 Low, Vector3 High)[] tones =
        [(Hex(0x2f7fd8), Hex(0xa8f0ff)), (Hex(0x8a48d8), Hex(0xf0c0ff)), (Hex(0x1f9f8f), Hex(0xb8ffe0))];

    /// <summary>A cluster of pointed prisms: 0 blue, 1 violet, 2 green.</summary>
    [Prop("crystal", Room = 0.35f, Effect = Effect.Sparkle, EffectHeight = 0.35f)]
    public static Shape Crystal(Dice dice, int kind)
    {
        var shape = new Shape();
        var (low, high) = tones[kind];
        for (int i = 0; i < 7; i++)
        {
            // Spike 0 stands in the middle, upright and tallest; the other six ring it a sixth of
            // a turn apart, give or take the roll, and lean outward.
            float angle = i * Tau / 6 + dice.Roll() * 0.4f, aside = i == 0 ? 0 : dice.Between(0.1f, 0.2f);
            float height = i == 0 ? 0.85f : dice.Between(0.25f, 0.55f);
            // The foot lies 0.03 below the ground, which hides the open lower end of a leaning
            // prism.
            var foot = new Vector3(aside * Cos(angle), -0.03f, aside * Sin(angle));
            Spike(shape, foot, foot + new Vector3(aside * Cos(angle) * 1.1f, height, aside * Sin(angle) * 0.8f),
                0.05f + height * 0.07f, low, high);
        }
        shape.Lamps.Add(new(new(0, 0.35f, -0.15f), high * 0.75f, 2.6f));
        return shape;
    }

    /// <summary>Glowing mushrooms.</summary>
    [Prop("glowcap", Room = 0.2f)]
    public static Shape GlowCap(Dice dice, int kind)
    {
        var shape = new Shape();
        var colour = kind switch { 0 => Hex(0x7ff0e0), 1 => Hex(0xffb070), _ => Hex(0xd9a0ff) };
        for (int i = 0; i < 4; i++)
        {
            var foot = new Vector3(dice.Sway() * 0.14f, 0, dice.Sway() * 0.1f);
            float size = dice.Between(0.5f, 1.1f);
            shape.Spin(foot, [(0.025f * size, 0), (0.02f * size, 0.14f * size)], 7, Hex(0xe8dccf));
            // The cap starts 0.01 * size below the top of the stem, so no gap shows. Its first two
            // rings are at one height and form the flat underside.
            shape.Spin(foot + new Vector3(0, 0.13f * size, 0),
                [(0.02f * size, 0), (0.1f * size, 0), (0.09f * size, 0.04f * size), (0.05f * size, 0.075f * size),
                (0, 0.085f * size)],
                10, colour * 0.95f, Finish.Glow);
        }
        shape.Lamps.Add(new(new(0, 0.2f, -0.1f), colour * 0.55f, 1.5f));
        return shape;
    }

    /// <summary>A bowl of fire on a stand.</summary>
    [Prop("brazier", Kinds = 1, Room = 0.25f, Effect = Effect.Fire, EffectHeight = 0.48f)]
    public static Shape Brazier(Dice dice, int kind)
    {
        var shape = new Shape();
        for (int i = 0; i < 3; i++)
        {
            float angle = PI / 2 + Tau * i / 3;
            shape.Tube([new(0.16f * Cos(angle), 0, 0.16f * Sin(angle)),
                new(0.05f * Cos(angle), 0.28f, 0.05f * Sin(angle)), new(0.13f * Cos(angle), 0.46f, 0.13f * Sin(angle))],
                _ => 0.022f, 6, (_, _) => Hex(0x6a5a5e), Finish.Glaze);
        }
        // After the rim at radius 0.19 the outline turns inward and down again, which makes the
        // bowl hollow.
        shape.Spin(new(0, 0.38f, 0), [(0.06f, 0), (0.15f, 0.05f), (0.19f, 0.13f), (0.16f, 0.13f), (0.1f, 0.08f)], 12,
            Hex(0x7a6a66), Finish.Glaze);
        // Flame 0 burns in the middle and is the tallest at 0.34; the others scatter within 0.09
        // of it.
        for (int i = 0; i < 9; i++)
        {
            float angle = dice.Turn(), aside = i == 0 ? 0 : 0.09f * dice.Roll(),
                height = i == 0 ? 0.34f : dice.Between(0.12f, 0.26f);
            var foot = new Vector3(aside * Cos(angle), 0.47f, aside * Sin(angle));
            shape.Tube([foot, foot + new Vector3(0.02f * dice.Sway(), height * 0.5f, 0),
                foot + new Vector3(0.03f * dice.Sway(), height, 0)],
                part => 0.05f * (1 - part) + 0.002f, 6, (part, _) => Mix(Hex(0xffe27a), Hex(0xff7a2a), part),
                Finish.Glow);
        }
        shape.Lamps.Add(new(new(0, 0.65f, -0.05f), new(1.25f, 0.68f, 0.28f), 2.8f));
        return shape;
    }

    /// <summary>A six-sided prism with a point; its facets differ in brightness, as if light broke in it.</summary>
    static void Spike(Shape shape, Vector3 foot, Vector3 tip, float radius, Vector3 low, Vector3 high)
    {
        const int sides = 6;
        var along = Vector3.Normalize(tip - foot);
        // Builds two axes across the prism. The prism must not run straight along Z, nor have its
        // tip at its foot: the cross product would be zero and Normalize would give NaN.
        var x = Vector3.Normalize(Vector3.Cross(Vector3.UnitZ, along));
        var z = Vector3.Cross(along, x);
        // Here up is the share of the way to the tip and wide a factor on the radius. Side 6 falls
        // on side 0 again and closes the ring.
        Vector3 At(int i, float up, float wide) => Vector3.Lerp(foot, tip, up)
            + (x * Cos(i * Tau / sides) + z * Sin(i * Tau / sides)) * (radius * wide);
        for (int i = 0; i < sides; i++)
        {
            // The tip's x enters the noise, so spikes with different tips get different patterns
            // of facets.
            float light = 0.25f + 0.6f * Noise.Speck(i, (int)(tip.X * 1000), 3);
            // Min keeps the brighter mix from running past the high colour: a light of 0.8 would
            // otherwise give 1.1.
            Vector3 colour = Mix(low, high, light), point = Mix(low, high, Min(1, light + 0.3f));
            // The sum of the two corners less twice the foot points outward through the middle of
            // the facet, which shades it flat.
            var normal = Vector3.Normalize(At(i, 0, 1) + At(i + 1, 0, 1) - 2 * foot);
            shape.Quad(At(i, 0, 0.85f), At(i + 1, 0, 0.85f), At(i + 1, 0.72f, 1), At(i, 0.72f, 1), colour * 0.92f,
                Finish.Glow, normal);
            // The facet's point starts where the quad ends, at 0.72 of the way up. The three
            // points must be added in a row, since the triangle derives their indexes from the
            // first.
            int first = shape.Point(At(i, 0.72f, 1), normal, point);
            shape.Point(At(i + 1, 0.72f, 1), normal, point);
            shape.Point(tip, normal, high);
            shape.Triangle(first, first + 1, first + 2, Finish.Glow);
        }
    }
}
