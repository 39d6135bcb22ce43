/*
 * Supplies the captions and the choice of buttons for tips. The button IDs are strings;
 * GetNeedShowButtons drops those that do not suit a worn piece, and GetButtonNameByIndex turns an
 * ID into its caption through btnsDictionary. GetNameByGetPathType gives the captions for the ways
 * to obtain an item.
 */
namespace Qinglan;

// The buttons that the item table lists for tips, and the ways to obtain an item.
partial class TipsManager
{
    /// <summary>The IDs of the buttons in the item table, which are also the names of their nodes.</summary>
    public const string BTN_SHI_YONG = "1", BTN_ZHUANG_BEI = "2", BTN_CHU_SHOU = "3", BTN_DIU_QI = "4", BTN_PAI_MAI = "5",
        BTN_HE_CHENG = "6", BTN_FENG_JIE = "7", BTN_XIANG_QIAN = "8", BTN_XIU_LI = "9", BTN_ZENG_SONG = "10", BTN_GENG_DUO = "11",
        BTN_KUA_IJIE = "12", QUICK_USE = "13", JiHuo = "14";

    static readonly Dictionary<string, string> btnsDictionary = new()
    {
        [BTN_SHI_YONG] = "ui_tips_useBtn",
        [BTN_ZHUANG_BEI] = "ui_tips_equipBtn",
        [BTN_CHU_SHOU] = "ui_tips_chuShouBtn",
        [BTN_DIU_QI] = "ui_tips_diuQiBtn",
        [BTN_PAI_MAI] = "ui_tips_paiMaiBtn",
        [BTN_HE_CHENG] = "ui_tips_heChenBtn",
        [BTN_FENG_JIE] = "ui_tips_fenJieBtn",
        [BTN_XIANG_QIAN] = "ui_tips_xiangQianBtn",
        [BTN_XIU_LI] = "ui_tips_xiuLiBtn",
        [BTN_ZENG_SONG] = "ui_tips_zengSongBtn",
        [BTN_GENG_DUO] = "ui_tips_gengDuoBtn",
        [BTN_KUA_IJIE] = "ui_tips_kuaiJieBtn",
        [QUICK_USE] = "ui_tips_useManyBtn",
        [JiHuo] = "ui_tips_activateBtn",
    };

    static readonly string[] notWhileWorn = [BTN_CHU_SHOU, BTN_DIU_QI, BTN_PAI_MAI, BTN_XIU_LI, BTN_FENG_JIE];

    public string GetButtonNameByIndex(string btnID) =>
        btnsDictionary.TryGetValue(btnID, out string? key) ? LanguageManager.GetText(key) : "";

    /// <summary>
    /// Only a worn piece in tips opened from the bag loses the buttons in notWhileWorn: ["2", "3",
    /// "11"] becomes ["2", "11"]. Otherwise the list keeps its content and order.
    /// </summary>
    public string[] GetNeedShowButtons(string[] configBtns, bool isEquipUp) =>
        [.. configBtns.Where(id => !(isEquipUp && TipsOpenWindow == TipsOpenWindowType.BagWindow && notWhileWorn.Contains(id)))];

    /// <summary>
    /// The enum member's name is part of the key, as in "eGetPath_ShangCheng", so renaming a member
    /// changes which text is looked up. A way outside the range, other than PengRen, gives an empty
    /// caption.
    /// </summary>
    public string GetNameByGetPathType(eItemGetPathType way) => way switch
    {
        >= eItemGetPathType.ShangCheng and <= eItemGetPathType.FuBen => LanguageManager.GetText("eGetPath_" + way),
        eItemGetPathType.PengRen => LanguageManager.GetText("eGetPath_ShengHuoZhiZao"),
        _ => "",
    };
}
