/*
 * Offers hunting grounds for automatic fighting in pages and shows the day's kills against two
 * limits. The window opens when the count of kills that HookTaskManager.AskForWindow requests has
 * arrived; Init then fills the bars and picks the page that suits the player's level. A later
 * count reaches the open window through ShowKills, while changes to the bag or the end of a buff
 * refresh only the texts that depend on them. Choosing a place hands over to HookTaskManager.GoTo,
 * which leads the player there.
 */
namespace Qinglan;

/// <summary>Recommends places for automatic fighting, three at a time, and tells how the day's kills stand.</summary>
sealed class HookTaskView : UIBase
{
    /// <summary>
    /// The index starts at 0 and moves only in steps of this size, so it is always a multiple of
    /// it.
    /// </summary>
    const int SHOW_NUM = 3;
    /// <summary>How many levels the player may be above a place's own level for the place to be still worth visiting.</summary>
    const int Outgrown = 10;

    [Child("monsterNum/slider")] Slider kills = null!;
    [Child("sliderTask/slider")] Slider task = null!;
    [Child("monsterNum/efficiency")] Label efficiency = null!;
    [Child("monsterNum/killNumLabel")] Label rule = null!;
    [Child("sliderTask/comeBack")] Toggle comeBack = null!;
    [Child("task/temp")] Node template = null!;
    [Child("task/Grid")] Node grid = null!;
    [Child("itemExp")] Node pill = null!;
    [Child("itemExp/num")] Label pills = null!;
    [Child("page/left")] Node left = null!;
    [Child("page/right")] Node right = null!;

    /// <summary>The index of the first place on the page that is shown.</summary>
    int index;

    static HookTaskManager Hook => HookTaskManager.Instance;
    static int Level => CharacterPlayer.character_property.getLevel();

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        foreach (string bar in (ReadOnlySpan<string>)["monsterNum", "sliderTask"])
        {
            // Declared inside the loop, so each click handler switches the text of its own bar.
            var words = Node.Find(bar + "/tip/tip_content");
            Node.Find(bar + "/tip").Events.Click = _ => words.Active = Input.Switched(words.Active);
        }
        left.Events.Click = right.Events.Click = PageClick;
        comeBack.Changed = OnHookSettingManager.Instance.ChooseReturn;
    }

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        Init();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(() => Dispatcher.BagItemChange += UpdateDoubleExpNum, () => Dispatcher.BagItemChange -= UpdateDoubleExpNum);
        WhileShown(() => Dispatcher.BuffDisappear += UpdateExpEfficiency, () => Dispatcher.BuffDisappear -= UpdateExpEfficiency);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // SetKillCount opens the window whenever this flag is set and the window is closed, so a
        // flag left standing would bring it back with the next count.
        Hook.isOpenHookWindow = false;
    }

    public void Init()
    {
        ShowKills();
        comeBack.On = OnHookSettingManager.Instance.DeathOption;
        index = FirstPage(Hook.HookList, Level);
        ShowMapTaskInfo();
    }

    /// <summary>
    /// Leaves the index alone, so a count that arrives while the window is open does not turn the
    /// page.
    /// </summary>
    public void ShowKills()
    {
        UpdateNum();
        UpdateExpEfficiency(default);
    }

    /// <summary>The index at which the last page begins whose first place is not above the player's level.</summary>
    public static int FirstPage(List<HookTaskVo> places, int level)
    {
        // Relies on levels that rise along the list, as the loop stops at the first page that
        // begins above the player's level. With places of levels 10, 20, 30, 40, 50, 60 and 70 and
        // a player of level 45, it passes 40 at index 3, stops at 70 and returns 3. The first page
        // is returned even if it begins too high, or if the list is empty.
        int first = 0;
        while (first + SHOW_NUM < places.Count && places[first + SHOW_NUM].level <= level) first += SHOW_NUM;
        return first;
    }

    void UpdateNum()
    {
        UpdateDoubleExpNum();
        var limits = HookTaskManager.Limits;
        rule.Text = ViewHelper.FormatLanguage("killmonsternum", Hook.maxKillMonsterCount, $"{limits.Percent}%");
        Fill(kills, Hook.maxKillMonsterCount);
        Fill(task, limits.Task);
        var awards = ActivitysManager.Table.getActivitysData(HuntRules.Activity).ConsumeItem;
        string award = string.Join('、', awards.Select(item => item.Item.name));
        F<Label>("sliderTask/tip/tip_content/text").Text = ViewHelper.FormatLanguage("hunt_goal", limits.Task, award);
    }

    static void Fill(Slider bar, int most)
    {
        // Kills beyond the limit are cut off: 750 of 600 shows as 600/600 and a full bar.
        long count = Math.Min(Hook.killMonsterCount, most);
        // The kill limit is 0 until the server has sent it, hence the check before dividing.
        bar.Value = most > 0 ? (float)count / most : 0;
        bar.Node.Get<Label>("num").Text = $"{count}/{most}";
    }

    void UpdateDoubleExpNum()
    {
        pills.Text = $"{ItemManager.GetInstance().GetItemNumById(HookTaskManager.EXP_ID)}";
        pill.GetOrAdd<BtnTipsMsg>().Iteminfo = new(HookTaskManager.EXP_ID, 0, 0, 0);
    }

    /// <summary>
    /// The limit is tested first, so a player beyond it sees the lowest rating even while his
    /// experience buff lasts. The argument is ignored; it only fits the method to the event.
    /// </summary>
    void UpdateExpEfficiency(BUFF_TYPE _) => efficiency.Text =
        Hook.killMonsterCount >= Hook.maxKillMonsterCount ? ColorConst.Format("f61515", "极低")
        : CharacterPlayer.sPlayerMe?.HasBuff(BUFF_TYPE.BT_BUFF_EXP) == true ? ColorConst.Format("12EB45", "极高")
        : ColorConst.Format("FFF229", "正常");

    void ShowMapTaskInfo()
    {
        ViewHelper.FormatTemplate(template, grid, Hook.HookList.Skip(index).Take(SHOW_NUM).ToList(), static (place, row) =>
        {
            row.Get<Image>("map").Texture = SourceManager.Instance.getTextByIconName(place.smallmapIcon, "UI/Texture/smallmap/");
            // For a place of level 40, a player of level 39 gets the first colour, one of 40 to 50
            // the second, and one of 51 the third.
            string colour = Level < place.level ? "D40203" : Level <= place.level + Outgrown ? "D2A210" : "523C27";
            row.Get<Label>("level").Text = ColorConst.Format(colour, $"{place.level}级");
            row.Get<Label>("name").Text = place.name;
            row.Find("map").GetOrAdd<HitBox>();
            row.Find("map").Events.Press = (_, down) => row.Find("select").Active = down;
            row.Find("map").Events.Click = _ => MapClick(place);
        });
        (left.Active, right.Active) = (index >= SHOW_NUM, index + SHOW_NUM < Hook.HookList.Count);
    }

    /// <summary>
    /// Needs no bounds check, as ShowMapTaskInfo hides the button that would lead past either end.
    /// With 7 places the index can be 0, 3 or 6.
    /// </summary>
    void PageClick(Node button)
    {
        index += ReferenceEquals(button, left) ? -SHOW_NUM : SHOW_NUM;
        ShowMapTaskInfo();
    }

    static void MapClick(HookTaskVo place)
    {
        // If the player may not go there, the window stays open for another choice.
        if (HookTaskManager.GoTo(place)) UIManager.Instance.closeWindow(HookTaskManager.Window);
    }
}

sealed class BtnHookTaskMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Skill_Hook_Places"] = HookTaskManager.Instance.AskForWindow,
        ["btnTeam"] = TeamPlatformManager.Instance.OpenRapidTeam,
        ["btnUseExp"] = DoubleExperience,
        ["btn_close"] = () => UIManager.Instance.closeWindow(HookTaskManager.Window),
    };

    /// <summary>Uses a pill that doubles experience. A player without one is shown the free hour of the day instead, if he still has it.</summary>
    static void DoubleExperience()
    {
        // A player who owns a pill is offered that even if his free hour is left. With neither,
        // AskUseExp tells him that he has no pill.
        if (SignInManager.Instance.HasFreeHour && ItemManager.GetInstance().GetItemNumById(HookTaskManager.EXP_ID) == 0)
            SignInManager.Instance.OpenAt(ESignInType.eDoubleExp);
        else HookTaskManager.Instance.AskUseExp();
    }
}
