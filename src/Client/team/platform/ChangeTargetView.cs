/*
 * Lets the player pick a team's target and set the levels and careers wanted for it. OnOpneUI
 * fills the list of targets, and the target selected there comes back through ChangeTypeInfo,
 * which shows its details and the wishes kept in its row. A change of career is stored at once,
 * whereas the levels stay in Range until SureChangeTarget stores them. The other methods find the
 * row through the manager's tmpTargetID, so that ID must stay set until the player confirms.
 */
namespace Qinglan;

/// <summary>The window in which the player chooses what a team is for, and which levels and careers it wants.</summary>
sealed class ChangeTargetView : UIBase
{
    public const string Window = "ui_changeTarget";

    [Child("targets")] Node targets = null!;
    [Child("info/name")] Label targetName = null!;
    [Child("info/picture")] Image picture = null!;
    [Child("info/levelLimit")] Label levelLimit = null!;
    [Child("info/numLimit")] Label numLimit = null!;
    [Child("info/time")] Label time = null!;
    [Child("wish/careers")] Node careers = null!;
    [Child("wish/input/Label")] Label levels = null!;
    [Child("wish/autoMatch")] Toggle autoMatch = null!;
    [Child("picker")] Node picker = null!;
    /// <summary>The levels that are marked in the two lists of the picker.</summary>
    int minSelect, maxSelect;
    /// <summary>
    /// Set while ChangeTypeInfo fills the career boxes. Going from a target with one career to a
    /// target with another can leave all boxes off for a moment, which ToggleChange would otherwise
    /// take for the player's doing.
    /// </summary>
    bool filling;

    static TeamPlatformManager Platform => TeamPlatformManager.Instance;
    static int Level => CharacterPlayer.character_property.getLevel();
    static ChangeTypeData? Wish => TeamPlatformManager.getPlstformType(Platform.tmpTargetID)?._changeTypeData;

    /// <summary>
    /// The setter also writes the label, so the range shown and the range later confirmed cannot
    /// differ.
    /// </summary>
    LevelRange Range
    {
        get;
        set => levels.Text = $"{field = value}";
    }

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        // With a top level of 80, a player of level 45 starts at 41-60; one step right gives
        // 61-80, and a further one stays there. From a range such as 10-35, either button first
        // returns to 41-60.
        RegistUIButton("wish/left", () => Range = Range.Step(-1, Level, TeamPlatformManager.MAXLEV));
        RegistUIButton("wish/right", () => Range = Range.Step(1, Level, TeamPlatformManager.MAXLEV));
        RegistUIButton("wish/input", ShowLevel);
        RegistUIButton("picker/cancel", () => picker.Active = false);
        RegistUIButton("picker/sureLevel", SureLevel);
        RegistUIButton("sure", SureChangeTarget);
        foreach (var box in careers.All<Toggle>()) box.Changed += _ => ToggleChange(box);
    }

    public override void OnOpneUI(object? args) => updateTargetList();

    public override void OnDisable()
    {
        base.OnDisable();
        // From here on Platform.GetMatchStatue() and the requests for lists no longer refer to the
        // target that was chosen here.
        Platform.tmpTargetID = TeamPlatformManager.NoTarget;
    }

    public void updateTargetList() => PlatformTargetDisplay.FillList(targets);

    public void ChangeTypeInfo(byte type)
    {
        if (TeamPlatformManager.getPlstformType(type) is not { _changeTypeData: var wish } row) return;
        targetName.Text = row.name;
        TeamWidgets.ShowActivityIcon(picture, type);
        levelLimit.Text = $"等级要求：{row.minLevel}级";
        // A limit of 0 or less is shown as unlimited.
        numLimit.Text = $"每日次数：{(row.num > 0 ? row.num : "不限")}";
        time.Text = $"开放时间：{row.time}";
        filling = true;
        foreach (var box in careers.All<Toggle>()) box.On = wish._careerSelect[CareerOf(box)];
        filling = false;
        autoMatch.On = wish.isAutoMatch;
        // Until the player has confirmed a range for this target, the band of his own level is
        // offered.
        Range = wish.isSet ? new(wish.minLevel, wish.maxLevel) : LevelRange.BandOf(Level, TeamPlatformManager.MAXLEV);
    }

    /// <summary>
    /// The number of the box's node serves as the career's enum value, so the nodes must be
    /// numbered to match CHARACTER_CAREER.
    /// </summary>
    static CHARACTER_CAREER CareerOf(Toggle box) => (CHARACTER_CAREER)box.Node.Number();

    void ToggleChange(Toggle box)
    {
        if (filling) return;
        // The box has changed already when this runs. If it was the last one on, it is switched on
        // again, so true is stored below and at least one career stays wanted.
        if (!careers.All<Toggle>().Any(other => other.On))
        {
            box.On = true;
            ViewHelper.DisplayMessage("至少选择一个职业");
        }
        Wish?._careerSelect[CareerOf(box)] = box.On;
    }

    /// <summary>
    /// The marks start from the current range each time, so whatever was marked before a cancel is
    /// dropped.
    /// </summary>
    void ShowLevel()
    {
        picker.Active = true;
        (minSelect, maxSelect) = Range;
        var all = Enumerable.Range(1, TeamPlatformManager.MAXLEV).ToList();
        FillLevels(picker.Find("lowest"), all, minSelect, level => minSelect = level);
        FillLevels(picker.Find("highest"), all, maxSelect, level => maxSelect = level);
    }

    /// <summary>
    /// The value in marked only places the first highlight. A later click hands the level to choose
    /// and moves the highlight itself, without filling the list again.
    /// </summary>
    static void FillLevels(Node list, List<int> all, int marked, Action<int> choose)
    {
        var grid = list.Find("grid");
        ViewHelper.FormatTemplate(list.Find("item"), grid, all, (int level, Node cell) =>
        {
            cell.Active = true;
            cell.Get<Label>("Label").Text = $"{level}";
            cell.Find("select").Active = level == marked;
            cell.Events.Click = _ =>
            {
                choose(level);
                foreach (var other in grid.Children) other.Find("select").Active = other == cell;
            };
        });
    }

    void SureLevel()
    {
        // The two lists do not restrict each other: 50 marked as lowest and 30 as highest become
        // 30-50.
        Range = new(Math.Min(minSelect, maxSelect), Math.Max(minSelect, maxSelect));
        picker.Active = false;
    }

    void SureChangeTarget()
    {
        if (Wish is not { } wish) return;
        // The settings of a plain member are not stored, as only the leader decides what the team is for.
        if (!TeamManager.InTeam || TeamManager.Instance.BSelfLeader())
        {
            (wish.isSet, wish.minLevel, wish.maxLevel) = (true, Range.Low, Range.High);
            Platform._selectType = Platform.tmpTargetID;
        }
        // The wish is written before this because a team's start copies its levels and careers
        // into the request. Without automatic matching, a stop is sent only if a target is being
        // matched; otherwise the views are merely told to refresh.
        if (autoMatch.On) Platform.autoSearchGo(true);
        else if (Platform.targetID == TeamPlatformManager.NoTarget) Gate.Send(MsgConstant.MSG_TEAM_MATCH_STATE);
        else Platform.StopTeamMatch(new());
        // Closing comes last, since OnDisable resets the tmpTargetID that the steps above work
        // from.
        UIManager.Instance.closeWindow(Window);
    }
}
