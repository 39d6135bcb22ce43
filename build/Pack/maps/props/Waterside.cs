/*
 * Builds a boat and a plank landing. Boat makes its hull in slices along x, taking width and rim
 * height from two local curves, and then adds either Canopy or crates from Market on the deck.
 * Heights below zero lie under the surface on which a prop is placed.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Boats and landings.</summary>
static class Waterside
{
    /// <summary>A small boat with a mat roof; kind 1 carries goods instead.</summary>
    [Prop("boat", Kinds = 2, Room = 0.6f, Floats = true)]
    public static Shape Boat(Dice dice, int kind)
    {
        const int ribs = 12;
        const float length = 1.5f, width = 0.2f;
        var shape = new Shape();
        // Half the hull's width at a share of its length: 0.2 in the middle and about 0.066 at the
        // ends. The clamp keeps the sine from going negative, since a negative number to the power
        // of 0.6 is not a number.
        float Half(float part) => width * Pow(Sin(PI * Math.Clamp(part * 0.9f + 0.05f, 0, 1)), 0.6f);
        // The rim rises from 0.1 amidships to 0.26 at both ends, slowly at first and then steeply.
        float Rim(float part) => 0.1f + 0.16f * Pow(Abs(part * 2 - 1), 2.5f);
        for (int i = 0; i < ribs; i++)
        {
            // A slice ends at the same share at which the next one starts, so both take equal
            // values from the curves and the hull has no cracks.
            float from = i / (float)ribs, to = (i + 1) / (float)ribs, left = length * (from - 0.5f),
                right = length * (to - 0.5f);
            foreach (int side in (int[])[-1, 1])
            {
                shape.Quad(new(left, -0.02f, side * Half(from) * 0.7f), new(right, -0.02f, side * Half(to) * 0.7f),
                    new(right, Rim(to), side * Half(to)), new(left, Rim(from), side * Half(from)), Wood * 1.05f,
                    Finish.Matte, new(0, 0.2f, side));
                shape.Tube([new(left, Rim(from), side * Half(from)), new(right, Rim(to), side * Half(to))],
                    _ => 0.016f, 5, (_, _) => WoodDark);
            }
            // The deck is laid slice by slice at 0.03, with two tones in turn so that it reads as
            // planks.
            shape.Quad(new(left, 0.03f, -Half(from) * 0.85f), new(right, 0.03f, -Half(to) * 0.85f),
                new(right, 0.03f, Half(to) * 0.85f), new(left, 0.03f, Half(from) * 0.85f),
                Wood * (i % 2 == 0 ? 1.3f : 1.2f), Finish.Matte, Vector3.UnitY);
        }
        if (kind == 0) Canopy(shape);
        else
            for (int i = 0; i < 3; i++)
                shape.Add(Market.Crate(dice, 0), new(-0.28f + 0.27f * i, 0.03f, 0), 0.1f * i, 0.8f);
        return shape;
    }

    /// <summary>A plank landing over the shore; it leads towards the viewer.</summary>
    [Prop("landing", Kinds = 1, Room = 0.6f)]
    public static Shape Landing(Dice dice, int kind)
    {
        var shape = new Shape();
        // Planks 0.11 deep follow each other every 0.12, which leaves narrow gaps.
        for (int i = 0; i < 12; i++)
            shape.Box(new(0, 0.02f, -0.7f + 0.12f * i), new(0.8f, 0.04f, 0.11f), Wood * dice.Between(1.1f, 1.35f),
            Finish.Deck);
        // The posts go down to -0.4 and end at 0.22, above the planks, whose tops are at 0.06.
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 3; i++)
                shape.Box(new(side * 0.4f, -0.4f, -0.66f + 0.6f * i), new(0.07f, 0.62f, 0.07f), WoodDark);
        return shape;
    }

    /// <summary>
    /// Seven flat panels form an arch over the boat, from x = -0.3 to 0.25.
    /// </summary>
    static void Canopy(Shape shape)
    {
        const int bows = 7;
        // Edge 0 lies at z = -0.17 and edge 7 at 0.17, both 0.14 high, and the edges between them
        // rise along a half ellipse.
        Vector3 At(float x, int i) => new(x, 0.14f + 0.24f * Sin(PI * i / bows), -0.17f * Cos(PI * i / bows));
        for (int i = 0; i < bows; i++)
        {
            // The angle of the panel's middle gives its normal: for i = 3 it is PI / 2, so the top
            // panel faces straight up.
            float angle = PI * (i + 0.5f) / bows;
            shape.Quad(At(-0.3f, i), At(0.25f, i), At(0.25f, i + 1), At(-0.3f, i + 1),
                Hex(0xc9a765) * (i % 2 == 0 ? 1 : 0.92f), Finish.Matte, new(0, Sin(angle), -Cos(angle)));
        }
    }
}
