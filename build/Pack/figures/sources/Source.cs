/*
 * Reads things from a text file and answers questions about their values. Read makes a Source from
 * each line that starts a thing and passes further words, also those of indented lines, to Take.
 * Number, Colour and Choose interpret a value only when asked, so a wrong one is noticed there and
 * reported through Fault with file and line. With and Without return changed copies and leave
 * their sources as they were.
 */
using System.Globalization;
using SkiaSharp;

namespace Pack.Figures;

/// <summary>One thing of a text source: "kind name flag key=value …", continued on indented lines; # starts a comment.</summary>
sealed class Source(string file, int line, string kind, string name)
{
    /// <summary>
    /// A flag without "=" is stored with an empty text, so Has finds it.
    /// </summary>
    readonly Dictionary<string, string> values = [];

    public readonly string Kind = kind, Name = name, SourceFile = file;

    public bool Has(string key) => values.ContainsKey(key);

    public string Text(string key, string fallback = "") => values.GetValueOrDefault(key, fallback);

    /// <summary>
    /// The fallback stands in only for a missing key; a value that cannot be read, even an empty
    /// one, throws. The invariant culture reads 0.5 alike on every machine.
    /// </summary>
    public float Number(string key, float fallback) => !values.TryGetValue(key, out string? text) ? fallback
        : float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number
        : throw Fault($"{key} needs a number, not \"{text}\"");

    /// <summary>
    /// The fallback is parsed even if the key is there, so it must be a valid colour.
    /// </summary>
    public SKColor Colour(string key, string fallback) => Colour(key, SKColor.Parse(fallback));

    public SKColor Colour(string key, SKColor fallback) => !values.TryGetValue(key, out string? text) ? fallback
        : SKColor.TryParse(text, out var colour) ? colour
        : throw Fault($"{key} needs a colour such as F0C35A, not \"{text}\"");

    /// <summary>Runs the action of each word that the key has: "belt=buckle+tails" runs two. Without the key, nothing is made.</summary>
    public void Choose(string key, params (string Word, Action Make)[] kinds)
    {
        if (!Has(key)) return;
        foreach (string word in Text(key).Split('+'))
        {
            var kind = kinds.FirstOrDefault(k => k.Word == word);
            // An unknown word finds the default tuple, whose Make is null. A bare flag gives one
            // empty word and ends here too, unless that word is offered. Words before the unknown
            // one have already run.
            if (kind.Make is null)
                throw Fault($"{key}={word} is unknown; there are {string.Join(", ", kinds.Select(k => k.Word))}");
            kind.Make();
        }
    }

    /// <summary>
    /// Only creates the exception; the caller throws it. The line is the one on which the thing
    /// begins, even if the value stands on a later one.
    /// </summary>
    public SourceException Fault(string fault) => new(SourceFile, line, $"{Name}: {fault}");

    /// <summary>A copy of this source, in which the values of another replace its own.</summary>
    public Source With(Source other)
    {
        var copy = new Source(SourceFile, line, Kind, Name);
        // The other's values come last and so win where both have a key.
        foreach (var (key, value) in values.Concat(other.values)) copy.values[key] = value;
        return copy;
    }

    public Source Without(string key)
    {
        var copy = With(this);
        copy.values.Remove(key);
        return copy;
    }

    public static List<Source> Read(string file)
    {
        var all = new List<Source>();
        int number = 0;
        foreach (string text in File.ReadLines(file))
        {
            number++;
            string[] words = text.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            // An indented line belongs to the thing before it; if there is none yet, it is read as
            // the start of one.
            if (char.IsWhiteSpace(text[0]) && all.Count > 0) all[^1].Take(words);
            else if (words.Length < 2) throw new SourceException(file, number, "a kind and a name are needed");
            else
            {
                all.Add(new(file, number, words[0], words[1]));
                all[^1].Take(words[2..]);
            }
        }
        return all;
    }

    void Take(string[] words)
    {
        foreach (string word in words)
        {
            // Splits at the first "=" only, so a=b=c gives a the value b=c. A key that is repeated
            // keeps its last value.
            string[] pair = word.Split('=', 2);
            values[pair[0]] = pair.Length > 1 ? pair[1] : "";
        }
    }
}
