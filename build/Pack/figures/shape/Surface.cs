namespace Pack.Figures;

/// <summary>One colour of the palette: shade 0 is its lightest, 1 its darkest.</summary>
readonly record struct Paint(Swatch Swatch, float Shade = 0.2f)
{
    public static implicit operator Paint(Swatch swatch) => new(swatch);
}

/// <summary>A net of points that becomes a smooth (or faceted) skin of triangles.</summary>
sealed class Surface
{
    /// <summary>The points by row (along the shape) and column (around it). Closed shapes repeat the first column at the end.</summary>
    public required Vector3[,] Points;
    /// <summary>The colour of the square that begins at a row and a column.</summary>
    public required Func<int, int, Paint> Paint;
    public required Func<Vector3, Pull> Follow;
    /// <summary>How freely a row moves in the wind.</summary>
    public Func<int, float>? Sway;
    /// <summary>The skin faces away from this point; without one, away from the middle of its rows.</summary>
    public Vector3? Core;
    public bool Faceted;
    /// <summary>True for the inner side of cloth.</summary>
    public bool Inward;
    /// <summary>True for cloth with open edges, where the outline must reach beyond the cloth.</summary>
    public bool Open;
    /// <summary>Where a point lies in the painted face, for squares painted with <see cref="Swatch.Face"/>.</summary>
    public Func<Vector3, Vector2>? Face;
    /// <summary>For squares that show a piece of the embroidered band: where the piece begins and ends, from 0 to 1.</summary>
    public Func<int, int, (float Left, float Right)?>? Band;

    public int Rows => Points.GetLength(0) - 1;
    public int Columns => Points.GetLength(1) - 1;
}
