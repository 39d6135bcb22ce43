/*
 * Pairs the ids of features with the actions that open their windows. Open receives the id of a
 * thing to choose: the skill entry and the equipment tabs pass it on, and the others drop it.
 * Skills, talents and wings first ask FastOpenManager.Open and go on only if it returns true,
 * while the rest go straight to their manager or view.
 */
using static Rules.FunctionName;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>How the window of a function opens. Features add theirs as <see cref="Entries{T}"/>.</summary>
/// <param name="Open">Gets the thing that is to be chosen in the window; 0 for none.</param>
sealed record FunctionWindow(int Id, Action<int> Open);

/// <summary>The functions to which buttons, items and hints of all features lead.</summary>
sealed class FunctionWindows : Entries<FunctionWindow>
{
    const int SkillPage = 1, TalentPage = 2;

    /// <summary>
    /// The list is built anew at each read. Strengthen and Strengthen_equip are two ids for the
    /// same first tab.
    /// </summary>
    public override IEnumerable<FunctionWindow> All =>
    [
        new(SKILL, static skill => OpenSkills(SkillPage, skill)),
        new(Talent, static _ => OpenSkills(TalentPage, 0)),
        EquipmentTab(Strengthen, Table.Table1),
        EquipmentTab(Strengthen_equip, Table.Table1),
        EquipmentTab(Advanced, Table.Table2),
        EquipmentTab(Refine, Table.Table3),
        EquipmentTab(Inlay, Table.Table4),
        EquipmentTab(Star, Table.Table6),
        new(Guild, static _ => GuildManager.Instance.openWindow(Table.Table1)),
        new(GuildTask, static _ => GuildTaskManager.Instance.OpenWindows()),
        new(GuildBoss, static _ => GuildBossManager.Instance.OpenWindow()),
        new(Medal, static _ => HonorManager.Instance.openWindow("Medal")),
        new(Shenbing, static _ => ShenBingManager.Instance.openWindow()),
        new(Wing, static _ => OpenWings()),
        new(NewBuyHome, static _ => NewHomeBuyView.Open(NewHomeBuyView.Buying)),
        new(Home, static _ => HomeSteadManager.Instance.openHomeConsoleWindow()),
        new(Shop, static _ => ShopManager.Instance.AskShopData(0, 0)),
        new(Trade, static _ => OpenMarket()),
        new(Event, static _ => ActivitysManager.Instance.OpenWindow()),
        new(Friend, static _ => FriendManager.Instance.OpenWindow()),
    ];

    public static void OpenWings()
    {
        if (FastOpenManager.Open(UiNameConst.ui_wing)) WingManager.Instance.askWingMsg();
    }

    static FunctionWindow EquipmentTab(int id, Table tab) => new(id, piece => StrengThenManager.Instance.openEquipUI(tab, 0, piece));

    static void OpenSkills(int page, int skill)
    {
        FastOpenManager.Instance.IsOpenSkillOrFenShenSkill = false;
        // Only the skill page asks for other windows to be closed. If the window does not open,
        // neither notification below is sent.
        if (!FastOpenManager.Open(UiNameConst.ui_skill, closeOthers: page == SkillPage)) return;
        // The page is switched before an item is selected on it. Talent arrives with skill 0, so
        // it switches to page 2 and selects nothing.
        Gate.instance.sendNotification(MSG_SKILL_TABLE_SWITCHING, page);
        if (skill > 0) Gate.instance.sendNotification(MSG_SKILL_SELECT_ITEM, skill);
    }

    static void OpenMarket()
    {
        UIManager.Instance.closeWindow("ui_shop");
        ConSaleManager.Instance.SelectConSaleID = 0;
        ConSaleManager.Instance.OpenWindow(eDialogSureType.eNone);
    }
}
