/*
 * Draws RaidManager's current chapter and lets the player change the mode, page through the
 * chapters and choose a gate. Clicks travel as messages through Gate to RaidMediator, which has
 * RaidManager change its state first and then redraws the view. The view keeps no choice of its
 * own: it reads chapter, mode and front panel from RaidManager, so a redraw before the manager has
 * changed would show the old state.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>One chapter as a picture with its gates. Two panels take turns, so that the next chapter can slide in.</summary>
sealed class ChapterView : UIBase
{
    const float FIX_WIDTH = 1300, INACTIVE_RATE = 0.8f, SlideSeconds = 0.5f, TakenTint = 150 / 255f;
    const float GateStep = 190, Zigzag = 44;
    const int HardLevel = 11;

    [Child("moveLayer")] Node moveLayer = null!;
    [Child("moveLayer/chapter1")] Node chapter1 = null!;
    [Child("moveLayer/chapter2")] Node chapter2 = null!;
    [Child("fixLayer/bottom/normalBtn")] Node normalBtn = null!;
    [Child("fixLayer/bottom/hardBtn")] Node hardBtn = null!;
    [Child("fixLayer/bottom/engeryInfo/infoLbl")] Label energy = null!;
    [Child("fixLayer/left")] Node previous = null!;
    [Child("fixLayer/right")] Node next = null!;
    [Child("fixLayer/bottom/chapterAward/info")] Label stars = null!;
    [Child("fixLayer/bottom/chapterAward/award")] Node award = null!;

    static RaidManager Raids => RaidManager.Instance;

    /// <summary>
    /// Both follow RaidManager.ShowChapter1, so the panels swap roles the moment it changes.
    /// </summary>
    Node Shown => Raids.ShowChapter1 ? chapter1 : chapter2;
    Node Other => Raids.ShowChapter1 ? chapter2 : chapter1;

    public override ViewMediator Register() => new RaidMediator(this);

    public void initView()
    {
        clickBtn(Raids.showHard);
        chapter2.LocalPosition = chapter1.LocalPosition + new Vector3(FIX_WIDTH, 0, 0);
        updateEnergy(Energy.Current);
    }

    public void updateEnergy(int currentEnergy) => energy.Text = Energy.Text(currentEnergy);

    public void clickBtn(bool isHard)
    {
        if (Raids.CurrentChapter is not { } chapter) return;
        Shown.Active = true;
        Shown.Get<Label>("title/title").Text = chapter.chapterName;
        Shown.Get<Image>("bg/gateBg").Texture = GatePictures.Of(chapter.chapterIcon);
        setActiveBtn(!isHard);
        previous.Active = Raids.MinChapterSequence < chapter.chapterSequence;
        // The number alone isn't enough: the next chapter must also be in ChapterHash, or the
        // arrow stays hidden.
        next.Active = chapter.chapterSequence < Raids.MaxChapterSequence && Raids.ChapterHash.ContainsKey(chapter.chapterSequence + 1);
        initRaidItem(chapter.GatesOf(isHard));
        InitChapterAward(isHard);
    }

    /// <summary>Called when another gate has become the current one.</summary>
    public void changeRaid()
    {
        // Redraws all gates, as the former current one has to lose its mark too.
        foreach (var button in Shown.All<RaidView>()) button.transferView();
    }

    public void InitChapterAward(bool isHard)
    {
        var gates = Raids.CurrentChapter?.GatesOf(isHard) ?? [];
        stars.Text = ChapterVo.StarsOf(gates);
        // A mode without gates shows 0/0 and leaves the button's look as it was.
        if (gates is not [.., var last]) return;
        // The state of the award is kept in the record of the mode's last gate: in the field
        // normal for the hard mode, in easy for the other.
        var record = Raids.PassMapHash.GetValueOrDefault(GateRules.GateOf(last.mapID));
        bool taken = (isHard ? record.normal : record.easy) == GateRules.AwardTaken;
        award.Find("Label").Active = taken;
        award.Get<Image>("Background").Color = taken ? new(TakenTint, TakenTint, TakenTint) : Color.White;
    }

    /// <summary>
    /// Slides the current chapter in. RaidManager must already have moved on to it and to the other
    /// panel.
    /// </summary>
    public void tweenView(bool showNext)
    {
        clickBtn(Raids.showHard);
        // The panel is placed where the layer's shift will bring it to the middle. With the layer
        // at -1300, going forward puts the panel at 2600 and moves the layer to -2600, which adds
        // up to 0; going back puts the panel at 0 and moves the layer to 0.
        float x = moveLayer.LocalPosition.X, way = showNext ? FIX_WIDTH : -FIX_WIDTH;
        Shown.LocalPosition = new(way - x, 0, 0);
        // These buttons must not start another slide or swap the panels before this one ends,
        // since the callback looks up Other only then.
        enableBtn(false);
        Tween.Move(moveLayer, SlideSeconds, moveLayer.LocalPosition, new(x - way, 0, 0), Ease.InOut).Finished = () =>
        {
            Other.Active = false;
            enableBtn(true);
        };
    }

    void enableBtn(bool enabled)
    {
        foreach (var button in (Node[])[previous, next, normalBtn, hardBtn, award]) button.Get<HitBox>().Enabled = enabled;
    }

    void setActiveBtn(bool normalActive)
    {
        ShowMode(normalBtn, "guanka_pt", normalActive);
        ShowMode(hardBtn, "guanka_jy", !normalActive);
        // Below level 11 the button is hidden, not just dimmed, even if the hard mode is open.
        hardBtn.Active = Raids.IsHardOpen && CharacterPlayer.character_property.getLevel() >= HardLevel;
    }

    static void ShowMode(Node button, string sprite, bool active)
    {
        var picture = button.Get<Image>("btnBg");
        (picture.Sprite, picture.Node.LocalScale) = (sprite + (active ? "_liang" : "_an"), new(active ? 1 : INACTIVE_RATE));
    }

    void initRaidItem(List<MapVo> gates)
    {
        var list = Shown.Find("itemList");
        list.DestroyChildren();
        // Centres the row around 0: four gates stand at -285, -95, 95 and 285, those with an even
        // index 44 below the line and the others 44 above.
        foreach (var (index, gate) in gates.Index())
        {
            // The gates stand in a zigzag, as along a road.
            var place = new Vector3((index - (gates.Count - 1) / 2f) * GateStep, index % 2 == 0 ? -Zigzag : Zigzag, 0);
            if (Raids.RaidTemplate?.Create(list, place) is not { } button) return;
            button.Name = $"{gate.mapID}";
            // Must be set before initView, which draws from it.
            button.Get<RaidView>().MyMapVo = gate;
            button.Get<RaidView>().initView();
        }
    }
}

/// <summary>A gate's button in the picture of its chapter.</summary>
sealed class RaidView : Component
{
    [Child("taskTag")] Node tag = null!;
    [Child("bg")] Image icon = null!;
    [Child("title/Label")] Label title = null!;

    public MapVo MyMapVo { get; set; } = new();

    public void initView()
    {
        title.Text = MyMapVo.gateName;
        for (int star = 1; star <= GateRules.MostStars; star++)
        {
            Node.Find($"star/active/star{star}").Active = star <= MyMapVo.FormatStarNum;
            // A passed gate with 2 stars shows two lit and one dull; a gate not yet passed shows
            // no dull ones.
            Node.Find($"star/inActive/star{star}").Active = MyMapVo.isPass && star > MyMapVo.starNum;
        }
        transferView();
    }

    /// <summary>Shows whether this gate is the current one.</summary>
    public void transferView()
    {
        // Comes first, because the choice of the sprite reads it. The current gate gets the ending
        // _liang, another that may be entered gets none, and a locked one gets _an.
        tag.Active = MyMapVo == RaidManager.Instance.CurrentRaid;
        (icon.Sprite, icon.Grey) = (MyMapVo.gateIcon + (tag.Active ? "_liang" : MyMapVo.canEnter ? "" : "_an"), !MyMapVo.canEnter);
    }
}

sealed class RaidMediator(ChapterView view) : ViewMediator<ChapterView>(view, MediatorName.RAID_MEDIATOR)
{
    static RaidManager Raids => RaidManager.Instance;

    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_RAID_OPEN] = _ => View.initView(),
        [MSG_RAID_BTN_CLICK_NORMAL] = _ => ShowMode(false),
        [MSG_RAID_BTN_CLICK_HARD] = _ => ShowMode(true),
        [MSG_RAID_BTN_CLICK_MAP] = With<uint>(Choose),
        [MSG_RAID_BTN_SHOW_PREV] = _ => Page(false),
        [MSG_RAID_BTN_SHOW_NEXT] = _ => Page(true),
        [MSG_RAID_BTN_CLICK_CLOSE] = _ => UIManager.Instance.closeWindow(RaidManager.GateWindow),
        [MSG_RAID_BTN_UPDATE_CHAPTER_AWARD] = With<bool>(View.InitChapterAward),
        [MSG_INIT_POWER_ENGERY] = _ => View.updateEnergy(Energy.Current),
    };

    void ShowMode(bool hard)
    {
        if (Raids.changeNormalHard(hard)) View.clickBtn(hard);
    }

    void Page(bool forward)
    {
        // The manager goes first, because tweenView draws whatever chapter is then current.
        if (Raids.previewChapter(forward)) View.tweenView(forward);
    }

    /// <summary>The first click makes a gate current, the second opens it.</summary>
    void Choose(uint map)
    {
        // The current gate opens without a look at canEnter. Another one must be known and open to
        // become current, or else the player is told that it is locked.
        if (Raids.CurrentRaid?.mapID == map) SweepMdiator.ShowGate((int)map);
        else if (Raids.getRaidVo(map) is { canEnter: true })
        {
            Raids.changeCurentRaid(map);
            View.changeRaid();
        }
        else ViewHelper.DisplayMessageLanguage("raid_is_lock");
    }
}

sealed class BtnClickRaid : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["closeRaid"] = () => Gate.Send(MSG_RAID_BTN_CLICK_CLOSE),
        ["normalBtn"] = () => Gate.Send(MSG_RAID_BTN_CLICK_NORMAL),
        ["hardBtn"] = () => Gate.Send(MSG_RAID_BTN_CLICK_HARD),
        ["left"] = () => Gate.Send(MSG_RAID_BTN_SHOW_PREV),
        ["right"] = () => Gate.Send(MSG_RAID_BTN_SHOW_NEXT),
    };

    /// <summary>The button of a gate has the ID of the gate's map as its name.</summary>
    protected override Action? NodeClick =>
        Cells.TryInt(Node.Name, out int map) ? () => Gate.Send(MSG_RAID_BTN_CLICK_MAP, (uint)map) : base.NodeClick;
}
