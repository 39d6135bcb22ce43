namespace Rules;

public static class RefiningRules
{
    /// <summary>Each refining takes a stone, and each attribute that is locked against it a lock.</summary>
    public const int Stone = 33001001, Lock = 33001002;
    /// <summary>Diamonds in place of a lock.</summary>
    public const int LockPrice = 50;
    const int FromItemLevel = 20;

    /// <summary>A piece has a row of refinement for each quality above white.</summary>
    public static int RowsOf(int quality, int usedLevel) =>
        usedLevel < FromItemLevel ? 0 : Math.Clamp(quality - 1, 0, EquipmentRules.RefinementSlots);
}
