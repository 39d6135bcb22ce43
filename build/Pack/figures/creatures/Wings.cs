/*
 * Builds a pair of wings to be worn, on a skeleton that has only the wings. Spread makes the form,
 * reads the span and lets "kind" choose who fills it: Feathers, or Flames or Butterfly here. Those
 * two run over both wings with a side of -1 or 1 that mirrors x, and use Beat to share each point
 * between the two bones of its wing.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Wings to wear: feathers, flames or those of a butterfly.</summary>
static class Wings
{
    public static Form Spread(Source look)
    {
        var form = new Form();
        float size = look.Number("span", 1.25f);
        look.Choose("kind",
            ("feathers", () => Feathers.Grow(form, WingRig.Alone, size, 8)),
            ("flames", () => Flames(form, size)),
            ("butterfly", () => Butterfly(form, size)));
        return form;
    }

    static Func<Vector3, Pull> Beat(Bone wing)
    {
        // Distances from the middle are taken without their sign, so one rule serves left and
        // right. The hold passes from the inner bone to the outer one between the root and 1.2
        // times the outer bone's distance.
        float root = Abs(WingRig.Alone[wing].X), tip = Abs(WingRig.Alone[wing + 1].X);
        return p => Pull.Between(wing, wing + 1, Curve.Step(root, tip * 1.2f, Abs(p.X)));
    }

    /// <summary>Long tongues of fire, bright at their roots.</summary>
    static void Flames(Form form, float size)
    {
        foreach (var (wing, side) in new[] { (Bone.WingL, -1), (Bone.WingR, 1) })
            for (int layer = 0; layer < 2; layer++)
                for (int i = 0; i < 7; i++)
                {
                    // Seven tongues fan from steeply down to steeply up. Before the span is
                    // applied, lengths go from 0.39 for the lowest to 0.45 in the middle and 0.31
                    // for the highest. The second layer has 0.6 of that and lies just behind the
                    // first.
                    float angle = Curve.Mix(-1.1f, 1.15f, i / 6f),
                        length = size * (0.30f + 0.16f * Sin(i / 6f * PI * 0.8f + 0.6f)) * (layer == 0 ? 1 : 0.6f);
                    var root = WingRig.Alone[wing] + new Vector3(side * 0.02f, 0, -0.01f * layer);
                    var way = new Vector3(side * Cos(angle), Sin(angle), -0.15f) * length;
                    var bow = new Vector3(0, 0.22f * length, 0);
                    // The middle point sags by half the bow and the tip is lifted by a whole one,
                    // which bends the tongue upwards.
                    form.Lock(root, root + way * 0.6f - bow * 0.5f, root + way + bow,
                        new(0.052f * size, 0.010f, root + new Vector3(0, 0, 1)) { Root = 0.4f, Sway = 1 },
                        layer == 0 ? new Paint(Swatch.Main, 0) : new(Swatch.Gem, 0), layer == 0 ? 0.6f : 0.1f, Beat(wing));
                }
    }

    static void Butterfly(Form form, float size)
    {
        foreach (var (wing, side) in new[] { (Bone.WingL, -1), (Bone.WingR, 1) })
            foreach (bool upper in new[] { true, false })
            {
                const int rows = 5, columns = 8;
                var points = new Vector3[rows + 1, columns + 1];
                var root = WingRig.Alone[wing];
                for (int i = 0; i <= rows; i++)
                    for (int j = 0; j <= columns; j++)
                    {
                        // The upper half spans -0.05 to 1.25 radians and the lower -1.25 to -0.12,
                        // so the two barely part at the side.
                        float angle = (upper ? -0.05f : -1.25f) + (upper ? 1.30f : 1.13f) * j / columns;
                        // Gives the rounded outline: 1 in the middle column and about 0.39 at the
                        // edges. The clamp keeps the sine above zero, so the edge columns do not
                        // shrink to a point.
                        float round = Pow(Sin(PI * Math.Clamp(j / (float)columns, 0.04f, 0.96f)), 0.45f);
                        float reach = size * (upper ? 0.40f : 0.28f) * round * (i / (float)rows);
                        // Row 0 has no reach, so its points all fall on the root. The further out
                        // a point lies, the further back it is set.
                        points[i, j] = root + new Vector3(side * Cos(angle) * reach, Sin(angle) * reach, -0.03f - 0.1f * reach);
                    }
                // Colours go by row: a border in the outermost, spots in every second column of
                // the row inside it, and a few more near the root.
                form.Cloth(points, (i, j) => i == rows - 1 ? new(Swatch.Second,
                    0.2f) : i == rows - 2 && j % 2 == 0 ? new(Swatch.Gem, 0)
                    : i == 1 && j % 3 == 1 ? new(Swatch.Inner, 0) : new(Swatch.Main, 0.1f + 0.12f * i), Beat(wing),
                        i => 0.3f * i / rows, root + new Vector3(0, 0, 1));
            }
    }
}
