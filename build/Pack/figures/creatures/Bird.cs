/*
 * Makes a bird in two stages: BirdShape turns a look into measures and a rig, then Bird lays the
 * body over those joints. Hatch is the way in; it runs the part methods one after another, and
 * each adds to the one shared form while reading the finished rig. Most sizes are multiples of the
 * trunk or head radius, so the parts scale with the measures. Each part also names the bones it
 * follows, which is what lets it move with the skeleton.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>The measures of a bird, and its skeleton: two legs, a neck that can be long, and wings.</summary>
sealed class BirdShape
{
    public readonly float Leg, Thick, Neck, Head;
    public readonly Vector3 NeckWay;
    public readonly Rig Rig = new();

    public BirdShape(Source look)
    {
        Leg = look.Number("leg", 0.24f);
        Thick = look.Number("thick", 0.11f);
        Neck = look.Number("neck", 0.14f);
        Head = look.Number("head", 0.075f);
        float raise = look.Number("raise", 70) * PI / 180;
        NeckWay = new(0, Sin(raise), Cos(raise));
        // Four joints share the point middle and the next three share chest, so the spine has the
        // full chain of bones but only one bend in its resting line. The neck starts at the chest.
        var middle = new Vector3(0, Leg + Thick * 0.8f, 0);
        var chest = middle + new Vector3(0, Thick * 0.3f, Thick * 0.8f);
        Rig.Add(Bone.Root, null, middle).Add(Bone.Pelvis, Bone.Root, middle)
            .Add(Bone.Spine, Bone.Pelvis, middle).Add(Bone.Spine1, Bone.Spine, middle)
            .Add(Bone.Spine2, Bone.Spine1, chest).Add(Bone.Spine3, Bone.Spine2, chest)
            .Add(Bone.Neck, Bone.Spine3, chest).Add(Bone.Head, Bone.Neck, chest + NeckWay * Neck);
        foreach (var (thigh, side) in new[] { (Bone.ThighL, -1), (Bone.ThighR, 1) })
            Rig.Add(thigh, Bone.Pelvis, new(side * Thick * 0.42f, Leg * 1.05f, 0))
                .Add(thigh + 1, thigh, new(side * Thick * 0.42f, Leg * 0.55f, 0.01f))
                .Add(thigh + 2, thigh + 1, new(side * Thick * 0.42f, Leg * 0.08f, 0));
        foreach (var (wing, side) in new[] { (Bone.WingL, -1), (Bone.WingR, 1) })
            Rig.Add(wing, Bone.Spine1, middle + new Vector3(side * Thick * 0.7f, Thick * 0.55f, Thick * 0.3f))
                .Add(wing + 1, wing, middle + new Vector3(side * (Thick * 0.7f + 0.17f), Thick * 0.55f + 0.03f, Thick * 0.1f));
        Rig.Add(Bone.Tail, Bone.Pelvis, middle - new Vector3(0, 0, Thick * 1.1f));
        // The foot joint rests at Leg * 0.08, and the offset takes that away again, so the contact
        // lies 0.01 above the ground whatever the leg length.
        foreach (var foot in new[] { Bone.FootL, Bone.FootR })
            Rig.Contacts.Add((foot, new(0, -Leg * 0.08f + 0.01f, 0.01f), 0.01f));
        Rig.Contacts.Add((Bone.Pelvis, Vector3.Zero, Thick));
        Rig.Contacts.Add((Bone.Head, NeckWay * Head * 0.5f, Head));
    }
}

/// <summary>Cranes, crows and chicks.</summary>
sealed class Bird
{
    readonly Form form = new();
    readonly Source look;
    readonly BirdShape shape;
    static readonly Func<Vector3, Pull> onHead = Flesh.Only(Bone.Head);

    Bird(Source look, BirdShape shape) => (this.look, this.shape) = (look, shape);

    /// <summary>
    /// The rig must be complete before any part is drawn, as the parts look up their joints in it.
    /// The form and the rig are returned together because the form refers to the bones of this rig.
    /// The saddle is added only when the look has one.
    /// </summary>
    public static (Form, Rig) Hatch(Source look)
    {
        var shape = new BirdShape(look);
        var bird = new Bird(look, shape);
        bird.Trunk();
        bird.Neck();
        bird.Head();
        bird.Legs();
        bird.Tail();
        Feathers.Grow(bird.form, shape.Rig, look.Number("wings", 1), 6);
        if (look.Has("saddle")) bird.Saddle();
        return (bird.form, shape.Rig);
    }

    void Trunk()
    {
        float r = shape.Thick, y = shape.Rig[Bone.Pelvis].Y;
        // Position, lift and size are all in trunk radii, measured from the pelvis joint. The ring
        // at z = 0 has size 1 and no lift, so the back there is one radius above the joint, a
        // height on which Saddle relies.
        Ring At(float z, float size, float lift, float shade) => Ring.Upright(z * r, y + lift * r, r * size * 0.92f, r * size,
            new(Swatch.Main, shade));
        form.Tube([At(-1.5f, 0.20f, 0.30f, 0.3f), At(-0.9f, 0.70f, 0.12f, 0.25f), At(0, 1, 0, 0.2f),
            At(0.8f, 0.86f, 0.12f, 0.1f), At(1.25f, 0.42f, 0.3f, 0.1f)],
            10, Flesh.Only(Bone.Spine1), true, true,
            marks: (_, around) => Abs(around - 0.75f) < 0.15f ? new(Swatch.Inner, 0.2f) : null);
    }

    void Neck()
    {
        // Both ends are pushed past their joints, into the trunk and into the skull, so that no
        // gap opens where the tube meets them.
        var from = shape.Rig[Bone.Neck] - shape.NeckWay * shape.Thick * 0.3f;
        var to = shape.Rig[Bone.Head] + shape.NeckWay * shape.Head * 0.3f;
        // At right angles to NeckWay in the plane of y and z, since Y * Z - Z * Y = 0, and also of
        // length 1. Together with the x axis it keeps the rings round and square to the neck at
        // any raise.
        var across = new Vector3(0, shape.NeckWay.Z, -shape.NeckWay.Y);
        Ring At(float t, float size, Paint paint) => new(Vector3.Lerp(from, to, t), new(size, 0, 0), across * size, paint);
        float thick = shape.Head * look.Number("neckthick", 1);
        // The rings at 0.45 and 0.5 differ in colour but hardly in size, which holds the change
        // from Main to Second to a short band. The pull measures how far a point lies along the
        // neck, 0 at from and 1 at to, and passes from the neck bone to the head bone between 0.15
        // and 1.
        form.Tube([At(0, shape.Thick * 0.62f, new(Swatch.Main, 0.1f)), At(0.45f, thick * 0.62f, new(Swatch.Main, 0.1f)),
            At(0.5f, thick * 0.6f, new(Swatch.Second, 0.1f)), At(1, thick * 0.55f, new(Swatch.Second, 0.2f))],
            7, p => Pull.Between(Bone.Neck, Bone.Head, Curve.Step(0.15f, 1,
            Vector3.Dot(p - from, shape.NeckWay) / (to - from).Length())));
    }

    void Head()
    {
        float r = shape.Head;
        var skull = shape.Rig[Bone.Head] + shape.NeckWay * r * 0.6f;
        // Takes coordinates in head radii from the middle of the skull, so the beak, eyes and comb
        // keep their places when the head size changes. With the default beak of 1.2, the tip lies
        // 2.1 radii ahead.
        Vector3 At(float x, float y, float z) => skull + new Vector3(x, y, z) * r;
        form.Ball(skull, new(r, r * 0.95f, r * 1.05f), new(Swatch.Main, 0), 0.4f, onHead, 10, 6);
        float beak = look.Number("beak", 1.2f);
        form.Lock(At(0, -0.1f, 0.8f), At(0, -0.05f, 0.9f + beak * 0.5f), At(0, -0.2f, 0.9f + beak),
            new(0.24f * r, 0.28f * r, skull) { Root = 1, Rows = 4 },
            new(Swatch.Trim, 0.1f), 0.4f, onHead);
        foreach (int side in new[] { -1, 1 })
        {
            form.Ball(At(side * 0.66f, 0.16f, 0.62f), new Vector3(0.20f, 0.26f, 0.15f) * r,
                look.Has("fierce") ? new(Swatch.Gem, 0.1f) : new(Swatch.Dark, 0.6f), 0.95f, onHead, 7, 4);
            // The shift of -0.06 isn't multiplied by side, so the glint moves the same way on both
            // eyes instead of being mirrored.
            form.Ball(At(side * 0.66f - 0.06f, 0.27f, 0.76f), new Vector3(0.08f, 0.09f, 0.05f) * r,
                new(Swatch.White, 0), 0, onHead, 5, 3);
        }
        if (look.Has("cap"))    // the bare red skin on the head of a crane
            form.Ball(At(0, 0.42f, 0.08f), new Vector3(0.74f, 0.64f, 0.8f) * r, new(Swatch.Sash, 0), 0.3f, onHead, 10, 6);
        else
            for (int i = -1; i <= 1; i++)   // a comb or a tuft
                form.Lock(At(i * 0.2f, 0.8f, 0.1f), At(i * 0.35f, 1.25f, -0.1f), At(i * 0.45f, 1.35f, -0.75f),
                    new(0.24f * r, 0.13f * r, skull) { Rows = 3, Sway = 0.6f },
                    new(Swatch.Sash, 0), 0.4f, onHead);
    }

    void Legs()
    {
        foreach (var thigh in new[] { Bone.ThighL, Bone.ThighR })
        {
            var (hip, knee, foot) = (shape.Rig[thigh], shape.Rig[thigh + 1], shape.Rig[thigh + 2]);
            float r = shape.Thick;
            var leg = new Paint(Swatch.Boot, 0.3f);
            // Ring.Level takes z before x. The tube runs on past the foot joint to y = 0. Around
            // the knee, at 0.55 of the leg, the pull blends from shin to thigh between 0.45 and
            // 0.65: 0.108 to 0.156 for a leg of 0.24. Everything lower follows the shin, and the
            // toes alone follow the foot bone.
            form.Tube(
            [
                Ring.Level(hip.Y, r * 0.32f, r * 0.36f, new(Swatch.Main, 0.35f), hip.Z, hip.X),
                Ring.Level(knee.Y, r * 0.11f, r * 0.11f, leg, knee.Z, knee.X),
                Ring.Level(foot.Y, r * 0.09f, r * 0.09f, leg, foot.Z, foot.X),
                Ring.Level(0, r * 0.13f, r * 0.13f, leg, foot.Z, foot.X),
            ], 5, p => p.Y > shape.Leg * 0.3f ? Pull.Between(thigh + 1, thigh,
            Curve.Step(shape.Leg * 0.45f, shape.Leg * 0.65f, p.Y)) : thigh + 1);
            // Adding -foot.Y cancels the height of the joint, so the toes lie just above the
            // ground for any leg length.
            for (int toe = -1; toe <= 1; toe++)
                form.Lock(foot with { Y = 0.012f }, foot + new Vector3(toe * r * 0.2f, -foot.Y + 0.012f, r * 0.25f),
                    foot + new Vector3(toe * r * 0.35f, -foot.Y + 0.005f, r * 0.5f),
                    new(r * 0.09f, r * 0.07f, foot with { Y = -1 }) { Root = 1, Rows = 2, Sides = 3 }, leg, 0.6f,
                    Flesh.Only(thigh + 2));
        }
    }

    void Tail()
    {
        var root = shape.Rig[Bone.Tail];
        // The square of i makes the fan symmetrical: the middle feather ends at 0.19 behind the
        // root and 0.02 below it, the outer two at 0.142 and 0.044. Abs is needed because -1 % 2
        // is -1 in C#. These lengths are fixed and don't grow with the trunk.
        for (int i = -2; i <= 2; i++)
            form.Lock(root, root + new Vector3(i * 0.02f, 0.01f, -0.08f),
                root + new Vector3(i * 0.045f, -0.02f - 0.006f * i * i, -0.19f + 0.012f * i * i) * 1,
                new(0.030f, 0.007f, root + new Vector3(0, -1, 0)) { Rows = 3, Sway = 0.4f },
                new(Swatch.Second, 0.1f + 0.1f * Abs(i % 2)), 0.5f, Flesh.Only(Bone.Tail));
    }

    void Saddle()
    {
        // The top of the trunk's widest ring, so the seat rests on the back. The raised first and
        // last rings form the two ends of the saddle.
        float r = shape.Thick, top = shape.Rig[Bone.Pelvis].Y + r;
        Ring Seat(float z, float lift, float wide) => Ring.Upright(z * r, top + lift * r, r * wide, r * 0.2f,
            new(Swatch.Sash, 0.2f));
        form.Tube([Seat(-0.75f, 0.25f, 0.4f), Seat(-0.5f, 0.08f, 0.56f), Seat(0.1f, 0, 0.58f), Seat(0.5f, 0.12f, 0.42f),
            Seat(0.62f, 0.3f, 0.2f)],
            8, Flesh.Only(Bone.Spine1), true, true, marks: (i, _) => i is 0 or 3 ? new(Swatch.Trim, 0.1f) : null);
    }
}
