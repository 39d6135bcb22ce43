namespace Qinglan;

enum EventState { Join, NotJoin, Finish }

/// <summary>An event with a schedule. Only the server can make it joinable.</summary>
sealed class EventVo
{
    public int Id, InstanceId;
    public string Name = "", Icon = "", Award = "";
    public ActivityType Type;
    public List<SActivityTime> Schedule = [];
    /// <summary>True once the server has set the event's state, which counts in place of the schedule until midnight.</summary>
    public bool IsServerUpdate;

    DateTime toldOn;

    /// <summary>The event's state. One that the server has set holds until midnight; otherwise the schedule gives it.</summary>
    public EventState EventStates
    {
        get => IsServerUpdate && toldOn == Global.getServetDatime().Date ? field : CheckEventState(Global.getServetDatime());
        set => (field, toldOn) = (value, Global.getServetDatime().Date);
    }

    /// <summary>The event's state by its schedule. A later rule overrides an earlier one. Each rule is judged by its first unit (year, month, day,
    /// weekday, hours) that does not admit every date.</summary>
    public EventState CheckEventState(DateTime now) => Schedule.Aggregate(EventState.NotJoin, (state, rule) =>
        !rule.kYearUnit.bLoop ? ValidationDate(rule.kYearUnit.kTimeCell, now.Year) ?? state
        : !rule.kMonthUnit.bLoop ? ValidationDate(rule.kMonthUnit.kTimeCell, now.Month) ?? state
        : !rule.kDayUnit.bLoop ? ValidationDate(rule.kDayUnit.kTimeCell, now.Day) ?? state
        : !rule.kWeekUnit.bLoop && rule.kWeekUnit.kTimeCell is null ? state
        : !rule.kWeekUnit.bLoop && !rule.kWeekUnit.kTimeCell!.Exists(cell => cell.u16Begin <= (int)now.DayOfWeek && (int)now.DayOfWeek <= cell.u16End)
            ? EventState.NotJoin
        : now.TimeOfDay >= new TimeSpan(rule.kDayTime.u8EndHour, rule.kDayTime.u8EndMinute, 0) ? EventState.Finish : EventState.NotJoin);

    static EventState? ValidationDate(List<STimeDuration>? cells, int value) => cells is not [.., var last] ? null
        : value > last.u16End && !cells.Exists(cell => cell.u16Begin <= value && value <= cell.u16End) ? EventState.Finish : EventState.NotJoin;
}
