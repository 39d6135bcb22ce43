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

    /// <summary>The key by which an item is sorted. Items with lower keys come first.</summary>
    /// <param name="career">The career for which the item is made; 0 if everybody can use it. Items for everybody come after those for a
    /// career.</param>
    public static (int, int, int, int, int) Key(eItemType type, eEquipPart part, int level, int quality, int career) => (
        Rank(types, type),
        type == eEquip ? Rank(parts, part == eRingRight ? eRing : part) : 0,
        -level,
        -quality,
        career == 0 ? int.MaxValue : career);

    /// <summary>The position of a value in a list. Values that are not in the list come last.</summary>
    static int Rank<T>(T[] order, T value) => Array.IndexOf(order, value) is >= 0 and var rank ? rank : order.Length;
}
