/*
 * Plays the main story from end to end, by following the tracker or by travelling the road without
 * gifts. Playing carries out tasks through the client's own interface, while the realm beside it
 * says which tasks exist and what the role has reached.
 */
using Showcase;

namespace Client.Tests;

public sealed class MainLineTests
{
    const uint Level20 = 10029;

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void The_tracker_alone_leads_a_new_role_to_level_20(int career)
    {
        using var game = Playing.As(new(Career: career, Map: PreparedRole.Meadow));
        game.FollowMainLineTo(Level20);
        Assert.True(game.OnRealm.Level >= 20);
        Assert.True(game.OnRealm.Role.State<Realm.Stable>().IsOpen);
    }

    /// <summary>
    /// The trait lets a test run leave out this slow test by a filter.
    /// </summary>
    [Fact]
    [Trait("Takes", "minutes")]
    public void A_newcomer_who_is_given_nothing_finishes_the_story()
    {
        using var game = LongRoad.Begin(career: 2);
        var road = new LongRoad(game);
        road.FinishTheStory();
        // Troubles are collected on the way and checked at the end, so one failure lists them all.
        Assert.True(road.Troubles.Count == 0, string.Join("\n", road.Troubles));
        Assert.True(road.StoryFalls.Count <= 1, $"He fell in the tasks {string.Join(", ", road.StoryFalls)}");
        Assert.InRange(road.Hours, 4, 8);
    }

    /// <summary>Where the story requires a level, the realm gives it to the player, so that he does not have to hunt for it.</summary>
    [Fact]
    public void The_tracker_leads_through_the_whole_main_line()
    {
        using var game = Playing.As(new(Career: 2, Map: PreparedRole.Meadow));
        foreach (var task in Realm.Story.Line(game.OnRealm, TaskType.TaskType_Main))
        {
            // Following such a task opens a window instead of finishing it. The test waits for the
            // window, closes it and lifts the role to the level in Targets[0]; the Do below then
            // completes the task as usual.
            if (task.Goal == eTaskFinish.levelUp && !game.OnRealm.Tasks.IsFinished(task.Id))
            {
                game.Follow(task.Id, () => Playing.Find(HookTaskManager.Window) is not null).Press(Key.Escape);
                game.RiseTo((int)task.Targets[0]);
            }
            game.Do(task.Id);
        }
        Assert.True(game.OnRealm.Level >= 50);
        // After the restart the client knows only what it is told anew, and the main task must
        // still be waiting for its award.
        game.Restart();
        Assert.Equal(eTaskState.eAward, Tracker.Main!.taskState);
    }
}
