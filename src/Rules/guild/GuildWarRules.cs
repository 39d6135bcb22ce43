namespace Rules;

/// <summary>The wars of guilds, and the power over the city that they fight for.</summary>
public static class GuildWarRules
{
    /// <summary>Rows in a page of the pairings.</summary>
    public const int PageSize = 8;
    /// <summary>For so long a guild must hold the flag, while the other's bar empties.</summary>
    public const int SecondsToWin = 600, FullBar = 200;
    /// <summary>What signing up for the siege takes from the treasury.</summary>
    public const int SiegeFee = 10000;
    /// <summary>Crystals that the castellan pays.</summary>
    public const int ArrestPrice = 1000;
}
