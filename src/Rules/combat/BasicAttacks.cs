namespace Rules;

/// <summary>The skills of those who have learned none.</summary>
public static class BasicAttacks
{
    public const int OfMonsters = 300001001, OfPets = 300002001;
}
