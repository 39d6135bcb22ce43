/*
 * Builds the skill window and switches between its pages and skill trees. Wake picks the skill
 * panel by career and opens the first tab; after that, SelectTable1 records the tab in chosenTab
 * and ShowChosenPage loads what is missing and shows just that page. The inner arts load through a
 * callback, so their path reaches ShowChosenPage later. Page fields stay null until loaded, which
 * is why most methods test them first. The chosen tree is kept in Global.curSelectSkillTree, and
 * learning goes through SkillTalentManager.
 */
namespace Qinglan;

/// <summary>The window of skills. Its pages are templates of their own, loaded when they are first shown.</summary>
sealed partial class SkillView : UIBase
{
    public const int ExclusiveTree = 3;
    const string LifePage = "UI/Prefab/lifeSkill/lifeSkill";
    const float SecondsBetweenRaises = 0.2f, TrailSeconds = 1.5f, TrailDepth = 10;

    static readonly string[] trees = ["left/Tree_one", "left/Tree_two", "left/Tree_three"];
    static readonly Dictionary<Table, (string Tab, string Title)> tabs = new()
    {
        [Table.Table1] = ("tab1", "技 能"),
        [Table.Table2] = ("tab2", "心 法"),
        [Table.Table3] = ("tab3", "生 活"),
        [Table.Table4] = ("tab4", "帮派"),
        [Table.TableSetting] = ("tab5", "设 置"),
    };

    /// <summary>
    /// Wake sets this and nothing here clears it, so Instance also checks that the window still
    /// exists.
    /// </summary>
    static SkillView? instance_;

    [Child("Background/label_title")] Label label_title = null!;

    Node? _jineng, lifeSkill, m_ui_SkillSetting;
    /// <summary>
    /// The load callback of the inner arts reads this when it finishes, so the latest choice of tab
    /// wins.
    /// </summary>
    Table chosenTab = Table.Table1;
    /// <summary>
    /// False for a short time after a raise; OnSkillItemLevelUp ignores clicks meanwhile.
    /// </summary>
    bool canUpClick = true;

    /// <summary>The open window of skills; null while it is closed.</summary>
    public static SkillView? Instance => instance_.Exists ? instance_ : null;

    /// <summary>The number of the tree that was last asked for.</summary>
    public int TableID { get; set; }
    /// <summary>
    /// Set by SelectSkillItem, or from the name of a clicked node.
    /// </summary>
    public int skill_SelectID { get; private set; }

    static SkillTalentManager Skills => SkillTalentManager.Instance;
    static CHARACTER_CAREER Career => CharacterPlayer.character_property.getCareer();

    /// <summary>
    /// Null until the settings tab has been opened for the first time.
    /// </summary>
    KeySettingPanel? KeySetting => m_ui_SkillSetting?.Get<KeySettingPanel>("keyseting");

    public override ViewMediator Register() => new SkillMediator(this);

    public override void Wake()
    {
        instance_ = this;
        F("tab/tab3").Active = Pack.BuiltIn.Has<Template>(LifePage);
        string? panel = Career switch
        {
            CHARACTER_CAREER.CC_WUXUAN => "jineng_wx",
            CHARACTER_CAREER.CC_JIANXIAN => "jineng_jx",
            CHARACTER_CAREER.CC_MOMEI => "jineng_mm",
            _ => null,
        };
        _jineng = panel is null ? null : LoadPage("UI/Prefab/Skill/" + panel, panel + "(Clone)");
        // Without a panel for the career, the background and the tabs are hidden as well.
        F("Background").Active = F("tab").Active = _jineng is not null;
        SkillInfoPanel.instance?.UpdateSkillpoint();
        // Needs _jineng, so it must come after the panel is loaded.
        OnSwitchSkillTable(1);
        SelectTable1(Table.Table1);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(ShowOwned);
        FollowGrowth(ShowOwned);
    }

    void ShowOwned()
    {
        // Both calls cope with a page that is not there, so changes can arrive at any time.
        ShowHoldings();
        SkillInfoPanel.instance?.ShowCosts();
    }

    // ---- pages

    public void OpenSkillWindow() => SelectTable1(Table.Table2);

    public void SelectTable1(Table table)
    {
        // Tables without an entry are ignored, which keeps the title lookup in ShowChosenPage from
        // failing.
        if (!tabs.TryGetValue(table, out var tab)) return;
        chosenTab = table;
        if (table != Table.Table4) F<Toggle>("tab/" + tab.Tab).On = true;
        // While the inner arts load, the previous page stays visible; the callback calls
        // ShowChosenPage itself.
        if (table == Table.Table2 && _citta is null) LoadInnerArts();
        else ShowChosenPage();
    }

    void ShowChosenPage()
    {
        label_title.Text = tabs[chosenTab].Title;
        // Pages are created on first display and then only hidden and shown again.
        if (chosenTab == Table.Table3 && Pack.BuiltIn.Has<Template>(LifePage)) lifeSkill ??= LoadPage(LifePage, "lifeSkill");
        if (chosenTab == Table.TableSetting) m_ui_SkillSetting ??= LoadPage("UI/Prefab/ui_SkillSetting/ui_SkillSetting", "ui_SkillSetting");
        _jineng?.Active = chosenTab == Table.Table1;
        _citta?.Active = chosenTab == Table.Table2;
        // Each change of tab closes the ambit page; only OpenWindowAmbit opens it.
        _ambit?.Active = false;
        lifeSkill?.Active = chosenTab == Table.Table3;
        m_ui_SkillSetting?.Active = chosenTab == Table.TableSetting;
        // Removes the effect that a new ambit left on the page, so that it does not reappear on
        // return.
        if (chosenTab == Table.Table1) _citta?.FindOrNull("left/" + AmbitEffect)?.Destroy();
        if (chosenTab == Table.Table2) EnterInnerArts();
        if (chosenTab == Table.TableSetting) SkillConfManager.Instance?.Refrash();
    }

    Node? LoadPage(string path, string name) => AddPage(BundleMemManager.Instance.loadResource<Template>(path), name);

    Node? AddPage(Template? template, string name)
    {
        // A missing template gives a null page, which the callers accept.
        var page = template?.Create(Node);
        page?.Name = name;
        return page;
    }

    // ---- trees

    public void OnSwitchSkillTable(int tree)
    {
        if (_jineng is null) return;
        // Must be set before UpdateSkillPoint, which reads the tree from here.
        Global.curSelectSkillTree = tree;
        for (int n = 1; n <= trees.Length; n++)
        {
            // Trees are numbered from 1, but the array begins at 0.
            _jineng.Find(trees[n - 1]).Active = n == tree;
            TreeButton(n).Find("select").Active = n == tree;
        }
        // The first two trees take their name from the button's label. For the third, this text
        // and the points stay empty.
        _jineng.Get<Label>("left/SkillPoint1").Text = tree is 1 or 2 ? $"已投入技能点数({TreeButton(tree).Get<Label>("Label").Text})" : "";
        UpdateSkillPoint();
    }

    public void UpdateSkillPoint() => _jineng?.Get<Label>("left/SkillPoint1/lable").Text =
        Global.curSelectSkillTree == ExclusiveTree ? "" : $"{Skills.CalUsedTreePoints(Global.curSelectSkillTree)}";

    /// <param name="id">The ID of a skill without its last three digits. The skill is selected as soon as its tree is loaded.</param>
    public void SelectSkillItem(int id)
    {
        // The ID is kept even if no node can be clicked yet.
        skill_SelectID = id;
        _jineng?.All<SkillPushClick>().FirstOrDefault(node => node.IsAskedFor)?.OnClick();
    }

    public void OnSkillItemLevelUp(int id)
    {
        // Clicks during the pause are dropped, not queued: of clicks at 0, 0.1 and 0.25 seconds,
        // the first and the third are sent.
        if (!canUpClick) return;
        Skills.SendLevelSkill(id);
        canUpClick = false;
        After(SecondsBetweenRaises, () => canUpClick = true);
    }

    public void ShowErrMsg(string text) =>
        FloatMessage.GetInstance().PlayFloatMessage(text, UIManager.Instance.getRootTrans(), new(0, 0, -150), new(0, 80, -150));

    public void RerushSkillUI()
    {
        // Sorts the manager's own lists in place, lowest level first. Skills of equal level can
        // change places, because List.Sort is not stable.
        Skills.ActiveSkills.Sort(ByLevel);
        Skills.LockSkills.Sort(ByLevel);
        CharacterPlayer.sPlayerMe?.player_ai.UpdateAIBehaviour(0);

        static int ByLevel(SkillVo one, SkillVo other) => one.Active_Level.CompareTo(other.Active_Level);
    }

    /// <summary>
    /// Tree 2 gives "left/tab/tab2/btn_tree_2". The skill panel must be loaded.
    /// </summary>
    Node TreeButton(int tree) => _jineng!.Find($"left/tab/tab{tree}/btn_tree_{tree}");

    // ---- settings

    public void SwitchSkillSet(int page) => KeySetting?.Switch(toSecond: page == 1);

    public void SwitchInfoOrSet(int page)
    {
        if (page == 1) SkillConfManager.Instance?.ResetSelect();
    }

    // ---- for scripts

    /// <summary>Lets a light fly across the window.</summary>
    public void EffectShow(Vector3 start, Vector3 end, Vector3 unused)
    {
        var light = F("UI_Trail").Children[0].Clone(Node);
        light.Active = true;
        // The flight takes as long as the tween on the cloned light says, so that tween must
        // exist. Both ends get the same depth, whatever Z the caller passes.
        Tween.Move(light, Tween.On(light, TweenKind.Move)!.Seconds, start with { Z = TrailDepth }, end with { Z = TrailDepth });
        Skills.effectObjList.Add(light);
        // A flight longer than TrailSeconds would be cut off here.
        After(TrailSeconds, light.Destroy);
    }

    public string formatColor(eGoldType currency, int amount) => Coloured(ViewHelper.CheckIsHava(currency, amount, false), amount);
    public string formatColor(int item, int amount) => Coloured(ViewHelper.CheckIsHave(item, amount, false), amount);
    public void OnTableToTalent() => ShowOneOfTwoTrees(first: false);
    public void OnTableToSkill() => ShowOneOfTwoTrees(first: true);
    /// <summary>
    /// The node's name is the ID: "1203" selects 1203, and a name that is not a number selects 0.
    /// </summary>
    public void OnSkillItemClick(Node clicked) => skill_SelectID = int.TryParse(clicked.Name, out int id) ? id : 0;

    /// <summary>
    /// Switches only the visibility of the first two trees; the buttons, the points and
    /// Global.curSelectSkillTree stay as they are.
    /// </summary>
    void ShowOneOfTwoTrees(bool first)
    {
        _jineng?.Find(trees[0]).Active = first;
        _jineng?.Find(trees[1]).Active = !first;
    }

    /// <summary>
    /// Wraps the amount in the label's colour markup: 50 becomes [37E532]50[-] if the player has
    /// enough.
    /// </summary>
    static string Coloured(bool enough, int amount) => $"[{(enough ? "37E532" : "f61515")}]{amount}[-]";
}
