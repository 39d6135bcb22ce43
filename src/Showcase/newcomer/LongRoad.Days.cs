using Realm;
using static Rules.TaskType;
using static Showcase.Playing;

namespace Showcase;

// How the player takes part in the activities of the list.
partial class LongRoad
{
    const int GivenUp = 1000;
    const string Tower = "镇妖塔", MagicBox = "魔盒幻境", Outlaws = "通缉要犯", TooHigh = "ff5040";
    const uint Warrant = 34000002;
    const float LongestFight = 1800;

    /// <summary>How often the player has joined each activity today, by its number.</summary>
    readonly Dictionary<int, int> joined = [];

    /// <summary>What the player does after he has pressed "join", by the activity's name.</summary>
    Dictionary<string, Action> Ways => field ??= new()
    {
        ["狼群来袭"] = () => Fight(),
        ["青岚日课"] = () => WorkOff(TaskType_Daily),
        ["寻宝"] = DigForTreasure,
        [Outlaws] = () => Fight(Outlaws, "currentcmd/btngo"),
        ["宠物幻境"] = () => Fight("challenge"),
        [Tower] = ClimbTower,
        ["晶窟试炼"] = () => Fight("晶窟试炼"),
        ["聚宝洞"] = () => Fight("enterGoblin"),
        ["英雄试炼"] = () => Fight("challenge"),
        [MagicBox] = () => Fight("btnchallenge"),
        ["青岚问答"] = AnswerQuiz,
        ["护送镖车"] = Escort,
        ["守护神树"] = () => Fight(),
        ["悬赏追猎"] = HuntByTheCatalogue,
        ["皇榜"] = WorkForTheBoard,
    };

    ActivitysDataItem? NextActivity(bool timed) => ActivitysManager.Table.GetAllActivitys().FirstOrDefault(one =>
        Ways.ContainsKey(one.name) && one.level <= Level && one.isTimeActive == timed && (!timed || ActivitysManager.Instance.IsActivityOpen(one.id))
        && (one.MaxNum == 0 || ActivityCounts.LeftForRow(one) > 0) && joined.GetValueOrDefault(one.id) < TimesADay(one));

    /// <summary>How often the player joins an activity each day. The magic box is free only once, and one climb of the tower already leads as far as
    /// he can get. The day's first chase of an outlaw costs one warrant, the second two, and each later one three.</summary>
    static int TimesADay(ActivitysDataItem activity) => activity.name switch
    {
        MagicBox or Tower => 1,
        Outlaws => Math.Min((int)ItemManager.GetInstance().GetItemNumById(Warrant), VipManager.Instance.MonsterRewardCount),
        _ => Math.Max(activity.MaxNum, 1),
    };

    void Join(ActivitysDataItem activity)
    {
        int before = joined.GetValueOrDefault(activity.id);
        joined[activity.id] = GivenUp;
        StopHunting();
        Belongings.Tend(game);
        game.Insist(() => game.TapFunction("event"), () => Find(ActivitysManager.Window) is not null, tries: 3);
        game.Tap($"{ActivitysManager.Window}/{ActivitysView.TabOf(activity.type)}").Join(activity.id);
        Ways[activity.name]();
        joined[activity.id] = before + 1;
    }

    /// <param name="steps">The steps into the fight: paths of buttons, or words that the player chooses in a talk.</param>
    void Fight(params string[] steps)
    {
        foreach (string step in steps)
            if (char.IsAscii(step[0])) Read(step).Tap(step);
            else WalkToTalk().Answer(step);
        game.Await(() => game.OnRealm.Instance is PrivateInstance && IsInWorld, 60).Wait(1);
        var fight = (PrivateInstance)game.OnRealm.Instance!;
        Attend(() => { if (Shows("挂机")) game.FightByItself(); }, () => game.OnRealm.Instance != fight && IsInWorld, "the end of the fight", LongestFight);
        if (fight.Ending != Ending.Won) LostFights++;
        // A moment later the player gets the loot that he has left there, and may have to sell some of it first.
        game.Wait(1);
    }

    /// <summary>Waits for the button, and for the realm's answer that tells how often the player can still join.</summary>
    Playing Read(string button)
    {
        game.See(button);
        return game.Wait(0.5f);
    }

    void ClimbTower()
    {
        Read("btn_challenge");
        if (!Shows($"[{TooHigh}]需要等级")) Fight("btn_challenge");
    }

    Playing WalkToTalk()
    {
        Attend(() => { }, () => Find(Tracker.Talk) is not null, "the talk");
        return game;
    }

    void WorkOff(TaskType line)
    {
        game.CloseWindows();
        game.Await(() => TaskManager.Instance.IsHaveTaskByType(line));
        while (TaskManager.Instance.GetTaskItemByType(line).FirstOrDefault() is { } task)
        {
            int left = TaskManager.Instance.GetDailyTaskRMTime(line);
            game.Follow(task.taskID, () => !game.OnRealm.Tasks.Holds(task.taskID) || TaskManager.Instance.GetDailyTaskRMTime(line) != left);
            game.Wait(1);
        }
    }

    void DigForTreasure()
    {
        int left = TreasureMapManager.Instance.GetTreasurMapRMTime();
        WorkOff(TaskType_TaoBao);
        Attend(UseTreasureMap, () => TreasureMapManager.Instance.GetTreasurMapRMTime() < left && Find("ui_taobao") is null, "the treasure");
    }

    void UseTreasureMap()
    {
        // The player has already dug, and an invitation covers the cards with the prizes.
        if (Find("ui_taobao") is not null) return;
        var map = ItemManager.GetInstance().items.Values.FirstOrDefault(item => item.Template.itemType == eItemType.eTreasureMap)
            ?? throw game.Complaints.Failure($"He has no treasure map, and {BagManager.Instance.getBagUnUseSize()} places in the bag");
        game.CloseWindows().Tap("package").Use(map.tempId);
    }

    void AnswerQuiz()
    {
        for (int number = 1; number <= QuizRules.Questions; number++) game.Read($"第{number}题").Tap($"answer_{1 + number % 4}").Tap("dati/button").Wait(1);
        game.Tap("getaward");
    }

    void Escort()
    {
        WalkToTalk().Answer("护送镖车").Tap("start");
        Attend(() => game.Tap("yabiao"), () => Find(Tracker.Talk) is not null || !game.OnRealm.IsEscorting, "the ferry");
        if (game.OnRealm.IsEscorting) game.Answer("交付镖车");
    }

    void HuntByTheCatalogue()
    {
        while (Find("ui_killTask") is not null && ControlsOn(TopWindow, "接取").FirstOrDefault() is { } take) game.Tap(take).Wait(0.5f);
        WorkOff(TaskType_Kill);
    }

    void WorkForTheBoard()
    {
        Attend(() => { }, () => Find(GuanZhiXiTongManager.BoardWindow) is not null, "the board");
        for (int done = 0; done < 3; done++)
        {
            game.Tap("CanReceiveTask").Await(() => TaskManager.Instance.IsHaveTaskByType(TaskType27_HuangBang));
            uint task = TaskManager.Instance.GetTaskItemByType(TaskType27_HuangBang)[0].taskID;
            game.Follow(task, () => Find(GuanZhiXiTongManager.BoardWindow) is not null).Tap("CanGetAward").Wait(0.5f);
        }
    }
}
