using static Showcase.Playing;

namespace Showcase;

/// <summary>
/// A player who is given nothing and plays two hours a day. He follows the story; where it waits for a level he does the day's
/// tasks, and then hunts at the best ground that the game recommends. He raises no skill and strengthens nothing.
/// </summary>
sealed class LongRoad(Playing game)
{
    const double HoursOfADay = 2, SecondsOfAHunt = 180;
    const int DailyActivity = 27, DailiesFrom = 20;

    readonly double begun = Time.RealNow;
    /// <summary>Levels by which he stays below his own: one more after each fall, one less after each hunt without one.</summary>
    int caution;
    bool hadDailies;
    HookTaskVo? hunted;

    public double Hours => (Time.RealNow - begun) / 3600;
    public int Day { get; private set; } = 1;
    public int Falls { get; private set; }

    int Level => game.OnRealm.Level;
    static Qinglan.Task? Daily => TaskManager.Instance.GetTaskItemByType(TaskType.TaskType_Daily).FirstOrDefault();

    public void PlayTo(int level)
    {
        while (Level < level)
        {
            if (Hours > Day * HoursOfADay) Sleep();
            else if (NextOfStory() is { } task) StopHunting().Do(task);
            else if (Level >= DailiesFrom && !hadDailies) DoDailies();
            else Hunt();
        }
    }

    uint? NextOfStory() => Tracker.Main is { taskState: not eTaskState.eAward } task && game.Server.Row<Realm.TaskRow>(task.taskID) is { } row
        && (row.Goal != eTaskFinish.levelUp || Level >= row.Targets[0]) ? task.taskID : null;

    void Sleep()
    {
        StopHunting().Skip(TimeSpan.FromHours(24 - HoursOfADay)).Relogin();
        (Day, hadDailies) = (Day + 1, false);
    }

    void DoDailies()
    {
        hadDailies = true;
        StopHunting();
        Attend(() => game.TapFunction("event").Join(DailyActivity), () => Daily is not null, "the day's tasks");
        while (Daily is { } task)
        {
            int left = TaskManager.Instance.GetDailyTaskRMTime(TaskType.TaskType_Daily);
            game.Follow(task.taskID, () => Daily?.taskID != task.taskID || TaskManager.Instance.GetDailyTaskRMTime(TaskType.TaskType_Daily) != left);
            game.Wait(1);
        }
    }

    void Hunt()
    {
        var (end, fell) = (Time.RealNow + SecondsOfAHunt, false);
        var ground = HookTaskManager.Instance.HookList.Last(place => place.level <= Math.Max(Level - caution, 1));
        Tracker.TendBag(game);
        if (!Global.AutoFight || ground != hunted) HookTaskManager.GoTo(hunted = ground);
        Attend(() => HookTaskManager.GoTo(ground), () => (fell |= game.OnRealm.Hp == 0) || Time.RealNow > end, ground.name);
        (caution, Falls) = fell ? (caution + 1, Falls + 1) : (Math.Max(caution - 1, 0), Falls);
        Attend(() => { }, () => game.OnRealm.Hp > 0 && IsInWorld, "his revival");
    }

    Playing StopHunting()
    {
        if (hunted is not null) ShortcutManager.Instance.ChangeFightAutoState(false, true);
        hunted = null;
        return game;
    }

    void Attend(Action setOut, Func<bool> done, string what)
    {
        if (!game.Pursue(setOut, done))
            throw game.Complaints.Failure($"At level {Level} he does not get to {what}: {string.Join(" | ", game.Texts.TakeLast(4))}");
    }
}
