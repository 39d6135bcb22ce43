/*
 * Runs the decoration window, with groups on the left, the chosen group's decorations on the right
 * and a preview in the middle. The view draws everything from currentRightSelect: a click changes
 * it, and RefreshZhuangBanUseState then redraws both lists, the preview and the button.
 * ZhuangBanMediator turns messages into calls on the view. Each ZhuangBanItem keeps its own
 * countdown and reports an expiry through one of those messages, which leads back to the same
 * redraw.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The decorations by kind, with a preview of the chosen one.</summary>
sealed class ZhuangBanView : UIBase
{
    const string leftSelectSprite = "BTN_renwuyijieyeqianrenwuming_xuanzhong", leftNormalSprite = "BTN_renwuyijieyeqiananniu";
    const int EntryHeight = 105;

    [Child("leftPanel/leftButton")] Node groupTemplate = null!;
    [Child("leftPanel/leftButtonGrid")] Node groupGrid = null!;
    [Child("rightPanel")] ScrollView list = null!;
    [Child("rightPanel/rightZhuangBanItem")] Node entryTemplate = null!;
    [Child("rightPanel/rightZhuangBanItemGrid")] Node entryGrid = null!;
    [Child("centerPanel")] DecorationPreview preview = null!;
    [Child("centerPanel/name")] Label chosenName = null!;
    [Child("centerPanel/useButton/select/Label")] Label useCaption = null!;

    /// <summary>
    /// Null until a decoration has been shown; the redraw and the use button do nothing while it
    /// is.
    /// </summary>
    ZhuangBanVo? currentRightSelect;

    static ZhuangBanManager Decorations => ZhuangBanManager.Instance;

    public override ViewMediator Register() => new ZhuangBanMediator(this);

    public override void Wake()
    {
        RegistUIButton("backGround/btn_close", () => UIManager.Instance.closeWindow(ZhuangBanManager.Window));
        RegistUIButton("centerPanel/useButton", OnClickUseZhuangBan);
    }

    /// <param name="vo">The decoration to show; null for the first chat bubble.</param>
    public void ShowZhuangBanPanelByZhuangBanVo(ZhuangBanVo? vo)
    {
        if ((vo ?? FirstOf(ZhuangBanManager.Bubble)) is not { } chosen) return;
        currentRightSelect = chosen;
        RefreshZhuangBanUseState();
        list.Reset();
        // Entries are EntryHeight apart, so the offset is the index times 105: the third
        // decoration, index 2, is scrolled to 210.
        list.ScrollTo(new(0, EntryHeight * Decorations.GetZhuangBanByGroupIdAndSex(chosen.Group_id).IndexOf(chosen)), 10);
    }

    public void RefreshZhuangBanLeftTime()
    {
        // Only the time labels are renewed here; the rows, marks and button caption stay as they
        // are.
        foreach (var countdown in entryGrid.All<ZhuangBanItem>()) countdown.InitZhuangBanLeftTime();
    }

    public void RefreshZhuangBanUseState()
    {
        if (currentRightSelect is not { } chosen) return;
        NamedRows.Fill(groupTemplate, groupGrid, Decorations.GetZhuangBanGroups(), group => group.Group_id, ShowGroup);
        NamedRows.Fill(entryTemplate, entryGrid, Decorations.GetZhuangBanByGroupIdAndSex(chosen.Group_id), vo => vo.id, ShowEntry);
        chosenName.Text = chosen.Name;
        preview.Show(chosen);
        // The expiry test comes first, so a decoration that has run out offers more time even
        // while it is still worn. OnClickUseZhuangBan tests the same two states and must stay in
        // step with this caption.
        useCaption.Text = LanguageManager.GetText(Decorations.IsOutLeftTimeZhuangBan(chosen.id) ? "zhuangban_add_lefttime"
            : ZhuangBanManager.IsInUse(chosen.id) ? "zhuangban_use_button_had_used" : "zhuangban_use_button");
    }

    static ZhuangBanVo? FirstOf(int group) => Decorations.GetZhuangBanByGroupIdAndSex(group).FirstOrDefault();

    void ShowGroup(ZhuangBanVo group, Node button)
    {
        button.Get<Label>("Label").Text = group.Group_name;
        // The selection can't be null here, because the rows are filled only after
        // RefreshZhuangBanUseState has checked it.
        button.Get<Image>("select").Sprite = group.Group_id == currentRightSelect!.Group_id ? leftSelectSprite : leftNormalSprite;
        button.Events.Click = _ => OnClickSelectGroup(group.Group_id);
    }

    void ShowEntry(ZhuangBanVo vo, Node entry)
    {
        DealTexture.Instance.setTextureToIcon(entry.Get<Image>("Icon"), ItemTemplate.Of(vo.id));
        entry.Get<Label>("name").Text = vo.Name;
        entry.Find("mask").Active = !Decorations.IsActiveZhuangBan(vo.id);
        entry.Find("hadUsed").Active = ZhuangBanManager.IsInUse(vo.id);
        entry.Find("select").Active = vo == currentRightSelect;
        var countdown = entry.Get<ZhuangBanItem>("time");
        // The id must be set before the label is initialised, since both the text and the counting
        // flag are looked up by it.
        countdown.curUsedId = vo.id;
        countdown.InitZhuangBanLeftTime();
        entry.Find("normal").Events.Click = _ => OnClickSelectZhuangBan(vo);
    }

    void OnClickSelectGroup(int group)
    {
        // A click on the open group is ignored, which keeps the selection and scroll position. A
        // group without decorations can't be opened either, as there is nothing to choose in it.
        if (group != currentRightSelect?.Group_id && FirstOf(group) is { } first) ShowZhuangBanPanelByZhuangBanVo(first);
    }

    void OnClickSelectZhuangBan(ZhuangBanVo vo)
    {
        // Unlike a change of group, this redraws without resetting or scrolling the list, so the
        // clicked entry stays where it is.
        currentRightSelect = vo;
        RefreshZhuangBanUseState();
    }

    void OnClickUseZhuangBan()
    {
        if (currentRightSelect is not { } chosen) return;
        // The button toggles: a worn decoration with time left is taken off, sent as id 0, and any
        // other is requested by its own id. The request method takes no arguments, so all three
        // fields are set before it is called. The group is stored too, because id 0 alone doesn't
        // tell which kind to take off.
        Decorations.isTakeOff = ZhuangBanManager.IsInUse(chosen.id) && !Decorations.IsOutLeftTimeZhuangBan(chosen.id);
        Decorations.curZhuangBanID = Decorations.isTakeOff ? 0 : chosen.id;
        Decorations.curGroupID = chosen.Group_id;
        Decorations.RequestActiveOrBuyZhuangBan();
    }
}

/// <summary>A label that tells how long a decoration still lasts.</summary>
sealed class ZhuangBanItem : Component
{
    const float cdTime = 1;

    public int curUsedId;
    /// <summary>
    /// True only while the decoration is active and has time left; the timer does nothing
    /// otherwise.
    /// </summary>
    bool counting;

    static ZhuangBanManager Decorations => ZhuangBanManager.Instance;

    public override void Start() => Every(cdTime, cdTime, RefreshCurLeftTime);

    public void InitZhuangBanLeftTime()
    {
        counting = Decorations.IsHadActiveZhuangBan(curUsedId) && !Decorations.IsOutLeftTimeZhuangBan(curUsedId);
        Node.Get<Label>().Text = Decorations.GetZhuangBanLeftTime(curUsedId);
    }

    /// <summary>Shows the remaining time. When a decoration expires that is not worn, the window is updated here; a worn one is taken off by the
    /// server.</summary>
    void RefreshCurLeftTime()
    {
        if (!counting) return;
        InitZhuangBanLeftTime();
        // Counting was true when this tick began, so false here means that the time has just run
        // out. Later ticks return at the top, and the message is sent once per expiry.
        if (!counting && !ZhuangBanManager.IsInUse(curUsedId)) Gate.Send(MSG_REFRESH_ZHUANGBAN_USE_STATE, curUsedId);
    }
}

sealed class ZhuangBanMediator(ZhuangBanView view) : ViewMediator<ZhuangBanView>(view, MediatorName.ZHUANGBANWND)
{
    /// <summary>
    /// A payload that is missing or of another type becomes null in the first handler, and the view
    /// then falls back to the first chat bubble.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SHOW_ZHUANGBAN_WND] = vo => View.ShowZhuangBanPanelByZhuangBanVo(vo as ZhuangBanVo),
        [MSG_REFRESH_ZHUANGBAN_LEFTTIME] = _ => View.RefreshZhuangBanLeftTime(),
        [MSG_REFRESH_ZHUANGBAN_USE_STATE] = _ => View.RefreshZhuangBanUseState(),
    };
}
