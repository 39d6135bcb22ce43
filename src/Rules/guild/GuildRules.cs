namespace Rules;

public static class GuildRules
{
    public const int TaskTicket = 34000002, BeastFeed = 34000003;
    /// <summary>The monster that rises at the altar.</summary>
    public const uint Demon = 8311;
    /// <summary>Rows of the public data: what the city's guild earns in a week, a member's tasks in a week, what the store always holds.</summary>
    public const int CityPaySetting = 5000013, WeeklyTasksSetting = 8210006, StandingStockSetting = 8210010;

    public const int DonationsOfDay = 10, HighestBeast = 4, StorePlaces = 120;
    /// <summary>Of a guild's name, in bytes.</summary>
    public const int ShortestName = 4, LongestName = 12;
    public const int LongestNotice = 100;
    /// <summary>Gold or diamonds for founding a guild, and crystals for a task's ticket that is missing.</summary>
    public const int FoundingPrice = 1_000_000, FoundingDiamonds = 200, TicketPrice = 20;
    /// <summary>Rows in a page of the list of guilds.</summary>
    public const int PageSize = 8;
    /// <summary>The position of the first item that the store always holds.</summary>
    public const int FirstStanding = 10000;
}
