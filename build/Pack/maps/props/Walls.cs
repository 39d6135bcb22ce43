/*
 * Builds wall, fence and rail pieces centred on x = 0, whose long parts fill their Length exactly
 * so that a row shows no gaps. Repeated parts such as battlements and posts are spaced so that
 * their rhythm carries on over the joint. CityWall gets its brickwork from Courses and GardenWall
 * its tiles from Roof, and both pass on the heights these must meet. Changing a length in the code
 * means changing Length in its Prop too.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Pieces that rows join end to end: walls, fences, balustrades.</summary>
static class Walls
{
    static readonly Vector3 brick = Hex(0xa9a4a6), coping = Hex(0x4a7f88);

    /// <summary>The wall around a city, with a walk and battlements on top.</summary>
    [Prop("citywall", Length = 1, Room = 0.6f)]
    public static Shape CityWall(Dice dice, int kind)
    {
        const float height = 1.0f, thick = 0.5f;
        var shape = new Shape();
        shape.Box(default, new(1, 0.16f, thick + 0.16f), StoneDark * 1.1f, Finish.Stone);
        Courses(shape, dice, thick, 0.16f, height);
        shape.Box(new(0, height, 0), new(1, 0.05f, thick + 0.08f), Stone * 1.05f, Finish.Stone);
        // Each battlement is 0.15 wide at a spacing of 0.25, which leaves gaps of 0.1. Half a gap
        // remains at either end, so two joined pieces make a full one.
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 4; i++)
                shape.Box(new(-0.375f + 0.25f * i, height + 0.05f, side * (thick / 2 - 0.02f)),
                    new(0.15f, 0.14f, 0.09f), Stone * 0.98f, Finish.Stone);
        return shape;
    }

    /// <summary>A white garden wall under a ridge of tiles, with a latticed window in every other piece.</summary>
    [Prop("gardenwall", Length = 1, Kinds = 2, Room = 0.35f)]
    public static Shape GardenWall(Dice dice, int kind)
    {
        const float height = 0.62f;
        var shape = new Shape();
        shape.Box(default, new(1, 0.1f, 0.18f), StoneDark * 1.15f, Finish.Stone);
        shape.Box(new(0, 0.1f, 0), new(1, height - 0.1f, 0.13f), Plaster);
        // The window is only laid on the front, not cut through: a dark panel stands out to -0.075
        // and the bars to -0.08, just enough to show before it.
        if (kind == 1)
        {
            shape.Box(new(0, 0.24f, -0.06f), new(0.3f, 0.26f, 0.03f), StoneDark);
            for (int i = -1; i <= 1; i++)
            {
                shape.Box(new(i * 0.08f, 0.26f, -0.075f), new(0.02f, 0.22f, 0.01f), Plaster);
                shape.Box(new(0, 0.36f + i * 0.07f, -0.075f), new(0.26f, 0.02f, 0.01f), Plaster);
            }
        }
        Roof(shape, height);
        return shape;
    }

    /// <summary>
    /// Posts stand at -0.375 to 0.375, so the distance to the first post of the next piece is again
    /// 0.25. The rails run the whole length and meet there.
    /// </summary>
    [Prop("fence", Length = 1, Kinds = 1, Room = 0.2f)]
    public static Shape Fence(Dice dice, int kind)
    {
        var shape = new Shape();
        for (int i = 0; i < 4; i++) shape.Box(new(-0.375f + 0.25f * i, 0, 0), new(0.04f, 0.27f, 0.04f), Wood);
        foreach (float up in (float[])[0.09f, 0.2f]) shape.Box(new(0, up, 0), new(1, 0.03f, 0.02f), Wood * 1.15f);
        return shape;
    }

    /// <summary>A low stone rail for terraces and banks.</summary>
    [Prop("balustrade", Length = 0.5f, Kinds = 1, Room = 0.15f)]
    public static Shape Balustrade(Dice dice, int kind)
    {
        var shape = new Shape();
        shape.Box(default, new(0.5f, 0.05f, 0.09f), Stone, Finish.Stone);
        shape.Box(new(0, 0.05f, 0), new(0.42f, 0.1f, 0.035f), Stone * 1.04f, Finish.Stone);
        shape.Box(new(0, 0.15f, 0), new(0.5f, 0.035f, 0.07f), Stone * 1.1f, Finish.Stone);
        // The only post stands on the left joint, half over the edge, and the next piece brings
        // the one for the right end. A post at both ends would double up at each joint.
        shape.Box(new(-0.25f, 0, 0), new(0.075f, 0.24f, 0.085f), Stone * 1.08f, Finish.Stone);
        shape.Spin(new(-0.25f, 0.24f, 0), [(0.025f, 0), (0.042f, 0.03f), (0.03f, 0.065f), (0, 0.085f)], 8,
            Stone * 1.1f, Finish.Stone);
        return shape;
    }

    /// <summary>Rows of large bricks in slightly different tones.</summary>
    static void Courses(Shape shape, Dice dice, float thick, float from, float to)
    {
        const int courses = 6, bricks = 3;
        // The range is split into six equal rows. For the city wall, from 0.16 to 1, each row is
        // 0.14 high.
        float high = (to - from) / courses;
        for (int row = 0; row < courses; row++)
            for (int i = 0; i < bricks; i++)
            {
                // Lower rows are thicker, from 0.55 at the foot to about 0.508 at the top for a
                // thickness of 0.5, so the wall slopes back slightly.
                float width = 1f / bricks, lean = thick + 0.05f * (courses - row) / courses;
                shape.Box(new((i + 0.5f) * width - 0.5f, from + row * high, 0),
                    new(width - 0.008f, high - 0.008f, lean), brick * dice.Between(0.93f, 1.06f), Finish.Stone);
            }
        // This dark core is thinner than any row of bricks, so it shows only through the joints of
        // 0.008, as mortar.
        shape.Box(new(0, from, 0), new(0.98f, to - from, thick - 0.02f), StoneDark * 0.75f, Finish.Stone);
    }

    /// <summary>Short tiles that fall to both sides of a ridge.</summary>
    static void Roof(Shape shape, float up)
    {
        // Tubes of radius 0.045 lie 1/12, about 0.083, apart, so neighbours overlap and close the
        // roof. Each falls from the ridge at up + 0.11 to the eave at up + 0.015.
        const int tiles = 12;
        const float half = 0.17f, rise = 0.11f;
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < tiles; i++)
            {
                float left = i / (float)tiles - 0.5f, right = left + 1f / tiles;
                // side goes into the noise as well, so the two slopes don't repeat the same
                // pattern of tones.
                var colour = coping * (0.92f + 0.16f * Noise.Speck(i, side, 3));
                shape.Tube([new((left + right) / 2, up + rise, 0), new((left + right) / 2, up + 0.015f, side * half)],
                    _ => 0.045f, 6, (_, _) => colour, Finish.Glaze);
            }
        shape.Box(new(0, up - 0.02f, 0), new(1, 0.035f, 0.26f), RedDark);
        // The ridge beam covers the upper ends, where the tiles of both sides meet.
        shape.Box(new(0, up + rise + 0.015f, 0), new(1, 0.05f, 0.06f), Ridge);
    }
}
