namespace Rules;

public static class EscortRules
{
    /// <summary>The buffs of whoever leads a cart: his own, his team's, his guild's.</summary>
    public const int OwnBuff = 110251, TeamBuff = 110252, GuildBuff = 111252;
}
