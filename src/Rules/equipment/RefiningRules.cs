namespace Rules;

public static class RefiningRules
{
    /// <summary>The items that refining uses up: one stone each time, and one lock for each attribute that must stay as it is.</summary>
    public const int Stone = 33001001, Lock = 33001002;
    /// <summary>The price in diamonds for a lock that the player lacks.</summary>
    public const int LockPrice = 50;
    const int FromItemLevel = 20;

    /// <summary>How many attributes from refining a piece has: one for each quality above white.</summary>
    public static int RowsOf(int quality, int usedLevel) =>
        usedLevel < FromItemLevel ? 0 : Math.Clamp(quality - 1, 0, EquipmentRules.RefinementSlots);

    /// <summary>The attributes from refining that a new piece has: each property of its part once. In place of those that are useless for its career,
    /// the first ones are repeated.</summary>
    public static IEnumerable<eFighintPropertyCate> FirstRows(
        CHARACTER_CAREER career, int quality, int usedLevel, IReadOnlyCollection<eFighintPropertyCate> ofPart)
    {
        var useful = ofPart.Where(property => !Careers.Wastes(career, property)).ToList();
        return useful.Concat(useful).Take(Math.Min(RowsOf(quality, usedLevel), ofPart.Count));
    }
}
