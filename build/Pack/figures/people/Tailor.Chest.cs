/*
 * Builds what lies on the chest and around the neck, adding each piece to the shared form. The
 * crossed collar and the breastplate take their points from On, which follows the wearer's trunk,
 * so they fit either build; the other collars use fixed measures. The lambdas for Points receive
 * point indices, those for Paint cell indices, so the last cell is one less than the last point.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Collars and armour on the chest.</summary>
sealed partial class Tailor
{
    /// <summary>An undershirt in the neckline, over it two bands that cross.</summary>
    void CrossedCollar()
    {
        form.Add(new()
        {
            Points = Points(4, 4, (i, j) =>
            {
                float down = i / 4f;
                // The half angle shrinks from 1.2 at the top row to 0.05 at the bottom, which
                // closes the five columns into a V.
                return On(Front + (j / 2f - 1) * (1.15f * (1 - down) + 0.05f), 0.642f - 0.10f * down, 0.003f);
            }),
            Paint = (i, _) => i < 1 ? new(Swatch.Skin, 0.3f) : new(Swatch.Inner, 0.15f),
            Follow = Flesh.Trunk,
            Core = new(0, 0.58f, -0.05f),
            Open = true,
        });
        foreach (int side in sides) CollarBand(side);
    }

    void CollarBand(int side)
    {
        const int rows = 7;
        form.Add(new()
        {
            Points = Points(rows, 2, (i, j) =>
            {
                float t = i / (float)rows;
                // The middle of the band starts 1.9 radians to its own side of the front (t = 0)
                // and ends 0.42 beyond the front (t = 1), so the two bands cross.
                float angle = Front - side * (1.9f * (1 - t) * (1 - t * 0.35f) - 0.42f * t) - side * (j - 1) * 0.15f;
                float y = 0.650f - 0.175f * Pow(t, 1.35f) + (j - 1) * 0.004f;
                // Side 1 lies 0.002 further out, so that it passes over the other band instead of
                // cutting through it.
                return On(angle, Max(y, 0.47f), (side > 0 ? 0.008f : 0.006f) + (j == 1 ? 0.003f : 0));
            }),
            Paint = (_, j) => j == 0 ? new(Swatch.Trim, 0.1f) : new(Swatch.Second, 0.25f),
            Follow = Flesh.Trunk,
            Core = new(0, 0.56f, -0.05f),
            Open = true,
        });
    }

    void HighCollar()
    {
        var points = Points(2, 8, (i, j) =>
        {
            // Starting 0.95 past the front and turning 1.9 short of a full circle leaves the
            // throat open.
            float angle = Front + 0.95f + (Tau - 1.9f) * j / 8, radius = 0.046f + 0.024f * i;
            return new(radius * 1.15f * Cos(angle), 0.625f + 0.034f * i * (0.7f - 0.3f * Sin(angle)),
                radius * Sin(angle) - 0.004f);
        });
        form.Cloth(points, (i, _) => i == 1 ? new(Swatch.Trim, 0.1f) : new(Swatch.Second, 0.2f), Flesh.Only(Bone.Spine3), null,
            new(0, 0.65f, 0), new(Swatch.Main, 0.2f));
    }

    void Scarf() => form.Tube(
    [
        Ring.Level(0.622f, 0.063f, 0.049f, new(Swatch.Sash, 0.5f)),
        Ring.Level(0.636f, 0.066f, 0.054f, new(Swatch.Sash, 0.15f)),
        Ring.Level(0.654f, 0.052f, 0.047f, new(Swatch.Sash, 0.05f)),
        Ring.Level(0.662f, 0.036f, 0.036f, new(Swatch.Sash, 0.5f)),
    ], 10, Flesh.Trunk);

    void FurCollar()
    {
        for (int i = 0; i < 8; i++)
        {
            float angle = Tau * i / 8 + 0.2f;
            form.Ball(new(0.070f * Cos(angle), 0.634f - 0.006f * Sin(angle), 0.052f * Sin(angle) - 0.002f),
                new(0.037f, 0.027f, 0.032f), Swatch.White, 0.45f, Flesh.Only(Bone.Spine3), 6, 3);
        }
    }

    /// <summary>A breastplate with a golden rim and a gem below the neck.</summary>
    void ChestPlate()
    {
        const int rows = 4, columns = 8;
        form.Add(new()
        {
            Points = Points(rows, columns, (i, j) =>
            {
                // For the rows Rimmed gives 0, 0.13, 0.5, 0.87 and 1: narrow outer cells for the
                // golden rim.
                float down = Rimmed(i, rows, 0.13f), across = Rimmed(j, columns, 0.06f) * 2 - 1;
                bool rim = i is 0 or rows || j is 0 or columns;
                float y = 0.617f - 0.125f * down - 0.014f * (1 - Abs(across)) * down - 0.012f * Abs(across) * (1 - down);
                // The outermost points lie closer to the body than the rest, which bevels the
                // edge.
                return On(Front - across * (1.28f - 0.25f * down * down), y, rim ? 0.006f : 0.012f);
            }),
            Paint = (i, j) => i is 0 or rows - 1 || j is 0 or columns - 1
                ? new(Swatch.Trim, 0.1f) : new(Swatch.Metal, 0.05f + 0.1f * i),
            Follow = Flesh.Trunk,
            Core = new(0, 0.56f, -0.06f),
            Open = true,
        });
        Jewel(On(Front, 0.585f, 0.013f), 0.016f, Flesh.Trunk);
    }
}
