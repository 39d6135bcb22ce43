namespace Rules;

/// <summary>Numbers of the server's actions for the arena, the quiz and the world bosses, which the client can request.</summary>
public static class PvpActions
{
    public const uint OpenHonourShop = 32000001, AnswerQuiz = 90180002, ClaimQuiz = 90180003, BeginQuiz = 90180004,
        AskWhetherSlain = 90330001, GoToBoss = 90330002;
}
