namespace Rules;

/// <summary>Numbers of the server's actions for tasks, which the client can request.</summary>
public static class QuestActions
{
    public const uint AskTrainer = 17000001, AskAbbot = 17000002, TurnCard = 17000012, AskInnkeeper = 17000013,
        OpenKillTasks = 17000014, OpenBounties = 17000015, RaiseMonsters = 90200002, BuyTreasureTask = 160200011;
}
