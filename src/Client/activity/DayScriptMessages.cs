namespace Qinglan;

/// <summary>What the server's scripts tell of the player's day.</summary>
sealed class DayScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(21, TimesLeft),
        new(3701, _ => EventManager.Instance.OpenWindow()), new(3702, _ => PandoraManager.Instance.OpenWindow()), new(3703, PointsBrought),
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
