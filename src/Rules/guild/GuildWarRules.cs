namespace Rules;

/// <summary>The wars of guilds, and the rule over the city for which they fight.</summary>
public static class GuildWarRules
{
    /// <summary>The day and the hours of the fight for the city, by the server's clock. Before the fight begins, the defenders prepare.</summary>
    public const DayOfWeek SiegeDay = DayOfWeek.Saturday;
    public static readonly TimeSpan SiegeBidsClose = new(18, 30, 0), SiegePreparation = new(19, 30, 0),
        SiegeBegins = new(20, 0, 0), SiegeEnds = new(20, 30, 0);
    /// <summary>The hours of the war between pairs of guilds, on both of its days.</summary>
    public static readonly TimeSpan WarOpens = new(20, 15, 0), WarBegins = new(20, 30, 0), WarEnds = new(21, 0, 0);
    /// <summary>How many pairs of guilds a page of the list shows.</summary>
    public const int PageSize = 8;
    /// <summary>The seconds for which a guild must hold the flag to win, and the value of a full bar. While a guild holds the flag, the bar of the
    /// other guild empties.</summary>
    public const int SecondsToWin = 600, FullBar = 200;
    /// <summary>The price of signing up for the fight for the city, which the guild's treasury pays.</summary>
    public const int SiegeFee = 10000;
    /// <summary>The price of an arrest in crystals, which the castellan pays.</summary>
    public const int ArrestPrice = 1000;
}
