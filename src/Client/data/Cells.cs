using System.Globalization;

namespace Qinglan;

/// <summary>Reads the texts of table cells. What doesn't parse throws. In most tables the loader then drops the rest of the row.</summary>
static class Cells
{
    public static int Int(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
    public static bool TryInt(string text, out int value) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
    public static uint UInt(string text) => uint.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
    public static byte Byte(string text) => byte.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
    public static long Long(string text) => long.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
    public static float Float(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    /// <summary>Converts milliseconds to seconds.</summary>
    public static float Seconds(string text) => Float(text) / 1000;

    /// <summary>Any number but 0 means yes.</summary>
    public static bool Flag(string text) => Int(text) != 0;

    static readonly Dictionary<Type, Func<string, object>> parsers = new()
    {
        [typeof(string)] = static text => text,
        [typeof(int)] = static text => Int(text),
        [typeof(uint)] = static text => UInt(text),
        [typeof(byte)] = static text => Byte(text),
        [typeof(long)] = static text => Long(text),
        [typeof(float)] = static text => Float(text),
        [typeof(bool)] = static text => Flag(text),
        [typeof(Vector3)] = static text => Vector(text),
    };

    /// <summary>Finds the parser for a type. Null for a type that can be written in several ways, such as a list.</summary>
    public static Func<string, object>? ParserOf(Type type) =>
        type.IsEnum ? text => Enum.ToObject(type, Int(text)) : parsers.GetValueOrDefault(type);

    public static string[] Texts(string text, char separator = ',') => text.Split(separator);

    /// <summary>Parses all pieces as numbers; an empty piece throws.</summary>
    public static int[] Ints(string text, char separator = ',') => Array.ConvertAll(text.Split(separator), Int);
    public static float[] Floats(string text, char separator = ',') => Array.ConvertAll(text.Split(separator), Float);

    /// <summary>Reads two numbers from "a,b" and ignores further pieces. The first is stored even if the second can't be parsed.</summary>
    public static void TwoInts(string text, ref int first, ref int second, char separator = ',')
    {
        string[] pieces = text.Split(separator);
        first = Int(pieces[0]);
        second = Int(pieces[1]);
    }

    public static void TwoUInts(string text, ref uint first, ref uint second)
    {
        string[] pieces = text.Split(',');
        first = UInt(pieces[0]);
        second = UInt(pieces[1]);
    }

    /// <summary>Reads a vector from "x,y,z" and ignores further pieces.</summary>
    public static Vector3 Vector(string text)
    {
        string[] pieces = text.Split(',');
        return new(Float(pieces[0]), Float(pieces[1]), Float(pieces[2]));
    }

    /// <summary>Reads "x,z" as a cell of the path grid, and gives the middle of that cell.</summary>
    public static Vector3 CellCenter(string text)
    {
        string[] pieces = text.Split(',');
        return PathGrid.Center(Int(pieces[0]), Int(pieces[1]));
    }

    /// <summary>Appends the numbers one by one, so that those before a faulty piece stay in the list.</summary>
    public static void AddInts(List<int> list, string text, char separator = ',')
    {
        foreach (string piece in text.Split(separator)) list.Add(Int(piece));
    }

    /// <summary>Puts the numbers into an array from its start; throws if there are more numbers than the array has places.</summary>
    public static void FillInts(int[] array, string text)
    {
        int i = 0;
        foreach (string piece in text.Split(',')) array[i++] = Int(piece);
    }

    /// <summary>Fills a whole array with numbers. Further pieces are ignored; too few pieces throw.</summary>
    public static void TakeInts(int[] array, string text)
    {
        string[] pieces = text.Split(',');
        for (int i = 0; i < array.Length; i++) array[i] = Int(pieces[i]);
    }

    /// <summary>Splits "a,b,c,d" over two arrays: a and c into the first one, b and d into the second one.</summary>
    public static void FillPairs(int[] firsts, int[] seconds, string text)
    {
        string[] pieces = text.Split(',');
        for (int i = 0; i < pieces.Length; i++) (i % 2 == 0 ? firsts : seconds)[i / 2] = Int(pieces[i]);
    }

    /// <summary>Takes "a,b,c,d" as the pairs (a, b) and (c, d); an unpaired last piece throws.</summary>
    public static void EachPair(string text, Action<string, string> take)
    {
        string[] pieces = text.Split(',');
        for (int i = 0; i < pieces.Length; i += 2) take(pieces[i], pieces[i + 1]);
    }

    /// <summary>Splits a column name whose last character is its only digit, such as "eventTime1", into the text before the digit and the digit. Null
    /// if the name has no digit or several.</summary>
    public static (string Prefix, int Number)? Numbered(string name)
    {
        int at = name.AsSpan().IndexOfAnyInRange('0', '9');
        if (at < 0 || name.AsSpan(at + 1).ContainsAnyInRange('0', '9')) return null;
        if (at < name.Length - 1) throw new FormatException($"the digit of \"{name}\" must be its last character");
        return (name[..at], name[at] - '0');
    }

    /// <summary>Reads "id,value" and ignores further pieces.</summary>
    public static IdStruct Pair(string text)
    {
        var pair = new IdStruct();
        TwoInts(text, ref pair.Id, ref pair.Value);
        return pair;
    }

    /// <summary>Appends the items of "item,count,item,count".</summary>
    public static void AddItems(List<IdStruct> list, string text) =>
        EachPair(text, (id, count) => list.Add(new(Int(id), Int(count))));

    /// <summary>Appends the fighting attributes of "attribute,amount,attribute,amount".</summary>
    public static void AddAttributes(List<AttributeValue> list, string text) =>
        EachPair(text, (type, amount) => list.Add(new((eFighintPropertyCate)Int(type), Int(amount))));

    /// <summary>Appends the awards of "item,count|item,count".</summary>
    public static void AddAwards(List<ItemInfo> list, string text)
    {
        foreach (string award in text.Split('|')) list.Add(Item(award.Split(','), 0, false));
    }

    /// <summary>Appends the awards of "item,count,bound|item,count,bound".</summary>
    public static void AddBoundAwards(List<ItemInfo> list, string text)
    {
        foreach (string award in text.Split('|')) list.Add(Item(award.Split(','), 0, true));
    }

    /// <summary>Appends the items of "item,count,bound,item,count,bound".</summary>
    public static void AddBoundItems(List<ItemInfo> list, string text)
    {
        string[] pieces = text.Split(',');
        for (int i = 0; i < pieces.Length; i += 3) list.Add(Item(pieces, i, true));
    }

    static ItemInfo Item(string[] pieces, int at, bool bound) =>
        new(UInt(pieces[at]), 0, UInt(pieces[at + 1]), bound ? Byte(pieces[at + 2]) : (byte)0);
}
