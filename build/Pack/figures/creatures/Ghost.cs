/*
 * Builds floating bodies whose weights name bones of the person skeleton, which Creatures pairs
 * with the returned form. Raise makes a Ghost for the call, lets shape pick Lantern, Drop or Egg,
 * and returns the form which that method filled. Each of them lays the body with Round and then
 * adds its details. Heights count from the ground and are written out as numbers, so whoever
 * reshapes the rings must move the face, flame or sign to suit. Loose pieces follow the cape bone
 * and move apart from the body.
 */
using static System.MathF;

namespace Pack.Figures;

/// <summary>Things that float: haunted lanterns, drops of living water, the egg of a spirit twin.</summary>
sealed class Ghost
{
    /// <summary>
    /// Points below 0.35 follow the lower spine bone and points above 0.65 the upper one, with a
    /// blend between, so the body bends as it sways.
    /// </summary>
    static readonly Func<Vector3, Pull> body = p => Pull.Between(Bone.Spine, Bone.Spine3, Curve.Step(0.35f, 0.65f, p.Y));
    readonly Form form = new();
    readonly Source look;

    Ghost(Source look) => this.look = look;

    public static Form Raise(Source look)
    {
        var ghost = new Ghost(look);
        look.Choose("shape", ("lantern", ghost.Lantern), ("drop", ghost.Drop), ("egg", ghost.Egg));
        return ghost.form;
    }

    /// <summary>
    /// Ribs cover the rows between the end bands and fall on one side in three. The lantern's nine
    /// rings and twelve sides give rows 2 to 5 and sides 0, 3, 6 and 9; elsewhere the mark is null.
    /// </summary>
    void Round((float Y, float Radius, Paint Paint)[] rings, int sides, bool ribbed = false) => form.Tube(
        [.. rings.Select(r => Ring.Level(r.Y, r.Radius, r.Radius, r.Paint))], sides, body, true, true,
        marks: ribbed ? (i, around) => i > 1 && i < rings.Length - 3 && (int)(around * sides) % 3 == 0
            ? new(Swatch.Second, 0.2f) : null : null);

    void Lantern()
    {
        Round(
        [
            (0.33f, 0.075f, new(Swatch.Trim, 0.5f)), (0.36f, 0.095f, new(Swatch.Trim, 0.2f)),
            (0.37f, 0.13f, new(Swatch.Main, 0.6f)),
            (0.44f, 0.195f, new(Swatch.Main, 0.35f)), (0.53f, 0.215f, new(Swatch.Main, 0.15f)),
            (0.62f, 0.19f, new(Swatch.Main, 0.05f)),
            (0.69f, 0.12f, new(Swatch.Trim, 0.1f)), (0.715f, 0.10f, new(Swatch.Trim, 0)),
            (0.735f, 0.085f, new(Swatch.Boot, 0.2f)),
        ], 12, ribbed: true);
        // The depth of 0.205 lies just inside the ring of radius 0.215 at this height, so the
        // features sit in the surface rather than float before it.
        Face(0.53f, 0.205f, angry: true);
        Flame(new(0, 0.73f, 0), 0.13f);
        for (int i = -1; i <= 1; i++)   // tassels
            form.Lock(new(i * 0.03f, 0.34f, 0), new(i * 0.06f, 0.25f, 0), new(i * 0.08f, 0.13f, -0.03f),
                new(0.020f, 0.014f, new(0, 0.3f, 1)) { Rows = 4, Sway = 1.3f }, new(Swatch.Sash, 0.1f), 0.6f,
                Flesh.Only(Bone.Cape));
        Hands(0.47f, Swatch.Gem);
    }

    void Drop()
    {
        Round(
        [
            (0.27f, 0.06f, new(Swatch.Main, 0.8f)), (0.31f, 0.14f, new(Swatch.Main, 0.6f)),
            (0.40f, 0.20f, new(Swatch.Main, 0.4f)),
            (0.50f, 0.20f, new(Swatch.Main, 0.2f)), (0.60f, 0.15f, new(Swatch.Gem, 0.3f)),
            (0.69f, 0.08f, new(Swatch.Gem, 0.1f)), (0.78f, 0.025f, new(Swatch.Gem, 0)),
        ], 12);
        Face(0.46f, 0.195f, angry: false);
        Hands(0.42f, Swatch.Main);
        foreach (var (x, y, z, size) in new[] { (-0.26f, 0.62f, 0.05f, 0.035f), (0.24f, 0.70f, -0.08f, 0.028f),
            (0.06f, 0.20f, -0.05f, 0.030f) })
            form.Ball(new(x, y, z), new(size, size * 1.2f, size), new(Swatch.Gem, 0), 0.5f, Flesh.Only(Bone.Cape), 6, 4);
    }

    /// <summary>An egg in a golden cup, with a sign that glows.</summary>
    void Egg()
    {
        Round(
        [
            (0.16f, 0.10f, new(Swatch.Trim, 0.5f)), (0.20f, 0.15f, new(Swatch.Trim, 0.1f)),
            (0.25f, 0.185f, new(Swatch.Main, 0.5f)), (0.36f, 0.21f, new(Swatch.Main, 0.3f)),
            (0.48f, 0.195f, new(Swatch.Main, 0.1f)), (0.59f, 0.13f, new(Swatch.Main, 0)), (0.65f, 0.05f, new(Swatch.Main, 0)),
        ], 14);
        // The sign is centred just under the shell, which is about 0.205 deep here, and its half
        // depth of 0.03 lets it stand out by some 0.01.
        form.Ball(new(0, 0.40f, 0.185f), new(0.055f, 0.065f, 0.03f), Swatch.Gem, 0.4f, body, 8, 5);
        for (int i = 0; i < 5; i++)
        {
            // Five beads circle the egg 72 degrees apart, at heights 0.30, 0.36, 0.42, 0.30 and
            // 0.36.
            float around = Tau * i / 5 + 0.3f;
            form.Ball(new(0.29f * Cos(around), 0.30f + 0.06f * (i % 3), 0.29f * Sin(around)), new(0.022f), Swatch.Gem, 0.3f,
                Flesh.Only(Bone.Cape), 5, 3);
        }
    }

    void Face(float y, float z, bool angry)
    {
        foreach (int side in new[] { -1, 1 })
        {
            var eye = new Vector3(side * 0.072f, y + 0.01f, z - 0.012f);
            form.Ball(eye, new(0.034f, 0.042f, 0.016f), angry ? new(Swatch.White, 0) : new(Swatch.Dark, 0.6f),
                angry ? 0.2f : 0.9f, body, 8, 5);
            // An angry eye gets a dark pupil drawn towards the nose, mirrored by side. A calm one
            // gets a white glint that is shifted the same way on both eyes.
            form.Ball(eye + new Vector3(angry ? -side * 0.006f : -0.010f, angry ? -0.006f : 0.016f, 0.013f),
                new(0.014f, 0.016f, 0.007f),
                angry ? new(Swatch.Dark, 0.7f) : new(Swatch.White, 0), angry ? 1 : 0, body, 6, 3);
            if (angry) form.Lock(new(side * 0.02f, y + 0.04f, z + 0.002f), new(side * 0.07f, y + 0.075f, z - 0.002f),
                new(side * 0.125f, y + 0.08f, z - 0.045f),
                new(0.012f, 0.010f, new(0, y, 0)) { Rows = 3 }, new(Swatch.Second, 0.5f), 0.7f, body);
        }
        // One ball serves as both mouths: wide when angry, small and nearly round when calm.
        form.Ball(new(0, y - 0.065f, z - 0.012f), new(angry ? 0.045f : 0.018f, angry ? 0.018f : 0.012f, 0.012f),
            new(Swatch.Second, 0.6f), 1, body, 7, 3);
        if (angry) form.Lock(new(0, y - 0.07f, z), new(0.005f, y - 0.11f, z + 0.05f), new(0.02f, y - 0.18f, z + 0.03f),
            new(0.026f, 0.008f, new(0, y, 0)) { Root = 0.8f, Tip = 0.4f, Sway = 0.8f }, new(Swatch.Sash, 0), 0.3f, body);
    }

    void Flame(Vector3 root, float high)
    {
        // The outer tongues bulge sideways and close in again, and the middle one rises highest:
        // with a height of 0.13 it reaches 0.195, the others about 0.12.
        for (int i = 0; i < 3; i++)
            form.Lock(root + new Vector3((i - 1) * 0.025f, 0, 0), root + new Vector3((i - 1) * 0.07f, high * 0.5f, 0),
                root + new Vector3((i - 1) * 0.02f, high * (i == 1 ? 1.5f : 0.95f), 0),
                new(0.036f, 0.034f, root + new Vector3(0, 0, 1)) { Rows = 4, Sway = 1.6f }, new(Swatch.Gem, 0.1f), 0,
                Flesh.Only(Bone.Head));
    }

    void Hands(float y, Swatch swatch)
    {
        // X and Z come from the hand bone and only the height is replaced, so each hand stays in
        // line with the bone that moves it.
        foreach (int side in new[] { -1, 1 })
            form.Ball(PersonRig.Rig[side > 0 ? Bone.HandR : Bone.HandL] with { Y = y }, new(0.038f, 0.034f, 0.038f),
                new(swatch, 0.1f), 0.5f,
                Flesh.Only(side > 0 ? Bone.HandR : Bone.HandL), 7, 4);
    }
}
