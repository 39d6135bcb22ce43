namespace Showcase;

/// <summary>What is decided by whoever runs a sample or a chapter, and not by it.</summary>
sealed record Setup
{
    /// <summary>In a real window; else nothing is drawn.</summary>
    public bool Window { get; init; }
    public int Width { get; init; } = 1334;
    public int Height { get; init; } = 750;
    /// <summary>Goes before the role's own date.</summary>
    public DateTime? Date { get; init; }
    /// <summary>True makes every role rich; false leaves it no money, and only the items that it names.</summary>
    public bool? Rich { get; init; }
    /// <summary>Complaints fail nothing, and what nobody uses is freed as in the real game: a person plays, or speed and memory are measured.</summary>
    public bool Lenient { get; init; }
    /// <summary>The world of another game, to be joined; else it gets one of its own.</summary>
    public Realm.Server? Realm { get; init; }
    /// <summary>Puts something between the client and the realm.</summary>
    public Func<Link, Link>? GameLink { get; init; }
    /// <summary>Comes between the role's first entry and what the sample does then.</summary>
    public Action<Playing>? AfterEntry { get; init; }
    /// <summary>The way in must end with these words, and nothing comes after it.</summary>
    public string? Refusal { get; init; }
    /// <summary>Seconds of a frame. Long games are played in longer ones.</summary>
    public float Frame { get; init; } = 1 / 30f;
    /// <summary>Plays so many seconds of the client; whoever measures it stands in between.</summary>
    public Action<Host, float> PlayFrame { get; init; } = static (host, seconds) => host.Step(seconds);
    /// <summary>Where the picture with these words is kept.</summary>
    public Func<string, string>? PictureFile { get; init; }
}
