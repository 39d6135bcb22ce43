/*
 * Turns simple descriptions of tubes, balls, locks and cloth into nets of points, which Add makes
 * into triangles. Rows run along a shape and columns around it or across it; colour, bones and
 * sway are handed over as functions that are asked while Add runs. Tubes, balls and locks repeat
 * their first column at the end, so that the skin closes. Ring and Lock describe cross-sections: a
 * tube takes its rings ready-made, while a lock computes its own along a bow.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>One ring of a tube: an ellipse spanned by two half axes.</summary>
readonly record struct Ring(Vector3 Middle, Vector3 Side, Vector3 Front, Paint Paint)
{
    /// <summary>A level ring at a height.</summary>
    public static Ring Level(float y, float wide, float deep, Paint paint, float z = 0, float x = 0) =>
        new(new(x, y, z), new(wide, 0, 0), new(0, 0, deep), paint);

    /// <summary>An upright ring, for bodies that lie along z.</summary>
    public static Ring Upright(float z, float y, float wide, float high, Paint paint, float x = 0) =>
        new(new(x, y, z), new(wide, 0, 0), new(0, high, 0), paint);

    public Vector3 At(float angle) => Middle + Side * Cos(angle) + Front * Sin(angle);
}

/// <summary>The shapes that all figures are put together from.</summary>
sealed partial class Form
{
    /// <summary>A skin over a row of rings.</summary>
    public void Tube(Ring[] rings, int sides, Func<Vector3, Pull> follow, bool closedStart = false, bool closedEnd = false,
        Func<int, float>? sway = null, bool faceted = false, Func<int, float, Paint?>? marks = null)
    {
        int first = closedStart ? 1 : 0;
        // A closed end costs one more row, in which all points lie in the middle of the ring. The
        // squares there shrink to triangles, because AddTriangle drops those with two equal
        // corners.
        var points = new Vector3[rings.Length + first + (closedEnd ? 1 : 0), sides + 1];
        for (int j = 0; j <= sides; j++)
        {
            // The remainder gives the last column exactly the angle 0 of the first. With a full
            // turn, rounding could move the points slightly, and Net only shares corners whose
            // points are equal.
            for (int i = 0; i < rings.Length; i++) points[i + first, j] = rings[i].At(Tau * (j % sides) / sides);
            if (closedStart) points[0, j] = rings[0].Middle;
            if (closedEnd) points[rings.Length + first, j] = rings[^1].Middle;
        }
        // Leads from a row of points back to its ring; the added end rows use the nearest ring.
        // With three rings and a closed start, rows 0, 1, 2, 3 give rings 0, 0, 1, 2.
        int Row(int i) => Math.Clamp(i - first, 0, rings.Length - 1);
        Add(new()
        {
            Points = points,
            Paint = (i, j) => marks?.Invoke(Row(i), (j + 0.5f) / sides) ?? rings[Row(i)].Paint,
            Follow = follow,
            Sway = sway is null ? null : i => sway(Row(i)),
            Faceted = faceted,
        });
    }

    /// <summary>
    /// Rows run from the top down. The shade is divided by rows - 1 because there is one row of
    /// squares fewer than rows of points: with 5 rows, squares 0 to 4 go from the top's shade to
    /// exactly bottomShade. It needs at least two rows.
    /// </summary>
    public void Ball(Vector3 middle, Vector3 radius, Paint top, float bottomShade, Func<Vector3, Pull> follow,
        int sides = 8, int rows = 5, bool faceted = false)
    {
        var points = new Vector3[rows + 1, sides + 1];
        for (int i = 0; i <= rows; i++)
            for (int j = 0; j <= sides; j++)
            {
                float down = PI * i / rows, around = Tau * (j % sides) / sides;
                points[i, j] = middle + radius * new Vector3(Sin(down) * Cos(around), Cos(down), Sin(down) * Sin(around));
            }
        Add(new()
        {
            Points = points,
            Paint = (i, _) => top with { Shade = Curve.Mix(top.Shade, bottomShade, i / (rows - 1f)) },
            Follow = follow,
            Core = middle,
            Faceted = faceted,
        });
    }

    /// <summary>Hair, horns, ears, tails: a flat tapered tube along a bow from a over b to c.</summary>
    public void Lock(Vector3 a, Vector3 b, Vector3 c, Lock shape, Paint paint, float tipShade, Func<Vector3, Pull> follow)
    {
        int rows = shape.Rows, sides = shape.Sides;
        var points = new Vector3[rows + 1, sides + 1];
        for (int i = 0; i <= rows; i++)
        {
            float t = i / (float)rows;
            var middle = Curve.Bow(a, b, c, t);
            // Half the slope of the bow, which is enough as only the direction counts: it starts
            // towards b and ends coming from b.
            var along = Curve.Unit((1 - t) * (b - a) + t * (c - b));
            var away = middle - shape.Around;
            // Taking out the part that runs along the bow leaves a direction square to it, so that
            // the cross-section does not lean.
            away = Curve.Unit(away - along * Vector3.Dot(away, along));
            var side = Vector3.Cross(along, away);
            float size = shape.SizeAt(t);
            for (int j = 0; j <= sides; j++)
            {
                // The quarter turn puts the first column on the side that looks away from Around.
                // With four sides the section is a diamond with its points at away, -side, -away
                // and side.
                float angle = Tau * (j % sides) / sides + PI / 2;
                points[i, j] = middle + (side * shape.Wide * Cos(angle) + away * shape.Thick * Sin(angle)) * size;
            }
        }
        // Sway grows with the square of the row, so the root holds still: with 5 rows, row 2 gets
        // 4/25 of the lock's sway and row 5 all of it.
        Add(new()
        {
            Points = points,
            Paint = (i, _) => paint with { Shade = Curve.Mix(paint.Shade, tipShade, i / (float)rows) },
            Follow = follow,
            Sway = i => shape.Sway * i * i / (rows * rows),
        });
    }

    /// <summary>Two-sided cloth.</summary>
    public void Cloth(Vector3[,] points, Func<int, int, Paint> paint, Func<Vector3, Pull> follow, Func<int, float>? sway,
        Vector3 core, Paint? lining = null, Func<int, int, (float, float)?>? band = null)
    {
        Add(new() { Points = points, Paint = paint, Follow = follow, Sway = sway, Core = core, Open = true, Band = band });
        // The copy keeps the caller's points unchanged while the lining is moved.
        var inner = (Vector3[,])points.Clone();
        for (int i = 0; i < inner.GetLength(0); i++)
            for (int j = 0; j < inner.GetLength(1); j++)
            {
                var inwards = core - inner[i, j];
                // Moves the lining slightly towards the core, so that the two sides do not
                // coincide. Damping the height keeps the move nearly level, even where the core
                // lies far above or below.
                inner[i, j] += Curve.Unit(inwards with { Y = inwards.Y * 0.1f }) * 0.004f;
            }
        Paint Darker(Paint p) => p with { Shade = Min(1, p.Shade + 0.35f) };
        Add(new()
        {
            Points = inner,
            Paint = (i, j) => lining ?? Darker(paint(i, j)),
            Follow = follow,
            Sway = sway,
            Core = core,
            Inward = true,
            Open = true,
        });
    }
}

/// <summary>How a <see cref="Form.Lock"/> swells and tapers. Its flat side looks away from <see cref="Around"/>.</summary>
sealed record Lock(float Wide, float Thick, Vector3 Around)
{
    public int Rows = 5, Sides = 4;
    /// <summary>The sizes at the root and at the tip, as parts of the widest size.</summary>
    public float Root = 0.55f, Tip;
    public float Sway;

    /// <summary>
    /// The part of the length at which a lock reaches its full size.
    /// </summary>
    const float Widest = 0.35f;

    /// <summary>
    /// Swells from Root to 1 along a quarter of a sine, then tapers: at t = 0.675 half of the taper
    /// is done, and 0.5 to the power 0.75 gives about 0.59. Tip is a lower limit for the taper; at
    /// 0 the last row shrinks to a point and closes the lock.
    /// </summary>
    public float SizeAt(float t) => t < Widest
        ? Root + (1 - Root) * Sin(t / Widest * PI / 2)
        : Max(Tip, Pow(1 - (t - Widest) / (1 - Widest), 0.75f));
}
