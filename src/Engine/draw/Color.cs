namespace Engine;

public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color Bytes(int r, int g, int b, int a = 255) => throw null!;
    public static Color Hex(string rrggbbaa) => throw null!;
}
