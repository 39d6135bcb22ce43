using static Showcase.Playing;

namespace Showcase;

/// <summary>Plays tasks as a player does who only taps them in the task list. He also keeps his bag in order, and revives when he has
/// fallen.</summary>
static class Tracker
{
    public const string Talk = "ui_task_dialog";
    public const float Patience = 420;
    const float Glance = 0.5f;
    /// <summary>The button that moves the levels of the old weapon to a new one. An offer of a new weapon can lead the player to it.</summary>
    const string Transfer = "strengthen_move/btn_move";
    /// <summary>If the player has not moved, fought or opened a window for so many seconds, he taps the task again.</summary>
    const float Bored = 3;
    /// <summary>After so many seconds of fighting for a task, the player taps it again. Others may have killed his targets, and his fight may have
    /// led him to other monsters.</summary>
    const float LongestHunt = 60;

    /// <summary>Buttons that the player presses whenever they appear: he declines invitations, revives, uses or wears new items, turns a card and
    /// closes results.</summary>
    static readonly string[] offers =
    [
        "ui_dialog/btn_cancel", "ui_revival/Function/btnObj/Btn_GoCity", "tip_fast/ButtonTrigger", "ui_quickUse/ButtonQuick",
        "ui_taobao/Panel/7", "ui_award/miaoshu/sure", "ui_card/sure", "btn1/take",
    ];

    public static Qinglan.Task? Main => TaskManager.Instance.MainTask;

    public static Playing TapRow(this Playing game, uint task) => game.Tap($"taskAndTeam/task/list/grid/{task}");

    /// <summary>Presses the button of a talk until its last page is closed.</summary>
    public static Playing TalkThrough(this Playing game)
    {
        game.See($"{Talk}/npcDialog");
        while (Find($"{Talk}/npcDialog") is not null) game.Tap($"{Talk}/npcDialog");
        return game;
    }

    /// <summary>Plays the main line from the player's present task until he has taken this one.</summary>
    public static Playing FollowMainLineTo(this Playing game, uint task)
    {
        while (Main!.taskID != task) game.Do(Main.taskID);
        return game;
    }

    /// <summary>Plays a task until the player has got its reward.</summary>
    public static Playing Do(this Playing game, uint task) => game.Follow(task, () => game.OnRealm.Tasks.WasRewarded(task)).Wait(Glance);

    public static Playing Follow(this Playing game, uint task, Func<bool> done) => game.Pursue(() => SetOut(game, task), done)
        ? game : throw game.Complaints.Failure($"Task {task} leads nowhere: {Describe(game, task)}");

    /// <summary>Repeats the first action whenever the player has done nothing for a while, until the goal is reached. False if that takes too
    /// long.</summary>
    public static bool Pursue(this Playing game, Action setOut, Func<bool> done, float patience = Patience)
    {
        var (place, idle, setOutAt) = (game.Me.mirroPos, Bored, 0f);
        for (float spent = 0; !done(); spent += Glance, game.Wait(Glance))
        {
            if (spent > patience) return false;
            if (!IsInWorld) continue;
            bool busy = spent > 0 && (Global.AutoFight || game.Me.mirroPos != place || Find("ui_collect") is not null);
            (place, idle) = (game.Me.mirroPos, busy ? 0 : idle + Glance);
            bool strays = TaskManager.Instance.isKillEnimyTask && spent - setOutAt > LongestHunt;
            try
            {
                if (AttendToScreen(game) || idle < Bored && !strays) continue;
                (idle, setOutAt) = (0, spent);
                if (Find(Talk) is not null) game.Press(Key.Escape);
                setOut();
            }
            catch (Trouble trouble) when (trouble.Message.Contains(": ui_dialog") && trouble.Message.EndsWith(" covers it", StringComparison.Ordinal))
            {
                // A question has appeared just before the tap. The player answers it in the next round.
            }
        }
        return true;
    }

    /// <summary>Marks all tasks of the main line before this one as done, without giving their rewards.</summary>
    public static void SkipTo(Realm.Player player, uint task)
    {
        var line = Realm.Story.Line(player, TaskType.TaskType_Main).ToList();
        player.Tasks.State.Rewarded.UnionWith(line.TakeWhile(row => row.Id != task).Select(row => row.Id));
    }

    /// <summary>Whether one of the tasks that the player has done gives this item.</summary>
    public static bool HasBeenGiven(Realm.Player player, uint item) =>
        Realm.Story.Line(player, TaskType.TaskType_Main).Any(task => task.Items.Contains((int)item) && player.Tasks.State.Rewarded.Contains(task.Id));

    /// <summary>Answers whatever the screen asks of the player. False if nothing keeps him from going on.</summary>
    static bool AttendToScreen(Playing game)
    {
        if (Find("btnSkipCreateRole") is not null) game.Tap("btnSkipCreateRole");
        else if (Find("ui_juqing") is not null) game.Tap("ui_juqing/btn/enter").Wait(1);
        else if (CutSceneManager.Instance is { IsPlaying: true } or { _bCutScene: true }) return true;
        else if (offers.Select(Find).FirstOrDefault(offer => offer is not null && CanTap(offer)) is { } offer) game.Tap(offer);
        else if (Find(UiNameConst.ui_skill) is not null) game.Press(Key.Escape);
        else if (Find(Transfer) is not null) game.Tap(Transfer).Wait(Glance).Press(Key.Escape);
        else if (Find(NewFunctionView.Window) is not null || game.OnRealm.Hp == 0) return true;
        else if (Find("ui_scenario") is not null) game.Tap("ui_scenario/scenarioBg");
        else if (Find($"{Talk}/npcDialog") is not null) game.Tap($"{Talk}/npcDialog");
        else return false;
        return true;
    }

    static void SetOut(Playing game, uint task)
    {
        // The bag waits until the fight is over, since after the last kill the game may lead the player away between two taps.
        if (!Global.AutoFight) Belongings.Tend(game);
        if (TaskManager.Instance.getTask(task) is null) game.Tap("taskAndTeam/task/empty");
        else game.TapRow(task);
    }

    static string Describe(Playing game, uint task) =>
        $"{TaskManager.Instance.getTastState(TaskManager.Instance.TaskHash[task]).Trim()} at level {game.OnRealm.Level}, "
        + $"{game.OnRealm.Role.Place}, {game.Me.GetAI().GetCharacterState()}, fighting {Global.AutoFight}; {string.Join(" | ", game.Texts.TakeLast(4))}";
}
