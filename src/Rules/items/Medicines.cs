namespace Rules;

/// <summary>The medicines that every new role carries, and drinks automatically.</summary>
public static class Medicines
{
    public const int HealthPotion = 2100001, ManaPotion = 2100011;
}
