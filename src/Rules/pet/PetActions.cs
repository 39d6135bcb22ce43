namespace Rules;

/// <summary>The numbered actions of the pets' dreamland.</summary>
public static class PetActions
{
    public const uint ChallengeDreamland = 90220001, OpenDreamland = 90220002, AskDreamland = 90220003;
}
