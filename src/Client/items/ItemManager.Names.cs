/*
 * Turns parts of equipment and types of items into keys for LanguageManager. Both methods for
 * parts take their key from KeyOf, so a part added there needs two texts: one under the key itself
 * and one under the key with sharpen_ in front.
 */
using static Rules.eEquipPart;
using static Rules.eItemType;

namespace Qinglan;

// What parts of equipment and types of items are called. Those without a name give an empty text.
partial class ItemManager
{
    public string GetEquipPartString(eEquipPart part) => KeyOf(part) is { } key ? LanguageManager.GetText(key) : "";
    public string GetEquipPartStringGrey(eEquipPart part) => KeyOf(part) is { } key ? LanguageManager.GetText("sharpen_" + key) : "";

    /// <summary>
    /// The key ends in the name of the enum member, so renaming a member changes which text is
    /// looked up. The two ranges follow the numeric order of eItemType.
    /// </summary>
    public string GetItemNameByItemType(eItemType type) => type switch
    {
        eMountItem => GetItemNameByItemType(eExpend),
        (>= eEquip and <= eTask) or ePetEgg or ePetSkillBook or eHPMedicine or (>= eFashionCloth and <= ePetForage) or eMediciLua =>
            LanguageManager.GetText("e_eTiemType_" + type),
        _ => "",
    };

    /// <summary>
    /// Both ring places share one key.
    /// </summary>
    static string? KeyOf(eEquipPart part) => part switch
    {
        eShoes => "role_shoes",
        eLeggings => "role_leggings",
        eSuit => "role_suit",
        eRing or eRingRight => "role_ring",
        eGreatSword => "role_weapon",
        eNecklace => "role_necklace",
        eBelt => "role_eBelt",
        eHat => "role_eHat",
        eCuff => "role_eCuff",
        eTooth => "role_tooth",
        eClaw => "role_claw",
        eEye => "role_eye",
        eJewelry => "role_jewelry",
        _ => null,
    };
}
