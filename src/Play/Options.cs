/*
 * Turns the command line into one object of settings. Read looks up each argument in the table by
 * name and hands the value behind it to the entry's Set action, which stores it, where needed
 * after a check by Number, Level, Moment or Size. HelpText prints the same table, so parsing and
 * help cannot drift apart in their names. Input that does not fit ends reading with a Refusal.
 */
using System.Globalization;
using System.Text;

namespace Play;

/// <summary>What the program is told on its command line. A new feature adds a line to the table.</summary>
sealed class Options
{
    /// <summary>
    /// The order here is the order in the help. An empty second field means that the option takes
    /// no value, so Read does not consume the next argument. The actions that set Show only store a
    /// delegate: o.Clip is read when it runs, so --clip may stand before or behind --figure.
    /// </summary>
    static readonly Option[] all =
    [
        new("server", "HOST", "play on this server instead of in a small world of your own", (o, host) => o.Server = host),
        new("realm", "", "run only that small world, for --server to connect to", (o, _) => o.OnlyRealm = true),
        new("role", "LEVEL", "play a well-equipped role of this level in a world that is thrown away", (o, text) => o.Role = Level(text)),
        new("date", "DATE", "open the small world at this time, such as \"2027-01-02 19:55\" or 12:00", (o, text) => o.Date = Moment(text)),
        new("window", "NAME", "play the sample of a window, such as ui_bag", (o, name) => o.Window = name),
        new("windows", "FOLDER", "keep pictures of the samples of all windows there", (o, folder) => o.Windows = folder),
        new("layout", "NAME", "show a window's bare layout, without the game", (o, name) => o.Show = () => LayoutShow.Open(name)),
        new("figure", "PATH", "show one figure or effect", (o, path) => o.Show = () => FigureShow.Open(path, o.Clip)),
        new("clip", "NAME", "how the figure moves, such as wuxuan/woman/run", (o, name) => o.Clip = name),
        new("map", "NUMBER", "show the ground of a map; drag it to look around", (o, number) => o.Show = () => MapShow.Open(number)),
        new("picture", "FILE", "save what the window shows as PNG, and end", (o, file) => o.Picture = file),
        new("after", "SECONDS", "take the picture at this moment of the game (1)", (o, text) => o.After = Number(text)),
        new("tour", "FOLDER", "play through the game by itself, and keep a picture of each step there", (o, folder) => o.Tour = folder),
        new("chapter", "NAME", "play only this chapter of the tour", (o, name) => o.Chapter = name),
        new("feature", "NAME", "play only the samples or chapters of this feature, such as items", (o, name) => o.Feature = name),
        new("size", "WIDTHxHEIGHT", "the window's size (as last time; at first 1334x750)", (o, text) => o.size = Size(text)),
        new("data", "FOLDER", "keep accounts and settings there", (o, folder) => o.Data = folder),
        new("verbose", "", "print the whole log, not only warnings and errors", (o, _) => o.Verbose = true),
        new("help", "", "list these options", (o, _) => o.Help = true),
    ];

    (int Width, int Height)? size;

    public string? Server { get; private set; }
    public bool OnlyRealm { get; private set; }
    public DateTime? Date { get; private set; }
    /// <summary>
    /// Without --date, each call reads the clock anew and gives UTC; with it, the value is fixed
    /// and of local kind.
    /// </summary>
    public DateTime Start => Date ?? DateTime.UtcNow;
    public int? Role { get; private set; }
    public string? Window { get; private set; }
    public string? Windows { get; private set; }
    public string? Chapter { get; private set; }
    public string? Feature { get; private set; }
    /// <summary>Shows something else in place of the game, such as a single figure; null if the game is played.</summary>
    public Action? Show { get; private set; }
    public string? Clip { get; private set; }
    public string? Picture { get; private set; }
    public string? Tour { get; private set; }
    /// <summary>
    /// From 0 up to, but not including, 3600. The default also stands in the help for --after.
    /// </summary>
    public float After { get; private set; } = 1;
    /// <summary>
    /// Both sides come from one nullable pair, so they are either both named or both defaults. The
    /// help for --size repeats the default numbers.
    /// </summary>
    public int Width => size?.Width ?? 1334;
    public int Height => size?.Height ?? 750;
    /// <summary>Whether the window opens as the player left it: only if the game is played, and no size is named.</summary>
    public bool RemembersWindow => size is null && Picture is null && Show is null;
    public bool Verbose { get; private set; }
    public string? Data { get; private set; }
    /// <summary>
    /// Only noted while reading: a wrong option behind --help is still refused.
    /// </summary>
    public bool Help { get; private set; }

    /// <exception cref="Refusal">An option is unknown, or its value is missing or wrong.</exception>
    public static Options Read(string[] args)
    {
        var options = new Options();
        for (int i = 0; i < args.Length; i++)
        {
            // The match is exact, so --Size or --size=800x600 is unknown.
            var option = Array.Find(all, o => "--" + o.Name == args[i])
                ?? throw new Refusal($"There is no option {args[i]}; ./play --help lists all.");
            string value = "";
            // Stepping i here keeps the loop from taking the value for an option; in the refusal,
            // args[i - 1] is therefore the option itself. A value may begin with dashes.
            if (option.Value.Length > 0)
                value = ++i < args.Length && args[i] != "" ? args[i] : throw new Refusal($"{args[i - 1]} needs a {option.Value}.");
            // An option given twice keeps its last value.
            option.Set(options, value);
        }
        // Checked after the loop, so that the order of the options does not matter.
        if (options.Server is not null && (options.Date is not null || ShowcasePlayer.IsAskedFor(options)))
            throw new Refusal("--role, --date, --window, --windows and --tour play in a world of their own: leave out --server.");
        return options;
    }

    public static string HelpText()
    {
        var text = new StringBuilder("Usage: ./play [OPTION]...\n\n");
        // One of the 3 is the space between name and value. "size WIDTHxHEIGHT" has 17 characters
        // and is padded to 19, which leaves two before the help.
        int width = all.Max(o => o.Name.Length + o.Value.Length) + 3;
        foreach (var option in all) text.Append($"  --{$"{option.Name} {option.Value}".PadRight(width)}{option.Help}\n");
        return text.ToString();
    }

    /// <summary>
    /// The invariant culture reads 1.5 alike on every system. NaN fails the range check.
    /// </summary>
    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && number is >= 0 and < 3600
            ? number
            : throw new Refusal($"\"{text}\" is no number of seconds.");

    static int Level(string text) =>
        int.TryParse(text, out int level) && level > 0 ? level : throw new Refusal($"\"{text}\" is no level.");

    /// <summary>
    /// A time alone, such as 12:00, falls on today's date.
    /// </summary>
    static DateTime Moment(string text) =>
        DateTime.TryParseExact(text, ["yyyy-MM-dd H:mm", "H:mm"], CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal, out var time)
            ? time
            : throw new Refusal($"\"{text}\" is no time such as \"2027-01-02 19:55\" or 12:00.");

    static (int Width, int Height) Size(string text)
    {
        // Only a small x separates the sides; both limits of each range are allowed.
        string[] parts = text.Split('x');
        if (parts.Length == 2 && int.TryParse(parts[0], out int width) && int.TryParse(parts[1], out int height)
            && width is >= 320 and <= 8192 && height is >= 240 and <= 8192) return (width, height);
        throw new Refusal($"\"{text}\" is no size such as 1334x750.");
    }
}
