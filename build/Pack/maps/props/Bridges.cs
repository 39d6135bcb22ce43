/*
 * Builds arched bridges that differ only in length, width and rise. Arched cuts the length into
 * slabs and, for each, adds a piece of deck, two parapets and two flanks; the posts follow in a
 * loop of their own. Deck gives the height of the walkway and Arch that of the opening below it,
 * both from the same share of the length, 0 at the left and 1 at the right.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Arched stone bridges. They lead from left to right; turn=90 leads them up the map.</summary>
static class Bridges
{
    [Prop("bridge", Kinds = 1, Room = 1.25f)]
    public static Shape Bridge(Dice dice, int kind) => Arched(2.5f, 1.15f, 0.2f);

    [Prop("widebridge", Kinds = 1, Room = 1.5f)]
    public static Shape WideBridge(Dice dice, int kind) => Arched(3.0f, 1.9f, 0.22f);

    const int slabs = 26;

    static Shape Arched(float length, float width, float rise)
    {
        var shape = new Shape();
        // The deck is 0.05 high at both ends and highest in the middle: a rise of 0.2 gives 0.25.
        float Deck(float part) => 0.05f + rise * Sin(PI * part);
        for (int i = 0; i < slabs; i++)
        {
            // A slab's end is computed just like the next one's start, so neighbours meet without
            // a crack.
            float from = i / (float)slabs, to = (i + 1) / (float)slabs;
            Vector3 left = new(length * (from - 0.5f), Deck(from), 0), right = new(length * (to - 0.5f), Deck(to), 0);
            Slab(shape, left, right, width, Stone * (0.94f + 0.12f * Noise.Speck(i, 3, 5)));
            foreach (int side in (int[])[-1, 1])
            {
                Parapet(shape, left, right, side * width / 2);
                Flank(shape, left, right, side, width / 2, Arch(from, rise), Arch(to, rise),
                    StoneDark * (1.15f + 0.1f * Noise.Speck(i, side, 6)));
            }
        }
        for (int i = 0; i <= 8; i++)
            foreach (int side in (int[])[-1, 1])
                Post(shape, new(length * (i / 8f - 0.5f), Deck(i / 8f), side * width / 2));
        return shape;
    }

    /// <summary>The underside of a bridge: a round opening over the water.</summary>
    static float Arch(float part, float rise)
    {
        // The opening spans 0.36 of the length to either side of the middle, from part 0.14 to
        // 0.86, where aside runs from -1 to 1.
        float aside = (part - 0.5f) / 0.36f;
        // The test keeps the root's argument positive; beyond the opening it would give NaN. With
        // a rise of 0.2 the crown is at 0.13, under a deck at 0.25.
        return Abs(aside) < 1 ? -0.3f + (0.27f + rise) * Sqrt(1 - aside * aside) * 0.92f : -0.35f;
    }

    static void Slab(Shape shape, Vector3 left, Vector3 right, float width, Vector3 colour)
    {
        Vector3 near = new(0, 0, -width / 2), far = new(0, 0, width / 2);
        // This is the slab's direction turned by a quarter, and it points up only while left has
        // the smaller x.
        shape.Quad(left + near, right + near, right + far, left + far, colour, Finish.Deck,
            Vector3.Normalize(new(left.Y - right.Y, right.X - left.X, 0)));
    }

    static void Flank(Shape shape, Vector3 left, Vector3 right, int side, float z, float leftArch, float rightArch,
        Vector3 colour)
    {
        Vector3 At(Vector3 point, float y) => new(point.X, y, side * z);
        shape.Quad(At(left, leftArch), At(right, rightArch), At(right, right.Y), At(left, left.Y), colour,
            Finish.Stone, new(0, 0, side));
    }

    /// <summary>
    /// Adds the top and the two long faces only. The end posts, deeper and taller than the wall,
    /// cover its open ends.
    /// </summary>
    static void Parapet(Shape shape, Vector3 left, Vector3 right, float z)
    {
        const float height = 0.16f, half = 0.03f;
        Vector3 At(Vector3 point, float y, float dz) => new(point.X, point.Y + y, z + dz);
        shape.Quad(At(left, height, -half), At(right, height, -half), At(right, height, half), At(left, height, half),
            Stone * 1.1f, Finish.Stone, Vector3.UnitY);
        shape.Quad(At(left, 0, -half), At(right, 0, -half), At(right, height, -half), At(left, height, -half), Stone,
            Finish.Stone, -Vector3.UnitZ);
        shape.Quad(At(left, 0, half), At(right, 0, half), At(right, height, half), At(left, height, half),
            Stone * 0.95f, Finish.Stone, Vector3.UnitZ);
    }

    static void Post(Shape shape, Vector3 foot)
    {
        shape.Box(foot, new(0.07f, 0.22f, 0.08f), Stone * 1.08f, Finish.Stone);
        shape.Spin(foot + new Vector3(0, 0.22f, 0), [(0.025f, 0), (0.042f, 0.03f), (0.03f, 0.065f), (0, 0.085f)], 8,
            Stone * 1.1f, Finish.Stone);
    }
}
