namespace Rules;

/// <summary>Where equipment is worn, and how its improvements count. The client and the server use the same rules.</summary>
public static class EquipmentRules
{
    /// <summary>The place of a worn piece is the number of its wearer plus the number of its part. Lower places lie in the bag.</summary>
    public const int RolePlaces = 50000, ClonePlaces = 60000;
    /// <summary>Messages give durability in hundredths of the number that the table and the tips show.</summary>
    public const int DurabilityUnit = 100;
    /// <summary>Divides the weighted sum of properties, which gives the combat power that players read.</summary>
    public const int PowerUnit = 100;
    /// <summary>How many rebirths the clone needs to wear equipment.</summary>
    public const int CloneRebirthToWear = 2;
    public const int RefinementSlots = 4, MoonSlots = 9, GemsOfPart = 4;
    /// <summary>How many levels of equipment share one price for inheriting.</summary>
    public const int LevelsOfInheritPrice = 10;
    /// <summary>How many times the furnace can merge at one request.</summary>
    public const int MostMerges = 99;
    public const int FishingRod = 11021415;

    /// <summary>The ten parts that wear equipment, from the shoes to the cuffs.</summary>
    public static readonly IReadOnlyList<eEquipPart> Parts =
        [.. Enumerable.Range((int)eEquipPart.eShoes, (int)eEquipPart.eCuff).Select(part => (eEquipPart)part)];

    /// <summary>The part under which tables list a worn piece. Both hands wear the same rings, so tables list only one part for them.</summary>
    public static eEquipPart TablePart(eEquipPart worn) => worn == eEquipPart.eRingRight ? eEquipPart.eRing : worn;

    /// <summary>The part that an item's ID names in its fifth and sixth digit; none if it has no such digits or part.</summary>
    public static eEquipPart PartInId(uint id)
    {
        while (id >= 1_000_000) id /= 10;
        var part = (eEquipPart)(id % 100);
        return id >= 100_000 && part <= eEquipPart.eCuff ? part : eEquipPart.eNone;
    }

    /// <summary>The score of a piece. A new ring replaces the ring with the lower score, so the client and the server must get the same
    /// result.</summary>
    /// <param name="own">The weighted sum of what the piece itself, its strengthening and its stars give.</param>
    /// <param name="added">The weighted sum of what the moons and the refinements of the piece give.</param>
    /// <param name="unique">How much the unique property of the piece counts. Only sharpened pieces have one.</param>
    public static int ScoreOf(int own, int added, int sharpness, float unique) =>
        (own + added + (sharpness == 0 ? 0 : SharpenBonus(own, sharpness) + (int)unique)) / PowerUnit;

    /// <summary>What the moons of a piece add to an amount that its stars give.</summary>
    /// <param name="moons">The sum of all its moons, in percent.</param>
    public static int MoonBonus(int starAmount, int moons) => (int)MathF.Floor(moons * starAmount / 100f);

    /// <summary>What sharpening adds to an amount that the piece itself, its strengthening and its stars give.</summary>
    /// <param name="sharpness">How far the piece is sharpened, in thousandths.</param>
    public static int SharpenBonus(int amount, int sharpness) => (int)(amount * (sharpness / 1000f));
}
