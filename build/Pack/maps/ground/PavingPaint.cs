/*
 * Lays paving over the colour of the ground, and colours the rims of canals, for GroundPaint. Over
 * finds the flagstone under a point, decides whether it is missing, and otherwise colours it
 * through Stone and Carved. The paving field falls below zero towards the inside. Each colour
 * follows from position and seeded noise alone, so points on one stone agree without shared state.
 */
using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Flagstones in rows, with carved discs; towards the edge stones are missing and grass takes over.</summary>
sealed class PavingPaint(Terrain land)
{
    const float rowHeight = 0.25f, stoneWidth = 0.3f;

    /// <summary>
    /// In parts of the disc's radius, 1 being its rim.
    /// </summary>
    static readonly (float Radius, float Width)[] rings = [(0.985f, 0.016f), (0.84f, 0.013f), (0.5f, 0.013f), (0.3f, 0.015f)];

    readonly Vector3 pale = land.Mood.Paving, dark = land.Mood.PavingDark;

    /// <summary>One flagstone and a point on it.</summary>
    readonly record struct Flag(int Column, int Row, float Edge, bool Upper)
    {
        public static Flag At(float x, float z)
        {
            int row = (int)Floor(z / rowHeight);
            // Odd rows move by half a stone and each row by up to 0.1 more, so that joints do not
            // line up.
            float shifted = x + (row & 1) * 0.15f + Noise.Speck(row, 1, 9) * 0.1f;
            int column = (int)Floor(shifted / stoneWidth);
            float width = stoneWidth, dx = shifted - column * stoneWidth, dz = z - row * rowHeight;
            // Columns 6 and 7 both give 3 here, so both halves of a pair choose alike. A point in
            // column 7 then counts as column 6, with dx 0.3 larger.
            if (Noise.Speck(column >> 1, row, 55) < 0.33f)
            {
                // Here one large stone takes the place of two.
                dx += (column & 1) * stoneWidth;
                column &= ~1;
                width *= 2;
            }
            float rough = (Noise.Cloud(x * 9, z * 9, 2, 13) - 0.5f) * 0.01f;
            return new(column, row, Min(Min(dx, width - dx), Min(dz, rowHeight - dz)) + rough, dz > rowHeight / 2);
        }
    }

    public Vector3 Over(Vector3 ground, float x, float z, float thin)
    {
        float within = land.Paving.At(x, z), edge = within + (thin - 0.5f) * 0.05f;
        // Both mixes below have faded to nothing by here, so stopping early leaves no visible
        // line.
        if (edge > 0.12f) return ground;
        var flag = Flag.At(x, z);
        // The chance grows outwards: about 0.09 at -0.22, 0.66 at 0, and at most 0.7.
        bool missing = within > -0.22f && Noise.Speck(flag.Column, flag.Row, 8) < Step(-0.3f, 0.05f, within) * 0.7f;
        if (missing)
            return Mix(ground, Mix(land.Mood.EarthDark, land.Mood.Ground[1], 0.5f), 0.6f * Step(0.04f, -0.2f, edge));
        return Mix(ground, Carved(Stone(flag, x, z), x, z), Step(0.07f, 0.03f, edge));
    }

    /// <summary>The stone rim of a canal: long blocks, light on top, dark towards the water.</summary>
    public Vector3 Kerb(float x, float z, float bank)
    {
        var slope = land.Canal.Slope(x, z);
        // The kerb runs across the slope: if the field changes mainly along x, blocks are counted
        // along z.
        float along = Abs(slope.X) > Abs(slope.Y) ? z : x;
        float seam = Abs(along / 0.42f - Round(along / 0.42f)) * 0.42f;
        // Adding a half makes the block number change at multiples of 0.42, just where the seams
        // lie.
        var stone = pale * (1.0f + 0.08f * Noise.Speck((int)Round(along / 0.42f + 0.5f), 3, 17));
        stone *= 0.95f + 0.1f * Noise.Cloud(x * 11, z * 11, 2, 19);
        // The second Step darkens the outer end of the kerb, just before GroundPaint fades it out
        // from 0.155 to 0.165.
        return Mix(stone, dark * 0.8f, Max(Step(0.016f, 0.006f, seam), Step(0.135f, 0.15f, bank)) * 0.85f);
    }

    Vector3 Stone(Flag flag, float x, float z)
    {
        float tone = Noise.Speck(flag.Column, flag.Row, 4);
        var stone = Mix(dark * 1.12f, pale * 1.06f, 0.35f + 0.65f * tone);
        stone *= 0.93f + 0.14f * Noise.Cloud(x * 12, z * 12, 2, 3);
        if (tone > 0.86f) stone = Mix(stone, new(0.72f, 0.765f, 0.74f), 0.5f);
        stone = Mix(stone, Mix(dark * 0.86f, land.Mood.Ground[0], 0.28f), Step(0.018f, 0.006f, flag.Edge));
        // A bevel: the edges brighten on the half with larger z and darken on the other.
        return stone * (1 + 0.07f * Step(0.045f, 0.018f, flag.Edge) * (flag.Upper ? 1 : -1));
    }

    Vector3 Carved(Vector3 stone, float x, float z)
    {
        // The first disc that holds the point wins, and its colour replaces the flagstone with its
        // joints.
        foreach (var disc in land.Discs)
        {
            var from = new Vector2(x, z) - disc.At;
            float distance = from.Length() / disc.Radius;
            if (distance >= 1) continue;
            var plain = Mix(pale * 1.05f, dark * 1.12f, 0.25f + 0.2f * Noise.Cloud(x * 9, z * 9, 2, 3));
            if (distance > 0.84f) plain = Mix(plain, new(0.616f, 0.722f, 0.698f), 0.55f);
            return Mix(plain, new(0.498f, 0.561f, 0.565f), 0.62f * Carving(from / disc.Radius, distance));
        }
        return stone;
    }

    /// <summary>The carving of a disc: rings, eight trigrams around them, and two curved halves in the middle. The result is 1 where the stone is
    /// cut.</summary>
    static float Carving(Vector2 from, float distance)
    {
        float cut = 0;
        foreach (var (ring, width) in rings)
            cut = Max(cut, Step(width, width / 2, Abs(distance - ring)));
        if (distance is > 0.54f and < 0.8f && Trigram(Atan2(from.Y, from.X), distance)) return 1;
        return distance < 0.285f && DarkHalf(from / 0.285f) ? Max(cut, 0.8f) : cut;
    }

    static bool Trigram(float angle, float distance)
    {
        float sector = angle / (PI / 4);
        // Rounding centres sector 0 on angle 0. Bars are 0.08 deep from 0.55 outwards, so distance
        // 0.6 lies in bar 0.
        int which = (int)Floor(sector + 0.5f), bar = (int)((distance - 0.55f) / 0.08f);
        float aside = Abs((sector - which) * (PI / 4) * distance), within = (distance - 0.55f) / 0.08f - bar;
        // The bits of the sector number choose the whole bars: 5 is 101, so bar 1 alone is broken.
        // Adding 8 makes -4 and 4, which meet at half a turn, the same sector.
        bool broken = ((which + 8) % 8 >> bar & 1) == 0;
        return bar is >= 0 and < 3 && within is > 0.22f and < 0.78f && aside < 0.135f && !(broken && aside < 0.028f);
    }

    static bool DarkHalf(Vector2 at)
    {
        float upper = (at - new Vector2(0, 0.5f)).LengthSquared(), lower = (at + new Vector2(0, 0.5f)).LengthSquared();
        // The small circles, of radius 0.5, must come before the test of sides, as they bend the
        // border between the halves. Each holds a dot of the opposite shade.
        if (upper < 0.25f) return upper >= 0.022f;
        if (lower < 0.25f) return lower < 0.022f;
        return at.X > 0;
    }
}
