namespace Qinglan;

static class SliderPercent
{
    /// <summary>Keeps a slider that was set to 0.53 from reading 52.</summary>
    const float RoundingError = 0.001f;

    /// <summary>Whole percents; the rest is cut off.</summary>
    public static uint Of(float value) => (uint)(value * 100 + RoundingError);
}
