/*
 * Maps types of script messages to handlers, which pass the numbered parameters on to managers or
 * send notifications through Gate. One value outlives its message: CountQuiz leaves param2 in
 * Global.rightNumber, and a later AskQuiz whose param5 is 0 hands it to questionBack. A count that
 * arrives after its question is therefore not passed on with it.
 */
namespace Qinglan;

/// <summary>Handles what the server tells of the quiz, the arena, the guild's escort, the world boss and the tournament.</summary>
sealed class PvpScriptMessages : Entries<ScriptMessage>
{
    const string EscortWindow = BangPaiDartManager.Window;

    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.AskQuiz, Quiz),
        new(ScriptType.CountQuiz, m => Global.rightNumber = m.param2),
        new(ScriptType.OfferEscort, OfferEscort),
        new(ScriptType.WalkEscort, GoToEscort),
        new(ScriptType.TellBossSlain, m => Gate.instance.sendNotification(MsgConstant.MSG_WORLD_BOSS_ISBEKILLED, m.param3 != 0, $"{m.param2}")),
        new(ScriptType.ShowTournament, m => WudaohuiManager.instance.NotifyWudaohuiViewState(m.param2, m.param3, m.param4, m.param5, m.text)),
        new(ScriptType.TellArena, m => ArenaManager.Instance.Sheet = new(m.text, (short)m.param2, (short)m.param3)),
        new(ScriptType.TellLair, SetBossStatus),
    ];

    static void Quiz(NotifyClientLuaMsg m)
    {
        if (m.param5 != 0) LolManager.Instance.answerRes(m.param2, (byte)m.param3, m.text);
        else LolManager.Instance.questionBack(m.param2, m.param3, m.param4, Global.rightNumber);
    }

    static void SetBossStatus(NotifyClientLuaMsg m)
    {
        if (m.param2 != 0) BossManager.Instance.SetInWorldBossStatus();
        else BossManager.Instance.SetNotInWorldBossStatus();
    }

    static void OfferEscort(NotifyClientLuaMsg m)
    {
        // The data is refreshed before the window is told or opened, so that either way it can
        // draw the new escort.
        BangPaiDartManager.Instance.refresh_Dart((FairyLevel)m.param2, (int)m.param3);
        if (UIManager.Instance.isWindowOpen(EscortWindow)) Gate.instance.sendNotification(MsgConstant.MSG_Dart_REFRESH);
        else UIManager.Instance.openWindow(EscortWindow, isCloseAll: true);
    }

    static void GoToEscort(NotifyClientLuaMsg m)
    {
        // With param2 at 0 the goal is a cell: 0, 7, 12, 30 passes 7 and the centre of cell (12,
        // 30) to TaskManager, and the window is left alone.
        if (m.param2 == 0)
        {
            TaskManager.Instance.PursueAIPathFinding((int)m.param3, PathGrid.Center((int)m.param4, (int)m.param5));
            return;
        }
        BangPaiDartManager.Instance.PursueNpc(m.param2);
        UIManager.Instance.closeWindow(EscortWindow);
    }
}
