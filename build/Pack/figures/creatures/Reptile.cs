/*
 * Builds low bodies whose proportions come from a BeastShape, the same one that supplies the rig.
 * Grow runs two choices on one form: shape lays the body, then grows adds an extra such as a hood
 * or spikes. Extras are placed by the measures of the shape and not by the body that was picked,
 * so a change to At or OnHead moves both. Trunk parts scale with the thickness r and head parts
 * with the size of the head. Most parts follow a single bone; the serpent's tube and fins blend
 * bones through Winding.
 */
using static System.MathF;
using static Pack.Figures.Features;

namespace Pack.Figures;

/// <summary>Toads, turtles and serpents, on the skeleton of a beast.</summary>
sealed class Reptile(Source look, BeastShape shape)
{
    readonly Form form = new();
    readonly float r = shape.Thick;

    public static Form Grow(Source look, BeastShape shape)
    {
        var body = new Reptile(look, shape);
        look.Choose("shape", ("toad", body.Toad), ("turtle", body.Turtle), ("serpent", body.Serpent));
        look.Choose("grows", ("hood", body.Hood), ("antlers", body.Antlers), ("spikes", body.Spikes), ("coin", body.Coin));
        return body.form;
    }

    /// <summary>A place on the body, measured from its middle in thicknesses of the body: right, up, forward.</summary>
    Vector3 At(float x, float y, float z) => new(x * r, shape.Leg + y * r, z * r);

    /// <summary>A place on the head, measured from the middle of the skull in sizes of the head: right, up, forward.</summary>
    Vector3 OnHead(float x, float y, float z) => shape.Skull + new Vector3(x, y, z) * shape.Head;
    /// <summary>
    /// Unlike At, this adds no leg height, so it suits radii and offsets but not places.
    /// </summary>
    Vector3 Size(float x, float y, float z) => new Vector3(x, y, z) * r;

    void Toad()
    {
        form.Lump(At(0, 0.15f, -0.2f), Size(1.1f, 0.9f, 1.15f), Swatch.Main, Bone.Spine1, 12);
        form.Lump(At(0, 0.68f, 0.5f), Size(1, 0.52f, 0.85f), Swatch.Main, Bone.Spine3, 12);
        // This flat dark lump reaches 1.37 r forward, a little beyond the upper jaw at 1.35 r, so
        // it shows as the line of the mouth.
        form.Lump(At(0, 0.48f, 0.55f), Size(0.96f, 0.12f, 0.82f), Swatch.Dark, Bone.Spine3, 12);
        form.Lump(At(0, 0.12f, 0.5f), Size(0.92f, 0.66f, 0.8f), Swatch.Inner, Bone.Spine3, 10);
        form.Eyes(At(0.52f, 1.2f, 0.9f), r * 0.2f, look.Has("fierce"), Bone.Spine3);
        foreach (int side in Sides)
        {
            form.Lump(At(side * 0.52f, 1.15f, 0.64f), new(r * 0.33f), Swatch.Main, Bone.Spine3);
            form.Lump(At(side * 0.82f, 0.66f, 0.96f), Size(0.16f, 0.1f, 0.1f), Swatch.Sash, Bone.Spine3, 6);
            form.Lump(At(side * 1, -0.2f, -0.5f), Size(0.42f, 0.52f, 0.66f), Swatch.Second, HindLeg(side));
            // The end of the foreleg is set to height 0 after scaling, so it meets the ground
            // whatever the leg length is.
            form.Horn(At(side * 0.75f, 0.1f, 0.6f), At(side * 1.1f, -0.2f, 0.7f), At(side * 0.8f, 0, 0.9f) with { Y = 0 }, r * 0.2f,
                Swatch.Main, Foreleg(side), 0.7f);
            Foot(side * 0.8f, 1.05f, Foreleg(side));
            Foot(side * 1.25f, -0.05f, HindLeg(side));
            // The squared term lets the warts follow the curve of the back: they sit at 0.98, 0.88
            // and 0.58 r as they go backwards.
            for (int i = 0; i < 3; i++)
                form.Lump(At(side * (0.3f + 0.2f * (i % 2)), 0.98f - 0.1f * i * i, -0.3f - 0.3f * i), new(r * 0.15f), Swatch.Trim,
                    Bone.Spine1, 5);
        }
    }

    void Foot(float x, float z, Bone bone) => form.Lump(new(x * r, r * 0.1f, z * r), Size(0.3f, 0.11f, 0.36f), Swatch.Boot, bone, 6);

    /// <summary>
    /// Two equal rings 0.08 r apart make a thin upright disc in front of the chest.
    /// </summary>
    void Coin() => form.Tube([.. from z in (float[])[1.36f, 1.44f] select Ring.Upright(z * r, shape.Leg + r * 0.25f, r * 0.34f,
        r * 0.34f, Swatch.Sash)],
        10, Flesh.Only(Bone.Spine3), true, true);

    void Turtle()
    {
        Ring Shell(float y, float size, Paint paint) => Ring.Level(shape.Leg + y * r, r * size * 1.3f, r * size * 1.5f, paint);
        // Rings run from the belly up. The step from 1.08 at height 0 to 0.98 at 0.05 leaves a rim
        // around the shell.
        form.Tube([Shell(-0.45f, 0.75f, Swatch.Inner), Shell(-0.2f, 1.08f, Swatch.Trim), Shell(0, 1.08f, Swatch.Trim),
            Shell(0.05f, 0.98f, Swatch.Second),
            Shell(0.6f, 0.85f, Swatch.Second), Shell(1, 0.5f, Swatch.Second)], 12, Flesh.Only(Bone.Spine1), true, true);
        form.Lump(At(0, 0.98f, 0), Size(0.5f, 0.2f, 0.56f), Swatch.Sash, Bone.Spine1, 6);
        // Seven plates stand at equal angles on an oval, starting at the front, where the sine is
        // 0.
        for (int i = 0; i < 7; i++)
            form.Ball(At(0.82f * Sin(Tau * i / 7), 0.52f, 0.96f * Cos(Tau * i / 7)), Size(0.42f, 0.4f, 0.46f),
                new(Swatch.Sash, 0.05f), 0.5f,
                Flesh.Only(Bone.Spine1), 6, 3, faceted: true);
        form.Horn(At(0, -0.1f, 1), shape.Rig[Bone.Head], shape.Skull, shape.Head * 0.6f, Swatch.Main, Bone.Neck, 0.9f);
        Head(1);
        form.Horn(At(0, -0.2f, -1.3f), At(0, -0.3f, -1.8f), At(0, 0, -2.1f), r * 0.2f, Swatch.Main, Bone.Pelvis);
        // Legs are centred at half the leg height with a half height of 0.55, so they dip slightly
        // into both the ground and the body, leaving no gap.
        foreach (int side in Sides)
            foreach (var (z, bone) in ((float, Bone)[])[(0.9f, Foreleg(side)), (-0.85f, HindLeg(side))])
                form.Lump(new(side * r, shape.Leg * 0.5f, z * r), new(r * 0.38f, shape.Leg * 0.55f, r * 0.42f), Swatch.Main, bone);
    }

    /// <summary>
    /// Length stretches the skull forward and carries the eyes with it: they sit at 0.76 for the
    /// turtle and 0.95 for the serpent.
    /// </summary>
    void Head(float length)
    {
        form.Lump(shape.Skull, new Vector3(1.05f, 0.8f, length) * shape.Head, Swatch.Main, Bone.Head, 10);
        form.Lump(OnHead(0, -0.3f, 0.25f), new Vector3(0.85f, 0.48f, length * 0.88f) * shape.Head, Swatch.Inner, Bone.Head);
        form.Eyes(OnHead(0.52f, 0.28f, length * 0.76f), shape.Head * 0.24f, look.Has("fierce"), Bone.Head);
    }

    /// <summary>A serpent that winds over the ground and rears its head.</summary>
    void Serpent()
    {
        const int lying = 16, rearing = 7;
        var chest = new Vector3(0, r, shape.Long * 0.7f);
        float length = shape.Long * 1.7f + shape.Tail;
        // The line runs from the tail tip to the head. In the lying part back falls from 1 to 1/16
        // and stops short of 0, so the chest point is not doubled where the rearing part begins.
        // The step fades the sideways waves out near the chest, so the neck starts straight.
        List<Vector3> line =
        [
            .. Enumerable.Range(0, lying).Select(i => 1 - i / (float)lying)
                .Select(back => chest + new Vector3(r * 1.9f * Sin(back * 9) * Curve.Step(0, 0.25f, back), 0, -back * length)),
            .. Enumerable.Range(0, rearing).Select(i => Curve.Bow(chest, chest + new Vector3(0, 0, r * 2.4f), OnHead(0, 0, -0.4f),
            i / (rearing - 1f))),
        ];
        Ring Around(Vector3 at, int i)
        {
            // The direction is taken between both neighbours; the clamped indices let the first
            // and last points use themselves in place of a missing one.
            var along = Curve.Unit(line[Math.Min(i + 1, line.Count - 1)] - line[Math.Max(i - 1, 0)]);
            // While rearing, the body may point straight up, where the cross product with the up
            // axis vanishes, so a fixed side is used. For a body that points forward the cross
            // product gives the same axis, which avoids a twist at the join.
            var side = i < lying ? Curve.Unit(Vector3.Cross(Vector3.UnitY, along)) : Vector3.UnitX;
            // The tail tip starts at 0.15 r and reaches full thickness at ring 8; from ring 19 on
            // the neck is narrowed to 0.85.
            float size = r * Min(1, 0.15f + i * 0.11f) * (i > lying + 2 ? 0.85f : 1);
            return new(at, side * size, Vector3.Cross(along, side) * size, new(i % 3 == 1 ? Swatch.Second : Swatch.Main, 0.15f));
        }
        form.Tube([.. line.Select(Around)], 8, Winding, true, true,
            marks: (row, around) => Abs(around - 0.75f) < 0.14f ? new(Swatch.Inner, 0.1f + 0.2f * (row % 2)) : null);
        Head(1.25f);
        form.Horn(OnHead(0, -0.3f, 1.2f), OnHead(0, -0.25f, 1.7f), OnHead(0, -0.65f, 1.9f), shape.Head * 0.09f, Swatch.Sash,
            Bone.Head);
        if (!look.Has("fins")) return;
        // Fins stand on every second point of the lying part and share the body's weights, so they
        // bend with it.
        foreach (var (i, at) in line.Index().Where(point => point.Index % 2 == 0 && point.Index < lying))
            form.Lock(at, at + Size(0, 1.4f, 0), at + Size(0, 1.5f + 0.04f * i, -0.9f),
                new(r * 0.5f, r * 0.15f, at + Vector3.UnitX) { Root = 1, Rows = 3 },
                Swatch.Trim, 0.4f, Winding);
    }

    /// <summary>
    /// Height is tested first: the lying body is centred at r and tops out near 2 r, so a point of
    /// the tube above 2.9 r belongs to the neck. Points behind the trunk blend from pelvis to tail,
    /// and the rest is left to the shape.
    /// </summary>
    Pull Winding(Vector3 p) => p.Y > r * 2.9f
        ? Pull.Between(Bone.Spine3, Bone.Head, Curve.Step(r * 2.9f, shape.Skull.Y - shape.Head, p.Y))
        : p.Z < -shape.Long ? Pull.Between(Bone.Pelvis, Bone.Tail, Curve.Step(-shape.Long, -shape.Long - shape.Tail * 0.6f, p.Z))
        : shape.Trunk(p);

    void Hood()
    {
        // The smaller lump lies further forward, so the larger one shows around it as a border.
        form.Lump(OnHead(0, -0.7f, -0.55f), new Vector3(1.75f, 1.6f, 0.3f) * shape.Head, Swatch.Second, Bone.Head, 10);
        form.Lump(OnHead(0, -0.8f, -0.42f), new Vector3(1.35f, 1.25f, 0.26f) * shape.Head, Swatch.Trim, Bone.Head, 10);
    }

    /// <summary>The antlers of a dragon, with its whiskers and its mane.</summary>
    void Antlers()
    {
        float head = shape.Head;
        foreach (int side in Sides)
        {
            form.Horn(OnHead(side * 0.4f, 0.5f, -0.1f), OnHead(side * 0.6f, 1.4f, -0.3f), OnHead(side * 1, 2, -0.9f),
                head * 0.17f, Swatch.Trim, Bone.Head);
            form.Horn(OnHead(side * 0.58f, 1.2f, -0.3f), OnHead(side * 0.5f, 1.6f, 0), OnHead(side * 0.55f, 1.9f, 0.2f),
                head * 0.12f, Swatch.Trim, Bone.Head);
            form.Horn(OnHead(side * 0.4f, -0.1f, 1.1f), OnHead(side * 1.7f, 0.2f, 1.2f), OnHead(side * 1.8f, -1, 0.7f),
                head * 0.07f, Swatch.White, Bone.Head);
            // Three locks a side fan out, their ends at 0.9, 0.1 and -0.7 head sizes.
            for (int i = 0; i < 3; i++)
                form.Horn(OnHead(side * 0.7f, 0.2f - 0.25f * i, -0.3f), OnHead(side * 1.4f, 0.5f - 0.5f * i, -0.5f),
                    OnHead(side * 1.7f, 0.9f - 0.8f * i, -1), head * 0.26f, Swatch.Sash, Bone.Head);
        }
    }

    void Spikes()
    {
        for (int i = 0; i < 6; i++)
        {
            // The first spike stands upright in the middle. The other five divide the circle by 5,
            // start lower, and lean outward because the factor on way grows from 0.7 to 1.15.
            var way = i == 0 ? default : Size(Sin(Tau * i / 5), -0.6f, Cos(Tau * i / 5));
            form.Horn(At(0, 1, 0) + way * 0.7f, At(0, 1.6f, 0) + way * 0.9f, At(0, 2.3f, 0) + way * 1.15f, r * 0.26f, Swatch.Gem,
                Bone.Spine1);
        }
    }
}
