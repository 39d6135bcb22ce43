namespace Rules;

/// <summary>Numbers of the server's actions for activities, which the client can request.</summary>
public static class ActivityActions
{
    public const uint WarmAtBonfire = 4030010, FightWolves = 37000002, OpenCalendar = 37000003, OpenPandora = 37000004,
        ChallengePandora = 37000005, ComeToBonfire = 37000006, AskCounts = 90190001, CollectDragonStone = 90380001;
}
