/*
 * Builds the lion, stele, censer and well as Shape meshes, each put together in its own Prop
 * method from boxes, tubes and spun profiles and then returned. The front of a prop faces negative
 * z, so faces and written signs sit on that side. Lion hands the head to Head, and both make their
 * rounded stone parts with Ball, which writes vertices and triangles itself. Stele fills its slab
 * through Sign. Parts are placed by absolute heights that overlap slightly, so moving one usually
 * means moving its neighbours too.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Carved stone and bronze: lions, steles, incense burners, wells.</summary>
static class Statues
{
    /// <summary>
    /// Ball paints with pale, so its tone argument can only lighten or darken that one stone
    /// colour.
    /// </summary>
    static readonly Vector3 bronze = Hex(0x8f7a4a), pale = Stone * 1.06f;

    /// <summary>A sitting guardian lion; kind 1 looks the other way.</summary>
    [Prop("lion", Kinds = 2, Room = 0.3f)]
    public static Shape Lion(Dice dice, int kind)
    {
        var shape = new Shape();
        // Only the head and muzzle use side, so both kinds share one symmetrical body. The head
        // moves 0.04 aside and the face a further 0.035, which reads as a turned look.
        float side = kind == 0 ? 1 : -1;
        shape.Box(default, new(0.44f, 0.1f, 0.44f), StoneDark * 1.2f, Finish.Stone);
        shape.Box(new(0, 0.1f, 0), new(0.36f, 0.16f, 0.36f), Stone, Finish.Stone, 0, 0.94f);
        // The haunches reach down to 0.38 - 0.14 = 0.24, a little below the plinth's top at 0.26,
        // so no gap shows under the lion.
        Ball(shape, new(0, 0.38f, 0.06f), new(0.12f, 0.14f, 0.13f));
        Ball(shape, new(0, 0.46f, -0.02f), new(0.11f, 0.15f, 0.1f));
        foreach (int leg in (int[])[-1, 1])
        {
            shape.Tube([new(leg * 0.07f, 0.46f, -0.08f), new(leg * 0.075f, 0.27f, -0.12f)], _ => 0.04f, 8,
                (_, _) => pale, Finish.Stone);
            Ball(shape, new(leg * 0.075f, 0.285f, -0.14f), new(0.045f, 0.03f, 0.055f));
        }
        Head(shape, new(side * 0.04f, 0.66f, -0.07f), side);
        return shape;
    }

    /// <summary>The lion's head: curly mane, heavy brows, bulging eyes and a broad muzzle.</summary>
    static void Head(Shape shape, Vector3 at, float side)
    {
        Ball(shape, at, new(0.115f, 0.105f, 0.1f));
        for (int ring = 0; ring < 2; ring++)
            for (int i = 0; i < 12; i++)
            {
                // Twelve curls stand 30 degrees apart. The second ring is turned by half a step,
                // 15 degrees, so its curls fill the gaps of the first, slightly wider and further
                // back.
                float angle = Tau * (i + 0.5f * ring) / 12, radius = 0.115f + 0.012f * ring;
                Ball(shape, at + new Vector3(radius * Cos(angle), radius * Sin(angle), 0.03f + 0.055f * ring),
                    new(0.033f, 0.033f, 0.033f), 0.92f);
            }
        // The muzzle, mouth, nose, eyes and brows are all placed from this point, so they move
        // together when the head turns to the other side.
        var face = at + new Vector3(side * 0.035f, 0, -0.085f);
        Ball(shape, face + new Vector3(0, -0.035f, -0.01f), new(0.075f, 0.038f, 0.045f), 1.04f);
        shape.Box(face + new Vector3(0, -0.066f, -0.052f), new(0.1f, 0.012f, 0.012f), StoneDark * 0.6f, Finish.Flat);
        Ball(shape, face + new Vector3(0, -0.008f, -0.045f), new(0.024f, 0.016f, 0.014f), 0.7f);
        foreach (int eye in (int[])[-1, 1])
        {
            Ball(shape, face + new Vector3(eye * 0.046f, 0.026f, -0.008f), new(0.024f, 0.022f, 0.02f), 1.1f);
            // The pupil's front lies at -0.033, just ahead of the eyeball's front at -0.028. Set
            // further back, it would vanish inside the ball.
            shape.Box(face + new Vector3(eye * 0.046f, 0.014f, -0.03f), new(0.016f, 0.018f, 0.006f), StoneDark * 0.45f,
                Finish.Flat);
            Ball(shape, face + new Vector3(eye * 0.046f, 0.056f, -0.008f), new(0.034f, 0.013f, 0.02f), 0.85f);
        }
    }

    /// <summary>A tall stone with carved lines, on the back of a stone block.</summary>
    [Prop("stele", Kinds = 2, Room = 0.25f)]
    public static Shape Stele(Dice dice, int kind)
    {
        var shape = new Shape();
        shape.Box(default, new(0.5f, 0.14f, 0.34f), StoneDark * 1.15f, Finish.Stone, 0, 0.9f);
        shape.Box(new(0, 0.14f, 0), new(0.32f, 0.72f, 0.11f), Stone * 0.96f, Finish.Stone, 0, 0.95f);
        shape.Box(new(0, 0.86f, 0), new(0.38f, 0.11f, 0.15f), Stone * 1.06f, Finish.Stone, 0, 0.7f);
        // Three columns of six signs stand at -0.06, just ahead of the slab's front at -0.055. The
        // top row starts at 0.22 + 0.095 * 5 = 0.695 and ends below the cap at 0.86.
        for (int column = 0; column < 3; column++)
            for (int i = 0; i < 6; i++)
                Sign(shape, dice, new(-0.08f + 0.08f * column, 0.22f + 0.095f * i, -0.06f),
                    kind == 0 ? StoneDark * 0.7f : RedDark);
        return shape;
    }

    /// <summary>A few strokes that read as a written sign.</summary>
    static void Sign(Shape shape, Dice dice, Vector3 foot, Vector3 colour)
    {
        // The upright stroke is drawn without a roll, so a sign is never empty even when its three
        // bars are all left out.
        shape.Box(foot + new Vector3(0.008f * dice.Sway(), 0, 0), new(0.01f, 0.066f, 0.006f), colour);
        // A bar that is left out draws no width from the dice, so the number of draws differs from
        // sign to sign. Changing the chance also alters the signs that follow.
        for (int i = 0; i < 3; i++)
            if (dice.Roll() < 0.8f)
                shape.Box(foot + new Vector3(0, 0.004f + 0.025f * i, 0),
                new(dice.Between(0.025f, 0.055f), 0.01f, 0.006f), colour);
    }

    /// <summary>The bronze incense burner before a temple.</summary>
    [Prop("censer", Kinds = 1, Room = 0.35f)]
    public static Shape Censer(Dice dice, int kind)
    {
        var shape = new Shape();
        shape.Spin(default, [(0.3f, 0), (0.3f, 0.06f), (0.26f, 0.08f), (0, 0.08f)], 8, Stone, Finish.Stone);
        for (int i = 0; i < 3; i++)
        {
            // The quarter turn puts the first leg at the back and the other two at the front left
            // and right. Each leg leans inwards and ends inside the bowl.
            float angle = PI / 2 + Tau * i / 3;
            shape.Tube([new(0.16f * Cos(angle), 0.08f, 0.16f * Sin(angle)),
                new(0.13f * Cos(angle), 0.26f, 0.13f * Sin(angle))], _ => 0.032f, 7, (_, _) => bronze, Finish.Glaze);
        }
        // The profile climbs the outside to the rim, then turns back inwards to radius 0. That
        // last stretch closes the bowl with a surface at 0.22 + 0.2 = 0.42.
        shape.Spin(new(0, 0.22f, 0), [(0.1f, 0), (0.2f, 0.05f), (0.23f, 0.14f), (0.2f, 0.2f), (0.24f, 0.24f),
            (0.2f, 0.24f), (0.18f, 0.21f), (0, 0.2f)], 18, bronze * 1.1f, Finish.Glaze);
        foreach (int side in (int[])[-1, 1])
            shape.Tube([new(side * 0.2f, 0.44f, 0), new(side * 0.27f, 0.5f, 0), new(side * 0.27f, 0.58f, 0),
                new(side * 0.2f, 0.6f, 0)], _ => 0.02f, 6, (_, _) => bronze * 1.2f, Finish.Glaze);
        for (int i = 0; i < 7; i++)
        {
            // The sticks start at 0.42, the height of the bowl's inner surface, so this number
            // must follow any change to the bowl.
            var foot = new Vector3(dice.Sway() * 0.12f, 0.42f, dice.Sway() * 0.1f);
            shape.Box(foot, new(0.012f, 0.16f, 0.012f), Hex(0xb8563a));
            shape.Box(foot + new Vector3(0, 0.16f, 0), new(0.016f, 0.02f, 0.016f), Hex(0xffb45a), Finish.Glow);
        }
        return shape;
    }

    /// <summary>A roofed draw well.</summary>
    [Prop("well", Kinds = 1, Room = 0.4f)]
    public static Shape Well(Dice dice, int kind)
    {
        var shape = new Shape();
        shape.Spin(default, [(0.42f, 0), (0.42f, 0.05f), (0.3f, 0.05f)], 8, Stone * 0.95f, Finish.Stone);
        // The profile goes up the outside, over the lip and down the inside to 0.2, where it stays
        // open. The water disc must lie above that end and be as wide as the shaft, 0.19, to hide
        // it.
        shape.Spin(default, [(0.27f, 0.05f), (0.25f, 0.3f), (0.28f, 0.3f), (0.28f, 0.35f), (0.19f, 0.35f),
            (0.19f, 0.2f)], 12, Stone, Finish.Stone);
        shape.Spin(default, [(0.19f, 0.24f), (0, 0.24f)], 12, Hex(0x2f6f88), Finish.Glaze);
        // The posts reach 0.86 and the roof starts at 0.84, so their tops are buried in it.
        foreach (int side in (int[])[-1, 1]) shape.Box(new(side * 0.32f, 0, 0), new(0.05f, 0.86f, 0.05f), WoodDark);
        shape.Tube([new(-0.34f, 0.68f, 0), new(0.34f, 0.68f, 0)], _ => 0.035f, 7, (_, _) => Wood);
        Roofs.House(shape, new(0, 0.84f, 0), new(0.5f, 0.3f), 0.3f, 0.24f, new(0.08f, 0.02f), RoofSlate);
        return shape;
    }

    /// <summary>
    /// Adds an ellipsoid as a grid of points, from the top pole to the bottom one, joined by
    /// triangles. No part of radius may be zero, because the normal is divided by it.
    /// </summary>
    static void Ball(Shape shape, Vector3 centre, Vector3 radius, float tone = 1)
    {
        const int rings = 7, sides = 10;
        // Triangles name vertices by their place in the whole shape, so the count before this ball
        // is kept as the base for its indices.
        int first = shape.Vertices.Count;
        for (int j = 0; j <= rings; j++)
            for (int i = 0; i <= sides; i++)
            {
                // Both loops include their end value, giving 8 rows of 11 points. The last point
                // of a row repeats the place of the first, so the triangles can close the ring
                // without wrapping an index.
                float tilt = PI * j / rings, angle = Tau * i / sides;
                var way = new Vector3(Sin(tilt) * Cos(angle), Cos(tilt), Sin(tilt) * Sin(angle));
                // Dividing by radius instead of multiplying gives the true normal of a stretched
                // ball. The plain direction would shade flat balls wrongly.
                shape.Point(centre + way * radius, Vector3.Normalize(way / radius), pale * tone);
            }
        for (int j = 0; j < rings; j++)
            for (int i = 0; i < sides; i++)
            {
                // The point below is one row of 11 further on: with first = 88, j = 1 and i = 2, a
                // is 101 and below is 112. At the poles one triangle of each pair has no area,
                // which does no harm.
                int a = first + j * (sides + 1) + i, below = a + sides + 1;
                shape.Triangle(a, a + 1, below + 1, Finish.Stone);
                shape.Triangle(a, below + 1, below, Finish.Stone);
            }
    }
}
