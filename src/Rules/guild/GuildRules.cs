namespace Rules;

public static class GuildRules
{
    public const int TaskTicket = 34000002, BeastFeed = 34000003;
    /// <summary>The monster that appears at the guild's altar.</summary>
    public const uint Demon = 8311;
    /// <summary>How many cells from the demon's altar a player counts as its challenger.</summary>
    public const int AltarReach = 2;
    /// <summary>Rows of the public data: what the guild that rules the city earns in a week, a member's tasks in a week, and the items that the
    /// guild's store always offers.</summary>
    public const int CityPaySetting = 5000013, WeeklyTasksSetting = 8210006, StandingStockSetting = 8210010;

    public const int DonationsOfDay = 10, HighestBeast = 4, StorePlaces = 120;
    /// <summary>The shortest and the longest name of a guild, in bytes.</summary>
    public const int ShortestName = 4, LongestName = 12;
    public const int LongestNotice = 100;
    /// <summary>The price of founding a guild in gold or in diamonds, and the price in crystals of a task ticket that the player lacks.</summary>
    public const int FoundingPrice = 1_000_000, FoundingDiamonds = 200, TicketPrice = 20;
    /// <summary>How many guilds a page of the list shows.</summary>
    public const int PageSize = 8;
    /// <summary>The position of the first of the items that the guild's store always offers.</summary>
    public const int FirstStanding = 10000;
    /// <summary>How many of each of these items a member may take in a day.</summary>
    public const int StandingOfDay = 20;
}
