namespace Rules;

/// <summary>Numbers of the server's actions for activities, which the client can request.</summary>
public static class ActivityActions
{
    public const uint AskCounts = 90190001, ChallengePandora = 37000005, WarmAtBonfire = 4030010, CollectDragonStone = 90380001;
}
