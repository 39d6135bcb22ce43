namespace Qinglan;

/// <summary>Something has happened for which a step of the guide may wait.</summary>
sealed record Trigger(TriggerType Type = TriggerType.None, string? Param = null)
{
    public Trigger(TriggerType type, int param) : this(type, $"{param}") { }

    public bool Is(TriggerType type, string param) =>
        Type == type && (type == TriggerType.LevelTo ? LevelsAbove(param) == 0 : Param == param);

    /// <summary>Whether it has come to this; a higher level counts, too.</summary>
    public bool Reaches(TriggerType type, string param) => Is(type, param) || (Type, type) is (TriggerType.LevelTo, TriggerType.LevelTo)
        && LevelsAbove(param) > 0;

    public void Send() => Gate.Send(MsgConstant.MSG_GUIDE_SEND_TRIGGER, this);

    int? LevelsAbove(string level) => Cells.TryInt(Param ?? "", out int reached) && Cells.TryInt(level, out int asked) ? reached - asked : null;
}
