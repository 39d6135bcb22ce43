/*
 * Builds bamboo, young shoots and ferns, and the hut, water wheel, sluice and raft that go with
 * them. The methods marked Prop each fill and return a new Shape, while the private helpers add to
 * the shape they are handed. Pole draws the canes and bars of the built things at one fixed
 * thickness, on which the spacing in Hut and Raft relies. Curved parts come from small local
 * functions that turn a share of the length, or a spoke number, into a point.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Tall bamboo, and what people build of it.</summary>
static class BambooValley
{
    static readonly Vector3 cane = Hex(0xcdb574), thatch = Hex(0xcfae68);

    /// <summary>Thick culms under drooping sprays of leaves.</summary>
    [Prop("tallbamboo", Kinds = 6, Upright = true)]
    public static Shape TallBamboo(Dice dice, int kind)
    {
        var shape = new Shape();
        // Kinds 0 and 3 take the first pair of leaf colours, the other four the second.
        var (low, high) = kind % 3 == 0 ? (Hex(0x4c9450), Hex(0xc6e274)) : (Hex(0x2c8462), Hex(0x9cd87c));
        for (int i = 0; i < 7; i++)
        {
            var foot = new Vector3(dice.Sway() * 0.3f, 0, dice.Sway() * 0.25f);
            // Culms lean away from the middle of the clump, in proportion to their distance from
            // it, and share a drift of 0.12 to the right.
            var lean = foot * 0.9f + new Vector3(0.12f, 0, 0);
            float height = dice.Between(1.5f, 2.25f);
            // Squaring up keeps the foot upright and bends the top: halfway up, only a quarter of
            // the lean has been applied.
            Vector3 At(float up) => foot + lean * (up * up) + new Vector3(0, height * up, 0);
            var colour = Mix(Hex(0x58a858), Hex(0xa8d06c), dice.Roll());
            // The 41 points make 40 equal steps, so part * 40 gives back the step number. Steps 4,
            // 9, 14 and so on are darkened as the joints of the cane. Change 41, 40 and 40f
            // together.
            shape.Tube([.. Enumerable.Range(0, 41).Select(k => At(k / 40f))], part => 0.03f * (1 - 0.65f * part), 6,
                (part, _) => colour * ((int)Round(part * 40) % 5 == 4 ? 0.62f : 1.05f));
            for (int k = 0; k < 11; k++)
            {
                // Sprays sit from 0.52 of the height up to the very top, and shrink on the way
                // from about 0.39 to 0.19.
                float up = 0.52f + 0.048f * k;
                Spray(shape, dice, At(up), 0.42f * (1.45f - up), Mix(low, high, k / 12f + 0.15f * dice.Roll()));
            }
        }
        return shape;
    }

    static void Spray(Shape shape, Dice dice, Vector3 from, float length, Vector3 colour)
    {
        float angle = dice.Turn();
        var way = new Vector3(Cos(angle), 0, Sin(angle));
        for (int i = 0; i < 26; i++)
        {
            // The square root pushes leaves towards the far end: a roll of 0.25 lands halfway
            // along.
            float along = Sqrt(dice.Roll());
            // The sine term arches the spray: it adds -0.04 at the start, about 0.08 near the
            // middle and -0.02 at the end.
            var at = from + way * (length * along) + dice.Direction() * 0.05f + new Vector3(0, 0.12f * Sin(along * 3) - 0.04f, 0);
            shape.Leaf(at, new(0, 0.5f, -1), 0.055f, 0.2f, colour * dice.Between(0.92f, 1.1f),
                Vector3.Normalize(way * 0.55f + new Vector3(0, 0.8f, -0.2f)), way.X * 0.7f + 0.5f * dice.Sway());
        }
    }

    [Prop("shoot", Room = 0.1f, Grows = true)]
    public static Shape Shoot(Dice dice, int kind)
    {
        var shape = new Shape();
        for (int i = 0; i < 2; i++)
        {
            var foot = new Vector3(dice.Sway() * 0.1f, 0, dice.Sway() * 0.08f);
            // The second shoot has one husk more, husk 3, with radii 0.018 and 0.011. Both radii
            // shrink with the number, and at husk 5 the upper one would fall below zero, so five
            // husks are the limit.
            for (int husk = 0; husk < 3 + i; husk++)
                shape.Spin(foot + new Vector3(0, husk * 0.04f, 0),
                    [(0.045f - 0.009f * husk, 0), (0.035f - 0.008f * husk, 0.04f), (0, 0.09f)],
                    7, Mix(Hex(0x8a6444), Hex(0xcfd070), husk / 3f), Finish.Flat);
        }
        return shape;
    }

    [Prop("fern", Room = 0.1f, Grows = true)]
    public static Shape Fern(Dice dice, int kind)
    {
        var shape = new Shape();
        for (int i = 0; i < 8; i++) Frond(shape, default, i * Tau / 8 + dice.Roll() * 0.5f, dice.Between(0.17f, 0.26f), 0.6f);
        return shape;
    }

    /// <summary>A feathered leaf that rises from a point and bends over.</summary>
    public static void Frond(Shape shape, Vector3 from, float angle, float length, float rise)
    {
        const int pairs = 12;
        Vector3 way = new(Cos(angle), 0, Sin(angle)), across = new(-way.Z, 0, way.X);
        var shading = Vector3.Normalize(way * 0.6f + Vector3.UnitY);
        // A parabola: with a rise of 0.6 the leaf is highest at part 0.63, about 0.41 of its
        // length up, and its tip hangs back to 0.27.
        Vector3 At(float part) =>
            from + way * (length * part) + Vector3.UnitY * (length * (rise * 2.2f * part - 1.05f * part * part));
        // Starting at 1 leaves the foot of the stem bare, so there are eleven pairs of leaflets.
        for (int i = 1; i < pairs; i++)
            foreach (int side in (int[])[-1, 1])
            {
                // The sine makes the leaflets widest a little before the middle, at part 0.46, and
                // narrower towards both ends.
                float part = i / (float)pairs, wide = length * 0.22f * Sin(PI * (0.12f + 0.82f * part));
                var colour = Mix(Hex(0x2f8450), Hex(0xa6d666), part);
                // Point returns the new point's index, and the triangle counts on the next two
                // points following directly. Add no other point in between.
                int first = shape.Point(At(part), shading, colour * 0.85f);
                shape.Point(At(part + 1.2f / pairs), shading, colour * 0.85f);
                shape.Point(At(part + 1.6f / pairs) + across * (side * wide) - Vector3.UnitY * (wide * 0.4f), shading, colour * 1.1f);
                shape.Triangle(first, first + 1, first + 2, Finish.Leaf);
            }
    }

    /// <summary>A thatched hut on stilts.</summary>
    [Prop("hut", Kinds = 1, Room = 1.2f)]
    public static Shape Hut(Dice dice, int kind)
    {
        const float floor = 0.24f, eave = 0.92f;
        var shape = new Shape();
        shape.Box(new(0, floor - 0.05f, -0.12f), new(1.7f, 0.05f, 1.4f), Wood * 1.3f);
        shape.Box(new(0, 0, 0), new(1.3f, eave, 0.95f), cane * 0.6f);
        // The canes stand 0.051 apart and are 0.048 thick, which closes the front wall but for
        // hairlines. They start at the floor, just before the face of the inner box.
        for (int i = 0; i <= 26; i++)
            Pole(shape, new(-0.66f + i * 0.051f, floor, -0.49f), new(0, eave - floor, 0), cane * dice.Between(0.9f, 1.12f));
        foreach (float x in (float[])[-0.82f, -0.25f, 0.25f, 0.82f]) Pole(shape, new(x, 0, -0.8f), new(0, 0.48f, 0), cane * 0.85f);
        foreach (int side in (int[])[-1, 1])
        {
            // The rails stop at x 0.25 on both sides, which keeps the way from the steps to the
            // door open.
            Pole(shape, new(side * 0.25f, 0.42f, -0.8f), new(side * 0.57f, 0, 0), cane);
            shape.Box(new(side * 0.43f, 0.48f, -0.52f), new(0.27f, 0.22f, 0.03f), WoodDark);
            shape.Box(new(side * 0.43f, 0.505f, -0.53f), new(0.21f, 0.17f, 0.03f), Colours.Window, Finish.Glow);
        }
        shape.Box(new(0, floor, -0.52f), new(0.3f, 0.5f, 0.03f), Hex(0x3c6c8c));
        for (int i = 0; i < 3; i++) shape.Box(new(0, 0, -1.1f + 0.11f * i), new(0.44f, 0.065f * (i + 1), 0.11f), Wood * 1.3f);
        Thatch(shape, dice, eave);
        return shape;
    }

    static void Thatch(Shape shape, Dice dice, float eave)
    {
        const float rise = 0.62f;
        shape.Box(new(0, eave - 0.03f, 0), new(1.7f, rise, 1.3f), thatch * 0.75f, taper: 0.12f);
        for (int i = 0; i < 5200; i++)
        {
            int course = dice.Below(6);
            // Leaves fill only the lowest quarter of each of the six courses, so the rows show.
            // The factor 0.88 matches the box's taper of 0.12: at the top, 1 - 0.88 leaves 0.12 of
            // the width.
            float up = (course + 0.25f * dice.Roll()) / 6, along = dice.Sway(), narrow = 1 - 0.88f * up;
            // One leaf in three goes to the short ends, the rest to the longer front and back.
            var (at, outward) = dice.Below(3) == 0
                ? (new Vector3(0.87f, 0, along * 0.67f), Vector3.UnitX) : (new Vector3(along * 0.87f, 0, 0.67f), Vector3.UnitZ);
            // Turns 0 or 1 into -1 or 1, which then mirrors the spot and its outward direction to
            // the opposite face.
            int side = dice.Below(2) * 2 - 1;
            var normal = Vector3.Normalize(outward * side + Vector3.UnitY);
            shape.Leaf(at * (side * narrow) + new Vector3(0, eave + rise * up, 0), normal + outward * (side * -0.25f), 0.085f, 0.13f,
                thatch * dice.Between(0.85f, 1.2f), normal, PI / 2 + 0.15f * dice.Sway());
        }
        shape.Spin(new(0, eave + rise - 0.06f, 0), [(0.15f, 0), (0.06f, 0.1f), (0.08f, 0.17f), (0, 0.18f)], 9, thatch * 0.8f);
    }

    /// <summary>A water wheel, which stands in the water at a bank.</summary>
    [Prop("waterwheel", Kinds = 1, Room = 0.6f)]
    public static Shape WaterWheel(Dice dice, int kind)
    {
        const int spokes = 12;
        var shape = new Shape();
        var hub = new Vector3(0, 0.42f, 0);
        // The position i counts spokes and may run past the last one: 12 falls on 0 again, which
        // closes the rim.
        Vector3 Rim(float i, float z, float radius) =>
            hub + new Vector3(radius * Cos(Tau * i / spokes), radius * Sin(Tau * i / spokes), z);
        for (int i = 0; i < spokes; i++)
        {
            foreach (float z in (float[])[-0.12f, 0.12f])
            {
                // Subtracting the hub leaves a direction without depth, so both spokes of a pair
                // stay in their own plane.
                Pole(shape, hub with { Z = z }, Rim(i, 0, 0.6f) - hub, Wood * 1.2f);
                Pole(shape, Rim(i, z, 0.5f), Rim(i + 1, z, 0.5f) - Rim(i, z, 0.5f), Wood * 1.35f);
            }
            shape.Quad(Rim(i, -0.12f, 0.48f), Rim(i, 0.12f, 0.48f), Rim(i, 0.12f, 0.64f), Rim(i, -0.12f, 0.64f), cane);
        }
        shape.Plate(hub with { Z = -0.15f }, -Vector3.UnitZ, 0.09f, WoodDark);
        // The two legs meet at height 0.45, just over the hub at 0.42.
        foreach (int side in (int[])[-1, 1]) Pole(shape, new(side * 0.3f, -0.2f, -0.2f), new(side * -0.3f, 0.65f, 0), WoodDark);
        return shape;
    }

    /// <summary>A gate of planks between two stone piers, and the windlass that lifts it. It stands at the rim of a pond.</summary>
    [Prop("sluice", Kinds = 1, Room = 0.8f)]
    public static Shape Sluice(Dice dice, int kind)
    {
        var shape = new Shape();
        foreach (int side in (int[])[-1, 1])
        {
            shape.Box(new(side * 0.62f, -0.2f, 0), new(0.34f, 0.62f, 0.5f), Stone, Finish.Stone);
            shape.Box(new(side * 0.62f, 0.42f, 0), new(0.4f, 0.06f, 0.56f), Stone * 1.1f, Finish.Stone);
            shape.Box(new(side * 0.5f, 0.4f, 0), new(0.09f, 0.62f, 0.09f), WoodDark);
        }
        for (int i = 0; i < 8; i++)
            shape.Box(new(-0.4f + 0.114f * i, -0.2f, -0.02f), new(0.105f, 0.72f, 0.06f), Wood * dice.Between(1, 1.3f));
        shape.Box(new(0, 0.3f, -0.06f), new(0.9f, 0.06f, 0.03f), WoodDark);
        shape.Box(new(0, 1, 0), new(1.2f, 0.09f, 0.12f), WoodDark * 1.1f);
        Pole(shape, new(-0.5f, 0.82f, 0), new(1, 0, 0), Wood * 1.3f);
        foreach (float x in (float[])[-0.2f, 0.2f]) Pole(shape, new(x, 0.45f, -0.02f), new(0, 0.4f, 0), Hex(0xd8c49a));
        // Each bar runs through the axle from one side to the other, so three bars make six
        // handles.
        for (int i = 0; i < 3; i++) Pole(shape, new Vector3(0.56f, 0.82f, 0) - Spoke(i), 2 * Spoke(i), Wood * 1.4f);
        return shape;

        static Vector3 Spoke(int i) => new(0, 0.2f * Cos(PI * i / 3), 0.2f * Sin(PI * i / 3));
    }

    [Prop("raft", Kinds = 1, Room = 0.6f, Floats = true)]
    public static Shape Raft(Dice dice, int kind)
    {
        var shape = new Shape();
        for (int i = 0; i < 9; i++)
            Pole(shape, new(-0.6f + 0.04f * dice.Sway(), 0.02f, -0.2f + 0.05f * i), new(1.2f, 0, 0),
                cane * dice.Between(0.9f, 1.15f));
        foreach (float x in (float[])[-0.42f, 0.42f]) Pole(shape, new(x, 0.05f, -0.24f), new(0, 0, 0.48f), WoodDark);
        shape.Add(Market.Crate(dice, 0), new(-0.15f, 0.04f, 0), 0.3f, 0.7f);
        return shape;
    }

    /// <summary>
    /// Here along is the way from the start to the end, not the end point itself.
    /// </summary>
    static void Pole(Shape shape, Vector3 from, Vector3 along, Vector3 colour) =>
        shape.Tube([from, from + along], _ => 0.024f, 6, (_, _) => colour);
}
