namespace Rules;

/// <summary>Roles that are behind the server's level get more experience from monsters, those far ahead of it less. The level is
/// measured in rebirths of the clone.</summary>
public static class ServerLevelRules
{
    /// <summary>The row of PublicData with the day after the server's opening from which these rules apply.</summary>
    public const int FirstDaySetting = 7200001;
    public const int UsualPercent = 100, MostPercent = 300;
    /// <summary>Up to this level, all roles get the usual experience.</summary>
    const int NewcomerLevel = 20;
    const int PercentPerLevelBehind = 5;

    /// <param name="ahead">The rebirths of the role's clone, minus the server's level.</param>
    /// <param name="bands">The rows of LimitExp, which apply to roles above the server's level.</param>
    public static int Percent(int roleLevel, int ahead, IEnumerable<(int Low, int High, int Percent)> bands)
    {
        if (roleLevel <= NewcomerLevel) return UsualPercent;
        if (ahead <= 0) return UsualPercent - ahead * PercentPerLevelBehind;
        return bands.Where(band => band.Low <= ahead && ahead <= band.High).Select(band => band.Percent).FirstOrDefault(UsualPercent);
    }
}
