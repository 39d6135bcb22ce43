using static Qinglan.MapCate;

namespace Qinglan;

// The count-down of a map, and what its end means there.
partial class FightView
{
    const uint ArenaSeconds = 60;
    const float ArenaDelay = 3;

    [Child("Top/Time_Function")] Node _timeObj = null!;
    [Child("Top/Time_Function/Label")] Label _lblTime = null!;
    [Child("Top/Time_Function/Sprite")] Image _spTime = null!;

    /// <summary>True while the countdown runs.</summary>
    public bool isStopTime;
    int shownSeconds = -1;

    static FightVo Record => FightManager.Instance.ItemData;

    public override void Update()
    {
        UpdateTime();
        HangBelowButtons();
    }

    public void showRmTime()
    {
        var fight = FightManager.Instance;
        _timeObj.Active = isStopTime = CharacterPlayer.character_property.getServerMapID() == fight.MapID && fight.time != 0;
        if (!isStopTime) return;
        Record.ReTime = fight.time;
        DisplayTime(fight.time);
    }

    public void StartTime() => _spTime.Sprite = "fight_jishi";
    public void StartFight() => After(ArenaDelay, StartBattleArena);

    public void DisplayTime(float Time)
    {
        int seconds = (int)Time;
        if (seconds != shownSeconds) _lblTime.Text = $"{(shownSeconds = seconds) / 60:00}:{seconds % 60:00}";
    }

    public void StopTime()
    {
        _timeObj.Active = isStopTime = false;
        Record.ReTime = 0;
        if (Global.InMapType(Arena)) MainLogic.sMainLogic?.m_SkillArea?.isTimeOverCanNotFight = true;
        else if (Global.InMapType(LifeTree))
        {
            _lifeTreeObj.Active = false;
            Gate.instance.sendNotification(MsgConstant.MSG_SHOW_OR_HIDE_TARGET, false);
        }
        else EndDungeon();
    }

    void UpdateTime()
    {
        if (!isStopTime) return;
        _timeObj.Active = !TimerTick.IsSeen && MainView.mainView is not { ShowsTotalTime: true };
        float left = Record.ReTime = MathF.Max(Record.ReTime - Time.Delta, 0);
        if (left is 0 or >= 1) DisplayTime(left);
        if (left == 0) StopTime();
    }

    void StartBattleArena()
    {
        FightManager.Instance.MapID = Constant.SCENE_ARENA;
        FightManager.Instance.time = ArenaSeconds;
        showRmTime();
    }

    /// <summary>Starts the countdown on maps for which the server may have announced the moment of the end, instead of the seconds until
    /// then.</summary>
    static void CountToEnd()
    {
        uint time = FightManager.Instance.time, now = Global.getServetTime();
        Record.IsReTime = true;
        Record.ReTime = time > now ? time - now : time;
    }

    static void EndDungeon()
    {
        UIManager.Instance.closeAllUI(false, false);
        NPCManager.Instance.createCamera(false);
        if (!Global.inTowerMap() && !Global.InMapType(MapCate.Award) && !Global.InMapType(PanShen)) return;
        FastOpenManager.Open("ui_golden_gain");
        LuaAction.sendAction(LuaAction.ACTION_GLOBLIN_END, 0, 0);
    }
}
