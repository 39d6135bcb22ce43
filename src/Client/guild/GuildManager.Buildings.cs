using static Qinglan.MsgConstant;

namespace Qinglan;

// The guild's buildings: the centre, the flag, the shop and the hall of skills.
sealed partial class GuildManager
{
    public List<GuildBulidVo> BuildDisplayList => field ??= [.. XmlGuildBuild.OrderBy(row => row.Key).Select(row => row.Value)];
    public GuildCenterVo? CtCurCenterVo => FindCenterVoByType(InfoGuildLevel);
    public GuildFlagVo? FlagCurFlagVo => FindFlagVoByLevel(InfoGuildLevel);
    public GuildFlagVo? FlagNextFlagVo => FindFlagVoByLevel(NextGuildLevel);

    public GuildCenterVo? FindCenterVoByType(int guildLevel) => XmlGuildBuildCenter.Values.FirstOrDefault(row => row.Level == guildLevel);
    public GuildFlagVo? FindFlagVoByLevel(int level) => XmlGuildBuildFlag.GetValueOrDefault(level);

    public void openWindowGuildCenter() => Open("ui_guild_center", MSG_COMMON_NOTICE_CENTER_DISPLAYTABLE);
    public void openWindowGuildFlag() => Open("ui_guild_flag", MSG_COMMON_NOTICE_FLAG_DISPLAYTABLE);
    public void OpenWindowGuildDonate() => Open("ui_guild_donate", MSG_INIT_GUILD_DONATE);
    public void openWindowGuildSkill() => Open("ui_guild_skill", MSG_COMMON_NOTICE_SKILL_DISPLAY_PANEL, MSG_COMMON_NOTICE_SKILL_UPDATE_BOTTOM);

    static void Open(string window, params int[] notifications)
    {
        UIManager.Instance.openWindowUI(window, null);
        foreach (int notification in notifications) Gate.Send(notification);
    }

    // ---- the shop

    /// <summary>The most contribution that can be spent in the shop in a day.</summary>
    public int max_cost = 5000;
    public int CostContribute { get; set; }
    public List<GuildShopVo> GuildShopList { get; private set; } = [];
    public GuildShopVo? ShopSelectItem { get; set; }
    public int ShopSelectItemBuyCount { get; set; }

    /// <summary>Opens the guild's shop. It also lists the goods that the guild's next level unlocks.</summary>
    public void OpenWindowGuildShop()
    {
        initGuildShopList(NextGuildLevel);
        Open(GuildShopView.Window, MSG_COMMON_NOTICE_SHOP_DISPLAYTABLE, MSG_COMMON_NOTICE_SHOP_DISPLAY_MONEY);
    }

    public void initGuildShopList(int level) =>
        GuildShopList = [.. XmlGuildShop.Values.Where(row => row.SellGuildLevel <= level).OrderBy(row => (row.DisplayId, row.Id))];

    public GuildShopVo? ShopFindShopVo(int id) => GuildShopList.Find(row => row.Id == id);

    public void ShopSetBuyItem(int id)
    {
        ShopSelectItem = ShopFindShopVo(id);
        ShopSelectItemBuyCount = 1;
        Gate.Send(MSG_COMMON_NOTICE_DISPLAY_BUYINFO);
    }

    /// <summary>Sets how many pieces the player buys. His contribution and the daily limit can lower the number, but not below one.</summary>
    public void ShopSetBuyCount(int count)
    {
        int affordable = Math.Min(InfoOwnContribution, max_cost - CostContribute) / Math.Max(ShopSelectItem?.ConsumePrice.Value ?? 1, 1);
        ShopSelectItemBuyCount = Math.Clamp(Math.Min(count, affordable), 1, ShopRules.MostAtOnce);
        Gate.Send(MSG_COMMON_NOTICE_SHOP_BUYCOUNT);
    }

    public void ShopBuyItemOption(bool isBuy)
    {
        if (!isBuy || ShopSelectItem is not { } offer) return;
        if (!ViewHelper.CheckIsHava(offer.SellMoneyType, ShopSelectItemBuyCount * offer.ResourceNum, true)) return;
        SendAskGuildShopBuyItem((uint)offer.Id, (ushort)ShopSelectItemBuyCount);
        Gate.Send(MSG_COMMON_NOTICE_SHOP_BUYPANEL_OPTION, false);
    }

    public void SendAskGuildShopBuyItem(uint selectItemID, ushort buyCount) => new GCAskGuildShopBuy(selectItemID, buyCount).Send();

    // ---- skills

    /// <summary>The skills that the player has learnt, one for each family of skills.</summary>
    public List<GuildSkillVo> _guildMySkillList = [];
    /// <summary>For each family of skills, the level after the player's own, even if his guild's level does not allow it yet. If he has reached
    /// the last level, it is that one.</summary>
    public List<GuildSkillVo> _guildSkillCanLearnList = [];

    public GuildSkillVo? FindSkillVoById(int id) => XmlGuildSkill.GetValueOrDefault(id);
    public GuildSkillVo? OwnedSkill(int family) => _guildMySkillList.Find(skill => skill.Sort == family);
    public void SendAskGuildSkillLearn(uint guildSkillID) => new GCAskGuildSkillLearn(guildSkillID).Send();
    public void ClearLearnableSkills() => _guildSkillCanLearnList.Clear();

    public void SetSkills(IEnumerable<int> ids)
    {
        _guildMySkillList = [.. ids.Select(FindSkillVoById).OfType<GuildSkillVo>().OrderBy(skill => skill.Sort)];
        updateGuildSkillCanLearnList();
    }

    public void updateGuildSkillList(uint skillID)
    {
        if (FindSkillVoById((int)skillID) is { } learnt)
            SetSkills([learnt.ID, .. _guildMySkillList.Where(skill => skill.Sort != learnt.Sort).Select(skill => skill.ID)]);
    }

    public void updateGuildSkillCanLearnList() => _guildSkillCanLearnList =
    [
        .. from first in XmlGuildSkill.Values.Where(skill => skill.Level == 1).DistinctBy(skill => skill.Sort)
           orderby first.Sort
           let owned = OwnedSkill(first.Sort)
           select owned is null ? first : FindSkillVoById(owned.ID + 1) ?? owned,
    ];
}
