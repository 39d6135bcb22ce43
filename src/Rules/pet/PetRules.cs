namespace Rules;

/// <summary>The limits, items and formulas for pets that the client and the server share.</summary>
public static class PetRules
{
    public const int MostPets = 8, ShortestName = 2, LongestName = 6, PartnerSlots = 5, PartnerLevelsRow = 6023097, FirstScoreRow = 6023031;
    public const int Aptitudes = 9, PointKinds = 4, SkillSlots = 8, OpenSkillSlots = 4;
    public const int StrengthenKinds = 6, HighestStrengthening = 15, MostEvolutions = 5, MostFusions = 5;
    /// <summary>How many levels a pet may be ahead of its master.</summary>
    public const int LevelLead = 10;
    /// <summary>The number of places in the record of a pet's equipment: a first one that stays empty, and one for each of the six parts.</summary>
    public const int EquipmentEntries = 7;
    public const int PromotionMaterials = 4, LegendaryQuality = 5;
    public const int DreamlandActivity = 24, DreamlandFloors = 25;

    public const uint LuckyStar = 1000022, StrengthenPotion = 1000023, EvolutionStone = 1000024, CleverStone = 1000026, SlotKey = 1000027;
    public const uint RebirthBook = 5001200, ResetGrass = 5001243, NameTag = 5100507;

    const double HighestShare = 30;
    static readonly int[] promotionChances = [0, 10, 25, 40, 70];

    /// <summary>The chance in percent that a pet's promotion succeeds with this many materials.</summary>
    public static int PromotionChance(int materials) => promotionChances.ElementAtOrDefault(materials);

    /// <param name="atype">0 for health; 1 and 2 for attacks and defences.</param>
    public static int GetPetFeatherAttribute(int featLevel, int atype) => Math.Max(featLevel, 0) * atype switch
    {
        0 => 3000,
        1 or 2 => 600,
        _ => 0,
    };

    /// <param name="weight">The weight of each aptitude, by the aptitude's number. 9 gives the weight of the growth, and 10 the exponent of the
    /// growth.</param>
    public static int Score(int[] aptitudes, float growth, int skillPower, Func<int, float> weight)
    {
        float sum = 0;
        foreach (int kind in PetSlot.Shown) sum += aptitudes[kind] * weight(kind);
        return (int)(sum + skillPower + MathF.Pow(growth, MathF.Max(MathF.Ceiling(weight(10)), 0)) * weight(9));
    }

    public static float PowerOf(int[] totals)
    {
        float sum = 0;
        foreach (var (property, slot) in PetSlot.OfProperty.Index()) sum += totals[slot] * (property < 2 ? 50f : 250f);
        return MathF.Floor(sum / 100);
    }

    /// <summary>How many percent of its own attributes a pet gives its master as a partner. The number is negative for a poor pet.</summary>
    public static double PartnerShare(int[] aptitudes, float growth, int level, int strengthening, bool divine)
    {
        int mean = PetSlot.Shown.Sum(kind => aptitudes[kind]) / PetSlot.Shown.Length;
        float share = (growth - 1.6f) * 5 + (mean - 1500) * 0.004f + level * 0.02f + strengthening * 0.02f;
        return Math.Min(divine ? share * 1.2 : share, HighestShare);
    }

    /// <summary>The row in the table of the partners' power for a pet that gives its master this percentage of its attributes.</summary>
    public static int PartnerPowerRow(double share) => (int)(share * 100) + 1;

    public static int PartnerGives(double share, int attribute) => (int)((long)(share * 100) * attribute / 10000);
}

/// <summary>The results of requests about the equipment of pets.</summary>
public static class PetEquipmentCode
{
    public const int Worn = 1000000308, TakenOff = 1000000309, Promoted = 1000000312, NotPromoted = 1000000313, Strengthened = 1000000315;
    public const int Advanced = 1000000317, NotAdvanced = 1000000318, Resolved = 1000000319;
}
