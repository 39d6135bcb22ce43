/*
 * Offers the player entry to a story map through a window with the map's name, picture and task. A
 * script message opens the window and passes the map number on as a second message, which the
 * mediator hands to setMapBg. The view remembers that number, and the enter button uses it to ask
 * for the change of scene.
 */
namespace Qinglan;

/// <summary>Opens the window of an instance of the story, and lets the player enter.</summary>
sealed class JuQingManager
{
    const string Window = "ui_juqing";

    public static JuQingManager Instance => One<JuQingManager>.Instance;

    public void openUI() => UIManager.Instance.openWindowUI(Window, null);
    public void closeUI() => UIManager.Instance.closeWindow(Window);
    public void enterMap(int mapId) => MessageManager.Instance.sendMessageChangeScene(mapId, true, true);
}

/// <summary>Shows an instance of the story, and the task that leads into it.</summary>
sealed class JuQingView : UIBase
{
    [Child("topInfo/mapBg")] Image _mapBg = null!;
    [Child("topInfo/about/name")] Label mapName = null!;
    [Child("topInfo/about/story")] Label story = null!;
    [Child("topInfo/about/goal")] Label goal = null!;
    int mapId;

    public override ViewMediator Register() => new JuQingMediator(this);

    public override void Wake()
    {
        RegistUIButton("btn/quit", JuQingManager.Instance.closeUI);
        // Reads mapId at the click, not at registration, so it follows the latest setMapBg.
        RegistUIButton("btn/enter", () => JuQingManager.Instance.enterMap(mapId));
    }

    public void setMapBg(int map)
    {
        // Also stores the number for the enter button. Without a task for this map, the story and
        // goal are left blank.
        var record = ConfigDataManager.GetInstance().getMapConfig().getMapData(mapId = map);
        var task = TaskManager.Instance.getTaskByMap((uint)map);
        (mapName.Text, story.Text, goal.Text) = (record.name, task?.description ?? "", task?.finish_Des.FirstOrDefault() ?? "");
        if (!string.IsNullOrEmpty(record.icon)) _mapBg.Texture = SourceManager.Instance.getTextByIconName(record.icon, "UI/Texture/smallmap/");
    }
}

sealed class JuQingMediator(JuQingView view) : ViewMediator<JuQingView>(view, MediatorName.JUQING_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_JUQING_MAPID] = With<int>(View.setMapBg) };
}

sealed class StoryScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(ScriptType.OfferStory, OfferInstance)];

    static void OfferInstance(NotifyClientLuaMsg m)
    {
        // The window comes first, as its own mediator handles the message that follows.
        JuQingManager.Instance.openUI();
        Gate.Send(MsgConstant.MSG_JUQING_MAPID, (int)m.param2);
    }
}
