namespace Rules;

public static class EscortRules
{
    /// <summary>The buffs of a player who leads a cart: his own cart, his team's or his guild's.</summary>
    public const int OwnBuff = 110251, TeamBuff = 110252, GuildBuff = 111252;
    /// <summary>The best quality of a player's cart, and also the highest grade of a team's cart.</summary>
    public const int BestGrade = 3;
    /// <summary>How many more levels each further grade demands of every team member.</summary>
    public const int LevelsOfGrade = 20;
    public const int SmallestTeam = 2;
    /// <summary>The row for the escorts of guilds, which is the same for all levels, and the price in crystals for looking for better
    /// goods.</summary>
    public const int GuildRow = 203, GuildRefreshPrice = 200;

    /// <summary>The level that every team member needs for the best cart that a leader of this level can take.</summary>
    public static int LevelOfBestCart(int leader) => Math.Min(leader / LevelsOfGrade, BestGrade) * LevelsOfGrade;
}
