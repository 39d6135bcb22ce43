/*
 * Forges one weapon or tool as a Form held in the right hand. Forge makes a Smith, reads the size
 * in the constructor and lets the look's kind pick one method, which adds its parts to the shared
 * form. Shaft, Knob, Tassel, LongTassel and Blade are the common parts, and place everything along
 * z from the grip. The points all follow the right hand's bone, so a weapon moves as one rigid
 * piece.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Forges weapons and tools: gripped at the origin, pointing along +z, their edge down (-y).</summary>
sealed partial class Smith
{
    readonly Form form = new();
    readonly Source look;
    /// <summary>
    /// Stretches chosen parts, mostly the far end of a blade, and is 1 if the look gives none.
    /// Grips keep their measures, so they still fit the hand.
    /// </summary>
    readonly float size;
    static readonly Func<Vector3, Pull> follow = Flesh.Only(Bone.HandR);

    Smith(Source look)
    {
        this.look = look;
        size = look.Number("size", 1);
    }

    public static Form Forge(Source look)
    {
        var smith = new Smith(look);
        look.Choose("kind", ("cleaver", smith.Cleaver), ("sword", smith.Sword), ("staff", smith.Staff), ("lance", smith.Lance),
            ("pick", smith.Pick), ("rod", smith.Rod), ("sickle", smith.Sickle), ("axe", smith.Axe), ("fan", smith.Fan),
            ("hammer", smith.Hammer));
        return smith.form;
    }

    /// <summary>A round shaft from one place to another.</summary>
    void Shaft(float from, float to, float radius, Swatch swatch, int sides = 6) => form.Tube(
        [Round(from, radius, swatch, 0.4f), Round(to, radius, swatch, 0.1f)], sides, follow, true, true);

    /// <summary>
    /// A ring across the z axis, moved off it only if y is given.
    /// </summary>
    static Ring Round(float z, float radius, Swatch swatch, float shade, float y = 0) =>
        Ring.Upright(z, y, radius, radius, new(swatch, shade));

    void Knob(float z, float radius, Swatch swatch) =>
        form.Ball(new(0, 0, z), new(radius), new(swatch, 0), 0.5f, follow, 6, 3);

    /// <summary>
    /// Hangs towards -y and a little back along the shaft: with the usual length, its tip is 0.13
    /// below the axis and 0.04 behind its knot.
    /// </summary>
    void Tassel(float z, Swatch swatch, float length = 0.13f) =>
        form.Lock(new(0, 0, z), new(0.01f, -length * 0.4f, z - 0.05f), new(0, -length, z - 0.04f),
            new(0.014f, 0.010f, new(1, 0, z)) { Rows = 3, Sides = 3, Sway = 1 }, swatch, 0.5f, follow);

    /// <summary>A tassel below the head of a long weapon. People hold such weapons upright, so it hangs along the shaft.</summary>
    void LongTassel(float z, Vector3 aside, Swatch swatch) =>
        form.Lock(new(0, 0, z), aside + new Vector3(0, 0, z - 0.03f), aside * 0.7f + new Vector3(0, 0, z - 0.17f),
            new(0.020f, 0.014f, new(0, 0, z - 0.1f)) { Rows = 4, Sides = 3, Sway = 0.5f }, swatch, 0.5f, follow);

    /// <summary>A flat blade. For each place along the blade, from 0 to 1, the outline gives the edge below and the back above.</summary>
    void Blade(float from, float to, float thick, int rows, Func<float, (float Edge, float Back)> outline,
        Func<int, int, Paint> paint)
    {
        // Each row has seven points for six strips, the seventh on the first to close the section.
        // Rows must be at least 1, or t becomes 0 / 0.
        var points = new Vector3[rows + 1, 7];
        for (int i = 0; i <= rows; i++)
        {
            // The last row keeps 15% of the thickness, so the blade thins out at its tip.
            float t = i / (float)rows, z = Curve.Mix(from, to, t), half = i == rows ? thick * 0.15f : thick;
            var (edge, back) = outline(t);
            float middle = (edge + back) / 2;
            Vector3 At(float y, float x) => new(x, y, z);
            // A flat hexagon, from the edge up one face to the back and down the other. The
            // corners lie 55% of the way to the middle: for an edge at -0.04 and a back at 0.04
            // they are at -0.018 and 0.018. Strips 0 and 5 therefore touch the edge, 2 and 3 the
            // back, which the paint functions rely on.
            Vector3[] section =
            [
                At(edge, 0), At(Curve.Mix(edge, middle, 0.55f), half), At(Curve.Mix(back, middle, 0.55f), half),
                At(back, 0), At(Curve.Mix(back, middle, 0.55f), -half), At(Curve.Mix(edge, middle, 0.55f), -half), At(edge, 0),
            ];
            for (int j = 0; j < 7; j++) points[i, j] = section[j];
        }
        form.Add(new() { Points = points, Paint = paint, Follow = follow, Faceted = true });
    }

    /// <summary>The weapon of the first career: a blade as broad as a hand, heavy at its tip.</summary>
    void Cleaver()
    {
        Shaft(-0.10f, 0.06f, 0.012f, Swatch.Boot);
        Knob(-0.11f, 0.020f, Swatch.Trim);
        form.Tube([Ring.Upright(0.050f, 0, 0.024f, 0.044f, new(Swatch.Trim, 0.3f)),
            Ring.Upright(0.070f, 0, 0.028f, 0.050f, new(Swatch.Trim, 0))],
            8, follow, true, true);
        float broad = look.Number("broad", 1);
        // The edge bulges most near t = 0.65, where the sine is 1, to 0.084 below the axis. The
        // sixth power is tiny until late, so the back rises slowly and drops only near the tip.
        // Just the edge strips are white, as this blade cuts on one side.
        Blade(0.07f, 0.64f * size, 0.011f, 6,
            t => (-(0.034f + 0.050f * Sin(t * 2.4f)) * broad * (t > 0.99f ? 0.35f : 1),
            (0.024f + 0.018f * t - 0.085f * Pow(t, 6)) * broad),
            (i, j) => j is 0 or 5 ? new(Swatch.White, 0.05f) : j is 2 or 3
                ? new(Swatch.Trim, 0.15f) : new(Swatch.Metal, 0.12f + 0.06f * i));
        // Without the word the loop ends at its first test. The rings sit on the back and move out
        // with broad, but not with size.
        for (int i = 0; look.Has("rings") && i < 3; i++)
            form.Ball(new(0, 0.042f * broad, 0.2f + 0.11f * i), new(0.008f, 0.017f, 0.017f), Swatch.Trim, 0.4f, follow, 6, 4);
        Tassel(-0.12f, Swatch.Main);
    }

    /// <summary>The weapon of the second career: slim, straight, glowing at the edges.</summary>
    void Sword()
    {
        Shaft(-0.075f, 0.045f, 0.010f, Swatch.Second);
        Knob(-0.082f, 0.016f, Swatch.Gem);
        foreach (int side in new[] { -1, 1 })
            form.Lock(new(0, 0, 0.036f), new(0, side * 0.035f, 0.030f), new(0, side * 0.062f, 0.062f),
                new(0.014f, 0.014f, Vector3.Zero) { Root = 1, Tip = 0.25f, Rows = 3 }, Swatch.Trim, 0.3f, follow);
        // With 5 rows only t = 1 is beyond 0.86, so half the width goes from 0.024 to 0.021 at t =
        // 0.8 and then to a point. More rows would sample the shoulder of the tip as well.
        float Half(float t) => 0.024f * (t > 0.86f ? (1 - t) / 0.14f : 1 - 0.15f * t);
        Blade(0.045f, 0.66f * size, 0.0075f, 5, t => (-Half(t), Half(t)),
            (i, j) => j is 0 or 5 or 2 or 3 ? new(Swatch.White, 0) : new(Swatch.Gem, 0.05f + 0.05f * i));
        Tassel(-0.09f, Swatch.Gem, 0.16f);
    }

    /// <summary>The weapon of the third career: a long staff whose horns hold an orb.</summary>
    void Staff()
    {
        Shaft(-0.34f, 0.38f, 0.0125f, Swatch.Wood, 7);
        Shaft(-0.37f, -0.33f, 0.017f, Swatch.Trim, 7);
        form.Tube([Round(0.36f, 0.018f, Swatch.Trim, 0.3f), Round(0.385f, 0.026f, Swatch.Trim, 0),
            Round(0.41f, 0.016f, Swatch.Trim, 0.2f)],
            8, follow, true, true);
        form.Ball(new(0, 0, 0.475f), new(0.043f), Swatch.Gem, 0.4f, follow, 8, 5);
        // The cast cuts off fractions, and with 0 or less the loop doesn't run, so the orb stands
        // without horns.
        int prongs = (int)look.Number("prongs", 2);
        for (int i = 0; i < prongs; i++)
        {
            // The quarter turn puts the usual two horns at +y and -y, in the plane of a blade.
            float angle = Tau * i / prongs + PI / 2;
            var way = new Vector3(Cos(angle), Sin(angle), 0);
            // Each horn bows out to 0.12 to clear the orb, whose radius is 0.043, and closes in
            // over it. Size changes only how far the tips reach.
            form.Lock(way * 0.008f + new Vector3(0, 0, 0.39f), way * 0.12f + new Vector3(0, 0, 0.44f),
                way * 0.020f + new Vector3(0, 0, 0.585f * size),
                new(0.015f, 0.013f, new(0, 0, 0.48f)) { Root = 1 }, Swatch.Trim, 0.3f, follow);
        }
        LongTassel(0.37f, new(0, -0.045f, 0), Swatch.Main);
    }
}
