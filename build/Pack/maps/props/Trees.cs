/*
 * Grows trees out of trunks, branches and many single leaves, using the helpers of Foliage. The
 * leafy kinds all go through Broad and differ in size, density and colours, and some then scatter
 * Litter on the ground. Pine, Willow and Bamboo have their own builders, with Needles and Strand
 * for their foliage. One Dice runs through each build, so adding, removing or reordering a draw
 * changes everything drawn after it.
 */
using static System.MathF;
using static Pack.Maps.Colours;
using static Pack.Maps.Foliage;

namespace Pack.Maps;

static class Trees
{
    /// <summary>
    /// Kinds 0 and 1 have their own greens, and any other number falls to the last pair.
    /// </summary>
    [Prop("tree")]
    public static Shape Tree(Dice dice, int kind) => Broad(dice, 1.6f, 0.72f, 1.4f, WoodDark * 1.25f, kind switch
    {
        0 => new(Hex(0x3f8a55), Hex(0x9bcb68), 0.029f),
        1 => new(Hex(0x5a8f45), Hex(0xc3d06a), 0.029f),
        _ => new(Hex(0x4a8a3c), Hex(0xaacb5a), 0.029f),
    });

    [Prop("peach")]
    public static Shape Peach(Dice dice, int kind)
    {
        // The petals are scattered after the tree is finished, so changes to them leave its form
        // as it was.
        var shape = Broad(dice, 1.45f, 0.66f, 1.7f, Hex(0x80574a), new(Hex(0xee7f9f) * 0.95f, Hex(0xffdbe2), 0.026f));
        Litter(shape, dice, Hex(0xffc2d0));
        return shape;
    }

    [Prop("maple")]
    public static Shape Maple(Dice dice, int kind)
    {
        // The puffs reach about 1.46 times the radius, here 0.9, so the fallen leaves, spread up
        // to 1.15, show beyond the crown's edge.
        var shape = Broad(dice, 1.5f, 0.62f, 1.5f, WoodDark * 1.2f, new(Hex(0xd24e2c), Hex(0xffbe55), 0.028f));
        Litter(shape, dice, Hex(0xf08a40));
        return shape;
    }

    [Prop("ginkgo")]
    public static Shape Ginkgo(Dice dice, int kind)
    {
        var shape = Broad(dice, 1.75f, 0.66f, 1.6f, Hex(0x84684a), new(Hex(0xd9962c), Hex(0xffe483), 0.028f));
        Litter(shape, dice, Hex(0xf5cf58));
        return shape;
    }

    /// <summary>A giant tree of old woods.</summary>
    [Prop("oldtree", Kinds = 2, Room = 0.6f)]
    public static Shape OldTree(Dice dice, int kind) => Broad(dice, 2.25f, 1.05f, 1.15f, Hex(0x6f5442), kind == 0
        ? new(Hex(0x2f7a58), Hex(0x86bd66), 0.032f)
        : new(Hex(0x3c7f4a), Hex(0xa2c765), 0.032f));

    /// <summary>
    /// Bends a trunk out of ten points and hangs seven cushions of needles on it, smaller and
    /// closer to the trunk towards the top.
    /// </summary>
    [Prop("pine")]
    public static Shape Pine(Dice dice, int kind)
    {
        const float height = 1.7f;
        var shape = new Shape();
        var bark = Hex(0x7d5138);
        // The sign decides which way the trunk leans, and bend shifts its sideways wave, so pines
        // differ even with the same lean.
        float lean = dice.Roll() < 0.5f ? -0.22f : 0.22f, bend = dice.Turn();
        // The first point lies at -0.04, below the ground, so the foot shows no gap. Ten points
        // make t run from 0 to 1 in ninths, which the pads below rely on.
        List<Vector3> trunk = [.. Enumerable.Range(0, 10).Select(i => i / 9f).Select(t =>
            new Vector3(lean * (Sin(t * 4.2f) * 0.8f + t * 0.6f), height * 0.86f * t - 0.04f,
            0.08f * Sin(t * 5 + bend)))];
        Trunk(shape, trunk, 0.085f, 0.28f, 0.04f, bark);
        const int pads = 7;
        for (int i = 0; i < pads; i++)
        {
            // A step of 2.4 radians, about 137 degrees, keeps successive pads from standing above
            // each other.
            float up = 0.42f + 0.58f * i / (pads - 1), angle = i * 2.4f + dice.Roll() * 0.6f;
            // Lower pads reach out further, about 0.34 at the lowest. The last one stays almost
            // over the tip to finish the tree.
            float aside = i == pads - 1 ? 0.02f : 0.36f * (1.25f - up * 0.75f);
            // The height share picks one of the ten trunk points: 0.42 * 9 = 3.78 gives point 3.
            // It must not pass 1, or the index would leave the list.
            var from = trunk[(int)(up * 9)];
            var pad = from + new Vector3(aside * Cos(angle), 0.06f, aside * Sin(angle));
            Branch(shape, Limb(dice, from, pad, 0.03f), 0.03f, bark);
            Needles(shape, dice, pad, 0.36f * (1.3f - up * 0.62f));
        }
        return shape;
    }

    [Prop("willow")]
    public static Shape Willow(Dice dice, int kind)
    {
        const float height = 1.75f;
        var shape = new Shape();
        var bark = Hex(0x80664a);
        // The trunk ends at 60 percent of the height. The branches start at 0.95 of this point, so
        // their ends are hidden inside the trunk.
        var top = new Vector3(0.1f, height * 0.6f, 0);
        Trunk(shape, Limb(dice, new(0, -0.05f, 0), top, 0.08f), 0.085f, 0.6f, 0.04f, bark);
        // Steps of 1.6 radians are close to quarter turns, so the four branches spread around the
        // trunk.
        for (int i = 0; i < 4; i++)
            Branch(shape, Limb(dice, top * 0.95f, new(0.4f * Cos(i * 1.6f), height * 0.85f, 0.4f * Sin(i * 1.6f)),
                0.05f), 0.03f, bark);
        Puff(shape, dice, new(0.05f, height * 0.8f, 0), new(0.42f, 0.24f, 0.42f), new(0.05f, height * 0.72f, 0), 900,
            new(Hex(0x9cc44e) * 0.75f, Hex(0xd3e37a), 0.03f));
        // The number passed on shifts the wave of each strand, so neighbours don't sway in step.
        for (int i = 0; i < 190; i++) Strand(shape, dice, height, i);
        return shape;
    }

    [Prop("bamboo", Upright = true)]
    public static Shape Bamboo(Dice dice, int kind)
    {
        var shape = new Shape();
        for (int i = 0; i < 11; i++)
        {
            Vector3 foot = new(dice.Sway() * 0.32f, 0, dice.Sway() * 0.26f),
                lean = new(dice.Sway() * 0.22f, 0, dice.Sway() * 0.1f);
            float height = dice.Between(1.15f, 1.95f);
            // The lean grows with the square of the height, so a stalk leaves the ground upright
            // and bends more towards its tip.
            Vector3 At(float up) => foot + lean * (up * up) + new Vector3(0, height * up, 0);
            var colour = Mix(Hex(0x6ea048), Hex(0xb7cc63), dice.Roll());
            // The remainder of part * 9 starts again at each ninth of the stalk, and its first 12
            // percent is darkened to look like a joint.
            shape.Tube([.. Enumerable.Range(0, 10).Select(k => At(k / 9f))], part => 0.019f * (1 - 0.5f * part), 6,
                (part, _) => colour * (part * 9 % 1 < 0.12f ? 0.72f : 1.05f), Finish.Flat);
            for (int k = 0; k < 62; k++)
            {
                // Leaves start at 0.42 of the height and go slightly past the tip. Higher ones are
                // paler, and the clamp keeps the random part from pushing the mix outside 0 to 1.
                float up = dice.Between(0.42f, 1.02f), light = Math.Clamp(up - 0.2f + 0.25f * dice.Sway(), 0, 1);
                shape.Leaf(At(up) + new Vector3(dice.Sway() * 0.17f, dice.Sway() * 0.06f, dice.Sway() * 0.17f),
                    new(0.4f * dice.Sway(), 0.5f, -1),
                    0.055f, 0.17f, Mix(Hex(0x5f9140), Hex(0xbad864), light),
                    Vector3.Normalize(new(dice.Sway() * 0.4f, 0.8f, -0.35f)), PI / 2 + 0.9f * dice.Sway() + 0.3f);
            }
        }
        return shape;
    }

    /// <summary>A tree with a round crown of eight puffs of leaves on a short trunk.</summary>
    public static Shape Broad(Dice dice, float height, float radius, float density, Vector3 bark, Leaves leaves)
    {
        var shape = new Shape();
        var fork = new Vector3(dice.Sway() * 0.12f, height * 0.55f, dice.Sway() * 0.12f);
        // Trunks thicken only for crowns wider than 0.72: a radius of 1.05 gives about 0.109,
        // while smaller trees keep 0.075.
        float thick = 0.075f * Max(1, radius / 0.72f);
        Trunk(shape, Limb(dice, new(0, -0.05f, 0), fork, 0.06f), thick, 0.55f, thick * 0.7f, bark);
        Roots(shape, dice, thick, bark);
        // All puffs are given this one middle point of the crown instead of their own centres.
        var crown = new Vector3(0, height * 0.72f, 0);
        for (int i = 0; i < 8; i++)
        {
            // Each step turns about 160 degrees, so successive puffs land on nearly opposite
            // sides. The first puff is the exception: it sits close to the axis at 0.95 of the
            // height and closes the top.
            float angle = i * Tau / 8 * 3.56f + dice.Roll() * 0.5f,
                aside = radius * (i == 0 ? 0.1f : dice.Between(0.62f, 0.82f));
            var centre = new Vector3(aside * Cos(angle), height * (i == 0 ? 0.95f : dice.Between(0.6f, 0.86f)),
                aside * Sin(angle));
            Branch(shape, Limb(dice, fork * 0.9f, centre - new Vector3(0, 0.05f, 0), 0.04f), 0.035f, bark);
            float size = radius * dice.Between(0.5f, 0.64f);
            // The number of leaves grows with the square of the size, which keeps large and small
            // puffs equally dense. A size of 0.36 at density 1.4 gives 870.
            Puff(shape, dice, centre, new(size, size * 0.7f, size), crown, (int)(4800 * density * size * size), leaves);
        }
        return shape;
    }

    /// <summary>
    /// Five roots run out from the trunk and end 0.02 below the ground, which hides their tips.
    /// Their reach grows with the trunk's thickness, but their own thickness does not.
    /// </summary>
    static void Roots(Shape shape, Dice dice, float thick, Vector3 bark)
    {
        for (int i = 0; i < 5; i++)
        {
            float angle = i * Tau / 5 + dice.Roll();
            var way = new Vector3(Cos(angle), 0, Sin(angle)) * (thick / 0.075f);
            shape.Tube([new(0, 0.05f, 0), way * 0.08f + new Vector3(0, 0.02f, 0),
                way * 0.17f - new Vector3(0, 0.02f, 0)],
                part => 0.035f * (1 - part * 0.7f), 5, (_, _) => bark * 0.9f);
        }
    }

    /// <summary>Fallen petals or leaves around the foot.</summary>
    public static void Litter(Shape shape, Dice dice, Vector3 colour)
    {
        for (int i = 0; i < 150; i++)
        {
            // The square root spreads the leaves evenly over the disc. A plain roll would crowd
            // them around the trunk.
            float angle = dice.Turn(), aside = 1.15f * Sqrt(dice.Roll());
            // A height of 0.008 keeps the leaves just clear of the ground, so they don't flicker
            // against it.
            shape.Leaf(new(aside * Cos(angle) + 0.1f, 0.008f, aside * Sin(angle)), Vector3.UnitY,
                0.013f * dice.Between(0.7f, 1.3f), 0.7f,
                colour * dice.Between(0.92f, 1.04f), Vector3.UnitY, dice.Turn(), Finish.Flat);
        }
    }

    /// <summary>A flat cushion of pine needles.</summary>
    static void Needles(Shape shape, Dice dice, Vector3 centre, float radius)
    {
        // The count follows the area, so all pads look equally dense: about 868 needles for the
        // lowest pad of a pine and 371 for the top one.
        for (int i = (int)(6200 * radius * radius); i > 0; i--)
        {
            // dome is the height of a half ball above this spot: 0.6 from the middle gives 0.8.
            // The lower limit of 0 guards the root against rounding. Only the upper half is
            // filled, so the underside stays flat.
            float angle = dice.Turn(), aside = Sqrt(dice.Roll()), dome = Sqrt(Max(0, 1 - aside * aside));
            var way = new Vector3(aside * Cos(angle), dome, aside * Sin(angle));
            // Needles near the top of the dome are lighter than those at the rim, which gives the
            // pad its volume.
            float light = Math.Clamp(0.15f + 0.75f * dome + 0.2f * dice.Sway(), 0, 1);
            shape.Leaf(centre + way * new Vector3(radius, radius * 0.38f * dice.Between(0.75f, 1.1f), radius),
                Vector3.Normalize(new(way.X, 0.5f, -0.7f)) + dice.Direction() * 0.5f,
                0.047f * dice.Between(0.7f, 1.3f), 0.2f,
                Mix(Hex(0x3f8a62) * 0.85f, Hex(0x78b56c), light) * (1 + 0.1f * dice.Sway()),
                Vector3.Normalize(new(way.X * 0.8f, 0.35f + dome, way.Z * 0.8f)),
                PI / 2 + Atan2(way.Z, way.X) + dice.Sway() * 0.8f);
        }
    }

    /// <summary>One hanging twig of a willow.</summary>
    static void Strand(Shape shape, Dice dice, float height, int number)
    {
        float angle = dice.Turn(), aside = 0.22f + 0.5f * Sqrt(dice.Roll()), tone = dice.Between(0.85f, 1.15f);
        var outward = new Vector3(Cos(angle), 0, Sin(angle));
        // Strands further out start lower, about 1.52 high near the middle and 1.27 at the rim, so
        // their tops follow a dome.
        var top = outward * (aside * 0.86f) + new Vector3(0.05f, height * (0.93f - 0.28f * aside)
            + 0.03f * dice.Sway(), 0);
        // Outer strands may hang longer, but at most about 0.95, so they end above the ground.
        float length = dice.Between(0.45f, 1) * (0.45f + 0.7f * aside);
        int leaves = (int)(length / 0.028f);
        for (int i = 0; i < leaves; i++)
        {
            // down runs from 0 at the top to just under 1, and steers the outward curve, the drop
            // and the shift to darker green.
            float down = i / (float)leaves;
            var at = top + outward * (0.11f * Sin(down * 1.7f))
                + new Vector3(0.02f * Sin(down * 9 + number), -down * length, 0);
            shape.Leaf(at, new(0.2f * dice.Sway(), 0.1f, -1), 0.027f, 0.34f,
                Mix(Hex(0xcfe06e), Hex(0x9cc44e) * 0.72f, down * 0.85f) * tone,
                Vector3.Normalize(outward + new Vector3(0, 0.75f - 0.3f * down, 0)), PI / 2 + 0.5f * dice.Sway());
        }
    }
}
