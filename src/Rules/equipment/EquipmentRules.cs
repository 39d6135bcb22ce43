namespace Rules;

/// <summary>Where equipment is worn and how its growth counts. Both ends of the wire go by it.</summary>
public static class EquipmentRules
{
    /// <summary>A worn piece has the place of its wearer plus its part; lower places lie in the bag.</summary>
    public const int RolePlaces = 50000, ClonePlaces = 60000;
    /// <summary>Durability travels in hundredths of what the table and the tips name.</summary>
    public const int DurabilityUnit = 100;
    /// <summary>The weighted sum of properties is so many times the power that players read.</summary>
    public const int PowerUnit = 100;
    /// <summary>The clone wears equipment from this rebirth on.</summary>
    public const int CloneRebirthToWear = 2;
    public const int RefinementSlots = 4, MoonSlots = 9, GemsOfPart = 4;
    /// <summary>Inheriting has one price for so many levels of the piece.</summary>
    public const int LevelsOfInheritPrice = 10;
    /// <summary>So often at most the furnace merges at one request.</summary>
    public const int MostMerges = 99;
    public const int FishingRod = 11021415;

    /// <summary>The ten parts that wear equipment, from the shoes to the cuffs.</summary>
    public static readonly IReadOnlyList<eEquipPart> Parts =
        [.. Enumerable.Range((int)eEquipPart.eShoes, (int)eEquipPart.eCuff).Select(part => (eEquipPart)part)];

    /// <summary>The part under which tables list a piece: both hands wear the same rings.</summary>
    public static eEquipPart TablePart(eEquipPart worn) => worn == eEquipPart.eRingRight ? eEquipPart.eRing : worn;

    /// <summary>The part that an item's ID names in its fifth and sixth digit; none if it has no such digits or part.</summary>
    public static eEquipPart PartInId(uint id)
    {
        while (id >= 1_000_000) id /= 10;
        var part = (eEquipPart)(id % 100);
        return id >= 100_000 && part <= eEquipPart.eCuff ? part : eEquipPart.eNone;
    }

    /// <summary>The score of a piece. A new ring takes the place of the one with the lower score, so both ends must find the same.</summary>
    /// <param name="own">The weighted sum of what the piece itself, its strengthening and its stars give.</param>
    /// <param name="added">That of its moons and its refinements.</param>
    /// <param name="unique">What its unique property counts. It comes with sharpening only.</param>
    public static int ScoreOf(int own, int added, int sharpness, float unique) =>
        (own + added + (sharpness == 0 ? 0 : SharpenBonus(own, sharpness) + (int)unique)) / PowerUnit;

    /// <summary>What the moons of a piece add to an amount that its stars give.</summary>
    /// <param name="moons">The sum of all its moons, in percent.</param>
    public static int MoonBonus(int starAmount, int moons) => (int)MathF.Floor(moons * starAmount / 100f);

    /// <summary>What sharpening adds to an amount that the piece itself, its strengthening and its stars give.</summary>
    /// <param name="sharpness">In thousandths.</param>
    public static int SharpenBonus(int amount, int sharpness) => (int)(amount * (sharpness / 1000f));
}
