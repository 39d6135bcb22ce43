namespace Rules;

public static class GuildRules
{
    public const int TaskTicket = 34000002, BeastFeed = 34000003;
    /// <summary>Rows of the public data: what the city's guild earns in a week, a member's tasks in a week, what the store always holds.</summary>
    public const int CityPaySetting = 5000013, WeeklyTasksSetting = 8210006, StandingStockSetting = 8210010;
}
