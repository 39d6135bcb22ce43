/*
 * Builds the props of a desert as Shapes: plants, rocks, ruins and bones. Each method marked Prop
 * either fills a new Shape or hands the work to Trees, Bushes or Rocks. The ruins build on one
 * another: RuinWall and RuinGate lay their courses through Bricks, a broken Pillar ends in a
 * SandStone, and Tomb adds a scaled RuinGate and two whole Pillars. Random draws are taken in code
 * order, so an added or moved draw changes the parts that follow it.
 */
using static System.MathF;
using static Pack.Maps.Colours;
using static Pack.Maps.Foliage;

namespace Pack.Maps;

/// <summary>What lives in the sand, and what is left of those who built there.</summary>
static class Desert
{
    static readonly Vector3 brick = Hex(0xdcb484), glaze = Hex(0x38a8b0), bone = Hex(0xf4e8d0);

    [Prop("palm", Kinds = 4)]
    public static Shape Palm(Dice dice, int kind)
    {
        var shape = new Shape();
        float lean = dice.Sway() * 0.4f, height = 1.25f + 0.14f * kind;
        // Squaring the height fraction keeps the foot upright and bends the trunk more towards its
        // top; it starts 0.04 below the ground.
        List<Vector3> trunk = [.. Enumerable.Range(0,
            21).Select(i => i / 20f).Select(up => new Vector3(lean * up * up, height * up - 0.04f, 0))];
        // With 21 trunk points, part * 20 rounds to a point's number, so odd points are thicker
        // and lighter and make the rings of the bark. Change the 20 together with the number of
        // points.
        shape.Tube(trunk, part => 0.07f - 0.03f * part + 0.008f * ((int)Round(part * 20) % 2), 8,
            (part, _) => Hex(0xa07850) * ((int)Round(part * 20) % 2 == 0 ? 0.8f : 1.1f));
        // A turn of 2.4 radians, near the golden angle, keeps the 17 fronds from lining up.
        for (int i = 0; i < 17; i++) BambooValley.Frond(shape, trunk[^1], i * 2.4f, 0.74f - 0.018f * i, 0.22f + 0.03f * i);
        return shape;
    }

    /// <summary>The golden poplar of the oases.</summary>
    [Prop("poplar")]
    public static Shape Poplar(Dice dice, int kind) =>
        Trees.Broad(dice, 1.4f, 0.56f, 1.1f, Hex(0x7c5840), new(Hex(0xe08420), Hex(0xffd848), 0.027f));

    [Prop("tamarisk", Room = 0.2f, Grows = true)]
    public static Shape Tamarisk(Dice dice, int kind) =>
        Bushes.Round(dice, Hex(0x74845c), Hex(0xb8c088), kind == 0 ? null : Hex(0xf080a0));

    [Prop("sandrock", Kinds = 5, Grows = true)]
    public static Shape SandRock(Dice dice, int kind) =>
        Rocks.Boulder(dice, new Vector3(0.16f, 0.13f, 0.13f) * (1 + 0.4f * kind), Hex(0xc08864), 0);

    [Prop("sandstone", Room = 0.1f, Grows = true)]
    public static Shape SandStone(Dice dice, int kind) => Rocks.Boulder(dice, new(0.08f, 0.06f, 0.07f), Hex(0xc49470), 0);

    [Prop("sandcrag", Kinds = 9)]
    public static Shape SandCrag(Dice dice, int kind) => Rocks.Prisms(dice, 1.06f, Hex(0xa85c48), Hex(0xe8b078), Hex(0xd8ac70));

    /// <summary>A tower of rock that the wind has carved into layers.</summary>
    [Prop("yardang", Kinds = 5, Room = 0.6f)]
    public static Shape Yardang(Dice dice, int kind)
    {
        var shape = new Shape();
        int layers = 6 + kind;
        for (int i = 0; i < layers; i++)
        {
            // The sine peaks about two thirds of the way up, so the radius shrinks from 0.5 to a
            // waist near 0.23 before the random factor.
            float radius = (0.5f - 0.27f * Sin(2.3f * i / layers)) * dice.Between(0.9f, 1.1f);
            var colour = Mix(Hex(0xb8684c), Hex(0xecc08c), i % 3 / 3f + 0.3f * dice.Roll());
            shape.Spin(new(0.04f * dice.Sway(), 0.13f * i, 0),
                [(radius * 1.04f, -0.02f), (radius, 0.11f), (radius * 0.9f, 0.14f), (0, 0.15f)], 7, colour, Finish.Stone,
                dice.Turn());
        }
        return shape;
    }

    /// <summary>A pillar. Kind 0 is whole, the others are broken off.</summary>
    [Prop("pillar", Kinds = 4, Room = 0.3f)]
    public static Shape Pillar(Dice dice, int kind)
    {
        var shape = new Shape();
        int drums = 5 - kind;
        shape.Box(default, new(0.38f, 0.1f, 0.38f), brick * 0.92f, Finish.Stone);
        for (int i = 0; i < drums; i++)
            shape.Spin(new(0.008f * dice.Sway(), 0.1f + 0.22f * i, 0),
                [(0.115f, 0), (0.13f, 0.015f), (0.13f, 0.205f), (0.115f, 0.22f), (0, 0.221f)],
                10, brick * dice.Between(0.98f, 1.12f), Finish.Stone);
        shape.Spin(new(0, 0.24f, 0), [(0.138f, 0), (0.138f, 0.06f)], 10, glaze, Finish.Glaze);
        // Five drums of 0.22 on the 0.1 base end at 1.2, where the capital of a whole pillar sits;
        // a broken one gets a rough stone at its own top, 0.54 for kind 3.
        if (kind == 0) shape.Box(new(0, 1.2f, 0), new(0.26f, 0.13f, 0.26f), brick * 1.08f, Finish.Stone, taper: 1.5f);
        else shape.Add(SandStone(dice, 0), new(0.03f, 0.1f + 0.22f * drums, 0), 0, 1.3f, new(1.14f, 1.22f, 1.2f));
        return shape;
    }

    /// <summary>A piece of a crumbling wall of brick, with a glazed course.</summary>
    [Prop("ruinwall", Kinds = 8, Length = 1, Room = 0.4f)]
    public static Shape RuinWall(Dice dice, int kind)
    {
        var shape = new Shape();
        // Each kind reads another stretch of the noise. A wave of 0.5 gives a limit of 0.545, so
        // five courses stand, the topmost with its middle at 0.45.
        Bricks(shape, dice, 1, 0.26f, (x, up) => up < 0.12f + 0.85f * Noise.Wave(x * 1.8f + kind * 7, kind, 3));
        return shape;
    }

    /// <summary>A gate with a pointed arch; people walk through it up the map.</summary>
    [Prop("ruingate", Kinds = 1, Room = 1.3f)]
    public static Shape RuinGate(Dice dice, int kind)
    {
        var shape = new Shape();
        // Bricks stand above the arch, which is 1.25 high in the middle and reaches the ground at
        // 0.68 to either side. Max keeps the root from going NaN further out, which would fail the
        // comparison and drop those bricks.
        Bricks(shape, dice, 2.4f, 0.4f, (x, up) => up > 1.25f * Sqrt(Max(0, 1 - Abs(x) / 0.68f))
            && up < 1.8f - 0.6f * Step(0.5f, 1.3f, x) - 0.25f * Noise.Wave(x * 3, 1, 9));
        shape.Plate(new(0, 1.42f, -0.225f), -Vector3.UnitZ, 0.15f, glaze, Finish.Glaze);
        shape.Plate(new(0, 1.42f, -0.23f), -Vector3.UnitZ, 0.09f, Gold, Finish.Glaze);
        return shape;
    }

    /// <param name="stands">Whether there is a brick so far from the middle and so high.</param>
    static void Bricks(Shape shape, Dice dice, float length, float thick, Func<float, float, bool> stands)
    {
        const float wide = 0.2f, high = 0.1f;
        for (int course = 0; course < 18; course++)
            for (int i = 0; i < (int)Round(length / wide); i++)
            {
                // Odd courses shift by half a brick. For a length of 1 the middles run from -0.45
                // to 0.35 and then from -0.35 to 0.45, so wall pieces set side by side continue
                // the bond.
                float x = (i + 0.25f + 0.5f * (course % 2)) * wide - length / 2;
                if (!stands(x, (course + 0.5f) * high)) continue;
                // The die is rolled only in courses 4 and 12; a failed roll leaves a plain brick
                // in the glazed band.
                var colour = course is 4 or 12 && dice.Roll() < 0.8f ? glaze : brick;
                shape.Box(new(x, course * high, 0.01f * dice.Sway()), new(wide, high, thick),
                    colour * dice.Between(0.88f, 1.1f), Finish.Stone);
            }
    }

    /// <summary>A ruler's tomb under a glazed dome.</summary>
    [Prop("tomb", Kinds = 1, Room = 1.7f)]
    public static Shape Tomb(Dice dice, int kind)
    {
        var shape = new Shape();
        shape.Box(new(0, 0, 0.1f), new(2.9f, 0.12f, 1.9f), brick * 0.9f, Finish.Stone);
        shape.Box(new(0, 0, 0.15f), new(2.1f, 1.1f, 1.4f), brick, Finish.Stone);
        shape.Box(new(0, 0.92f, 0.15f), new(2.13f, 0.09f, 1.43f), glaze, Finish.Glaze);
        // The dark doorway, just in front of the wall at -0.55. At 1 by 1 it fills the arch added
        // next, whose opening scales to about 0.98 wide and 0.9 high from a foot at 0.1.
        shape.Box(new(0, 0, -0.57f), new(1, 1, 0.03f), Hex(0x3c2c48));
        shape.Add(RuinGate(dice, 0), new(0, 0.1f, -0.7f), 0, 0.72f);
        shape.Spin(new(0, 1.1f, 0.2f), [(0.62f, 0), (0.62f, 0.2f)], 16, brick * 1.08f, Finish.Stone);
        shape.Spin(new(0, 1.3f, 0.2f), [(0.62f, 0), (0.7f, 0.15f), (0.67f, 0.34f), (0.5f, 0.56f), (0.22f, 0.73f), (0, 0.86f)], 24,
            glaze, Finish.Glaze);
        shape.Spin(new(0, 2.12f, 0.2f), [(0.03f, 0), (0.07f, 0.07f), (0.02f, 0.14f), (0, 0.3f)], 8, Gold, Finish.Glaze);
        foreach (int side in (int[])[-1, 1]) shape.Add(Pillar(dice, 0), new(side * 1.24f, 0.12f, -0.62f), 0, 1.1f);
        return shape;
    }

    /// <summary>The ribs and the horned skull of a great beast.</summary>
    [Prop("skeleton", Kinds = 1, Room = 1.1f)]
    public static Shape Skeleton(Dice dice, int kind)
    {
        var shape = new Shape();
        // Squaring part moves the hump towards the head, to about three quarters of the length;
        // the tail starts at height 0 and the neck ends near 0.25.
        Vector3 Spine(float part) => new(2 * part - 1, 0.55f * Sin(PI * part * part * 0.85f), 0);
        shape.Tube([.. Enumerable.Range(0, 31).Select(i => Spine(i / 30f))],
            part => 0.02f + 0.03f * part + 0.015f * ((int)Round(part * 30) % 2), 6,
            (_, _) => bone);
        foreach (int side in (int[])[-1, 1])
        {
            for (int rib = 0; rib < 6; rib++)
            {
                var top = Spine(0.48f + 0.085f * rib);
                // The angle runs from 0 to 1.75, a little past a quarter turn, so the cosine turns
                // negative and each rib ends below the ground.
                Branch(shape, [.. Enumerable.Range(0, 8).Select(i => i / 4f)
                    .Select(angle => new Vector3(top.X - 0.07f * angle, top.Y * Cos(angle), side * top.Y * 0.85f * Sin(angle)))],
                        0.04f, bone);
            }
            Branch(shape, Limb(dice, new(1.1f, 0.25f, side * 0.1f), new(0.95f, 0.7f, side * 0.4f), 0.1f), 0.06f, bone * 0.9f);
        }
        shape.Add(Rocks.Boulder(dice, new(0.32f, 0.26f, 0.2f), bone, 0), new(1.22f, 0.08f, 0));
        shape.Plate(new(1.24f, 0.22f, -0.18f), View.Eye, 0.06f, Hex(0x54384c), Finish.Flat);
        return shape;
    }
}
