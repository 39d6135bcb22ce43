namespace Engine;

public static class Layers
{
    public static string[] Names { get => throw null!; set { } }
    public static int Of(string name) => throw null!;
    public static int Mask(params ReadOnlySpan<string> names) => throw null!;
}
