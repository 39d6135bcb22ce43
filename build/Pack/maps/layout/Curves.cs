/*
 * Turns the few places of a layout line into dense polylines, and measures points against them.
 * Smooth puts a spline through the places, and the area tests then take the result segment by
 * segment. A closed line doesn't repeat its first point: Smooth, Walk and Within each wrap round
 * to it themselves.
 */
namespace Pack.Maps;

static class Curves
{
    const int steps = 8;

    /// <summary>A soft line through all points.</summary>
    public static Vector2[] Smooth(Vector2[] points, bool closed)
    {
        var line = new List<Vector2>();
        int last = points.Length - 1;
        // Every span needs a neighbour on both sides. A closed line wraps round for it; an open
        // one repeats its end point.
        Vector2 At(int i) => closed ? points[(i + points.Length) % points.Length] : points[Math.Clamp(i, 0, last)];
        for (int i = 0; i < (closed ? points.Length : last); i++)
            for (int k = 0; k < steps; k++)
                line.Add(Between(At(i - 1), At(i), At(i + 1), At(i + 2), k / (float)steps));
        // Each span stops one step short of its end, so an open line still lacks its last point: 3
        // places give 2 * 8 + 1 = 17 points.
        if (!closed) line.Add(points[last]);
        return [.. line];
    }

    /// <summary>Points along a line at even distances, each with the direction of the line there.</summary>
    public static IEnumerable<(Vector2 At, Vector2 Along)> Walk(Vector2[] line, float step, bool closed = false)
    {
        // Distance from the start of the current segment to the next point. What remains is
        // carried round corners: with step 1 and segments of 1.2 and 1, points lie 0.5 into the
        // first and 0.3 into the second.
        float left = step / 2;
        for (int i = 0; i < (closed ? line.Length : line.Length - 1); i++)
        {
            var (from, to) = (line[i], line[(i + 1) % line.Length]);
            float length = (to - from).Length();
            if (length < 1e-5f) continue;
            var along = (to - from) / length;
            for (; left < length; left += step) yield return (from + along * left, along);
            left -= length;
        }
    }

    public static float Distance(Vector2 point, Vector2 from, Vector2 to)
    {
        var along = to - from;
        // Clamping keeps the nearest spot on the segment; the tiny addend prevents 0 / 0 when both
        // ends coincide.
        float part = Math.Clamp(Vector2.Dot(point - from, along) / (along.LengthSquared() + 1e-9f), 0, 1);
        return (point - from - along * part).Length();
    }

    /// <summary>
    /// Counts the edges to the right of the point; an odd number means inside. An edge counts only
    /// if its ends lie on different sides of the point's height, so level edges never reach the
    /// division.
    /// </summary>
    public static bool Within(Vector2 point, Vector2[] closed)
    {
        bool within = false;
        for (int i = 0, j = closed.Length - 1; i < closed.Length; j = i++)
        {
            var (a, b) = (closed[i], closed[j]);
            if (a.Y > point.Y != b.Y > point.Y && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X)
                within = !within;
        }
        return within;
    }

    /// <summary>A point between b and c on a Catmull-Rom curve.</summary>
    static Vector2 Between(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
}
