using static System.MathF;

namespace Pack.Effects;

/// <summary>Small functions from which textures of light are computed.</summary>
static class Curves
{
    /// <summary>Changes smoothly from 0 at the first value to 1 at the second, which may also be the smaller one.</summary>
    public static float Step(float from, float to, float value)
    {
        float t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>A bump: 1 in the middle, falling smoothly to 0 on both sides.</summary>
    public static float Bump(float middle, float width, float value)
    {
        float t = (value - middle) / width;
        return Exp(-t * t);
    }

    public static float Mix(float a, float b, float share) => a + (b - a) * share;

    /// <summary>The direction of a point in degrees from 0 to 360, clockwise from the top.</summary>
    public static float Angle(float x, float y) => (Atan2(x, y) * 180 / PI + 360) % 360;

    /// <summary>Soft random values from 0 to 1.</summary>
    public static float Noise(float x, float y, int seed = 0)
    {
        int column = (int)Floor(x), row = (int)Floor(y);
        float u = Step(0, 1, x - column), v = Step(0, 1, y - row);
        return Mix(Mix(Dice(column, row, seed), Dice(column + 1, row, seed), u),
            Mix(Dice(column, row + 1, seed), Dice(column + 1, row + 1, seed), u), v);
    }

    /// <summary>Noise with finer noise on it.</summary>
    public static float Clouds(float x, float y, int seed = 0) =>
        Noise(x, y, seed) * 0.55f + Noise(x * 2.1f, y * 2.1f, seed + 1) * 0.28f + Noise(x * 4.3f, y * 4.3f, seed + 2) * 0.17f;

    public static float Dice(int x, int y, int seed)
    {
        uint h = (uint)x * 374761393 + (uint)y * 668265263 + (uint)seed * 2246822519;
        h = (h ^ h >> 13) * 1274126177;
        return (h ^ h >> 16) / (float)uint.MaxValue;
    }
}
