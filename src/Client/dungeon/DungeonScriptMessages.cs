/*
 * Maps each script type to the handler for its message. The meaning of param2 to param5 and of the
 * text depends on the type, so each handler reads them in its own way. Most handlers copy the
 * values into a manager and then open a window or send a notification through Gate, whose
 * receivers can read the stored values.
 */
namespace Qinglan;

/// <summary>Handles what the server tells of instances.</summary>
sealed class DungeonScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.ShowSweep, m => SweepMdiator.ShowGate((int)m.param2, $"{m.param3}")),
        new(ScriptType.EndInstance, End),
        new(ScriptType.CountDownTeam, m => DungeonManager.Instance.ShowCD(m.param2)),
        new(ScriptType.LimitDungeon, Begin),
        new(ScriptType.CountDown, CountDown),
        new(ScriptType.ShowSoulTower, ShowTower),
        new(ScriptType.BeginRun, BeginRun),
        new(ScriptType.EndRun, ShowResult),
        new(ScriptType.StopSweep, m => Gate.Send(MsgConstant.MSG_SWEEP_STOP, (eStopSweep)m.param2)),
        new(ScriptType.ShowChapters, _ => RaidManager.Instance.OpenChapterPictures()),
        new(ScriptType.ShowPlots, m => PlotManager.Instance.OpenWindow(m.Numbers())),
        new(ScriptType.ShowMaze, MazeManager.OpenWindow),
    ];

    /// <summary>Reads the items from a message's text, in which each item is followed by its count.</summary>
    public static IEnumerable<ItemStruct> ItemsOf(NotifyClientLuaMsg m) =>
        m.Numbers().Chunk(2).Select(pair => new ItemStruct { tempId = (uint)pair[0], num = (uint)pair[^1] });

    /// <summary>Called when a run begins, or after a lost connection during a run. As it can have begun long ago, the server tells the player's
    /// level, gold and experience at its beginning.</summary>
    static void BeginRun(NotifyClientLuaMsg m)
    {
        // Must come first: it clears the revival flag and notes the present time and the player's
        // present values, of which the level, gold and experience are then replaced by the
        // server's. The start time stays the present one until ShowResult works it out from the
        // server's seconds.
        AwardManager.Instance.EnterPoint();
        var run = AwardManager.Instance.Vo;
        (run.EnterLevl, run.EnterMoney, run.EnterExp) = ((int)m.param2, (int)m.param3, Cells.Long(m.text));
    }

    static void ShowResult(NotifyClientLuaMsg m) => AwardManager.Instance.ShowResult(seconds: (int)m.param2, revived: m.param3 != 0, ItemsOf(m));

    static void End(NotifyClientLuaMsg m)
    {
        const uint story = 1, guildDemon = 4, resultSeconds = 13;
        // Here param2 is the kind of instance that has ended, and for the guild's demon a param3
        // of 0 means that it was won. Kinds other than these two only get the notification to
        // leave.
        if (m.param2 == guildDemon)
        {
            GuildManager.Instance.bGuildDemonAward = m.param3 == 0;
            CameraManager.Instance.ShowResult(won: m.param3 == 0, resultSeconds);
        }
        else if (m.param2 == story) LuaAction.sendAction(LuaAction.ACTION_OUT_JUQIONG_FB, 0, 0);
        else Gate.instance.sendNotification(MsgConstant.MSG_FIGHT_GUIDE_LEAVE_FB);
    }

    static void Begin(NotifyClientLuaMsg m)
    {
        var fight = FightManager.Instance;
        fight.MapID = m.param2;
        fight.type = m.param3;
        uint now = Global.getServetTime();
        // The times are unsigned, so an end at 1000 with the clock at 1003 would wrap to a huge
        // number of seconds. The map and type are already set by then, while the old time stays
        // and no notification goes out.
        if (m.param4 <= now) return;
        // The server sends the end as a server time: 1060 at 1000 leaves 60 seconds.
        fight.time = m.param4 - now;
        Gate.instance.sendNotification(MsgConstant.MSG_MAIN_FB_LEFTTIME);
    }

    static void CountDown(NotifyClientLuaMsg m)
    {
        FightManager.Instance.MapID = m.param2;
        // Unlike in Begin, param3 is already the number of seconds, so it is stored without
        // subtracting the clock.
        FightManager.Instance.time = m.param3;
        Gate.Send(MsgConstant.MSG_FIGHT_SCENE_TIME_SHOW);
    }

    static void ShowTower(NotifyClientLuaMsg m)
    {
        var main = MainManager.Instance;
        main.tagoritem = m.param2;
        main.ceng = m.param3;
        main.koBoss = m.param4;
        main.leftTiem = m.param5;
        main.allst = m.text;
        // Comes last, so that the window's code finds the new values.
        main.CloseOrOpenUI();
    }
}
