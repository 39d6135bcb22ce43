namespace Pack.Figures;

/// <summary>Small helpers for curves, all in terms of floats from 0 to 1.</summary>
static class Curve
{
    /// <summary>0 before <paramref name="from"/>, 1 behind <paramref name="to"/>, smooth between. The ends may be swapped.</summary>
    public static float Step(float from, float to, float x)
    {
        float t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    public static float Mix(float a, float b, float t) => a + (b - a) * t;

    public static Vector3 Bow(Vector3 a, Vector3 b, Vector3 c, float t) =>
        (1 - t) * (1 - t) * a + 2 * t * (1 - t) * b + t * t * c;

    public static Vector3 Unit(Vector3 v, Vector3 fallback = default)
    {
        float length = v.Length();
        return length < 1e-9f ? (fallback == default ? Vector3.UnitY : fallback) : v / length;
    }
}
