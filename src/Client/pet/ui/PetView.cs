/*
 * Runs the pet window around one selected pet, which PetManager holds. Loading builds the main
 * tabs and those of the first page; the other pages are created when their tab is first chosen.
 * ActiveFunctionTable and the inner tabs of training end in RefurbishChildFunction, which decides
 * what is visible and then calls Redraw. Redraw is the common way to bring the list, the figure,
 * the attributes and the pages up to date, and it stops early while no pet is selected.
 */
using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>The pet window: its tabs, the list of pets, and the selected pet. The pages of the tabs are on the right.</summary>
sealed class PetView : UIBase
{
    public const string Window = "ui_pet";
    static readonly string[] titles = ["宠物属性", "宠物炼宠", "宠物强化", "宠物图鉴"];

    /// <summary>
    /// The main tabs, the tabs within the first one, and the tabs within the second one.
    /// </summary>
    readonly TabPages<Table> tabs = new(), baseTabs = new(), trainTabs = new();

    [Child("pages")] Node pages = null!;
    [Child("pages/show")] Node _showObj = null!;
    [Child("pages/Right")] Node rightPanel = null!;
    [Child("pages/Right/attribute")] PetAttributePanel attribute = null!;
    [Child("pages/Right/attribute/addPointButton")] Node addPointBtn = null!;
    [Child("pages/Right/attribute/addPointButton/notify")] Node addPointButtonNotify = null!;
    [Child("pages/Right/aptitudeSkill")] Node apitudeSkill = null!;
    [Child("pages/Right/aptitudeSkill/attributeList")] Node aptitudeList = null!;
    [Child("pages/Right/aptitudeSkill/Scroll View/list")] Node aptitude_skills = null!;
    [Child("pages/Right/button/btnout/Label")] Label _base_attribute_fight_out_lab = null!;
    [Child("pages/show/petList")] Node _show_list = null!;
    [Child("pages/show/data/petBg")] Node petBg = null!;
    [Child("pages/show/data/calling")] Slider calling = null!;
    /// <summary>
    /// Null until the second tab is first chosen; trainTabs has no entries before then.
    /// </summary>
    Node? training;

    public static PetView? petView => UIManager.Instance.ViewOf<PetView>(Window);
    static PetManager Pets => PetManager.Instance;

    Table _curTable => tabs.Current;
    Table _trainTable => trainTabs.Current;

    public PetSkillPage studySkill => rightPanel.Get<PetSkillPage>("skill");
    public PetPointsPanel petAddPointPanel => F<PetPointsPanel>("petAddPointPanel");

    // Each of these pages is null until its tab is first chosen.
    public PetRebirthPage? renascence => training?.Get<PetRebirthPage>("renascence");
    public PetStrengthenPage? strengthen { get; private set; }
    public PetEvolutionPage? evolution { get; private set; }
    public PetHandbookPage? handbook { get; private set; }
    public InosculateView? inosculate { get; private set; }
    HuobanView? _huobanPanel;

    public override ViewMediator Register() => new PetMediator(this);

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        Pets._SelectSkillBook = null;
        InitalFuncObjs();
        InitalShow();
        RegistUIButton(addPointBtn, _ => petAddPointPanel.AddPointBtnCall());
    }

    void InitalFuncObjs()
    {
        for (var tab = Table.Table1; tab <= Table.Table4; tab++) tabs.Add(tab, F($"tab/tab{(int)tab}"), tapped: false);
        baseTabs.Add(Table.Table1, rightPanel.Find("tab/shuxing"), attribute.Node);
        baseTabs.Add(Table.Table2, rightPanel.Find("tab/zizhi"), apitudeSkill);
        baseTabs.Add(Table.Table3, rightPanel.Find("tab/xuexi"), studySkill.Node);
        baseTabs.Select(Table.Table1);
        // Joined after the first Select, so that building the tabs does not call Redraw.
        baseTabs.Selected += TabClickCall;
    }

    void InitalShow() => Write(_showObj, "btnPetEquip/Label", LanguageManager.GetText("pet_Equip_eFPC_Pet_Equip_Button"));

    public override void OnOpneUI(object? args)
    {
        // A player without pets starts at the handbook, since the other tabs have no pet to show.
        Pets.OpenWindow(Pets.DictionaryPetData.Count == 0 ? Table.Table4 : Table.Table1, Table.None);
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayGetPath;
        FollowWealth(Redraw);
    }

    /// <summary>Shows how soon a called pet comes, as this window covers the bar of the HUD.</summary>
    public override void Update()
    {
        // The pattern also rules out null, which is why CallBar can be read without a check on the
        // next line.
        calling.Active = Pets.CallBar is { IsReading: true };
        if (calling.Active) calling.Value = Pets.CallBar!.ReadPart;
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Pets.StopFeed();
        // With the selection cleared, DisplayShowPetList picks the first pet again at the next
        // opening.
        Pets.SelectPetData = null;
        UIManager._lastPetClickName = "";
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.None;
    }

    // ---- tabs

    public void ActiveFunctionTable(Table table)
    {
        // Drops Table.None and other values out of range, which would also fall outside titles
        // below.
        if (table is < Table.Table1 or > Table.Table4) return;
        UIManager._lastPetClickName = $"tab{(int)table}";
        tabs.Select(table);
        // Table1 takes titles[0] and Table4 takes titles[3], so the titles must stay in the order
        // of the tabs.
        Write(Node, "label_title", titles[table - Table.Table1]);
        // Done once: a second run would create another page, add the tabs again and join their
        // handler twice.
        if (table == Table.Table2 && training is null) InitalTraningInfoRenascence();
        if (table == Table.Table3) strengthen ??= InitTemplateBasic("strengthen").Get<PetStrengthenPage>();
        if (table == Table.Table4) handbook ??= InitTemplateBasic("newHandBook").Get<PetHandbookPage>();
        RefurbishChildFunction();
    }

    /// <summary>Chooses a tab within the current one.</summary>
    public void ActiveChildFunctionTable(Table table)
    {
        // The third and fourth tabs have no inner tabs, so a choice made there is ignored.
        if (_curTable == Table.Table1) baseTabs.Select(table);
        else if (_curTable == Table.Table2) trainTabs.Select(table);
    }

    public void ActiveFunctionAimTable(Table table) => ActiveChildFunctionTable(table);

    void InitalTraningInfoRenascence()
    {
        training = InitTemplateBasic("training");
        for (var tab = Table.Table1; tab <= Table.Table4; tab++)
            trainTabs.Add(tab, training.Find($"tab/tab{(int)tab}"), function: tab == Table.Table4 ? FunctionName.Pet : 0);
        trainTabs.Select(Table.Table1);
        // Joined after the first Select. The caller, ActiveFunctionTable, goes on to
        // RefurbishChildFunction, which does the drawing for that first choice.
        trainTabs.Selected += trainTabClickCall;
    }

    void TabClickCall(Table tab) => Redraw();

    /// <summary>
    /// Creates the page before RefurbishChildFunction runs, so that it is shown at once. Table1
    /// needs nothing here, as the rebirth page is part of training.
    /// </summary>
    void trainTabClickCall(Table tab)
    {
        if (tab == Table.Table2) inosculate ??= InitTemplateBasic("inosculate").Get<InosculateView>();
        if (tab == Table.Table3) evolution ??= InitTemplateBasic("evolution").Get<PetEvolutionPage>();
        if (tab == Table.Table4) _huobanPanel ??= InitTemplateBasic("HuoBan").Get<HuobanView>();
        RefurbishChildFunction();
    }

    void RefurbishChildFunction()
    {
        // Outside the second tab train is None, which hides the inner pages whatever trainTabs
        // still remembers. With the third tab chosen, for example, strengthen and the pet list are
        // shown while inosculate, evolution and _huobanPanel are hidden. Within the second tab the
        // list stays for Table1 and Table3 and gives way for Table2 and Table4.
        var (tab, train) = (_curTable, _curTable == Table.Table2 ? _trainTable : Table.None);
        _showObj.Active = tab != Table.Table4 && train is not (Table.Table2 or Table.Table4);
        rightPanel.Active = tab == Table.Table1;
        training?.Active = tab == Table.Table2;
        renascence?.Active = train == Table.Table1;
        inosculate?.Active = train == Table.Table2;
        evolution?.Active = train == Table.Table3;
        _huobanPanel?.Active = train == Table.Table4;
        strengthen?.Active = tab == Table.Table3;
        handbook?.Active = tab == Table.Table4;
        Redraw();
    }

    Node InitTemplateBasic(string name)
    {
        var page = BundleMemManager.Instance.getTemplateByName("UI/Prefab/Pet/" + name)!.Create(pages);
        page.Name = name;
        return page;
    }

    // ---- the selected pet

    public void DisplayShowPetList()
    {
        // Keeps a selection that exists. If there is no pet at index 0 the selection stays null,
        // and Redraw sets no more than the tab's dot.
        Pets.SelectPetData ??= Pets.GetPetDataByIndex(0);
        Redraw();
    }

    /// <param name="isChange">True if the pet has changed: it is then drawn even if it is already selected.</param>
    public void SelectPetShowItem(int index, bool isChange)
    {
        // && binds tighter than ||: it returns if there is no pet at the index, or if the pet is
        // already selected and has not changed.
        if (Pets.GetPetDataByIndex(index) is not { } pet || pet == Pets.SelectPetData && !isChange) return;
        Pets.SelectPetData = pet;
        if (isChange) renascence?.SetRebornEffect(petBg);
        if (Global.isLearnSkill) studySkill.SetLearnSkillEffect();
        // The flag works once: it is cleared here so that the next selection does not start the
        // effect again. An early return above leaves it set.
        Global.isLearnSkill = false;
        Redraw();
    }

    public void RefrashExp(ulong petId)
    {
        // Experience gained by a pet other than the selected one changes nothing on this panel.
        if (Pets.SelectPetData is { } pet && pet.InstanceId == petId) attribute.RefrashExp(pet);
    }

    public void ChangeOutFightBtnState() => Redraw();
    public void OnPetItemChange() => Redraw();

    public void Redraw()
    {
        // Set before the check for a pet, so that the dot is right even when none is selected.
        tabs.SetDot(Table.Table1, Pets.IsPointNotify());
        if (Pets.SelectPetData is not { } pet) return;
        ShowPets(_show_list, Pets.DictionaryPetData, pet, withDots: true);
        DisplayPetShow(pet);
        _base_attribute_fight_out_lab.Text = LanguageManager.GetText(pet.BOutFight ? "ePet_rest" : "ePet_fight_out");
        ShowAttribute(pet);
        // The pages are listed first, so one that adds or removes nodes while drawing does not
        // disturb the loop.
        foreach (var page in Node.All<PetPage>().ToList()) page.Redraw();
    }

    void DisplayPetShow(PetDataVo pet) => _showObj.Get<PetStage>("data").Show(pet);

    void ShowAttribute(PetDataVo pet)
    {
        attribute.Show(pet);
        // Rows 9, 10 and 11 take the three numbers in this order, so CrasisLv goes to
        // "11/numberLabel"; the feathers follow in row 12.
        foreach (var (index, number) in ((int[])[pet.EvTimes, pet.StrengthenSum, pet.CrasisLv]).Index())
            Write(attribute.Node, $"{9 + index}/numberLabel", number);
        ShowFeathers(attribute.Node, "12", "numberLabel", pet);
        addPointButtonNotify.Active = pet.PointN != 0;
        Write(attribute.Node, "potential", $"可分配潜力 [fcb136]{pet.PointN}[-]");
        ShowAptitudes(aptitudeList, pet);
        PetSkillCells.Show(aptitude_skills, pet.SkillIdList, PetSkillCells.OnShowAptitudeSkillTip, glows: true);
    }
}
