/*
 * Makes lanterns together with the lamps that belong to them. Paper hangs down from its origin and
 * takes no dice, so StreetLamp and the houses can add it wherever a cord should start; StoneLamp
 * stands on the ground. Both pair a glowing surface with an entry in Lamps of the same warm
 * colour.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

static class Lanterns
{
    static readonly Vector3 warm = new(0.95f, 0.55f, 0.22f);

    /// <summary>A red paper lantern that hangs from the point where it is placed.</summary>
    public static Shape Paper(float size = 1)
    {
        var shape = new Shape();
        // In the profile the cord ends 0.22 * size above foot, so this drop puts its top exactly
        // at the origin; the tassel reaches 0.07 * size further down.
        var foot = new Vector3(0, -0.22f * size, 0);
        shape.Spin(foot, Scaled(size, (0.03f, 0), (0.065f, 0.02f), (0.08f, 0.07f), (0.065f, 0.12f), (0.03f, 0.14f)),
            12, Hex(0xec3f2a), Finish.Glow);
        shape.Spin(foot, Scaled(size, (0.035f, 0.14f), (0.03f, 0.16f), (0.004f, 0.161f), (0.004f, 0.22f)), 8, Gold);
        shape.Spin(foot, Scaled(size, (0.008f, -0.07f), (0.012f, -0.02f), (0.03f, 0)), 6, Gold);
        // The 0.1 towards the viewer is not scaled; it lies outside the body, 0.08 at its widest,
        // for sizes up to 1.
        shape.Lamps.Add(new(foot + new Vector3(0, 0.06f * size, -0.1f), warm, 0.9f));
        return shape;
    }

    /// <summary>A stone lantern with a lit chamber under a small roof.</summary>
    [Prop("lamp", Kinds = 1, Room = 0.2f, Effect = Effect.Lamp, EffectHeight = 0.38f)]
    public static Shape StoneLamp(Dice dice, int kind)
    {
        var shape = new Shape();
        var stone = Stone * 0.95f;
        shape.Spin(default, [(0.13f, 0), (0.13f, 0.04f), (0.07f, 0.06f), (0.05f, 0.1f), (0.045f, 0.26f), (0.1f, 0.3f),
            (0.1f, 0.33f)], 6, stone, Finish.Stone);
        shape.Box(new(0, 0.33f, 0), new(0.11f, 0.11f, 0.11f), Hex(0xffd27a), Finish.Glow);
        for (int i = 0; i < 4; i++)
        {
            // The posts stand on the diagonals: 0.075 * Cos(PI / 4) is 0.053, almost the corner of
            // the chamber at 0.055.
            float angle = PI / 4 + i * PI / 2;
            shape.Box(new(0.075f * Cos(angle), 0.33f, 0.075f * Sin(angle)), new(0.03f, 0.11f, 0.03f), stone,
                Finish.Stone);
        }
        shape.Spin(new(0, 0.44f, 0), [(0.17f, 0), (0.16f, 0.025f), (0.06f, 0.08f), (0.03f, 0.1f), (0.035f, 0.13f),
            (0, 0.18f)], 6, stone * 1.03f, Finish.Stone);
        shape.Lamps.Add(new(new(0, 0.4f, 0), warm, 1.5f));
        return shape;
    }

    /// <summary>A tall wooden post with a paper lantern on each side, for streets.</summary>
    [Prop("streetlamp", Kinds = 1, Room = 0.2f)]
    public static Shape StreetLamp(Dice dice, int kind)
    {
        var shape = new Shape();
        shape.Box(default, new(0.13f, 0.08f, 0.13f), Stone, Finish.Stone);
        shape.Box(default, new(0.05f, 1.15f, 0.05f), WoodDark);
        shape.Box(new(0, 1.02f, 0), new(0.5f, 0.035f, 0.035f), Red);
        shape.Box(new(0, 1.13f, 0), new(0.2f, 0.03f, 0.14f), RoofTeal, Finish.Glaze, 0, 0.5f);
        // A height of 1.03 lies within the crossbar, 1.02 to 1.055, so the cords seem to come out
        // of it.
        foreach (int side in (int[])[-1, 1]) shape.Add(Paper(0.95f), new(side * 0.2f, 1.03f, 0));
        return shape;
    }

    static (float, float)[] Scaled(float size, params (float Radius, float Height)[] profile) =>
        [.. profile.Select(p => (p.Radius * size, p.Height * size))];
}
