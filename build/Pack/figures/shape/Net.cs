using static System.MathF;

namespace Pack.Figures;

/// <summary>Works out which way a surface faces, its normals, and which corners can be shared.</summary>
sealed class Net
{
    readonly Surface surface;
    readonly Vector3[,] facets;
    readonly Dictionary<(int, int, int), Vector3> normals = [];
    readonly Dictionary<(Vector3 Point, Vector2 Uv, Vector3? Facet), int> shared = [];

    /// <summary>True if the surface's squares look to the wrong side, so that the order of their corners must be reversed.</summary>
    public readonly bool Flipped;

    public Net(Surface surface)
    {
        this.surface = surface;
        facets = new Vector3[surface.Rows, surface.Columns];
        Flipped = FindFacets() < 0 ^ surface.Inward;
        foreach (var (i, j) in Squares())
        {
            if (Flipped) facets[i, j] = -facets[i, j];
            foreach (var point in CornersOf(i, j)) normals[Key(point)] = normals.GetValueOrDefault(Key(point)) + facets[i, j];
        }
    }

    public Vector3 Facet(int row, int column) => Curve.Unit(facets[row, column]);

    public int Corner(List<Corner> corners, Vector3 point, Vector2 uv, Vector3? facet, Vector3 edge, Pull pull, float sway)
    {
        if (shared.TryGetValue((point, uv, facet), out int known)) return known;
        var smooth = Curve.Unit(normals[Key(point)]);
        var outline = edge == default ? smooth : Curve.Unit(Curve.Unit(edge) + smooth * 0.2f);
        corners.Add(new(point, facet ?? smooth, outline, sway, uv, pull));
        return shared[(point, uv, facet)] = corners.Count - 1;
    }

    /// <summary>The direction that leads out of open cloth at its edge, or zero elsewhere.</summary>
    public Vector3 EdgeAt(int i, int j)
    {
        if (!surface.Open) return default;
        var p = surface.Points;
        var way = Vector3.Zero;
        if (j == 0) way += p[i, 0] - p[i, 1];
        if (j == surface.Columns) way += p[i, j] - p[i, j - 1];
        if (i == surface.Rows) way += p[i, j] - p[i - 1, j];
        return way;
    }

    /// <summary>Computes which way each square looks. The result is above 0 if most of them look outwards.</summary>
    float FindFacets()
    {
        float outwards = 0;
        foreach (var (i, j) in Squares())
        {
            var c = CornersOf(i, j);
            facets[i, j] = Vector3.Cross(c[2] - c[0], c[3] - c[1]);
            outwards += Vector3.Dot(facets[i, j], (c[0] + c[1] + c[2] + c[3]) / 4 - (surface.Core ?? Middle(i)));
        }
        return outwards;
    }

    Vector3 Middle(int row)
    {
        var sum = Vector3.Zero;
        for (int j = 0; j < surface.Columns; j++) sum += surface.Points[row, j] + surface.Points[row + 1, j];
        return sum / (2 * surface.Columns);
    }

    IEnumerable<(int, int)> Squares() =>
        from i in Enumerable.Range(0, surface.Rows) from j in Enumerable.Range(0, surface.Columns) select (i, j);

    Vector3[] CornersOf(int i, int j)
    {
        var p = surface.Points;
        return [p[i, j], p[i, j + 1], p[i + 1, j + 1], p[i + 1, j]];
    }

    /// <summary>Points closer than this share their normal, so that seams and tips look smooth.</summary>
    static (int, int, int) Key(Vector3 p) => ((int)Round(p.X * 20000), (int)Round(p.Y * 20000), (int)Round(p.Z * 20000));
}
