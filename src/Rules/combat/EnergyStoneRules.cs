namespace Rules;

/// <summary>Energy stones fill a pool, which then restores the player's health and mana.</summary>
public static class EnergyStoneRules
{
    public const int Stone = 21000001, CloneStone = 21000004;
    public const int LargestPool = 1_000_000, PerStone = 100_000;

    /// <summary>The most health, and also the most mana, that a pool restores in a second.</summary>
    public static int PerSecond(int level) => level * 18;
}
