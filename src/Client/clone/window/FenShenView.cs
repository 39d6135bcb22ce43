/*
 * Runs a window of three pages, where the tab number held in FenShenManager decides which page is
 * seen. OnLoadUI wires the buttons and registers the two views of the first page. A click on a tab
 * stores its number in the manager, and ChangePanelState then reads it back to switch the pages
 * and fill the chosen one. As that number lives outside the window, OnCloseUI sets it back to the
 * first tab.
 */
namespace Qinglan;

/// <summary>The clone's window. Its other files hold the tabs of skills and of their settings.</summary>
sealed partial class FenShenView : UIBase
{
    public const string Window = "ui_role_fenshen";
    /// <summary>
    /// Each number is an index into pages and also the name of a tab's button, so the three must
    /// change together.
    /// </summary>
    public const int AttributeTab = 0, SkillTab = 1, SettingTab = 2;

    /// <summary>The nodes of the pages, in the order of their tabs. A tab's button is named by its number.</summary>
    static readonly string[] pages = ["top_ui", "fenshen_sill", "fenshen_skill_setting"];

    [Child("top_ui/rightPanel/btnOutFight/Label (1)")] Label outOrBack = null!;
    [Child("top_ui/decorate/fenshenpos")] Node stand = null!;

    public FenShenEquipView personaeEquipView { get; private set; } = null!;
    public FenShenAttributeView personaeAttributeView { get; private set; } = null!;

    static FenShenManager Clones => FenShenManager.Instance;
    static int curBtnSelect => Clones.currentSelectPanel;

    public override ViewMediator Register() => new FenShenMediator(this);

    public override void OnEnable()
    {
        base.OnEnable();
        // Both lambdas name the same method, since an event drops only a handler equal to the one
        // added.
        WhileShown(() => Dispatcher.PlayerProperty += ChangeFightPower, () => Dispatcher.PlayerProperty -= ChangeFightPower);
        FollowWealth(ShowSkillCost);
    }

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        InitFenShenObjs();
        personaeEquipView = RegistUIBase<FenShenEquipView>(F("top_ui/leftPanel"))!;
        personaeAttributeView = RegistUIBase<FenShenAttributeView>(F("top_ui/rightPanel"))!;
        if (Clones.FenShenSkillXmlInfoList.Count == 0) Clones.SetInitFenShenSkillXmlInfo();
        RefreshFenShenOutOrBackBtn();
    }

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        Gate.Send(MsgConstant.MSG_REFRESH_FENSHEN_EQUIPMENT);
    }

    public override void OnCloseUI()
    {
        base.OnCloseUI();
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
        Clones.currentSelectPanel = AttributeTab;
    }

    public void ChangePanelState()
    {
        foreach (var (tab, page) in pages.Index())
        {
            // With tab 1 chosen, "1/tab1" and "fenshen_sill" are active, and so are "0/tab2" and
            // "2/tab2".
            F($"{tab}/tab1").Active = F(page).Active = tab == curBtnSelect;
            F($"{tab}/tab2").Active = tab != curBtnSelect;
        }
        switch (curBtnSelect)
        {
            case AttributeTab: Clones.InitFenShenModel(stand); break;
            case SkillTab: ShowSkillsFromTheFirst(); break;
            case SettingTab: InitFenShenSkillSettingPanel(); break;
        }
    }

    public void RefreshFenShenOutOrBackBtn() =>
        outOrBack.Text = LanguageManager.GetText(Clones.fenshenIsOutOrBack ? "eFenShen_rest" : "eFenShen_fight_out");

    /// <summary>
    /// The view is null until OnLoadUI registers it, so an earlier call does nothing.
    /// </summary>
    public void ChangeFightPower() => personaeEquipView?.RefreshFightPowerValue();
    public void ShowSelectPart(eEquipPart part) => personaeEquipView?.ShowSelectPart(part);

    public void CloseFenShenPanel()
    {
        OnCloseUI();
        UIManager.Instance.closeWindow(Window);
    }

    void InitFenShenObjs()
    {
        RegistUIButton("Background/bt_close", OnCloseUI);
        RegistUIButton("Background/bt_fenshen_close", CloseFenShenPanel);
        RegistUIButton("top_ui/rightPanel/btnFenShenYuanShen", OnClickOpenYuanShenWnd);
        RegistUIButton(upgradeButton, _ => OnClickImportSkillLevelInSkillPanel());
        for (int tab = 0; tab < pages.Length; tab++) RegistUIButton(F($"{tab}"), OnClickChangePanel);
    }

    void OnClickChangePanel(Node button)
    {
        int tab = int.Parse(button.Name);
        // The first tab is open to everyone, the others need the equipment check: going from 0 to
        // 2 runs it, going from 2 to 0 does not.
        if (tab == curBtnSelect || tab != AttributeTab && !FenShenManager.CheckWearsEquipment()) return;
        // Stored before the call below, which takes the tab from the manager and not from an
        // argument.
        Clones.currentSelectPanel = tab;
        ChangePanelState();
    }

    void OnClickOpenYuanShenWnd()
    {
        if (!FenShenManager.CheckWearsEquipment()) return;
        // Closing comes after the check, so a refusal leaves this window open.
        CloseFenShenPanel();
        Clones.OpenFenShenYuanShen(0);
    }
}
