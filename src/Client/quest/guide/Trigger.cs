namespace Qinglan;

/// <summary>An event for which a step of the guide may wait.</summary>
sealed record Trigger(TriggerType Type = TriggerType.None, string? Param = null)
{
    public Trigger(TriggerType type, int param) : this(type, $"{param}") { }

    public bool Is(TriggerType type, string param) =>
        Type == type && (type == TriggerType.LevelTo ? LevelsAbove(param) == 0 : Param == param);

    /// <summary>Whether this event is the one that a step waits for. A higher level than the awaited one counts too.</summary>
    public bool Reaches(TriggerType type, string param) => Is(type, param) || (Type, type) is (TriggerType.LevelTo, TriggerType.LevelTo)
        && LevelsAbove(param) > 0;

    public void Send() => Gate.Send(MsgConstant.MSG_GUIDE_SEND_TRIGGER, this);

    int? LevelsAbove(string level) => Cells.TryInt(Param ?? "", out int reached) && Cells.TryInt(level, out int asked) ? reached - asked : null;
}
