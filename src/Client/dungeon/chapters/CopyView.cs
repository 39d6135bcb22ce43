/*
 * Lays out the chapters of a mode and marks the current gate. The choice of a chapter reaches
 * resetListPos as a message; it unfolds the gates, and then the routine Lay moves the later rows
 * aside, scrolls, and puts finger and glow on the current gate's tile. Both marks move between
 * tiles and the list, so they must be taken off a tile before it is destroyed.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The chapters of one mode in a row. The chosen one unfolds its gates and pushes the later ones aside.</summary>
sealed class CopyView : UIBase
{
    const string effect = "Effect/Effect_Prefab/xuanzhong_effect/effect_xuanzhong";
    const float ChapterStep = 222, Spring = 8, UnfoldSeconds = 0.2f;

    [Child("panel")] ScrollView scroll = null!;
    [Child("panel/ui_chapter")] Node template = null!;
    [Child("panel/grid")] Node grid = null!;
    [Child("panel/finger")] Node finger = null!;
    [Child("ui_bg/tili/number")] Label energy = null!;
    [Child("normal/select")] Node normalMark = null!;
    [Child("hard/select")] Node hardMark = null!;

    Node? highlight;
    /// <summary>
    /// The layout under way. It is stopped before a new one starts, as both would move the same
    /// rows.
    /// </summary>
    Routine? laying;
    float scrollTarget;

    static RaidManager Raids => RaidManager.Instance;

    public override ViewMediator Register() => new CopyMediator(this);

    public void initView()
    {
        clickBtn(Raids.showHard);
        updateEnergy(Energy.Current);
    }

    public void clickBtn(bool isHard)
    {
        // Set first, because displayList marks the mode by it.
        Raids.isHard = isHard;
        displayList();
    }

    public void updateEnergy(int currentEnergy) => energy.Text = Energy.Text(currentEnergy);

    public void displayList()
    {
        (normalMark.Active, hardMark.Active) = (!Raids.isHard, Raids.isHard);
        setEffect(null);
        CopyItemDisplayer? current = null;
        ViewHelper.FormatTemplate(template, grid, Raids.ChapterList, (int key, int index, Node row) =>
        {
            if (!Raids.ChapterHash.TryGetValue(key, out var chapter)) return;
            var item = row.Get<CopyItemDisplayer>();
            item.setChapterInfo(chapter);
            Place(row, index * ChapterStep);
            if (chapter == Raids.CurrentChapter) current = item;
        });
        current?.setSelect();
    }

    /// <param name="item">The chapter that unfolds; null if all are folded.</param>
    public void resetListPos(CopyItemDisplayer? item)
    {
        int index = item?.Node.Index ?? 0;
        setEffect(null);
        // Unfolding the chapter at index 3 scrolls to 666; folding it again goes back one step to
        // 444, and never below 0.
        scrollTarget = item is not null ? index * ChapterStep : Math.Max(scrollTarget - ChapterStep, 0);
        // showMap clears the marks by a message, so they can be set only afterwards, in Lay.
        item?.showMap(true);
        laying?.Stop();
        laying = Run(Lay(index, item?.xExtend ?? 0));
    }

    /// <summary>Points at a widget with a finger and a glow; null hides both.</summary>
    public void setEffect(Node? target)
    {
        // While hidden, the finger and the glow are attached to the list, as they would be destroyed together with a tile.
        finger.Attach(target ?? scroll.Node);
        finger.Active = target is not null;
        updateEffect(target);
    }

    void updateEffect(Node? target)
    {
        // The glow is made on first use, and anew if it has been destroyed; without its template
        // only the finger shows.
        if (target is not null && !highlight.Exists) highlight = BundleMemManager.Instance.getTemplateByName(effect)?.Create();
        if (!highlight.Exists) return;
        highlight.Attach(target ?? scroll.Node, new(0, 30, 0));
        highlight.SetLayer(Node.Layer);
        highlight.Active = target is not null;
    }

    IEnumerator Lay(int unfolded, int width)
    {
        yield return width != 0 ? Wait.Seconds(UnfoldSeconds) : null;
        // With index 1 unfolded to three gates, 606 wide, that row stays at 222 and the next goes
        // from 444 to 1050. A width of 0 puts all rows back.
        foreach (var row in grid.Children) Place(row, row.Index * ChapterStep + (row.Index > unfolded ? width : 0));
        scroll.ScrollTo(new(scrollTarget, 0), Spring);
        // The choice is read again here, since it may have changed or been destroyed during the
        // wait.
        if (Raids.selectCopyItem is { Exists: true } item && item.getTaskRaid() is { } tile) setEffect(tile);
    }

    void Place(Node row, float x) => row.LocalPosition = template.LocalPosition + new Vector3(x, 0, 0);
}

sealed class CopyMediator(CopyView view) : ViewMediator<CopyView>(view, MediatorName.COPY_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_RAID_OPEN] = _ => View.initView(),
        [MSG_RAID_BTN_CLICK_NORMAL] = _ => ShowMode(false),
        [MSG_RAID_BTN_CLICK_HARD] = _ => ShowMode(true),
        [MSG_INIT_POWER_ENGERY] = _ => View.updateEnergy(Energy.Current),
        [MSG_COPY_SELECT_CHAPTER] = item => View.resetListPos(item as CopyItemDisplayer),
        [MSG_RAID_SHOW_SELECT] = target => View.setEffect(target as Node),
        [MSG_OPEN_SMALL_MAP_INFO] = _ => View.setEffect(null),
    };

    void ShowMode(bool hard)
    {
        // The manager is asked first in any case; the list is rebuilt only if it accepted the mode
        // and the list doesn't show that mode yet.
        if (RaidManager.Instance.changeNormalHard(hard) && RaidManager.Instance.isHard != hard) View.clickBtn(hard);
    }
}

sealed class BtnClickCopy : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["closeMapInfo"] = CloseWindow,
        ["normal"] = () => Gate.Send(MSG_RAID_BTN_CLICK_NORMAL),
        ["hard"] = () => Gate.Send(MSG_RAID_BTN_CLICK_HARD),
        ["add"] = Energy.OfferPurchase,
    };
}
