namespace Engine;

public static class Ease
{
    public static Func<float, float> Linear { get => throw null!; }
    public static Func<float, float> In { get => throw null!; }
    public static Func<float, float> Out { get => throw null!; }
    public static Func<float, float> InOut { get => throw null!; }
    public static Func<float, float> BounceIn { get => throw null!; }
    public static Func<float, float> BounceOut { get => throw null!; }
}
