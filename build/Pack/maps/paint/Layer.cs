namespace Pack.Maps;

/// <summary>The nearest triangle at each point of a window, and how far away it is.</summary>
sealed class Layer(int width, int height)
{
    public const int None = -1;
    const float farthest = 1e9f;

    public int Width => width;
    public int[] Triangle { get; } = new int[width * height];
    public float[] Depth { get; } = new float[width * height];

    public void Draw(Soup soup)
    {
        Array.Fill(Triangle, None);
        Array.Fill(Depth, farthest);
        var plot = new Nearest(this);
        for (int i = 0; i < soup.Count; i++)
        {
            var (a, b, c) = soup.Seen(i);
            plot.Triangle = i;
            Raster.Draw(a, b, c, width, height, ref plot);
        }
    }

    /// <summary>How far the farthest of four nearby points (left, right, above and below) lies behind this point. The result is 0 if one of the four
    /// is empty.</summary>
    public float Drop(int at)
    {
        float behind = Math.Max(Math.Max(Depth[at - 2], Depth[at + 2]),
            Math.Max(Depth[at - 2 * width], Depth[at + 2 * width]));
        return behind >= farthest ? 0 : behind - Depth[at];
    }

    struct Nearest(Layer layer) : IPlot
    {
        public int Triangle;

        public readonly void Plot(int x, int y, float depth)
        {
            int at = y * layer.Width + x;
            if (depth >= layer.Depth[at]) return;
            layer.Depth[at] = depth;
            layer.Triangle[at] = Triangle;
        }
    }
}
