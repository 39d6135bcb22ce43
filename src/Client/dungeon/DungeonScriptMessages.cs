namespace Qinglan;

/// <summary>What the server's scripts tell of instances and of the tower.</summary>
sealed class DungeonScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(2, m => SweepMdiator.ShowGate((int)m.param2, $"{m.param3}")),
        new(4, End),
        new(6, Climb),
        new(DungeonCues.TeamCountdown, m => DungeonManager.Instance.ShowCD(m.param2)),
        new(DungeonCues.TimeLimit, Begin),
        new(41, ShowTower),
        new(DungeonCues.RunBegins, _ => AwardManager.Instance.EnterPoint()),
        new(DungeonCues.RunResult, ShowResult),
        new(DungeonCues.SweepStops, m => Gate.Send(MsgConstant.MSG_SWEEP_STOP, (eStopSweep)m.param2)),
        new(DungeonCues.ShowChapters, _ => RaidManager.Instance.OpenChapterPictures()),
        new(DungeonCues.ShowPlots, m => PlotManager.Instance.OpenWindow(m.Numbers())),
        new(DungeonCues.ShowMaze, MazeManager.OpenWindow),
    ];

    static void ShowResult(NotifyClientLuaMsg m) => AwardManager.Instance.ShowResult(seconds: (int)m.param2, revived: m.param3 != 0,
        m.Numbers().Chunk(2).Select(pair => new ItemStruct { tempId = (uint)pair[0], num = (uint)pair[^1] }));

    static void End(NotifyClientLuaMsg m)
    {
        const uint story = 1, guildDemon = 4, resultSeconds = 13;
        if (m.param2 == guildDemon)
        {
            GuildManager.Instance.bGuildDemonAward = m.param3 == 0;
            CameraManager.Instance.ShowResult(won: m.param3 == 0, resultSeconds);
        }
        else if (m.param2 == story) LuaAction.sendAction(LuaAction.ACTION_OUT_JUQIONG_FB, 0, 0);
        else Gate.instance.sendNotification(MsgConstant.MSG_FIGHT_GUIDE_LEAVE_FB);
    }

    /// <summary>The next floor of the tower, or the box that this one gives.</summary>
    static void Climb(NotifyClientLuaMsg m)
    {
        if (m.param2 == 0)
        {
            Global.cur_TowerId = m.param3;
            Gate.instance.sendNotification(MsgConstant.MSG_FIGHT_UPDATE_TOWER_WAVE);
        }
        else if (DemonManager.Instance.GetDemonVoById((int)Global.cur_TowerId) is { DropOutBoxId: not 0 } floor)
            BattleEmodongku.GetInstance().ShowTowerAward((uint)floor.DropOutBoxId, floor.BoxType);
    }

    static void Begin(NotifyClientLuaMsg m)
    {
        var fight = FightManager.Instance;
        (fight.MapID, fight.type) = (m.param2, m.param3);
        uint now = Global.getServetTime();
        if (m.param4 <= now) return;
        fight.time = m.param4 - now;
        Gate.instance.sendNotification(MsgConstant.MSG_MAIN_FB_LEFTTIME);
    }

    static void ShowTower(NotifyClientLuaMsg m)
    {
        var main = MainManager.Instance;
        (main.tagoritem, main.ceng, main.koBoss, main.leftTiem, main.allst) = (m.param2, m.param3, m.param4, m.param5, m.text);
        main.CloseOrOpenUI();
    }
}

partial class DemonManager
{
    public DemonVo? GetDemonVoById(int id) => DemonHash.GetValueOrDefault(id);
}

/// <summary>The fights in the tower.</summary>
[Unbuilt]
sealed class BattleEmodongku
{
    public static BattleEmodongku GetInstance() => One<BattleEmodongku>.Instance;

    /// <summary>Puts the floor's box into the tower.</summary>
    public void ShowTowerAward(uint tmpId, string boxTemplate)
    {
        if (Global.inTowerMap()) BundleMemManager.Instance.loadTemplate(boxTemplate, static template =>
        {
            if (template?.Create(LevelStage.Current.Node).GetOrAdd<Box>() is not { } box) return;
            box.drop_from_sky = true;
            box.openBox();
        });
    }
}
