/*
 * Builds open, many-sided buildings, from a small kiosk to a tower with four roofs. The four
 * marked methods only choose numbers for Open, which does the work from the ground up: base and
 * steps, then columns with beams and rails, then the roofs. Everything is centred on the origin,
 * and Base must get the same turn as the columns, or its sides would not line up with them.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Open buildings on columns. People can walk in from the front.</summary>
static class Pavilions
{
    /// <summary>
    /// Side and Hip get the same swing, so that the ridges follow the raised corners of the tiles.
    /// </summary>
    static readonly Roofs.Swing swing = new(0.17f, 0.05f);

    [Prop("pavilion", Kinds = 1, Room = 1.25f)]
    public static Shape Pavilion(Dice dice, int kind) => Open(6, 0.78f, 0.98f, RoofTeal, tiers: 1);

    [Prop("kiosk", Kinds = 1, Room = 1.1f)]
    public static Shape Kiosk(Dice dice, int kind) => Open(4, 0.72f, 0.9f, RoofJade, tiers: 1);

    [Prop("pagoda", Kinds = 1, Room = 1.25f)]
    public static Shape Pagoda(Dice dice, int kind) => Open(4, 0.85f, 0.75f, RoofTeal, tiers: 2);

    [Prop("tower", Kinds = 1, Room = 1.4f)]
    public static Shape Tower(Dice dice, int kind) => Open(8, 0.95f, 0.75f, RoofTeal, tiers: 4);

    /// <param name="sides">4, 6 or 8 columns.</param>
    /// <param name="tiers">Roofs above each other.</param>
    static Shape Open(int sides, float radius, float height, Vector3 tiles, int tiers)
    {
        var shape = new Shape();
        // The pavilion is turned so that one side faces the viewer.
        float turn = sides switch { 4 => PI / 4, 6 => 0, _ => PI / 8 };
        // With 6 sides, corners 4 and 5 lie at 240 and 300 degrees, so the side between them is
        // centred on negative Z, where the steps are. An i equal to sides comes round to corner 0.
        Vector3 Corner(float r, float y, int i) => new(r * Cos(turn + Tau * i / sides), y,
            r * Sin(turn + Tau * i / sides));

        Base(shape, sides, radius * 1.14f, turn);
        for (int i = 0; i < sides; i++)
        {
            // The middle of the front side lies at Z = -0.64, -0.78 or -0.83 times the radius for
            // 4, 6 or 8 sides, and its neighbours no nearer than -0.59. The limit of -0.6 for the
            // rail below therefore leaves out just the front.
            Vector3 from = Corner(radius * 0.9f, 0.15f, i), to = Corner(radius * 0.9f, 0.15f, i + 1),
                up = new(0, height - 0.15f, 0);
            Joinery.Column(shape, from, height - 0.15f + 0.15f);
            Joinery.Beams(shape, from + up, to + up);
            Lattice(shape, from + up, to + up);
            // The side towards the viewer stays open.
            if ((from.Z + to.Z) / 2 > -radius * 0.6f) Joinery.Rail(shape, from, to);
        }
        float bottom = height + 0.12f, size = radius * 1.42f;
        // Runs once for each roof below the topmost, so not at all for one tier. Each ring of roof
        // stops at 0.42 of its size, and the wall of the next storey starts a little below that
        // edge, which leaves no gap. Then bottom and size move on to the next roof.
        for (int tier = tiers; tier > 1; tier--)
        {
            float rise = radius * 0.46f;
            for (int i = 0; i < sides; i++)
            {
                Vector3 left = Corner(size * 0.42f, bottom + rise * 0.85f, i),
                    right = Corner(size * 0.42f, bottom + rise * 0.85f, i + 1);
                Roofs.Side(shape, Corner(size, bottom, i), Corner(size, bottom, i + 1), left, right, swing, tiles);
                Roofs.Hip(shape, left, Corner(size, bottom, i), default, swing);
                Storey(shape, Corner(size * 0.42f, bottom + rise * 0.7f, i),
                    Corner(size * 0.42f, bottom + rise * 0.7f, i + 1));
            }
            bottom += rise * 1.32f;
            size *= tiers > 2 ? 0.86f : 0.78f;
        }
        // The top edge shrinks to a single point here, so each side becomes a triangle.
        var top = new Vector3(0, bottom + size * 0.68f, 0);
        for (int i = 0; i < sides; i++)
        {
            Roofs.Side(shape, Corner(size, bottom, i), Corner(size, bottom, i + 1), top, top, swing, tiles);
            Roofs.Hip(shape, top, Corner(size, bottom, i), default, swing);
        }
        Roofs.Knob(shape, top);
        return shape;
    }

    static void Base(Shape shape, int sides, float radius, float turn)
    {
        shape.Spin(default, [(radius * 1.1f, 0), (radius * 1.1f, 0.07f), (radius, 0.07f), (radius, 0.15f)], sides,
            Stone, Finish.Stone, turn);
        shape.Spin(default, [(radius, 0.15f), (0, 0.151f)], sides, Stone, Finish.Deck, turn);
        // The middle of a side is nearer to the centre than a corner is, by the factor Cos(PI /
        // sides): 0.71 for 4 sides, 0.92 for 8.
        Joinery.Steps(shape, new(0, 0.15f, -radius * Cos(PI / sides) - 0.01f), 0.5f, 3);
    }

    static void Lattice(Shape shape, Vector3 from, Vector3 to)
    {
        float length = (to - from).Length(), turn = Atan2(from.Z - to.Z, to.X - from.X);
        for (int i = 0; i < 3; i++)
            shape.Box(Vector3.Lerp(from, to, (i + 0.5f) / 3) - new Vector3(0, 0.04f, 0),
                new(length / 3 * 0.9f, 0.05f, 0.02f), RedDark, Finish.Matte, turn);
    }

    /// <summary>A wall with lit windows between two roofs.</summary>
    static void Storey(Shape shape, Vector3 from, Vector3 to)
    {
        var middle = (from + to) / 2;
        float length = (to - from).Length(), turn = Atan2(from.Z - to.Z, to.X - from.X);
        shape.Box(middle, new(length, 0.26f, 0.04f), Red, Finish.Matte, turn);
        // The windows are 0.06 thick and the wall 0.04, so they stand out by 0.01 on both faces.
        shape.Box(middle + new Vector3(0, 0.08f, 0), new(length * 0.6f, 0.1f, 0.06f), Colours.Window, Finish.Glow,
            turn);
        shape.Box(middle + new Vector3(0, 0.2f, 0), new(length * 1.05f, 0.05f, 0.08f), Beam, Finish.Matte, turn);
    }
}
