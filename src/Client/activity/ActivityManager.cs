/*
 * Keeps an open or closed state with a begin and an end time for each recharge activity, in a
 * dictionary keyed by the number of the type. The server message GSNotifyInitState refills it:
 * Read takes the entries off the frame, then Apply resets the states, stores the entries and sends
 * the notices to refresh.
 */
namespace Qinglan;

enum ERechargeActivityType { eRAT_Start, eRAT_Total, eRAT_Single, eRAT_Cost, eRAT_XianShiDaZhe, eRAT_End }
enum ESwitchState { eSS_None, eSS_Open, eSS_Close }

sealed record SActivitySwitchState(ERechargeActivityType eActivityType, ESwitchState eState, DateTime beginTime, DateTime endTime);

/// <summary>Knows when the activities of recharging, spending and discounts run.</summary>
sealed class ActivityManager
{
    readonly Dictionary<int, SActivitySwitchState> _switchStates = [];

    public ActivityManager() => InitActivitySwitchState();

    public static ActivityManager Instance => One<ActivityManager>.Instance;

    public void InitActivitySwitchState()
    {
        var never = DateTime.UnixEpoch.ToLocalTime();
        ClearSwitchStates();
        // eRAT_Start is 0 and eRAT_End is 5, so types 1 to 4 get a closed state, and a lookup
        // finds them even when the server sent nothing about them.
        for (int type = 1; type < (int)ERechargeActivityType.eRAT_End; type++)
            AddActivitySwitchState(type, (int)ESwitchState.eSS_Close, never, never);
    }

    /// <summary>
    /// A second entry for the same type replaces the first.
    /// </summary>
    public void AddActivitySwitchState(int type, int state, DateTime begin, DateTime end) =>
        _switchStates[type] = new((ERechargeActivityType)type, (ESwitchState)state, begin, end);

    public SActivitySwitchState? FindActivityStateByType(ERechargeActivityType type) => _switchStates.GetValueOrDefault((int)type);

    /// <summary>
    /// Null when the state is absent or not open. The clock is not asked: an open state gives its
    /// times even after its end.
    /// </summary>
    public (DateTime Start, DateTime End)? DiscountTime() =>
        FindActivityStateByType(ERechargeActivityType.eRAT_XianShiDaZhe) is { eState: ESwitchState.eSS_Open } state
            ? (state.beginTime, state.endTime) : null;

    public void RefreshActivity()
    {
        Gate.Send(MsgConstant.MSG_COMMON_NOTICE_SHOP_XIANSHIDAZHE_ACTIVITY_REFRESH);
        Gate.Send(MsgConstant.MSG_SIGNIN_REFRESH_RECHARGE_TAB);
    }

    public void ClearSwitchStates() => _switchStates.Clear();
}

[ServerMessage(eG2CType.GSNotifyInitState)]
sealed class GSNotifyInitState : ServerMessage
{
    List<(int Type, int State, uint Begin, uint End)> entries = [];

    protected override void Read(ref FrameReader r) => entries = r.List((int)r.U32(), (ref FrameReader r) => (r.I32(), r.I32(), r.U32(), r.U32()));

    protected override void Apply()
    {
        var manager = ActivityManager.Instance;
        // The reset comes before the loop, or a type that the message leaves out would keep its
        // state from the message before.
        manager.InitActivitySwitchState();
        foreach (var (type, state, begin, end) in entries)
            manager.AddActivitySwitchState(type, state, Global.FromUnixTimeStamp($"{begin}"), Global.FromUnixTimeStamp($"{end}"));
        manager.RefreshActivity();
    }
}
