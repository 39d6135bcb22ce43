namespace Rules;

/// <summary>The rules of the field of glory.</summary>
public static class GloryRules
{
    /// <summary>The row of the field of glory in the list of activities.</summary>
    public const int Activity = 20;
    public const int Teams = 3, TeamSize = 3, Seconds = 900;
    /// <summary>Rows in the settings of the field of glory: the awards of the day, and the row before the bonuses of the ranks.</summary>
    public const int DailyAwardsRow = 33, BeforeBonusRows = 17;
}
