namespace Rules;

public static class SkillRules
{
    /// <summary>The shortcut bar has three pages, each with so many places for skills.</summary>
    public const int Pages = 3, SlotsOfPage = 8;
    /// <summary>Skills that cure are at first used by themselves below this percentage of health.</summary>
    public const int CuresBelow = 50;
    /// <summary>Levels of an inner art that are raised at once, and those of all arts together that lead to the next realm.</summary>
    public const int MostArtLevels = 10, LevelsOfAmbit = 60;
}
