/*
 * Builds the furniture and garden pieces, one method for each piece, out of the shared helpers for
 * boxes, posts, turned profiles and balls. Build picks the method by the name of the shape, and
 * Jeweller also uses Table as its base. The pieces stand on y = 0 around the origin, and their
 * parts are stacked by absolute heights, so changing one height usually means moving whatever
 * rests on it. Small overlaps and differences in depth keep the joints closed and the inlays
 * visible.
 */
using static System.MathF;
using static Pack.Figures.Swatch;

namespace Pack.Figures;

// Furniture for the house and the courtyard.
partial class Carpentry
{
    void Table()
    {
        Posts(0.76f, 0.38f, 0.42f, 0.06f, Wood);
        Box(0, 0.3f, 0, 0.8f, 0.07f, 0.46f, Wood);
        Box(0, 0.38f, 0, 0.92f, 0.05f, 0.56f, Wood);
        // The cloth reaches y = 0.436 and a depth of 0.58, just beyond the table top at 0.43 and
        // 0.56, so it shows above the wood and over both edges. The vessels start at 0.43, the
        // height of the wood.
        Box(0, 0.3f, 0, 0.3f, 0.136f, 0.58f, Main);
        Turned(0, 0, Inner, (0.43f, 0.04f), (0.48f, 0.075f), (0.53f, 0.05f), (0.56f, 0.012f));
        foreach (int side in sides) Turned(side * 0.22f, 0.12f, Inner, (0.43f, 0.02f), (0.48f, 0.04f));
    }

    void Chair()
    {
        Posts(0.36f, 0.26f, 0.32f, 0.045f, Wood);
        Box(0, 0.24f, 0, 0.44f, 0.045f, 0.4f, Wood);
        Box(0, 0.285f, 0.02f, 0.34f, 0.04f, 0.32f, Main);
        Box(0, 0.28f, -0.17f, 0.14f, 0.4f, 0.025f, Wood);
        Ball(0, 0.54f, -0.16f, 0.04f, Trim);
        Box(0, 0.67f, -0.17f, 0.52f, 0.045f, 0.05f, Wood);
        foreach (int side in sides)
        {
            // The back uprights end at 0.68, inside the rail that starts at 0.67. The front
            // supports end at 0.43, inside the arms that start at 0.42.
            Box(side * 0.19f, 0.28f, -0.17f, 0.04f, 0.4f, 0.04f, Wood);
            Box(side * 0.19f, 0.28f, 0.15f, 0.035f, 0.15f, 0.035f, Wood);
            Box(side * 0.19f, 0.42f, 0, 0.045f, 0.035f, 0.38f, Wood);
        }
    }

    void Bed()
    {
        Posts(1.4f, 1.05f, 0.6f, 0.06f, Wood);
        Box(0, 0.1f, 0, 1.44f, 0.14f, 0.64f, Wood);
        Box(0, 0.24f, 0, 1.34f, 0.06f, 0.58f, Inner);
        // The cover is wider than the mattress and 0.04 higher, and it ends at x = 0.225, which
        // leaves the pillow at x = 0.48 free.
        Box(-0.2f, 0.2f, 0.02f, 0.85f, 0.14f, 0.62f, Main);
        form.Ball(new(0.48f, 0.34f, 0), new(0.11f, 0.06f, 0.2f), Trim, 0.5f, still);
        Box(0, 0.24f, -0.3f, 1.4f, 0.8f, 0.02f, Inner);
        Box(0, 1.03f, 0, 1.52f, 0.05f, 0.7f, Wood);
        Box(0, 0.93f, 0.33f, 1.46f, 0.1f, 0.02f, Main);
        foreach (int side in sides)
        {
            // The curtain narrows to 0.035 at y = 0.55, and the ball below is placed at that
            // height as its tie.
            Turned(side * 0.62f, 0.32f, Main, (0.25f, 0.07f), (0.55f, 0.035f), (0.95f, 0.11f));
            Ball(side * 0.62f, 0.55f, 0.34f, 0.045f, Trim);
        }
    }

    void Shelf()
    {
        Posts(0.84f, 1.05f, 0.26f, 0.05f, Wood);
        Box(0, 0.05f, -0.13f, 0.84f, 1, 0.02f, Wood);
        for (int level = 0; level < 4; level++) Box(0, 0.06f + level * 0.32f, 0, 0.92f, 0.04f, 0.32f, Wood);
        for (int level = 0; level < 3; level++)
        {
            // y is the top of the board, 0.06 + 0.04 above its level. The side goes -1, 1, -1 from
            // bay to bay, so the row of blocks and the vase change places. A bay is 0.28 high,
            // which must hold the vase of 0.21.
            float y = 0.1f + level * 0.32f, side = level % 2 * 2 - 1;
            for (int i = 0; i < 4; i++) Box(side * (0.33f - 0.07f * i), y, 0.05f, 0.06f, 0.2f - i % 2 * 0.03f, 0.18f, i % 2 == 0 ? Main : Trim);
            Turned(-side * 0.2f, 0.05f, Inner, (y, 0.04f), (y + 0.08f, 0.085f), (y + 0.17f, 0.03f), (y + 0.21f, 0.045f));
        }
    }

    void Screen()
    {
        for (int i = 0; i < 4; i++)
        {
            // The outer panels stand 0.06 forward of the inner two, so the screen looks folded.
            // The inlay is 0.01 deeper than its frame and therefore shows on both faces.
            float x = (i - 1.5f) * 0.3f, z = i is 0 or 3 ? 0.06f : 0;
            Box(x, 0.03f, z, 0.3f, 0.92f, 0.03f, Wood);
            Box(x, 0.2f, z, 0.24f, 0.7f, 0.04f, Inner);
            foreach (int face in sides)
                for (int bloom = 0; bloom < 4; bloom++)
                    Ball(x + Sin(i * 2 + bloom * 2.4f) * 0.07f, 0.32f + 0.06f * i + 0.1f * bloom, z + face * 0.01f, 0.035f, Main);
        }
    }

    void Lamp()
    {
        Turned(0, 0, Wood, (0, 0.13f), (0.05f, 0.1f), (0.09f, 0.025f), (0.62f, 0.02f), (0.66f, 0.1f));
        // Starts at 0.66 and ends at 0.92, the heights where the stand stops and the cap begins.
        // Move these shared heights together.
        Turned(0, 0, Gem, (0.66f, 0.09f), (0.74f, 0.135f), (0.84f, 0.135f), (0.92f, 0.09f));
        Turned(0, 0, Trim, (0.92f, 0.12f), (0.98f, 0.02f));
    }

    void Scroll()
    {
        Box(0, 0.02f, 0, 0.5f, 0.62f, 0.015f, Trim);
        Box(0, 0.08f, 0, 0.42f, 0.5f, 0.025f, Inner);
        foreach (float y in (float[])[0, 0.63f]) Box(0, y, 0, 0.58f, 0.035f, 0.04f, Wood);
        // Each hill is a flat tube of four sides that narrows from 0.22 to 0.02 as its shade rises
        // from 0 to 0.7. It is deeper than the sheet, so it stands out from it.
        foreach (var (x, high) in new[] { (-0.09f, 0.28f), (0.08f, 0.18f) })
            form.Tube([Oblong(new(x, 0.13f, 0), 0.22f, 0.04f, new(Main, 0)), Oblong(new(x, 0.13f + high, 0), 0.02f, 0.04f, new(Main, 0.7f))], 4, still);
        form.Ball(new(0.1f, 0.47f, 0), new(0.045f, 0.045f, 0.025f), Sash, 0.2f, still);
    }

    void PottedTree()
    {
        Turned(0, 0, Inner, (0, 0.14f), (0.14f, 0.22f), (0.2f, 0.19f), (0.23f, 0.22f));
        for (int i = 0; i < 6; i++)
        {
            // Each crown turns 2.4 radians, about 138 degrees, from the one before, so neighbours
            // don't stack up. Sideways reach shrinks from 0.24 to 0.065 with height. The branches
            // all start at 0.2, below the rim of the pot.
            var crown = new Vector3(Cos(i * 2.4f) * (0.24f - 0.035f * i), 0.55f + 0.075f * i, Sin(i * 2.4f) * 0.14f);
            form.Lock(new(0, 0.2f, 0), new(0.04f, 0.5f, 0), crown, new(0.035f, 0.035f, Vector3.UnitX) { Root = 1, Tip = 0.5f }, new(Wood, 0.5f), 0.3f, still);
            Ball(crown.X, crown.Y, crown.Z, 0.16f, Main, 0.62f);
            Ball(crown.X - 0.05f, crown.Y + 0.04f, crown.Z + 0.11f, 0.035f, Gem);
        }
    }

    void Rockery()
    {
        for (int i = 0; i < 8; i++)
        {
            // Stones shrink from 0.26 to 0.148 and swing less from side to side as they rise by
            // 0.11 each, so they overlap and taper into one peak.
            float size = 0.26f - 0.016f * i, x = Sin(i * 2.1f) * (0.32f - 0.035f * i);
            form.Ball(new(x, 0.12f + 0.11f * i, Cos(i * 2.1f) * 0.1f), new(size, size * 1.1f, size * 0.8f), Metal, 0.8f, still, 6, 4, faceted: true);
            if (i % 2 == 0) Ball(x - 0.1f, 0.08f + 0.12f * i, 0.2f, 0.1f, Main, 0.5f);
        }
    }

    void Pond()
    {
        Turned(0, 0, Second, (0, 0.55f), (0.05f, 0.55f));
        // Sixteen steps of PI / 8 close the circle exactly. At 0.56 from the middle, the stones
        // cover the rim of the disc, whose radius is 0.55.
        for (int i = 0; i < 16; i++) Ball(Cos(i * PI / 8) * 0.56f, 0.04f, Sin(i * PI / 8) * 0.56f, 0.11f + i % 3 * 0.012f, Metal, 0.75f);
        for (int i = 0; i < 5; i++)
        {
            float x = Cos(i * 2.4f) * 0.3f, z = Sin(i * 2.4f) * 0.3f;
            Ball(x, 0.06f, z, 0.11f, Main, 0.12f);
            if (i % 2 == 0) Turned(x, z, Gem, (0.07f, 0.02f), (0.13f, 0.07f), (0.2f, 0.035f));
        }
    }

    void Swing()
    {
        Box(0, 1.1f, 0, 1.15f, 0.07f, 0.08f, Wood);
        Box(0, 0.28f, 0.04f, 0.56f, 0.04f, 0.24f, Wood);
        foreach (int side in sides)
        {
            Box(side * 0.48f, 0, 0, 0.07f, 1.2f, 0.07f, Wood);
            Box(side * 0.48f, 0, 0, 0.1f, 0.07f, 0.5f, Wood);
            // The ropes run from 0.3, inside the seat, up to 1.1, where the beam begins.
            Box(side * 0.24f, 0.3f, 0.04f, 0.018f, 0.8f, 0.018f, Inner);
        }
        for (int i = 0; i < 11; i++) Ball(-0.5f + 0.1f * i, 1.15f - i % 3 * 0.04f, 0.05f, 0.07f, i % 2 == 0 ? Main : Gem);
    }

    void Arbour()
    {
        Box(0, 0, 0, 1.3f, 0.08f, 1.1f, Metal);
        // The posts start on the floor at 0.08 and end at 1.13, just inside the roof that begins
        // at 1.12.
        Posts(1.05f, 1.05f, 0.85f, 0.07f, Second, 0.08f);
        Box(0, 0.3f, -0.42f, 1.05f, 0.04f, 0.06f, Second);
        Turned(0, 0, Metal, (0.08f, 0.12f), (0.3f, 0.08f), (0.33f, 0.22f), (0.37f, 0.22f));
        Roof(0, 1.12f, 1.45f, 1.35f, 0.5f);
        foreach (int side in sides) PaperLantern(side * 0.4f, 0.95f, 0.5f);
    }

    void StoneLamp()
    {
        Turned(0, 0, Metal, (0, 0.15f), (0.07f, 0.13f), (0.1f, 0.06f), (0.36f, 0.06f), (0.42f, 0.15f));
        Box(0, 0.42f, 0, 0.16f, 0.17f, 0.16f, Gem);
        // The corner posts are as tall as the light box, and both end at 0.59, where the cap
        // starts.
        Posts(0.17f, 0.17f, 0.17f, 0.035f, Metal, 0.42f);
        Turned(0, 0, Metal, (0.59f, 0.21f), (0.65f, 0.1f), (0.72f, 0.03f), (0.76f, 0.04f));
    }
}
