namespace Rules;

/// <summary>What client and realm agree on about marriage.</summary>
public static class MarriageRules
{
    /// <summary>The level that the leader of the couple's team needs; that of his partner is a setting.</summary>
    public const int LeaderLevel = 50;
    /// <summary>Cells between the two while they propose.</summary>
    public const int Nearby = 3;
    /// <summary>People: who betroths, who weds, who gives the couple's tasks, who lets it into its instance.</summary>
    public const int Matchmaker = 1030020, Officiant = 1030021, Bridesmaid = 1030022, BridgeKeeper = 1300002;
    public const int RobberyMap = 9997;
    /// <summary>The number of the couples' ranking.</summary>
    public const byte Ranking = 20;
    /// <summary>A bit for each of the five rules of a wedding.</summary>
    public const int AllWeddingRules = 31;
}
