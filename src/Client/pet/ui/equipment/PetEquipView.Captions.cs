/*
 * Writes the fixed texts of the equipment window. WriteCaptions first goes through a table of
 * label paths and text keys, then writes the texts that the panels of the operations have in
 * common, whose paths and keys it builds from the name of the tab.
 */
using static Qinglan.PetWidgets;

namespace Qinglan;

// The texts of the window that never change.
partial class PetEquipView
{
    /// <summary>The captions of labels, by the label's path below the right side. The value is the end of the text's key.</summary>
    static readonly Dictionary<string, string> captions = new()
    {
        ["attribute/hp/nameLabel"] = "HP",
        ["attribute/mp/nameLabel"] = "MP",
        ["attribute/jinyan/nameLabel"] = "Experience",
        ["attribute/physicalAttack/nameLabel"] = "PAttack",
        ["attribute/physicalDefence/nameLabel"] = "PDefense",
        ["attribute/magicAttack/nameLabel"] = "MAttack",
        ["attribute/magicDefence/nameLabel"] = "MDefense",
        ["attribute/hit/nameLabel"] = "Precise",
        ["attribute/dodge/nameLabel"] = "Dodge",
        ["btnPetEquipAdd/Label"] = "Add_Equip_Button",
        ["equipListBG/Label"] = "No_Equip",
        ["haveMoney/caption"] = "Had_Money",
        ["expendMoney/caption"] = "Expend_Money",
        ["promotion/haveMoney/caption"] = "Had_Money",
        ["promotion/expendMoney/caption"] = "Expend_Money",
        ["promotion/equip0/dsc"] = "First_Fit_Equip",
        ["promotion/equip1/dsc"] = "Second_Fit_Equip",
        ["promotion/equip2/dsc"] = "Third_Fit_Equip",
        ["promotion/equip3/dsc"] = "Fourth_Fit_Equip",
        ["promotion/useItems/promotionExpendDes"] = "Equip_Promotion_Expend_Des",
        ["promotion/protectFitEquip/desc"] = "Protect_Fit_Equip_Des",
        ["fusionAdvanced/baseInfoDes"] = "Equip_Base_Info",
        ["strengthen/maxStrengthenLevel/baseMaxInfoDesc"] = "Is_Max_Strengthen",
        ["strengthen/maxStrengthenLevel/strengthDesc"] = "Strengthen_Desc",
    };

    void WriteCaptions()
    {
        // Each path must exist below right. Two paths may share a key, as the money captions do,
        // but a path entered twice in the table would silently keep its last key.
        foreach (var (path, key) in captions) Write(right, path, TextOf(key));
        // Skips the first tab, Equip, which has no operation.
        foreach (var tab in Enum.GetValues<PetEquipTab>().Skip(1))
        {
            var panel = right.Find(panels[(int)tab]);
            // Promotion has slots for materials as well, so its first slot gets the caption of a
            // main piece.
            Write(panel, "equip/dsc", TextOf(tab == PetEquipTab.Promotion ? "Main_Equip" : "Equip_Item_Bg"));
            // The name of the enum member is part of the path and of the keys below: Strengthen
            // gives "btnPetStrengthen/Label" and "Strengthen_Explain_Title". Renaming a member
            // breaks both.
            Write(panel, $"btnPet{tab}/Label", TitleOf(tab));
            Write(panel, "RuleExplain/RuleTips/Tips/title", TextOf($"{tab}_Explain_Title"));
            Write(panel, "RuleExplain/RuleTips/Tips/Desc", TextOf($"{tab}_Explain_Desc"));
        }
    }
}
