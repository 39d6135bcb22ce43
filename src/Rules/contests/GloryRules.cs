namespace Rules;

/// <summary>The field of glory.</summary>
public static class GloryRules
{
    /// <summary>Its row in the list of activities.</summary>
    public const int Activity = 20;
    public const int Teams = 3, TeamSize = 3, Seconds = 900;
    /// <summary>Rows of its settings: the awards of the day, and the one before the bonuses of the ranks.</summary>
    public const int DailyAwardsRow = 33, BeforeBonusRows = 17;
}
