/*
 * Rasterises posed solids in software into arrays of colour and depth that are finer than the
 * picture, and averages them down at the end. The order of calls matters: ground first, then
 * DrawShadow for all figures, FillShadows once, DrawFigure, and last Save or Develop. Shadows and
 * figures share one path: Draw projects the corners, Fill finds the samples of each triangle, and
 * a callback decides what to do with them. Figures pass through the depth test in Keep; shadows
 * only set marks.
 */
using SkiaSharp;
using static System.MathF;

namespace Pack.Figures;

/// <summary>Draws figures as the game's camera sees them, without a window: toon light, outline and shadow. For
/// painted pictures, portraits and work in progress; the game has its own shaders.</summary>
sealed class Studio
{
    /// <summary>
    /// Both are directions from the figure: towards the light, and towards a camera 30 degrees
    /// above the horizon.
    /// </summary>
    static readonly Vector3 sun = new(-0.478f, 0.799f, -0.365f), eye = new(0, 0.5f, -0.866f);

    /// <summary>
    /// Measured in samples, as zoom is: a picture 100 wide with fine = 3 has a width of 300 here.
    /// </summary>
    readonly int width, height, fine;
    readonly float zoom;
    readonly Vector3[] colours;
    readonly float[] depths;
    readonly bool[] shaded;
    bool opaque;

    /// <param name="zoom">Pixels per unit; the game shows 256.</param>
    /// <param name="fine">Samples per pixel and axis.</param>
    public Studio(int width, int height, float zoom, SKColor ground, int fine = 3)
    {
        (this.width, this.height, this.zoom, this.fine) = (width * fine, height * fine, zoom * fine, fine);
        opaque = ground.Alpha > 0;
        colours = new Vector3[this.width * this.height];
        depths = new float[colours.Length];
        shaded = new bool[colours.Length];
        Array.Fill(colours, new Vector3(ground.Red, ground.Green, ground.Blue) / 255);
        // The largest value also means that no figure covers the sample; Average relies on this.
        Array.Fill(depths, float.MaxValue);
    }

    /// <summary>The point in the middle of the picture, in the coordinates of <see cref="Seen"/>.</summary>
    public Vector2 Middle { get; init; }

    /// <summary>Where the camera sees a point: units to the right and up.</summary>
    public static Vector2 Seen(Vector3 p) => new(p.X, p.Y * 0.8660254f + p.Z * 0.5f);

    /// <summary>Lays a painted map below the figures.</summary>
    public void LayGround(string file)
    {
        using var picture = SKBitmap.Decode(file);
        LayGround(picture);
    }

    /// <summary>
    /// Stretches the picture over the whole studio and overwrites the colours, so anything drawn
    /// before is lost.
    /// </summary>
    public void LayGround(SKBitmap picture)
    {
        var pixels = new Pixels(picture);
        opaque = true;
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                colours[y * width + x] = pixels.At(new((x + 0.5f) / width, (y + 0.5f) / height));
    }

    /// <summary>
    /// Screen holds the position in samples and, as Z, the depth; Height is the height above the
    /// ground, which Light needs after projection has lost it.
    /// </summary>
    readonly record struct Sample(Vector3 Screen, Vector3 Normal, Vector2 Uv, float Height);

    /// <summary>Draws the shadow of a figure. All shadows must be drawn before the first figure.</summary>
    public void DrawShadow(IEnumerable<Solid> solids)
    {
        // Slides each point along the sunlight to the ground: 0.598 is 0.478 / 0.799 and 0.457 is
        // 0.365 / 0.799, from the sun's direction. Marks instead of colours keep overlapping
        // shadows from darkening twice.
        foreach (var solid in solids)
            Draw(solid, grow: 0, p => new(p.X + 0.598f * p.Y, 0, p.Z + 0.457f * p.Y), 0, (i, _) => shaded[i] = true);
    }

    public void FillShadows()
    {
        // Works on colours without looking at depth, so it would tint figures already drawn, and a
        // second call would darken the shadows again.
        for (int i = 0; i < colours.Length; i++)
            if (shaded[i]) colours[i] *= new Vector3(0.68f, 0.66f, 0.80f);
    }

    public void DrawFigure(IReadOnlyCollection<Solid> solids, float outline = 0.0047f)
    {
        // The ink is a swollen copy of which only the faces turned away are drawn. The figure
        // itself then covers it except where it sticks out past the silhouette, about 1.2 pixels
        // at zoom 256.
        foreach (var solid in solids)
            Draw(solid, outline, p => p, side: -1, (i, s) => Keep(i, s, Ink(solid.Texture, s.Uv)));
        foreach (var solid in solids)
            Draw(solid, 0, p => p, side: 1, (i, s) => Keep(i, s, Light(solid.Texture, s)));
    }

    void Keep(int i, Sample s, Vector3 colour)
    {
        // Smaller is nearer; at equal depth the sample drawn first stays.
        if (s.Screen.Z >= depths[i]) return;
        depths[i] = s.Screen.Z;
        colours[i] = Vector3.Clamp(colour, Vector3.Zero, Vector3.One);
    }

    void Draw(Solid solid, float grow, Func<Vector3, Vector3> move, int side, Action<int, Sample> plot)
    {
        var corners = new Sample[solid.Points.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            var p = move(solid.Points[i] + solid.Outlines[i] * grow);
            corners[i] = new(Project(p, grow), solid.Normals[i], solid.Uvs[i], p.Y);
        }
        for (int t = 0; t < solid.Triangles.Count; t += 3)
            Fill(corners[solid.Triangles[t]], corners[solid.Triangles[t + 1]], corners[solid.Triangles[t + 2]], side, plot);
    }

    Vector3 Project(Vector3 p, float grow)
    {
        var at = (Seen(p) - Middle) * zoom;
        // Screen Y runs downwards, hence the minus. Depth is the distance along the view, and
        // swollen copies are set back by 0.002 so that ink does not break through the surface.
        return new(width / 2f + at.X, height / 2f - at.Y, p.Z * 0.8660254f - p.Y * 0.5f + (grow > 0 ? 0.002f : 0));
    }

    /// <summary>Draws the points of a triangle. Side 1 takes only triangles that face the camera, -1 only the others, 0 all.</summary>
    void Fill(Sample a, Sample b, Sample c, int side, Action<int, Sample> plot)
    {
        // Twice the area, its sign telling which way the triangle faces. Zero must be skipped, as
        // the weights below divide by it.
        float area = Cross(a.Screen, b.Screen, c.Screen);
        if (area == 0 || side != 0 && Sign(area) != side) return;
        // The box is cut to the picture, so the index given to plot stays within the arrays.
        int left = (int)Max(0, Min(a.Screen.X, Min(b.Screen.X, c.Screen.X)));
        int right = (int)Min(width - 1, Max(a.Screen.X, Max(b.Screen.X, c.Screen.X)) + 1);
        int top = (int)Max(0, Min(a.Screen.Y, Min(b.Screen.Y, c.Screen.Y)));
        int bottom = (int)Min(height - 1, Max(a.Screen.Y, Max(b.Screen.Y, c.Screen.Y)) + 1);
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++)
            {
                var at = new Vector3(x + 0.5f, y + 0.5f, 0);
                // Dividing by the signed area makes all three weights positive inside, whichever
                // way the triangle faces. The projection has no perspective, so plain weighting is
                // exact for depth and texture too.
                float u = Cross(b.Screen, c.Screen, at) / area, v = Cross(c.Screen, a.Screen, at) / area, w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0) continue;
                plot(y * width + x, new(a.Screen * u + b.Screen * v + c.Screen * w, a.Normal * u + b.Normal * v + c.Normal * w,
                    a.Uv * u + b.Uv * v + c.Uv * w, a.Height * u + b.Height * v + c.Height * w));
            }
    }

    static float Cross(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    static Vector3 Ink(Pixels texture, Vector2 uv)
    {
        var colour = texture.At(uv);
        // Squaring deepens the texture's own colour, so each outline is a dark relative of what it
        // surrounds: a grey of 0.5 gives a red of 0.155.
        return colour * colour * new Vector3(0.50f, 0.36f, 0.42f) + new Vector3(0.03f, 0.01f, 0.04f);
    }

    static float Smooth(float from, float to, float x) => Curve.Step(from, to, x);

    static Vector3 Light(Pixels texture, Sample s)
    {
        var colour = texture.At(s.Uv);
        var normal = Curve.Unit(s.Normal);
        bool face = Palette.IsFace(s.Uv);
        float light = Vector3.Dot(normal, sun) + (face ? 0.25f : 0);
        // Two narrow ramps make three flat tones: 0 in shade, 0.72 in light, 1 where the surface
        // faces the sun most directly.
        float lit = Smooth(-0.04f, 0.10f, light) * 0.72f + Smooth(0.42f, 0.56f, light) * 0.28f;
        var shown = colour * Vector3.Lerp(new(0.66f, 0.60f, 0.82f), new(1.10f, 1.05f, 0.98f), lit);
        // Reads the swatch back from the texture place, 8 cells across and 12 down: (0.3, 0.5) is
        // column 2, row 6, number 50.
        if (!face) shown = Shine(shown, colour, normal, (Swatch)((int)(s.Uv.X * 8) + 8 * (int)(s.Uv.Y * 12)));
        // Brightens surfaces seen at a grazing angle, mainly those that face up or left.
        float rim = Smooth(0.62f, 0.80f, 1 - Max(Vector3.Dot(normal, eye), 0)) * Smooth(-0.2f, 0.5f,
            normal.Y - 0.3f * normal.X);
        shown += rim * (new Vector3(0.18f) + 0.45f * colour) * new Vector3(1, 0.93f, 0.80f) * (face ? 0.2f : 1);
        return shown * Curve.Mix(0.86f, 1, Smooth(0, 0.22f, s.Height));
    }

    static Vector3 Shine(Vector3 shown, Vector3 colour, Vector3 normal, Swatch swatch)
    {
        // Compares the normal with the direction halfway between sun and camera, so the highlight
        // sits where light would be mirrored to the viewer.
        float facing = Max(Vector3.Dot(normal, Vector3.Normalize(sun + eye)), 0);
        return swatch switch
        {
            Swatch.Hair or Swatch.Beard => shown + (colour * 0.8f + new Vector3(0.07f, 0.06f,
                0.08f)) * Smooth(0.955f, 0.975f, facing),
            Swatch.Metal or Swatch.Trim => shown + new Vector3(0.42f, 0.40f, 0.34f) * Smooth(0.93f, 0.96f, facing),
            Swatch.Gem => Vector3.Lerp(shown, colour * 1.25f, 0.75f),
            _ => shown,
        };
    }

    public void Save(string file)
    {
        using var picture = Develop();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }

    /// <summary>The finished picture, for the caller to dispose of. Without a ground it is clear around the figures.</summary>
    public SKBitmap Develop()
    {
        var info = new SKImageInfo(width / fine, height / fine, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new SKColor[info.Width * info.Height];
        // Turns a pixel's index into its first sample: with 100 pixels per row and fine = 3, pixel
        // 205 starts at (15, 6).
        for (int i = 0; i < pixels.Length; i++) pixels[i] = Average(i % info.Width * fine, i / info.Width * fine);
        return new(info) { Pixels = pixels };
    }

    SKColor Average(int left, int top)
    {
        var (sum, covered) = (Vector3.Zero, 0);
        for (int i = 0; i < fine * fine; i++)
        {
            int at = (top + i / fine) * width + left + i % fine;
            // Without a ground only samples covered by a figure count, so its edges take no tint
            // from the background and shadows leave no trace. Three covered samples of nine give
            // an alpha of 85.
            if (opaque || depths[at] < float.MaxValue) (sum, covered) = (sum + colours[at], covered + 1);
        }
        sum *= 255f / Math.Max(covered, 1);
        return new((byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)(255 * covered / (fine * fine)));
    }
}
