/*
 * Builds market props from boxes, spun profiles and flat quads, with kind choosing the colours,
 * the words or the number of crates. Stall lays out posts, counter and goods and leaves the
 * striped cloth to Awning; Banner leaves its words to Writing. The viewer looks from negative z,
 * so cloth edges and letters that must be seen in front have the smaller z.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Stalls, jars, crates and banners.</summary>
static class Market
{
    static readonly Vector3 cream = Hex(0xfbeed0);
    /// <summary>
    /// Indexed directly by kind in Stall, so a kind outside 0 to 2 throws.
    /// </summary>
    static readonly Vector3[] cloths = [Hex(0xd8503c), Hex(0x3d8ea6), Hex(0xd9982f)];
    /// <summary>
    /// Stall takes the remainder by 4, the length of this array; change both together.
    /// </summary>
    static readonly Vector3[] goods = [Hex(0xf08a35), Hex(0xd8423a), Hex(0xe9c648), Hex(0x86b84a)];

    [Prop("stall", Room = 0.6f)]
    public static Shape Stall(Dice dice, int kind)
    {
        var shape = new Shape();
        // The posts at the back are taller, 0.86 against 0.72, to follow the slope of the awning.
        foreach (int x in (int[])[-1, 1])
            foreach (int z in (int[])[-1, 1])
                shape.Box(new(x * 0.42f, 0, z * 0.26f), new(0.035f, z > 0 ? 0.86f : 0.72f, 0.035f), Wood);
        shape.Box(new(0, 0.26f, -0.12f), new(0.84f, 0.04f, 0.34f), Wood * 1.25f);
        shape.Box(new(0, 0, -0.12f), new(0.8f, 0.26f, 0.3f), Wood);
        Awning(shape, cloths[kind]);
        // Rows of eight on the counter's top at 0.3, the fourth holding just two. The colour
        // changes after every seven pieces, and kind shifts which one comes first.
        for (int i = 0; i < 26; i++)
            shape.Spin(new(-0.36f + 0.1f * (i % 8) + dice.Sway() * 0.015f, 0.3f, -0.24f + 0.08f * (i / 8)),
                [(0.02f, 0), (0.035f, 0.025f), (0.02f, 0.05f), (0, 0.055f)], 7, goods[(i / 7 + kind) % 4]);
        return shape;
    }

    [Prop("jar", Kinds = 4, Room = 0.12f)]
    public static Shape Jar(Dice dice, int kind)
    {
        var shape = new Shape();
        var glaze = kind switch { 0 => Hex(0x9a5b3a), 1 => Hex(0x4d7f93), 2 => Hex(0x7a8f4a), _ => Hex(0xc9b48a) };
        shape.Spin(default, [(0.05f, 0), (0.085f, 0.06f), (0.08f, 0.12f), (0.05f, 0.16f), (0.06f, 0.18f),
            (0.045f, 0.18f), (0, 0.16f)], 12, glaze, Finish.Glaze);
        return shape;
    }

    [Prop("crate", Room = 0.2f)]
    public static Shape Crate(Dice dice, int kind)
    {
        var shape = new Shape();
        Box(new(0, 0, 0), 0.24f, 0.1f);
        if (kind > 0) Box(new(0.27f, 0, 0.05f), 0.2f, -0.2f);
        if (kind > 1) Box(new(0.08f, 0.24f, 0.02f), 0.19f, 0.35f);
        return shape;

        void Box(Vector3 foot, float size, float turn)
        {
            shape.Box(foot, new(size, size, size), Wood * 1.2f, Finish.Matte, turn);
            foreach (float up in (float[])[0.02f, 0.82f])
                shape.Box(foot + new Vector3(0, up * size, 0), new(size * 1.07f, size * 0.14f, size * 1.07f), WoodDark,
                    Finish.Matte, turn);
        }
    }

    [Prop("banner", Room = 0.15f)]
    public static Shape Banner(Dice dice, int kind)
    {
        var shape = new Shape();
        var cloth = kind switch { 0 => Hex(0xc83c32), 1 => Hex(0x2f6f9a), _ => Hex(0xd9902f) };
        shape.Box(default, new(0.03f, 1.25f, 0.03f), WoodDark);
        shape.Box(new(0.13f, 1.16f, 0), new(0.3f, 0.025f, 0.025f), WoodDark);
        for (int i = 0; i < 8; i++)
        {
            // The lower edge of a strip uses the same sine as the upper edge of the next, so the
            // strips join without steps.
            float top = 1.15f - i * 0.1f, low = top - 0.1f, from = 0.012f * Sin(i * 0.9f),
                to = 0.012f * Sin((i + 1) * 0.9f);
            shape.Quad(new(0.03f, low, to), new(0.25f, low, to), new(0.25f, top, from), new(0.03f, top, from),
                cloth * (i is 0 or 7 ? 0.8f : 1),
                Finish.Matte, Vector3.Normalize(new(-0.2f, to - from, -1)));
        }
        string words = kind switch { 0 => "威震四方", 1 => "国泰民安", _ => "货通天下" };
        // The place is the middle of the cloth, and -0.016 keeps the words in front of ripples of
        // at most 0.012.
        Writing.Add(shape, words, new(0.14f, 0.75f, -0.016f), new(0, -0.17f, 0), 0.17f, kind == 2 ? Ink : cream);
        return shape;
    }

    /// <summary>Striped cloth that hangs over in front.</summary>
    static void Awning(Shape shape, Vector3 cloth)
    {
        const int stripes = 10;
        // At right angles to the cloth, which rises 0.24 over a depth of 0.74.
        var upward = Vector3.Normalize(new(0, 0.74f, -0.24f));
        for (int i = 0; i < stripes; i++)
        {
            float left = -0.5f + i / (float)stripes, right = left + 1f / stripes;
            var colour = i % 2 == 0 ? cloth : cream;
            shape.Quad(new(left, 0.66f, -0.42f), new(right, 0.66f, -0.42f), new(right, 0.9f, 0.32f),
                new(left, 0.9f, 0.32f), colour, Finish.Matte, upward);
            // The flap hangs 0.07 from the front edge with the same left and right, so the stripes
            // run on.
            shape.Quad(new(left, 0.59f, -0.43f), new(right, 0.59f, -0.43f), new(right, 0.66f, -0.42f),
                new(left, 0.66f, -0.42f), colour * 0.88f, Finish.Matte, -Vector3.UnitZ);
        }
    }
}
