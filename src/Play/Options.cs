using System.Globalization;
using System.Text;

namespace Play;

/// <summary>What the program is told on its command line. A new feature adds a line to the table.</summary>
sealed class Options
{
    static readonly Option[] all =
    [
        new("server", "HOST", "play on this server instead of in a small world of your own", (o, host) => o.Server = host),
        new("realm", "", "run only that small world, for --server to connect to", (o, _) => o.OnlyRealm = true),
        new("time", "HH:MM", "open that small world at this time of its day, such as 12:00", (o, text) => o.Start = Today(text)),
        new("window", "NAME", "show a window of the interface, such as ui_bag, with sample data", (o, name) => o.Show = () => WindowShow.Open(name)),
        new("figure", "PATH", "show one figure or effect", (o, path) => o.Show = () => FigureShow.Open(path, o.Clip)),
        new("clip", "NAME", "how the figure moves, such as wuxuan/woman/run", (o, name) => o.Clip = name),
        new("map", "NUMBER", "show the ground of a map; drag it to look around", (o, number) => o.Show = () => MapShow.Open(number)),
        new("picture", "FILE", "save what the window shows as PNG, and end", (o, file) => o.Picture = file),
        new("after", "SECONDS", "take the picture at this moment of the game (1)", (o, text) => o.After = Number(text)),
        new("tour", "FOLDER", "play through the game by itself, and keep a picture of each step there", (o, folder) => o.Tour = folder),
        new("size", "WIDTHxHEIGHT", "the window's size (1334x750)", (o, text) => (o.Width, o.Height) = Size(text)),
        new("data", "FOLDER", "keep accounts and settings there", (o, folder) => o.Data = folder),
        new("help", "", "list these options", (o, _) => o.Help = true),
    ];

    public string? Server { get; private set; }
    public bool OnlyRealm { get; private set; }
    public DateTime Start { get; private set; } = DateTime.UtcNow;
    /// <summary>Puts something else than the game on the stage.</summary>
    public Action? Show { get; private set; }
    public string? Clip { get; private set; }
    public string? Picture { get; private set; }
    public string? Tour { get; private set; }
    public float After { get; private set; } = 1;
    public int Width { get; private set; } = 1334;
    public int Height { get; private set; } = 750;
    public string? Data { get; private set; }
    public bool Help { get; private set; }

    /// <exception cref="Refusal">An option is unknown, or its value is missing or wrong.</exception>
    public static Options Read(string[] args)
    {
        var options = new Options();
        for (int i = 0; i < args.Length; i++)
        {
            var option = Array.Find(all, o => "--" + o.Name == args[i])
                ?? throw new Refusal($"There is no option {args[i]}; ./play --help lists all.");
            string value = "";
            if (option.Value.Length > 0)
                value = ++i < args.Length ? args[i] : throw new Refusal($"{args[i - 1]} needs a {option.Value}.");
            option.Set(options, value);
        }
        return options;
    }

    public static string HelpText()
    {
        var text = new StringBuilder("Usage: ./play [OPTION]...\n\n");
        int width = all.Max(o => o.Name.Length + o.Value.Length) + 3;
        foreach (var option in all) text.Append($"  --{$"{option.Name} {option.Value}".PadRight(width)}{option.Help}\n");
        return text.ToString();
    }

    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && number is >= 0 and < 3600
            ? number
            : throw new Refusal($"\"{text}\" is no number of seconds.");

    static DateTime Today(string text) =>
        DateTime.TryParseExact(text, "H:mm", CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal, out var time)
            ? time
            : throw new Refusal($"\"{text}\" is no time such as 12:00.");

    static (int Width, int Height) Size(string text)
    {
        string[] parts = text.Split('x');
        if (parts.Length == 2 && int.TryParse(parts[0], out int width) && int.TryParse(parts[1], out int height)
            && width is >= 320 and <= 8192 && height is >= 240 and <= 8192) return (width, height);
        throw new Refusal($"\"{text}\" is no size such as 1334x750.");
    }
}
