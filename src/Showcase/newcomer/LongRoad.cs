using static Showcase.Playing;

namespace Showcase;

/// <summary>
/// Plays a role from its first level for two hours each evening, without any gifts. The player first uses what he has earned, and then follows the
/// story. If the story waits for a level, he joins activities from the list, and then hunts at the hardest ground that the game recommends. If he
/// gets stuck, that is noted among the troubles, and he goes on with something else.
/// </summary>
sealed partial class LongRoad(Playing game)
{
    const string Evening = "2026-01-05 18:50";
    const double HoursOfADay = 2, SecondsOfAHunt = 180;
    const int LevelsBetweenPauses = 3, MostTroubles = 20;

    readonly double begun = Time.RealNow;
    /// <summary>By how many levels the player's hunting grounds stay below his own level. Grows by one with each fall in a hunt, and shrinks by one
    /// with each hunt without a fall.</summary>
    int caution;
    int levelOfPause = 1;

    public double Hours => (Time.RealNow - begun) / 3600;
    public int Day { get; private set; } = 1;
    public int Falls { get; private set; }
    /// <summary>The numbers of the tasks of the story in which the player has fallen, once for each fall.</summary>
    public List<uint> StoryFalls { get; } = [];
    public int LostFights { get; private set; }
    /// <summary>For each activity: how often the player has tried it, the minutes that this took, and the levels that he gained by it.</summary>
    public SortedDictionary<string, (int Times, double Minutes, double Levels)> Deeds { get; } = [];
    public List<string> Troubles { get; } = [];

    int Level => game.OnRealm.Level;
    double Progress => Level + (double)game.OnRealm.Role.Exp / Math.Max(game.OnRealm.Role.ExpOfLevel(game.Server.Tables), 1);

    /// <summary>Starts a game with long frames, in which an hour of the game takes about a minute.</summary>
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

    /// <summary>What the player sees, for the notes about troubles: the open windows, the first texts of the topmost one, and the last
    /// messages.</summary>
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

    /// <summary>Shows the buttons of the fight. The menu of features covers them while it is unfolded.</summary>
    Playing ShowFightButtons() => game.CloseWindows().Insist(() => game.Tap("bottom_right/btnShowFunc"), () => Find("Skill_Auto_Attack") is not null);

    void Attend(Action setOut, Func<bool> done, string what, float patience = Tracker.Patience)
    {
        if (!game.Pursue(setOut, done, patience))
            throw game.Complaints.Failure($"He does not get to {what}");
    }
}
