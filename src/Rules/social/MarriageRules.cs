namespace Rules;

/// <summary>The rules for marriage that the client and the server share.</summary>
public static class MarriageRules
{
    /// <summary>The level that the leader of the couple's team needs. The level for his partner is a setting.</summary>
    public const int LeaderLevel = 50;
    /// <summary>How many cells apart the two players may be at the proposal.</summary>
    public const int Nearby = 3;
    /// <summary>The NPCs for marriages: one arranges the engagement, one holds the wedding, one gives the couple's tasks, and one lets the couple
    /// into its instance.</summary>
    public const int Matchmaker = 1030020, Officiant = 1030021, Bridesmaid = 1030022, BridgeKeeper = 1300002;
    /// <summary>The map of the fight against the robbers of a wedding. To leave it, the client asks for the map of the wedding hall, which nobody ever
    /// enters.</summary>
    public const int RobberyMap = 9997, WeddingHall = 1030;
    /// <summary>The number of the couples' ranking.</summary>
    public const byte Ranking = 20;
    /// <summary>The five rules of a wedding, with one bit for each.</summary>
    public const int AllWeddingRules = 31;
}
