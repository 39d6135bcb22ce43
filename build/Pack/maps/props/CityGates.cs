/*
 * Builds a city gate from the ground up: two brick piers, the arch between them, a slab with
 * battlements, a guard house and a name board. CityGate creates the shape and its helpers add to
 * it. They line up through the shared constants, so a change to one of these moves several parts.
 * The front faces -Z.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>The way through a city wall, under a guard house.</summary>
static class CityGates
{
    /// <summary>
    /// The piers share what the passage leaves: (3.6 - 1.3) / 2 = 1.15 each. The arch value is the
    /// height of its crown, which must stay below height.
    /// </summary>
    const float width = 3.6f, depth = 1.5f, height = 1.3f, passage = 1.3f, arch = 0.95f;

    [Prop("citygate", Kinds = 1, Room = 1.9f)]
    public static Shape CityGate(Dice dice, int kind)
    {
        var shape = new Shape();
        foreach (int side in (int[])[-1, 1]) Pier(shape, dice, side);
        Arch(shape);
        // This slab is 0.07 thick, and the battlements and the guard house add the same 0.07 to
        // stand on it.
        shape.Box(new(0, height, 0), new(width + 0.1f, 0.07f, depth + 0.1f), Stone * 1.05f, Finish.Stone);
        Battlements(shape);
        GuardHouse(shape);
        Board(shape, new(0, arch + 0.13f, -depth / 2 - 0.03f));
        return shape;
    }

    static void Pier(Shape shape, Dice dice, int side)
    {
        float wide = (width - passage) / 2, middle = side * (passage + wide) / 2;
        shape.Box(new(middle, 0, 0), new(wide + 0.06f, 0.14f, depth + 0.14f), StoneDark * 1.1f, Finish.Stone);
        shape.Box(new(middle, 0.1f, 0), new(wide, height - 0.1f, depth), StoneDark * 0.8f, Finish.Stone);
        const int courses = 7, bricks = 3;
        float high = (height - 0.14f) / courses;
        // Bricks are 0.01 smaller than their cells and stand 0.01 out from the core at front and
        // back, so the darker core shows as joints. One brick runs through the full depth.
        for (int row = 0; row < courses; row++)
            for (int i = 0; i < bricks; i++)
                shape.Box(new(middle + wide * ((i + 0.5f) / bricks - 0.5f), 0.14f + row * high, 0),
                    new(wide / bricks - 0.01f, high - 0.01f, depth + 0.02f),
                    Hex(0xa9a4a6) * dice.Between(0.93f, 1.06f), Finish.Stone);
        shape.Add(Lanterns.Paper(1.1f), new(side * (passage / 2 + 0.16f), arch + 0.02f, -depth / 2 - 0.12f));
    }

    /// <summary>The arch of a gate: wedges of stone around the opening, and the dark ceiling behind them.</summary>
    static void Arch(Shape shape)
    {
        const int wedges = 9;
        // The opening is half an ellipse, flattened to 0.55. It springs at 0.95 - 0.65 * 0.55 =
        // 0.59, which puts the crown exactly at arch.
        float radius = passage / 2, spring = arch - radius * 0.55f;
        for (int i = 0; i < wedges; i++)
        {
            float from = PI * i / wedges, to = PI * (i + 1) / wedges;
            Vector3 At(float angle, float r) => new(r * Cos(angle), spring + r * 0.55f * Sin(angle),
                -depth / 2 - 0.025f);
            // Keeps the x of a point on the arch but lifts it to the wall's top, so the quads fill
            // the wall above the opening.
            Vector3 Top(float angle) => At(angle, radius) with { Y = height };
            shape.Quad(At(from, radius), At(to, radius), Top(to), Top(from), Hex(0xa9a4a6) * 0.97f, Finish.Stone,
                -Vector3.UnitZ);
            // Brings the ring of wedges in front of the wall face, which it would otherwise share
            // a plane with.
            var near = new Vector3(0, 0, -0.02f);
            shape.Quad(At(from, radius) + near, At(to, radius) + near, At(to, radius + 0.12f) + near,
                At(from, radius + 0.12f) + near,
                Stone * (i % 2 == 0 ? 1.08f : 1), Finish.Stone, -Vector3.UnitZ);
            var back = new Vector3(0, 0, depth);
            shape.Quad(At(from, radius), At(to, radius), At(to, radius) + back, At(from, radius) + back,
                StoneDark * 0.6f, Finish.Stone, -Vector3.UnitY);
        }
    }

    static void Battlements(Shape shape)
    {
        // The blocks stand 0.33 apart and are 0.19 wide, which leaves gaps of about 0.14.
        for (int i = 0; i < 11; i++)
            foreach (int side in (int[])[-1, 1])
                shape.Box(new(width * ((i + 0.5f) / 11 - 0.5f), height + 0.07f, side * (depth / 2 - 0.02f)),
                    new(0.19f, 0.15f, 0.1f), Stone, Finish.Stone);
    }

    static void GuardHouse(Shape shape)
    {
        const float wide = 2.5f, deep = 0.8f, floor = height + 0.07f, storey = 0.55f;
        shape.Box(new(0, floor, 0), new(wide - 0.2f, storey, deep - 0.2f), Plaster);
        // The middle one of the five is the door.
        for (int i = 0; i < 5; i++)
            Joinery.Window(shape, new((i - 2) * 0.44f, floor + 0.14f, -deep / 2 + 0.08f), 0.34f, 0.32f, door: i == 2);
        for (int i = 0; i < 6; i++) Joinery.Column(shape, new((i - 2.5f) * 0.46f, floor, -deep / 2), storey, 0.034f);
        Joinery.Beams(shape, new(-wide / 2, floor + storey - 0.05f, -deep / 2),
            new(wide / 2, floor + storey - 0.05f, -deep / 2));
        Roofs.House(shape, new(0, floor + storey + 0.1f, 0), new(wide / 2 + 0.28f, deep / 2 + 0.3f), wide / 2 - 0.2f,
            0.62f, new(0.2f, 0.05f), RoofTeal);
    }

    static void Board(Shape shape, Vector3 at)
    {
        shape.Box(at, new(0.66f, 0.24f, 0.03f), Gold);
        // The dark panel is smaller and sits 0.01 further forward, so the gold shows as a rim of
        // about 0.03. The writing lies another 0.003 in front of it.
        shape.Box(at + new Vector3(0, 0.025f, -0.01f), new(0.6f, 0.19f, 0.03f), Ink);
        Writing.Add(shape, "青岚城", at + new Vector3(0, 0.12f, -0.028f), new(0.18f, 0, 0), 0.17f, Gold);
    }
}
