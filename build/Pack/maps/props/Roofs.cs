using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Curved tile roofs with raised corners. A roof is made of its sides and of a ridge along each edge between
/// them.</summary>
static class Roofs
{
    /// <summary>How far the corners swing up and out.</summary>
    public readonly record struct Swing(float Up, float Out);

    const int tilesPerUnit = 13, pointsPerTile = 4, rows = 14;

    /// <summary>One side of a roof: columns of round tiles from its top edge down to the eave. A top edge of no length makes a triangle.</summary>
    public static void Side(Shape shape, Vector3 eaveLeft, Vector3 eaveRight, Vector3 topLeft, Vector3 topRight,
        Swing swing, Vector3 colour)
    {
        var slope = new Slope(eaveLeft, eaveRight, topLeft, topRight, swing);
        int tiles = Math.Max(3, (int)Round(slope.Width * tilesPerUnit)), columns = tiles * pointsPerTile;
        int first = shape.Vertices.Count;
        for (int i = 0; i <= columns; i++)
        {
            float x = slope.Width * (i / (float)columns - 0.5f), round = i % pointsPerTile / (float)pointsPerTile;
            for (int j = 0; j <= rows; j++)
            {
                float down = slope.Start(x) + (1 - slope.Start(x)) * j / rows;
                // Between two tiles lies a dark groove, and every other row is a little darker.
                float tone = (j % 2 == 0 ? 1 : 0.86f) * (round == 0 ? 0.5f
                    : 1) * (0.93f + 0.14f * Noise.Speck(i / pointsPerTile, j / 2, 7));
                float lean = round == 0 ? 0 : round < 0.5f ? -0.9f : round > 0.5f ? 0.9f : 0;
                shape.Point(slope.At(x, down, 0.026f * Sqrt(Max(0, Sin(round * PI)))),
                    Vector3.Normalize(slope.Normal(x, down) + slope.Along * lean), colour * tone);
            }
        }
        for (int i = 0; i < columns; i++)
            for (int j = 0; j < rows; j++)
            {
                int at = first + i * (rows + 1) + j, next = at + rows + 1;
                shape.Triangle(at, next, next + 1, Finish.Glaze);
                shape.Triangle(at, next + 1, at + 1, Finish.Glaze);
            }
        Eave(shape, slope, tiles);
    }

    /// <summary>The ridge from the top to a corner of the eave, ending in an upturned tip.</summary>
    public static void Hip(Shape shape, Vector3 top, Vector3 corner, Vector3 centre, Swing swing, float radius = 0.03f)
    {
        var outward = Vector3.Normalize((corner - centre) with { Y = 0 });
        var line = new List<Vector3>();
        for (int i = 0; i <= 12; i++)
        {
            float down = i / 12f;
            var point = Vector3.Lerp(top, corner, down) + outward * (swing.Out * 1.414f * down * down);
            point.Y = top.Y - (top.Y - corner.Y) * Slope.Fall(down) + swing.Up * down * down * down + 0.02f;
            line.Add(point);
        }
        var tip = line[^1];
        line.Add(tip + outward * 0.045f + new Vector3(0, 0.045f, 0));
        line.Add(tip + outward * 0.07f + new Vector3(0, 0.11f, 0));
        shape.Tube(line, part => part > 0.9f ? radius * 0.75f : radius, 6,
            (part, _) => part > 0.82f ? Ridge * 1.1f : Ridge);
    }

    /// <summary>The four sides of a house's roof, its ridges and the horns at both ends.</summary>
    /// <param name="half">Half of the eave's width and depth.</param>
    /// <param name="ridge">Half of the ridge's length.</param>
    public static void House(Shape shape, Vector3 foot, Vector2 half, float ridge, float height, Swing swing,
        Vector3 colour)
    {
        Vector3 left = foot + new Vector3(-ridge, height, 0), right = foot + new Vector3(ridge, height, 0);
        Vector3 Corner(int x, int z) => foot + new Vector3(x * half.X, 0, z * half.Y);
        Side(shape, Corner(-1, -1), Corner(1, -1), left, right, swing, colour);
        Side(shape, Corner(1, -1), Corner(1, 1), right, right, swing, colour);
        Side(shape, Corner(1, 1), Corner(-1, 1), right, left, swing, colour);
        Side(shape, Corner(-1, 1), Corner(-1, -1), left, left, swing, colour);
        foreach (int z in (int[])[-1, 1])
        {
            Hip(shape, left, Corner(-1, z), foot, swing);
            Hip(shape, right, Corner(1, z), foot, swing);
        }
        float thick = Min(0.1f, height * 0.2f);
        shape.Box(foot + new Vector3(0, height - 0.02f, 0), new(ridge * 2 + 0.1f, thick, 0.07f), Ridge);
        shape.Box(foot + new Vector3(0, height + thick - 0.03f, 0), new(ridge * 2 + 0.14f, 0.03f, 0.09f),
            Ridge * 1.08f);
        foreach (int side in (int[])[-1, 1]) Horn(shape, foot + new Vector3(side * ridge, height, 0), side);
    }

    /// <summary>The golden knob on top of a pointed roof.</summary>
    public static void Knob(Shape shape, Vector3 top) => shape.Spin(top,
        [(0.09f, -0.05f), (0.1f, 0), (0.05f, 0.03f), (0.08f, 0.08f), (0.095f, 0.12f), (0.06f, 0.17f), (0.025f, 0.2f),
        (0.03f, 0.23f), (0, 0.3f)],
        12, Gold, Finish.Glaze);

    static void Horn(Shape shape, Vector3 end, int side) => shape.Tube(
        [end + new Vector3(side * 0.02f, 0, 0), end + new Vector3(side * 0.06f, 0.1f, 0),
        end + new Vector3(side * 0.04f, 0.2f, 0), end + new Vector3(side * -0.04f, 0.24f, 0)],
        part => 0.05f * (1 - part * 0.6f), 7, (_, _) => Gold);

    /// <summary>The eave of a roof: round tile ends over a painted board.</summary>
    static void Eave(Shape shape, Slope slope, int tiles)
    {
        float step = slope.Width / tiles, turn = Atan2(-slope.Along.Z, slope.Along.X);
        for (int i = 0; i < tiles; i++)
        {
            float x = i * step - slope.Width / 2;
            shape.Box(slope.At(x + step / 2, 1, -0.03f) + slope.Outward * 0.004f, new(0.036f, 0.045f, 0.02f),
                Ridge * 0.95f, Finish.Matte, turn);
            Vector3 left = slope.At(x, 0.97f, -0.03f), right = slope.At(x + step, 0.97f, -0.03f),
                drop = new(0, 0.06f, 0);
            shape.Quad(left, right, right - drop, left - drop, RedDark, Finish.Matte, slope.Outward);
        }
    }

    /// <summary>The curved surface of one side, by the way along the eave and the way down (0 at the top, 1 at the
    /// eave).</summary>
    sealed class Slope
    {
        readonly Vector3 top;
        readonly float run, height, halfTop;
        readonly Swing swing;

        public Slope(Vector3 eaveLeft, Vector3 eaveRight, Vector3 topLeft, Vector3 topRight, Swing swing)
        {
            this.swing = swing;
            top = (topLeft + topRight) / 2;
            halfTop = (topRight - topLeft).Length() / 2;
            Width = (eaveRight - eaveLeft).Length();
            Along = (eaveRight - eaveLeft) / Width;
            var eave = (eaveLeft + eaveRight) / 2;
            height = top.Y - eave.Y;
            Outward = (eave - top) with { Y = 0 };
            run = Outward.Length();
            Outward /= run;
        }

        public float Width { get; }
        public Vector3 Along { get; }
        public Vector3 Outward { get; }

        /// <summary>The curve of the roof: steep at the top, flat at the eave.</summary>
        public static float Fall(float down) => 1 - Pow(Max(0, 1 - down), 1.55f);

        /// <summary>Where a column of tiles starts: towards the corners, the ridges cut it short.</summary>
        public float Start(float x) => Width / 2 > halfTop ? Max(0, (Abs(x) - halfTop) / (Width / 2 - halfTop)) : 0;

        public Vector3 At(float x, float down, float raised)
        {
            float corner = Pow(Abs(x) / (Width / 2), 4) * down * down;
            var point = top + Along * x + Outward * (run * down) + (Outward + Along * Sign(x)) * (swing.Out * corner);
            return point with { Y = top.Y - height * Fall(down) + swing.Up * corner * down + raised };
        }

        public Vector3 Normal(float x, float down)
        {
            var across = At(x + 0.01f, down, 0) - At(x - 0.01f, down, 0);
            var downward = At(x, Min(1, down + 0.01f), 0) - At(x, Max(0, down - 0.01f), 0);
            var normal = Vector3.Normalize(Vector3.Cross(downward, across));
            return normal.Y < 0 ? -normal : normal;
        }
    }
}
