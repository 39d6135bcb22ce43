namespace Qinglan;

/// <summary>What the server's scripts tell of instances and of the tower.</summary>
sealed class DungeonScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
        [new(2, ShowGate), new(4, End), new(6, Climb), new(26, _ => DungeonManager.Instance.ShowCD()), new(27, Begin), new(41, ShowTower)];

    static void ShowGate(NotifyClientLuaMsg m)
    {
        if (!Gate.instance.hasMediator(MediatorName.SWEEP_MEDIATOR)) Gate.instance.registerMediator(new SweepMdiator());
        Gate.instance.sendNotification(MsgConstant.MSG_OPEN_SMALL_MAP_INFO, (int)m.param2, $"{m.param3}");
    }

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

partial class DungeonManager
{
    public void ShowCD()
    {
        UIManager.Instance.openWindow("ui_dungeoninfo");
        Gate.instance.sendNotification(MsgConstant.MSG_SHOW_CD);
    }
}

/// <summary>Opens the window that tells of one gate of a chapter.</summary>
[Unbuilt]
sealed class SweepMdiator() : ViewMediator(MediatorName.SWEEP_MEDIATOR, null)
{
    public override List<int> listReferNotification() => [MsgConstant.MSG_OPEN_SMALL_MAP_INFO];
    public override void handleNotification(INotification notification) => UIManager.Instance.openWindow("ui_map_info", true, notification.body);
}
