/*
 * Builds lists and texts on request from the items in ItemManager, the tokens in daiBiHashTable
 * and the language table. The item and token lists are made anew on each call, so a caller may
 * reorder its list without disturbing the bag. Items of one type and items of mixed types share
 * CompareEquipItem for their order. Names and frames are plain lookups that change nothing.
 */
namespace Qinglan;

// Lists and names that the windows of other features ask for.
partial class BagManager
{
    static IEnumerable<ItemInfo> Contents => ItemManager.GetInstance().items.Values.Select(item => new ItemInfo(item));

    public List<ItemInfo> GetItemByBindNum(byte bindNum) => [.. Contents.Where(item => item.Bind == bindNum)];

    /// <summary>The items of this type in the bag, the best first.</summary>
    public List<ItemInfo> GetItemListByType(eItemType type) =>
        [.. Contents.Where(item => item.Item.itemType == type).Order(Comparer<ItemInfo>.Create(CompareEquipItem))];

    /// <summary>
    /// FindAll keeps the order of its source, so the best item still comes first.
    /// </summary>
    public List<ItemInfo> GetItemListByTypeAndDetailedType(eItemType type, int childType) =>
        GetItemListByType(type).FindAll(item => item.Item.param6 == childType);

    /// <summary>Higher quality first, then higher level, then lower ID.</summary>
    public static int CompareEquipItem(ItemInfo x, ItemInfo y) =>
        Math.Sign((y.Item.quality, y.Item.usedLevel, x.Id).CompareTo((x.Item.quality, x.Item.usedLevel, y.Id)));

    /// <summary>
    /// The lower typeRank comes first; quality, level and ID decide only between equal ranks. With
    /// equal rank and quality, level 30 against level 20 gives -1, so the item of level 30 leads.
    /// </summary>
    public static int CompareAllItem(ItemInfo x, ItemInfo y) =>
        x.Item.typeRank != y.Item.typeRank ? x.Item.typeRank.CompareTo(y.Item.typeRank) : CompareEquipItem(x, y);

    /// <summary>The tokens that serve as money. Their keys count from 1.</summary>
    public List<DaiBiVo> GetAllDaiBiData() =>
        [.. Enumerable.Range(1, daiBiHashTable.Count).Select(daiBiHashTable.GetValueOrDefault).OfType<DaiBiVo>()];

    public List<DaiBiVo> GetCanShowDaiBiData() => GetAllDaiBiData().FindAll(token => token.isShow);
    /// <summary>
    /// The index is matched with the token's type, not with its key. If several tokens share a
    /// type, the one with the lowest key is returned; null if none has it.
    /// </summary>
    public DaiBiVo? GetShopActiveNewVo(int index) => GetAllDaiBiData().Find(token => token.type == index);

    /// <summary>The frame around the picture of an item.</summary>
    public string? getItemBgByType(eItemQuality quality) => quality switch
    {
        eItemQuality.eNone => "IMG_chongwulandikuang",
        eItemQuality.eWhite => "IMG_zhuangbeidikuang_bai",
        eItemQuality.eYellow => "IMG_zhuangbeidikuang_huang",
        eItemQuality.eBlue => "IMG_zhuangbeidikuang_lan",
        eItemQuality.eOrange => "IMG_zhuangbeidikuang_cheng",
        eItemQuality.ePurple => "IMG_zhuangbeidikuang_zi",
        eItemQuality.eGreen => getItemBorder(),
        _ => null,
    };

    public string getItemBorder() => "IMG_zhuangbeilandikuang";

    public string GetItemCareerString(CHARACTER_CAREER itemCareer) => itemCareer switch
    {
        CHARACTER_CAREER.CC_BEGIN => LanguageManager.GetText("vocation0"),
        CHARACTER_CAREER.CC_WUXUAN => LanguageManager.GetText("vocation2"),
        CHARACTER_CAREER.CC_JIANXIAN => LanguageManager.GetText("vocation1"),
        CHARACTER_CAREER.CC_MOMEI => LanguageManager.GetText("vocation3"),
        _ => "",
    };

    public string GetEquipPartString(eEquipPart part) => ItemManager.GetInstance().GetEquipPartString(part);

    /// <summary>
    /// The name of the enum member is part of the text key, as in "pet_Equip_eFPC_ePetBell", so
    /// renaming a member breaks its lookup. Parts outside the range give an empty string.
    /// </summary>
    public string GetPetEquipPartString(ePetEquipPart part) =>
        part is >= ePetEquipPart.ePetBell and <= ePetEquipPart.ePetGembag ? LanguageManager.GetText("pet_Equip_eFPC_" + part) : "";
}
