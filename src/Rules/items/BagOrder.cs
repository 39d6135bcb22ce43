using static Rules.eEquipPart;
using static Rules.eItemType;

namespace Rules;

/// <summary>The order of a sorted bag: by type, equipment by part, and within these the best first.</summary>
public static class BagOrder
{
    static readonly eItemType[] types =
    [
        eTask, eEquip, eExpend, eHPMedicine, eMPMedicine, eFenShenHPMedicine, eFenShenMPMedicine, eAngerMedicine,
        eAbidanceHPMedicine, eMaterial, eGem, ePetEgg, ePetSkillBook, ePetForage, eFashionCloth, eTreasureMap, ePacks,
    ];

    static readonly eEquipPart[] parts = [eGreatSword, eShoes, eLeggings, eSuit, eBelt, eHat, eCuff, eNecklace, eRing];

    /// <summary>Items are sorted by rising keys.</summary>
    /// <param name="career">0 if everybody can use the item; such items follow those of a career.</param>
    public static (int, int, int, int, int) Key(eItemType type, eEquipPart part, int level, int quality, int career) => (
        Rank(types, type),
        type == eEquip ? Rank(parts, part == eRingRight ? eRing : part) : 0,
        -level,
        -quality,
        career == 0 ? int.MaxValue : career);

    /// <summary>What is not listed comes last.</summary>
    static int Rank<T>(T[] order, T value) => Array.IndexOf(order, value) is >= 0 and var rank ? rank : order.Length;
}
