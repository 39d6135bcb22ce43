namespace Engine;

/// <summary>Curves from 0 to 1, by which a movement becomes faster and slower on its way.</summary>
public static class Ease
{
    public static Func<float, float> Linear { get; } = static t => t;
    public static Func<float, float> In { get; } = static t => 1 - MathF.Cos(t * MathF.PI / 2);
    public static Func<float, float> Out { get; } = static t => MathF.Sin(t * MathF.PI / 2);
    public static Func<float, float> InOut { get; } = static t => 0.5f - MathF.Cos(t * MathF.PI) / 2;
    public static Func<float, float> BounceIn { get; } = static t => 1 - Bounce(1 - t);
    public static Func<float, float> BounceOut { get; } = Bounce;

    internal static Func<float, float>? Named(string name) => name.ToLowerInvariant() switch
    {
        "linear" => Linear,
        "in" => In,
        "out" => Out,
        "inout" => InOut,
        "bouncein" => BounceIn,
        "bounceout" => BounceOut,
        _ => null,
    };

    /// <summary>A ball that falls and comes to rest: four arcs, each lower than the one before.</summary>
    static float Bounce(float t)
    {
        const float steep = 7.5625f, step = 1 / 2.75f;
        return t switch
        {
            < step => steep * t * t,
            < 2 * step => Arc(t - 1.5f * step, 0.75f),
            < 2.5f * step => Arc(t - 2.25f * step, 0.9375f),
            _ => Arc(t - 2.625f * step, 0.984375f),
        };

        static float Arc(float t, float height) => steep * t * t + height;
    }
}
