/*
 * Shows the open lines and lets the player move to another. A click on a line makes BtnChannelMsg
 * send the choice and then a submit, both of which ChannelMediator handles. The choice goes to
 * ChannelManager; the submit requests the change at once, or opens a dialog first if the line is
 * full. ChannelAnswers ties that dialog to Change, or to redrawing the list.
 */
namespace Qinglan;

/// <summary>The window that lists the open lines of the map, two in a row.</summary>
sealed class ChannelView : HelperView
{
    [Child("background/title")] Label title = null!;
    [Child("panel/item")] Node item = null!;
    [Child("panel/grid")] Node grid = null!;

    public override ViewMediator Register() => new ChannelMediator(this);

    public override void Start()
    {
        title.Text = "进入" + SceneManager.Instance.GetCurMapData()?.name;
        ShowLines();
    }

    public void ShowLines() => ViewHelper.FormatTemplate(item, grid, ChannelManager.Instance.Lines,
        static (ChannelLineVo left, ChannelLineVo? right, Node row) =>
        {
            Show(row.Find("left"), left);
            Show(row.Find("right"), right);
        });

    static void Show(Node half, ChannelLineVo? line)
    {
        // With an odd number of lines, the last row has no right line, and that half is hidden.
        half.Active = line is not null;
        if (line is null) return;
        // The type comes from the map's limits: if FreePeople is 50 and NormalPeople 100, then 50
        // people are free, 51 normal and 101 full. Without limits, a line counts as full.
        var (load, colour) = line.Type switch
        {
            ChannelType.Free => ("channel_free", "7be07b"),
            ChannelType.Normal => ("channel_normal", "f6d861"),
            _ => ("channel_max", "ff7060"),
        };
        half.Get<Toggle>().On = half.Find("currentSp").Active = line.Id == ChannelManager.Instance.CurLine.Id;
        half.Get<Label>("lbl1").Text = LanguageManager.GetText("channel_line") + line.Id;
        half.Get<Label>("lbl2").Text = $"[{colour}]{LanguageManager.GetText(load)}[-]";
        half.Get<BtnChannelMsg>().line = line.Id;
    }
}

sealed class ChannelMediator(ChannelView view) : ViewMediator<ChannelView>(view, MediatorName.CHANNEL_MEDIATOR)
{
    static ChannelManager Manager => ChannelManager.Instance;

    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_CHANNEL_CHANGE_LINE] = position => Manager.SetChangeLine((int)position!),
        [MsgConstant.MSG_CHANNEL_CHANGE_SUBMIT] = _ => Submit(),
        [MsgConstant.MSG_CHANNEL_UPDATE_LINE] = _ => View.ShowLines(),
    };

    public static void Change()
    {
        Manager.AskChangeChannle();
        Manager.CloseWindow();
    }

    static void Submit()
    {
        // If the chosen line has closed, WaitChange is null and does not match, so Change runs and
        // tells the player.
        if (Manager.WaitChange is { Type: ChannelType.Max } full)
            UIManager.Instance.ShowDialog(
                eDialogSureType.eChannel, ViewHelper.FormatLanguage("channel_msg", full.Id), null, eDialogTime.eDialogTime_None);
        else Change();
    }
}

sealed class ChannelAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
        [new(eDialogSureType.eChannel, ChannelMediator.Change, static () => Gate.instance.sendNotification(MsgConstant.MSG_CHANNEL_UPDATE_LINE))];
}

sealed class BtnChannelMsg : Buttons
{
    /// <summary>The number of the line that this half of a row shows.</summary>
    public int line;

    static ChannelManager Manager => ChannelManager.Instance;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close"] = Manager.CloseWindow,
        ["button_ok"] = Submit,
        ["left"] = Pick,
        ["right"] = Pick,
    };

    static void Submit() => Gate.instance.sendNotification(MsgConstant.MSG_CHANNEL_CHANGE_SUBMIT);

    void Pick()
    {
        if (line == Manager.CurLine.Id)
        {
            ViewHelper.DisplayMessage("[00ff00]您已经在这条线[-]");
            Manager.CloseWindow();
            return;
        }
        Gate.instance.sendNotification(MsgConstant.MSG_CHANNEL_CHANGE_LINE, Manager.Lines.FindIndex(open => open.Id == line));
        Submit();
    }
}
