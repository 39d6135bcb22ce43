/*
 * Builds gates from one Archway, which sets four columns, joins neighbours with a Span of beams
 * and roof, and hangs the name board in the middle. Gate uses it as it is, GreatGate enlarged 1.45
 * times. The viewer looks from negative z, so smaller z values lie in front.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Gates that stand across a way that runs up the map.</summary>
static class Gates
{
    static readonly Roofs.Swing swing = new(0.12f, 0.03f);

    /// <summary>A gate of four columns and three roofs, the middle one higher.</summary>
    [Prop("gate", Kinds = 1, Room = 1.25f)]
    public static Shape Gate(Dice dice, int kind) => Archway(2.2f);

    [Prop("greatgate", Kinds = 1, Room = 1.6f)]
    public static Shape GreatGate(Dice dice, int kind)
    {
        var shape = new Shape();
        shape.Add(Archway(2.2f), default, 0, 1.45f);
        return shape;
    }

    static Shape Archway(float width)
    {
        var shape = new Shape();
        float outer = width / 2, inner = width / 5;
        // For a width of 2.2 the columns stand at 1.1 and 0.44 to either side. Comparing Abs(x)
        // with inner is exact, since x holds that very value or its negative.
        foreach (float x in (float[])[-outer, -inner, inner, outer])
        {
            shape.Box(new(x, 0, 0), new(0.16f, 0.16f, 0.22f), Stone, Finish.Stone);
            Joinery.Column(shape, new(x, 0.12f, 0), Abs(x) == inner ? 1.15f : 0.85f, 0.05f);
        }
        Span(shape, -outer, -inner, 1.0f, 0.22f);
        Span(shape, inner, outer, 1.0f, 0.22f);
        Span(shape, -inner, inner, 1.32f, 0.28f);
        // The board reaches from 0.98 to 1.15 and so overlaps the lowest middle beam, which starts
        // at 1.12.
        Board(shape, new(0, 0.98f, -0.06f));
        return shape;
    }

    /// <summary>Beams and a roof between two columns.</summary>
    static void Span(Shape shape, float left, float right, float up, float depth)
    {
        float middle = (left + right) / 2, width = right - left;
        void Bar(float y, float longer, float high, float deep, Vector3 colour) =>
            shape.Box(new(middle, up + y, 0), new(width + longer, high, deep), colour);
        Bar(-0.2f, 0, 0.06f, 0.06f, Red);
        Bar(-0.14f, 0, 0.1f, 0.045f, Beam);
        Bar(-0.04f, 0.1f, 0.06f, 0.09f, Red);
        // Rounds down: 6 blocks over a side span of 0.66, 8 over the middle one of 0.88.
        int blocks = (int)(width * 10);
        for (int i = 0; i < blocks; i++)
            shape.Box(new(left + (i + 0.5f) * width / blocks, up + 0.02f, 0), new(0.04f, 0.05f, 0.16f), Gold * 0.95f);
        Bar(0.07f, 0.16f, 0.03f, 0.2f, Beam);
        Roofs.House(shape, new(middle, up + 0.08f, 0), new(width / 2 + 0.16f, depth), width / 2 - 0.02f, 0.22f, swing,
            RoofTeal);
    }

    /// <summary>The board with the gate's name.</summary>
    static void Board(Shape shape, Vector3 at)
    {
        // The gold lies further back and is larger, so a rim of 0.02 shows at the sides of the
        // ink.
        shape.Box(at + new Vector3(0, -0.015f, 0.01f), new(0.46f, 0.2f, 0.02f), Gold);
        shape.Box(at, new(0.42f, 0.17f, 0.03f), Ink);
        Writing.Add(shape, "迎仙门", at + new Vector3(0, 0.085f, -0.018f), new(0.13f, 0, 0), 0.135f, Gold);
    }
}
