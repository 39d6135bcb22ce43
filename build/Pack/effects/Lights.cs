/*
 * Computes glow textures from formulas. The table pairs a name and a size in pixels with a
 * function of the form that Glow.Picture takes and calls for the centre of each pixel. A function
 * measures where the point lies, by radius, angle or distance from a line, and multiplies falloffs
 * and noise into a shape and its heat. None of them keeps state between points. Both values may
 * exceed 1, because Glow clips them when it writes the pixel.
 */
using static System.MathF;
using static Pack.Effects.Curves;

namespace Pack.Effects;

/// <summary>The textures that are pure light. Their coordinates run from -1 to 1, with y up.</summary>
static class Lights
{
    /// <summary>
    /// Both axes run from -1 to 1 whatever the size, so an uneven texture squeezes its formula: at
    /// 128 by 512, a distance of 0.1 is 6.4 pixels across but 25.6 pixels up.
    /// </summary>
    public static readonly (string Name, int Width, int Height, Func<float, float, Glow> Light)[] All =
    [
        ("dot", 64, 64, Dot),
        ("spark", 32, 128, Spark),
        ("star", 256, 256, Star),
        ("glint", 128, 128, Glint),
        ("ring", 256, 256, Ring),
        ("wave", 256, 256, Wave),
        ("beam", 64, 256, Beam),
        ("arc", 512, 512, Arc),
        ("thrust", 128, 512, Thrust),
        ("trail", 128, 64, Trail),
        ("swirl", 256, 256, Swirl),
        ("shield", 256, 256, Shield),
        ("smoke", 128, 128, Smoke),
        ("flame", 128, 128, Flame),
        ("bolt", 128, 512, Bolt),
        ("rays", 512, 512, Rays),
        ("crack", 256, 256, Crack),
        ("solid", 4, 4, (_, _) => new(1)),
        ("crescent", 256, 256, Crescent),
        ("claws", 256, 256, Claws),
        ("rift", 128, 512, Rift),
        ("shadow", 64, 64, (x, y) => new(Step(1, 0.25f, Far(x, y)))),
    ];

    static float Far(float x, float y) => Sqrt(x * x + y * y);

    static Glow Dot(float x, float y)
    {
        // The rim factor ends the light at radius 1, whatever the wider Bump still gives there;
        // the corners lie at about 1.41.
        float r = Far(x, y), rim = Step(1, 0.85f, r);
        return new((Bump(0, 0.22f, r) + 0.45f * Bump(0, 0.5f, r)) * rim, Step(0.34f, 0.05f, r));
    }

    static Glow Spark(float x, float y)
    {
        float width = 0.55f * Pow(Step(-1, 0.55f, y), 0.8f) * Step(1, 0.7f, y) + 0.02f;
        return new(Bump(0, width, x) * Step(-1, -0.5f, y) * Step(1, 0.8f, y), Bump(0, width * 0.5f, x) * Step(-0.6f, 0.6f, y));
    }

    /// <summary>The flash of a hit: rays of uneven length round a hot middle.</summary>
    static Glow Star(float x, float y)
    {
        float r = Far(x, y), angle = Angle(x, y) / 360;
        // Larger coordinates make a smaller dot: what Dot has at radius 1 lands at 1 / 1.7, about
        // 0.59, here.
        var light = Dot(x * 1.7f, y * 1.7f);
        for (int i = 0; i < 14; i++)
        {
            float turn = (i + 0.35f * Dice(i, 1, 3)) / 14, length = Mix(0.45f, 0.98f, Dice(i, 2, 3));
            // Turns the point into the ray's own frame: before is the distance along the ray,
            // beside the distance across it. Angles are shares of a full turn until Tau makes them
            // radians.
            float beside = Sin((angle - turn) * Tau) * r, before = Cos((angle - turn) * Tau) * r;
            if (before <= 0 || before > length) continue;
            float width = 0.045f * (1 - before / length) + 0.004f;
            // Glow's + cannot pass full light where rays overlap: shapes of 0.5 and 0.5 give 1 -
            // 0.5 * 0.5 = 0.75, and the greater heat is kept.
            light += new Glow(Bump(0, width, beside) * Step(length, length * 0.6f, before), Step(0.7f, 0.15f, before / length));
        }
        return light;
    }

    /// <summary>A small twinkle with four points.</summary>
    static Glow Glint(float x, float y)
    {
        // This is 1 on both axes and falls off between them, which makes the four points: at x = y
        // = 0.3 it is 0.018 / 0.108, about 0.17.
        float r = Far(x, y), cross = 0.018f / (Abs(x * y) + 0.018f);
        float shape = cross * Step(1, 0.1f, r) + Bump(0, 0.16f, r);
        return new(shape, Step(0.5f, 0, r));
    }

    static Glow Ring(float x, float y)
    {
        float r = Far(x, y);
        return new(Bump(0.86f, 0.035f, r) + 0.35f * Bump(0.84f, 0.1f, r), Bump(0.86f, 0.02f, r) * 0.8f);
    }

    /// <summary>A ring that has pushed outwards: sharp outside, streaks behind it.</summary>
    static Glow Wave(float x, float y)
    {
        float r = Far(x, y), angle = Angle(x, y);
        float streaks = 0.45f + 0.9f * Noise(angle / 5, r * 2, 7);
        float body = Pow(Step(0.35f, 0.93f, r), 2) * Step(0.99f, 0.93f, r);
        return new(body * streaks, Bump(0.92f, 0.035f, r) * 0.8f);
    }

    static Glow Beam(float x, float y)
    {
        float side = Abs(x), foot = Step(-1, -0.86f, y), top = Pow(Step(1, -0.7f, y), 1.2f);
        float streaks = 0.75f + 0.5f * Noise(x * 7, y * 0.7f, 3);
        return new(Pow(Math.Max(1 - side, 0), 2.1f) * foot * top * streaks, Bump(0, 0.16f, x) * Step(0.6f, -0.8f, y) * 0.8f);
    }

    /// <summary>The sweep of a blade, three fifths of a circle, clockwise up to its sharp front at the top.</summary>
    static Glow Arc(float x, float y)
    {
        // The remainder is taken before the division, so sweep is 1 at angle 0 and falls to 0
        // after 235 degrees: an angle of 270 gives 1 - 90 / 235, about 0.62.
        float r = Far(x, y), sweep = 1 - (360 - Angle(x, y)) % 360 / 235;
        if (sweep is <= 0 or > 1) return default;
        float inner = Mix(0.80f, 0.40f, Pow(sweep, 0.8f)), across = (r - inner) / (0.97f - inner);
        // Points outside the band must leave here, since a negative across would make the Pow
        // below NaN.
        if (across is <= 0 or > 1) return default;
        float front = Step(1, 0.97f, sweep), edge = Step(1, 0.93f, across) * front;
        float streaks = 0.5f + 0.75f * Noise(across * 24, sweep * 3, 3);
        float body = 1.2f * Pow(across, 0.9f) * Pow(sweep, 1.2f) * streaks;
        float blade = Step(0.80f, 0.95f, across) * Pow(sweep, 0.7f);
        return new(edge * (body + 0.8f * blade), blade * Pow(sweep, 1.5f) + 0.5f * Step(0.8f, 1, sweep) * across);
    }

    /// <summary>The light of a stab upwards.</summary>
    static Glow Thrust(float x, float y)
    {
        // The width shrinks to 0.01 at both ends and is greatest, about 0.38, where along is 0.6 /
        // 1.05, or 0.57. The added 0.01 keeps the division below from dividing by zero.
        float along = (y + 1) / 2, width = 0.75f * Pow(along, 0.6f) * Pow(Math.Max(1 - along, 0), 0.45f) + 0.01f;
        float across = Abs(x) / width;
        if (across > 1) return default;
        float streaks = 0.6f + 0.6f * Noise(x * 12, y * 1.5f, 5);
        float core = Bump(0, 0.28f, across);
        return new((Pow(1 - across, 1.2f) * streaks + core) * Step(0, 0.5f, along), core * Step(0.2f, 0.8f, along));
    }

    /// <summary>The trail behind a blade that is swung to the right. The blade's tip is at the top.</summary>
    static Glow Trail(float x, float y)
    {
        float along = (x + 1) / 2, across = (y + 1) / 2;
        float streaks = 0.55f + 0.7f * Noise(across * 12, along * 2, 9);
        float edge = Bump(0.9f, 0.08f, across);
        return new(Pow(along, 1.2f) * (Pow(across, 1.2f) * streaks + edge) * Step(1, 0.93f, across), edge * along);
    }

    static Glow Swirl(float x, float y)
    {
        float r = Far(x, y), arms = 0;
        for (int i = 0; i < 3; i++)
        {
            // Adding an angle that grows with the radius bends the arms into spirals. The three
            // values of way lie 120 degrees apart, so just one is below 120 at any point and the
            // arms never add up.
            float way = (Angle(x, y) + 330 * Pow(r, 0.7f) + i * 120) % 360;
            arms += Pow(Math.Max(1 - way / 120, 0), 1.6f) * Step(0, 12, way);
        }
        return new(arms * Step(0.98f, 0.7f, r) * Step(0.08f, 0.3f, r), arms * Step(0.75f, 0.2f, r) * 0.4f);
    }

    /// <summary>A bubble: clear in the middle, bright where one looks along its skin, with a net of facets.</summary>
    static Glow Shield(float x, float y)
    {
        float r = Far(x, y);
        if (r > 0.98f) return default;
        // The factor rises from 1 / 1.55 = 0.65 in the middle to about 1.33 at the rim, so the
        // facets shrink outwards as on a ball. The return above keeps the root real.
        float height = Sqrt(1 - r * r), bulge = 1 / (0.55f + height);
        var (a, b) = (x * bulge * 3.4f, y * bulge * 3.4f);
        float net = Hexagon(a, b);
        float skin = Pow(r, 5) * Step(0.98f, 0.92f, r), gleam = Bump(-0.42f, 0.2f, x + 0.2f * y) * Bump(0.55f, 0.18f, y) * 0.7f;
        return new(skin * 0.95f + net * (0.12f + 0.45f * r * r) + 0.07f + gleam, skin * 0.5f * Step(0.85f, 0.96f, r) + gleam);
    }

    /// <summary>The net of a honeycomb: 1 on the edges of its cells, 0 inside them.</summary>
    static float Hexagon(float x, float y)
    {
        // Cell centres lie 1 apart in rows 0.866 apart, half the root of 3, with odd rows moved by
        // half a cell. The loops try the nine centres round the point; 9 is farther than any of
        // them.
        float row = y / 0.8660254f, nearest = 9, second = 9;
        for (int i = -1; i <= 1; i++)
            for (int j = -1; j <= 1; j++)
            {
                float cy = Round(row) + i, cx = Round(x - Odd(cy)) + j + Odd(cy);
                float far = Far(x - cx, y - cy * 0.8660254f);
                if (far < nearest) (nearest, second) = (far, nearest);
                else second = Min(second, far);
            }
        // On an edge the two nearest centres are equally far, so the difference is 0 and the
        // result 1. At a centre it is 1 - 0, well past 0.1, so the result is 0.
        return Step(0.1f, 0.0f, second - nearest);

        static float Odd(float row) => Abs(row % 2) > 0.5f ? 0.5f : 0;
    }

    static Glow Smoke(float x, float y)
    {
        float r = Far(x, y);
        return new(Step(0.98f, 0.25f, r + 0.5f * (Clouds(x * 2.3f + 4, y * 2.3f, 5) - 0.5f)) * 0.9f);
    }

    static Glow Flame(float x, float y)
    {
        float lean = 0.22f * Sin(y * 3 + 1) * (y + 1) / 2, up = (y + 1) / 2;
        // The added 0.001 keeps the division by width finite at the tip, where the factor 1 - up
        // runs out.
        float width = 0.72f * Pow(Math.Max(1 - up, 0), 0.75f) * Step(-0.05f, 0.22f, up) + 0.001f;
        float across = Abs(x - lean + 0.18f * (Noise(x * 3, y * 3, 4) - 0.5f)) / width;
        float body = Step(1, 0.45f, across);
        return new(body, Step(0.6f, 0.1f, across) * Step(0.75f, 0.2f, up));
    }

    static Glow Bolt(float x, float y)
    {
        var light = default(Glow);
        for (int i = 0; i < 3; i++)
        {
            float way = 0.5f * (Noise(y * 3 + 9, i * 7, 1) - 0.5f) + 0.35f * (Noise(y * 9, i * 5, 2) - 0.5f);
            float width = i == 0 ? 0.05f : 0.02f, strength = i == 0 ? 1 : 0.6f * Noise(y * 2, i, 8);
            float beside = x - way * (i == 0 ? 1 : 2.2f);
            light += new Glow(strength * (Bump(0, width, beside) + 0.35f * Bump(0, width * 4, beside)), Bump(0, width, beside) * strength);
        }
        // Glow's * scales the shape and leaves the heat, which is enough to fade the ends because
        // the shape becomes the alpha.
        return light * (Step(-1, -0.9f, y) * Step(1, 0.9f, y));
    }

    /// <summary>Soft rays, as of a light behind something.</summary>
    static Glow Rays(float x, float y)
    {
        float r = Far(x, y), angle = Angle(x, y) / 360 * 48, rays = 0;
        for (int i = 0; i < 2; i++) rays += Noise(angle * (i + 1) % (48 * (i + 1)), i * 9 + 0.5f, 6) * 0.5f;
        return new(Pow(Step(0.3f, 0.85f, rays), 1.5f) * Step(0.98f, 0.1f, r) + 0.5f * Bump(0, 0.25f, r), Bump(0, 0.3f, r) * 0.5f);
    }

    /// <summary>A thin moon whose back is up.</summary>
    static Glow Crescent(float x, float y)
    {
        float outer = Far(x, y), inner = Far(x * 0.95f, y + 0.3f);
        // Keeps what is inside the outer circle but outside an inner one whose centre is 0.3
        // lower. At the top, y = 0.9, inner is 1.2 and the body is full; at y = -0.9 it is 0.6 and
        // nothing is left.
        float body = Step(0.95f, 0.9f, outer) * Step(0.86f, 1.1f, inner);
        return new(body * 1.2f + 0.3f * Bump(0.86f, 0.1f, outer) * Step(-0.3f, 0.6f, y) * Step(1, 0.94f, outer), body * Step(0.76f, 0.9f, outer));
    }

    /// <summary>Three gashes from the top down.</summary>
    static Glow Claws(float x, float y)
    {
        var light = default(Glow);
        for (int i = -1; i <= 1; i++)
        {
            float along = y / (0.95f - 0.18f * Abs(i)), width = 0.11f * Math.Max(1 - along * along, 0) + 0.001f;
            float beside = x - i * 0.38f - 0.22f * y * y + 0.08f;
            // Past its ends a gash still has a width of 0.001, so without this test a hairline
            // would run on to the border.
            if (Abs(along) < 1) light += new Glow(Step(width * 1.3f, width * 0.6f, Abs(beside)), Bump(0, width * 0.45f, beside));
        }
        return light;
    }

    /// <summary>Ground that is torn open along a line, with small cracks beside it.</summary>
    static Glow Rift(float x, float y)
    {
        float way = 0.55f * (Noise(y * 5 + 9, 1, 3) - 0.5f) + 0.3f * (Noise(y * 15 + 20, 2, 4) - 0.5f), ends = Step(1, 0.6f, Abs(y));
        float width = (0.1f + 0.2f * Noise(y * 8 + 9, 5, 6)) * ends + 0.001f, beside = Abs(x - way);
        // Twigs follow the lines on which the noise passes 0.5. As beside has lost its sign, the
        // sides would mirror each other if they did not read different noise.
        float twigs = Step(0.08f, 0.02f, Abs(Noise(y * 9 - beside * 2 + 20, x > way ? 3 : 8, 7) - 0.5f)) * Step(0.8f, 0.3f, beside) * ends;
        return new(Step(width * 1.2f, width * 0.8f, beside) + 0.85f * twigs, Bump(0, width * 0.35f, beside) * ends);
    }

    /// <summary>Burst ground.</summary>
    static Glow Crack(float x, float y)
    {
        float r = Far(x, y), light = 0;
        for (int i = 0; i < 9; i++)
        {
            float turn = (i + 0.6f * Dice(i, 4, 1)) / 9 * Tau + 0.5f * (Noise(r * 5, i * 3, 2) - 0.5f);
            float beside = x * Cos(turn) - y * Sin(turn), before = x * Sin(turn) + y * Cos(turn);
            // Takes the brightest crack instead of a sum, so that the nine do not pile up where
            // they meet in the middle.
            if (before > 0) light = Max(light, Bump(0, 0.035f * (1.05f - r), beside) * Step(Mix(0.6f, 0.98f, Dice(i, 5, 1)), 0.3f, r));
        }
        return new(light + 0.3f * Bump(0, 0.3f, r), light * Step(0.7f, 0, r));
    }
}
