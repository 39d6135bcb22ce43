using System.Globalization;

namespace Realm;

/// <summary>Turns the text of a table's cell into a value. Throws a <see cref="FormatException"/> or an <see cref="OverflowException"/> if that is
/// impossible.</summary>
static class Cells
{
    public static object Parse(string text, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return Parse(text, typeof(int)) is not 0;
        if (type.IsEnum) return Enum.ToObject(type, Parse(text, typeof(long)));
        if (type == typeof(GridCell))
            return Parse(text, typeof(double[])) is double[] and [var x, .., var z] ? new GridCell((int)x, (int)z) : throw new FormatException();
        if (type == typeof(Goods)) return ParseGoods(text) is [var one] ? one : throw new FormatException();
        if (type == typeof(Goods[])) return ParseGoods(text);
        if (type.GetElementType() is not { } element) return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        // In an array of arrays, "|" separates the inner arrays from each other.
        return ArrayOf(element, [.. Split(text, element.IsArray ? ['|', ';'] : [',', '|', ';']).Select(piece => Parse(piece, element))]);
    }

    /// <summary>Makes an array of this element type. A null among the values becomes the type's default value.</summary>
    public static Array ArrayOf(Type element, object?[] values)
    {
        var array = Array.CreateInstance(element, values.Length);
        for (int i = 0; i < values.Length; i++) array.SetValue(values[i], i);
        return array;
    }

    static Goods[] ParseGoods(string text) =>
        [.. ((uint[])Parse(text, typeof(uint[]))).Chunk(2)
            .Where(pair => pair[0] != 0)
            .Select(pair => pair is [var item, var count] ? new Goods(item, checked((int)count)) : throw new FormatException())];

    static string[] Split(string text, char[] separators) =>
        text.Split(separators, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}

/// <summary>A cell of a map, written "x,z" or "x,height,z".</summary>
readonly record struct GridCell(int X, int Z);
