/*
 * Answers small questions about the player's strength, level and assets, converts between ids,
 * amounts and names, and computes prices and pet health. Most methods are pure functions of their
 * arguments; the others read the player's shared data or the static fields of Global. Only
 * ResetBornData and OnNotifyCittaData write such fields, and CheckLevelFuncitonOpen shows a
 * message and plays a sound when it fails.
 */
namespace Qinglan;

enum EFlowerSendType { eType_None, eType_One, eType_Nine, eType_Ninetynine }

// Small rules of the game that several features share.
sealed partial class Global
{
    /// <summary>How strong the player's role is, in one number.</summary>
    public static int countZhanli()
    {
        var property = CharacterPlayer.character_property;
        var factors = ConfigDataManager.GetInstance().GetZhanliconfig();
        return unchecked(property.getHPMax() * Factor(eFighintPropertyCate.eFPC_MaxHP)
            + property.fightProperty.GetValue(eFighintPropertyCate.eFPC_Dodge) * Factor(eFighintPropertyCate.eFPC_Dodge)
            + property.fightProperty.GetValue(eFighintPropertyCate.eFPC_Precise) * Factor(eFighintPropertyCate.eFPC_Precise)
            + property.GetSkillPower());

        // The division is between integers and comes before the multiplication, so a factor below
        // PowerUnit counts as 0 and any remainder is lost.
        int Factor(eFighintPropertyCate kind) => factors.getFactorValue((int)kind) / EquipmentRules.PowerUnit;
    }

    /// <summary>True if the player has reached this level; otherwise a message tells him that he needs it.</summary>
    public static bool CheckLevelFuncitonOpen(int level)
    {
        if (CharacterPlayer.character_property.getLevel() >= level) return true;
        ViewHelper.DisplayMessage(StringUtil.substitute(LanguageManager.GetText("msg_function_need_level_open"), level));
        AudioManager.Instance.PlayResult(succeeded: false);
        return false;
    }

    /// <summary>
    /// The switch binds tighter than the plus, so the number is put before the chosen name: 50 with
    /// eAssetDiamond gives "50灵玉". Types without a case are named like gold.
    /// </summary>
    public static string GetGameZiYuanName(EAssetType e_assetType, int num) => num + e_assetType switch
    {
        EAssetType.eAssetDiamond => "灵玉",
        EAssetType.eAssetCrystal => "元宝",
        _ => "金币",
    };

    public static string? GetGameZiYuanTexturePathByEassetType(EAssetType type) => type switch
    {
        EAssetType.eAssetGold => "UI/Texture/icon/ICO_jinbi",
        EAssetType.eAssetDiamond => "UI/Texture/icon/ICO_lingyu",
        EAssetType.eAssetHonor => "UI/Texture/icon/ICO_shengwangtubiao",
        EAssetType.eAssetExp => "UI/Texture/icon/ICO_jingyan",
        EAssetType.eAssetCrystal => "UI/Texture/icon/ICO_yuanbao",
        _ => null,
    };

    public static int GetAssetNumberByType(EAssetType type) => CharacterPlayer.character_asset is not { } owned ? 0 : type switch
    {
        EAssetType.eAssetGold => owned.gold,
        EAssetType.eAssetDiamond => owned.diamond,
        EAssetType.eAssetHonor => owned.Honor,
        EAssetType.eAssetCrystal => owned.Crystal,
        _ => 0,
    };

    public static uint EFlowerSendTypeToNum(EFlowerSendType type) => type switch
    {
        EFlowerSendType.eType_Nine => 9,
        EFlowerSendType.eType_Ninetynine => 99,
        _ => 1,
    };

    /// <summary>
    /// Amounts other than 9 and 99 become eType_One, so converting to a type and back turns 5 into
    /// 1.
    /// </summary>
    public static EFlowerSendType NumToEFlowerSendType(uint num) => num switch
    {
        9 => EFlowerSendType.eType_Nine,
        99 => EFlowerSendType.eType_Ninetynine,
        _ => EFlowerSendType.eType_One,
    };

    /// <summary>
    /// With _ziZhi 1500, growth 1, and strength and constitution terms of 20 and 60, this gives 1 *
    /// 80 * 1 * 10 + 20 = 820. The cast drops the fraction before the 20 is added.
    /// </summary>
    public static int GetPetMaxHP(int _ziZhi, float _xueLiangK1, int _strengTh, float _xueLiangK2, int _tiZhi, float _growUp) =>
        (int)(_ziZhi / 1500f * (_strengTh * _xueLiangK1 + _tiZhi * _xueLiangK2) * _growUp * 10) + 20;

    /// <summary>For layouts of scripts: a price in diamonds that rises with each revival. <see cref="DeathManager"/> has the real ones.</summary>
    public static int GetBornDiamond() => bornBaseDiamond + 5 * requestBornNum - 5;
    /// <summary>
    /// At number 1 GetBornDiamond gives just the base price, 10 + 5 - 5 = 10; at number 3 it gives
    /// 20.
    /// </summary>
    public static void ResetBornData() => requestBornNum = 1;

    /// <summary>
    /// Steps back by 10 for each index after 1 and keeps the last digit: id 1234 gives 1234 at
    /// index 1 and 1224 at index 2.
    /// </summary>
    public static int fashionIdGetitemId(uint _activeFashionId, int _activeIndex) =>
        ((int)_activeFashionId / 10 - _activeIndex) * 10 + (int)_activeFashionId % 10 + 10;

    /// <summary>Whether a stone of refining, by its number in the item table, fits a kind of property.</summary>
    public static bool IsMatchingAttribute(int _ID, int _att) => (_ID - 5001211) switch
    {
        >= 0 and <= 4 => _att is 0 or 1 or 2,
        >= 10 and <= 14 => _att is 3 or 4 or 5,
        >= 20 and <= 24 => _att is 6 or 7 or 8,
        >= 29 and <= 31 => true,
        _ => false,
    };

    /// <summary>
    /// The id is itself the bit number, so id 3 tests the bit of value 8. Ids of 0 and above 63 are
    /// false; without the upper limit, 64 would wrap round to bit 0.
    /// </summary>
    public static bool GetBool(long para, int uFSExteriorID) => uFSExteriorID is not 0 and <= 63 && (para >> (uFSExteriorID & 63) & 1) != 0;

    public static string showActiveDesc(List<string> desc) => string.Join('\n', desc);

    public static void OnNotifyCittaData(ushort[] datalist)
    {
        // Copies into the existing array, so references to it stay valid. The list needs at least
        // as many values as the array, which starts with 6; further ones are ignored.
        for (int i = 0; i < u16CittaArray.Length; i++) u16CittaArray[i] = datalist[i];
    }
}
