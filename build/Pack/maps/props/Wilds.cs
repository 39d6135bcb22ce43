/*
 * Builds outdoor props out of triangles, from fallen logs to a cave entrance. Each public method
 * starts an empty Shape, appends bodies to it around its own foot and returns it without measuring
 * it. Scattered details draw from the dice passed in, so adding, removing or reordering a draw
 * changes what the later draws give. Branches appends to its caller's shape, whereas Toadstool
 * returns a shape of its own, which callers shrink and place with Shape.Add.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>What lies about outside of towns.</summary>
static class Wilds
{
    /// <summary>A fallen trunk with moss and a few mushrooms.</summary>
    [Prop("log", Room = 0.5f)]
    public static Shape Log(Dice dice, int kind)
    {
        var shape = new Shape();
        var bark = Hex(0x7c5c48);
        shape.Tube([new(-0.55f, 0.11f, 0), new(0, 0.12f, 0.03f), new(0.55f, 0.11f, -0.02f)],
            part => 0.13f - 0.02f * part, 10,
            (_, angle) => Sin(angle) > 0.75f ? Moss : bark * (0.85f + 0.25f * Abs(Sin(angle * 4))));
        // Tube leaves its ends open, so two discs close them. Their centres and radii must follow
        // the tube: 0.13 where part is 0, and 0.13 - 0.02 = 0.11 where it is 1.
        shape.Plate(new(-0.55f, 0.11f, 0), -Vector3.UnitX, 0.13f, Hex(0xe3c08e));
        shape.Plate(new(0.55f, 0.11f, -0.02f), Vector3.UnitX, 0.11f, Hex(0xe3c08e));
        Branches(shape, bark);
        // A foot at height 0.2 lies a few hundredths below the bark at this depth, so the stalks
        // grow out of the log without a gap.
        for (int i = 0; i < 5; i++)
            shape.Add(Toadstool(dice, Hex(0xe8c08a)), new(dice.Sway() * 0.5f, 0.2f, -0.04f), 0, 0.45f);
        return shape;
    }

    [Prop("stump", Room = 0.3f)]
    public static Shape Stump(Dice dice, int kind)
    {
        var shape = new Shape();
        var bark = Hex(0x7c5c48);
        // The flared foot starts at -0.02, below the ground, so that no slit shows under it.
        shape.Spin(default, [(0.26f, -0.02f), (0.18f, 0.06f), (0.16f, 0.24f)], 11, bark);
        // The rim and the cut face are spins of their own. Spin smooths normals along one profile,
        // so a single profile would round off the edge; the shared end points (0.16, 0.24) and
        // (0.13, 0.245) keep the parts joined.
        shape.Spin(default, [(0.16f, 0.24f), (0.13f, 0.245f)], 11, Hex(0xcfa876) * 0.85f);
        shape.Spin(default, [(0.13f, 0.245f), (0, 0.246f)], 11, Hex(0xe3c08e));
        return shape;
    }

    [Prop("mushroom", Room = 0.12f)]
    public static Shape Mushroom(Dice dice, int kind)
    {
        var shape = new Shape();
        // The last arm takes every kind other than 0 and 1, so no number fails here.
        var colour = kind switch { 0 => Hex(0xd8453a), 1 => Hex(0xe0a048), _ => Hex(0xb98ad0) };
        for (int i = 0; i < 3; i++)
            shape.Add(Toadstool(dice, colour), new(dice.Sway() * 0.13f, 0, dice.Sway() * 0.1f), 0,
            dice.Between(0.6f, 1.1f));
        return shape;
    }

    /// <summary>Ripe corn: scattered thickly it makes a field.</summary>
    [Prop("wheat", Room = 0, Grows = true, Upright = true)]
    public static Shape Wheat(Dice dice, int kind)
    {
        var shape = new Shape();
        for (int i = 0; i < 12; i++)
        {
            float x = dice.Sway() * 0.08f, z = dice.Sway() * 0.08f, height = dice.Between(0.16f, 0.24f);
            // The fixed 0.03 makes the stalks lean to the right as a group; the dice only vary it.
            var tip = new Vector3(x + 0.03f + dice.Sway() * 0.02f, height, z);
            // The triangle counts on these three points being consecutive: the first index is
            // kept, and the next two follow it. Adding another point in between would break it.
            int first = shape.Point(new(x - 0.006f, 0, z), Vector3.UnitY, Hex(0xa8943c));
            shape.Point(new(x + 0.006f, 0, z), Vector3.UnitY, Hex(0xa8943c));
            shape.Point(tip, Vector3.UnitY, Hex(0xe6c65a));
            shape.Triangle(first, first + 1, first + 2, Finish.Leaf);
            // The ear is centred on the tip, so half of it rises above the stalk. A roll near PI /
            // 2 stands it on end.
            shape.Leaf(tip, new(0, 0.5f, -1), 0.026f, 0.35f, Hex(0xf3d673) * dice.Between(0.9f, 1.08f), Vector3.UnitY,
                1.3f + 0.3f * dice.Sway());
        }
        return shape;
    }

    [Prop("haystack", Kinds = 2, Room = 0.45f)]
    public static Shape Haystack(Dice dice, int kind)
    {
        var shape = new Shape();
        shape.Spin(default, [(0.32f, 0), (0.36f, 0.2f), (0.27f, 0.45f), (0.1f, 0.66f), (0, 0.7f)], 14, Hex(0xcfa64c));
        for (int i = 0; i < 420; i++)
        {
            // The straws follow a dome over the body: aside is 0.37 at the ground and, where up is
            // 1, 0.37 * Sqrt(0.02), about 0.05. The factor 0.98 keeps the root above zero there.
            float angle = dice.Turn(), up = dice.Roll(), aside = 0.37f * Sqrt(1 - up * up * 0.98f);
            var way = new Vector3(Cos(angle), 0.5f, Sin(angle));
            // Leaf normalizes its facing but stores the shading as it is, hence the Normalize
            // here. A roll around PI / 2 lays the straws up and down the slope.
            shape.Leaf(new(aside * Cos(angle), 0.68f * up, aside * Sin(angle)), way, 0.05f, 0.14f,
                Mix(Hex(0xc4963f), Hex(0xf6dd86), up * 0.6f + 0.4f * dice.Roll()),
                Vector3.Normalize(way), PI / 2 + 0.5f * dice.Sway());
        }
        return shape;
    }

    /// <summary>A traveller's tent.</summary>
    [Prop("tent", Kinds = 2, Room = 0.7f)]
    public static Shape Tent(Dice dice, int kind)
    {
        var shape = new Shape();
        var cloth = kind == 0 ? Hex(0xe8d3a4) : Hex(0xb8d0d4);
        const float half = 0.55f, height = 0.8f, deep = 0.6f;
        foreach (int side in (int[])[-1, 1])
        {
            // At right angles to the slope: (0.8, 0.55) times (-0.55, 0.8) gives 0. It is passed
            // in because the corners run in mirrored order on the two sides, so Quad's own normal
            // would point inwards on one of them.
            var normal = Vector3.Normalize(new(side * height, half, 0));
            for (int i = 0; i < 5; i++)
            {
                // Five strips of 0.24 each share their edges: the first runs from -0.6 to -0.36.
                // Alternate strips are darker, which gives the cloth its stripes.
                float near = -deep + 2 * deep * i / 5, far = near + 2 * deep / 5;
                shape.Quad(new(side * half, 0, near), new(side * half, 0, far), new(0, height, far),
                    new(0, height, near), cloth * (i % 2 == 0 ? 1 : 0.9f), Finish.Matte, normal);
            }
            // The flaps of the entrance, half open.
            shape.Quad(new(side * half, 0, -deep), new(side * 0.16f, 0, -deep - 0.06f), new(0, height, -deep),
                new(0, height, -deep), cloth * 0.85f, Finish.Matte, -Vector3.UnitZ);
        }
        // A dark sheet just behind the entrance hides the inside. The top corner is given twice,
        // so the quad's second triangle has no area and a plain triangle remains.
        shape.Quad(new(-half, 0, -deep + 0.1f), new(half, 0, -deep + 0.1f), new(0, height, -deep + 0.1f),
            new(0, height, -deep + 0.1f), Hex(0x5a4450), Finish.Matte, -Vector3.UnitZ);
        // The pole stands just in front of the entrance and rises 0.1 above the ridge.
        shape.Box(new(0, 0, -deep - 0.02f), new(0.03f, height + 0.1f, 0.03f), WoodDark);
        return shape;
    }

    /// <summary>A dark way into the rock, framed by boulders.</summary>
    [Prop("cavemouth", Kinds = 1, Room = 1.3f)]
    public static Shape CaveMouth(Dice dice, int kind)
    {
        var shape = new Shape();
        const int stones = 9;
        // Both ends count, so ten boulders form the arch, from angle 0 on the right to PI on the
        // left. The -0.2 sinks the outer two into the ground.
        for (int i = 0; i <= stones; i++)
        {
            float angle = PI * i / stones;
            var foot = new Vector3(0.8f * Cos(angle), 1.2f * Sin(angle) - 0.2f, 0.05f);
            // Each boulder gets dice of its own, numbered from i, so the arch does not depend on
            // the dice passed in. The turn i shows each from another side.
            shape.Add(Rocks.Rock(new Dice(i + 3), 0), foot, i, 1.15f);
        }
        foreach (int side in (int[])[-1, 1])
            shape.Add(Rocks.Crag(new Dice(side + 9), 0), new(side * 1.15f, 0, 0.25f), side, 1.15f);
        shape.Add(Rocks.Crag(new Dice(4), 0), new(0, 0.3f, 0.7f), 0.4f, 1.3f);
        for (int i = 0; i < 12; i++)
        {
            // Twelve wedges fill half an ellipse around (0, 0, 0.12). The centre is given twice,
            // so each quad comes down to one triangle; wedge 6 starts at the top, at height 1.15.
            float from = PI * i / 12, to = PI * (i + 1) / 12;
            Vector3 At(float angle) => new(0.72f * Cos(angle), 1.15f * Sin(angle), 0.12f);
            shape.Quad(At(from), At(to), new(0, 0, 0.12f), new(0, 0, 0.12f), Hex(0x2a2140), Finish.Flat,
                -Vector3.UnitZ);
        }
        return shape;
    }

    static void Branches(Shape shape, Vector3 bark)
    {
        // Both stubs start within the trunk's radius, which hides their open lower ends.
        shape.Tube([new(0.2f, 0.15f, 0), new(0.28f, 0.3f, -0.05f)], part => 0.03f * (1 - part * 0.5f), 6,
            (_, _) => bark);
        shape.Tube([new(-0.25f, 0.12f, -0.05f), new(-0.34f, 0.2f, -0.24f)], part => 0.03f * (1 - part * 0.5f), 6,
            (_, _) => bark);
    }

    static Shape Toadstool(Dice dice, Vector3 colour)
    {
        var shape = new Shape();
        shape.Spin(default, [(0.03f, 0), (0.022f, 0.12f)], 7, Hex(0xf3e8d6));
        // The cap's underside has a hole of radius 0.02. The stalk is about 0.023 thick at that
        // height and reaches 0.01 further up, so it plugs the hole.
        shape.Spin(new(0, 0.11f, 0), [(0.02f, 0), (0.09f, 0), (0.085f, 0.035f), (0.05f, 0.07f), (0, 0.08f)], 10,
            colour);
        for (int i = 0; i < 5; i++)
        {
            float angle = dice.Turn(), aside = dice.Between(0.02f, 0.07f);
            shape.Leaf(new(aside * Cos(angle), 0.19f - aside * 0.6f, aside * Sin(angle)),
                new(Cos(angle) * aside * 9, 1, Sin(angle) * aside * 9), 0.012f, 0.9f, Hex(0xfff6e4), Vector3.UnitY, 0,
                Finish.Flat);
        }
        return shape;
    }
}
