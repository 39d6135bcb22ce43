namespace Rules;

/// <summary>Where a skill strikes.</summary>
public enum SkillShape
{
    /// <summary>Nobody is struck.</summary>
    None,
    /// <summary>Only the one at whom it aims.</summary>
    Target,
    /// <summary>A square of cells around the one at which it aims.</summary>
    AroundAim,
    AroundSelf,
    /// <summary>A band from the caster over the cell at which it aims.</summary>
    Line,
    /// <summary>It helps instead of hurting.</summary>
    Friends,

    // The heavy blows of monsters. A mark on the ground warns of them, and they strike exactly what it covers.
    MarkAtAim,
    MarkAtSelf,
    MarkedLane,
}

/// <summary>The ground that a skill strikes, in cells; bands of players count their sizes in half tiles.</summary>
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
        // Cells on the very edge are inside, however the sine is rounded.
        const double hair = 1e-9;
        var (sin, cos) = Math.SinCos(Math.Atan2(wayZ, wayX));
        double along = x * cos + z * sin, across = z * cos - x * sin;
        return along >= -hair && along <= length + hair && Math.Abs(across) <= halfWidth + hair;
    }
}

/// <summary>How far skills reach, and how long they take to get there.</summary>
public static class SkillReach
{
    /// <summary>Units of the figures' stage in a second.</summary>
    public const float MissileSpeed = 6;
    /// <summary>The stage of the figures, and of all effects, is so much deeper than the map.</summary>
    public const int Depth = 2;
    /// <summary>The speed of attack at which a swing takes one second.</summary>
    public const float UsualSpeed = 10000;

    /// <param name="type">As the table of skills numbers them.</param>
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

    /// <summary>As the crow flies between two figures, in widths of a cell.</summary>
    public static double OnStage((int X, int Z) one, (int X, int Z) other) => double.Hypot(one.X - other.X, (one.Z - other.Z) * Depth);

    /// <summary>Seconds for a missile.</summary>
    public static double Flight((int X, int Z) from, (int X, int Z) to) => OnStage(from, to) * PathGrid.CellSize / MissileSpeed;

    /// <summary>When the blow of a basic attack falls. Its clip is played in the time that the speed of attack allows.</summary>
    /// <param name="blow">Seconds into the clip.</param>
    /// <param name="clip">Seconds that the clip takes by itself; 0 if it is always played so.</param>
    public static double InSwing(double blow, double clip, int attackSpeed) =>
        clip > 0 && attackSpeed > 0 ? blow / clip * UsualSpeed / attackSpeed : blow;
}
