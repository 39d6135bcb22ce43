/*
 * Adds the parts of a beast that lie behind its face: tails, manes, spikes, a collar and saddles.
 * Grow calls these methods by the words of the source, after the trunk, neck, legs and head are
 * made, and each appends to the shared form. They take their places from the rig's bones and their
 * sizes from the shape, so they scale with the animal, and each passes a pull that says which
 * bones move its points.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Tails, manes and what tame beasts carry.</summary>
sealed partial class Beast
{
    /// <summary>
    /// The point is ignored: a whole tail gets one fixed share, 0.55 of it for the tip bone.
    /// </summary>
    static Pull InTail(Vector3 _) => Pull.Between(Bone.Tail, Bone.TailTip, 0.55f);

    void BushyTails(int count)
    {
        var root = shape.Rig[Bone.Tail];
        // More than three tails get thinner ones, 0.17 of the tail's length in place of 0.23.
        float l = shape.Tail, thick = look.Number("tailthick", 1) * l * (count > 3 ? 0.17f : 0.23f);
        for (int i = 0; i < count; i++)
        {
            // Spreads the tails from -1 to 1: three give -1, 0 and 1. One tail is a case of its
            // own, because 0 / 0 would make every point NaN.
            float across = count == 1 ? 0 : i / (count - 1f) * 2 - 1, fall = Abs(across);
            var middle = root + new Vector3(across * l * 0.5f, l * (0.35f - 0.1f * fall), -l * 0.75f);
            // The middle tail rises highest, a full length above the root; the outermost reach
            // 0.58 of it and spread 0.85 to the side.
            var tip = root + new Vector3(across * l * 0.85f, l * (1.0f - 0.42f * fall), -l * (0.80f - 0.1f * fall));
            var front = root + new Vector3(0, 0, 0.2f);
            form.Lock(root, middle, tip, new(thick, thick * 0.92f, front) { Root = 0.3f, Tip = 0.1f, Sides = 6, Sway = 0.9f },
                new(Swatch.Main, 0.05f), 0.3f, InTail);
            // The tail's pale end: it starts at 0.64 of the same curve and runs past the tip by
            // 0.12 of the way from middle to tip, so it covers the dark point.
            form.Lock(Curve.Bow(root, middle, tip, 0.64f), Curve.Bow(root, middle, tip, 0.84f) * 1.002f,
                tip + (tip - middle) * 0.12f,
                new(thick * 0.88f, thick * 0.82f, front) { Root = 0.9f, Rows = 3, Sides = 6, Sway = 0.9f },
                new(Swatch.Inner, 0), 0.25f, InTail);
        }
    }

    void ShortTail() => form.Ball(shape.Rig[Bone.Tail] + new Vector3(0, 0, -0.01f), new(shape.Thick * 0.42f),
        new(Swatch.Inner, 0), 0.4f, Flesh.Only(Bone.Tail), 7, 5);

    void LongTail()
    {
        var root = shape.Rig[Bone.Tail];
        float l = shape.Tail;
        // Up and back are in tail lengths, counted from the tail's root.
        Vector3 At(float up, float back) => root + new Vector3(0, up * l, -back * l);
        var front = root + new Vector3(0, 1, 0.5f);
        form.Lock(At(0, 0), At(-0.35f, 0.7f), At(0.35f, 1.1f),
            new(0.075f * l, 0.075f * l, front) { Root = 1, Tip = 0.7f, Rows = 7, Sides = 5 },
            new(Swatch.Main, 0.15f), 0.3f, InTail);
        // The tuft starts at 0.24 up and 1.03 back, short of the tail's end at 0.35 and 1.1, so
        // the two overlap and leave no gap.
        form.Lock(At(0.24f, 1.03f), At(0.45f, 1.15f), At(0.62f, 1.02f),
            new(0.12f * l, 0.12f * l, front) { Root = 0.6f, Rows = 4, Sides = 5 },
            new(Swatch.Second, 0.1f), 0.4f, InTail);
    }

    /// <summary>The tail of a horse: long hair that falls.</summary>
    void PlumeTail()
    {
        var root = shape.Rig[Bone.Tail];
        float l = shape.Tail;
        // Three strands share a root and part on the way down; the outer two have shade 0.15
        // against 0.05 in the middle, which sets them apart.
        for (int i = -1; i <= 1; i++)
            form.Lock(root, root + new Vector3(i * 0.12f * l, 0.35f * l, -0.5f * l),
                root + new Vector3(i * 0.2f * l, -0.75f * l, -0.62f * l),
                new(0.15f * l, 0.12f * l, root + new Vector3(0, 0, 0.3f)) { Root = 0.5f, Rows = 6, Sway = 1 },
                new(Swatch.Second, 0.05f + 0.1f * Abs(i)), 0.6f, InTail);
    }

    void LionMane()
    {
        var along = shape.NeckWay;
        for (int ring = 0; ring < 2; ring++)
            for (int i = 0; i < 8; i++)
            {
                // Eight locks lie 45 degrees apart. The second ring is turned by half a step, 22.5
                // degrees, so its locks fill the gaps of the first.
                float angle = Tau * (i + 0.5f * ring) / 8;
                var out_ = new Vector3(Cos(angle), Sin(angle) * 0.9f, 0);
                var from = skull + out_ * shape.Head * 0.6f - along * shape.Head * (0.25f + 0.4f * ring);
                // The front ring moves with the head alone; the rear one, set further down the
                // neck, is shared with the neck bone so that it follows when the neck bends.
                form.Lock(from, from + out_ * shape.Head * 0.8f,
                    from + out_ * shape.Head * 1.05f - new Vector3(0, 0, shape.Head * 0.6f),
                    new(shape.Head * 0.42f, shape.Head * 0.22f, skull) { Rows = 4, Sway = 0.3f },
                    new(Swatch.Second, 0.05f + 0.12f * ring), 0.5f,
                    ring == 0 ? onHead : _ => Pull.Between(Bone.Neck, Bone.Head, 0.6f));
            }
    }

    /// <summary>Hair along the top of the neck.</summary>
    void Crest()
    {
        var from = shape.Rig[Bone.Neck];
        var to = skull + new Vector3(0, shape.Head * 0.75f, 0);
        // The neck's direction turned by a quarter in the plane of height and length: a neck that
        // points straight up gives (0, 0, -1), towards the tail.
        var back = new Vector3(0, shape.NeckWay.Z, -shape.NeckWay.Y);
        for (int i = 0; i < 6; i++)
        {
            // Runs from 0 to 1 and serves twice, as the place along the neck and as the head's
            // share of the pull. It is declared inside the loop so that each lambda keeps its own
            // value.
            float up = i / 5f;
            var root = Vector3.Lerp(from, to, up) + back * shape.Head * 0.42f;
            form.Lock(root, root + back * shape.Head * 0.8f + shape.NeckWay * shape.Head * 0.2f,
                root + back * shape.Head * 0.95f - new Vector3(0, shape.Head * 0.5f, 0),
                new(shape.Head * 0.20f, shape.Head * 0.42f, root + new Vector3(1, 0, 0)) { Rows = 4, Sway = 0.5f },
                new(Swatch.Second, 0.05f + 0.1f * (i % 2)), 0.5f,
                _ => Pull.Between(Bone.Neck, Bone.Head, up));
        }
    }

    void Spikes()
    {
        for (int i = 0; i < 6; i++)
        {
            // The spikes are tallest over the middle of the back: 0.55 of the thickness at both
            // ends and about 0.98 for the third and fourth.
            float t = i / 5f, size = shape.Thick * (0.55f + 0.45f * Sin(PI * t));
            var root = new Vector3(0, shape.Leg + shape.Thick * 0.85f, Curve.Mix(-shape.Long, shape.Long * 1.15f, t));
            form.Lock(root, root + new Vector3(0, size * 0.7f, -size * 0.2f), root + new Vector3(0, size * 1.2f, -size * 0.8f),
                new(size * 0.34f, size * 0.30f, root + new Vector3(1, 0, 0)) { Root = 1, Rows = 3 },
                new(Swatch.Trim, 0.05f), 0.5f, shape.Trunk);
        }
    }

    void Collar()
    {
        var way = shape.NeckWay;
        var at = shape.Rig[Bone.Neck] + way * shape.Neck * 0.45f;
        var across = new Vector3(0, way.Z, -way.Y);
        // Takes the larger of the two measures, so the band suits a big head as well as a thick
        // neck.
        float radius = Max(shape.Head * 0.62f, shape.Thick * 0.66f);
        Ring Band(float along, float size) => new(at + way * along, new(radius * size, 0, 0), across * radius * size * 1.08f,
            new(Swatch.Trim, 0.1f));
        form.Tube([Band(-0.012f, 1.04f), Band(0, 1.12f), Band(0.014f, 1.04f)], 10, Flesh.Only(Bone.Neck));
        // Across points to the nape, so minus puts the gem at the throat. The band reaches 1.12 *
        // 1.08 = 1.21 radii there, and the gem's middle at 1.25 lies just outside it.
        form.Ball(at - across * radius * 1.25f, new(shape.Head * 0.17f), new(Swatch.Gem, 0), 0.5f, Flesh.Only(Bone.Neck), 7, 5);
    }

    /// <summary>An embroidered cloth, and on it a saddle with a raised rim for each rider.</summary>
    void Saddle()
    {
        float[] saddles = Saddles.Along(look);
        // With several riders the length comes from the gap between saddles, not from the trunk. A
        // seat covers 1.10 lengths, which is then 0.935 of a gap.
        float length = saddles.Length > 1 ? Saddles.Gap * 0.85f : shape.Long;
        foreach (float middle in saddles) SaddleAt(middle, length);
    }

    void SaddleAt(float middle, float length)
    {
        const int rows = 5, columns = 8;
        float r = shape.Thick;
        var cloth = new Vector3[rows + 1, columns + 1];
        for (int i = 0; i <= rows; i++)
            for (int j = 0; j <= columns; j++)
            {
                // Runs 1.75 radians, about 100 degrees, down each side from the top, so the hem
                // hangs a little below the trunk's middle. The factor 1.12 keeps the cloth outside
                // the trunk's widest fixed ring, 1.08.
                float angle = PI / 2 + (j / (float)columns * 2 - 1) * 1.75f, out_ = r * 1.12f;
                cloth[i, j] = new(out_ * Cos(angle), shape.Leg + out_ * 1.04f * Sin(angle),
                    middle + Curve.Mix(-length * 0.68f, length * 0.55f, i / (float)rows));
            }
        // Paint is asked for cells, which number one less than the points each way, so the border
        // is row 0 or 4 and column 0 or 7.
        form.Add(new()
        {
            Points = cloth,
            Paint = (i, j) => i is 0 or rows - 1 || j is 0 or columns - 1
                ? new(Swatch.Trim, 0.1f) : new(Swatch.Sash, 0.2f + 0.05f * Abs(j - 4)),
            Follow = shape.Trunk,
            Core = new(0, shape.Leg, 0),
            Open = true,
        });
        Ring Seat(float z, float lift, float wide) => Ring.Upright(middle + z * length, shape.Leg + r * lift, r * wide, r * 0.22f,
            new(Swatch.Wood, 0.1f));
        // The lift goes from 1.42 at the back down to 1.10 in the middle and up to 1.42 in front,
        // which makes the raised rims.
        form.Tube([Seat(-0.62f, 1.42f, 0.5f), Seat(-0.45f, 1.25f, 0.62f), Seat(0, 1.10f, 0.66f), Seat(0.36f, 1.22f, 0.5f),
            Seat(0.48f, 1.42f, 0.26f)],
            8, shape.Trunk, true, true);
    }
}
