/*
 * Holds one line of an effect, sorted so that sounds can ask for options by name. The constructor
 * puts each value under the option before it; the other members look there and read numbers only
 * when asked, with the caller's dice. A missing value gives the fallback, an unreadable one a
 * fault with file and line.
 */
namespace Pack.Sounds;

/// <summary>One line of an effect: its kind, values, and options that begin with a word.</summary>
sealed class Layer
{
    readonly string file;
    readonly int line;
    readonly Dictionary<string, string[]> options = [];

    public Layer(string file, int line, string kind, IEnumerable<string> words)
    {
        (this.file, this.line, Kind) = (file, line, kind);
        // Values before the first option go under this key: "610 1120 decay .24" puts 610 and 1120
        // here and .24 under "decay". An option named twice keeps only its last values.
        string option = "";
        foreach (string word in words)
            if (char.IsAsciiLetter(word[0])) options[option = word] = [];
            else options[option] = [.. options.GetValueOrDefault(option) ?? [], word];
    }

    public string Kind { get; }

    /// <summary>The values right after the kind.</summary>
    public string[] Values => Words("");
    public IEnumerable<string> Options => options.Keys;

    public bool Has(string option) => options.ContainsKey(option);
    public string[] Words(string option) => options.GetValueOrDefault(option) ?? [];

    public Value Value(string option, string fallback, Dice dice, int index = 0)
    {
        string[] words = Words(option);
        return Read(index < words.Length ? words[index] : fallback, dice);
    }

    /// <summary>
    /// A glide counts with its start: "300&gt;900" gives 300.
    /// </summary>
    public double Number(string option, double fallback, Dice dice, int index = 0) =>
        index < Words(option).Length ? Value(option, "", dice, index).At(0) : fallback;

    public Value Read(string word, Dice dice) => Sounds.Value.Read(word, dice) ?? throw Fault($"\"{word}\" should be a number");

    public SourceException Fault(string fault) => new(file, line, fault);
}
