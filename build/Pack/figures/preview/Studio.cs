using SkiaSharp;
using static System.MathF;

namespace Pack.Figures;

/// <summary>Draws figures as the game's camera sees them, without a window: toon light, outline and shadow. Only for
/// looking at work in progress; the game has its own shaders.</summary>
sealed class Studio
{
    const int Fine = 3;   // samples per pixel and axis
    static readonly Vector3 sun = new(-0.478f, 0.799f, -0.365f), eye = new(0, 0.5f, -0.866f);

    readonly int width, height;
    readonly float zoom;
    readonly Vector3[] colours;
    readonly float[] depths;
    readonly bool[] shaded;

    /// <param name="zoom">Pixels per unit; the game shows 256.</param>
    public Studio(int width, int height, float zoom, SKColor ground)
    {
        (this.width, this.height, this.zoom) = (width * Fine, height * Fine, zoom * Fine);
        colours = new Vector3[this.width * this.height];
        depths = new float[colours.Length];
        shaded = new bool[colours.Length];
        Array.Fill(colours, new Vector3(ground.Red, ground.Green, ground.Blue) / 255);
        Array.Fill(depths, float.MaxValue);
    }

    /// <summary>Lays a painted map below the figures.</summary>
    public void LayGround(string file)
    {
        using var picture = SKBitmap.Decode(file);
        LayGround(picture);
    }

    public void LayGround(SKBitmap picture)
    {
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                colours[y * width + x] = Pixel(picture, new((x + 0.5f) / width, (y + 0.5f) / height));
    }

    readonly record struct Seen(Vector3 Screen, Vector3 Normal, Vector2 Uv, float Height);

    /// <summary>All shadows come before the first figure.</summary>
    public void DrawShadow(IEnumerable<Solid> solids)
    {
        foreach (var solid in solids)
            Draw(solid, grow: 0, p => new(p.X + 0.598f * p.Y, 0, p.Z + 0.457f * p.Y), 0, (i, _) => shaded[i] = true);
    }

    public void FillShadows()
    {
        for (int i = 0; i < colours.Length; i++)
            if (shaded[i]) colours[i] *= new Vector3(0.68f, 0.66f, 0.80f);
    }

    public void DrawFigure(IReadOnlyCollection<Solid> solids, float outline = 0.0047f)
    {
        foreach (var solid in solids)
            Draw(solid, outline, p => p, side: -1, (i, s) => Keep(i, s, Ink(solid.Texture, s.Uv)));
        foreach (var solid in solids)
            Draw(solid, 0, p => p, side: 1, (i, s) => Keep(i, s, Light(solid.Texture, s)));
    }

    void Keep(int i, Seen s, Vector3 colour)
    {
        if (s.Screen.Z >= depths[i]) return;
        depths[i] = s.Screen.Z;
        colours[i] = Vector3.Clamp(colour, Vector3.Zero, Vector3.One);
    }

    void Draw(Solid solid, float grow, Func<Vector3, Vector3> move, int side, Action<int, Seen> plot)
    {
        var corners = new Seen[solid.Points.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            var p = move(solid.Points[i] + solid.Outlines[i] * grow);
            corners[i] = new(Project(p, grow), solid.Normals[i], solid.Uvs[i], p.Y);
        }
        for (int t = 0; t < solid.Triangles.Count; t += 3)
            Fill(corners[solid.Triangles[t]], corners[solid.Triangles[t + 1]], corners[solid.Triangles[t + 2]], side, plot);
    }

    Vector3 Project(Vector3 p, float grow) => new(width / 2f + p.X * zoom,
        height / 2f - (p.Y * 0.8660254f + p.Z * 0.5f) * zoom, p.Z * 0.8660254f - p.Y * 0.5f + (grow > 0 ? 0.002f : 0));

    /// <summary>Side 1 draws triangles that look at the camera, -1 the others, 0 all.</summary>
    void Fill(Seen a, Seen b, Seen c, int side, Action<int, Seen> plot)
    {
        float area = Cross(a.Screen, b.Screen, c.Screen);
        if (area == 0 || side != 0 && Sign(area) != side) return;
        int left = (int)Max(0, Min(a.Screen.X, Min(b.Screen.X, c.Screen.X)));
        int right = (int)Min(width - 1, Max(a.Screen.X, Max(b.Screen.X, c.Screen.X)) + 1);
        int top = (int)Max(0, Min(a.Screen.Y, Min(b.Screen.Y, c.Screen.Y)));
        int bottom = (int)Min(height - 1, Max(a.Screen.Y, Max(b.Screen.Y, c.Screen.Y)) + 1);
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++)
            {
                var at = new Vector3(x + 0.5f, y + 0.5f, 0);
                float u = Cross(b.Screen, c.Screen, at) / area, v = Cross(c.Screen, a.Screen, at) / area, w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0) continue;
                plot(y * width + x, new(a.Screen * u + b.Screen * v + c.Screen * w, a.Normal * u + b.Normal * v + c.Normal * w,
                    a.Uv * u + b.Uv * v + c.Uv * w, a.Height * u + b.Height * v + c.Height * w));
            }
    }

    static float Cross(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    static Vector3 Pixel(SKBitmap texture, Vector2 uv)
    {
        var c = texture.GetPixel(Math.Clamp((int)(uv.X * texture.Width), 0, texture.Width - 1),
            Math.Clamp((int)(uv.Y * texture.Height), 0, texture.Height - 1));
        return new Vector3(c.Red, c.Green, c.Blue) / 255;
    }

    static Vector3 Ink(SKBitmap texture, Vector2 uv)
    {
        var colour = Pixel(texture, uv);
        return colour * colour * new Vector3(0.50f, 0.36f, 0.42f) + new Vector3(0.03f, 0.01f, 0.04f);
    }

    static float Smooth(float from, float to, float x) => Curve.Step(from, to, x);

    static Vector3 Light(SKBitmap texture, Seen s)
    {
        var colour = Pixel(texture, s.Uv);
        var normal = Curve.Unit(s.Normal);
        bool face = s.Uv.Y > 1 / 3f;
        float light = Vector3.Dot(normal, sun) + (face ? 0.25f : 0);
        float lit = Smooth(-0.04f, 0.10f, light) * 0.72f + Smooth(0.42f, 0.56f, light) * 0.28f;
        var shown = colour * Vector3.Lerp(new(0.66f, 0.60f, 0.82f), new(1.10f, 1.05f, 0.98f), lit);
        if (!face) shown = Shine(shown, colour, normal, (Swatch)((int)(s.Uv.X * 8) + 8 * (int)(s.Uv.Y * 12)));
        float rim = Smooth(0.62f, 0.80f, 1 - Max(Vector3.Dot(normal, eye), 0)) * Smooth(-0.2f, 0.5f,
            normal.Y - 0.3f * normal.X);
        shown += rim * (new Vector3(0.18f) + 0.45f * colour) * new Vector3(1, 0.93f, 0.80f) * (face ? 0.2f : 1);
        return shown * Curve.Mix(0.86f, 1, Smooth(0, 0.22f, s.Height));
    }

    static Vector3 Shine(Vector3 shown, Vector3 colour, Vector3 normal, Swatch swatch)
    {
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

    /// <summary>The finished picture, for the caller to dispose of.</summary>
    public SKBitmap Develop()
    {
        var picture = new SKBitmap(width / Fine, height / Fine, SKColorType.Rgba8888, SKAlphaType.Opaque);
        for (int y = 0; y < picture.Height; y++)
            for (int x = 0; x < picture.Width; x++)
            {
                var sum = Vector3.Zero;
                for (int i = 0; i < Fine * Fine; i++) sum += colours[(y * Fine + i / Fine) * width + x * Fine + i % Fine];
                sum *= 255f / (Fine * Fine);
                picture.SetPixel(x, y, new((byte)sum.X, (byte)sum.Y, (byte)sum.Z));
            }
        return picture;
    }
}
