using System.Globalization;

namespace Engine;

/// <summary>Red, green, blue and alpha from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    public static Color Bytes(int r, int g, int b, int a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>Reads a colour that is written as "rrggbb" or "rrggbbaa".</summary>
    /// <exception cref="FormatException">The text has another form.</exception>
    public static Color Hex(string rrggbbaa)
    {
        if (rrggbbaa.Length is not (6 or 8)
            || !uint.TryParse(rrggbbaa, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint bits))
            throw new FormatException($"\"{rrggbbaa}\" is not a colour of the form rrggbb or rrggbbaa");
        if (rrggbbaa.Length == 6) bits = bits << 8 | 255;
        return Bytes((int)(bits >> 24), (int)(bits >> 16 & 255), (int)(bits >> 8 & 255), (int)(bits & 255));
    }

    internal Vector4 Vector => new(R, G, B, A);
    internal Color Faded(float alpha) => this with { A = A * alpha };
}
