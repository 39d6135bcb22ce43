namespace Rules;

/// <summary>Numbers of the server's actions for couples, which the client can request.</summary>
public static class SocialActions
{
    public const uint AskWeddingRules = 90140001, Wed = 90140002, CrossBridge = 90140003, PrepareProposal = 90140004;
}
