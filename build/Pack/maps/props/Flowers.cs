/*
 * Builds small plants from points, triangles and leaves. Blades makes the tufts for grass, reeds
 * and the flowers, where Blooming sets three heads among them with Open; Lotus scatters Pads and
 * sometimes adds a Blossom. Point returns the number of the point it adds, and the triangles count
 * on from the first one, so points must be added in the order in which the triangles name them.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Grass, flowers and water plants: small, scattered by the thousand.</summary>
static class Flowers
{
    static readonly Vector3 low = Hex(0x6da03c), high = Hex(0xc6de6b), pollen = Hex(0xffe27a);

    [Prop("grass", Room = 0, Grows = true, Upright = true)]
    public static Shape Grass(Dice dice, int kind) => Blades(dice, 0.075f, 9, low, high);

    [Prop("reed", Room = 0, Grows = true, Upright = true)]
    public static Shape Reed(Dice dice, int kind) => Blades(dice, 0.2f, 14, Hex(0x5c9448), Hex(0xb9d468));

    [Prop("flower", Room = 0, Grows = true, Upright = true)]
    public static Shape Flower(Dice dice, int kind) =>
        Blooming(dice, kind switch { 0 => Hex(0xffffff), 1 => Hex(0xffb0c8), _ => Hex(0xffe066) });

    [Prop("bluebell", Room = 0, Grows = true, Upright = true)]
    public static Shape Bluebell(Dice dice, int kind) =>
        Blooming(dice, kind switch { 0 => Hex(0x9fb6ff), 1 => Hex(0xc7a6ff), _ => Hex(0xe6ecff) });

    [Prop("lotus", Room = 0.2f, Floats = true)]
    public static Shape Lotus(Dice dice, int kind)
    {
        var shape = new Shape();
        // Counting down gives each pad its own height, 0.004 apart, so that overlapping pads don't
        // lie in one plane; with i = 5 a pad is at 0.032.
        for (int i = 5 + dice.Below(4); i > 0; i--) Pad(shape, dice, 0.012f + 0.004f * i);
        if (dice.Roll() < 0.75f) Blossom(shape, new(dice.Sway() * 0.1f, 0.05f, dice.Sway() * 0.1f));
        return shape;
    }

    public static Shape Blooming(Dice dice, Vector3 colour)
    {
        const float height = 0.07f;
        var shape = Blades(dice, height, 5, low, high);
        for (int i = 0; i < 3; i++)
        {
            float up = height * dice.Between(0.8f, 1.3f);
            Open(shape, new(dice.Sway() * 0.07f, up, dice.Sway() * 0.07f), dice.Between(0.013f, 0.018f), colour);
        }
        return shape;
    }

    /// <summary>Five petals around a yellow heart, turned towards the viewer.</summary>
    static void Open(Shape shape, Vector3 centre, float size, Vector3 colour)
    {
        // UnitX and away are both at right angles to facing, so each petal's way below lies in the
        // plane turned to the viewer.
        Vector3 facing = Vector3.Normalize(new(0, 0.75f, -0.66f)), away = Vector3.Cross(facing, Vector3.UnitX);
        for (int i = 0; i < 5; i++)
        {
            float angle = PI / 2 + i * Tau / 5;
            var way = Vector3.UnitX * Cos(angle) + away * Sin(angle);
            // Each petal is a kite of four points: heart, side, tip, side, widest at 60% of its
            // length. The two triangles share the edge from heart to tip.
            int first = shape.Point(centre, Vector3.UnitY, colour * 0.93f);
            var across = Vector3.Cross(facing, way) * (size * 0.5f);
            shape.Point(centre + way * (size * 0.6f) + across, Vector3.UnitY, colour);
            shape.Point(centre + way * size, Vector3.UnitY, colour);
            shape.Point(centre + way * (size * 0.6f) - across, Vector3.UnitY, colour);
            shape.Triangle(first, first + 1, first + 2, Finish.Leaf);
            shape.Triangle(first, first + 2, first + 3, Finish.Leaf);
        }
        // Raised 0.004 along facing, so the petals don't cover it.
        shape.Leaf(centre + facing * 0.004f, facing, size * 0.36f, 1, pollen, Vector3.UnitY, 0);
    }

    public static Shape Blades(Dice dice, float height, int count, Vector3 foot, Vector3 tip)
    {
        var shape = new Shape();
        for (int i = 0; i < count; i++)
        {
            float x = dice.Sway() * 0.05f, z = dice.Sway() * 0.05f;
            int first = shape.Point(new(x - 0.007f, 0, z), Vector3.UnitY, foot);
            shape.Point(new(x + 0.007f, 0, z), Vector3.UnitY, foot);
            // The tip leans outwards by half the foot's own offset, 0.04 becoming 0.06, which fans
            // the tuft before the random sway.
            shape.Point(new(x * 1.5f + dice.Sway() * 0.035f, height * dice.Between(0.6f, 1.3f),
                z + dice.Sway() * 0.02f), Vector3.UnitY, tip * dice.Between(0.95f, 1.1f));
            shape.Triangle(first, first + 1, first + 2, Finish.Leaf);
        }
        return shape;
    }

    /// <summary>A round leaf with a notch.</summary>
    static void Pad(Shape shape, Dice dice, float up)
    {
        // The square root spreads the pads outwards instead of crowding them in the middle: a roll
        // of 0.25 gives a distance of 0.19, a roll of 1 gives 0.33.
        float angle = dice.Turn(), aside = 0.05f + 0.28f * Sqrt(dice.Roll()), radius = dice.Between(0.055f, 0.105f),
            notch = dice.Turn();
        var centre = new Vector3(aside * Cos(angle), up, aside * Sin(angle));
        int first = shape.Point(centre, Vector3.UnitY, Hex(0x9fd07a));
        for (int i = 0; i <= 14; i++)
        {
            // The rim leaves out half a radian around notch; its 15 points bound 14 triangles, and
            // the ring is not closed.
            float around = notch + 0.25f + (Tau - 0.5f) * i / 14;
            shape.Point(centre + new Vector3(radius * Cos(around), 0.004f, radius * Sin(around)), Vector3.UnitY,
                Mix(Hex(0x3f9a62), Hex(0x76bd64), dice.Roll()));
        }
        for (int i = 0; i < 14; i++) shape.Triangle(first, first + 1 + i, first + 2 + i, Finish.Flat);
    }

    static void Blossom(Shape shape, Vector3 centre)
    {
        for (int ring = 0; ring < 2; ring++)
            for (int i = 0; i < 8; i++)
            {
                // The second ring turns by 0.4, about half the step of 0.785, so its petals stand
                // in the gaps of the first; it is also narrower and higher.
                float angle = i * Tau / 8 + ring * 0.4f;
                var way = new Vector3(Cos(angle), 0, Sin(angle));
                shape.Leaf(centre + way * (0.03f - 0.012f * ring) + new Vector3(0, 0.012f + 0.014f * ring, 0),
                    way * 0.8f + new Vector3(0, 0.5f, -0.6f),
                    0.03f, 0.5f, ring == 0 ? Hex(0xff9db8) : Hex(0xffd0da),
                    Vector3.Normalize(way * 0.5f + Vector3.UnitY), PI / 2);
            }
        shape.Leaf(centre + new Vector3(0, 0.035f, 0), Vector3.UnitY, 0.012f, 1, pollen, Vector3.UnitY, 0);
    }
}
