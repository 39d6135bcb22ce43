namespace Qinglan;

/// <summary>Lays the cells of the walk grid over the map, for those who make maps.</summary>
static class GraphicsUtil
{
    const float Height = 4, LineWidth = 0.012f;
    const string Ink = "Effect/Texture/solid";

    static Node? lines;

    public static bool m_bShowGraphics;

    /// <summary>The lines go with their scene, and come anew for the next map.</summary>
    public static void DrawAfterRender()
    {
        if (m_bShowGraphics == lines.Exists) return;
        if (!m_bShowGraphics) lines?.Destroy();
        else PostDrawDiamondGrid(AStarAlgorithm.GetInstance().m_nColumnNum, AStarAlgorithm.GetInstance().m_nRowNum, new(0, 1, 0));
    }

    static void PostDrawDiamondGrid(int columns, int rows, Color colour)
    {
        var grid = lines = new Node("grid");
        var ink = Pack.BuiltIn.Load<Texture>(Ink);
        float across = columns * PathGrid.CellSize, up = rows * PathGrid.CellSize;
        for (int x = 0; x <= columns; x++) Line(x * PathGrid.CellSize, up / 2, new(LineWidth, up));
        for (int z = 0; z <= rows; z++) Line(across / 2, z * PathGrid.CellSize, new(across, LineWidth));

        void Line(float x, float z, Vector2 size) => new Node("line", grid) { Layer = Layers.Of("Terrain"), LocalPosition = new(x, Height, z) }
            .Add<Quad>(line => (line.Texture, line.Color, line.Size, line.Facing) = (ink, colour, size, Facing.Ground));
    }
}
