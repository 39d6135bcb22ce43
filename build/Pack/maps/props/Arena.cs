/*
 * Builds the props of a fighting ground from boxes, tubes, plates and quads. Each method marked
 * Prop starts an empty Shape, adds parts in the prop's own coordinates, with y up and the ground
 * at 0, and returns it. Stand passes its shape on to Canopy, which adds the cloth to that same
 * object. Nothing is kept between calls.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Seats, drums and weapons around a fighting ground.</summary>
static class Arena
{
    /// <summary>Stone tiers for spectators under a striped cloth.</summary>
    [Prop("stand", Kinds = 2, Room = 1.1f)]
    public static Shape Stand(Dice dice, int kind)
    {
        const float width = 2.2f;
        var shape = new Shape();
        var cloth = kind == 0 ? Hex(0xd8503c) : Hex(0x3d8ea6);
        for (int tier = 0; tier < 3; tier++)
        {
            // The tiers lie at z -0.36, 0 and 0.36 with tops at 0.18, 0.38 and 0.58. Their depth
            // equals the step of 0.36, so they touch without gaps.
            float z = 0.36f * tier - 0.36f, height = 0.18f + 0.2f * tier;
            shape.Box(new(0, 0, z), new(width, height, 0.36f), Stone * (0.98f + 0.03f * tier), Finish.Stone);
            for (int seat = 0; seat < 6; seat++)
                shape.Box(new((seat - 2.5f) * 0.34f, height, z), new(0.26f, 0.035f, 0.22f),
                    (seat + tier) % 2 == 0 ? cloth : Hex(0xfbeed0));
        }
        foreach (int side in (int[])[-1, 1])
        {
            shape.Box(new(side * (width / 2 + 0.06f), 0, 0), new(0.12f, 0.7f, 1.1f), Stone * 1.05f, Finish.Stone);
            shape.Box(new(side * (width / 2 + 0.06f), 0.7f, 0.48f), new(0.05f, 0.95f, 0.05f), Wood);
            shape.Box(new(side * (width / 2 + 0.06f), 0.7f, -0.1f), new(0.05f, 0.75f, 0.05f), Wood);
        }
        // The extra 0.3 carries the cloth past the side walls, whose outer faces lie at x 1.22
        // against the cloth's 1.25.
        Canopy(shape, width + 0.3f, cloth);
        return shape;
    }

    /// <summary>A war drum on its frame.</summary>
    [Prop("drum", Kinds = 1, Room = 0.4f)]
    public static Shape Drum(Dice dice, int kind)
    {
        var shape = new Shape();
        Vector3 centre = new(0, 0.52f, 0);
        // The two end rings get radius 0.29 and the inner ones 0.34, which gives the drum its
        // belly. The test compares part with 0 and 1 exactly, so the ends must arrive as just
        // those values.
        shape.Tube([centre + new Vector3(0, 0, -0.24f), centre + new Vector3(0, 0, -0.1f),
            centre + new Vector3(0, 0, 0.1f), centre + new Vector3(0, 0, 0.24f)],
            part => part is 0 or 1 ? 0.29f : 0.34f, 20, (_, angle) => Red * (0.94f + 0.06f * Sin(angle * 10)));
        shape.Plate(centre + new Vector3(0, 0, -0.25f), -Vector3.UnitZ, 0.28f, Hex(0xf0dcb4));
        // The spot lies 0.003 in front of the skin, because two faces in one plane would flicker.
        shape.Plate(centre + new Vector3(0, 0, -0.253f), -Vector3.UnitZ, 0.09f, Red, Finish.Flat);
        for (int i = 0; i < 16; i++)
        {
            float angle = Tau * i / 16;
            // A box stands on the point it is given, so half the stud's height is taken off to
            // centre it on the circle.
            shape.Box(centre + new Vector3(0.29f * Cos(angle), 0.29f * Sin(angle) - 0.015f, -0.24f),
                new(0.03f, 0.03f, 0.03f), Gold);
        }
        foreach (int side in (int[])[-1, 1])
        {
            shape.Box(new(side * 0.4f, 0, 0), new(0.07f, 0.78f, 0.07f), WoodDark);
            shape.Box(new(side * 0.4f, 0, 0), new(0.1f, 0.06f, 0.6f), WoodDark);
        }
        shape.Box(new(0, 0.14f, 0), new(0.8f, 0.06f, 0.06f), WoodDark);
        return shape;
    }

    /// <summary>Spears and halberds leaning in a rack.</summary>
    [Prop("weapons", Kinds = 1, Room = 0.4f)]
    public static Shape Weapons(Dice dice, int kind)
    {
        var shape = new Shape();
        foreach (int side in (int[])[-1, 1]) shape.Box(new(side * 0.36f, 0, 0), new(0.05f, 0.5f, 0.24f), Wood);
        foreach (float up in (float[])[0.14f, 0.42f])
            shape.Box(new(0, up, -0.04f), new(0.78f, 0.04f, 0.05f), Wood * 1.15f);
        for (int i = 0; i < 5; i++)
        {
            float x = -0.26f + 0.13f * i, height = dice.Between(0.8f, 1.05f);
            // The colour function captures the loop variable i, which the passes share, so it
            // picks the right colour only while Tube calls it before the loop moves on.
            shape.Tube([new(x, 0.02f, -0.12f), new(x, height, 0.04f)], _ => 0.012f, 6,
                (_, _) => i % 2 == 0 ? Red : WoodDark);
            shape.Tube([new(x, height, 0.04f), new(x, height + 0.08f, 0.05f), new(x, height + 0.2f, 0.07f)],
                part => part == 0 ? 0.015f : 0.034f * (1 - part) + 0.002f, 4,
                (_, _) => Hex(0xd5dde2), Finish.Glaze);
        }
        return shape;
    }

    static void Canopy(Shape shape, float width, Vector3 cloth)
    {
        const int stripes = 12;
        for (int i = 0; i < stripes; i++)
        {
            float left = width * (i / (float)stripes - 0.5f), right = left + width / stripes;
            var colour = i % 2 == 0 ? cloth : Hex(0xfbeed0);
            // The cloth climbs 0.24 over a depth of 0.82, and (0, 0.82, -0.24) is at right angles
            // to that slope. If you change the corner heights or depths, change the normal with
            // them.
            shape.Quad(new(left, 1.42f, -0.2f), new(right, 1.42f, -0.2f), new(right, 1.66f, 0.62f),
                new(left, 1.66f, 0.62f), colour, Finish.Matte, Vector3.Normalize(new(0, 0.82f, -0.24f)));
            shape.Quad(new(left, 1.33f, -0.21f), new(right, 1.33f, -0.21f), new(right, 1.42f, -0.2f),
                new(left, 1.42f, -0.2f), colour * 0.88f, Finish.Matte, -Vector3.UnitZ);
        }
    }
}
