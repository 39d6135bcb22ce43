namespace Rules;

public static class WorldBossRules
{
    /// <summary>Rows of the public data with the settings of the world bosses.</summary>
    public const int ReviveSetting = 1003001, RevivePriceSetting = 1003002, BuffSetting = 1003004, HonourBuffSetting = 1003006,
        DiamondBuffSetting = 1003007, HoursSetting = 1003024;
    /// <summary>How many minutes each boss stays.</summary>
    public const int Minutes = 30;
}
