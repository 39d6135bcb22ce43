namespace Rules;

/// <summary>Where a skill strikes.</summary>
public enum SkillShape
{
    /// <summary>Nobody is struck.</summary>
    None,
    /// <summary>Only the one at whom it aims.</summary>
    Target,
    /// <summary>All around the cell at which it aims.</summary>
    AroundAim,
    AroundSelf,
    /// <summary>A band from the caster over the cell at which it aims.</summary>
    Line,
    /// <summary>It helps instead of hurting.</summary>
    Friends,
}

/// <summary>The cells that a skill reaches.</summary>
public static class SkillReach
{
    /// <summary>Units of the figures' stage in a second.</summary>
    public const float MissileSpeed = 6;

    /// <param name="type">As the table of skills numbers them.</param>
    public static SkillShape ShapeOf(int type) => type switch
    {
        1 or 2 or 10 or 20 => SkillShape.Target,
        6 or 12 => SkillShape.AroundAim,
        5 or 8 or 11 or 14 or 19 => SkillShape.AroundSelf,
        3 or 4 or 9 or 13 => SkillShape.Line,
        15 or 16 or 18 => SkillShape.Friends,
        _ => SkillShape.None,
    };

    public static int Distance(int x1, int z1, int x2, int z2) => Math.Max(Math.Abs(x1 - x2), Math.Abs(z1 - z2));

    /// <summary>Whether a cell lies in a band that begins at a cell and leads over another one. Width and length count half
    /// tiles, which are two cells.</summary>
    public static bool InLine(int fromX, int fromZ, int overX, int overZ, int width, int length, int x, int z)
    {
        var (sin, cos) = Math.SinCos(Math.Atan2(overZ - fromZ, overX - fromX));
        double along = (x - fromX) * cos + (z - fromZ) * sin, across = (z - fromZ) * cos - (x - fromX) * sin;
        return along >= 0 && along <= length * 2 && Math.Abs(across) <= width;
    }
}
