namespace Rules;

public static class EscortRules
{
    /// <summary>The buffs of whoever leads a cart: his own, his team's, his guild's.</summary>
    public const int OwnBuff = 110251, TeamBuff = 110252, GuildBuff = 111252;
    /// <summary>The best quality of a cart, and the highest grade of a team's.</summary>
    public const int BestGrade = 3;
    /// <summary>Each grade asks so many levels more of everybody in a team.</summary>
    public const int LevelsOfGrade = 20;
    public const int SmallestTeam = 2;
    /// <summary>Guilds have one row for all levels, and these crystals pay for looking for better goods.</summary>
    public const int GuildRow = 203, GuildRefreshPrice = 200;

    /// <summary>What the best cart that a leader of this level can take asks of everybody in his team.</summary>
    public static int LevelOfBestCart(int leader) => Math.Min(leader / LevelsOfGrade, BestGrade) * LevelsOfGrade;
}
