/*
 * Builds the props of snowy maps: trees, a bush, rocks and a snowman. The trees and the snowman
 * are put together here, while the bush and the rocks only choose sizes and colours for the shared
 * builders in Bushes and Rocks. BareTree draws a leafless tree into its caller's shape and returns
 * the lines of its twigs; the plum tree then sets blossom along them, and the dead tree ignores
 * them. The dice are shared through a whole build, so the order of draws matters.
 */
using static System.MathF;
using static Pack.Maps.Colours;
using static Pack.Maps.Foliage;

namespace Pack.Maps;

/// <summary>Props for snowy maps. The snow on them comes from the map's mood.</summary>
static class Winter
{
    [Prop("fir", Kinds = 4)]
    public static Shape Fir(Dice dice, int kind)
    {
        const int tiers = 6;
        var shape = new Shape();
        // From 1.6 for kind 0 to 1.99 for kind 3.
        float height = 1.6f + 0.13f * kind;
        Trunk(shape, [new(0, -0.05f, 0), new(0, height * 0.4f, 0), new(0, height * 0.8f, 0)], 0.06f, 0.3f, 0.03f, WoodDark);
        for (int tier = 0; tier < tiers; tier++)
        {
            // Tiers shrink from radius 0.6 to 0.16. Dividing by tiers - 1 puts the last one at the
            // full height, and the first at 0.38 of it. Each tier draws its own turn, so that its
            // boughs do not line up with those below.
            float radius = 0.6f - 0.088f * tier, top = height * (0.38f + 0.62f * tier / (tiers - 1)), turn = dice.Turn();
            // The number of needles grows with the tier's area, so that wide tiers look as dense
            // as narrow ones: about 1660 at the bottom and 257 at the top. The 150 keeps the small
            // tiers full.
            for (int i = (int)(4200 * radius * radius) + 150; i > 0; i--)
            {
                // The root spreads the needles evenly over the disc; without it they would crowd
                // at the trunk. The cosine cuts seven boughs into the rim, between 0.72 and 1 of
                // the radius.
                float angle = dice.Turn(), aside = Sqrt(dice.Roll()), bough = 0.86f + 0.14f * Cos(angle * 7 + turn);
                var way = new Vector3(Cos(angle), 0, Sin(angle));
                // The tips of the boughs hang down, so that no snow lies on them and they stay green.
                var shading = Vector3.Normalize(way + Vector3.UnitY * (2.2f - 2.1f * aside * aside));
                // Needles sink by 0.36 from the trunk to the rim, which makes each tier a cone.
                shape.Leaf(way * (radius * aside * bough) + Vector3.UnitY * (top - 0.36f * aside), way + Vector3.UnitY, 0.05f, 0.36f,
                    Mix(Hex(0x24605c), Hex(0x4c947c), dice.Roll()), shading, PI / 2 + 0.4f * dice.Sway());
            }
        }
        return shape;
    }

    /// <summary>A plum tree: bare boughs in red blossom.</summary>
    [Prop("plum", Kinds = 4)]
    public static Shape Plum(Dice dice, int kind)
    {
        var shape = new Shape();
        // The wood is drawn once, before the blossom. The index starts at 1, which leaves the
        // point where a twig leaves its bough without blossom of its own.
        foreach (var twig in BareTree(shape, dice, Hex(0x54404a)))
            for (int i = 0; i < 26; i++)
                shape.Leaf(twig[1 + dice.Below(6)] + dice.Direction() * 0.055f, View.Eye + dice.Direction() * 0.4f, 0.021f, 0.9f,
                    Mix(Hex(0xe02c50), Hex(0xff9cb0), dice.Roll()), Vector3.Normalize(new(-0.5f, 0.45f, -0.75f)), dice.Turn());
        Trees.Litter(shape, dice, Hex(0xf47c98));
        return shape;
    }

    [Prop("deadtree", Kinds = 4)]
    public static Shape DeadTree(Dice dice, int kind)
    {
        var shape = new Shape();
        BareTree(shape, dice, Hex(0x9a8070));
        return shape;
    }

    /// <returns>The lines of the tree's twigs.</returns>
    static List<List<Vector3>> BareTree(Shape shape, Dice dice, Vector3 bark)
    {
        var twigs = new List<List<Vector3>>();
        var fork = new Vector3(dice.Sway() * 0.15f, 0.5f, 0);
        Trunk(shape, Limb(dice, new(0, -0.05f, 0), fork, 0.1f), 0.075f, 0.7f, 0.05f, bark);
        // Steps of 2.4 radians, about 137 degrees, spread the boughs around the trunk. Later ones
        // are shorter and steeper: the first reaches 0.62 out and 0.3 up, the last 0.22 out and
        // 0.8 up.
        for (int i = 0; i < 6; i++)
        {
            float angle = i * 2.4f + dice.Roll(), aside = 0.62f - 0.08f * i;
            // Starting at 0.95 of the fork sinks the bough's end into the trunk.
            var bough = Limb(dice, fork * 0.95f, fork + new Vector3(aside * Cos(angle), 0.3f + 0.1f * i, aside * Sin(angle)), 0.13f);
            Branch(shape, bough, 0.042f, bark);
            // Twigs grow from points 2 to 6, so the bough stays bare near the trunk. Limb has to
            // return at least seven points.
            for (int k = 2; k < 7; k++)
            {
                // The direction is flattened to 0.08 in height and then lifted by 0.18, so for a
                // unit direction the twig ends at least 0.1 above its start.
                twigs.Add(Limb(dice, bough[k],
                    bough[k] + dice.Direction() * new Vector3(0.26f, 0.08f, 0.26f) + Vector3.UnitY * 0.18f, 0.04f));
                shape.Tube(twigs[^1], part => 0.014f * (1 - 0.6f * part), 4, (_, _) => bark, Finish.Flat);
            }
        }
        return twigs;
    }

    /// <summary>
    /// Only kind 0 passes a third colour, a red; other kinds pass null.
    /// </summary>
    [Prop("frostbush", Room = 0.2f, Grows = true)]
    public static Shape FrostBush(Dice dice, int kind) =>
        Bushes.Round(dice, Hex(0x2c6860), Hex(0x5c9c84), kind == 0 ? Hex(0xf03848) : null);

    /// <summary>
    /// Each kind adds a quarter of the base size, so kind 4 is twice as large as kind 0.
    /// </summary>
    [Prop("frostrock", Kinds = 5, Grows = true)]
    public static Shape FrostRock(Dice dice, int kind) =>
        Rocks.Boulder(dice, new Vector3(0.2f, 0.2f, 0.17f) * (1 + 0.25f * kind), Hex(0x848ca8), 0);

    [Prop("frostcrag", Kinds = 9)]
    public static Shape FrostCrag(Dice dice, int kind) => Rocks.Prisms(dice, 1.06f, Hex(0x6c7498), Hex(0xb0bcd8), Snow);

    /// <summary>
    /// The size runs from 0.7 for kind 0 to 1.45 for kind 5.
    /// </summary>
    [Prop("icespire", Kinds = 6)]
    public static Shape IceSpire(Dice dice, int kind) => Rocks.Prisms(dice, 0.7f + 0.15f * kind, Hex(0x58a8e0), Hex(0xd0f4ff), Snow);

    [Prop("snowman", Kinds = 1, Room = 0.3f)]
    public static Shape Snowman(Dice dice, int kind)
    {
        var shape = new Shape();
        // Two balls that overlap between 0.28 and 0.34; the lower one reaches 0.04 into the
        // ground. Each profile runs from the bottom pole to the top one, as Spin needs for normals
        // that point outwards.
        foreach (var (up, radius) in ((float, float)[])[(0.15f, 0.19f), (0.41f, 0.13f)])
            shape.Spin(new(0, up, 0),
                [.. Enumerable.Range(0, 9).Select(i => (radius * Sin(PI * i / 8), -radius * Cos(PI * i / 8)))], 14, Snow);
        // At height 0.28 the lower ball is about 0.139 wide, so a radius of 0.14 just clears it.
        shape.Spin(new(0, 0.28f, 0), [(0.14f, 0), (0.135f, 0.05f)], 12, Red, Finish.Flat);
        shape.Spin(new(0, 0.52f, 0.03f), [(0.16f, 0), (0, 0.1f)], 12, Ridge, Finish.Flat);
        // The radius falls to 0 at the tip, which closes the tube there; its open base lies inside
        // the head.
        shape.Tube([new(0, 0.41f, -0.12f), new(0.03f, 0.41f, -0.22f)], part => 0.02f * (1 - part), 5, (_, _) => Hex(0xf07830),
            Finish.Flat);
        foreach (int side in (int[])[-1, 1])
        {
            // About 0.006 outside the head's surface, so that the ball does not cover the eyes.
            shape.Plate(new(side * 0.045f, 0.45f, -0.122f), View.Eye, 0.015f, Ink, Finish.Flat);
            shape.Tube([new(side * 0.15f, 0.24f, 0), new(side * 0.32f, 0.38f, 0)], _ => 0.01f, 4, (_, _) => WoodDark, Finish.Flat);
        }
        return shape;
    }
}
