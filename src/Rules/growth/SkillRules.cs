namespace Rules;

public static class SkillRules
{
    /// <summary>The number of pages of the shortcut bar, and the number of places for skills on each page.</summary>
    public const int Pages = 3, SlotsOfPage = 8;
    /// <summary>If the player has chosen nothing else, healing skills are used automatically when his health falls below this percentage.</summary>
    public const int CuresBelow = 50;
    /// <summary>How many levels of an inner art can be raised at once.</summary>
    public const int MostArtLevels = 10;
    /// <summary>How many levels of all inner arts together lead to the next ambit. Its attributes, its name and its aura all come at
    /// this sum: if a window named the ambit earlier, it would promise attributes that the player does not have yet.</summary>
    public const int LevelsOfAmbit = 60;
}
