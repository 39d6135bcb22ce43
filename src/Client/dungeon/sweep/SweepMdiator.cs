/*
 * Links the buttons, SweepManager and the two windows through notifications. ShowGate registers
 * the mediator and opens a gate; BtnGateMsg turns clicks into notifications, and the handlers here
 * check them, change the manager's state and call the view. A run goes from Start through a result
 * for each sweep to End, or is broken off by Stop. The state of the run lives in SweepManager, so
 * it outlasts the sweep window.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Controls the window of a gate and the window for sweeping. Once registered, it stays so.</summary>
sealed class SweepMdiator() : ViewMediator<SweepManager>(SweepManager.Instance, MediatorName.SWEEP_MEDIATOR)
{
    /// <summary>The request holds the number of sweeps in one byte.</summary>
    const int MostSweeps = byte.MaxValue, MostByButton = 99;

    static SweepManager Sweeps => SweepManager.Instance;
    static UIManager Windows => UIManager.Instance;
    /// <summary>
    /// Null while the window isn't in memory, so callers must allow for that.
    /// </summary>
    static SweepView? Window => Windows.getUIFromMemory(SweepView.Window)?.GetOrNull<SweepView>();

    /// <summary>
    /// The plus and minus buttons keep the number within 1 to 255. The button for the most gives 99
    /// if the energy would do for 120 sweeps, and still 1 if it does for none.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_OPEN_SMALL_MAP_INFO] = With<int>(OpenGate),
        [MSG_ENTER_RAID] = _ => Enter(),
        [MSG_OPEN_SWEEP] = _ => OpenSweep(),
        [MSG_SWEEP_ADD_NUM] = _ => Window?.showStartInfo(Math.Min(Sweeps.sweepTotalNum + 1, MostSweeps)),
        [MSG_SWEEP_SUBSTRACT_NUM] = _ => Window?.showStartInfo(Math.Max(Sweeps.sweepTotalNum - 1, 1)),
        [MSG_SWEEP_MAX] = _ => Window?.showStartInfo(Math.Clamp(Energy.Current / GateRules.EnergyPerRun, 1, MostByButton)),
        [MSG_SWEEP_START] = _ => Start(),
        [MSG_SWEEP_STOP] = With<eStopSweep>(Stop),
        [MSG_SWEEP_ACCELERATE] = _ => Accelerate(),
        [MSG_SWEEP_SHOW_RESULT] = With<int>(sweep => Window?.SweepResult(sweep)),
        [MSG_SWEEP_SHOW_FINAL_RESULT] = With<int>(End),
        [MSG_SWEEP_CAN_START] = _ => (Sweeps is { isFirstSweep: true, IsSweeping: true } ? Window : null)?.showProcessInfo(),
    };

    /// <param name="action">The server's action that enters the gate, if the server shows the gate.</param>
    public static void ShowGate(int map, string? action = null)
    {
        if (!Gate.instance.hasMediator(MediatorName.SWEEP_MEDIATOR)) Gate.instance.registerMediator(new SweepMdiator());
        // The action travels as the notification's type, where OpenGate picks it up.
        Gate.instance.sendNotification(MSG_OPEN_SMALL_MAP_INFO, map, action);
    }

    void OpenGate(int map)
    {
        Sweeps.actionId = NotificationType;
        // During a run, a gate that the player opens himself gives way to the sweep window, so
        // CurrentMap stays the gate of the run.
        if (Sweeps.actionId is null && Sweeps.IsSweeping)
        {
            Gate.Send(MSG_OPEN_SWEEP);
            return;
        }
        Windows.openWindow(MapInfoView.Window, isCloseAll: true);
        // Must precede initView, which reads CurrentMap and does nothing if it is null.
        Sweeps.setCurrentMap(map);
        Windows.getUIFromMemory(MapInfoView.Window)?.Get<MapInfoView>().initView();
    }

    static void Enter()
    {
        if (Sweeps.CurrentMap is not { } map) return;
        // Parsing fails on null as well, so a gate without a server action takes the ordinary
        // change of scene.
        if (uint.TryParse(Sweeps.actionId, out uint action)) LuaAction.sendAction(action, (uint)map.id, 0);
        else
        {
            Global.lastFightMap = map;
            Global.current_fight_level = Global.eFightLevel.Fight_Level1;
            MessageManager.Instance.sendMessageChangeScene(map.id, true, true);
        }
        EDispatcher.GetInstance().OnHUDNeedHideShow(false);
    }

    static void OpenSweep()
    {
        if (CharacterPlayer.character_property.getLevel() < GateRules.SweepLevel) ViewHelper.DisplayMessage("15级开启扫荡功能");
        else if (Sweeps.CurrentMap is not { } map || !MapInfoView.WasPassed(map)) ViewHelper.DisplayMessageLanguage("not_pass_raid_before");
        else
        {
            Windows.closeWindow(MapInfoView.Window);
            Windows.openWindowUI(SweepView.Window, null);
            // Needs the window opened just before, otherwise Window is null and nothing is filled.
            Window?.initView();
        }
    }

    static void Start()
    {
        // At least one free place in the bag is required before a run.
        if (BagManager.Instance.getBagUnUseSize() <= 0) ViewHelper.DisplayMessageLanguage("-99999927");
        else if (Window is not null && Sweeps.CurrentMap is not null)
        {
            // Has to be set before the call: Begin sends MSG_SWEEP_CAN_START, whose handler shows
            // the run only if this flag is true.
            Sweeps.isFirstSweep = true;
            Sweeps.askServerSweep(MSG_SWEEP_START);
        }
    }

    static void Stop(eStopSweep reason)
    {
        if (!Sweeps.IsSweeping) return;
        // Only the player's own stop is reported to the server; other reasons merely end the run
        // here.
        if (reason == eStopSweep.ePlayerStop) Sweeps.askServerSweep(MSG_SWEEP_STOP);
        // Comes before stopSweep, which calls showStartInfo. That would bring back the panels of a
        // run if IsSweeping were still true, and the number it sets would be wiped by a later
        // clearing.
        Sweeps.clearSweepInfo();
        Window?.stopSweep(reason);
    }

    static void Accelerate()
    {
        if (Sweeps.IsSweeping) Sweeps.askServerSweep(MSG_SWEEP_ACCELERATE);
    }

    /// <summary>Called after the last sweep. A change of scene may have closed the window by then.</summary>
    static void End(int sweep)
    {
        // The window clears the state itself once the last row is shown. Without a window,
        // IsSweeping would stay true unless it were cleared here.
        if (Window is { } window) window.SweepFinalResult(sweep);
        else Sweeps.clearSweepInfo();
    }
}

/// <summary>The buttons of a gate's window and of sweeping.</summary>
sealed class BtnGateMsg : Buttons
{
    const double BetweenAccelerations = 1;

    /// <summary>
    /// Negative infinity lets the first click pass, whatever the clock shows.
    /// </summary>
    double acceleratedAt = double.NegativeInfinity;

    static SweepManager Sweeps => SweepManager.Instance;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["closeMapInfo"] = CloseWindow,
        ["enter"] = () => Gate.Send(MSG_ENTER_RAID),
        ["sweep"] = () => Gate.Send(MSG_OPEN_SWEEP),
        ["closeSweep"] = CloseSweep,
        ["startBtn"] = () => SendUnlessBusy(MSG_SWEEP_START),
        ["addBtn"] = () => SendUnlessBusy(MSG_SWEEP_ADD_NUM),
        ["subtractBtn"] = () => SendUnlessBusy(MSG_SWEEP_SUBSTRACT_NUM),
        ["zuida"] = () => SendUnlessBusy(MSG_SWEEP_MAX),
        ["stopBtn"] = () => Gate.Send(MSG_SWEEP_STOP, eStopSweep.ePlayerStop),
        ["accelerateBtn"] = Accelerate,
    };

    static void SendUnlessBusy(int notification)
    {
        if (Sweeps.IsShowResult) ViewHelper.DisplayMessageLanguage("sweep_result");
        else Gate.Send(notification);
    }

    void CloseSweep()
    {
        // The && binds first: IsAccelerate alone forbids closing, while a run without it forbids
        // closing only if SweepJiaSu is at most 1.
        if (Sweeps.IsAccelerate || Sweeps.IsSweeping && VipManager.Instance.SweepJiaSu <= 1)
        {
            ViewHelper.DisplayMessageLanguage("sweep_result");
            return;
        }
        Sweeps.IsShowResult = false;
        CloseWindow();
    }

    void Accelerate()
    {
        if (Time.RealNow - acceleratedAt < BetweenAccelerations) return;
        // Noted before the check of the diamonds, so a refused click also starts the wait. After a
        // click at 10.0, one at 10.4 is ignored and one at 11.0 counts.
        acceleratedAt = Time.RealNow;
        if (Sweeps.CheckIsCanSweep) Gate.Send(MSG_SWEEP_ACCELERATE);
        else ViewHelper.DisplayMessageLanguage("sweep_diamond_not_enough");
    }
}
