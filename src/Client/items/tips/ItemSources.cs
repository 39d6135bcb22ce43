/*
 * Turns the ways stored with an item into named entries for a list, and an entry or a way back
 * into the window it leads to. Of writes the entries, IsEntry recognises them by their prefix, and
 * Follow takes them apart again, so all three depend on the same format. The names join the parts:
 * NameOf gives one for a way, ways maps it to an action, and LanguageManager takes it as the key
 * of the caption.
 */
using static Qinglan.eItemGetPathType;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The ways to obtain an item that its tips list. An entry is named "path_商城", or with its activity "path_活动_7".</summary>
static class ItemSources
{
    const string Prefix = "path_", Activity = "活动";

    /// <summary>
    /// Needs a key for each name that NameOf returns, because Follow looks up a way's name without
    /// a check and would throw on a missing one. A key must not contain '_', at which entries are
    /// split.
    /// </summary>
    static readonly Dictionary<string, Action<ItemTemplate>> ways = new()
    {
        ["商城"] = Buy,
        ["交易行"] = SearchMarket,
        ["打造"] = _ => UIManager.Instance.OpenAlone(HomeSteadManager.Instance.OpenEquipProduceWindow),
        ["烹饪"] = _ => OpenLifeSkills(),
        ["酿酒"] = _ => OpenLifeSkill(SkillLifeType.SKILL_LIFE_NIANGJIU),
        ["钓鱼"] = _ => OpenLifeSkill(SkillLifeType.SKILL_LIFE_DIAOYU),
        ["挖矿"] = _ => OpenLifeSkill(SkillLifeType.SKILL_LIFE_WAKUANG),
        ["晶石采集"] = _ => OpenLifeSkill(SkillLifeType.SKILL_LIFE_CAIJI),
        ["世界BOSS"] = _ => OpenWorldBosses(),
    };

    static DataReadActivitys Activities => ConfigDataManager.GetInstance().GetActivitys();

    /// <summary>The list entries for the ways to obtain an item. Ways that lead to no window are left out.</summary>
    public static List<(string Entry, string Caption)> Of(ItemTemplate item)
    {
        var entries = new List<(string, string)>();
        foreach (var (position, way) in item.getPathList.Index())
        {
            // The activity IDs run parallel to the ways, and a missing position counts as 0. Ways
            // [ShangCheng, HuoDong] with IDs [0, 7] give "path_商城" and "path_活动_7"; with 0 in
            // place of 7 the second is left out, as NameOf has no name for HuoDong.
            int activity = item.getRiChangId.ElementAtOrDefault(position);
            if (way == HuoDong && activity != 0) entries.Add(($"{Prefix}{Activity}_{activity}", Activities.getActivitysData(activity).name));
            else if (NameOf(way) is { } name) entries.Add((Prefix + name, LanguageManager.GetText(name)));
        }
        return entries;
    }

    public static bool IsEntry(string name) => name.StartsWith(Prefix, StringComparison.Ordinal);

    public static void Follow(string entry, ItemTemplate item)
    {
        // Expects a name that IsEntry accepts, as the second piece must exist. "path_活动_7" has
        // three pieces and leads to activity 7; an unknown name does nothing.
        string[] pieces = entry.Split('_');
        if (pieces is [_, Activity, var id]) OpenActivity(Cells.Int(id));
        else ways.GetValueOrDefault(pieces[1])?.Invoke(item);
    }

    /// <summary>Leads the player to where he can obtain the item. A way without an entry of its own leads to the activities.</summary>
    public static void Follow(eItemGetPathType way, ItemTemplate item)
    {
        if (NameOf(way) is { } name) ways[name](item);
        else FastOpenManager.Instance.OpenWindow(FunctionName.Event);
    }

    static string? NameOf(eItemGetPathType way) => way switch
    {
        ShangCheng or ShangHui or ShangPu => "商城",
        JiaoYiHang => "交易行",
        PengRen => "烹饪",
        NiangJiu => "酿酒",
        DiaoYu => "钓鱼",
        WaKuang => "挖矿",
        DaZhao => "打造",
        WorldBoss => "世界BOSS",
        CaiJi => "晶石采集",
        _ => null,
    };

    static void Buy(ItemTemplate item)
    {
        TipsManager.Instance.CloseCommonTipsUI();
        ShopManager.Instance.OfferItem((int)item.id);
    }

    static void SearchMarket(ItemTemplate item)
    {
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Trade, true)) return;
        var market = ConSaleManager.Instance;
        UIManager.Instance.OpenAlone(market.OpenMarket);
        // With type 3 and detailed type 12 the key is 100000 + 3000 + 12 = 103012. A category that
        // has a parent is asked for by its parentId, one without by its own ID.
        int key = 100000 + 1000 * (int)item.itemType + item.DetailedType;
        if (market.ConsaleDic.TryGetValue(key, out var category)) market.AskItemNum(category.parentId == 0 ? category.id : category.parentId);
        else Log.Warn($"paimai canot find confirmId:{key}");
    }

    static void OpenActivity(int id)
    {
        if (id == 0 || !FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Event, true)) return;
        var activity = Activities.getActivitysData(id);
        // The weekday comes from the server's time, and an activity without openWeeks counts as
        // closed.
        bool today = activity.openWeeks?.Contains(Global.getServetDatime().DayOfWeek) == true;
        if (!today || CharacterPlayer.character_property.getLevel() < activity.level) ViewHelper.DisplayMessageLanguage("NoopenTask");
        else if (FastOpenManager.Open("ui_active", closeOthers: true))
        {
            Gate.Send(NSG_ACTIVE_SELECT_ID, ActivitysView.TabOf(activity.type), $"{id}");
            Gate.Send(MSG_ACTIVE_SHOW_NOTIFY);
            Global.richangId = 0;
        }
    }

    static void OpenWorldBosses()
    {
        if (FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Event, true) && FastOpenManager.Open("ui_active", closeOthers: true))
            Gate.Send(MSG_ACTIVE_SWTICHING_TABLE, "Table3");
    }

    static void OpenLifeSkills()
    {
        if (FastOpenManager.Open(UiNameConst.ui_skill, closeOthers: true)) Gate.Send(MSG_CITTA_SELECT_TABLE, Table.Table3);
    }

    static void OpenLifeSkill(SkillLifeType skill)
    {
        Global.isTips = true;
        // Comes before the message below, so that the table is selected before the skill.
        OpenLifeSkills();
        Gate.Send(MSG_SELECT_SHENGHUO_SKILL, skill);
    }
}
