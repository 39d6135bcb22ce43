/*
 * Splits one line of a layout file into words, options and places, and hands them out converted
 * and checked. Read yields the lines one at a time, so a malformed line is only reported when the
 * caller reaches it. Options are remembered as they are asked for, which lets CheckOptions find
 * the ones that nobody wanted.
 */
using System.Globalization;

namespace Pack.Maps;

/// <summary>A line of a layout: words, options (`size=1.2`) and places (`7.5,8`, in tiles from the lower left
/// corner).</summary>
sealed class LayoutLine
{
    readonly string file;
    readonly int number;
    readonly List<string> words = [];
    readonly Dictionary<string, string> options = [];
    /// <summary>
    /// Names of all options asked for so far, whether the line has them or not.
    /// </summary>
    readonly HashSet<string> asked = [];

    LayoutLine(string file, int number, string text)
    {
        (this.file, this.number) = (file, number);
        // Place may throw a Fault, which needs file and number, so those are set first. The test
        // for '=' precedes the one for a comma, and an option given twice keeps its last value.
        foreach (string part in text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
            if (part.Split('=') is [var name, var value]) options[name] = value;
            else if (part.Contains(',')) Places.Add(Place(part));
            else words.Add(part);
    }

    public static IEnumerable<LayoutLine> Read(string file)
    {
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            // Blank lines and comments count too, so that faults name the line as an editor shows
            // it.
            number++;
            string text = line.Split('#')[0];
            if (!string.IsNullOrWhiteSpace(text)) yield return new(file, number, text);
        }
    }

    /// <summary>The places that this line names, on the ground plane.</summary>
    public List<Vector2> Places { get; } = [];

    public string Verb => words.Count > 0 ? words[0] : throw Fault("a line starts with a word");

    /// <summary>
    /// Index 0 is the verb, so arguments start at 1.
    /// </summary>
    public string Word(int index, string what) =>
        index < words.Count ? words[index] : throw Fault($"{what} is missing");

    public int Whole(int index, string what) =>
        int.TryParse(Word(index, what), out int value) ? value
        : throw Fault($"{what} must be a whole number, not '{words[index]}'");

    public float Number(string option, float fallback) => Text(option) is { } text ? Number(text) : fallback;

    /// <summary>
    /// Null means that the option is absent; an unreadable value is a fault instead.
    /// </summary>
    public int? Whole(string option) => Text(option) is not { } text ? null
        : int.TryParse(text, out int value) ? value : throw Fault($"{option} must be a whole number, not '{text}'");

    public string? Text(string option)
    {
        asked.Add(option);
        return options.GetValueOrDefault(option);
    }

    /// <summary>The places of this line, which must be at least so many: closed lines, such as shores, need three.</summary>
    public Vector2[] Line(int least) =>
        Places.Count >= least ? [.. Places] : throw Fault($"{Verb} needs at least {least} places such as 7.5,8");

    /// <summary>
    /// Call this only after the line has been handled, since an option not yet asked for counts as
    /// unknown.
    /// </summary>
    public void CheckOptions()
    {
        string[] unknown = [.. options.Keys.Where(name => !asked.Contains(name))];
        if (unknown.Length > 0)
            throw Fault($"{Verb} has no option '{unknown[0]}'; it takes: {string.Join(", ", asked.Order())}");
    }

    public SourceException Fault(string fault) => new(file, number, fault);

    /// <summary>
    /// One tile up the map is 2 on the ground plane, so `7.5,8` becomes (7.5, 16).
    /// </summary>
    Vector2 Place(string text) => text.Split(',') is [var x, var up] ? new(Number(x), Number(up) * 2)
        : throw Fault($"'{text}' is no place");

    /// <summary>
    /// The invariant culture keeps the point as decimal sign, whatever the machine's settings.
    /// </summary>
    float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value
        : throw Fault($"'{text}' is no number");
}
