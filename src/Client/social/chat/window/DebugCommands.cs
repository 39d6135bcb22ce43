namespace Qinglan;

/// <summary>Commands for testing. The player types them into the chat window, at any place in a line.</summary>
static class DebugCommands
{
    static readonly (string Word, Action Run)[] commands =
    [
        ("/showcurpos", ShowPosition),
        ("/showallbag", LogBag),
        ("/sendlog", SendLog),
        ("/showfps", () => MainLogic.sMainLogic!.Node.GetOrAdd<fps>()),
        ("/hideui", () => UIManager.Instance.getRootTrans()?.Active = false),
    ];

    /// <summary>Runs the first command that the line contains; false if it contains none.</summary>
    public static bool Run(string line)
    {
        var run = commands.FirstOrDefault(command => line.Contains(command.Word)).Run;
        run?.Invoke();
        return run is not null;
    }

    static void ShowPosition()
    {
        MainLogic.sMainLogic!.Node.GetOrAdd<FPSCounter>();
        Global.isShowCurPos = true;
    }

    static void LogBag()
    {
        foreach (var item in ItemManager.GetInstance().items.Values)
            Log.Error($"all item in bag: bagPos:{item.instanceId}, itemID{item.tempId}, itemName{item.Template.name}");
    }

    static void SendLog()
    {
        Loger.SentLog(0, sent => ViewHelper.DisplayMessageLanguage(sent ? "talk_msg_log_upload_success" : "talk_msg_log_upload_failure"));
        Gate.Send(MsgConstant.MSG_TALK_CLEAR_INPUT);
    }
}

/// <summary>Shows the number of frames in the last second, in a line at the top of the screen.</summary>
abstract class FrameRateDisplay(string labelName) : Component
{
    Label? label;
    int frames;
    float seconds;

    protected abstract string More { get; }

    public override void Update()
    {
        frames++;
        if ((seconds += Time.RealDelta) < 1) return;
        if (!label.Exists && UIManager.Instance.getRootTrans() is { } root)
            label = BundleMemManager.Instance.getTemplateByName("UI/Template/Chat/ui_fps")?.Create(root).Get<Label>(labelName);
        label?.Text = $"{frames / seconds:0} FPS  {More}";
        (frames, seconds) = (0, 0);
    }
}

sealed class FPSCounter() : FrameRateDisplay("position")
{
    protected override string More => CharacterPlayer.sPlayerMe is { Exists: true } me ? $"{me.Node.WorldPosition:0.00}" : "";
}

sealed class fps() : FrameRateDisplay("memory")
{
    protected override string More => $"{GC.GetTotalMemory(false) >> 20} MB";
}
