/*
 * Pairs the configured hours with the bosses by position: the hour at index i belongs to the boss
 * at index i. Start builds a row for each hour, picks the boss to show first and draws the clock,
 * which Update then keeps current. The arrows and the start button send messages, which the
 * mediator turns into calls of the view. DisPlayDesc is the one place that changes the shown boss;
 * it also asks whether that boss has been killed, and the answer comes back through
 * handleNotification.
 */
using System.Globalization;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The bosses' page in the window of the activities: one boss at a time with the items that it drops, and the hours at which bosses
/// appear.</summary>
sealed class WorldBossView : UIBase
{
    const int TimeHeight = 30, FramesBetweenDrawings = 5;
    static readonly TimeSpan stays = TimeSpan.FromMinutes(WorldBossRules.Minutes);
    static readonly Color past = new(0.5f, 0.5f, 0.5f);

    [Child("left/left_bg/name")] Label _name = null!;
    [Child("left/left_bg/slain")] Node slain = null!;
    [Child("left/left_bg/monster_bind")] FigureStand _monster_bind = null!;
    [Child("left/leftbtn")] Node previous = null!;
    [Child("left/rightbtn")] Node next = null!;
    [Child("left/bossScroll View")] Node _bossScrollView = null!;
    [Child("right/bossRuleInfo/title")] Label _title = null!;
    [Child("right/bossRuleInfo/title/level_lable")] Label _level_lable = null!;
    [Child("right/bossRuleInfo/shuaxinTime")] Node shuaxinTime = null!;
    [Child("right/bossRuleInfo/shuaxinTime/time/nomal")] Label timeTemplate = null!;
    [Child("right/lefttime/time")] Label _lefttime_lable = null!;

    readonly List<(TimeSpan Time, Node Row)> _timeClones = [];
    /// <summary>
    /// Starts at -1 so that DisPlayDesc doesn't take the boss at index 0 for already shown.
    /// </summary>
    int _curSelectWorldBoss = -1;
    MonsterDataItem? _curMonster_DataItem;

    static ConfigDataManager Tables => ConfigDataManager.GetInstance();

    public override ViewMediator Register() => new WorldBossMediator(this);

    public override void Start()
    {
        RegistUIButton("right/schedule", EventManager.Instance.OpenWindow);
        foreach (var (i, time) in Tables.GetPublicDataConfig().getPublicData(WorldBossRules.HoursSetting).type9List.Index())
        {
            var row = ViewHelper.AddItemTemplateObject(timeTemplate.Node.Parent!, shuaxinTime, i);
            row.LocalPosition = new(0, -TimeHeight * i, 0);
            row.Get<Label>("nomal").Text = time;
            row.Get<Label>("boss").Text = Tables.getMonsterConfig()._getWorldBoss().ElementAtOrDefault(i)?.desName ?? "";
            _timeClones.Add((TimeSpan.Parse(time, CultureInfo.InvariantCulture), row));
        }
        var now = Global.getServetDatime().TimeOfDay;
        // Picks the first hour whose boss is still to come or still there. If all are over,
        // FindIndex gives -1, and Max turns it into 0, the first boss.
        DisPlayDesc(Math.Max(_timeClones.FindIndex(next => !IsOver(next.Time, now)), 0));
        refreshLeftTime();
    }

    public override void Update()
    {
        if (Time.Frame % FramesBetweenDrawings == 0) refreshLeftTime();
    }

    public void PreOrNextWorldBoss(int step) => DisPlayDesc(_curSelectWorldBoss + step);

    public void GoToWorldBoss()
    {
        if (_curMonster_DataItem is { } boss) LuaAction.sendAction(LuaAction.ACTION_GoTo_World_Boss, (uint)boss.id, 0);
    }

    public void UpdateMonsterBeKilledFlag(int monsterid, bool killed)
    {
        // The answer may arrive after the player has browsed on, so it counts only for the boss
        // that is shown now.
        if (monsterid == _curMonster_DataItem?.id) slain.Active = killed;
    }

    void DisPlayDesc(int index)
    {
        // An index outside the list yields null and changes nothing, which is why
        // PreOrNextWorldBoss can add its step unchecked. The index already shown returns too, so
        // its model isn't set up again.
        if (index == _curSelectWorldBoss || Tables.getMonsterConfig()._getWorldBoss().ElementAtOrDefault(index) is not { } boss) return;
        (_curSelectWorldBoss, _curMonster_DataItem, slain.Active) = (index, boss, false);
        (previous.Active, next.Active) = (index > 0, index + 1 < Tables.getMonsterConfig()._getWorldBoss().Count());
        (_name.Text, _title.Text, _level_lable.Text) = (boss.desName, boss.desName.Split('(')[0], $"{boss.level}");
        _monster_bind.ShowModel(boss.name, boss.Anim_Path);
        var drops = Tables.getDropOutConfig().getDropOutData(boss.Dropitem1).getItemList().Select(drop => drop.itemID).Where(id => id != 0);
        ViewHelper.FormatTemplate(_bossScrollView.Find("item"), _bossScrollView.Find("Grid"), drops.ToList(),
            (int item, Node cell) => cell.Get<ItemCell>().Show(item));
        // Sent after _curMonster_DataItem is set, because the answer is matched against its id;
        // until the answer comes, slain stays hidden.
        LuaAction.sendAction(LuaAction.ACTION_World_Boss_IsKilled, (uint)boss.id, 0);
    }

    /// <summary>
    /// The comparison includes equality, so a boss counts as over from the very moment at which its
    /// stay ends.
    /// </summary>
    static bool IsOver(TimeSpan time, TimeSpan now) => time + stays <= now;

    void refreshLeftTime()
    {
        // Min throws on an empty sequence of TimeSpan values.
        if (_timeClones.Count == 0) return;
        var now = Global.getServetDatime().TimeOfDay;
        foreach (var (time, row) in _timeClones)
            (row.Get<Label>("nomal").Color, row.Find("line").Active) = (IsOver(time, now) ? past : timeTemplate.Color, IsOver(time, now));
        // An hour that has already passed today counts for tomorrow. With the hours 12:00 and
        // 21:30 at 20:00, the gaps are 16:00 and 1:30, so 01:30:00 is shown.
        var left = _timeClones.Min(next => next.Time >= now ? next.Time - now : next.Time - now + TimeSpan.FromDays(1));
        _lefttime_lable.Text = $"{left.Hours:00}:{left.Minutes:00}:{left.Seconds:00}";
    }
}

sealed class WorldBossMediator(WorldBossView view) : ViewMediator<WorldBossView>(view, MediatorName.WORLD_BOSS_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_PRE_WORLD_BOSS] = _ => View.PreOrNextWorldBoss(-1),
        [MSG_NEXT_WORLD_BOSS] = _ => View.PreOrNextWorldBoss(1),
        [MSG_GOTO_WORLD_BOSS] = _ => View.GoToWorldBoss(),
    };

    public override List<int> listReferNotification() => [.. base.listReferNotification(), MSG_WORLD_BOSS_ISBEKILLED];

    /// <summary>The notification that tells whether a boss has fallen carries the boss's number as its type, so it is handled apart from the
    /// others.</summary>
    public override void handleNotification(INotification notification)
    {
        // A type that is no number is ignored, and any body other than true counts as not killed.
        if (notification.notifyId != MSG_WORLD_BOSS_ISBEKILLED) base.handleNotification(notification);
        else if (int.TryParse($"{notification.type}", out int boss)) View.UpdateMonsterBeKilledFlag(boss, notification.body is true);
    }
}

sealed class BtnWorldBoss : Buttons
{
    const float RestSeconds = 0.3f;

    /// <summary>
    /// The value of Time.Now before which Browse drops clicks. A click taken at 10.0 blocks further
    /// ones until 10.3, and dropped clicks don't prolong the rest.
    /// </summary>
    double restsUntil;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["leftbtn"] = () => Browse(MSG_PRE_WORLD_BOSS),
        ["rightbtn"] = () => Browse(MSG_NEXT_WORLD_BOSS),
        ["btn_start"] = Go,
    };

    void Browse(int notification)
    {
        if (Time.Now < restsUntil) return;
        restsUntil = Time.Now + RestSeconds;
        Gate.Send(notification);
    }

    /// <summary>Sends the player to the boss. The page stays open, as a change of map closes it anyway. If the boss is not there, the player can
    /// still read when it comes.</summary>
    static void Go()
    {
        if (MessageManager.Instance.CheckChangeScene()) Gate.Send(MSG_GOTO_WORLD_BOSS);
    }
}
