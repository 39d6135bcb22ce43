/*
 * Runs the rankings window. RankMediator turns messages into calls of RankView, and BtnRankMsg
 * turns clicks into such messages or into calls of the managers, so a button does not touch the
 * view itself. displayTable has to build the tabs first; ActiveFuncTab then folds, unfolds and
 * rearranges them. A click on a row sends its number, by which ShowOtherPlayerTips finds the
 * player and opens the menu about him.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window of the rankings: their tabs, and the menu about a listed player. The other part of this class draws the rows.</summary>
sealed partial class RankView : UIBase
{
    const int _tableHeigh = 54, _tableChildHeigh = 44;

    [Child("left")] ScrollView tabs = null!;
    [Child("left/table")] Node _tableParent = null!;
    [Child("left/item")] Node _tableTemplate = null!;
    [Child("top/icon")] Image _myRankIcon = null!;
    [Child("top/fllowerLabel")] Node _fllowerLabel = null!;
    [Child("deleteFriend")] Node _panel_DeleteFriend = null!;
    [Child("deleteFriend/info")] Label _lblDeleteInfo = null!;

    readonly List<RankTable> _cbxs = [];
    /// <summary>
    /// Null until its template has been loaded for the first time; after that the same menu is
    /// shown and hidden.
    /// </summary>
    Node? _playercheck;

    static RankManager Ranks => RankManager.Instance;

    public override ViewMediator Register() => new RankMediator(this);

    public override void Wake() =>
        _myRankIcon.Sprite = ViewHelper.GetMenPaiIcon(CharacterPlayer.character_property.getCareer()) ?? "";

    /// <summary>
    /// Asking here on each frame covers every way of scrolling. On page 0 the request needs more
    /// than 0 entries; it raises curPage to 1, so the next one waits until there are more than
    /// MaxRankList.
    /// </summary>
    public override void LateUpdate() => OnDragFinished();

    public override void OnDisable()
    {
        base.OnDisable();
        Ranks.clearShowInfo();
    }

    public void displayTable()
    {
        foreach (int id in Ranks.RankTableList)
        {
            if (Ranks.getRankDataByIndex(id) is not { } row) return;
            var made = ViewHelper.AddItemTemplateObject(_tableTemplate, _tableParent, id);
            made.Find("page").Active = row.childIds.Count > 0;
            var tab = made.Add<RankTable>();
            // The data and the height have to be set before ActiveFuncTab below: unfolding
            // compares the tab's id and places its children by this height.
            tab.setTableId(row);
            tab.setHeight(_tableChildHeigh);
            _cbxs.Add(tab);
        }
        if (Ranks.RankTableList is [var first, ..]) ActiveFuncTab(first);
    }

    public void ActiveFuncTab(int id)
    {
        _fllowerLabel.Active = id is 4 or 5 or 7;
        Gate.Send(MSG_SHOW_WUDAOHUI_AWARDS, false);
        if (Ranks.getRankDataByIndex(id) is not { } row) return;
        // An ownerId of -1 marks a top tab, which counts as its own parent. For a child 31 of tab
        // 3, each tab gets SelectTable(3, 31): tab 3 unfolds and the others fold. UpdateTable has
        // to follow, as it reads the new heights.
        foreach (var tab in _cbxs) tab.SelectTable(row.ownerId == -1 ? id : row.ownerId, id);
        UpdateTable();
    }

    public void ScrollToTab(int id)
    {
        // UpdateTable places the tabs at 0 or below, so the negated y is the distance from the
        // top.
        if (_tableParent.FindOrNull($"{id}") is { } tab) tabs.ScrollTo(new(0, -tab.LocalPosition.Y));
    }

    public void ShowOtherPlayerTips(int index)
    {
        // Without a page, or with an index outside the list, no menu opens.
        if (Ranks.CurRankPageData?.rankList.ElementAtOrDefault(index) is not { } row) return;
        const int ofPets = 2;
        if (Ranks.getRankDataByIndex(Ranks.CurTable)?.operatorType == ofPets)
        {
            RankManager.AskForPet(row);
            return;
        }
        if (row.IsMe) return;
        row.Select();
        if (_playercheck is not null) ShowMenu();
        else BundleMemManager.Instance.loadTemplate("UI/Prefab/main_ui/playerCheck", template =>
        {
            // The template may arrive when the window is already gone.
            if (!Node.Exists || template is null) return;
            // Two clicks before the template arrives lead to two callbacks; the second keeps the
            // menu of the first instead of adding another.
            _playercheck ??= PlayerMenus.Add(template, Node);
            ShowMenu();
        });
    }

    /// <summary>
    /// Despite the name, true shows the menu, and ShowMenu uses it so. Before the menu exists
    /// nothing happens.
    /// </summary>
    public void HideOtherPlayerTips(bool active) => _playercheck?.Active = active;

    public void DisplayDeletePanle(bool isActive)
    {
        _panel_DeleteFriend.Active = isActive;
        if (isActive) _lblDeleteInfo.Text = FriendManager.Instance.AskAboutDeleting();
    }

    void ShowMenu()
    {
        HideOtherPlayerTips(true);
        _playercheck!.Get<PlayerCheckView>().Init();
    }

    /// <summary>Arranges the tabs. An unfolded tab pushes the ones below it down.</summary>
    void UpdateTable()
    {
        int above = 0;
        // If the first tab has 3 children unfolded, its Height is 132, so the second tab lies at
        // -186 (132 + 54) and the third, with the second folded, at -240.
        foreach (var tab in _cbxs)
        {
            tab.Node.LocalPosition = new(0, -above, 0);
            above += tab.Height() + _tableHeigh;
        }
    }
}

/// <summary>Adds the menu about a player to a window that lists players.</summary>
static class PlayerMenus
{
    public static Node Add(Template template, Node parent)
    {
        var menu = template.Create(parent, new(320, 230, 0));
        menu.Name = "playerCheck";
        menu.FindOrNull("Btns/mountson")?.Active = false;
        menu.FindOrNull("Info/tips_Level")?.Active = false;
        menu.GetOrAdd<Panel>().Depth = 5;
        return menu;
    }
}

sealed class RankMediator(RankView view) : ViewMediator<RankView>(view, MediatorName.RANK_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_RANK] = _ => UIManager.Instance.closeWindow(RankManager.Window),
        [MSG_DISPLAY_RANK_PANEL] = _ => View.displayTable(),
        [MSG_SELECT_NOTIFY] = row => View.ShowOtherPlayerTips(Cells.Int($"{row}")),
        [MSG_DISPLAY_RANK_VIEW] = _ => View.displayList(),
        [MSG_DISMARRY_RANK_VIEW] = _ => View.disMarryList(),
        [MSG_DISPLAY_PANEL_DELETEFRIEND] = _ => DropQuestion(),
        [MSG_HIDE_OTHERPLAYER_TIPS] = With<bool>(View.HideOtherPlayerTips),
        [MSG_DISPLAY_WUDAOHUI_VIEW] = _ => View.DisplayWudaohuiList(),
        [MSG_SHOW_WUDAOHUI_AWARDS] = With<bool>(View.ShowWudaohuiAwards),
    };

    /// <summary>
    /// The message that chooses a tab has no entry in Handlers, so it is added to the list here.
    /// </summary>
    public override List<int> listReferNotification() => [.. base.listReferNotification(), MSG_ACTIVE_FUNC_TAB];

    /// <summary>The notification that chooses a tab carries the tab's number as its type, so it is handled apart from the others.</summary>
    public override void handleNotification(INotification notification)
    {
        if (notification.notifyId == MSG_ACTIVE_FUNC_TAB) View.ActiveFuncTab(Cells.Int($"{notification.type}"));
        else base.handleNotification(notification);
    }

    void DropQuestion()
    {
        View.DisplayDeletePanle(false);
        FriendManager.Instance.WaitforOpt = null;
    }
}

/// <summary>The buttons of the rankings. The button of a tab has the tab's number as its name, and a row has its own number.</summary>
sealed class BtnRankMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["bg"] = SelectRow,
        ["icon"] = SelectRow,
        ["close_rank"] = Close,
        ["showall"] = RankManager.Instance.requestAllRanker,
        ["btnCheckPlayer"] = () => RankManager.Instance.requestOtherMsg(Node.Parent.Number()),
        ["Button_Delete_Agree"] = DeleteFriend,
        ["Button_Delete_Rufuse"] = () => Gate.Send(MSG_DISPLAY_PANEL_DELETEFRIEND),
        ["mask_tips"] = () => Gate.Send(MSG_HIDE_OTHERPLAYER_TIPS, false),
    };

    /// <summary>The button of a tab has the tab's number as its name.</summary>
    protected override Action? NodeClick => int.TryParse(Node.Name, out int tab) ? () => ShowTab(tab) : base.NodeClick;

    void ShowTab(int tab)
    {
        Gate.instance.sendNotification(MSG_ACTIVE_FUNC_TAB, null, Node.Name);
        RankManager.Instance.changeLabel(tab);
    }

    /// <summary>
    /// The clicked node lies inside a row, and the name of that row is the entry's position in
    /// rankList.
    /// </summary>
    void SelectRow() => Gate.Send(MSG_SELECT_NOTIFY, Node.Parent!.Name);

    static void Close()
    {
        UIManager.Instance.closeWindow(RankManager.Window);
        RankManager.Instance.CurSeverTable = -1;
    }

    static void DeleteFriend()
    {
        // Deleting comes first, because the message leads to DropQuestion, which sets WaitforOpt
        // to null.
        FriendManager.Instance.DeleteFriend();
        Gate.Send(MSG_DISPLAY_PANEL_DELETEFRIEND);
    }
}
