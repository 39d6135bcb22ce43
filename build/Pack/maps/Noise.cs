using System.Runtime.CompilerServices;

namespace Pack.Maps;

/// <summary>Repeatable noise: the same place and seed always give the same value, so a map is the same on every
/// machine.</summary>
static class Noise
{
    /// <summary>A value from 0 to 1 for each pair of whole numbers, unrelated to the values of its neighbours.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Speck(int x, int y, int seed) => (Hash(x, y, seed) & 0xffffff) / 16777216f;

    /// <summary>A value from 0 to 1 that changes smoothly over a distance of 1.</summary>
    public static float Wave(float x, float y, int seed = 0)
    {
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        float u = x - left, v = y - low;
        u *= u * (3 - 2 * u);
        v *= v * (3 - 2 * v);
        float a = Speck(left, low, seed), b = Speck(left + 1, low, seed);
        float c = Speck(left, low + 1, seed), d = Speck(left + 1, low + 1, seed);
        return (a + (b - a) * u) * (1 - v) + (c + (d - c) * u) * v;
    }

    /// <summary>A value from 0 to 1, made of waves of ever smaller size on top of each other.</summary>
    public static float Cloud(float x, float y, int octaves, int seed = 0)
    {
        float weight = 0.5f, sum = 0, total = 0;
        for (int i = 0; i < octaves; i++)
        {
            sum += weight * Wave(x, y, seed + i * 17);
            total += weight;
            weight *= 0.5f;
            (x, y) = (x * 1.6f - y * 1.2f, x * 1.2f + y * 1.6f);
        }
        return sum / total;
    }

    /// <summary>The plane as scattered pebbles, one per unit square: the distances to the nearest two, and a mark of
    /// the nearest.</summary>
    public static Pebble Pebbles(float x, float y, int seed)
    {
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        float nearest = 9, second = 9;
        uint mark = 0;
        for (int j = low - 1; j <= low + 1; j++)
            for (int i = left - 1; i <= left + 1; i++)
            {
                uint hash = Hash(i, j, seed);
                float dx = i + 0.12f + 0.76f * (hash & 0xffff) / 65536f - x;
                float dy = j + 0.12f + 0.76f * (hash >> 16) / 65536f - y;
                float distance = dx * dx + dy * dy;
                if (distance < nearest) (second, nearest, mark) = (nearest, distance, hash);
                else if (distance < second) second = distance;
            }
        return new(MathF.Sqrt(nearest), MathF.Sqrt(second), mark);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint Hash(int x, int y, int seed)
    {
        uint hash = (uint)x * 0x8da6b343u ^ (uint)y * 0xd8163841u ^ (uint)seed * 0xcb1ab31fu;
        hash = (hash ^ hash >> 15) * 0x2c1b3c6du;
        hash = (hash ^ hash >> 12) * 0x297a2d39u;
        return hash ^ hash >> 15;
    }
}

readonly record struct Pebble(float Distance, float Second, uint Mark)
{
    /// <summary>A value from 0 to 1 that is the same all over one pebble.</summary>
    public float Tone => (Mark >> 8 & 255) / 255f;
}
