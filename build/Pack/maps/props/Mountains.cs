/*
 * Builds a waterfall, an arched bridge and a stepped stone tower out of simple geometry. Each
 * method fills a new Shape and returns it, and they share no state. Props finds them by their Prop
 * attribute and binds them to the Builder delegate, so both parameters must stay even where they
 * are unused. Negative Z points towards the viewer.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Falling water, timber bridges and wayside shrines.</summary>
static class Mountains
{
    /// <summary>Water that falls towards the viewer from the edge of a cliff; its foot belongs in a pool.</summary>
    [Prop("waterfall", Kinds = 1, Room = 0.9f)]
    public static Shape Waterfall(Dice dice, int kind)
    {
        const int streaks = 52, steps = 28;
        const float height = 1.3f;
        var shape = new Shape();
        var facing = Vector3.Normalize(new(-0.2f, 0.7f, -0.7f));
        Vector3 At(int i, int j)
        {
            // The drop grows with the square of down: the sheet leaves the edge at 1.3, is at
            // 0.945 halfway and ends at -0.12, so its lower edge is sunk below zero.
            float down = j / (float)steps, across = i / (float)streaks - 0.5f;
            return new(across * (0.85f + 0.2f * down), height - (height + 0.12f) * down * down,
                0.75f * (1 - down) + 0.4f * across * across);
        }
        for (int i = 0; i <= streaks; i++)
            for (int j = 0; j <= steps; j++)
            {
                float foam = 0.6f * Noise.Wave(i * 0.45f, j * 0.16f, 7) + 0.4f * Noise.Wave(i * 0.9f, j * 0.6f, 8) + 0.01f * j;
                int at = shape.Point(At(i, j), facing, Mix(Hex(0x58b4d8), Snow, Step(0.35f, 0.8f, foam)));
                if (i == 0 || j == 0) continue;
                // Points are stored column by column, 29 to a column. So at - steps - 1 is the
                // same row one column back, and at - steps - 2 the row above that.
                shape.Triangle(at, at - 1, at - steps - 2, Finish.Flat);
                shape.Triangle(at, at - steps - 2, at - steps - 1, Finish.Flat);
            }
        for (int i = 0; i < 5; i++)
            Foliage.Puff(shape, dice, new(-0.48f + 0.24f * i, -0.08f, -0.06f), new(0.2f, dice.Between(0.12f, 0.22f), 0.2f),
                new(0, -1, 0), 700, new(Hex(0xcdeef2), Vector3.One * 1.1f, 0.028f, 0.9f));
        // Crag draws on from this same dice, so the crags differ although the kind passed is 0
        // each time.
        foreach (int side in (int[])[-1, 1]) shape.Add(Rocks.Crag(dice, 0), new(side * 0.86f, -0.1f, 0.55f), side * 0.3f, 1.35f);
        shape.Add(Rocks.Crag(dice, 0), new(0, 0, 1.15f), 0, 1.5f);
        return shape;
    }

    /// <summary>An arched bridge of planks with red rails, which leads from left to right.</summary>
    [Prop("redbridge", Kinds = 1, Room = 1.25f)]
    public static Shape RedBridge(Dice dice, int kind)
    {
        const int planks = 24;
        var shape = new Shape();
        // The sine lifts the deck from 0.04 at both ends to 0.24 in the middle. Planks, rails and
        // posts all use this curve, which keeps them aligned.
        Vector3 At(float part, int side, float up = 0) => new(2.6f * (part - 0.5f), 0.04f + 0.2f * Sin(PI * part) + up, side * 0.62f);
        for (float i = 0; i < planks; i++)
            shape.Quad(At(i / planks, -1), At((i + 1) / planks, -1), At((i + 1) / planks, 1), At(i / planks, 1),
                Hex(0xb88c60) * (i % 2 == 0 ? 1 : 0.88f) * dice.Between(0.95f, 1.08f), Finish.Deck, Vector3.UnitY);
        foreach (int side in (int[])[-1, 1])
        {
            foreach (float up in (float[])[-0.03f, 0.12f, 0.22f])
                shape.Tube([.. Enumerable.Range(0, 13).Select(i => At(i / 12f, side, up))], _ => up < 0 ? 0.045f : 0.018f, 6,
                    (_, _) => Red);
            for (int i = 0; i <= 6; i++)
            {
                // A post reaches from 0.45 below the deck to 0.28 above it, where its knob starts.
                shape.Box(At(i / 6f, side, -0.45f), new(0.055f, 0.73f, 0.055f), RedDark * 1.2f);
                shape.Spin(At(i / 6f, side, 0.28f), [(0.02f, 0), (0.04f, 0.03f), (0, 0.085f)], 8, Gold, Finish.Glaze);
            }
        }
        return shape;
    }

    /// <summary>A small tower of stone with five eaves.</summary>
    [Prop("stupa", Kinds = 1, Room = 0.4f)]
    public static Shape Stupa(Dice dice, int kind)
    {
        var shape = new Shape();
        shape.Box(default, new(0.52f, 0.12f, 0.52f), StoneDark * 1.2f, Finish.Stone);
        for (int i = 0; i < 5; i++)
        {
            // A storey takes 0.21: its eave ends where the next wall starts. The fifth ends at
            // 0.96 + 0.21 = 1.17, the height at which the golden tip is set.
            float wide = 0.32f - 0.045f * i, up = 0.12f + 0.21f * i;
            shape.Box(new(0, up, 0), new(wide, 0.15f, wide), Stone, Finish.Stone);
            shape.Box(new(0, up + 0.03f, -wide / 2), new(wide * 0.3f, 0.08f, 0.01f), Ink);
            shape.Box(new(0, up + 0.14f, 0), new(wide + 0.18f, 0.07f, wide + 0.18f), StoneDark * 1.1f, Finish.Stone, taper: 0.55f);
        }
        shape.Spin(new(0, 1.17f, 0), [(0.03f, 0), (0.055f, 0.05f), (0.02f, 0.1f), (0, 0.22f)], 8, Gold, Finish.Glaze);
        return shape;
    }
}
