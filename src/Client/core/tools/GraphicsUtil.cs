namespace Qinglan;

/// <summary>Draws lines into the world, such as the cells of the walk grid, for those who make maps. What scripts draw is seen for one
/// frame.</summary>
static class GraphicsUtil
{
    const float Height = 4, LineWidth = 0.012f;
    const string Ink = "Effect/Texture/solid";

    static Node? lines;

    public static bool m_bShowGraphics;

    /// <summary>Shows or hides the lines of the walk grid. They disappear with their scene and are drawn again for the next map.</summary>
    public static void DrawAfterRender()
    {
        if (m_bShowGraphics == lines.Exists) return;
        if (!m_bShowGraphics) lines?.Destroy();
        else lines = DiamondGrid(AStarAlgorithm.GetInstance().m_nColumnNum, AStarAlgorithm.GetInstance().m_nRowNum, new(0, 1, 0));
    }

    public static void PostDrawLine(Vector3 start, Vector3 end, Color colour) => Lines(colour, (start, end)).DestroyLater();

    public static void PostDrawLine(List<Vector3> points, Color colour) => Lines(colour, [.. points.Zip(points.Skip(1))]).DestroyLater();

    /// <param name="rowStarts">Where the lines along the x axis start. The lines along the z axis start at columnStarts.</param>
    public static void PostDrawRectangleGrid(List<Vector3> rowStarts, List<Vector3> columnStarts, int columns, int rows, Color colour) =>
        RectangleGrid(rowStarts, columnStarts, columns, rows, colour).DestroyLater();

    public static void PostDrawDiamondGrid(int columns, int rows, Color colour) => DiamondGrid(columns, rows, colour).DestroyLater();

    static Node DiamondGrid(int columns, int rows, Color colour) => RectangleGrid(
        Enumerable.Range(0, rows + 1).Select(row => new Vector3(0, Height, row * PathGrid.CellSize)),
        Enumerable.Range(0, columns + 1).Select(column => new Vector3(column * PathGrid.CellSize, Height, 0)), columns, rows, colour);

    static Node RectangleGrid(IEnumerable<Vector3> rowStarts, IEnumerable<Vector3> columnStarts, int columns, int rows, Color colour)
    {
        Vector3 across = new(columns * PathGrid.CellSize, 0, 0), up = new(0, 0, rows * PathGrid.CellSize);
        return Lines(colour, [.. columnStarts.Select(start => (start, start + up)), .. rowStarts.Select(start => (start, start + across))]);
    }

    /// <summary>Draws each line as a thin strip that lies as flat as its slope allows.</summary>
    static Node Lines(Color colour, params (Vector3 From, Vector3 To)[] all)
    {
        var drawing = new Node("lines");
        var ink = Pack.BuiltIn.Load<Texture>(Ink);
        foreach (var (from, to) in all)
        {
            var way = to - from;
            float level = new Vector2(way.X, way.Z).Length();
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(-way.Z, way.X));
            var slope = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, level));
            var flat = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);
            new Node("line", drawing)
            {
                Layer = Layers.Of("Terrain"),
                LocalPosition = (from + to) / 2,
                LocalRotation = turn * slope * flat,
            }.Add<Quad>(line => (line.Texture, line.Color, line.Size) = (ink, colour, new(way.Length(), LineWidth)));
        }
        return drawing;
    }
}
