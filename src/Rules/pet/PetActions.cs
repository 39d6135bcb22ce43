namespace Rules;

/// <summary>Numbers of the server's actions for the pets' dreamland, which the client can request.</summary>
public static class PetActions
{
    public const uint ChallengeDreamland = 90220001, OpenDreamland = 90220002, AskDreamland = 90220003;
}
