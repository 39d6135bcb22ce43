/*
 * Builds the mesh and two-bone rig of a cart or a chest from parts whose sizes are written into
 * the code. Build picks the figure and the place of its axis, then Cart or Chest adds part after
 * part to the one form the instance holds, and Build returns that form with the rig. Each part is
 * handed either still or turning, which decides whether it stays with the root or moves with the
 * tail. The axis is set apart from the parts that turn about it, so moving wheels or lid means
 * moving the axis too.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Carts and chests. One part is fixed, the other (the wheels, the lid) turns with the bone of the tail.</summary>
sealed class Woodwork
{
    readonly Form form = new();
    readonly Rig rig;
    static readonly Func<Vector3, Pull> still = Flesh.Only(Bone.Root), turning = Flesh.Only(Bone.Tail);

    /// <summary>
    /// The tail's place at rest is its pivot: Stance.Skin subtracts it before the bone turns a
    /// point. The root lies at zero, so the axis is also the tail's offset from its parent.
    /// </summary>
    Woodwork(Vector3 axis) => rig = new Rig().Add(Bone.Root, null, Vector3.Zero).Add(Bone.Tail, Bone.Root, axis);

    public static (Form, Rig) Build(Source look)
    {
        // Any other text, or none that matches exactly, gives a chest.
        bool cart = look.Text("body") == "cart";
        // The cart's axis has the height of the wheel centres, so wheels spin in place. The
        // chest's lies at the top of the box (0.12 + 0.23 / 2 = 0.235) near its back, as a hinge.
        var work = new Woodwork(cart ? new(0, 0.15f, 0) : new(0, 0.235f, -0.13f));
        if (cart) work.Cart();
        else work.Chest();
        return (work.form, work.rig);
    }

    void Box(Vector3 middle, Vector3 size, Paint paint, Func<Vector3, Pull> follow)
    {
        var half = size / 2;
        var points = new Vector3[4, 5];
        for (int i = 0; i < 4; i++)
            for (int j = 0; j < 5; j++)
            {
                // Rows 1 and 2 are the bottom and top outlines; rows 0 and 3 shrink to the middle
                // of those faces and so close them. Column 4 repeats column 0 to close the sides.
                // For example, i = 1, j = 2 gives x = 1, z = 1, the lower corner at +X and +Z.
                float x = j % 4 is 0 or 3 ? -1 : 1, z = j % 4 < 2 ? -1 : 1, flat = i is 0 or 3 ? 0 : 1;
                points[i, j] = middle + new Vector3(x * half.X * flat, (i < 2 ? -1 : 1) * half.Y, z * half.Z * flat);
            }
        form.Add(new() { Points = points, Paint = (_, _) => paint, Follow = follow, Core = middle, Faceted = true });
    }

    void Cart()
    {
        Box(new(0, 0.22f, 0), new(0.34f, 0.05f, 0.56f), new(Swatch.Wood, 0.4f), still);
        foreach (int side in new[] { -1, 1 })
        {
            Box(new(side * 0.165f, 0.29f, 0), new(0.025f, 0.10f, 0.56f), new(Swatch.Wood, 0.15f), still);
            Box(new(side * 0.13f, 0.23f, 0.42f), new(0.028f, 0.028f, 0.42f), new(Swatch.Wood, 0.3f), still);
            Wheel(side * 0.21f);
        }
        Box(new(0, 0.34f, -0.02f), new(0.26f, 0.18f, 0.34f), new(Swatch.Main, 0.2f), still);
        Box(new(0, 0.44f, -0.02f), new(0.28f, 0.035f, 0.36f), new(Swatch.Trim, 0.1f), still);
        Box(new(0, 0.34f, 0.155f), new(0.06f, 0.07f, 0.02f), new(Swatch.Trim, 0), still);
        Flag();
    }

    void Wheel(float x)
    {
        // The radius runs along Y and Z, so the ring stands upright around the X axis on which the
        // wheel turns.
        Ring Rim(float dx, float radius, Paint paint) => new(new(x + dx, 0.15f, 0), new(0, radius, 0),
            new(0, 0, radius), paint);
        // The last ring repeats the first, which closes the profile into a solid rim 0.04 wide.
        // Its outer radius equals the centre's height, 0.15, so the wheel just reaches the ground.
        form.Tube([Rim(-0.02f, 0.105f, new(Swatch.Wood, 0.6f)), Rim(-0.02f, 0.15f, new(Swatch.Boot, 0.3f)),
            Rim(0.02f, 0.15f, new(Swatch.Boot, 0.3f)),
            Rim(0.02f, 0.105f, new(Swatch.Wood, 0.6f)), Rim(-0.02f, 0.105f, new(Swatch.Wood, 0.6f))], 16, turning);
        for (int i = 0; i < 4; i++)
        {
            // Each bar spans the whole wheel, so four bars 45 degrees apart look like eight
            // spokes. Their half length, 0.12, ends inside the rim, between 0.105 and 0.15.
            var way = new Vector3(0, Cos(i * PI / 4), Sin(i * PI / 4)) * 0.12f;
            var middle = new Vector3(x, 0.15f, 0);
            form.Lock(middle - way, middle, middle + way,
                new(0.012f, 0.010f, middle - new Vector3(x * 5, 0, 0)) { Root = 1, Tip = 1, Rows = 1 }, new(Swatch.Wood, 0.2f), 0.2f, turning);
        }
        form.Ball(new(x, 0.15f, 0), new(0.035f, 0.03f, 0.03f), new(Swatch.Trim, 0.1f), 0.4f, turning, 6, 4);
    }

    void Flag()
    {
        var foot = new Vector3(-0.13f, 0.3f, -0.24f);
        form.Tube([Ring.Level(0.30f, 0.009f, 0.009f, new(Swatch.Wood, 0.3f), foot.Z, foot.X),
            Ring.Level(0.95f, 0.009f, 0.009f, new(Swatch.Wood, 0), foot.Z, foot.X)], 5, still, true, true);
        var cloth = new Vector3[4, 5];
        for (int i = 0; i < 4; i++)
            for (int j = 0; j < 5; j++)
                cloth[i, j] = new(foot.X + 0.015f * Sin(j * 1.6f), 0.93f - 0.075f * i * (1 - 0.08f * j), foot.Z - 0.065f * j);
        // The cloth must be in the form before the loop below, which finds it by position alone.
        // Its lowest point is at 0.705, above the limit of 0.68, while the pole is too thin to
        // pass the limit in Z.
        form.Cloth(cloth, (i, j) => i is 0 or 2 || j == 3 ? new(Swatch.Trim, 0.1f) : new(Swatch.Main, 0.1f), still, null,
            foot + new Vector3(1, 0.5f, 0));
        // the flag swings more towards its free edge
        for (int i = 0; i < form.Corners.Count; i++)
            if (form.Corners[i].Position.Y > 0.68f && form.Corners[i].Position.Z < foot.Z - 0.02f)
                form.Corners[i] = form.Corners[i] with { Sway = (foot.Z - form.Corners[i].Position.Z) * 5 };
    }

    void Chest()
    {
        Box(new(0, 0.12f, 0), new(0.40f, 0.23f, 0.27f), new(Swatch.Main, 0.3f), still);
        foreach (int side in new[] { -1, 1 })
        {
            // The bands are 0.01 deeper than the chest, so they stand out by 0.005 at front and
            // back.
            Box(new(side * 0.14f, 0.12f, 0), new(0.045f, 0.235f, 0.28f), new(Swatch.Trim, 0.15f), still);
            Lid(side * 0.14f, 0.045f, 0.147f, new(Swatch.Trim, 0.1f), bottom: 0.246f);
        }
        Box(new(0, 0.228f, 0), new(0.34f, 0.012f, 0.22f), new(Swatch.Gem, 0), still);
        for (int i = 0; i < 9; i++)   // treasure, seen when the lid is up
            form.Ball(new(-0.13f + 0.13f * (i % 3) + 0.02f * (i / 3), 0.236f + 0.012f * (i % 2), -0.07f + 0.07f * (i / 3)),
                new(0.045f, 0.020f, 0.04f),
                i % 4 == 3 ? new Paint(Swatch.Gem, 0) : new(Swatch.Trim, 0), 0.4f, still, 6, 3);
        Lid(0, 0.40f, 0.14f, new(Swatch.Main, 0.1f));
        // The lock is fixed to the lid and rises with it.
        Box(new(0, 0.235f, 0.142f), new(0.07f, 0.08f, 0.02f), new(Swatch.Trim, 0), turning);
        form.Ball(new(0, 0.235f, 0.155f), new(0.018f, 0.022f, 0.01f), Swatch.Gem, 0.4f, turning, 6, 3);
    }

    /// <summary>A lid like half a barrel, or a band around it. The two need undersides at different heights: in one plane they would
    /// flicker.</summary>
    void Lid(float x, float wide, float radius, Paint paint, float bottom = 0.24f)
    {
        const int steps = 6;
        var points = new Vector3[4, steps + 2];
        for (int i = 0; i < 4; i++)
            for (int j = 0; j <= steps + 1; j++)
            {
                // Columns 0 to 6 go over the arch from front to back, and column 7 wraps to angle
                // 0, closing the flat underside. At j = 3 the main lid peaks at 0.24 + 0.14 * 0.8
                // = 0.352. Rows 0 and 3 shrink to a point to close the ends.
                float angle = PI * (j % (steps + 1)) / steps, inwards = i is 0 or 3 ? 0 : 1;
                points[i, j] = new(x + wide / 2 * (i < 2 ? -1 : 1), bottom + radius * 0.8f * Sin(angle) * inwards,
                    radius * Cos(angle) * inwards);
            }
        form.Add(new() { Points = points, Paint = (_, _) => paint, Follow = turning, Core = new(x, 0.26f, 0), Faceted = true });
    }
}
