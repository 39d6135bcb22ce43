namespace Rules;

/// <summary>The shape of the ground that a skill hits.</summary>
public enum SkillShape
{
    /// <summary>The skill hits nobody.</summary>
    None,
    /// <summary>The skill hits only its target.</summary>
    Target,
    /// <summary>A square of cells around the cell at which the skill aims.</summary>
    AroundAim,
    AroundSelf,
    /// <summary>A band that starts at the caster and leads over the cell at which the skill aims.</summary>
    Line,
    /// <summary>The skill helps friends instead of hurting enemies.</summary>
    Friends,

    // The heavy blows of monsters, which a mark on the ground announces. They hit exactly the ground that the mark covers.
    MarkAtAim,
    MarkAtSelf,
    MarkedLane,
}

/// <summary>The ground that a skill hits. All sizes are in cells, except those of the bands of players' skills, which are in half tiles.</summary>
public readonly record struct SkillSpread(SkillShape Shape, int Radius, int Width, int Length)
{
    /// <summary>Whether a cell is struck when the caster stands on one cell and aims at another.</summary>
    public bool Covers((int X, int Z) from, (int X, int Z) aim, (int X, int Z) cell) => Shape switch
    {
        SkillShape.AroundAim => SkillReach.Distance(aim.X, aim.Z, cell.X, cell.Z) <= Radius,
        SkillShape.AroundSelf or SkillShape.Friends => SkillReach.Distance(from.X, from.Z, cell.X, cell.Z) <= Radius,
        SkillShape.Line => InBand(aim.X - from.X, aim.Z - from.Z, cell.X - from.X, cell.Z - from.Z, Width, Length * 2),
        SkillShape.MarkAtAim => SkillReach.OnStage(aim, cell) <= Radius,
        SkillShape.MarkAtSelf => SkillReach.OnStage(from, cell) <= Radius,
        SkillShape.MarkedLane => InBand(aim.X - from.X, (aim.Z - from.Z) * SkillReach.Depth, cell.X - from.X, (cell.Z - from.Z) * SkillReach.Depth,
            Width / 2.0, Length),
        _ => false,
    };

    static bool InBand(int wayX, int wayZ, int x, int z, double halfWidth, double length)
    {
        // With this tolerance, cells on the very edge count as inside, however the sine is rounded.
        const double hair = 1e-9;
        var (sin, cos) = Math.SinCos(Math.Atan2(wayZ, wayX));
        double along = x * cos + z * sin, across = z * cos - x * sin;
        return along >= -hair && along <= length + hair && Math.Abs(across) <= halfWidth + hair;
    }
}

/// <summary>How far skills reach, and how long they take to get there.</summary>
public static class SkillReach
{
    /// <summary>The speed of missiles, in units of the figures' stage per second.</summary>
    public const float MissileSpeed = 6;
    /// <summary>How many times deeper than the map the stage of the figures and effects is.</summary>
    public const int Depth = 2;
    /// <summary>The attack speed at which a swing takes one second.</summary>
    public const float UsualSpeed = 10000;

    /// <param name="type">The skill's type, numbered as in the table of skills.</param>
    public static SkillShape ShapeOf(int type) => type switch
    {
        1 or 2 or 10 or 20 => SkillShape.Target,
        6 => SkillShape.AroundAim,
        5 or 8 or 11 or 19 => SkillShape.AroundSelf,
        3 or 4 or 9 => SkillShape.Line,
        12 => SkillShape.MarkAtAim,
        13 => SkillShape.MarkedLane,
        14 => SkillShape.MarkAtSelf,
        15 or 16 or 18 => SkillShape.Friends,
        _ => SkillShape.None,
    };

    public static int Distance(int x1, int z1, int x2, int z2) => Math.Max(Math.Abs(x1 - x2), Math.Abs(z1 - z2));

    /// <summary>The straight distance between two figures on their stage, measured in cells.</summary>
    public static double OnStage((int X, int Z) one, (int X, int Z) other) => double.Hypot(one.X - other.X, (one.Z - other.Z) * Depth);

    /// <summary>The seconds that a missile needs from one cell to another.</summary>
    public static double Flight((int X, int Z) from, (int X, int Z) to) => OnStage(from, to) * PathGrid.CellSize / MissileSpeed;

    /// <summary>Seconds from the start of a basic attack until its blow hits. A higher attack speed plays the clip faster.</summary>
    /// <param name="blow">Seconds from the start of the clip to the blow, at the clip's own speed.</param>
    /// <param name="clip">The clip's own length in seconds; 0 if it is always played at its own speed.</param>
    public static double InSwing(double blow, double clip, int attackSpeed) =>
        clip > 0 && attackSpeed > 0 ? blow / clip * UsualSpeed / attackSpeed : blow;
}
