namespace Rules;

/// <summary>The numbered actions that the client asks for in activities.</summary>
public static class ActivityActions
{
    public const uint AskCounts = 90190001, ChallengePandora = 37000005, WarmAtBonfire = 4030010, CollectDragonStone = 90380001;
}
