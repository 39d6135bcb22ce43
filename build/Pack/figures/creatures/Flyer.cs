/*
 * Builds small winged bodies and the one skeleton they share. Grow makes a Flyer for the call,
 * lets shape pick Bat or Bee, and returns the form which that method filled. Both place their
 * parts through At and Face, in units of Size from the middle of the body, and take the wing roots
 * from Rig. The weights in Beat also read Rig, so moving a wing bone in MakeRig moves the wings
 * and their bending together.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Bats and bees: a round body that beats its wings in the air.</summary>
sealed class Flyer
{
    const float High = 0.42f, Size = 0.115f;

    /// <summary>The skeleton: a body, a head, two wings and a tail or sting.</summary>
    public static readonly Rig Rig = MakeRig();

    readonly Form form = new();
    static readonly Func<Vector3, Pull> body = Flesh.Only(Bone.Spine1), head = Flesh.Only(Bone.Head);
    static readonly int[] sides = [-1, 1];

    /// <summary>
    /// Runs while the static fields are being set, before body, head and sides have values, so it
    /// may rely on the constants but not on those fields.
    /// </summary>
    static Rig MakeRig()
    {
        var middle = new Vector3(0, High, 0);
        var rig = new Rig().Add(Bone.Root, null, middle).Add(Bone.Pelvis, Bone.Root, middle)
            .Add(Bone.Spine1, Bone.Pelvis, middle)
            .Add(Bone.Head, Bone.Spine1, middle + new Vector3(0, Size * 0.3f, Size * 0.8f))
            .Add(Bone.Tail, Bone.Pelvis, middle - new Vector3(0, 0, Size));
        // The outer bone of a wing is reached as wing + 1, so in the Bone enum it must directly
        // follow the inner one.
        foreach (var (wing, side) in new[] { (Bone.WingL, -1), (Bone.WingR, 1) })
            rig.Add(wing, Bone.Spine1, middle + new Vector3(side * Size * 0.55f, Size * 0.6f, 0))
                .Add(wing + 1, wing, middle + new Vector3(side * 0.24f, Size * 0.9f, 0));
        rig.Contacts.Add((Bone.Root, Vector3.Zero, Size));
        return rig;
    }

    public static Form Grow(Source look)
    {
        // A new instance keeps the mesh of this call apart from others, while the rig is one
        // static object for all flyers.
        var flyer = new Flyer();
        look.Choose("shape", ("bat", flyer.Bat), ("bee", flyer.Bee));
        return flyer.form;
    }

    /// <summary>
    /// Offsets count in body sizes: At(0, 1, 0) is at height 0.42 + 0.115 = 0.535.
    /// </summary>
    static Vector3 At(float x, float y, float z) => new Vector3(0, High, 0) + new Vector3(x, y, z) * Size;

    void Bat()
    {
        form.Ball(At(0, 0, 0), new(Size, Size * 1.05f, Size * 0.9f), new(Swatch.Main, 0), 0.6f, body, 9, 6);
        form.Ball(At(0, -0.25f, 0.5f), new(Size * 0.6f, Size * 0.7f, Size * 0.45f), new(Swatch.Inner, 0.1f), 0.5f, body, 7, 5);
        Face(0.95f, fangs: true);
        foreach (int side in sides)
        {
            form.Lock(At(side * 0.45f, 0.8f, 0.3f), At(side * 0.75f, 1.4f, 0.25f), At(side * 0.95f, 1.95f, 0.05f),
                new(0.34f * Size, 0.13f * Size, At(0, 0, -4)) { Rows = 4 },
                new(Swatch.Main, 0.1f), 0.5f, head);
            form.Lock(At(side * 0.48f, 0.95f, 0.42f), At(side * 0.74f, 1.35f, 0.38f), At(side * 0.88f, 1.7f, 0.18f),
                new(0.18f * Size, 0.06f * Size, At(0, 0, -4)) { Rows = 3 },
                new(Swatch.Sash, 0.1f), 0.4f, head);
        }
        Membranes();
    }

    /// <summary>The wings of a bat: skin between long fingers, scalloped below.</summary>
    void Membranes()
    {
        const int rows = 3, columns = 9;
        foreach (var (wing, side) in new[] { (Bone.WingL, -1), (Bone.WingR, 1) })
        {
            var points = new Vector3[rows + 1, columns + 1];
            for (int i = 0; i <= rows; i++)
                for (int j = 0; j <= columns; j++)
                {
                    float out_ = j / (float)columns, arch = Sin(out_ * PI * 0.8f) * 0.11f;
                    // Columns 0, 3, 6 and 9 are fingers and hang deeper than the skin between
                    // them, which scallops the lower edge: column 3 drops about 0.187, column 4
                    // only 0.134. The column count must stay a multiple of 3 for the wing to end
                    // in a finger.
                    float depth = (0.20f - 0.10f * out_) * (j % 3 == 0 ? 1.12f : 0.86f);
                    points[i, j] = Rig[wing] + new Vector3(side * out_ * 0.40f, arch - depth * i / rows, -0.02f - 0.03f * out_);
                }
            // The leading edge and the fingers share one colour, and the skin between them changes
            // its shade row by row.
            Paint Colour(int i, int j) =>
                i == 0 || j % 3 == 0 ? new(Swatch.Second, 0.15f) : new(Swatch.Sash, 0.15f + 0.2f * i);
            form.Cloth(points, Colour, Beat(wing), null, Rig[wing] + new Vector3(0, 0, 1));
        }
    }

    /// <summary>
    /// Weight moves from the inner to the outer bone between about 0.063 and 0.276 from the middle
    /// line. Taking the absolute X lets one formula serve both wings, which holds because the body
    /// is centred on X 0.
    /// </summary>
    static Func<Vector3, Pull> Beat(Bone wing) => p =>
        Pull.Between(wing, wing + 1, Curve.Step(Abs(Rig[wing].X), Abs(Rig[wing + 1].X) * 1.15f, Abs(p.X)));

    void Bee()
    {
        // Rings sink with their distance from the middle, so both ends of the body droop: at z
        // -1.9 the centre lies about 0.026 lower.
        Ring Band(float z, float size, Swatch swatch) => Ring.Upright(z * Size, High - 0.12f * Size * Abs(z), size * Size,
            size * Size * 0.95f, new(swatch, 0.15f));
        form.Tube(
        [
            Band(-1.9f, 0.10f, Swatch.Dark), Band(-1.5f, 0.55f, Swatch.Main), Band(-1.05f, 0.85f, Swatch.Dark),
            Band(-0.6f, 1.0f, Swatch.Main),
            Band(-0.1f, 1.0f, Swatch.Dark), Band(0.3f, 0.85f, Swatch.Inner), Band(0.7f, 0.6f, Swatch.Inner),
        ], 10, body, true, true);
        form.Ball(At(0, 0.15f, 0.95f), new(Size * 0.82f), new(Swatch.Main, 0), 0.4f, head, 9, 6);
        // The sting starts at -1.8, inside the last ring at -1.9, which hides the joint. It
        // follows the tail bone and can move apart from the body.
        form.Lock(At(0, -0.2f, -1.8f), At(0, -0.25f, -2.1f), At(0, -0.35f, -2.6f),
            new(0.12f * Size, 0.12f * Size, At(0, 5, -2)) { Root = 1, Rows = 2 },
            new(Swatch.Dark, 0.2f), 0.8f, Flesh.Only(Bone.Tail));
        Face(1.62f, fangs: false);
        foreach (int side in sides)
            form.Lock(At(side * 0.25f, 0.85f, 1.1f), At(side * 0.4f, 1.5f, 1.3f), At(side * 0.75f, 1.6f, 1.7f),
                new(0.06f * Size, 0.06f * Size, At(0, 0, 0)) { Root = 1, Tip = 0.9f, Rows = 4 },
                new(Swatch.Dark, 0.3f), 0.7f, head);
        // The second wing on each side is shorter, lower and further back, yet uses the same
        // bones, so both beat as a pair.
        foreach (var (wing, side) in new[] { (Bone.WingL, -1), (Bone.WingR, 1) })
            for (int i = 0; i < 2; i++)
                form.Lock(Rig[wing], Rig[wing] + new Vector3(side * 0.15f, 0.10f - 0.05f * i, -0.05f * i),
                    Rig[wing] + new Vector3(side * (0.30f - 0.08f * i), 0.08f - 0.07f * i, -0.05f - 0.09f * i),
                    new(0.075f - 0.02f * i, 0.005f, Rig[wing] + new Vector3(0, 1, 0.4f)) { Root = 0.2f, Tip = 0.3f },
                    new(Swatch.Gem, 0), 0.2f, Beat(wing));
    }

    void Face(float z, bool fangs)
    {
        foreach (int side in sides)
        {
            var eye = At(side * 0.38f, 0.22f, z - 0.06f);
            form.Ball(eye, new Vector3(0.23f, 0.28f, 0.13f) * Size, fangs ? new(Swatch.Gem, 0) : new(Swatch.Dark, 0.6f),
                fangs ? 0.4f : 0.9f, head, 7, 4);
            // The X offset is not mirrored by side, so the small ball sits towards the same side
            // on both eyes. It is a dark pupil with fangs and a white glint without.
            form.Ball(eye + new Vector3(-0.07f, 0.1f, 0.11f) * Size, new Vector3(0.08f, 0.09f, 0.05f) * Size,
                fangs ? new(Swatch.Dark, 0.7f) : new(Swatch.White, 0), fangs ? 1 : 0, head, 5, 3);
            if (fangs) form.Lock(At(side * 0.14f, -0.12f, z - 0.02f), At(side * 0.15f, -0.25f, z + 0.03f),
                At(side * 0.13f, -0.42f, z), new(0.07f * Size, 0.05f * Size, At(0, 0, 0)) { Root = 1, Rows = 2 },
                new(Swatch.White, 0), 0.2f, head);
        }
    }
}
