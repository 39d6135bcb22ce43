using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>The pet window: its tabs, the list of pets and the selected one. What stands on the right are its pages.</summary>
sealed class PetView : UIBase
{
    public const string Window = "ui_pet";
    static readonly string[] titles = ["宠物属性", "宠物炼宠", "宠物强化", "宠物图鉴"];

    readonly TabPages<Table> tabs = new(), baseTabs = new(), trainTabs = new();

    [Child("pages")] Node pages = null!;
    [Child("pages/show")] Node _showObj = null!;
    [Child("pages/Right")] Node rightPanel = null!;
    [Child("pages/Right/attribute")] PetAttributePanel attribute = null!;
    Node? training;

    public static PetView? petView => UIManager.Instance.ViewOf<PetView>(Window);
    static PetManager Pets => PetManager.Instance;

    public PetSkillPage Skills => rightPanel.Get<PetSkillPage>("skill");
    public PetPointsPanel Points => F<PetPointsPanel>("petAddPointPanel");

    // Null until its tab is first chosen.
    public PetRebirthPage? Rebirth => training?.Get<PetRebirthPage>("renascence");
    public PetStrengthenPage? Strengthen { get; private set; }
    public PetEvolutionPage? Evolution { get; private set; }
    public PetHandbookPage? Handbook { get; private set; }
    public InosculateView? Fusion { get; private set; }
    HuobanView? partners;

    public override ViewMediator Register() => new PetMediator(this);

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        Pets._SelectSkillBook = null;
        for (var tab = Table.Table1; tab <= Table.Table4; tab++) tabs.Add(tab, F($"tab/tab{(int)tab}"), tapped: false);
        baseTabs.Add(Table.Table1, rightPanel.Find("tab/shuxing"), attribute.Node);
        baseTabs.Add(Table.Table2, rightPanel.Find("tab/zizhi"), rightPanel.Find("aptitudeSkill"));
        baseTabs.Add(Table.Table3, rightPanel.Find("tab/xuexi"), Skills.Node);
        baseTabs.Select(Table.Table1);
        baseTabs.Selected += _ => Redraw();
        RegistUIButton(attribute.Node.Find("addPointButton"), _ => Points.AddPointBtnCall());
        Write(_showObj, "btnPetEquip/Label", LanguageManager.GetText("pet_Equip_eFPC_Pet_Equip_Button"));
    }

    public override void OnOpneUI(object? args)
    {
        Pets.OpenWindow(Pets.DictionaryPetData.Count == 0 ? Table.Table4 : Table.Table1, Table.None);
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayGetPath;
        FollowWealth(Redraw);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Pets.StopFeed();
        (Pets.SelectPetData, UIManager._lastPetClickName) = (null, "");
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.None;
    }

    // ---- tabs

    public void ActiveFunctionTable(Table table)
    {
        if (table is < Table.Table1 or > Table.Table4) return;
        UIManager._lastPetClickName = $"tab{(int)table}";
        tabs.Select(table);
        Write(Node, "label_title", titles[table - Table.Table1]);
        if (table == Table.Table2 && training is null) LoadTraining();
        if (table == Table.Table3) Strengthen ??= Load("strengthen").Get<PetStrengthenPage>();
        if (table == Table.Table4) Handbook ??= Load("newHandBook").Get<PetHandbookPage>();
        ShowPages();
    }

    /// <summary>Chooses a tab within the current one.</summary>
    public void ActiveChildFunctionTable(Table table)
    {
        if (tabs.Current == Table.Table1) baseTabs.Select(table);
        else if (tabs.Current == Table.Table2) trainTabs.Select(table);
    }

    public void ActiveFunctionAimTable(Table table) => ActiveChildFunctionTable(table);

    void LoadTraining()
    {
        training = Load("training");
        for (var tab = Table.Table1; tab <= Table.Table4; tab++)
            trainTabs.Add(tab, training.Find($"tab/tab{(int)tab}"), function: tab == Table.Table4 ? FunctionName.Pet : 0);
        trainTabs.Select(Table.Table1);
        trainTabs.Selected += trainTabClickCall;
    }

    void trainTabClickCall(Table tab)
    {
        if (tab == Table.Table2) Fusion ??= Load("inosculate").Get<InosculateView>();
        if (tab == Table.Table3) Evolution ??= Load("evolution").Get<PetEvolutionPage>();
        if (tab == Table.Table4) partners ??= Load("HuoBan").Get<HuobanView>();
        ShowPages();
    }

    void ShowPages()
    {
        var (tab, train) = (tabs.Current, tabs.Current == Table.Table2 ? trainTabs.Current : Table.None);
        _showObj.Active = tab != Table.Table4 && train is not (Table.Table2 or Table.Table4);
        rightPanel.Active = tab == Table.Table1;
        training?.Active = tab == Table.Table2;
        Rebirth?.Active = train == Table.Table1;
        Fusion?.Active = train == Table.Table2;
        Evolution?.Active = train == Table.Table3;
        partners?.Active = train == Table.Table4;
        Strengthen?.Active = tab == Table.Table3;
        Handbook?.Active = tab == Table.Table4;
        Redraw();
    }

    Node Load(string name)
    {
        var page = BundleMemManager.Instance.getTemplateByName("UI/Prefab/Pet/" + name)!.Create(pages);
        page.Name = name;
        return page;
    }

    // ---- the selected pet

    public void DisplayShowPetList()
    {
        Pets.SelectPetData ??= Pets.GetPetDataByIndex(0);
        Redraw();
    }

    /// <param name="isChange">The pet has changed, so that it is drawn even if it is selected already.</param>
    public void SelectPetShowItem(int index, bool isChange)
    {
        if (Pets.GetPetDataByIndex(index) is not { } pet || pet == Pets.SelectPetData && !isChange) return;
        Pets.SelectPetData = pet;
        Points.DisplayImproveInfo();
        if (isChange) Rebirth?.SetRebornEffect(_showObj.Find("data/petBg"));
        if (Global.isLearnSkill) Skills.SetLearnSkillEffect();
        Global.isLearnSkill = false;
        Redraw();
    }

    public void RefrashExp(ulong petId)
    {
        if (Pets.SelectPetData is { } pet && pet.InstanceId == petId) attribute.RefrashExp(pet);
    }

    public void ChangeOutFightBtnState() => Redraw();
    public void OnPetItemChange() => Redraw();

    public void Redraw()
    {
        tabs.SetDot(Table.Table1, Pets.IsPointNotify());
        if (Pets.SelectPetData is not { } pet) return;
        ShowPets(_showObj.Find("petList"), Pets.DictionaryPetData, pet, withDots: true);
        DisplayPetShow(pet);
        Write(rightPanel, "button/btnout/Label", LanguageManager.GetText(pet.BOutFight ? "ePet_rest" : "ePet_fight_out"));
        ShowAttribute(pet);
        foreach (var page in Node.All<PetPage>().ToList()) page.Redraw();
    }

    void DisplayPetShow(PetDataVo pet) => _showObj.Get<PetStage>("data").Show(pet);

    void ShowAttribute(PetDataVo pet)
    {
        attribute.Show(pet);
        foreach (var (index, number) in ((int[])[pet.EvTimes, pet.StrengthenSum, pet.CrasisLv, pet.FeatherNum]).Index())
            Write(attribute.Node, $"growth/{9 + index}/numberLabel", number);
        Reveal(attribute.Node, "addPointButton/notify", pet.PointN != 0);
        Write(attribute.Node, "potential", $"可分配潜力 [fcb136]{pet.PointN}[-]");
        ShowAptitudes(rightPanel.Find("aptitudeSkill/attributeList"), pet);
        PetSkillCells.Show(rightPanel.Find("aptitudeSkill/Scroll View/list"), pet.SkillIdList, PetSkillCells.WithActivate);
    }
}
