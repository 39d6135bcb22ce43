using static Showcase.Playing;

namespace Showcase;

/// <summary>
/// A player who is given nothing and plays two hours each evening. First he uses what he has earned, then he follows the story; where
/// that waits for a level he does what the list of activities offers, and then hunts at the best ground that the game recommends.
/// Where he gets stuck is kept among the troubles, and does not keep him from the rest.
/// </summary>
sealed partial class LongRoad(Playing game)
{
    const string Evening = "2026-01-05 18:50";
    const double HoursOfADay = 2, SecondsOfAHunt = 180;
    const int LevelsBetweenPauses = 3, MostTroubles = 20;

    readonly double begun = Time.RealNow;
    /// <summary>Levels by which he stays below his own: one more after each fall, one less after each hunt without one.</summary>
    int caution;
    int levelOfPause = 1;

    public double Hours => (Time.RealNow - begun) / 3600;
    public int Day { get; private set; } = 1;
    public int Falls { get; private set; }
    /// <summary>The task of each fall in the story.</summary>
    public List<uint> StoryFalls { get; } = [];
    public int LostFights { get; private set; }
    /// <summary>How often he has set about each thing, the minutes that it took, and the levels that he gained by it.</summary>
    public SortedDictionary<string, (int Times, double Minutes, double Levels)> Deeds { get; } = [];
    public List<string> Troubles { get; } = [];

    int Level => game.OnRealm.Level;
    double Progress => Level + (double)game.OnRealm.Role.Exp / Math.Max(game.OnRealm.Role.ExpOfLevel(game.Server.Tables), 1);

    /// <summary>A game of long frames, which takes a minute for each hour.</summary>
    public static Playing Begin(int career) =>
        new Playing(new() { Frame = 1 / 10f }).Enter(new(Career: career, Map: PreparedRole.Meadow, Date: Evening));

    public void PlayTo(int level) => PlayUntil(() => Level >= level);

    public void FinishTheStory()
    {
        uint last = Realm.Story.Line(game.OnRealm, TaskType.TaskType_Main).Last().Id;
        PlayUntil(() => game.OnRealm.Tasks.WasRewarded(last));
    }

    void PlayUntil(Func<bool> done)
    {
        while (!done())
        {
            if (Hours > Day * HoursOfADay) Sleep();
            else if (Level >= levelOfPause + LevelsBetweenPauses) Pause();
            else if (NextActivity(timed: true) is { } meeting) Attempt(meeting.name, () => Join(meeting));
            else if (NextOfStory() is { } task) Attempt("story", () => GoOnWithStory(task));
            else if (NextActivity(timed: false) is { } activity) Attempt(activity.name, () => Join(activity));
            else Attempt("hunting", Hunt);
        }
    }

    uint? NextOfStory() => Tracker.Main is { taskState: not eTaskState.eAward } task && game.Server.Row<Realm.TaskRow>(task.taskID) is { } row
        && (row.Goal != eTaskFinish.levelUp || Level >= row.Targets[0]) ? task.taskID : null;

    void GoOnWithStory(uint task)
    {
        bool lies = false;
        StopHunting().Follow(task, () =>
        {
            bool stood = !lies;
            lies = game.OnRealm.Hp == 0;
            if (stood && lies) StoryFalls.Add(task);
            return game.OnRealm.Tasks.WasRewarded(task);
        }).Wait(0.5f);
    }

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
        var (start, progress) = (Time.RealNow, Progress);
        try
        {
            game.CloseWindows();
            deed();
            game.CloseWindows();
            game.Complaints.ThrowIfAny();
        }
        catch (Trouble trouble)
        {
            Troubles.Add($"{what} at level {Level}, after {Hours:0.00} hours: {trouble.Message}\n    {Screen}");
            if (Troubles.Count == MostTroubles) throw;
            game.Relogin();
        }
        var (times, minutes, levels) = Deeds.GetValueOrDefault(what);
        Deeds[what] = (times + 1, minutes + (Time.RealNow - start) / 60, levels + Progress - progress);
    }

    void Hunt()
    {
        var (end, fell) = (Time.RealNow + SecondsOfAHunt, false);
        var ground = HookTaskManager.Instance.HookList.Last(place => place.level <= Math.Max(Level - caution, 1));
        Belongings.Tend(game);
        Attend(() => GoHunting(ground), () => (fell |= game.OnRealm.Hp == 0) || Time.RealNow > end, ground.name);
        (caution, Falls) = fell ? (caution + 1, Falls + 1) : (Math.Max(caution - 1, 0), Falls);
        Attend(() => { }, () => game.OnRealm.Hp > 0 && IsInWorld, "his revival");
    }

    /// <summary>The open windows, what the topmost says, and what he was told last.</summary>
    string Screen => string.Join(" | ",
        [string.Join(", ", OpenWindows), .. TopWindow.All<Label>().Take(8).Select(label => label.Text), .. game.Texts.TakeLast(4)]);

    void GoHunting(HookTaskVo ground)
    {
        var cards = ShowFightButtons().Tap("Skill_Hook_Places").See($"{HookTaskManager.Window}/task/Grid");
        while (CardOf(ground) is null) game.Tap("page/left");
        game.Tap(CardOf(ground)!.Find("map"));

        Node? CardOf(HookTaskVo place) => cards.Children.FirstOrDefault(card => card.Active && card.Get<Label>("name").Text == place.name);
    }

    Playing StopHunting() => Global.AutoFight ? ShowFightButtons().Tap("Skill_Auto_Attack") : game;

    /// <summary>The unfolded menu takes their place.</summary>
    Playing ShowFightButtons() => game.CloseWindows().Insist(() => game.Tap("bottom_right/btnShowFunc"), () => Find("Skill_Auto_Attack") is not null);

    void Attend(Action setOut, Func<bool> done, string what, float patience = Tracker.Patience)
    {
        if (!game.Pursue(setOut, done, patience))
            throw game.Complaints.Failure($"He does not get to {what}");
    }
}
