namespace Qinglan;

// Names of properties and of qualities.
sealed partial class EquipmentManager
{
    /// <summary>A property's name in texts; empty for those that are never shown.</summary>
    /// <param name="isAddProp">True names the property as equipment does.</param>
    /// <param name="isItemProp">True names the property as items do, whatever <paramref name="isAddProp"/> says.</param>
    public static string GetEquipAttributeName(eFighintPropertyCate attribute, bool isAddProp, bool isItemProp)
    {
        bool common = attribute is >= eFighintPropertyCate.eFPC_MaxHP and <= eFighintPropertyCate.eFPC_MoveSpeed;
        string? key = attribute switch
        {
            eFighintPropertyCate.eFPC_TotalAttack => "b_eFPC_TotalAttack",
            eFighintPropertyCate.eFPC_FrozenDefense => Prefix(true) + "eFPC_36",
            eFighintPropertyCate.eFPC_StunDefense => Prefix(true) + "eFPC_37",
            eFighintPropertyCate.eFPC_PDAttack => isItemProp ? "b_eFPC_PAttack" : isAddProp ? "eFPC_PDAttack" : "eFPC_PAttack",
            eFighintPropertyCate.eFPC_MDAttack => isItemProp ? "b_eFPC_MAttack" : isAddProp ? "eFPC_MDAttack" : "eFPC_MAttack",
            eFighintPropertyCate.eFPC_HPReplySpeed when isItemProp => "b_eFPC_HPRecover",
            eFighintPropertyCate.eFPC_MPReplySpeed when isItemProp => "b_eFPC_MPRecover",
            eFighintPropertyCate.eFPC_n32Lucky when isItemProp => "b_eFPC_Lucky",
            eFighintPropertyCate.eFPC_n32Rever1 when isItemProp => "b_eFPC_Knowing_Defense",
            >= eFighintPropertyCate.eFPC_MaxHP and <= eFighintPropertyCate.eFPC_n32Rever1 => Prefix(common) + attribute,
            _ => null,
        };
        return key is null ? "" : LanguageManager.GetText(key);

        string Prefix(bool knowsAdded) => isItemProp ? "b_" : isAddProp && knowsAdded ? "a_" : "";
    }

    public string GetEquipQualityName(eItemQuality quality) => LanguageManager.GetText(quality switch
    {
        eItemQuality.eNone or eItemQuality.eWhite => "a_eWhite",
        eItemQuality.eYellow => "a_eGreen",
        eItemQuality.eBlue => "a_eBlue",
        eItemQuality.eOrange => "a_ePurple",
        eItemQuality.ePurple => "a_eOrange",
        _ => "",
    });

    /// <summary>The colour of a quality, as colour marks in texts need it.</summary>
    public string GetItemQualityColor(eItemQuality quality) => quality switch
    {
        eItemQuality.eYellow => ColorConst.Color_Qulity_Yellow,
        eItemQuality.eBlue => ColorConst.Color_Quality_Blue,
        eItemQuality.eOrange => ColorConst.Color_Quality_Orange,
        eItemQuality.ePurple => ColorConst.Color_Quality_Purple,
        _ => ColorConst.Color_Qulity_Write,
    };

    /// <summary>For scripts: the property that a gem raises, with its amount: "气血 +30".</summary>
    public string CreateGemAttribute(uint gemTempId)
    {
        var gem = GetGemTemplate(gemTempId);
        string amount = ViewHelper.FormatLanguage("lbl_item_attribute_value", gem.stateValue1);
        return $"{GetEquipAttributeName(gem.stateType1, false, false)} {amount}";
    }
}
