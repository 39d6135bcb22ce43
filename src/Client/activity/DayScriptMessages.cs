namespace Qinglan;

/// <summary>What the server's scripts tell of the player's day.</summary>
sealed class DayScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.TellTimesLeft, TimesLeft),
        new(ScriptType.OpenCalendar, _ => EventManager.Instance.OpenWindow()),
        new(ScriptType.OpenPandora, _ => PandoraManager.Instance.OpenWindow()),
        new(ScriptType.TellActivityPoints, PointsBrought),
    ];

    /// <summary>"activity,times;activity,times"</summary>
    static void TimesLeft(NotifyClientLuaMsg m)
    {
        foreach (int[] entry in m.Pieces(';').Select(piece => Cells.Ints(piece))) ActivitysManager.Instance.AddActiveRemainTime(entry[0], entry[1]);
        EDispatcher.GetInstance().OnActiveNoticeChange();
    }

    /// <summary>"activity,points;activity,points"</summary>
    static void PointsBrought(NotifyClientLuaMsg m)
    {
        foreach (int[] entry in m.Pieces(';').Select(piece => Cells.Ints(piece))) ActivitysManager.Instance.Points[entry[0]] = entry[1];
    }
}
