using Realm;
using static Rules.TaskType;
using static Showcase.Playing;

namespace Showcase;

// What the list of activities offers him.
partial class LongRoad
{
    const int GivenUp = 1000;
    const float WhileWalking = 150;

    /// <summary>How often he has joined each today.</summary>
    readonly Dictionary<int, int> joined = [];

    /// <summary>How he goes on after "join", by the number of the activity.</summary>
    Dictionary<int, Action> Ways => field ??= new()
    {
        [43] = () => Fight(),
        [27] = () => WorkOff(TaskType_Daily),
        [13] = DigForTreasure,
        [14] = () => Fight("通缉要犯", "currentcmd/btngo"),
        [24] = () => Fight("challenge"),
        [3] = () => Fight("btn_challenge"),
        [6] = () => Fight("晶窟试炼"),
        [2] = () => Fight("enterGoblin"),
        [57] = () => Fight("challenge"),
        [62] = () => Fight("btnchallenge"),
        [41] = AnswerQuiz,
        [8] = Escort,
        [10] = () => Fight(),
        [45] = HuntByTheCatalogue,
        [59] = WorkForTheBoard,
    };

    ActivitysDataItem? NextActivity() => ActivitysManager.Table.GetAllActivitys().FirstOrDefault(one => Ways.ContainsKey(one.id)
        && one.level <= Level && joined.GetValueOrDefault(one.id) < Math.Max(one.MaxNum, 1) && ActivitysManager.Instance.HaveNum(one) != 0
        && (!one.isTimeActive || ActivitysManager.Instance.IsActivityOpen(one.id)));

    void Join(ActivitysDataItem activity)
    {
        int before = joined.GetValueOrDefault(activity.id);
        joined[activity.id] = GivenUp;
        StopHunting().TapFunction("event").Tap($"{ActivitysManager.Window}/{ActivitysView.TabOf(activity.type)}").Join(activity.id);
        Ways[activity.id]();
        joined[activity.id] = before + 1;
    }

    /// <param name="steps">Paths of buttons, or words of a talk.</param>
    void Fight(params string[] steps)
    {
        foreach (string step in steps)
            if (char.IsAscii(step[0])) game.Tap(step);
            else game.Await(() => Find(Tracker.Talk) is not null, WhileWalking).Answer(step);
        game.Await(() => game.OnRealm.Instance is PrivateInstance && IsInWorld, 60).Wait(1);
        var fight = (PrivateInstance)game.OnRealm.Instance!;
        Attend(game.FightByItself, () => game.OnRealm.Instance != fight && IsInWorld, "the end of the fight");
        if (fight.Ending != Ending.Won) throw new Trouble($"He has not won: {fight.Ending} after {fight.SecondsPlayed:0} seconds");
    }

    void WorkOff(TaskType line)
    {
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
        game.Tap("package").Use(ItemManager.GetInstance().items.Values.First(item => item.Template.itemType == eItemType.eTreasureMap).tempId);
        Attend(() => { }, () => TreasureMapManager.Instance.GetTreasurMapRMTime() < left && Find("ui_taobao") is null, "the treasure");
    }

    void AnswerQuiz()
    {
        for (int number = 1; number <= Quiz.Questions; number++) game.Read($"第{number}题").Tap($"answer_{1 + number % 4}").Tap("dati/button").Wait(1);
        game.Tap("getaward");
    }

    void Escort()
    {
        game.Await(() => Find(Tracker.Talk) is not null, WhileWalking).Answer("护送镖车").Tap("start");
        Attend(() => game.Tap("yabiao"), () => Find(Tracker.Talk) is not null || !game.OnRealm.IsEscorting, "the ferry");
        if (game.OnRealm.IsEscorting) game.Answer("交付镖车");
    }

    void HuntByTheCatalogue()
    {
        while (Find("ui_killTask") is not null && ControlsOn(TopWindow, "接取").FirstOrDefault() is { } take) game.Tap(take).Wait(0.5f);
        CloseWindows();
        WorkOff(TaskType_Kill);
    }

    void WorkForTheBoard()
    {
        game.Await(() => Find(GuanZhiXiTongManager.BoardWindow) is not null, WhileWalking);
        for (int done = 0; done < 3; done++)
        {
            game.Tap("CanReceiveTask");
            uint task = game.OnRealm.Role.State<BoardState>().Offer;
            game.Follow(task, () => Find(GuanZhiXiTongManager.BoardWindow) is not null).Tap("CanGetAward").Wait(0.5f);
        }
    }
}
