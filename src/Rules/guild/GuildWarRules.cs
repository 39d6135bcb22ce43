namespace Rules;

/// <summary>The wars of guilds, and the power over the city that they fight for.</summary>
public static class GuildWarRules
{
    /// <summary>When guilds fight for the city, by the realm's clock. Before that the defenders prepare.</summary>
    public const DayOfWeek SiegeDay = DayOfWeek.Saturday;
    public static readonly TimeSpan SiegeBidsClose = new(18, 30, 0), SiegePreparation = new(19, 30, 0),
        SiegeBegins = new(20, 0, 0), SiegeEnds = new(20, 30, 0);
    /// <summary>On both days of the war between pairs of guilds.</summary>
    public static readonly TimeSpan WarOpens = new(20, 15, 0), WarBegins = new(20, 30, 0), WarEnds = new(21, 0, 0);
    /// <summary>Rows in a page of the pairings.</summary>
    public const int PageSize = 8;
    /// <summary>For so long a guild must hold the flag, while the other's bar empties.</summary>
    public const int SecondsToWin = 600, FullBar = 200;
    /// <summary>What signing up for the siege takes from the treasury.</summary>
    public const int SiegeFee = 10000;
    /// <summary>Crystals that the castellan pays.</summary>
    public const int ArrestPrice = 1000;
}
