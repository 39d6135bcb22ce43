/*
 * Reads a formula from left to right and computes it on the way, without building a tree. Sum
 * calls Product, Product calls Power and Power calls Term, so the deeper method binds tighter;
 * Term returns to Sum for whatever stands in brackets. They share the unread text in rest, which
 * Take and Word shorten, so the order of calls is the order of reading. Bad input ends in a
 * FormatException.
 */
using System.Globalization;

namespace Pack.Tables;

/// <summary>Works out formulas such as <c>80 + 12 * level ^ 1.5</c>.</summary>
ref struct Formula
{
    readonly Func<string, string> variable;
    ReadOnlySpan<char> rest;

    Formula(string text, Func<string, string> variable)
    {
        rest = text;
        this.variable = variable;
    }

    /// <param name="variable">Gives the text of a variable, or throws if there is none.</param>
    public static double Value(string text, Func<string, string> variable)
    {
        var formula = new Formula(text, variable);
        double value = formula.Sum();
        // Sum stops at the first sign it can't use, so leftovers such as the 3 in "2 3" must be
        // refused here.
        return formula.rest.Trim().IsEmpty ? value : throw new FormatException($"what does \"{formula.rest.ToString()}\" mean in \"{text}\"?");
    }

    double Sum()
    {
        double value = Product();
        while (true)
            if (Take('+')) value += Product();
            else if (Take('-')) value -= Product();
            else return value;
    }

    /// <summary>
    /// Works from the left, so 12 / 2 * 3 is 18. Dividing by zero throws nothing but gives infinity
    /// or NaN.
    /// </summary>
    double Product()
    {
        double value = Power();
        while (true)
            if (Take('*')) value *= Power();
            else if (Take('/')) value /= Power();
            else if (Take('%')) value %= Power();
            else return value;
    }

    double Power()
    {
        double value = Term();
        // Calling itself for the exponent groups from the right: 2 ^ 3 ^ 2 is 2 ^ 9, or 512.
        return Take('^') ? Math.Pow(value, Power()) : value;
    }

    double Term()
    {
        // Taking a whole power makes -2 ^ 2 equal -4, and still allows 2 ^ -1.
        if (Take('-')) return -Power();
        if (Take('(')) return Closed(Sum());
        string word = Word();
        // Here the variable's text is a list, and the picked entry must itself be a number.
        if (Take('[')) return Number(Picked(variable(word), Closed(Sum(), ']')));
        if (!Take('(')) return Number(char.IsAsciiDigit(word[0]) ? word : variable(word));
        double value = Sum();
        // The second value of min and max is read inside the switch, before Closed looks for the
        // bracket.
        return Closed(word switch
        {
            "floor" => Math.Floor(value),
            "round" => Math.Round(value, MidpointRounding.AwayFromZero),
            "neat" => Neat(value),
            "min" => Math.Min(value, Next()),
            "max" => Math.Max(value, Next()),
            _ => throw new FormatException($"there is no function {word}; there are floor, round, neat, min and max"),
        });
    }

    /// <summary>Rounds a value to two digits followed by zeros, as people would choose a price.</summary>
    static double Neat(double value)
    {
        // 1234 has the unit 100 and becomes 1200; below 100 the unit stays 1, so 7.6 becomes 8.
        // The inner Max keeps zero out of the logarithm.
        double unit = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(Math.Max(1, Math.Abs(value)))) - 1));
        return Math.Round(value / unit, MidpointRounding.AwayFromZero) * unit;
    }

    double Next() => Take(',') ? Sum() : throw new FormatException("a second value is missing");
    double Closed(double value, char sign = ')') => Take(sign) ? value : throw new FormatException($"a {sign} is missing");

    /// <summary>Picks one of several values with commas between them, counted from 0.</summary>
    public static string Picked(string list, double index)
    {
        string[] values = list.Split(',');
        // The index is cut, not rounded: 1.9 picks entry 1. Checking before the cast refuses -0.5,
        // which would otherwise become 0.
        return index >= 0 && index < values.Length ? values[(int)index] : throw new FormatException($"\"{list}\" has no value {index}");
    }

    static double Number(string text) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value)
        ? value : throw new FormatException($"\"{text}\" is no number");

    string Word()
    {
        rest = rest.TrimStart();
        int length = 0;
        while (length < rest.Length && (char.IsLetterOrDigit(rest[length]) || rest[length] is '.' or '_')) length++;
        if (length == 0) throw new FormatException($"a number or a name is missing before \"{rest.ToString()}\"");
        string word = rest[..length].ToString();
        rest = rest[length..];
        return word;
    }

    bool Take(char sign)
    {
        // Trims a copy, so a failed attempt leaves rest untouched for the next sign to be tried.
        var text = rest.TrimStart();
        if (text.IsEmpty || text[0] != sign) return false;
        rest = text[1..];
        return true;
    }
}
