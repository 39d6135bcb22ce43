namespace Qinglan;

// Comparing what the player owns with what something costs.
partial class ViewHelper
{
    static readonly uint[] fishBaits = [25000001, 25000002, 25000003, 25000004, 25000005];
    static readonly CharacterAsset nothing = new();

    /// <summary>Whether the player has this much of a currency. Always true for the currencies that are not listed here.</summary>
    /// <param name="showMsg">Tells the player what he lacks, with a sound.</param>
    public static bool CheckIsHava(eGoldType t, float gold, bool showMsg) => t switch
    {
        eGoldType.none => false,
        eGoldType.zuanshi => CheckDiamonds(gold, showMsg),
        eGoldType.gold => Check(Asset.gold, gold, "msg_money_not_enough", showMsg),
        eGoldType.rongyu => Check(Asset.Honor, gold, "medal_nothave", showMsg),
        eGoldType.fushi => Check(SkillTalentManager.Instance.SkillPoint, gold, "-99999956", showMsg),
        eGoldType.exp => Check(CharacterPlayer.character_property.getExperience(), gold, "-99999952", showMsg),
        eGoldType.shuijing => Check(Asset.Crystal, gold, "dungeon_crystal_not_enough", showMsg),
        eGoldType.gongxiandu => Check(GuildManager.Instance.InfoOwnContribution, gold, "贡献度不足", showMsg),
        eGoldType.battleAchievement => Check(Asset.BattleAchievement, gold, "战功不足", showMsg),
        _ => true,
    };

    /// <summary>Whether the bag holds this many items of a kind.</summary>
    public static bool CheckIsHave(int id, int value, bool isshowdebug)
    {
        if ((int)ItemManager.GetInstance().GetItemNumById((uint)id) >= value) return true;
        if (isshowdebug) TellShortage(id);
        return false;
    }

    public static void TellShortage(int itemId) => Refuse(ShortageText(itemId));
    public static string ShortageText(int itemId) => $"{ItemManager.GetInstance().GetTemplateByTempId((uint)itemId).name} [ff0000]不足![-]";

    public static bool CheckIsHaveFishBait() => fishBaits.Any(bait => CheckIsHave((int)bait, 1, false));

    public static int GetCurrencyByType(eGoldType type) => type switch
    {
        eGoldType.gold => Asset.gold,
        eGoldType.zuanshi => Asset.diamond,
        eGoldType.rongyu => Asset.Honor,
        eGoldType.shuijing => Asset.Crystal,
        _ => 0,
    };

    /// <summary>How many items of a kind the player has and needs, as "3/5". The text is red if he has too few.</summary>
    public static string GetItemHave(int id, int value, Consume_Type type)
    {
        var items = ItemManager.GetInstance();
        uint have = type switch
        {
            Consume_Type.Type_All => items.GetItemNumById((uint)id),
            Consume_Type.Type_Bind => items.GetBindItemById((uint)id),
            Consume_Type.Type_Not_Bind => items.GetNotBindItemById((uint)id),
            _ => 0,
        };
        return ColorConst.Format(ColorFor((int)have >= value), $"{have}/{value}");
    }

    /// <summary>A price, red if the player cannot pay it.</summary>
    public static string GetPriceColor(int have, int need) => ColorConst.Format(ColorFor(have >= need), need);

    public static string GetGoldHave(eGoldType gold, int value) => gold switch
    {
        eGoldType.none => "-1",
        eGoldType.gold => GetPriceColor(Asset.gold, value),
        eGoldType.zuanshi => GetPriceColor(Asset.diamond, value),
        eGoldType.shuijing => GetPriceColor(Asset.Crystal, value),
        eGoldType.fushi => GetPriceColor(SkillTalentManager.Instance.SkillPoint, value),
        _ => ColorConst.Format(ColorConst.Color_Green, value),
    };

    public static Color GetColorByQuality(eItemQuality qua) => qua switch
    {
        eItemQuality.eWhite => ColorConst.ColorQulity_Write,
        eItemQuality.eYellow => ColorConst.ColorQuality_Yellow,
        eItemQuality.eBlue => ColorConst.ColorQuality_Blue,
        eItemQuality.eOrange => ColorConst.ColorQuality_Orange,
        eItemQuality.ePurple => ColorConst.ColorQuality_Purple,
        eItemQuality.eGreen => ColorConst.ColorQuality_Green,
        _ => Color.White,
    };

    /// <summary>The frame around the picture of an item.</summary>
    public static string? GetBoderById(int id) =>
        BagManager.Instance.getItemBgByType(ItemManager.GetInstance().GetTemplateByTempId((uint)id).quality);

    static bool Check(long owned, float needed, string shortage, bool tell)
    {
        if (owned >= needed) return true;
        if (tell) Refuse(LanguageManager.GetText(shortage));
        return false;
    }

    /// <summary>Whether the player has enough diamonds, free or bound ones as the shop has set it. If not, the shop's window, if it is open, offers
    /// him to buy some.</summary>
    static bool CheckDiamonds(float needed, bool tell)
    {
        const int free = 0, bound = 1;
        bool enough = ShopManager.Instance.isOrNotBind switch
        {
            free => Check(Asset.diamond, needed, "msg_diamond_not_enough", tell),
            bound => Check(Asset.binddiamond, needed, "msg_binddiamond_not_enough", tell),
            _ => true,
        };
        if (enough) return true;
        Gate.instance.sendNotification(MsgConstant.MSG_OPEN_ISORNOT_CHARGE, true);
        Gate.instance.sendNotification(MsgConstant.MSG_DISSURE_BUY, false);
        return false;
    }

    static void Refuse(string message)
    {
        DisplayMessage(message);
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Strength_Failed);
    }

    static CharacterAsset Asset => CharacterPlayer.character_asset ?? nothing;

    static string ColorFor(bool enough) => enough ? ColorConst.Color_Green : ColorConst.Color_Red;
}
