/*
 * Builds walkable stone platforms centred on the origin, with the floor's top exactly at the given
 * height. Raised does the work for both sizes: Body lays the block, Stairs lead down from the
 * front edge at negative z, and Rail sets balustrades around the floor. Stone tones depend on the
 * place of a block or step, not on the dice.
 */
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Raised stone floors with stairs towards the viewer. In a layout, a prop on a terrace needs `up` = the terrace's height.</summary>
static class Terraces
{
    /// <summary>
    /// The floor lies at 0.45, and the eight steps reach 8 * 0.13 = 1.04 beyond the front edge.
    /// </summary>
    [Prop("terrace", Kinds = 1, Room = 3)]
    public static Shape Terrace(Dice dice, int kind) => Raised(7, 5, 0.45f, 1.8f);

    /// <summary>
    /// The lower floor at 0.3 gives five steps, which reach 0.65 beyond the front edge.
    /// </summary>
    [Prop("smallterrace", Kinds = 1, Room = 2)]
    public static Shape SmallTerrace(Dice dice, int kind) => Raised(4, 3.2f, 0.3f, 1.2f);

    static Shape Raised(float width, float depth, float height, float stairs)
    {
        var shape = new Shape();
        Body(shape, width, depth, height);
        Stairs(shape, new(0, height, -depth / 2), stairs);
        // The rails stand 0.1 inside the edge. The front one is split to leave the stairs free,
        // and the back has none.
        float left = -width / 2 + 0.1f, front = -depth / 2 + 0.1f, beside = stairs / 2 + 0.05f;
        Rail(shape, new(left, height, front), new(-beside, height, front));
        Rail(shape, new(beside, height, front), new(-left, height, front));
        Rail(shape, new(left, height, front), new(left, height, -front));
        Rail(shape, new(-left, height, front), new(-left, height, -front));
        return shape;
    }

    /// <summary>The body of a terrace: a moulded foot, a wall of large blocks and a floor of square slabs.</summary>
    static void Body(Shape shape, float width, float depth, float height)
    {
        shape.Box(default, new(width + 0.16f, 0.1f, depth + 0.16f), StoneDark * 1.15f, Finish.Stone);
        // The core stops 0.01 below the floor's top, so the gaps between the slabs show it as
        // sunken joints.
        shape.Box(default, new(width, height - 0.01f, depth), Stone * 0.94f, Finish.Stone);
        // Only the front gets separate blocks. The count is rounded down and the width then shared
        // out evenly: 7 / 0.5 gives 14 blocks. Their height is height - 0.21, so a terrace must be
        // higher than that.
        int blocks = (int)(width / 0.5f);
        for (int i = 0; i < blocks; i++)
            shape.Box(new(width * ((i + 0.5f) / blocks - 0.5f), 0.12f, -depth / 2),
                new(width / blocks - 0.03f, height - 0.21f, 0.03f),
                Stone * (0.98f + 0.06f * Noise.Speck(i, 1, 5)), Finish.Stone);
        // Rounding down makes slabs a little over 0.4 rather than leaving a strip bare: a width of
        // 7 gives 17 slabs of about 0.41.
        int across = (int)(width / 0.4f), away = (int)(depth / 0.4f);
        for (int j = 0; j < away; j++)
            for (int i = 0; i < across; i++)
                shape.Box(new(width * ((i + 0.5f) / across - 0.5f), height - 0.05f, depth * ((j + 0.5f) / away - 0.5f)),
                    new(width / across - 0.014f, 0.05f, depth / away - 0.022f),
                    Stone * (1 + 0.07f * Noise.Speck(i, j, 9)), Finish.Deck);
    }

    /// <summary>Stairs that are shallow enough to be walked up.</summary>
    static void Stairs(Shape shape, Vector3 top, float width)
    {
        const float run = 0.13f;
        // The floor itself is the last rise, so count steps make count + 1 equal rises. For a
        // height of 0.45 that is 8 steps and rises of 0.05, with treads from 0.4 down to 0.05.
        int count = (int)(top.Y / 0.055f);
        for (int i = 1; i <= count; i++)
            shape.Box(new(0, 0, top.Z - run * (i - 0.5f)), new(width, top.Y * (1 - i / (count + 1f)), run),
                Stone * (i % 2 == 0 ? 1.03f : 1.07f), Finish.Deck);
        // Each cheek block is one rise plus 0.05 higher than the tread beside it, so the sides
        // step down along with the stairs.
        foreach (int side in (int[])[-1, 1])
            for (int i = 1; i <= count; i++)
                shape.Box(new(side * (width / 2 + 0.06f), 0, top.Z - run * (i - 0.5f)),
                    new(0.12f, top.Y * (1 - (i - 1) / (count + 1f)) + 0.05f, run), Stone * 1.1f, Finish.Stone);
    }

    /// <summary>
    /// One balustrade piece is built and then added repeatedly along the line. Balustrade draws
    /// nothing from the dice, so the seed has no effect on it.
    /// </summary>
    static void Rail(Shape shape, Vector3 from, Vector3 to)
    {
        var piece = Walls.Balustrade(new Dice(1), 0);
        var line = to - from;
        // The count is rounded to whole pieces of 0.5 and size makes up the difference: a line of
        // 2.45 takes 5 pieces at 0.98. The lower limit of 1 avoids dividing by zero on a short
        // line.
        int count = Math.Max(1, (int)MathF.Round(line.Length() / 0.5f));
        float turn = MathF.Atan2(-line.Z, line.X), size = line.Length() / count / 0.5f;
        for (int i = 0; i < count; i++) shape.Add(piece, from + line * ((i + 0.5f) / count), turn, size);
    }
}
