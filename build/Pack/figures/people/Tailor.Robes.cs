using static System.MathF;

namespace Pack.Figures;

/// <summary>What hangs from the hips.</summary>
sealed partial class Tailor
{
    // The coat and the skirt under it have their rings at the same heights, so that they bend alike and do not cut through each other.
    static readonly float[] coatRows = [0, 0.25f, 0.50f, 0.80f, 0.955f, 1], skirtRows = [0, 0.25f, 0.50f, 0.80f, 0.93f, 1];

    /// <summary>An underskirt, seen where the coat stands open. Under a long coat only its front is needed.</summary>
    void Skirt(float hem, float wide)
    {
        int rows = skirtRows.Length - 1;
        var (half, columns) = look.Text("coat") == "long" ? (1.15f, 6) : (PI, 12);
        form.Add(new()
        {
            Points = Points(rows, columns, (i, j) =>
            {
                float down = skirtRows[i], angle = Front + half * (1 - 2f * j / columns);
                float radius = Curve.Mix(0.056f, wide, Pow(down, 0.75f)) * (1 + 0.05f * down * Cos(angle * 6));
                return new(radius * Cos(angle), Curve.Mix(0.45f, hem, down), radius * 0.92f * Sin(angle));
            }),
            Paint = (i, j) => i == rows - 1 ? new(Swatch.Trim, 0.25f) : new(Swatch.Inner, 0.1f + 0.12f * i + 0.12f * (j % 2)),
            Follow = Flesh.Skirt,
            Sway = i => 0.25f * i / rows,
            Core = new(0, 0.25f, 0),
        });
    }

    /// <summary>A coat open in front, with an embroidered band and a golden seam, its tail longer behind.</summary>
    void Coat(float hem, float wide)
    {
        const int columns = 12;
        int seam = coatRows.Length - 2, band = seam - 1;
        float open = hem > 0.1f ? 0.5f : 0.42f;
        var points = Points(coatRows.Length - 1, columns, (i, j) =>
        {
            float down = coatRows[i], gap = open * (0.15f + 1.1f * down);
            float angle = Front + gap + (Tau - 2 * gap) * Rimmed(j, columns, 0.035f);
            float radius = Curve.Mix(0.068f, wide, Pow(down, 0.7f)) * (1 + 0.045f * down * Sin(angle * 7));
            float tail = (hem > 0.1f ? 0.05f : 0.03f) * down * down * Max(0, -Sin(angle));
            return new(radius * Cos(angle), Curve.Mix(0.452f, hem, down) - tail, radius * Sin(angle) - tail * 0.7f);
        });
        bool Edge(int j) => j == 0 || j == columns - 1;
        form.Cloth(points,
            (i, j) => i == seam || Edge(j) ? new(Swatch.Trim, 0.15f)
                : i == band ? new(Swatch.MainDark, 0.1f)
                : new(Swatch.Main, 0.1f + 0.18f * i + (j % 3 == 0 ? 0.1f : 0)),
            Flesh.Skirt, i => 0.5f * i / seam, new(0, 0.3f, 0), new(Swatch.Second, 0.6f),
            (i, j) => i == band && !Edge(j) ? (j % 3 / 3f, (j % 3 + 1) / 3f) : null);
    }

    void Belt()
    {
        form.Tube(
        [
            Ring.Level(0.426f, waist + 0.022f, 0.067f, new(Swatch.Sash, 0.5f)),
            Ring.Level(0.439f, waist + 0.021f, 0.065f, new(Swatch.Sash, 0.2f)),
            Ring.Level(0.474f, waist + 0.015f, 0.059f, new(Swatch.Sash, 0.1f)),
            Ring.Level(0.482f, waist + 0.008f, 0.052f, new(Swatch.Sash, 0.4f)),
        ], 10, Flesh.Trunk);
        Jewel(new(0, 0.456f, 0.066f), 0.020f, Flesh.Trunk);
    }

    /// <summary>A gem in a golden ring, looking forward.</summary>
    void Jewel(Vector3 at, float size, Func<Vector3, Pull> follow)
    {
        Ring Rim(float z, float radius, float shade) =>
            new(at with { Z = at.Z + z }, new(radius, 0, 0), new(0, radius, 0), new(Swatch.Trim, shade));
        form.Tube([Rim(-0.004f, size * 1.4f, 0.1f), Rim(0.004f, size * 1.2f, 0.3f)], 7, follow);
        form.Ball(at + new Vector3(0, 0, 0.003f), new(size * 0.85f, size * 0.85f, size * 0.5f), Swatch.Gem, 0.5f, follow, 6, 3);
    }

    void BeltWithTails()
    {
        Belt();
        bool robe = look.Text("coat") == "long";
        foreach (int side in new[] { -1, 1 })
        {
            var points = Points(4, 2, (i, j) =>
            {
                float down = i == 3 ? 0.86f : i / 4f;
                return new(side * (0.016f + 0.012f * down) + (j - 1) * 0.012f * (1 + 0.3f * down),
                    0.44f - down * (robe ? 0.25f : 0.17f) + (i == 4 && j != 1 ? 0.012f : 0),
                    0.076f + 0.072f * Pow(down, 0.8f));
            });
            form.Cloth(points, (i, _) => i == 3 ? new(Swatch.Trim, 0.1f) : new(Swatch.Sash, 0.2f + 0.1f * i),
                Flesh.Skirt, i => 0.2f * i, new(0, 0.35f, -0.2f));
        }
    }

    /// <summary>A mantle from the shoulders down the back.</summary>
    void Mantle()
    {
        const int rows = 5, columns = 6;
        var points = Points(rows, columns, (i, j) =>
        {
            float down = i == rows - 1 ? 0.95f : i / (float)rows, across = Rimmed(j, columns, 0.05f) * 2 - 1;
            float wide = Curve.Mix(0.088f, 0.17f, Pow(down, 0.8f));
            return new(across * wide, 0.628f - 0.49f * down - 0.02f * across * across * (1 - down),
                -0.060f - 0.150f * Pow(down, 0.85f) + 0.05f * across * across * (1 - 0.2f * down)
                    - 0.008f * down * Cos(across * 9));
        });
        Pull Hang(Vector3 p) => Pull.Between(Bone.Spine3, Bone.Cape, Curve.Step(0.62f, 0.36f, p.Y));
        form.Cloth(points, (i, j) => i == rows - 1 || j is 0 or columns - 1 ? new(Swatch.Trim, 0.15f)
            : new(Swatch.Sash, 0.1f + 0.12f * i + 0.1f * (j % 2)), Hang, i => 0.8f * i / rows, new(0, 0.4f, 0.3f),
            new(Swatch.Second, 0.5f));
    }

    /// <summary>A light ribbon behind the shoulders, its ends floating.</summary>
    void Ribbon()
    {
        const int rows = 18;
        var points = Points(rows, 2, (i, j) =>
        {
            float t = i / (float)rows * 2 - 1, end = Abs(t);
            float x = end > 0.55f ? Sign(t) * (0.165f + 0.05f * (end - 0.55f)) : 0.12f * Sin(t * 1.98f) * (1 + 0.5f * end);
            float y = 0.60f - 0.06f * end - 0.33f * t * t * t * t;
            // The ribbon lies flat behind the back. Its ends hang down and twist, so that they look wide from any side.
            float hangs = Curve.Step(0.5f, 0.7f, end), twist = 2.2f * (end - 0.5f), wide = (j - 1) * 0.017f;
            return new(x + Sign(t) * wide * hangs * Cos(twist), y + wide * (1 - hangs),
                -0.085f - 0.05f * t * t - wide * hangs * Sin(twist) - (j == 1 ? 0.004f : 0));
        });
        Pull Hang(Vector3 p) => Pull.Between(Bone.Spine3, Bone.Cape, Curve.Step(0.55f, 0.3f, p.Y));
        form.Cloth(points, (i, _) => new(Swatch.Gem, 0.1f + 0.5f * Abs(i - rows / 2f) / (rows / 2f)), Hang,
            i => 1.2f * Pow(Abs(i - rows / 2f) / (rows / 2f), 2), new(0, 0.5f, 0.15f));
    }

    /// <summary>Divides the way from 0 to 1 into steps, the first and the last of which are only as wide as a seam.</summary>
    static float Rimmed(int i, int count, float rim) =>
        i == 0 ? 0 : i == count ? 1 : Curve.Mix(rim, 1 - rim, (i - 1) / (count - 2f));

    static Vector3[,] Points(int rows, int columns, Func<int, int, Vector3> at)
    {
        var points = new Vector3[rows + 1, columns + 1];
        for (int i = 0; i <= rows; i++)
            for (int j = 0; j <= columns; j++) points[i, j] = at(i, j);
        return points;
    }
}
