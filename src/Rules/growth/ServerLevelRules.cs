namespace Rules;

/// <summary>Roles that are behind the server's level get more experience from monsters, those far ahead of it less. The level is
/// measured in rebirths of the clone.</summary>
public static class ServerLevelRules
{
    /// <summary>The row of PublicData that tells from which day of the server on this holds.</summary>
    public const int FirstDaySetting = 7200001;
    public const int UsualPercent = 100, MostPercent = 300;
    /// <summary>Up to this level everybody gets the same.</summary>
    const int NewcomerLevel = 20;
    const int PercentPerLevelBehind = 5;

    /// <param name="ahead">The rebirths of the role's clone less the server's level.</param>
    /// <param name="bands">The rows of LimitExp, for those who are ahead.</param>
    public static int Percent(int roleLevel, int ahead, IEnumerable<(int Low, int High, int Percent)> bands)
    {
        if (roleLevel <= NewcomerLevel) return UsualPercent;
        if (ahead <= 0) return UsualPercent - ahead * PercentPerLevelBehind;
        return bands.Where(band => band.Low <= ahead && ahead <= band.High).Select(band => band.Percent).FirstOrDefault(UsualPercent);
    }
}
