namespace Qinglan;

/// <summary>Script messages of the server about activities: the counts and the liveness of today, and windows to open.</summary>
sealed class DayScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.TellTimesLeft, TimesLeft),
        new(ScriptType.OpenCalendar, _ => EventManager.Instance.OpenWindow()),
        new(ScriptType.OpenPandora, _ => PandoraManager.Instance.OpenWindow()),
        new(ScriptType.TellActivityPoints, PointsBrought),
    ];

    /// <summary>Stores how often the player can still join each activity. The text reads "activity,times;activity,times".</summary>
    static void TimesLeft(NotifyClientLuaMsg m)
    {
        foreach (int[] entry in m.Pieces(';').Select(piece => Cells.Ints(piece))) ActivitysManager.Instance.AddActiveRemainTime(entry[0], entry[1]);
        EDispatcher.GetInstance().OnActiveNoticeChange();
    }

    /// <summary>Stores the liveness that each activity has brought. The text reads "activity,points;activity,points".</summary>
    static void PointsBrought(NotifyClientLuaMsg m)
    {
        foreach (int[] entry in m.Pieces(';').Select(piece => Cells.Ints(piece))) ActivitysManager.Instance.Points[entry[0]] = entry[1];
    }
}
