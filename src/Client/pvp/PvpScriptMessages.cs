namespace Qinglan;

/// <summary>What the server's scripts tell of the quiz, the arena, the guild's escort, the world boss and the tournament.</summary>
sealed class PvpScriptMessages : Entries<ScriptMessage>
{
    const string EscortWindow = "ui_bangpai_ya_biao";

    public override IEnumerable<ScriptMessage> All =>
    [
        new(20, Quiz),
        new(31, m => Global.rightNumber = m.param2),
        new(34, OfferEscort),
        new(35, GoToEscort),
        new(37, m => Gate.instance.sendNotification(MsgConstant.MSG_WORLD_BOSS_ISBEKILLED, m.param3 != 0, $"{m.param2}")),
        new(56, m => WudaohuiManager.instance.NotifyWudaohuiViewState(m.param2, m.param3, m.param4, m.param5, m.text)),
        new(3201, m => ArenaManager.Instance.Sheet = new(m.text, (short)m.param2, (short)m.param3)),
        new(3202, SetBossStatus),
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
        BangPaiDartManager.Instance.refresh_Dart(m.param2, m.param3);
        if (UIManager.Instance.isWindowOpen(EscortWindow)) Gate.instance.sendNotification(MsgConstant.MSG_Dart_REFRESH);
        else UIManager.Instance.openWindow(EscortWindow);
    }

    static void GoToEscort(NotifyClientLuaMsg m)
    {
        if (m.param2 == 0)
        {
            TaskManager.Instance.PursueAIPathFinding((int)m.param3, PathGrid.Center((int)m.param4, (int)m.param5));
            return;
        }
        BangPaiDartManager.Instance.PursueNpc(m.param2);
        UIManager.Instance.closeWindow(EscortWindow);
    }
}

/// <summary>The cart that a guild escorts.</summary>
[Unbuilt]
sealed class BangPaiDartManager
{
    public static BangPaiDartManager Instance => One<BangPaiDartManager>.Instance;

    public uint Quality { get; private set; }
    public uint TimesLeft { get; private set; }

    public void refresh_Dart(uint quality, uint timesLeft) => (Quality, TimesLeft) = (quality, timesLeft);

    public void PursueNpc(uint npcId)
    {
        if (NPCManager.Instance.getNPCByID(npcId) is { } npc) TaskManager.Instance.PursueAIPathFinding((int)npc.mapID, npc.pathLocatePos);
    }
}

/// <summary>Keeps how the tournament stands.</summary>
[Unbuilt]
sealed class WudaohuiManager
{
    public static WudaohuiManager instance => One<WudaohuiManager>.Instance;

    /// <summary>The player's place from 0, and the ranking in which he has it.</summary>
    public int myRank = -1, myGroup = -1;

    public ScriptPage ViewState { get; private set; }

    public void NotifyWudaohuiViewState(uint state, uint p3, uint p4, uint p5, string text) => ViewState = new(state, p3, p4, p5, text);
}
