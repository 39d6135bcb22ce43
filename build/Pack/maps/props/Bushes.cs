/*
 * Builds round bushes, with or without blossoms, and clipped hedges. The bush props only choose
 * colours and call Round, which Autumn uses too; it sets loose puffs of leaves around a core and
 * lets Blossoms scatter flowers over each puff. Hedge covers a box with puffs instead.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

static class Bushes
{
    /// <summary>
    /// Round has a parameter of the same name, which hides this colour inside it.
    /// </summary>
    static readonly Vector3 low = Hex(0x4f8f3f);

    [Prop("bush", Room = 0.2f, Grows = true)]
    public static Shape Bush(Dice dice, int kind) => Round(dice, low, Hex(0xaccf57), null);

    [Prop("azalea", Room = 0.2f, Grows = true)]
    public static Shape Azalea(Dice dice, int kind) =>
        Round(dice, low, Hex(0x9cc652), kind == 1 ? Hex(0xfff0f4) : Hex(0xff7fa6));

    [Prop("hydrangea", Room = 0.2f, Grows = true)]
    public static Shape Hydrangea(Dice dice, int kind) =>
        Round(dice, low, Hex(0x8fc05a), kind == 0 ? Hex(0x8fb4ff) : kind == 1 ? Hex(0xb9a0ff) : Hex(0xa8dcff));

    /// <summary>A clipped hedge; rows of it line gardens.</summary>
    [Prop("hedge", Length = 0.5f, Room = 0.25f)]
    public static Shape Hedge(Dice dice, int kind)
    {
        var shape = new Shape();
        // The box is as long as the Length in the attribute, so hedges in a row join up. The outer
        // puffs reach past its ends and hide the seam.
        shape.Box(default, new(0.5f, 0.24f, 0.18f), low * 0.8f);
        for (int i = 0; i < 3; i++)
            Foliage.Puff(shape, dice, new(-0.17f + 0.17f * i, 0.16f, 0), new(0.14f, 0.15f, 0.13f), default, 220,
                new(low, Hex(0xa6cb58), 0.024f));
        return shape;
    }

    const float radius = 0.2f;

    public static Shape Round(Dice dice, Vector3 low, Vector3 high, Vector3? blossom)
    {
        var shape = new Shape();
        // A solid core, so that nobody can look or walk through the bush.
        shape.Spin(default, [(radius * 0.5f, 0), (radius * 0.45f, radius * 0.45f), (0, radius * 0.65f)], 7, low * 0.7f);
        for (int i = 0; i < 4; i++)
        {
            float size = radius * dice.Between(0.6f, 0.9f);
            var centre = new Vector3(dice.Sway() * radius * 0.7f, size * 0.55f, dice.Sway() * radius * 0.6f);
            // The leaf count grows with the square of the size, as the surface does, which keeps
            // the cover even: about 144 leaves at size 0.12 and 324 at 0.18.
            Foliage.Puff(shape, dice, centre, new(size, size * 0.8f, size), default, (int)(10000 * size * size),
                new(low, high, 0.026f));
            // A null blossom means a plain green bush.
            if (blossom is { } colour) Blossoms(shape, dice, centre, size, colour);
        }
        return shape;
    }

    static void Blossoms(Shape shape, Dice dice, Vector3 centre, float size, Vector3 colour)
    {
        for (int i = 0; i < 9; i++)
        {
            var way = dice.Direction();
            // Folds downward directions up, so that no flower sits on the underside.
            way.Y = Abs(way.Y);
            shape.Leaf(centre + way * (size * 1.02f), new(way.X, way.Y, -0.8f), 0.024f, 0.9f,
                colour * dice.Between(0.95f, 1.05f),
                Vector3.Normalize(way + new Vector3(0, 0.5f, -0.3f)), dice.Turn());
        }
    }
}
