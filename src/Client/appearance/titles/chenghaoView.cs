/*
 * Draws the window of titles: the worn one, the recent ones, a tab for each group and the entries
 * of the selected group. initView redraws everything from ChenghaoManager and the player's record,
 * then selects a group, which fills the list and filters it. Choosing a title only sends a
 * request; the server's answer changes the record and calls UpdateView, which finds the open
 * window through _view. The rows of the table must stay in the order of the entries, because the
 * two are matched by position.
 */
namespace Qinglan;

/// <summary>All titles by group: how each is earned, what it gives, and which one is worn.</summary>
sealed class chenghaoView : UIBase
{
    const string NormalTab = "BTN_renwuyijieyeqiananniu", SelectedTab = "BTN_renwuyijieyeqianrenwuming_xuanzhong";
    const string WearButton = "IMG_xinfashuzhitiao", WornButton = "BTN_beibaolanxuanzeqiehuananniu_xuanzhong";
    /// <summary>
    /// FirstGroup asks initView for the first tab. NamesSomebody is the type of title for which the
    /// name also decides whether an entry is the worn one.
    /// </summary>
    const int FirstGroup = -1, NamesSomebody = 40;
    const float RecentSeconds = 2, RecentHeight = 34, ScrollDelay = 0.3f;

    static chenghaoView? _view;

    [Child("head/worn/name")] Label worn = null!;
    [Child("head/recents/scroll")] ScrollView recentView = null!;
    [Child("head/recents/scroll/item")] Node recentTemplate = null!;
    [Child("head/recents/scroll/grid")] Node recents = null!;
    [Child("left/item")] Node tabTemplate = null!;
    [Child("left/grid")] Node tabs = null!;
    [Child("right/scroll")] ScrollView list = null!;
    [Child("right/scroll/item")] Node entryTemplate = null!;
    [Child("right/scroll/table")] Node table = null!;
    [Child("right/tip")] Node tip = null!;
    [Child("foot/hasgetSelect/mark")] Node ownedMark = null!;
    [Child("foot/attributeSelect/mark")] Node attributeMark = null!;
    [Child("foot/count")] Label count = null!;

    List<TitleEntry> entries = [];
    /// <summary>
    /// The group on show; 0 stands for none and forces the next selection to fill the list.
    /// </summary>
    int selectGroupId;
    bool bShowOwnChenghao, bShowAttribute;
    /// <summary>The title to which the list is about to scroll.</summary>
    byte _scroolId;

    static ChenghaoManager Titles => ChenghaoManager.Instance;
    static CharacterProperty Me => CharacterPlayer.character_property;

    /// <summary>Draws the open window anew, in which the list keeps its place.</summary>
    public static void UpdateView()
    {
        if (_view is not { } view) return;
        // Taken before the redraw, because filling the list resets its position.
        var place = view.list.Position;
        view.initView(view.selectGroupId);
        view.list.Position = place;
    }

    public override ViewMediator Register() => new ChenghaoMediator(this);
    public override void OnOpneUI(object? args) => initView(FirstGroup);

    public override void OnEnable()
    {
        base.OnEnable();
        _view = this;
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // From here on UpdateView does nothing, so server messages that arrive while the window is
        // closed only change the data.
        _view = null;
        StopRoutines();
    }

    public void initView(int groupId)
    {
        // ShowRecents starts a new endless scroll at each redraw; the old one must end first, or
        // both would move the same view.
        StopRoutines();
        var title = Titles.GetChenghaoVoById(Me.currentChenghao);
        ShowName(title is null ? "未穿戴" : TitleTexts.OfWorn(title), title?.templatePath ?? "null", worn);
        ShowRecents();
        count.Text = $"{Me.GetChenghaoActiveNum()}/{Titles.totalChenghao}";
        var groups = Titles.GetChenghaoGroups();
        NamedRows.Fill(tabTemplate, tabs, groups, group => group.groupId - 1, (group, tab) => tab.Get<Label>("label").Text = group.groupName);
        // Without this, a redraw of the group already on show would return early from
        // OnSelectGroup and leave the old rows.
        selectGroupId = 0;
        OnSelectGroup(groupId == FirstGroup ? groups.FirstOrDefault()?.groupId ?? 0 : groupId);
    }

    public void OnSelectGroup(int groupId)
    {
        if (groupId == selectGroupId || Titles.GetChenghaoGroupByGroupId(groupId) is null) return;
        selectGroupId = groupId;
        foreach (var tab in tabs.Children) setGroupItemSelect(tab, tab.Name == $"{groupId - 1}");
        initGroupItems(groupId);
        if (_scroolId != 0) After(ScrollDelay, _scroolToChenghao);
    }

    public void ShowHideHasGet()
    {
        ownedMark.Active = bShowOwnChenghao = Input.Switched(bShowOwnChenghao);
        RefleHasGet();
    }

    /// <summary>
    /// The rows are filled again because ShowEntry sets the visibility of the details. The filter
    /// for owned titles only hides rows, so RefleHasGet is enough there.
    /// </summary>
    public void ShowHideAllAttribute()
    {
        attributeMark.Active = bShowAttribute = Input.Switched(bShowAttribute);
        initGroupItems(selectGroupId);
    }

    public void OnPutOnChenghao(Node row)
    {
        // The row is found by its position, not its name: a master's title has one row for each
        // pupil, and all of them bear the same name. A row that is not in the table gives -1,
        // hence no entry and no request.
        if (entries.ElementAtOrDefault(Array.IndexOf(table.Children.ToArray(), row)) is not { Title.id: var id } entry) return;
        // Every ID from SHIFU_ID to HUSBAND_ID counts as naming somebody, so this test depends on
        // the order of those constants.
        if (id is >= ChenghaoManager.SHIFU_ID and <= ChenghaoManager.HUSBAND_ID) Titles.RequestShiTuChengHao(entry.Naming, (byte)id);
        else Titles.RequestChangeChenghao((byte)id);
    }

    /// <summary>
    /// Clearing the selected group makes OnSelectGroup run even if the title's group is already
    /// open, and so reach the delayed scroll.
    /// </summary>
    public void ScrollToChenghao(byte id)
    {
        if (Titles.GetChenghaoVoById(id) is not { } title) return;
        (_scroolId, selectGroupId) = (id, 0);
        OnSelectGroup(title.groupId);
    }

    /// <summary>Shows a title as text, or as its effect at "name_effect" beside the label.</summary>
    public static void ShowName(string text, string path, Label label)
    {
        var anchor = label.Node.Parent!.Find("name_effect");
        anchor.DestroyChildren();
        (label.Text, label.Active) = (text, true);
        // Without an effect the label stays visible as plain text.
        if (path is "null" or "") return;
        BundleMemManager.Instance.loadTemplate(path, effect =>
        {
            // The effect may arrive late: it is dropped if the load failed, the window is gone or
            // the label shows another title by now.
            if (effect is null || !anchor.Exists || label.Text != text) return;
            // Two loads for the same text can both pass the test above, so the effect of the
            // earlier one is removed.
            anchor.DestroyChildren();
            var made = effect.Create(anchor);
            (made.Name, made.LocalPosition, label.Active) = ("_effect", new(0, -2, 0), false);
            made.SetLayer(anchor.Layer);
        });
    }

    void ShowRecents()
    {
        var titles = Me.recentlyChenghao.Select(id => Titles.GetChenghaoVoById(id)).OfType<ChenghaoVo>();
        // IDs that the table of titles lacks have been dropped; if none is left, one placeholder
        // line with ID 0 remains.
        List<(int Id, string Text)> lines = [.. titles.Select(title => (title.id, TitleTexts.OfRecent(title))).DefaultIfEmpty((0, "暂无记录"))];
        NamedRows.Fill(recentTemplate, recents, lines, line => line.Id, (line, row) => row.Get<Label>("label").Text = line.Text);
        recentView.Reset();
        if (lines.Count > 1) Run(recentScroll(lines.Count));
    }

    IEnumerator recentScroll(int lines)
    {
        for (int step = 1; ; step++)
        {
            yield return Wait.Seconds(RecentSeconds);
            // With three lines the offsets run 34, 68, 0, 34 and so on, one step every two
            // seconds.
            recentView.ScrollTo(new(0, step % lines * RecentHeight));
        }
    }

    static void setGroupItemSelect(Node tab, bool select)
    {
        tab.Get<Image>("leftSprite").Sprite = select ? SelectedTab : NormalTab;
        tab.Get<Label>("label").Color = select ? Color.White : ColorConst.Color_QBai;
    }

    void initGroupItems(int groupId)
    {
        entries = TitleTexts.EntriesOf(groupId);
        NamedRows.Fill(entryTemplate, table, entries, entry => entry.Title.id - 1, ShowEntry);
        RefleHasGet();
    }

    void ShowEntry(TitleEntry entry, Node row)
    {
        var title = entry.Title;
        bool owned = Me.GetChenghaoActive(title.id);
        // Of a master's entries only the one with the worn name counts as worn; the other pupils'
        // entries still offer to wear it.
        bool isWorn = title.id == Me.currentChenghao && (title.type != NamesSomebody || entry.Naming == JiangHuManager.Instance.chenghaoMasterName);
        row.Get<Label>("name").Text = entry.Text;
        row.Get<Image>("badge").Grey = !owned;
        row.Get<Label>("condition").Text = title.condition;
        row.Get<Label>("detail/label").Text = title.attributeStr;
        (row.Find("detail").Active, row.Find("equip").Active, row.Find("unActive").Active) = (bShowAttribute, owned, !owned);
        row.Get<Label>("equip/Label").Text = isWorn ? "卸下称号" : "装备称号";
        row.Get<Image>("equip").Sprite = isWorn ? WornButton : WearButton;
    }

    /// <summary>
    /// Hides the titles not owned if the filter is on, then closes the gaps, returns to the top,
    /// and shows the tip if no row is left.
    /// </summary>
    void RefleHasGet()
    {
        foreach (var (entry, row) in entries.Zip(table.Children.ToArray())) row.Active = !bShowOwnChenghao || Me.GetChenghaoActive(entry.Title.id);
        table.Get<Grid>().Arrange();
        list.Reset();
        tip.Active = !table.Children.ToArray().Any(row => row.Active);
    }

    /// <summary>Scrolls the list until the title is the second from the top.</summary>
    void _scroolToChenghao()
    {
        // If rows lie at 0, -100, -200 and -300, the fourth gives -100 + 300 = 200, which leaves
        // one row above it. The first would give -100, which is raised to 0. A hidden row, or a
        // list of one, is not scrolled.
        if (table.FindOrNull($"{_scroolId - 1}") is { Active: true } row && table.Children is [_, var second, ..])
            list.ScrollTo(new(0, Math.Max(second.LocalPosition.Y - row.LocalPosition.Y, 0)));
        // Cleared even if nothing was scrolled, or the next tab chosen would scroll to this title.
        _scroolId = 0;
    }
}
