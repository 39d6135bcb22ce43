/*
 * Shapes the head of a beast: skull, snout, eyes and markings, and the ears, horns and tusks that
 * Grow picks by the source's words. Head runs first and calls the snout, eyes, cheeks and stripes
 * itself. At turns head measures into places, and Lock and Round scale thicknesses the same way,
 * so one set of numbers fits a head of any size. All of it goes into the shared form with the pull
 * onHead, so the face stays rigid and follows the head bone.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Faces, ears and horns. Everything is measured in sizes of the head.</summary>
sealed partial class Beast
{
    /// <summary>A place on the head, measured from the middle of the skull: right, up, forward.</summary>
    Vector3 At(float x, float y, float z) => skull + new Vector3(x, y, z) * shape.Head;

    /// <summary>
    /// The three points must come from At or be places already; just the two thicknesses are scaled
    /// here. With tip left at 0 the lock narrows to nothing.
    /// </summary>
    void Lock(Vector3 a, Vector3 b, Vector3 c, float wide, float thick, Vector3 around, Paint paint, float tipShade,
        float root = 0.6f, float tip = 0) =>
        form.Lock(a, b, c, new(wide * shape.Head, thick * shape.Head, around) { Root = root, Tip = tip },
            paint, tipShade, onHead);

    void Head()
    {
        form.Ball(skull, new Vector3(1.06f, 0.92f, 0.96f) * shape.Head, new(Swatch.Main, 0), 0.45f, onHead, 12, 7);
        // Length and width are in head sizes; the horse alone passes a third number, which keeps
        // its muzzle from tapering as much as the others.
        look.Choose("snout", ("short", () => Snout(0.34f, 0.44f)), ("long", () => Snout(0.78f, 0.42f)),
            ("flat", () => Snout(0.40f, 0.52f)),
            ("horse", () => Snout(1.05f, 0.62f, 0.78f)));
        Eyes();
        if (look.Has("cheeks")) Cheeks();
        if (look.Has("stripes")) Stripes();
    }

    void Snout(float length, float wide, float blunt = 0.55f)
    {
        bool pig = look.Text("snout") == "flat";
        // The length counts from 0.72 in front of the skull's middle, so a short snout ends at
        // 1.06 and a horse's at 1.77.
        float end = 0.72f + length;
        var pale = new Paint(look.Has("masked") ? Swatch.Main : Swatch.Inner, 0.05f);
        // The first ring is centred inside the skull ball, which covers that end, so just the
        // front is closed.
        form.Tube(
        [
            Round(0.45f, wide * 1.15f, -0.26f, pale), Round(0.85f, wide, -0.30f, pale),
            Round(end, wide * (pig ? 0.86f : blunt), -0.32f, pale),
        ], 8, onHead, closedEnd: true);
        if (pig)
        {
            // The flat snout gets a disc that starts where the tube ends and stands out by 0.10;
            // the nostrils sit on its front face. Other snouts get a dark nose ball instead.
            form.Tube([Round(end, wide * 0.9f, -0.32f, new(Swatch.Sash, 0.1f)),
                Round(end + 0.10f, wide * 0.8f, -0.32f, new(Swatch.Sash, 0.3f))],
                8, onHead, closedEnd: true);
            foreach (int side in sides) form.Ball(At(side * 0.16f, -0.32f, end + 0.10f),
                new Vector3(0.07f, 0.1f, 0.03f) * shape.Head, new(Swatch.Dark, 0.3f), 0.8f, onHead, 5, 3);
        }
        else form.Ball(At(0, -0.24f, end), new Vector3(0.27f * blunt, 0.12f, 0.11f) * shape.Head,
            new(Swatch.Dark, 0.3f), 0.8f, onHead, 6, 4);
    }

    /// <summary>
    /// Rings are 0.82 as high as they are wide, which flattens the snout.
    /// </summary>
    Ring Round(float z, float radius, float y, Paint paint) =>
        Ring.Upright(skull.Z + z * shape.Head, skull.Y + y * shape.Head, radius * shape.Head,
            radius * 0.82f * shape.Head, paint);

    void Eyes()
    {
        float size = look.Number("eyes", 0.19f), wide = 0.50f;
        bool fierce = look.Has("fierce");
        if (look.Has("masked"))   // a panda's patches
            foreach (int side in sides)
                form.Ball(At(side * wide, 0.04f, 0.74f), new Vector3(0.29f, 0.33f, 0.16f) * shape.Head,
                    new(Swatch.Second, 0.1f), 0.5f, onHead, 8, 4);
        foreach (int side in sides)
        {
            // The patches reach forward to 0.74 + 0.16 = 0.90, so masked eyes move out from 0.80
            // to 0.90; otherwise the patches would swallow much of them.
            var eye = At(side * wide, 0.08f, look.Has("masked") ? 0.90f : 0.80f);
            form.Ball(eye, new Vector3(size, size * 1.25f, size * 0.55f) * shape.Head,
                fierce ? new(Swatch.Gem, 0.1f) : new(Swatch.Dark, 0.6f),
                fierce ? 0.5f : 0.95f, onHead, 8, 5);
            // A fierce eye is coloured, so it needs a pupil: a dark slit, 0.34 of the eye's size
            // wide and 0.85 high. Other eyes are dark all over.
            if (fierce) form.Ball(eye + new Vector3(0, 0, size * 0.42f) * shape.Head,
                new Vector3(size * 0.34f, size * 0.85f, size * 0.25f) * shape.Head,
                new(Swatch.Dark, 0.8f), 1, onHead, 5, 3);
            // The glint's offset is not multiplied by side, so it sits on the same side of both
            // eyes, as light from one source would.
            form.Ball(eye + new Vector3(-size * 0.32f, size * 0.5f, size * 0.46f) * shape.Head,
                new Vector3(size * 0.36f, size * 0.38f, size * 0.2f) * shape.Head,
                new(Swatch.White, 0), 0, onHead, 5, 3);
            // The brow climbs from 0.16 near the nose to 0.46 at the outside, which gives the
            // frown.
            if (fierce) Lock(At(side * 0.20f, 0.16f, 0.97f), At(side * 0.5f, 0.40f, 0.97f),
                At(side * 0.84f, 0.46f, 0.68f), 0.085f, 0.07f, skull,
                new(Swatch.Second, 0.1f), 0.5f);
        }
    }

    void Cheeks()
    {
        foreach (int side in sides)
            Lock(At(side * 0.75f, -0.2f, 0.2f), At(side * 1.25f, -0.45f, 0.18f), At(side * 1.5f, -0.2f, -0.1f), 0.34f, 0.2f,
                skull, new(Swatch.Inner, 0), 0.3f);
    }

    void Stripes()
    {
        // The squares lower and draw back the outer stripes to follow the round skull: the middle
        // one starts at height 0.62 and depth 0.70, the outermost at 0.50 and 0.54.
        for (int i = -2; i <= 2; i++)
            Lock(At(i * 0.22f, 0.62f - 0.03f * i * i, 0.70f - 0.04f * i * i), At(i * 0.30f, 0.86f - 0.06f * i * i, 0.45f),
                At(i * 0.36f, 0.94f - 0.09f * i * i, 0.10f),
                0.085f, 0.05f, skull, new(Swatch.Second, 0.1f), 0.3f);
    }

    void PointedEars(float size)
    {
        // A point far behind the head, so that the direction from it to either ear is nearly
        // straight forward.
        var behind = skull - new Vector3(0, 0, 3 * shape.Head);
        foreach (int side in sides)
        {
            // Size stretches the ear above a fixed base at 0.5: the tip lies at 1.9 for size 1 and
            // at 1.34 for 0.6.
            Lock(At(side * 0.56f, 0.5f, 0), At(side * 0.72f, 0.5f + 0.75f * size, 0),
                At(side * 0.82f, 0.5f + 1.4f * size, -0.15f),
                0.42f * size, 0.18f * size, behind, new(Swatch.Main, 0.1f), 0.5f);
            // The inner ear lies further forward and ends lower, at 1.6 for size 1, so the outer
            // ear shows as a rim around it.
            Lock(At(side * 0.57f, 0.6f, 0.16f), At(side * 0.71f, 0.6f + 0.5f * size, 0.18f),
                At(side * 0.79f, 0.5f + 1.1f * size, 0),
                0.24f * size, 0.08f * size, behind, new(Swatch.Sash, 0.1f), 0.3f);
        }
    }

    void RoundEars()
    {
        foreach (int side in sides)
        {
            form.Ball(At(side * 0.70f, 0.74f, -0.05f), new Vector3(0.33f, 0.33f, 0.16f) * shape.Head,
                new(Swatch.Boot, 0), 0.5f, onHead, 8, 5);
            form.Ball(At(side * 0.68f, 0.70f, 0.08f), new Vector3(0.20f, 0.20f, 0.08f) * shape.Head,
                new(Swatch.Sash, 0.1f), 0.4f, onHead, 6, 4);
        }
    }

    void LongEars()
    {
        var behind = skull - new Vector3(0, 0, 3 * shape.Head);
        foreach (int side in sides)
        {
            Lock(At(side * 0.34f, 0.7f, -0.05f), At(side * 0.42f, 1.6f, -0.1f),
                At(side * 0.72f, 2.25f, -0.45f), 0.28f, 0.15f, behind,
                new(Swatch.Main, 0), 0.35f, tip: 0.3f);
            // The coloured inside is set forward and ends at 2.05, below the outer tip at 2.25, to
            // leave an edge.
            Lock(At(side * 0.35f, 0.85f, 0.10f), At(side * 0.42f, 1.55f, 0.06f),
                At(side * 0.66f, 2.05f, -0.26f), 0.16f, 0.07f, behind,
                new(Swatch.Sash, 0.05f), 0.3f, tip: 0.2f);
        }
    }

    void HangingEars()
    {
        // The middle point is higher than the root and the tip lower, so the ear rises first and
        // then flops down.
        foreach (int side in sides)
            Lock(At(side * 0.6f, 0.6f, 0.1f), At(side * 1.3f, 0.75f, 0.1f), At(side * 1.32f, 0.0f, 0.15f), 0.30f, 0.12f, skull,
                new(Swatch.Second, 0.1f), 0.6f);
    }

    void Antlers()
    {
        foreach (int side in sides)
        {
            // The beam ends and both branches begin at this one point. The beam keeps 0.7 of its
            // thickness there, so that the branches do not grow out of a thin tip.
            var fork = At(side * 0.85f, 1.45f, -0.2f);
            Lock(At(side * 0.32f, 0.75f, 0), At(side * 0.9f, 1.0f, -0.2f), fork, 0.11f, 0.10f, skull,
                new(Swatch.Trim, 0.1f), 0.1f, 1, 0.7f);
            Lock(fork, At(side * 1.0f, 1.9f, -0.2f), At(side * 0.70f, 2.25f, -0.1f), 0.09f, 0.08f, skull,
                new(Swatch.Trim, 0.05f), 0.3f, 0.9f);
            Lock(fork, At(side * 1.2f, 1.6f, -0.25f), At(side * 1.5f, 1.95f, -0.2f), 0.08f, 0.07f, skull,
                new(Swatch.Trim, 0.05f), 0.3f, 0.9f);
        }
    }

    void GoatHorns()
    {
        // The tip lies lower than the middle point and far behind it, which bends the horn back
        // over the neck.
        foreach (int side in sides)
            Lock(At(side * 0.45f, 0.65f, -0.05f), At(side * 0.95f, 1.75f, -0.4f),
                At(side * 1.05f, 1.2f, -1.35f), 0.20f, 0.18f, skull,
                new(Swatch.Trim, 0.05f), 0.6f, 1);
    }

    void OneHorn() => Lock(At(0, 0.72f, 0.40f), At(0, 1.35f, 0.75f), At(0, 1.95f, 0.70f), 0.14f, 0.13f, skull,
        new(Swatch.Trim, 0), 0.3f, 1);

    void Tusks()
    {
        foreach (int side in sides)
            Lock(At(side * 0.36f, -0.48f, 0.95f), At(side * 0.62f, -0.5f, 1.35f),
                At(side * 0.62f, 0.02f, 1.45f), 0.10f, 0.09f, skull,
                new(Swatch.White, 0), 0.4f, 1);
    }
}
