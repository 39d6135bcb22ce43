using static Showcase.Playing;

namespace Showcase;

/// <summary>
/// A player who is given nothing and plays two hours each evening. First he uses what he has earned, then he follows the story; where
/// that waits for a level he does what the list of activities offers, and then hunts at the best ground that the game recommends.
/// What he cannot do is told, and does not keep him from the rest.
/// </summary>
sealed partial class LongRoad(Playing game)
{
    public const string Evening = "2026-01-05 18:50";
    const double HoursOfADay = 2, SecondsOfAHunt = 180;
    const int LevelsBetweenPauses = 3;

    readonly double begun = Time.RealNow;
    /// <summary>Levels by which he stays below his own: one more after each fall, one less after each hunt without one.</summary>
    int caution;
    int levelOfPause = 1;
    HookTaskVo? hunted;

    public double Hours => (Time.RealNow - begun) / 3600;
    public int Day { get; private set; } = 1;
    public int Falls { get; private set; }
    /// <summary>How often he has done each thing, how often he has failed, and the minutes that it took.</summary>
    public SortedDictionary<string, (int Done, int Failed, double Minutes)> Deeds { get; } = [];

    int Level => game.OnRealm.Level;

    public void PlayTo(int level)
    {
        while (Level < level)
        {
            if (Hours > Day * HoursOfADay) Sleep();
            else if (Level >= levelOfPause + LevelsBetweenPauses) Pause();
            else if (NextOfStory() is { } task) Attempt("story", () => StopHunting().Do(task));
            else if (NextActivity() is { } activity) Attempt(activity.name, () => Join(activity));
            else Hunt();
        }
    }

    public void Try(int[] activities)
    {
        foreach (int id in activities.Length > 0 ? activities : [.. Ways.Keys]) { Console.WriteLine($"  {Hours:0.00} {id}"); if (id == 0) UseWhatWasEarned(); else { var one = ActivitysManager.Table.getActivitysData(id); Attempt(one.name, () => Join(one)); } }
    }

    uint? NextOfStory() => Tracker.Main is { taskState: not eTaskState.eAward } task && game.Server.Row<Realm.TaskRow>(task.taskID) is { } row
        && (row.Goal != eTaskFinish.levelUp || Level >= row.Targets[0]) ? task.taskID : null;

    void Pause()
    {
        StopHunting();
        levelOfPause = Level;
        UseWhatWasEarned();
    }

    void Sleep()
    {
        StopHunting().Skip(TimeSpan.FromHours(24 - HoursOfADay)).Relogin();
        joined.Clear();
        Day++;
        Pause();
    }

    void Attempt(string what, Action deed)
    {
        var (done, failed, minutes) = Deeds.GetValueOrDefault(what);
        double start = Time.RealNow;
        try
        {
            deed();
            CloseWindows();
            game.Complaints.ThrowIfAny();
            Deeds[what] = (done + 1, failed, minutes + (Time.RealNow - start) / 60);
        }
        catch (Trouble trouble)
        {
            Deeds[what] = (done, failed + 1, minutes + (Time.RealNow - start) / 60);
            Console.WriteLine($"  At level {Level}, {Hours:0.00} hours, {what}: {trouble.Message}\n    {string.Join(" | ", game.Texts.TakeLast(4))}");
            game.Relogin();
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

    void CloseWindows() => game.Insist(() => game.Press(Key.Escape), () => !IsInWorld || !AsksForEscape, every: 0.3f);
}
