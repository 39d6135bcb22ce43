namespace Pack.Maps;

/// <summary>One map as its layout text tells it. Places are on the ground plane: x right, y away, so one tile up the
/// map is 2 (the viewer looks down at a slant).</summary>
sealed class Layout
{
    /// <summary>The map's number, by which its tiles, its grid and its picture are named.</summary>
    public int Number { get; set; }

    /// <summary>The width of the map in tiles, which is also its height.</summary>
    public int Size { get; set; }
    public int Seed { get; set; }
    public Mood Mood { get; set; } = Mood.Day;
    public List<Area> Areas { get; } = [];
    public List<Disc> Discs { get; } = [];

    /// <summary>Discs that stay free of scattered props.</summary>
    public List<Disc> Kept { get; } = [];
    public List<PropAt> Singles { get; } = [];
    public List<Row> Rows { get; } = [];
    public List<Fill> Fills { get; } = [];
}

/// <summary>What covers the ground.</summary>
enum Cover
{
    Water,
    Canal,
    Path,
    Paving,
    Cliff,

    /// <summary>Open space within a cliff: the halls of a cave.</summary>
    Hollow,

    /// <summary>Room to fight in: it looks like the ground around, but nothing is scattered that blocks or hides it.</summary>
    Glade,
}

/// <summary>A band along a line, or what lies within a closed line.</summary>
sealed record Area(Cover Cover, Vector2[] Line, bool Closed, float HalfWidth);

readonly record struct Disc(Vector2 At, float Radius);

/// <summary>One prop at a place. Kind chooses one of its variations; without a kind, chance decides.</summary>
sealed record PropAt(Prop Prop, Vector2 At, float Turn, float Size, int? Kind, float Up);

/// <summary>The same prop again and again along a line. Each is turned in the line's direction.</summary>
sealed record Row(Prop Prop, Vector2[] Line, float Step, bool Fit, int? Kind, float Up, float Size, float Turn);

/// <summary>Props scattered where the ground suits them.</summary>
sealed record Fill(Prop Prop, int Count, Suits Suits, float Gap, Vector2 Low, Vector2 High, int? Kind);
