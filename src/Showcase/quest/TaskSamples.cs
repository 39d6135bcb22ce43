/*
 * Leads a prepared player to a quest window for each sample. At relies on Tracker.SkipTo, which
 * marks the whole main line as rewarded if the given task is not on it.
 */
namespace Showcase;

static class TaskSamples
{
    public const uint Hares = 10002, Chapter3 = 10030, OldIron = 10122, Foxes = 10009, OldBlade = 10110510;

    /// <summary>A role that has done all tasks of the main line before this one.</summary>
    public static PreparedRole At(uint task, int level, uint map = PreparedRole.City) =>
        new(Level: level, Map: map, With: player => Tracker.SkipTo(player, task));

    [Sample("ui_task_dialog")]
    static void Talk(Playing game) => game.Enter(new(Level: 20)).TalkTo("白芷");

    [Sample(TaskView.Window)]
    static void Book(Playing game) => game.Enter(At(10031, 23)).Tap("table/Table2");

    [Sample("ui_task_all")]
    static void All(Playing game) => game.Open(TaskView.Window).Tap("ui_task/all");

    [Sample(CommitTask.Window)]
    static void HandOver(Playing game)
    {
        game.Enter(At(Foxes, 5) with { Items = [(OldBlade, 1), (OldBlade + 10010, 1), (OldBlade + 20000, 1)] }).TalkTo("雷大锤");
        // A player who does not hold the task yet takes it in a first talk, and only a second talk
        // can lead to handing over.
        if (!game.OnRealm.Tasks.Holds(OldIron)) game.Answer("旧铁回炉").TalkThrough().TalkTo("雷大锤");
        // The talk may already have opened the window, so he answers only if it is absent.
        if (Playing.Find(CommitTask.Window) is null) game.Answer("旧铁回炉");
    }

    [Sample(ScenarioManager.Window)]
    static void Scenario(Playing game)
    {
        game.Enter(new(Level: 9));
        ScenarioManager.Instance.ChuShiShowScenario(10014, eTriggerType.finishTask);
    }
}
