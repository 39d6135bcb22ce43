/*
 * Supplies the autumn plants, leaves and rocks, mostly by passing late-year colours to the shared
 * builders for trees, bushes, flowers and rocks. FallenLeaves builds its own shape, and
 * SilverGrass adds plumes to the one that Flowers.Blades returns. RedBush and FallenLeaves share
 * one palette.
 */
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>What grows and lies in the mountains late in the year.</summary>
static class Autumn
{
    /// <summary>
    /// The order matters: RedBush mixes towards the last entry, and FallenLeaves steps through the
    /// entries in turn.
    /// </summary>
    static readonly Vector3[] fallen = [Hex(0xd8482c), Hex(0xf08a38), Hex(0xf6c850)];

    /// <summary>A maple with red leaves, which are all still on the tree: none lie around its foot.</summary>
    [Prop("redmaple")]
    public static Shape RedMaple(Dice dice, int kind) =>
        Trees.Broad(dice, 1.55f, 0.68f, 1.6f, Hex(0x6c4a40), new(Hex(0xb02434), kind == 0 ? Hex(0xff8a4c) : Hex(0xf85c48), 0.028f));

    [Prop("goldmaple")]
    public static Shape GoldMaple(Dice dice, int kind) =>
        Trees.Broad(dice, 1.6f, 0.64f, 1.5f, Hex(0x7c5c48), kind == 1
            ? new(Hex(0xd9962c), Hex(0xffe483), 0.028f)
            : new(Hex(0xd24e2c), Hex(0xffbe55), 0.028f));

    /// <summary>
    /// Here kind indexes the palette directly, so it must be 0, 1 or 2. Kind 2 mixes its colour
    /// with itself and keeps it.
    /// </summary>
    [Prop("redbush", Room = 0.2f, Grows = true)]
    public static Shape RedBush(Dice dice, int kind) =>
        Bushes.Round(dice, fallen[kind] * 0.8f, Mix(fallen[kind], fallen[2], 0.5f), null);

    [Prop("fallenleaves", Kinds = 6, Room = 0, Grows = true)]
    public static Shape FallenLeaves(Dice dice, int kind)
    {
        var shape = new Shape();
        // The first seven leaves take the kind's own colour and the last two the next one,
        // wrapping round: kind 2 gives seven of entry 2 and two of entry 0. Kinds 3 to 5 repeat
        // the colours of 0 to 2.
        for (int i = 0; i < 9; i++)
            shape.Leaf(new(dice.Sway() * 0.25f, 0.016f, dice.Sway() * 0.25f), Vector3.UnitY, dice.Between(0.016f, 0.028f), 0.7f,
                fallen[(kind + i / 7) % 3], Vector3.UnitY, dice.Turn(), Finish.Flat);
        return shape;
    }

    [Prop("drygrass", Room = 0, Grows = true, Upright = true)]
    public static Shape DryGrass(Dice dice, int kind) => Flowers.Blades(dice, 0.085f, 9, Hex(0x9a8440), Hex(0xecd484));

    /// <summary>Tall grass with white plumes.</summary>
    [Prop("silvergrass", Room = 0.1f, Grows = true, Upright = true)]
    public static Shape SilverGrass(Dice dice, int kind)
    {
        var shape = Flowers.Blades(dice, 0.26f, 22, Hex(0x948444), Hex(0xe0c47c));
        for (int i = 0; i < 9; i++)
            shape.Leaf(new(0.02f + dice.Sway() * 0.1f, dice.Between(0.22f, 0.36f), dice.Sway() * 0.05f), new(0, 0.5f, -1), 0.05f,
                0.26f,
                Hex(0xfff2dc), Vector3.UnitY, 2 + 0.3f * dice.Sway());
        return shape;
    }

    [Prop("aster", Room = 0, Grows = true, Upright = true)]
    public static Shape Aster(Dice dice, int kind) => Flowers.Blooming(dice, kind == 0 ? Hex(0xc8a0f0) : Hex(0xfff0b0));

    /// <summary>
    /// The kind is not passed on, so only the dice can set the nine variants apart.
    /// </summary>
    [Prop("ochrecrag", Kinds = 9)]
    public static Shape OchreCrag(Dice dice, int kind) => Rocks.Prisms(dice, 1.06f, Hex(0x8c7880), Hex(0xd4bca4), Hex(0xb4a050));
}
