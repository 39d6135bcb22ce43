/*
 * Adds the shapes for the lance, axe, hammer, fan, pick, rod and sickle, which Forge picks by
 * word. Each method takes no arguments and writes to the shared form, with the grip at the origin
 * and the tool along +z. They build on the helpers Shaft, Knob, Tassel, LongTassel and Blade, and
 * on the Form's own tubes, locks and meshes. The pieces overlap at their joints, so moving one
 * usually means moving its neighbours.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>The rarer weapons, and the tools for gathering.</summary>
sealed partial class Smith
{
    void Lance()
    {
        Shaft(-0.34f, 0.44f, 0.012f, Swatch.Main, 7);
        Shaft(-0.37f, -0.33f, 0.016f, Swatch.Trim, 7);
        Shaft(0.42f, 0.45f, 0.020f, Swatch.Trim, 7);
        // Half the width at place t: it grows from 0.4 to full at t = 0.3, then tapers to 0.02,
        // which leaves the tip a sliver instead of nothing.
        float Half(float t) => 0.036f * (t < 0.3f ? 0.4f + 2 * t : (1 - t) / 0.7f + 0.02f);
        // Size moves only the tip, while the shaft and its collar stay. Strips 0, 5, 2 and 3 are
        // white because both sides are edges.
        Blade(0.44f, 0.70f * size, 0.011f, 6, t => (-Half(t), Half(t)),
            (i, j) => j is 0 or 5 or 2 or 3 ? new(Swatch.White, 0) : new(Swatch.Metal, 0.1f + 0.06f * i));
        foreach (int side in new[] { -1, 1 }) LongTassel(0.43f, new(side * 0.045f, 0, 0), Swatch.Sash);
    }

    void Axe()
    {
        Shaft(-0.22f, 0.50f, 0.014f, Swatch.Wood, 7);
        Knob(-0.23f, 0.022f, Swatch.Trim);
        form.Tube([Round(0.38f, 0.026f, Swatch.Trim, 0.2f), Round(0.47f, 0.026f, Swatch.Trim, 0)], 7, follow, true, true);
        foreach (int side in new[] { -1, 1 })
        {
            // across the shaft: the blade widens towards its edge
            var points = new Vector3[4, 7];
            for (int i = 0; i < 4; i++)
            {
                // At size 1 a blade reaches from 0.015 to 0.14 off the shaft. The square of t
                // keeps it narrow near the shaft and flares it at the edge, where it is a tenth as
                // thick.
                float t = i / 3f, y = side * (0.015f + 0.125f * t * size), half = Curve.Mix(0.032f, 0.105f, t * t),
                    thick = 0.012f * (1 - 0.9f * t);
                // Seven points go once around the section, and the last repeats the first to close
                // it.
                float[] z = [-half, -half * 0.5f, half * 0.5f, half, half * 0.5f, -half * 0.5f, -half];
                float[] x = [0, thick, thick, 0, -thick, -thick, 0];
                for (int j = 0; j < 7; j++) points[i, j] = new(x[j], y, 0.425f + z[j]);
            }
            form.Add(new()
            {
                Points = points,
                Paint = (i, _) => i == 2 ? new(Swatch.White, 0.1f) : new(Swatch.Metal, 0.45f - 0.15f * i),
                Follow = follow,
                Faceted = true,
            });
        }
        Tassel(-0.24f, Swatch.Main);
    }

    void Hammer()
    {
        Shaft(-0.10f, 0.24f, 0.012f, Swatch.Wood);
        // The ring lies in x and z, so the tube of the head runs along y, across the shaft. This
        // size is the ring's own radius and hides the field, so the hammer doesn't scale.
        Ring Head(float y, float size, Paint paint) => new(new(0, y, 0.24f), new(size, 0, 0), new(0, 0, size), paint);
        form.Tube([Head(-0.075f, 0.036f, new(Swatch.Metal, 0.1f)), Head(-0.045f, 0.044f, new(Swatch.Metal, 0.3f)),
            Head(0.045f, 0.044f, new(Swatch.Metal, 0.3f)),
            Head(0.075f, 0.036f, new(Swatch.Metal, 0.1f))], 8, follow, true, true, faceted: true);
    }

    void Fan()
    {
        const int ribs = 8;
        var points = new Vector3[3, ribs + 1];
        for (int i = 0; i < 3; i++)
            for (int j = 0; j <= ribs; j++)
            {
                // The ribs spread from -1.2 to 1.2 radians; without the cast, j / ribs would be a
                // whole number. At size 1 the rows lie at 0.02, 0.13 and 0.24 from the grip.
                float angle = (j / (float)ribs - 0.5f) * 2.4f, reach = 0.02f + 0.11f * i * size;
                // Odd ribs stand out by 0.006, which folds the fan into pleats.
                points[i, j] = new(0.006f * (j % 2), reach * Sin(angle), reach * Cos(angle));
            }
        form.Cloth(points, (i, j) => i == 1 ? new(Swatch.Main, 0.1f + 0.2f * (j % 2)) : new(Swatch.Wood, 0.2f), follow,
            null, new(-1, 0, 0.1f));
    }

    void Pick()
    {
        Shaft(-0.12f, 0.36f, 0.013f, Swatch.Wood);
        // Both points start inside the shaft, which ends at 0.36, and bend back towards the hand.
        foreach (int side in new[] { -1, 1 })
            form.Lock(new(0, 0, 0.35f), new(0, side * 0.09f, 0.38f), new(0, side * 0.17f, 0.32f),
                new(0.022f, 0.014f, new(0, 0, -1)) { Root = 1, Tip = 0.1f }, Swatch.Metal, 0.4f, follow);
    }

    void Rod()
    {
        form.Lock(new(0, 0, -0.12f), new(0, 0, 0.35f), new(0, 0.12f, 0.80f),
            new(0.012f, 0.012f, new(0, -1, 0)) { Root = 0.9f, Tip = 0.3f, Rows = 6 }, new(Swatch.Wood, 0.3f), 0.1f, follow);
        Shaft(-0.13f, -0.02f, 0.014f, Swatch.Main);
        // The line starts at the very point where the rod ends, so change both together.
        form.Lock(new(0, 0.12f, 0.80f), new(0, 0.03f, 0.75f), new(0, -0.06f, 0.69f),
            new(0.003f, 0.003f, new(0, 0, -1)) { Root = 1, Tip = 1, Rows = 3, Sides = 3 }, Swatch.White, 0.2f, follow);
    }

    void Sickle()
    {
        Shaft(-0.08f, 0.12f, 0.012f, Swatch.Wood);
        // The blade first rises to the back, then sweeps round to -y, where edges face.
        form.Lock(new(0, 0, 0.11f), new(0, 0.09f, 0.30f), new(0, -0.12f, 0.30f),
            new(0.020f, 0.008f, new(1, 0, 0.2f)) { Root = 0.6f, Rows = 7 }, Swatch.Metal, 0.2f, follow);
    }
}
