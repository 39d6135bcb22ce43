/*
 * Makes loose stones and pieces of cliff by two methods: Boulder cuts a ball with random planes,
 * and Prisms groups a few upright columns. The marked methods only pass sizes and colours to one
 * of these and do not read their kind. Variations come from the dice, which Prop seeds with the
 * kind, so adding, removing or moving a draw changes the look of what is drawn after it.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

static class Rocks
{
    [Prop("rock", Room = 0.35f, Grows = true)]
    public static Shape Rock(Dice dice, int kind) => Boulder(dice, new(0.34f, 0.3f, 0.28f), Colours.Rock, 0.5f);

    [Prop("stone", Room = 0.1f, Grows = true)]
    public static Shape Stone(Dice dice, int kind) => Boulder(dice, new(0.12f, 0.09f, 0.1f), Colours.Rock, 0.3f);

    /// <summary>
    /// Moss of 0 keeps the green out of the colour altogether.
    /// </summary>
    [Prop("darkrock", Room = 0.35f, Grows = true)]
    public static Shape DarkRock(Dice dice, int kind) => Boulder(dice, new(0.36f, 0.34f, 0.3f), Hex(0x8a829c), 0);

    [Prop("gravel", Room = 0.1f, Grows = true)]
    public static Shape Gravel(Dice dice, int kind) => Boulder(dice, new(0.12f, 0.08f, 0.1f), Hex(0x8a829c), 0);

    /// <summary>One piece of a cliff. Many such pieces are set along the cliff's edge.</summary>
    [Prop("crag", Kinds = 9)]
    public static Shape Crag(Dice dice, int kind) => Prisms(dice, 1.06f, RockLow, RockHigh, Moss);

    /// <summary>
    /// Only the height differs from a crag; the width of a prism does not depend on it.
    /// </summary>
    [Prop("spire", Kinds = 9)]
    public static Shape Spire(Dice dice, int kind) => Prisms(dice, 1.66f, RockLow, RockHigh, Moss);

    /// <summary>Bare rock of caves.</summary>
    [Prop("cavewall", Kinds = 9)]
    public static Shape CaveWall(Dice dice, int kind) =>
        Prisms(dice, 1.1f, Hex(0x6b6286), Hex(0xa89fb6), Hex(0x7d7698));

    [Prop("cavespire", Kinds = 9)]
    public static Shape CaveSpire(Dice dice, int kind) =>
        Prisms(dice, 1.5f, Hex(0x6b6286), Hex(0xb3aac0), Hex(0x8a83a4));

    /// <summary>A ball cut by planes, with moss where it faces up.</summary>
    public static Shape Boulder(Dice dice, Vector3 size, Vector3 colour, float moss)
    {
        // This makes 42 * 22 * 2 = 1848 triangles for a boulder of any size, gravel included.
        const int around = 42, down = 22;
        var shape = new Shape();
        var cuts = new (Vector3 Way, float Depth)[22];
        for (int i = 0; i < cuts.Length; i++)
            cuts[i] = (Vector3.Normalize(dice.Direction() * new Vector3(1, 0.75f, 1)), dice.Between(0.62f, 0.92f));
        Vector3 At(int i, int j)
        {
            // The tilt ends at about 112 degrees, a little below the widest part, so the underside
            // stays open.
            float tilt = PI * 0.62f * j / down, angle = Tau * i / around;
            var way = new Vector3(Sin(tilt) * Cos(angle), Cos(tilt), Sin(tilt) * Sin(angle));
            float radius = 1.02f;
            // Along a direction, a plane is met at depth / facing, and the nearest plane wins.
            // With a depth of 0.8, facing 1 gives 0.8, while facing 0.5 gives 1.6 and cuts
            // nothing. Planes that face sideways or away are left out, as they would give a huge
            // or negative radius.
            foreach (var (cut, depth) in cuts)
                if (Vector3.Dot(way, cut) is > 0.05f and var facing) radius = Min(radius, depth / facing);
            return way * radius * size;
        }
        Vector3 Tone(Vector3 centre, Vector3 normal)
        {
            float light = 0.86f + 0.22f * Math.Clamp(centre.Y / size.Y, 0, 1);
            float green = moss * Step(0.55f, 0.85f, normal.Y + 0.25f * (Noise.Wave(centre.X * 7, centre.Z * 7) - 0.5f));
            return Mix(colour * light, Moss, green);
        }
        for (int j = 0; j < down; j++)
            for (int i = 0; i < around; i++)
            {
                // At draws no dice, so facets that share a corner compute the same point and no
                // cracks open.
                Vector3 a = At(i, j), b = At(i + 1, j), c = At(i + 1, j + 1), d = At(i, j + 1);
                shape.Facet(a, b, c, default, Tone, Finish.Stone);
                shape.Facet(a, c, d, default, Tone, Finish.Stone);
            }
        return shape;
    }

    /// <summary>A few upright prisms, flat-shaded: a smooth height field would look like dough.</summary>
    public static Shape Prisms(Dice dice, float height, Vector3 low, Vector3 high, Vector3 top)
    {
        var shape = new Shape();
        for (int i = 3 + dice.Below(2), first = i; i > 0; i--)
        {
            // The first prism has the full height and stands at the back. The others are 0.45 to
            // 0.9 as high and stand in front of it.
            bool main = i == first;
            var foot = main ? new Vector3(0, 0, 0.04f) : new Vector3(dice.Sway() * 0.2f, 0,
                -0.04f - 0.12f * dice.Roll());
            Prism(shape, dice, foot, height * (main ? 1 : dice.Between(0.45f, 0.9f)), height, low, high, top);
        }
        return shape;
    }

    static void Prism(Shape shape, Dice dice, Vector3 foot, float height, float highest, Vector3 low, Vector3 high,
        Vector3 top)
    {
        int sides = 5 + dice.Below(3), rough = dice.Below(1000);
        float radius = dice.Between(0.17f, 0.25f), turn = dice.Turn(), tone = dice.Between(0.92f, 1.06f);
        Vector2 tilt = new(dice.Sway() * 0.12f, dice.Between(-0.2f, -0.05f));
        var outline = new Vector2[sides];
        for (int i = 0; i < sides; i++)
        {
            // The shift is a fraction of one step, which keeps the corners in order around the
            // outline.
            float angle = turn + Tau * (i + 0.35f * dice.Sway()) / sides;
            outline[i] = new Vector2(Cos(angle), 0.85f * Sin(angle)) * radius;
        }
        (float Up, float Wide)[] levels = [(-0.1f, 1.14f), (height * 0.33f, 1.06f), (height * 0.68f, 1),
            (height - 0.035f, 0.95f), (height, 0.82f)];
        Vector3 At(int level, int i)
        {
            var point = outline[i % sides] * levels[level].Wide;
            // Only the two middle levels are roughened. The two upper ones slant by the same tilt,
            // so the bevel follows the top.
            float jut = level is 1 or 2 ? 0.04f * (Noise.Speck(i % sides, level, rough) - 0.5f) : 0,
                slant = level >= 3 ? Vector2.Dot(tilt, point) : 0;
            return foot + new Vector3(point.X + jut, levels[level].Up + slant + jut, point.Y);
        }
        for (int level = 0; level + 1 < levels.Length; level++)
            for (int i = 0; i < sides; i++)
            {
                // Height is measured against the whole group: the main prism reaches a share of
                // 0.8 at its top, one half as high only 0.5. Small prisms so match the lower part
                // of their neighbour.
                var colour = Mix(low, high, 0.2f + 0.6f * levels[level + 1].Up / highest) * tone * (0.94f
                    + 0.1f * Noise.Speck(i, level, rough));
                if (level == 3) colour = Mix(colour * 1.1f, top, 0.45f);
                Vector3 a = At(level, i), b = At(level, i + 1), c = At(level + 1, i + 1), d = At(level + 1, i);
                var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
                // The cross product may point inwards, so it is compared with the way from the
                // prism's axis to the face, and turned round if needed.
                if (Vector3.Dot(normal, ((a + c) / 2 - foot) with { Y = 0 }) < 0) normal = -normal;
                shape.Quad(a, b, c, d, colour, Finish.Stone, normal);
            }
        // The triangles below count on this order: the centre, then the rim with its first corner
        // repeated. With 5 sides the rim is centre + 1 to centre + 6, and the last triangle closes
        // the ring without wrapping the index.
        int centre = shape.Point(foot + new Vector3(0, height + 0.005f, 0), Vector3.UnitY, top * 1.18f);
        for (int i = 0; i <= sides; i++) shape.Point(At(4, i), Vector3.Normalize(new(0, 1, -0.1f)), top);
        for (int i = 0; i < sides; i++) shape.Triangle(centre, centre + 1 + i, centre + 2 + i, Finish.Stone);
    }
}
