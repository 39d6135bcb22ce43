namespace Qinglan;

static class SliderPercent
{
    /// <summary>Makes sure that a slider at 0.53 does not give 52 per cent.</summary>
    const float RoundingError = 0.001f;

    /// <summary>The value of a slider in per cent, rounded down.</summary>
    public static uint Of(float value) => (uint)(value * 100 + RoundingError);
}
