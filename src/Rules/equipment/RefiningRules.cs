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

    /// <summary>What the rows of a new piece hold: each property of its part once. A row that its career would waste has the first one again.</summary>
    public static IEnumerable<eFighintPropertyCate> FirstRows(
        CHARACTER_CAREER career, int quality, int usedLevel, IReadOnlyCollection<eFighintPropertyCate> ofPart)
    {
        var useful = ofPart.Where(property => !Careers.Wastes(career, property)).ToList();
        return useful.Concat(useful).Take(Math.Min(RowsOf(quality, usedLevel), ofPart.Count));
    }
}
