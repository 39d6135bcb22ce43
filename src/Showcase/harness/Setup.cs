namespace Showcase;

/// <summary>The conditions under which a sample or a chapter is played, chosen by its caller.</summary>
sealed record Setup
{
    /// <summary>Whether the game opens a real window. If not, nothing is drawn.</summary>
    public bool Window { get; init; }
    public int Width { get; init; } = 1334;
    public int Height { get; init; } = 750;
    /// <summary>The realm's time at the start. Replaces the date of the prepared role.</summary>
    public DateTime? Date { get; init; }
    /// <summary>True makes every role rich. False takes away its money, and all items but those that the role names.</summary>
    public bool? Rich { get; init; }
    /// <summary>Complaints don't fail the game, and unused files are unloaded as in the real game. For a person who plays, and for measurements of
    /// speed and memory.</summary>
    public bool Lenient { get; init; }
    /// <summary>The realm of another game that this client joins. By default it gets a realm of its own.</summary>
    public Realm.Server? Realm { get; init; }
    /// <summary>Wraps the client's connection to the realm, for instance to delay it.</summary>
    public Func<Link, Link>? GameLink { get; init; }
    /// <summary>Called after the role has entered the world for the first time, before the next step of the sample.</summary>
    public Action<Playing>? AfterEntry { get; init; }
    /// <summary>The words with which the script must be refused. Nothing is played after the refusal.</summary>
    public string? Refusal { get; init; }
    /// <summary>The length of a frame in seconds. Long games are played in longer frames.</summary>
    public float Frame { get; init; } = 1 / 30f;
    /// <summary>Advances the client by this number of seconds. Measurements replace it by a function of their own.</summary>
    public Action<Host, float> PlayFrame { get; init; } = static (host, seconds) => host.Step(seconds);
    /// <summary>Returns the file for the picture with these words.</summary>
    public Func<string, string>? PictureFile { get; init; }
}
