namespace Rules;

public static class DragonStoneRules
{
    /// <summary>Rows of the public data with the settings of the dragon stones.</summary>
    public const int PortionsSetting = 8251001, PeriodSetting = 8251002, LevelsSetting = 8251005, ShareSetting = 8251004;
}
