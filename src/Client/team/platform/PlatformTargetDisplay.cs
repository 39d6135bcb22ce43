/*
 * Builds the foldable list of targets that ChangeTargetView and RapidTeamView share. FillList
 * makes one component per group, and its local Open runs at the start and on each click, going
 * through all groups so that at most one is unfolded. Unfolding selects a target through
 * onClickChild, which stores it in the manager's tmpTargetID. That method then fills
 * ChangeTargetView if it is there, or else asks for the teams of the target.
 */
namespace Qinglan;

/// <summary>A group in the list of targets. The first group is itself a target; a click on any other group unfolds its targets.</summary>
sealed class PlatformTargetDisplay : Component
{
    /// <summary>
    /// Open computes the positions from these, so they must agree with the height of the drawn
    /// rows.
    /// </summary>
    const int GroupHeight = 56, CHILD_BUTTON_HEIGHT = 48;

    [Child("bg")] Image background = null!;
    [Child("bg/Label")] Label caption = null!;
    [Child("bg/pei")] Node matching = null!;
    [Child("bg/page")] Image arrow = null!;
    [Child("grid")] Node grid = null!;
    [Child("childlist")] Node template = null!;
    PlatformDataParent _pdata = null!;
    bool _bShow;

    static TeamPlatformManager Platform => TeamPlatformManager.Instance;
    /// <summary>
    /// Relies on the cells being named by their index, as onClickChild does for the buttons.
    /// </summary>
    bool IsFirst => Node.Name == "0";

    /// <summary>Fills a list that has the children "item" and "grid", and opens the remembered group.</summary>
    public static void FillList(Node list)
    {
        var groups = new List<PlatformTargetDisplay>();
        ViewHelper.FormatTemplate(list.Find("item"), list.Find("grid"), TeamPlatformManager.getPlatformConfig(), (PlatformDataParent data, Node cell) =>
        {
            var group = cell.Get<PlatformTargetDisplay>();
            groups.Add(group);
            group.setPlatformData(data);
            group.background.Node.Events.Click = _ =>
            {
                Input.MeantOnce();
                Open(group);
            };
        });
        // A remembered index that no longer fits falls back to the first group. With no groups at
        // all, Open gets null and does nothing.
        Open(groups.ElementAtOrDefault(Platform.parentIndex) ?? groups.FirstOrDefault());

        void Open(PlatformTargetDisplay? chosen)
        {
            float y = 0;
            foreach (var group in groups)
            {
                // Has to run before the height is added, as it decides _bShow. If the second group
                // unfolds three targets, the groups stand at 0, -56 and -256.
                group.showList(group == chosen);
                group.Node.LocalPosition = new(0, y, 0);
                y -= GroupHeight + (group._bShow ? group._pdata.DataList.Count * CHILD_BUTTON_HEIGHT : 0);
            }
        }
    }

    public void setPlatformData(PlatformDataParent group)
    {
        (_pdata, _bShow, Active) = (group, false, true);
        caption.Text = group.label_name;
    }

    /// <summary>Unfolds the group and selects one of its targets. A group that is unfolded already is folded.</summary>
    public void showList(bool bShow)
    {
        background.Node.Find("select").Active = bShow;
        // Unfolds only a chosen group that was folded, so a second click folds it and a click
        // elsewhere folds it too.
        _bShow = bShow && !_bShow && !IsFirst;
        arrow.Active = !IsFirst;
        arrow.Sprite = _bShow ? "arrow_up" : "arrow_down";
        grid.Active = _bShow;
        ViewHelper.FormatTemplate(template, grid, _bShow ? _pdata.DataList : [], (PlatformData target, int index, Node button) =>
        {
            button.Active = true;
            button.Get<Label>("Label").Text = target.name;
            button.Events.Click = _ => onClickChild(index);
        });
        // The remembered index applies to whichever group unfolds; index 2 in a group of two
        // targets becomes 0. The first group never unfolds but still selects its target. Folding
        // selects nothing, so the former target stays chosen.
        if (_bShow) onClickChild(Platform.targetIndex < _pdata.DataList.Count ? Platform.targetIndex : 0);
        else if (bShow && IsFirst) onClickChild(0);
        updateMatchFlag();
    }

    public void updateMatchFlag()
    {
        static bool IsMatched(PlatformData target) => Platform.GetMatchStatue((byte)target.dailyId) == TeamPlatformManager.Matching;
        matching.Active = _pdata.DataList.Exists(IsMatched);
        // Zip pairs buttons and targets by position and stops at the shorter side, so a group
        // without buttons is no special case.
        foreach (var (button, target) in grid.Children.Zip(_pdata.DataList)) button.Find("pei").Active = IsMatched(target);
    }

    void onClickChild(int index)
    {
        // Set before the messages below, since RapidTeamView drops a list whose target is not the
        // chosen one.
        Platform.tmpTargetID = (byte)_pdata.DataList[index].dailyId;
        foreach (var button in grid.Children) button.Find("select").Active = button.Name == $"{index}";
        if (UIManager.Instance.ViewOf<ChangeTargetView>(ChangeTargetView.Window) is { } window) window.ChangeTypeInfo(Platform.tmpTargetID);
        else
        {
            // The null list empties the view first, so the former target's teams do not stay while
            // the new ones are fetched. The next call then shows a list that is already known.
            Gate.Send(MsgConstant.MSG_UPDATE_TEAMLIST, null, $"{Platform.tmpTargetID}");
            Platform.requestTeamMachingList(false);
            Gate.Send(MsgConstant.MSG_TEAM_MATCH_SELECT_TARGE, false);
        }
    }
}
