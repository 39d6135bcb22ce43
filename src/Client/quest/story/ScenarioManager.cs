using static Qinglan.eTriggerType;

namespace Qinglan;

/// <summary>The short scenes of the story that play when a task is taken or handed in, or when the server says so.</summary>
sealed class ScenarioManager
{
    public const string Window = "ui_scenario";

    public delegate void ScenarioOverHandler();

    readonly Dictionary<uint, List<Scenario>> _taskIndexHash = [];
    ScenarioOverHandler? _scenarioOver;
    /// <summary>Whether the server has started the scene that is playing.</summary>
    bool isChuShi;

    public static ScenarioManager Instance => One<ScenarioManager>.Instance;

    public Dictionary<uint, Scenario> ScenarioHash { get; } = [];
    public bool passGateSuccess;

    static UIManager Windows => UIManager.Instance;

    public void addTaskIndex(uint task, Scenario scenario)
    {
        if (!_taskIndexHash.TryGetValue(task, out var scenarios)) _taskIndexHash.Add(task, scenarios = []);
        scenarios.Add(scenario);
    }

    public bool existScenario(Task? task, eTriggerType trigger) => task?.taskState switch
    {
        eTaskState.eCanAccept => !task.notEnoughLevel && judgeScenarioByTrigger(task, acceptTask),
        eTaskState.eInProgress => trigger != notTrigger && judgeScenarioByTrigger(task, trigger),
        eTaskState.eFinish => judgeScenarioByTrigger(task, trigger == backToCity ? backToCity : finishTask),
        _ => false,
    };

    public bool judgeScenarioByTrigger(Task task, eTriggerType trigger) =>
        Of(task.taskID).Exists(scenario => scenario.triggerType == trigger && !scenario.hadPlay) && trigger switch
        {
            startGate or finishGate => SceneManager.Instance.nextMapID == task.mapId,
            backToCity => task.taskState is eTaskState.eFinish or eTaskState.eAward,
            _ => true,
        };

    /// <summary>Whether the main task was to kill this monster, and the scene about that is still to be played.</summary>
    public bool TellsEndOf(int monster) =>
        TaskManager.Instance.MainTask is { taskState: eTaskState.eFinish, finishType: Rules.eTaskFinish.killEnemy, submitNPCID: 0 } task
        && task.FirstOfParam(0) == monster && existScenario(task, finishTask);

    public Scenario? getScenarioByTask(uint task, eTriggerType trigger) => Of(task).Find(scenario => scenario.triggerType == trigger);

    /// <param name="over">Runs when the scene has ended, or at once if there is none to show.</param>
    public void showScenario(Task? task, ScenarioOverHandler? over, eTriggerType trigger)
    {
        _scenarioOver = over;
        var meant = trigger != notTrigger ? trigger : task?.taskState == eTaskState.eCanAccept ? acceptTask : finishTask;
        if (existScenario(task, trigger) && getScenarioByTask(task!.taskID, meant) is { } scenario)
        {
            TaskManager.Instance.NeedShowJuQing();
            Windows.closeWindow("ui_quickUse");
            Play(scenario);
        }
        else OnScenarioOver();
    }

    /// <summary>Plays a scene because the server asks for it. It begins with its first step, even if it has been played before.</summary>
    public void ChuShiShowScenario(uint task, eTriggerType trigger)
    {
        if (getScenarioByTask(task, trigger) is not { } scenario)
        {
            OnScenarioOver();
            return;
        }
        Windows.closeAllUI(false, false, endsLine: true);
        (isChuShi, scenario.CurrentStep) = (true, 0);
        Gate.Send(MsgConstant.MSG_SHOW_COLLECTION_ICON, false);
        Play(scenario);
    }

    public void OnScenarioOver()
    {
        var over = _scenarioOver;
        bool hidWindows = isChuShi || over is not null;
        (isChuShi, _scenarioOver) = (false, null);
        over?.Invoke();
        if (hidWindows) Windows.showHiddenUI(Window, true);
    }

    public void setHadPlaying(uint task, uint scenarioID)
    {
        foreach (var scenario in Of(task)) scenario.hadPlay |= scenarioID != 0 && scenario.scenarioID == scenarioID;
    }

    public void clearAllPlaying()
    {
        (isChuShi, _scenarioOver) = (false, null);
        foreach (var scenario in ScenarioHash.Values) (scenario.hadPlay, scenario.CurrentStep) = (false, 0);
    }

    List<Scenario> Of(uint task) => _taskIndexHash.GetValueOrDefault(task, []);

    void Play(Scenario scenario)
    {
        Windows.openWindow(Window, false);
        MainLogic.sMainLogic?.resumeGame();
        if (Windows.getUIFromMemory(Window)?.GetOrNull<BtnClickScenario>("scenarioBg") is not { } player)
        {
            OnScenarioOver();
            return;
        }
        // The windows are hidden before the first step. A scene without any steps left ends at once, and then shows the hidden windows again.
        Windows.showHiddenUI(Window, false);
        player.Scenario = scenario;
    }
}

[ServerMessage(eG2CType.G2C_NotifySendNPCDialogue)]
sealed class NotifySendNPCDialogue : ServerMessage
{
    public byte u8Type;
    public uint u32Value;

    protected override void Read(ref FrameReader r) => (u8Type, u32Value) = (r.U8(), r.U32());
    protected override void Apply() => ScenarioManager.Instance.ChuShiShowScenario(u32Value, (eTriggerType)u8Type);
}
