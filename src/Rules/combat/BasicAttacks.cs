namespace Rules;

/// <summary>The basic attacks of monsters and pets that have no skills of their own.</summary>
public static class BasicAttacks
{
    public const int OfMonsters = 300001001, OfPets = 300002001;
}
