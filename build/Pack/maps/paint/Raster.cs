namespace Pack.Maps;

interface IPlot
{
    void Plot(int x, int y, float depth);
}

/// <summary>Finds the points of a grid that a triangle covers; X and Y in grid points, Z is carried along as
/// depth.</summary>
static class Raster
{
    public static void Draw<T>(Vector3 a, Vector3 b, Vector3 c, int width, int height, ref T plot)
        where T : struct, IPlot
    {
        // PERF: most triangles are so small that they lie between the points. They are dropped first.
        Vector3 low = Vector3.MinNative(a, Vector3.MinNative(b, c)), high = Vector3.MaxNative(a, Vector3.MaxNative(b, c));
        int left = Math.Max(0, (int)MathF.Ceiling(low.X - 0.5f)), right = Math.Min(width - 1, (int)MathF.Floor(high.X - 0.5f));
        int top = Math.Max(0, (int)MathF.Ceiling(low.Y - 0.5f)), bottom = Math.Min(height - 1, (int)MathF.Floor(high.Y - 0.5f));
        if (left > right || top > bottom) return;
        var (ab, ac) = (b - a, c - a);
        float twice = ab.X * ac.Y - ab.Y * ac.X;
        if (MathF.Abs(twice) < 1e-6f) return;
        float scale = 1 / twice, stepB = ac.Y * scale, stepC = -ab.Y * scale, stepDepth = stepB * ab.Z + stepC * ac.Z;
        for (int y = top; y <= bottom; y++)
        {
            float px = left + 0.5f - a.X, py = y + 0.5f - a.Y;
            float partB = (px * ac.Y - py * ac.X) * scale, partC = (ab.X * py - ab.Y * px) * scale;
            float depth = a.Z + partB * ab.Z + partC * ac.Z;
            for (int x = left; x <= right; x++, partB += stepB, partC += stepC, depth += stepDepth)
                if (partB >= -1e-4f && partC >= -1e-4f && partB + partC <= 1.0001f) plot.Plot(x, y, depth);
        }
    }
}
