/*
 * Builds the hair and headwear of one person as a single Form. Cut is the way in: it makes a
 * Barber for the look, lays the cap of hair unless the look is bald, offers the words for fringe,
 * sides, back, top and wears, and adds a veil last. The methods here return nothing and add their
 * meshes to the shared form. Their points come from Sculptor.OnSkull or from offsets to the
 * skull's middle, and follow the head bone alone or, through Loose, the hair bone too.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Cuts hair and puts on what is worn on it, chosen by words like the clothes of <see cref="Tailor"/>.</summary>
sealed partial class Barber
{
    readonly Form form = new();
    readonly Source look;
    readonly Random chance;
    static readonly Func<Vector3, Pull> tight = Flesh.Only(Bone.Head);

    Barber(Source look)
    {
        this.look = look;
        // The seed comes from the length of the name, so a look gets the same locks each time, and
        // names of equal length share them: 6 letters give 6 * 7 + 5 = 47.
        chance = new(look.Name.Length * 7 + 5);
    }

    /// <summary>Long hair swings more towards its tips.</summary>
    static Pull Loose(Vector3 p) => Pull.Between(Bone.Head, Bone.Hair, Curve.Step(0.86f, 0.66f, p.Y) * 0.92f);

    public static Form Cut(Source look)
    {
        var barber = new Barber(look);
        if (!look.Has("bald")) barber.Cap();
        look.Choose("fringe", ("parted", () => barber.Fringe(0.22f, 0)), ("side", () => barber.Fringe(-0.45f, 0)),
            ("straight", () => barber.Fringe(0, -0.04f)), ("open", barber.OpenFringe));
        look.Choose("sides", ("short", () => barber.SideLocks(0.10f)), ("long", () => barber.SideLocks(0.27f)));
        look.Choose("back", ("short", barber.ShortBack), ("long", () => barber.LongBack(0.40f)),
            ("middle", () => barber.LongBack(0.22f)), ("braid", barber.Braid));
        look.Choose("top", ("knot", barber.Knot), ("tail", () => barber.HorseTail(0.34f)), ("buns", barber.Buns),
            ("loops", barber.Loops));
        look.Choose("wears", ("crown", barber.Crown), ("flowers", barber.Flowers), ("horns", barber.Horns),
            ("band", barber.Band), ("straw", barber.StrawHat), ("cap", barber.ScholarCap), ("helmet", barber.Helmet),
            ("hood", barber.Hood), ("scarf", barber.HeadScarf));
        if (look.Has("veiled")) barber.Veil();
        return barber.form;
    }

    /// <summary>True under a hat or a scarf, which presses the fringe down.</summary>
    bool Covered => look.Text("wears") is "helmet" or "scarf" or "hood" or "cap";

    static Vector3 On(float down, float around, float above = 1) => Sculptor.OnSkull(down, around, above);

    static readonly Vector3 skull = PersonRig.Skull;

    /// <summary>The hair close to the skull, from which all locks grow.</summary>
    void Cap()
    {
        const int rows = 5, columns = 14;
        var points = new Vector3[rows + 1, columns + 1];
        for (int i = 0; i <= rows; i++)
            for (int j = 0; j <= columns; j++)
            {
                // The remainder puts the last column exactly on the first, which closes the ring.
                // Front is 1 at the face, 0 at the sides and -1 behind.
                float around = Tau * (j % columns) / columns, front = Cos(around);
                // The hair ends 0.98 radians down over the face, 1.62 at the sides and 2.15
                // behind. Both branches give 1.62 where front is 0, so the rim has no step there.
                float end = front > 0 ? Curve.Mix(1.62f, 0.98f, Pow(front, 0.8f)) : Curve.Mix(1.62f, 2.15f, -front);
                float down = end * i / rows;
                // With 14 columns, around * 7 is a multiple of PI, so the cosine flips between 1
                // and -1 from column to column and makes ridges; another column count needs
                // another factor. The last row is drawn in towards the head but stays over it:
                // 1.09 - 0.035 - 0.045 = 1.01.
                float above = 1.09f + 0.035f * Cos(around * 7) * Sin(down) + 0.03f * Max(0, -front) - (i == rows ? 0.045f : 0);
                points[i, j] = On(down, around, above) + new Vector3(0, 0.006f, 0);
            }
        form.Add(new()
        {
            Points = points,
            Paint = (i, j) => new(Swatch.Scalp, 0.12f + 0.14f * i + 0.08f * (j % 2)),
            Follow = tight,
            Core = skull,
        });
    }

    /// <summary>
    /// Sides becomes 3 whatever the shape says, and a lock without its own follow stays rigid on
    /// the head.
    /// </summary>
    void Strand(Vector3 a, Vector3 b, Vector3 c, Lock shape, float shade, float tipShade, Func<Vector3, Pull>? follow = null) =>
        form.Lock(a, b, c, shape with { Sides = 3 }, new(Swatch.Hair, shade), tipShade, follow ?? tight);

    /// <summary>Locks fan out from a parting and end at the brows.</summary>
    void Fringe(float parting, float shorter)
    {
        const int locks = 7;
        // Under a hat the locks start lower, at 0.94 instead of 0.42, so that their roots don't
        // pierce it.
        float root = Covered ? 0.94f : 0.42f;
        for (int i = 0; i < locks; i++)
        {
            float across = (i + 0.5f) / locks * 2 - 1, around = across * 1.18f, away = around - parting;
            // The outermost locks, at across -0.86 and 0.86, get 0.28 more and frame the face. A
            // lock within 0.2 of the parting is 0.14 shorter; a parting of 0 means none, and
            // without that test the middle lock of a straight fringe would shrink too.
            float end = 1.42f + shorter + 0.10f * Abs(across) + 0.12f * chance.NextSingle()
                + (Abs(across) > 0.7f ? 0.28f : 0) - (Abs(away) < 0.2f && parting != 0 ? 0.14f : 0);
            // Roots gather near the parting and tips lean away from it. Where away is 0, Sign
            // gives 0 and the lock hangs straight.
            Strand(On(root, parting * 0.6f + away * (Covered ? 0.8f : 0.45f), 1.10f),
                On((root + end) * 0.52f, around * 0.96f, Covered ? 1.17f : 1.25f),
                On(end, around + 0.10f * Sign(away), 1.10f),
                new(0.050f, 0.023f, skull) { Root = 0.7f, Rows = 4, Sway = 0.1f }, 0.06f + 0.06f * (i % 2), 0.65f);
        }
    }

    /// <summary>Hair combed back from a free brow, with a lock on each side.</summary>
    void OpenFringe()
    {
        for (int i = -3; i <= 3; i++)
        {
            float around = i * 0.36f;
            // These locks run upwards, from the brow at 1.02 to near the crown at 0.25. The
            // remainder of a negative odd number is -1 in C#, so Abs keeps the shade from falling
            // below 0.05.
            Strand(On(1.02f, around, 1.07f), On(0.62f, around * 0.9f, Covered ? 1.1f : 1.22f), On(0.25f, around * 0.6f, 1.12f),
                new(0.046f, 0.02f, skull) { Root = 0.9f, Tip = 0.3f }, 0.05f + 0.07f * Abs(i % 2), 0.4f);
        }
        foreach (int side in new[] { -1, 1 })
            Strand(On(0.85f, side * 0.75f, 1.1f), On(1.35f, side * 1.15f, 1.3f), On(1.85f, side * 1.0f, 1.12f),
                new(0.022f, 0.014f, skull) { Sway = 0.2f }, 0.1f, 0.6f);
    }

    void SideLocks(float length)
    {
        foreach (int side in new[] { -1, 1 })
        {
            // The root lies on the skull, but the tip is an offset from its middle, so the lock
            // hangs free: a length of 0.27 ends 0.35 below the middle.
            Strand(On(1.15f, side * 1.25f, 1.08f), On(1.75f, side * 1.28f, 1.24f),
                skull + new Vector3(side * 0.108f, -0.08f - length, 0.07f),
                new(0.030f, 0.018f, skull) { Sway = 0.5f }, 0.15f, 0.75f, Loose);
            Strand(On(1.2f, side * 1.65f, 1.08f), On(1.8f, side * 1.6f, 1.22f),
                skull + new Vector3(side * 0.122f, -0.07f - length * 0.6f, 0.025f),
                new(0.034f, 0.019f, skull) { Rows = 4, Sway = 0.3f }, 0.2f, 0.75f, Loose);
        }
    }

    void ShortBack()
    {
        for (int i = 0; i < 6; i++)
        {
            // Six locks spread evenly from -1 to 1 around PI, the back of the head.
            float across = i / 2.5f - 1;
            Strand(On(1.5f, PI + across * 1.3f, 1.06f), On(2.1f, PI + across * 1.25f, 1.2f),
                On(2.45f, PI + across * 1.15f, 1.3f),
                new(0.046f, 0.023f, skull) { Root = 0.8f, Rows = 4 }, 0.25f, 0.8f);
        }
    }

    void LongBack(float length)
    {
        const int locks = 6;
        for (int i = 0; i < locks; i++)
        {
            // Bend is 0 for the middle of the back and 1 for the outer locks, whose tips end 0.05
            // higher and further forward, so the hair curves around the neck.
            float across = i / (locks - 1f) * 2 - 1, bend = across * across;
            Strand(On(1.25f, PI + across, 1.05f), skull + new Vector3(across * 0.155f, -0.10f, -0.165f + 0.06f * bend),
                skull + new Vector3(across * 0.12f, -0.10f - length + 0.05f * bend, -0.15f + 0.05f * bend - i % 2 * 0.01f),
                new(0.058f, 0.028f, skull + new Vector3(0, 0, 0.05f)) { Root = 0.8f, Rows = 6, Sway = 0.9f },
                0.2f + 0.1f * (i % 2), 0.8f, Loose);
        }
    }

    /// <summary>One thick braid down the back, closed with a ribbon.</summary>
    void Braid()
    {
        // The short locks cover the back of the head, from which the braid hangs.
        ShortBack();
        for (int i = 0; i < 7; i++)
        {
            float down = i / 6f;
            // The beads swing 0.010 left and right in turn, which looks like plaiting. They are
            // 0.06 apart with a radius of 0.038 in height, so they overlap and leave no gaps.
            var at = skull + new Vector3(0.010f * (i % 2 * 2 - 1), -0.09f - 0.36f * down, -0.150f - 0.015f * Sin(down * PI));
            float size = 0.040f - 0.016f * down;
            form.Ball(at, new(size, 0.038f, size * 0.85f), new(Swatch.Hair, 0.1f), 0.7f, Loose, 6, 4);
        }
        // The ribbon sits just below the last bead, at -0.45, and the tuft starts from the
        // ribbon's own middle; move the two together.
        form.Ball(skull + new Vector3(0, -0.47f, -0.15f), new(0.02f, 0.014f, 0.02f), Swatch.Main, 0.5f, Loose, 6, 3);
        Strand(skull + new Vector3(0, -0.47f, -0.15f), skull + new Vector3(0, -0.52f, -0.16f),
            skull + new Vector3(0, -0.57f, -0.15f),
            new(0.022f, 0.018f, skull) { Rows = 3, Sway = 1 }, 0.2f, 0.8f, Loose);
    }
}
