/*
 * Checks the client's task book against the realm's: the progress texts, what the realm refuses,
 * deadlines, logout, and whole lines of tasks. The client keeps each task in TaskHash with a state
 * that a test can falsify, while the realm keeps its own record and decides. Several tests
 * therefore set a wrong state on the client, send the request that it would allow, and expect the
 * realm's view to win. The waits in between let the answers arrive.
 */
using Showcase;
using static Qinglan.eTaskState;
using static Rules.eTaskFinish;

namespace Client.Tests;

public sealed class TaskBookTests
{
    const uint First = 10001, Hares = 10002, Herbs = 10004, WinterClothes = 10121, Vigil = 10301, Herb = 7000011;

    static TaskManager Tasks => TaskManager.Instance;

    [Fact]
    public void Each_goal_has_its_text_of_progress()
    {
        // Level 12 and nine pieces of 6100001 are what the cases below count. For getItem, nine
        // owned of five needed is shown as 5/5; for xingyao, one of the two listed items is owned,
        // hence 1/2; for levelUp, 12 of 24. In getBindItem the parameters are pairs of item and
        // amount, so "7,2,8,1" needs two of the first and one of the second.
        using var game = Playing.As(new(Level: 12, Items: [(6100001, 9)]));
        (eTaskFinish Goal, eTaskState State, string Params, int[] Counts, string Text)[] cases =
        [
            (killEnemy, eInProgress, "7,8|5", [], "甲  (0/5)\n乙  (0/5)\n"),
            (killEnemy, eFinish, "7,8|5", [6, 5], "乙  (5/5)\n"),
            (killEnemy, eFinish, "7,8|5", [], ""),
            (getBindItem, eInProgress, "7,2,8,1|0", [1, 0], "甲  (1/2)\n乙  (0/1)\n"),
            (getItem, eInProgress, "6100001,5", [], "甲  (5/5)\n"),
            (xingyao, eInProgress, "6100001,6100002|2", [], "甲  (1/2)\n"),
            (levelUp, eInProgress, "24|0", [], "甲  (12/24)\n"),
            (petUp, eFinish, "2|9", [], "甲  (1/1)\n"),
            (petUp, eInProgress, "3|9", [], ""),
            (goblin, eInProgress, "4|9", [3], "甲  (3/4)\n"),
            (finish_type_50, eInProgress, "0|1", [], "甲"),
            (npcDialog, eCanAccept, "0|1", [], "可领取"),
            (npcDialog, eAward, "0|1", [], ""),
        ];
        // Assert.All runs through every case even after a failure and reports all that fail.
        Assert.All(cases, one => Assert.Equal(one.Text, Tasks.getTastState(new()
        {
            finishType = one.Goal,
            taskState = one.State,
            finish_Des = ["甲", "乙"],
            finishParams = [.. one.Params.Split('|')],
            curCondition = [.. one.Counts.Select(count => new IdStruct(0, count))],
        })));
    }

    [Fact]
    public void The_realm_refuses_what_is_not_earned_and_corrects_the_client()
    {
        using var game = Playing.As(new());
        // The player is far from the scout and has not done the task before this one, so the realm must refuse.
        foreach (uint id in (uint[])[First, WinterClothes])
        {
            // Makes the client believe that the task is finished, so that nothing on its own side
            // holds the request back.
            Tasks.changeTaskState(Tasks.TaskHash[id], eFinish);
            new GCAcceptTask(id).Send();
            game.Wait(0.3f);
        }
        Assert.Empty(Tasks.getAllTask());
        Assert.Equal(eCanAccept, Tasks.MainTask!.taskState);

        // Starts the task on the realm directly, past its conditions, so that the refusals below
        // concern an accepted task.
        game.OnRealm.Tasks.Start(game.Server.Row<Realm.TaskRow>(Hares)!);
        game.Wait(0.3f);
        Tasks.changeTaskState(Tasks.TaskHash[Hares], eFinish);
        new GCSubmitTask(Hares).Send();
        // Giving up a main task must be refused as well, so the task remains in the book after
        // both requests.
        Tasks.giveUpTask(TaskType.TaskType_Main, Hares);
        game.Wait(0.3f);
        Assert.Equal(eInProgress, Assert.Single(Tasks.getAllTask()).taskState);
        Assert.Empty(game.OnRealm.Tasks.State.Rewarded);
    }

    [Fact]
    public void Gathering_needs_the_task_the_place_and_its_time()
    {
        using var game = Playing.As(new(Level: 20, Map: PreparedRole.Meadow));
        var cell = game.Server.Row<Realm.CollectionRow>(Herb)!.Cell;
        game.GoTo(PreparedRole.Meadow, (cell.X, cell.Z));
        new GCAskMapDynNpcCollect(0, Herb).Send();
        game.Read("您没有对应的任务").OnRealm.Tasks.Start(game.Server.Row<Realm.TaskRow>(Herbs)!);
        // Three requests at once must not gather three times. Together with the one sent later
        // from the city, they may raise the count to no more than 1.
        for (int i = 0; i < 3; i++) new GCAskMapDynNpcCollect(0, Herb).Send();
        game.Wait(0.2f).GoTo(PreparedRole.City).Wait(3);
        new GCAskMapDynNpcCollect(0, Herb).Send();
        game.Wait(0.3f);
        Assert.Equal(1, Tasks.MainTask!.curCondition[0].Value);
    }

    [Fact]
    public void A_task_ends_although_the_second_of_its_deadline_was_missed()
    {
        using var game = Playing.As(new(Level: 20));
        // The deadline already lies five seconds back, so a check for the exact second would never
        // meet it.
        Tasks.processTask([new(Vigil, eFinish, Global.getServetTime() - 5, 0, [])]);
        game.Wait(1.5f);
        Assert.Null(Tasks.getTask(Vigil));
    }

    [Fact]
    public void The_logout_leaves_nothing_to_the_next_role()
    {
        using var game = Playing.As(TaskSamples.At(Herbs, 5));
        // Puts an entry into TaskTimes, as the check for an empty table would otherwise show
        // nothing.
        Tasks.setTaskTimes(TaskType.TaskType_Guild, 3, false);
        MainLogic.sMainLogic!.BackToLogin(null);
        game.Await(() => Scenes.Current == Constant.CREATE_ROLE_SCENE);
        Assert.Null(Tasks.MainTask);
        Assert.Empty(Tasks.TaskTimes);
        // The tasks themselves stay in TaskHash, but their states must go back to the beginning.
        Assert.All(Tasks.TaskHash.Values, task => Assert.Equal(eInit, task.taskState));
    }

    [Fact]
    public void An_offer_outlasts_the_level_that_it_is_meant_for()
    {
        const uint Toads = 10126;
        using var game = Playing.As(TaskSamples.At(10035, 23));
        // The offer is there for level 23 and must still be listed one level higher.
        game.RiseTo(24).Wait(1);
        Assert.Contains(Tasks.TaskHash[Toads], Tasks.getTaskList(0));
    }

    [Theory]
    [InlineData(TaskType.taskType_beeline_1)]
    [InlineData(TaskType.TaskType_Epic)]
    public void The_tracker_leads_through_a_whole_line(TaskType line)
    {
        using var game = Playing.As(TaskSamples.At(10057, 100) with { Rich = true });
        foreach (var task in Realm.Story.Line(game.OnRealm, line)) game.Do(task.Id);
    }

    /// <summary>Tests three kinds of side tasks: one that an NPC offers, one whose things are gathered on another map, and an epic one through which
    /// the tracker leads.</summary>
    [Fact]
    public void Side_tasks_lead_as_the_main_line_does()
    {
        const uint Lamp = 10125, Wisps = 10151;
        using var game = Playing.As(TaskSamples.At(10057, 70));
        // The epic task stands before the main one in the tracker's order.
        Assert.Equal([Wisps, 10057u], Tasks.getTaskCompleteAndPro().Take(2).Select(task => task.taskID));
        game.TalkTo("顾琢").Answer("会发光的灯罩").TalkThrough().Wait(1).Do(Lamp).Do(Wisps);
        // The test never accepts the next task of the line itself, so it must have followed from
        // finishing Wisps.
        Assert.NotNull(Tasks.getTask(Wisps + 1));
    }
}
