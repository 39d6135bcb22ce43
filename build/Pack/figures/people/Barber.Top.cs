/*
 * Adds hairdos and headgear to the form that this class builds up; the methods return nothing and
 * leave their result there. Small parts are balls, tubes and locks, while band, helmet, hood, veil
 * and scarf are grids of points, with rows in the first index and columns around the head in the
 * second. Lengths are in the generators' unit, a person's height, and Makers.Size scales them
 * later. A paint's shade runs from 0, the light top of its cell in the Palette, to 1, the dark
 * bottom.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Knots, tails, and what is worn on the head.</summary>
sealed partial class Barber
{
    /// <summary>
    /// The common anchor of knot, crown and loops: moving it moves them together.
    /// </summary>
    static readonly Vector3 top = On(0.12f, PI, 1.10f);
    /// <summary>
    /// Used as a factor on x offsets and on angles, so one set of numbers yields a mirrored pair.
    /// </summary>
    static readonly int[] sides = [-1, 1];

    void Knot()
    {
        // Shares its z offset of -0.012 with the rings of Crown, so that the ring sits around the
        // knot; change both together.
        form.Ball(top + new Vector3(0, 0.035f, -0.012f), new(0.040f, 0.044f, 0.040f),
            new(Swatch.Hair, 0.05f), 0.6f, tight, 7, 4);
        Crown();
    }

    /// <summary>A golden ring around the knot, with a gem and a long pin.</summary>
    void Crown()
    {
        // The radius widens from 0.046 to 0.049 and then narrows to 0.040, the knot's own size
        // across, so the ring closes against the hair.
        Ring At(float y, float radius, float shade) => Ring.Level(top.Y + y, radius, radius,
            new(Swatch.Trim, shade), top.Z - 0.012f);
        form.Tube([At(0.002f, 0.046f, 0.5f), At(0.014f, 0.049f, 0.1f), At(0.030f, 0.040f, 0.05f)], 8, tight);
        form.Ball(top + new Vector3(0, 0.026f, 0.032f), new(0.012f, 0.016f, 0.008f), Swatch.Gem, 0.4f, tight, 6, 3);
        // The section is spanned by y and z, so the pin runs along x. It goes from -0.078 to 0.072
        // and shows on both sides of a knot that is 0.040 in size.
        Ring Pin(float x) => new(top + new Vector3(x, 0.04f, -0.012f), new(0, 0.006f, 0), new(0, 0, 0.006f),
            new(Swatch.Trim, 0.1f));
        form.Tube([Pin(-0.078f), Pin(0.072f)], 4, tight, true, true);
    }

    /// <summary>A high tail bound with ribbons.</summary>
    void HorseTail(float length)
    {
        var root = On(0.42f, PI, 1.14f);
        // Ignores the point it is given, so the whole tail and its ribbons share one pull between
        // the head and the hair's own bone, which the hero's clips move.
        static Pull Swing(Vector3 _) => Pull.Between(Bone.Head, Bone.Hair, 0.75f);
        form.Ball(root + new Vector3(0, 0.006f, -0.012f), new(0.030f, 0.026f, 0.028f), Swatch.Main, 0.5f, tight, 7, 4);
        for (int i = 0; i < 5; i++)
        {
            // The float division spreads the five strands evenly: -1, -0.5, 0, 0.5, 1. With whole
            // numbers they would fall on -1, -1, 0, 0, 1.
            float across = i / 2f - 1;
            // Odd strands end 0.03 lower and take 0.22 instead of 0.1, so neighbours stand apart.
            // The square brings the outer tips 0.02 further forward than the middle one.
            Strand(root + new Vector3(across * 0.012f, 0, 0), root + new Vector3(across * 0.07f, 0.08f, -0.13f),
                root + new Vector3(across * 0.06f, -length - 0.03f * (i % 2), -0.17f + 0.02f * across * across),
                new(0.040f, 0.028f, skull) { Root = 0.6f, Sway = 1.1f }, 0.1f + 0.12f * (i % 2), 0.75f, Swing);
        }
        foreach (int side in sides)
            form.Lock(root, root + new Vector3(side * 0.07f, 0.02f, -0.05f), root + new Vector3(side * 0.1f, -0.15f, -0.08f),
                new(0.014f, 0.005f, skull) { Root = 0.8f, Tip = 0.5f, Rows = 4, Sides = 3, Sway = 1.4f },
                Swatch.Main, 0.5f, Swing);
    }

    /// <summary>
    /// Bun and golden ball both multiply their angle by side, so a changed number moves the pair
    /// alike.
    /// </summary>
    void Buns()
    {
        foreach (int side in sides)
        {
            form.Ball(On(0.62f, side * 1.72f, 1.24f), new(0.050f, 0.048f, 0.050f), new(Swatch.Hair, 0), 0.6f, tight, 7, 5);
            form.Ball(On(0.82f, side * 1.6f, 1.16f), new(0.020f, 0.014f, 0.020f), Swatch.Trim, 0.4f, tight, 6, 3);
        }
    }

    /// <summary>Two upright loops of a fairy's hair.</summary>
    void Loops()
    {
        foreach (int side in sides)
            for (int half = 0; half < 2; half++)
            {
                // The two halves start 0.05 apart and bulge to x 0.02 and 0.15, but end in the
                // same point at 0.055. That shared end closes the loop, so it must not depend on
                // half.
                var foot = top + new Vector3(side * (0.014f + 0.05f * half), -0.004f, -0.02f);
                Strand(foot, top + new Vector3(side * (0.02f + 0.13f * half), 0.12f, -0.025f),
                    top + new Vector3(side * 0.055f, 0.145f, -0.02f),
                    new(0.018f, 0.018f, top + new Vector3(side * 0.045f, 0.05f, 0.1f)) { Root = 1, Tip = 0.8f }, 0.05f, 0.45f);
            }
        form.Ball(top + new Vector3(0, 0.012f, 0.02f), new(0.026f, 0.020f, 0.012f), Swatch.Trim, 0.4f, tight, 7, 4);
        // Its centre lies 0.012 before that of the golden ball, so the gem is not buried in it.
        form.Ball(top + new Vector3(0, 0.014f, 0.032f), new(0.012f, 0.012f, 0.007f), Swatch.Gem, 0.4f, tight, 6, 3);
    }

    void Flowers()
    {
        foreach (int side in sides)
        {
            var middle = On(0.8f, side * 1.15f, 1.17f);
            for (int i = 0; i < 5; i++)
            {
                // Five petals, 72 degrees apart, in the plane of x and y. The golden middle gets a
                // larger z, 0.008 against 0.003, to stand before them.
                float angle = i * Tau / 5;
                form.Ball(middle + new Vector3(0.013f * Cos(angle), 0.013f * Sin(angle), 0.003f), new(0.011f, 0.011f, 0.007f),
                    Swatch.Sash, 0.3f, tight, 5, 3);
            }
            form.Ball(middle + new Vector3(0, 0, 0.008f), new(0.007f, 0.007f, 0.006f), Swatch.Trim, 0.2f, tight, 5, 3);
        }
    }

    void Horns()
    {
        foreach (int side in sides)
            form.Lock(On(0.8f, side * 0.92f, 1.08f), On(0.6f, side * 1.1f, 1.75f), On(0.28f, side * 0.9f, 1.85f),
                new(0.019f, 0.017f, skull) { Root = 1, Rows = 6 }, new(Swatch.Trim, 0), 0.4f, tight);
    }

    /// <summary>A band around the brow with a gem; its ends float behind.</summary>
    void Band()
    {
        const int columns = 16;
        float front = look.Text("fringe") == "open" ? 1.225f : 1.26f;   // the fringe lies thick below the band
        var points = new Vector3[3, columns + 1];
        for (int i = 0; i < 3; i++)
            for (int j = 0; j <= columns; j++)
            {
                // The last column repeats the first: the remainder turns j = 16 into 0, so both
                // get exactly the same angle and the band closes without a gap.
                float around = Tau * (j % columns) / columns;
                // The factor goes from 1.155 to front as Cos(around) grows, and the middle row
                // gets 0.02 more, which rounds the band.
                points[i, j] = On(0.98f + 0.07f * i, around,
                    Curve.Mix(1.155f, front, Curve.Step(0.05f, 0.7f, Cos(around))) + (i == 1 ? 0.02f : 0));
            }
        form.Add(new() { Points = points, Paint = (_, _) => new(Swatch.Main, 0.1f), Follow = tight, Core = skull, Open = true });
        // Sits at 1.05, the value of the band's middle row, and at front + 0.025, just beyond that
        // row's front + 0.02.
        form.Ball(On(1.05f, 0, front + 0.025f), new(0.017f, 0.017f, 0.008f), Swatch.Gem, 0.4f, tight, 6, 4);
        // Both ribbons start from the same place at PI and part by the sign of side.
        foreach (int side in sides)
            form.Lock(On(1.05f, PI, 1.15f), On(1.1f, PI + side * 0.4f, 1.6f), On(1.9f, PI + side * 0.5f, 1.9f),
                new(0.018f, 0.005f, skull) { Root = 0.8f, Tip = 0.6f, Sway = 1.2f }, Swatch.Main, 0.5f, Loose);
    }

    /// <summary>
    /// Heights here are absolute, not counted from top. The rings go from the brim's underside over
    /// its edge to the point. The marks darken every other sixteenth of the turn: 0.13 gives 2 and
    /// is marked, 0.1 gives 1 and is not. An even count keeps the pattern whole where the turn
    /// closes.
    /// </summary>
    void StrawHat() => form.Tube(
    [
        Ring.Level(0.880f, 0.245f, 0.245f, new(Swatch.Wood, 0.7f)),
        Ring.Level(0.886f, 0.252f, 0.252f, new(Swatch.Wood, 0.4f)),
        Ring.Level(0.930f, 0.170f, 0.170f, new(Swatch.Wood, 0.1f)),
        Ring.Level(0.985f, 0.080f, 0.080f, new(Swatch.Wood, 0)),
        Ring.Level(1.030f, 0.012f, 0.012f, new(Swatch.Wood, 0.1f)),
    ], 16, tight, true, true, marks: (i, around) => (int)(around * 16) % 2 == 0 ? new(Swatch.Wood, 0.12f + 0.1f * i) : null);

    /// <summary>A scholar's black cap with two stiff wings.</summary>
    void ScholarCap()
    {
        // The rings shrink and also shift back, so the front slopes from z 0.128 to 0.005 while
        // the back stays steep, from -0.136 to -0.105. Only the upper end is closed.
        form.Tube(
        [
            Ring.Level(0.895f, 0.136f, 0.132f, new(Swatch.Second, 0.5f), -0.004f),
            Ring.Level(0.955f, 0.130f, 0.122f, new(Swatch.Second, 0.3f), -0.01f),
            Ring.Level(0.995f, 0.100f, 0.080f, new(Swatch.Second, 0.15f), -0.035f),
            Ring.Level(1.035f, 0.085f, 0.055f, new(Swatch.Second, 0.05f), -0.05f),
        ], 12, tight, closedEnd: true);
        form.Ball(skull + new Vector3(0, 0.105f, 0.126f), new(0.016f, 0.020f, 0.008f), Swatch.Gem, 0.4f, tight, 6, 4);
        foreach (int side in sides)
            form.Lock(skull + new Vector3(side * 0.09f, 0.115f, -0.09f), skull + new Vector3(side * 0.17f, 0.13f, -0.1f),
                skull + new Vector3(side * 0.25f, 0.115f, -0.1f),
                new(0.026f, 0.007f, skull with { Z = 1 }) { Root = 0.6f, Tip = 0.7f },
                new(Swatch.Second, 0.2f), 0.3f, tight);
    }

    /// <summary>An iron helmet with a golden ridge, cheek pieces and a red plume.</summary>
    void Helmet()
    {
        const int rows = 5, columns = 14;
        var points = new Vector3[rows + 1, columns + 1];
        for (int i = 0; i <= rows; i++)
            for (int j = 0; j <= columns; j++)
            {
                float around = Tau * (j % columns) / columns;
                // How far down the last row reaches: 0.95 at the front, which leaves the face
                // free, and 1.85 at the sides and behind. The rows divide this evenly, so they lie
                // closer together at the front.
                float end = Curve.Mix(1.85f, 0.95f, Curve.Step(0.2f, 0.75f, Cos(around)));
                // Only the last row flares. The bounds of the step are reversed, so the flare
                // grows from 1.24 to 1.34 as Cos(around) falls towards the back.
                points[i, j] = On(end * i / rows, around, i < rows ? 1.215f : Curve.Mix(1.24f, 1.34f, Curve.Step(0.5f, -0.3f, Cos(around))));
            }
        // Six rows of points make five strips, so rows - 1 is the lowest strip, the golden edge.
        // The shade alternates by column, and columns must stay even or two like plates would meet
        // at the seam.
        form.Add(new()
        {
            Points = points,
            Paint = (i, j) => i == rows - 1 ? new(Swatch.Trim, 0.1f) : new(Swatch.Metal, 0.05f + 0.12f * i + 0.06f * (j % 2)),
            Follow = tight,
            Core = skull,
        });
        var crest = skull + new Vector3(0, 0.175f, -0.01f);
        form.Ball(crest, new(0.022f, 0.022f, 0.022f), Swatch.Trim, 0.4f, tight, 6, 4);
        // The three locks rise 0.11 from the crest, then fall back to its height 0.17 behind it,
        // fanned out by i.
        for (int i = -1; i <= 1; i++)
            form.Lock(crest, crest + new Vector3(i * 0.03f, 0.11f, -0.03f), crest + new Vector3(i * 0.05f, 0.0f, -0.17f),
                new(0.026f, 0.022f, skull) { Root = 0.7f, Rows = 5, Sway = 1 }, Swatch.Main, 0.6f, tight);
    }

    void Hood()
    {
        const int rows = 6, columns = 14;
        var points = new Vector3[rows + 1, columns + 1];
        for (int i = 0; i <= rows; i++)
            for (int j = 0; j <= columns; j++)
            {
                // Runs from 0.62 to Tau - 0.62 and leaves a gap of 1.24, about 71 degrees, for the
                // face. The first and last columns are real edges, so there is no remainder here
                // as in the closed grids.
                float around = 0.62f + (Tau - 1.24f) * j / columns, down = 2.5f * i / rows;
                // The hood is shortened towards 0.55 of its length near the face and has all of it
                // behind. The 0.02 keeps the first row from shrinking to one point; lifting that
                // row and drawing the first two back shapes the peak.
                points[i, j] = On(down * (0.55f + 0.45f * Curve.Step(0.9f, -0.2f, Cos(around))) + 0.02f, around, 1.24f)
                    + new Vector3(0, i == 0 ? 0.03f : 0, i < 2 ? -0.02f : 0);
            }
        // There is one strip fewer than columns of points, so 0 and columns - 1 are the two strips
        // along the face.
        form.Cloth(points, (i, j) => j is 0 or columns - 1 ? new(Swatch.Trim, 0.15f) : new(Swatch.Second,
            0.05f + 0.1f * i), tight, null,
            skull, new(Swatch.Second, 0.8f));
    }

    /// <summary>A cloth before mouth and nose, that leaves only the eyes.</summary>
    void Veil()
    {
        const int rows = 5, columns = 10;
        var points = new Vector3[rows + 1, columns + 1];
        for (int i = 0; i <= rows; i++)
            for (int j = 0; j <= columns; j++)
                points[i, j] = On(1.72f + 0.95f * i / rows, 1.25f * (2f * j / columns - 1), 1.09f);
        form.Cloth(points, (i, _) => new(i == 0 ? Swatch.Trim : Swatch.Second, 0.08f * i), tight, null, skull, new(Swatch.Second, 0.8f));
    }

    /// <summary>A cloth tied over the hair, as cooks and market women wear it.</summary>
    void HeadScarf()
    {
        const int rows = 4, columns = 14;
        var points = new Vector3[rows + 1, columns + 1];
        for (int i = 0; i <= rows; i++)
            for (int j = 0; j <= columns; j++)
            {
                float around = Tau * (j % columns) / columns;
                // The reach is 1.0 over the front half and grows to 1.5 at the back. Both formulas
                // give 1.0 where the cosine is 0, so the hem has no step there.
                points[i, j] = On((Cos(around) > 0 ? 1.0f : 1.0f - 0.5f * Cos(around)) * i / rows, around, 1.24f);
            }
        form.Add(new()
        {
            Points = points,
            Paint = (i, _) => i == rows - 1 ? new(Swatch.Trim, 0.2f) : new(Swatch.Sash, 0.05f + 0.15f * i),
            Follow = tight,
            Core = skull,
        });
        // The two ends of the knot start together at 1.45, just inside the hem's 1.5 at the back,
        // and then spread to either side.
        foreach (int side in sides)
            form.Lock(On(1.45f, PI, 1.2f), On(1.3f, PI + side * 0.35f, 1.55f), On(1.75f, PI + side * 0.5f, 1.5f),
                new(0.028f, 0.010f, skull) { Tip = 0.3f }, new(Swatch.Sash, 0.1f), 0.5f, tight);
    }
}
