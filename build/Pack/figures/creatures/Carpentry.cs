/*
 * Builds one still object from a look, out of a few simple solids, and pairs it with a tiny rig.
 * Build makes a new Carpentry, lets the look choose a maker by name, and returns the form that the
 * maker has filled. Makers call the helpers Box, Turned, Ball, Posts and Roof, which add to the
 * same form, so nothing is passed back between them. Everything follows the root bone, so an
 * object moves only as a whole. Heights are counted from the ground at y = 0.
 */
using static System.MathF;
using static Pack.Figures.Swatch;

namespace Pack.Figures;

/// <summary>What stands still in a homestead: buildings, fields, crops and furniture. Their fronts look along +z.</summary>
sealed partial class Carpentry
{
    static readonly Func<Vector3, Pull> still = Flesh.Only(Bone.Root);
    static readonly int[] sides = [-1, 1];

    readonly Form form = new();

    public static (Form, Rig) Build(Source look)
    {
        var work = new Carpentry();
        // The makers that need arguments are wrapped in lambdas, so the storeys and wings are read
        // only if the house is chosen. The cast to int drops any fraction of a storey.
        look.Choose("shape",
            ("house", () => work.House((int)look.Number("storeys", 1), look.Has("wings"))), ("barn", work.Barn), ("smithy", work.Smithy),
            ("jeweller", work.Jeweller), ("cauldron", work.Cauldron), ("loom", work.Loom),
            ("field", work.Field), ("fallow", work.Fallow), ("seedlings", () => work.Crop(0.16f, 0)), ("crop", () => work.Crop(0.36f, 0.05f)),
            ("table", work.Table), ("chair", work.Chair), ("bed", work.Bed), ("shelf", work.Shelf), ("screen", work.Screen),
            ("lamp", work.Lamp), ("scroll", work.Scroll), ("tree", work.PottedTree), ("rockery", work.Rockery), ("pond", work.Pond),
            ("swing", work.Swing), ("arbour", work.Arbour), ("stonelamp", work.StoneLamp));
        // All shapes follow Root; Tail, one unit above it, moves none of them.
        return (work.form, new Rig().Add(Bone.Root, null, Vector3.Zero).Add(Bone.Tail, Bone.Root, Vector3.UnitY));
    }

    /// <summary>
    /// The two axes point at neighbouring corners instead of along the sides. A tube with four
    /// sides then meets the ring at both axes and their opposites: for 2 by 1 these are (1, 0.5),
    /// (-1, 0.5), (-1, -0.5) and (1, -0.5). Use it with four sides only, as another count would
    /// miss the corners.
    /// </summary>
    static Ring Oblong(Vector3 middle, float wide, float deep, Paint paint) =>
        new(middle, new(wide / 2, 0, deep / 2), new(-wide / 2, 0, deep / 2), paint);

    /// <summary>A box that stands on the given point.</summary>
    void Box(float x, float y, float z, float wide, float high, float deep, Swatch colour) => form.Tube(
        [Oblong(new(x, y, z), wide, deep, new(colour, 0.5f)), Oblong(new(x, y + high, z), wide, deep, new(colour, 0.15f))],
        4, still, true, true, faceted: true);

    /// <summary>
    /// The profile lists heights and radii from the bottom up, and the ends are closed. The shade
    /// falls with each point: four points get 0.55, 0.45, 0.35 and 0.25. Ring.Level wants z before
    /// x.
    /// </summary>
    void Turned(float x, float z, Swatch colour, params (float Y, float Radius)[] profile) => form.Tube(
        [.. profile.Select((at, i) => Ring.Level(at.Y, at.Radius, at.Radius, new(colour, 0.55f - 0.4f * i / profile.Length), z, x))], 10, still, true, true);

    void Ball(float x, float y, float z, float radius, Swatch colour, float flat = 1) =>
        form.Ball(new(x, y, z), new(radius, radius * flat, radius), colour, 0.6f, still, 8, 5);

    /// <summary>
    /// Wide and deep are measured between the middles of the posts, so the outside is larger by one
    /// thickness: 0.82 for the table's 0.76 and 0.06.
    /// </summary>
    void Posts(float wide, float high, float deep, float thick, Swatch colour, float y = 0)
    {
        foreach (int x in sides)
            foreach (int z in sides) Box(x * wide / 2, y, z * deep / 2, thick, high, thick, colour);
    }

    /// <summary>A hipped roof with hollow slopes, ribs of tiles and raised corners.</summary>
    void Roof(float x, float y, float wide, float deep, float high)
    {
        // The ridge is shorter than the eaves so that the ends slope too. Max keeps a short ridge
        // when the roof is as deep as it is wide or deeper: 0.5 by 0.6 would otherwise give -0.04.
        float ridge = Max(wide - deep * 0.9f, 0.04f);
        // Gives a point on the front slope: across runs from -1 to 1 along the eave, up from 0 at
        // the eave to 1 at the ridge. The power of 1.5 makes the slope hollow, as halfway up it
        // has gained only about 0.35 of the height.
        Vector3 Slope(float across, float up) =>
            new(x + across * float.Lerp(wide, ridge, up) / 2, y + 0.03f + high * Pow(up, 1.5f), float.Lerp(deep, 0.04f, up) / 2);
        Ring At(float up) => Oblong(new(x, Slope(0, up).Y, 0), float.Lerp(wide, ridge, up), Slope(0, up).Z * 2, new(Main, 0.5f - 0.4f * up));
        Box(x, y - 0.02f, 0, wide - 0.08f, 0.05f, deep - 0.08f, Second);
        form.Tube([At(0), At(0.35f), At(0.7f), At(1)], 4, still, true, true, faceted: true);
        // A roof 1.3 wide gives 5 and so 11 ribs, from -5 to 5. The width must be at least 0.25,
        // because the loop divides by this number.
        int ribs = (int)(wide * 4);
        for (int i = -ribs; i <= ribs; i++)
        {
            float across = i / (float)ribs;
            bool hip = Math.Abs(i) == ribs;
            var (top, bend, eave) = (Slope(across, 1), Slope(across, 0.45f) - new Vector3(0, 0.03f, 0), Slope(across, 0));
            // Only the two outermost ribs are lifted and pushed outwards at the eave, which forms
            // the raised corners.
            if (hip) eave += new Vector3(across * 0.06f, 0.09f, 0.05f);
            form.Lock(top, bend, eave, new(0.02f, 0.02f, Vector3.UnitY) { Root = 1, Tip = 1 }, new(hip ? Trim : Main, 0.3f), 0.6f, still);
        }
        Box(x, y + high + 0.01f, 0, ridge + 0.08f, 0.06f, 0.06f, Trim);
    }

    void Lattice(float x, float y, float z, float wide, float high)
    {
        Box(x, y, z, wide, high, 0.02f, Gem);
        for (int i = 0; i <= 3; i++)
        {
            Box(x + wide * (i / 3f - 0.5f), y, z + 0.01f, 0.018f, high, 0.02f, Second);
            // Box takes the bottom of the bar, so its thickness is taken off the height first; the
            // top bar then ends level with the pane.
            Box(x, y + (high - 0.018f) * i / 3, z + 0.01f, wide, 0.018f, 0.02f, Second);
        }
    }

    void PaperLantern(float x, float y, float z)
    {
        Ball(x, y, z, 0.075f, Sash, 1.15f);
        // The profile passes right through the ball and shows only below and above it, as a tassel
        // and a cap.
        Turned(x, z, Trim, (y - 0.16f, 0.01f), (y - 0.08f, 0.03f), (y + 0.1f, 0.03f));
    }

    // ---- buildings

    void Storey(float x, float y, float wide, float deep, float high)
    {
        Box(x, y, 0, wide, high, deep, Inner);
        for (int i = 0; i <= 3; i++) Box(x + wide * (i / 3f - 0.5f), y, deep / 2, 0.06f, high, 0.06f, Second);
        // The windows sit a third of the width to either side, which leaves the middle of the
        // front free for the door that House adds.
        foreach (int side in sides) Lattice(x + side * wide / 3, y + high * 0.3f, deep / 2, wide / 5, high * 0.42f);
        // The roof starts where the walls end and overhangs them by 0.225 at each side and 0.2 at
        // front and back.
        Roof(x, y + high, wide + 0.45f, deep + 0.4f, deep * 0.5f);
    }

    void House(int storeys, bool wings)
    {
        Box(0, 0, 0, wings ? 3.1f : 2, 0.1f, 1.3f, Metal);
        Box(0, 0, 0.72f, 0.7f, 0.05f, 0.2f, Metal);
        Storey(0, 0.1f, 1.7f, 1, 0.95f);
        Box(0, 0.1f, 0.51f, 0.42f, 0.68f, 0.03f, Second);
        foreach (int side in sides)
        {
            Ball(side * 0.05f, 0.45f, 0.54f, 0.025f, Trim);
            PaperLantern(side * 0.36f, 0.82f, 0.64f);
            if (wings) Storey(side * 1.15f, 0.1f, 0.65f, 0.7f, 0.65f);
        }
        // The ground storey is already built, so one storey or fewer adds nothing here. The first
        // upper one starts at 1.35, inside the roof below it, which peaks near 1.58, so no gap
        // shows. The width of 1.4 - 0.25 * i falls to 0.15 at i = 5 and below zero at 6, so six
        // storeys are the limit.
        for (int i = 1; i < storeys; i++) Storey(0, 0.6f + 0.75f * i, 1.4f - 0.25f * i, 0.7f - 0.08f * i, 0.62f);
    }

    void Barn()
    {
        Posts(0.8f, 0.2f, 0.55f, 0.09f, Wood);
        // Six courses of 0.11 on posts of 0.2 end at 0.86, the height given to the roof. Every
        // second course is 0.03 smaller, which makes the joints visible.
        for (int i = 0; i < 6; i++) Box(0, 0.2f + 0.11f * i, 0, 0.95f - i % 2 * 0.03f, 0.11f, 0.7f - i % 2 * 0.03f, Wood);
        Box(0, 0.25f, 0.36f, 0.34f, 0.48f, 0.02f, Second);
        Box(0, 0.45f, 0.38f, 0.12f, 0.12f, 0.01f, Trim);
        Roof(0, 0.86f, 1.3f, 1, 0.38f);
        foreach (float x in (float[])[-0.5f, 0.42f, 0.62f]) Ball(x, 0.13f, 0.5f, 0.13f, Inner, 1.15f);
    }

    void Smithy()
    {
        Box(-0.2f, 0, 0, 0.6f, 0.55f, 0.5f, Metal);
        Box(-0.2f, 0.55f, -0.05f, 0.3f, 0.55f, 0.3f, Metal);
        Box(-0.2f, 0.14f, 0.25f, 0.36f, 0.28f, 0.02f, Dark);
        Ball(-0.2f, 0.22f, 0.25f, 0.12f, Gem, 1.2f);
        Roof(-0.2f, 1.1f, 0.55f, 0.55f, 0.16f);
        Turned(0.38f, 0.2f, Wood, (0, 0.17f), (0.22f, 0.15f));
        // The block stands on the stump at 0.22, and each piece above starts where the last one
        // ends, at 0.3 and 0.38.
        Box(0.38f, 0.22f, 0.2f, 0.14f, 0.08f, 0.12f, Dark);
        Box(0.4f, 0.3f, 0.2f, 0.38f, 0.08f, 0.16f, Dark);
        Box(0.4f, 0.38f, 0.2f, 0.24f, 0.02f, 0.04f, Gem);
    }

    void Jeweller()
    {
        Table();
        Posts(0.95f, 1, 0.5f, 0.05f, Second);
        Roof(0, 1, 1.2f, 0.75f, 0.26f);
        // The stones are 0.1 in half height around y = 0.53, so their lowest points touch the
        // table top at 0.43. Four sides, two rows and flat facets make them look cut.
        foreach (var (x, colour) in new[] { (-0.3f, Sash), (-0.16f, Gem), (0.3f, Gem) })
            form.Ball(new(x, 0.53f, 0.1f), new(0.06f, 0.1f, 0.06f), colour, 0.5f, still, 4, 2, faceted: true);
    }

    void Cauldron()
    {
        Turned(0, 0, Metal, (0, 0.46f), (0.07f, 0.44f));
        Posts(0.4f, 0.25f, 0.4f, 0.08f, Trim, 0.07f);
        Ball(0, 0.16f, 0, 0.13f, Gem);
        // Body, rim and lid meet at 0.7 and 0.75. The legs reach 0.32, past the bottom of the body
        // at 0.26, so it doesn't float.
        Turned(0, 0, Main, (0.26f, 0.15f), (0.36f, 0.33f), (0.55f, 0.38f), (0.7f, 0.28f));
        Turned(0, 0, Trim, (0.7f, 0.35f), (0.75f, 0.34f));
        Turned(0, 0, Main, (0.75f, 0.28f), (0.9f, 0.15f), (0.96f, 0.04f));
        Ball(0, 1, 0, 0.07f, Trim);
        Ball(0, 0.52f, 0.33f, 0.09f, Gem);
        foreach (int side in sides) Box(side * 0.41f, 0.55f, 0, 0.06f, 0.32f, 0.14f, Trim);
    }

    void Loom()
    {
        Posts(0.7f, 0.8f, 0.4f, 0.06f, Wood);
        foreach (int z in sides) Box(0, 0.76f, z * 0.2f, 0.86f, 0.06f, 0.07f, Wood);
        Box(0, 0.26f, 0.22f, 0.8f, 0.08f, 0.08f, Wood);
        // Five strips, each 0.12 wide and 0.12 apart, touch to form one striped cloth from the
        // lower bar up into the beam at 0.76.
        for (int i = 0; i < 5; i++) Box(-0.24f + 0.12f * i, 0.3f, 0.22f, 0.12f, 0.48f, 0.02f, i % 2 == 0 ? Sash : Inner);
    }

    // ---- fields

    void Field()
    {
        Box(0, 0, 0, 0.9f, 0.03f, 1, Main);
        foreach (int side in sides)
        {
            Box(side * 0.45f, 0, 0, 0.04f, 0.06f, 1.04f, Wood);
            Box(0, 0, side * 0.5f, 0.94f, 0.06f, 0.04f, Wood);
        }
        // The ridges are sunk into the soil, and their tops reach 0.08. Crop uses the same spacing
        // of 0.3 for its rows.
        for (int row = -1; row <= 1; row++) form.Ball(new(0, 0.03f, row * 0.3f), new(0.41f, 0.05f, 0.11f), Main, 0.8f, still, 10, 4);
    }

    void Fallow()
    {
        Box(0, 0, 0, 0.9f, 0.015f, 1, Main);
        for (int i = 0; i < 5; i++) Ball(Cos(i * 2.4f) * 0.3f, 0.03f, Sin(i * 2.4f) * 0.35f, 0.08f - 0.008f * i, Metal, 0.7f);
        Box(0, 0, 0, 0.03f, 0.3f, 0.03f, Wood);
        Box(0, 0.17f, 0.02f, 0.22f, 0.12f, 0.02f, Wood);
    }

    /// <summary>
    /// Draws nine plants without any soil. Their feet, at 0.05, lie within the ridges of a Field at
    /// the same place. A fruit size of 0, as for seedlings, leaves the fruit out.
    /// </summary>
    void Crop(float high, float fruit)
    {
        for (int i = 0; i < 9; i++)
        {
            // The remainder gives the column and the whole-number division the row: i = 5 is
            // column 2, row 1, or x = 0.27, z = 0.
            var foot = new Vector3((i % 3 - 1) * 0.27f, 0.05f, (i / 3 - 1) * 0.3f);
            for (int leaf = 0; leaf < 4; leaf++)
            {
                // Steps of 1.6 radians are close to a quarter turn, so the four leaves spread
                // almost evenly, and adding i turns each plant differently.
                var aside = new Vector3(Cos(i + leaf * 1.6f), 0, Sin(i + leaf * 1.6f)) * high * 0.45f;
                form.Lock(foot, foot + aside * 0.3f + new Vector3(0, high * 0.8f, 0), foot + aside + new Vector3(0, high * 0.75f, 0),
                    new(0.02f + high * 0.07f, 0.01f, foot - Vector3.UnitY), new(Main, 0.5f), 0, still);
            }
            if (fruit > 0) Ball(foot.X, high, foot.Z + 0.03f, fruit, Gem, 1.2f);
        }
    }
}
