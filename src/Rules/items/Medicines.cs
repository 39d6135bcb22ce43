namespace Rules;

/// <summary>The medicines that each new role carries and drinks by itself.</summary>
public static class Medicines
{
    public const int HealthPotion = 2100001, ManaPotion = 2100011;
}
