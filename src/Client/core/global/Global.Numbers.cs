using System.Globalization;

namespace Qinglan;

// Helpers for bits and colours.
sealed partial class Global
{
    public static int NumberCount(uint v) => BitOperations.PopCount(v);
    public static int NumberCount2(uint v) => BitOperations.PopCount(v);

    /// <summary>The value of each set bit, from the lowest to the highest, followed by a 0.</summary>
    public static List<uint> NumberCount3(uint v)
    {
        var bits = new List<uint>();
        for (; v != 0; v &= v - 1) bits.Add(v & ~(v - 1));
        bits.Add(0);
        return bits;
    }

    /// <summary>Hue in degrees, saturation and value.</summary>
    public static Vector3 RGBToHSV(int r, int g, int b)
    {
        float red = r / 255f, green = g / 255f, blue = b / 255f;
        float min = Math.Min(red, Math.Min(green, blue)), max = Math.Max(red, Math.Max(green, blue));
        if (min == max) return new(0, 0, max);
        var (difference, sector) = min == red ? (green - blue, 3) : min == blue ? (red - green, 1) : (blue - red, 5);
        return new(60 * (sector - difference / (max - min)), (max - min) / max, max);
    }

    /// <summary>Reads a colour in the form RRGGBB or RRGGBBAA. A text of any other length gives black.</summary>
    public static Color HexNumberToColor(string text)
    {
        if (text.Length is not (6 or 8)) return new(0, 0, 0);
        return new(Part(0), Part(2), Part(4), text.Length == 8 ? Part(6) : 1);

        float Part(int at) => byte.Parse(text.AsSpan(at, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture) / 255f;
    }
}
