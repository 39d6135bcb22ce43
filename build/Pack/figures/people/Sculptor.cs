/*
 * Builds the head mesh and gives other code the shape of the skull. OnSkull turns two angles into
 * a point; Head samples it over a grid, lets WithJaw reshape the lower half, and then adds ears,
 * beards and horns to the same Form. Barber places hair through OnSkull as well, so a change to
 * its shape moves the hair along with the head. The points all follow the head bone.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Heads: a smooth skull with the painted face, ears, and what grows in it.</summary>
static class Sculptor
{
    /// <summary>
    /// Half the width, height and depth of the skull, since it scales points of a unit sphere.
    /// </summary>
    static readonly Vector3 size = new(0.136f, 0.148f, 0.134f);
    static readonly Func<Vector3, Pull> follow = Flesh.Only(Bone.Head);

    /// <summary>A point on the skull, by the angles down from its top and around from the face, in radians. If "above" is over 1, the point floats
    /// over the skull.</summary>
    public static Vector3 OnSkull(float down, float around, float above = 1)
    {
        // Down 0 is the top and PI the bottom; around 0 is the face at +z and PI / 2 the side at
        // +x.
        var p = new Vector3(Sin(down) * Sin(around), Cos(down), Sin(down) * Cos(around));
        float chin = Max(0, -p.Y);
        // Only the lower half narrows, and more so towards the chin: halfway down, at p.Y = -0.5,
        // the width shrinks by 0.24 * 0.25 = 6%.
        p.X *= 1 - 0.24f * chin * chin;
        // The face is flatter than the back of the head. The jump in the factor makes no crease,
        // because it happens where Z is 0.
        p.Z *= (1 - 0.10f * chin) * (p.Z > 0 ? 0.94f : 1);
        return PersonRig.Skull + p * size * above;
    }

    public static Form Head(Source look)
    {
        var form = new Form();
        const int rows = 12, columns = 18;
        // Women and children get 0 even if the look gives a jaw, which leaves their skull
        // unchanged.
        float jaw = look.Has("woman") || look.Has("child") ? 0 : look.Number("jaw", 0.16f);
        var points = new Vector3[rows + 1, columns + 1];
        // Columns start at PI, so the seam lies at the back of the head and column 9 is the middle
        // of the face.
        for (int i = 0; i <= rows; i++)
            for (int j = 0; j <= columns; j++)
                points[i, j] = WithJaw(OnSkull(PI * i / rows, PI + Tau * (j % columns) / columns), jaw);
        // Painted strips 3 to 14 reach from column 3 to 15, evenly around column 9. Face maps the
        // front view to picture coordinates with y downwards; the 1.08 leaves a margin, so the
        // skull's widest point lands at 0.96, not 1.
        form.Add(new()
        {
            Points = points,
            Paint = (_, j) => j is > 2 and < 15 ? Swatch.Face : new Paint(Swatch.Skin, 0.35f),
            Follow = follow,
            Core = PersonRig.Skull,
            Face = p => new(0.5f + 0.5f * (p.X - PersonRig.Skull.X) / size.X / 1.08f,
            0.5f - 0.5f * (p.Y - PersonRig.Skull.Y) / size.Y / 1.08f),
        });
        foreach (int side in new[] { -1, 1 }) Ear(form, side, look.Has("pointed"));
        if (look.Has("beard-long")) LongBeard(form);
        if (look.Has("beard-short")) ShortBeard(form);
        if (look.Has("horns")) Horns(form);
        return form;
    }

    /// <summary>Men's faces stay broad further down, and their chins are longer.</summary>
    static Vector3 WithJaw(Vector3 point, float jaw)
    {
        var p = point - PersonRig.Skull;
        // Both are 0 in the half they don't concern, so the upper head stays as it is and only the
        // front of the chin drops. At low 0.5 and jaw 0.16 the face widens by 4%.
        float low = Max(0, -p.Y / size.Y), front = Max(0, p.Z / size.Z);
        return point + new Vector3(p.X * low * low, -size.Y * low * front, 0) * jaw;
    }

    static void Ear(Form form, int side, bool pointed)
    {
        // At 0.97 of the half width the ear is sunk a little into the skull and leaves no gap.
        var at = PersonRig.Skull + new Vector3(side * size.X * 0.97f, -0.018f, -0.004f);
        if (!pointed) form.Ball(at, new(0.014f, 0.032f, 0.02f), new(Swatch.Skin, 0.05f), 0.5f, follow, 5, 3);
        else
            form.Lock(at - new Vector3(0, 0.02f, 0), at + new Vector3(side * 0.05f, 0.02f, -0.02f),
                at + new Vector3(side * 0.12f, 0.075f, -0.045f), new(0.032f, 0.012f, at with { X = 0 }) { Root = 0.8f },
                new(Swatch.Skin, 0.05f), 0.4f, follow);
    }

    static void LongBeard(Form form)
    {
        var at = PersonRig.Skull;
        form.Lock(at + new Vector3(0, -0.10f, 0.10f), at + new Vector3(0, -0.17f, 0.14f), at + new Vector3(0, -0.34f, 0.10f),
            new(0.044f, 0.02f, at) { Rows = 6, Sway = 0.5f }, new(Swatch.Beard, 0), 0.5f, follow);
        foreach (int side in new[] { -1, 1 })
            form.Lock(at + new Vector3(side * 0.010f, -0.075f, 0.124f), at + new Vector3(side * 0.05f, -0.085f, 0.137f),
                at + new Vector3(side * 0.068f, -0.2f, 0.11f), new(0.013f, 0.008f, at) { Sway = 0.5f },
                new(Swatch.Beard, 0), 0.4f, follow);
    }

    static void ShortBeard(Form form)
    {
        var at = PersonRig.Skull;
        // The square of i lifts the outer tips: the middle one ends 0.20 below the skull's middle,
        // the outer ones 0.152.
        for (int i = -2; i <= 2; i++)
            form.Lock(OnSkull(2.15f, i * 0.33f, 1.02f), OnSkull(2.55f, i * 0.3f, 1.2f),
                at + new Vector3(i * 0.022f, -0.20f + 0.012f * i * i, 0.085f),
                new(0.030f, 0.018f, at) { Rows = 4 }, new(Swatch.Beard, 0.1f), 0.6f, follow);
    }

    static void Horns(Form form)
    {
        // The roots start inside the skull, at 0.95, so that the open ends don't show.
        foreach (int side in new[] { -1, 1 })
            form.Lock(OnSkull(0.8f, side * 0.75f, 0.95f), OnSkull(0.7f, side * 1.0f, 1.6f), OnSkull(0.32f, side * 0.8f, 1.75f),
                new(0.026f, 0.024f, PersonRig.Skull) { Root = 1, Rows = 6, Sides = 5 }, new(Swatch.Trim, 0), 0.6f, follow);
    }
}
