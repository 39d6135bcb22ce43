/*
 * Shows the forge window, whose tabs are switched by ShowTable. HomeEquipProduceMediator turns
 * messages into calls on the view: HomeSteadManager sends one to draw the normal list after
 * opening the window, and others to start an effect or jump to refining. The two lists choose
 * rows, the two panels show the selected one, and both tabs share that selection through
 * HomeSteadManager.EquipProduceVo. The view also ends a build: AskMake raises IsBuilding and sends
 * an effect message, and the timer started in PlayBoom lowers the flag again.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window of the forge: a tab for common equipment, one for refining, and one for suits.</summary>
sealed class HomeEquipProduceView : UIBase
{
    public const string Window = "ui_equipproduce";
    const int _defultBuildLevel = 40;
    /// <summary>
    /// MakeSeconds is also how long a second request is refused, because IsBuilding stays set until
    /// the timer in PlayBoom runs out. BoomSeconds only limits the life of the cloned effect.
    /// </summary>
    const float MakeSeconds = 2.3f, BoomSeconds = 1;

    [Child("equipmade")] ForgeList normalList = null!;
    [Child("equipTZ")] ForgeList suitList = null!;
    [Child("equipmade/Description")] ForgePanel normalPanel = null!;
    [Child("equipTZ/Description")] ForgePanel suitPanel = null!;
    [Child("equipmade/Description/Center/dazao_texiao")] Node makeEffect = null!;

    readonly TabPages<Table> tabs = new();

    static HomeSteadManager Home => HomeSteadManager.Instance;

    public override ViewMediator Register() => new HomeEquipProduceMediator(this);

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        const string Rule = "equipmade/Description/Rule";
        base.OnLoadUI(closeTouchStick, args);
        // Index counts from 0 while the tab nodes count from 1, so i = 1 joins Table.Table1 + 1,
        // "tabs/tab2" and the page "Refine". The order of the names must therefore follow the
        // order of the Table values.
        foreach (var (i, page) in ((string[])["equipmade", "Refine", "equipTZ"]).Index())
            tabs.Add(Table.Table1 + i, F($"tabs/tab{i + 1}"), F(page), tapped: false);
        tabs.Select(Table.Table1);
        // This level filters only EquipProductSortList; the normal list gets its own level from
        // SetLv below. There, integer division rounds the player's level down to a multiple of
        // ten, so a player of level 57 starts with the rows of level 50.
        Home.levelSelect = _defultBuildLevel;
        Home.UseSex = eUseSex.NotLimit;
        normalList.SetLv(CharacterPlayer.character_property.level / 10 * 10);
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayGetPath;
        F<Label>(Rule + "/RuleText").Text = LanguageManager.GetText("DaZao_2");
        RegistUIButton("equipmade/Description/ruleButton", () => F(Rule).Active = true);
        RegistUIButton(Rule, () => F(Rule).Active = false);
    }

    public override void Update() => CheckOrHide();

    public void ShowTable(Table table)
    {
        if (table == tabs.Current) return;
        tabs.Select(table);
        if (table == Table.Table2)
        {
            ShowRefining();
            return;
        }
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayGetPath;
        // Both tabs share one selected row, so the row that this tab shows has to be selected again.
        if (table == Table.Table1) normalList.SelectShownRow();
        if (table != Table.Table3) return;
        // The suits open at the level last shown on the normal tab. The level has to be set before
        // the message, whose handler draws the suit list through DisplayTZList.
        suitList.SetLv(normalList.currentLevel);
        Gate.Send(MSG_HOME_EQUIP_TZBUILD);
    }

    public void DisplayFormulaList() => normalList.DisplayList();
    public void DisplayTZList() => suitList.DisplayList();
    public void OnSelectProduce() => normalPanel.ShowSelected();
    public void OnSelectTzProduce() => suitPanel.ShowSelected();

    /// <summary>Called when the bag has changed, and when a piece was made. Only the tab on show is redrawn, as the others are redrawn when they
    /// open.</summary>
    public void OnUpdateItem()
    {
        if (tabs.Current == Table.Table1) OnSelectProduce();
        else if (tabs.Current == Table.Table3) OnSelectTzProduce();
    }

    public void PlayDaZaoTeXiao()
    {
        makeEffect.Get<Image>("donghua/zhuangbei").Texture = SourceManager.Instance.getTextByIconName(normalPanel._produceItemInfo?.Item.icon);
        makeEffect.Active = true;
        PlayBoom(makeEffect);
    }

    public void PlayerTZEffect() => PlayBoom(F("equipTZ/Description/DesTexture"));

    void PlayBoom(Node place)
    {
        // The timer starts before the template is looked up, so a missing template costs only the
        // boom. If it started after the early return, IsBuilding would stay true and AskMake would
        // refuse further pieces until the window is opened anew.
        After(MakeSeconds, HideDaZaoTeXiao);
        if (AssetsManager.LoadTemplate("Effect/Prefab/UI/ui_bagua_boom") is not { } bagua_boom) return;
        bagua_boom.Attach(place);
        bagua_boom.SetLayer(place.Layer);
        bagua_boom.DestroyLater(BoomSeconds);
    }

    void HideDaZaoTeXiao() => Home.IsBuilding = makeEffect.Active = false;

    static void ShowRefining()
    {
        var refining = RefineEquipManager.Instance;
        refining.GetEquipData();
        Gate.Send(MSG_REFINE_EQUIPLIST, true);
        // The count is read after GetEquipData, and an empty list gets no default selection.
        if (refining.RefineEquipList.Count > 0) Gate.Send(MSG_DEFULT_SELECT);
        refining.CurPage = ePage.Refine;
    }

    /// <summary>A touch that begins elsewhere closes the lists of levels and careers.</summary>
    void CheckOrHide()
    {
        if (!PressOutside.Began) return;
        normalList.CloseChoicesUnlessAt(Input.LastHit);
        suitList.CloseChoicesUnlessAt(Input.LastHit);
    }
}

sealed class HomeEquipProduceMediator(HomeEquipProduceView view)
    : ViewMediator<HomeEquipProduceView>(view, MediatorName.HOME_STEAD_EQUIP_PRODUCE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_HOME_EQUIP_PRODUCE_CLOSE] = _ => UIManager.Instance.closeWindow(HomeEquipProduceView.Window),
        [MSG_HOME_EQUIP_TABLE] = With<Table>(View.ShowTable),
        [MSG_HOME_EQUIP_PRODUCE_UPDATE_ITEM_COST] = _ => View.OnUpdateItem(),

        [MSG_HOME_EQUIP_PRODUCE_DISPLAY_LIST] = _ => View.DisplayFormulaList(),
        [MSG_HOME_EQUIP_PRODUCE_SELECT_LIST_ITEM] = _ => View.OnSelectProduce(),
        [MSG_HOME_EQUIP_PRODUCE_EFFECT] = _ => View.PlayDaZaoTeXiao(),

        [MSG_HOME_EQUIP_TZBUILD] = _ => View.DisplayTZList(),
        [MSG_HOME_EQUIP_TZ_PRODUCE_INFO] = _ => View.OnSelectTzProduce(),
        [MSG_HOME_TZ_EFFECT] = _ => View.PlayerTZEffect(),
    };
}
