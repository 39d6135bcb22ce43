using static Showcase.Playing;

namespace Showcase;

/// <summary>A player who does what the tracker says and nothing else, except that he tends his bag and rises when he falls.</summary>
static class Tracker
{
    public const string Talk = "ui_task_dialog";
    public const float Patience = 420;
    const float Glance = 0.5f;
    /// <summary>A card leads him there when a new weapon needs the levels of the old one.</summary>
    const string Transfer = "strengthen_move/btn_move";
    /// <summary>Seconds without a step, a blow or a window after which he taps the tracker again.</summary>
    const float Bored = 3;
    /// <summary>Seconds of hunting for a task after which he taps it again: others may have killed what he was led to, and his fight has drawn
    /// him to other monsters.</summary>
    const float LongestHunt = 60;

    /// <summary>What the game offers by itself: to rise again, to wear or use a gain, to turn a card, and to leave a result. He declines
    /// invitations.</summary>
    static readonly string[] offers =
    [
        "ui_dialog/btn_cancel", "ui_revival/Function/btnObj/Btn_GoCity", "tip_fast/ButtonTrigger", "ui_quickUse/ButtonQuick",
        "ui_taobao/Panel/7", "ui_award/miaoshu/sure", "ui_card/sure", "btn1/take",
    ];

    public static Qinglan.Task? Main => TaskManager.Instance.MainTask;

    public static Playing TapRow(this Playing game, uint task) => game.Tap($"taskAndTeam/task/list/grid/{task}");

    /// <summary>Presses the button of a talk until its pages are over.</summary>
    public static Playing TalkThrough(this Playing game)
    {
        game.See($"{Talk}/npcDialog");
        while (Find($"{Talk}/npcDialog") is not null) game.Tap($"{Talk}/npcDialog");
        return game;
    }

    /// <summary>The main line from the task that he is at, until he holds this one.</summary>
    public static Playing FollowMainLineTo(this Playing game, uint task)
    {
        while (Main!.taskID != task) game.Do(Main.taskID);
        return game;
    }

    /// <summary>Until the task is rewarded.</summary>
    public static Playing Do(this Playing game, uint task) => game.Follow(task, () => game.OnRealm.Tasks.WasRewarded(task)).Wait(Glance);

    public static Playing Follow(this Playing game, uint task, Func<bool> done) => game.Pursue(() => SetOut(game, task), done)
        ? game : throw game.Complaints.Failure($"Task {task} leads nowhere: {Describe(game, task)}");

    /// <summary>Sets out at once, and again whenever nothing has happened for a while. False if he loses his patience before it is done.</summary>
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
                // A question has come between two taps. He answers it, and then goes on.
            }
        }
        return true;
    }

    /// <summary>The realm has him done with the main line before this task, without its rewards.</summary>
    public static void SkipTo(Realm.Player player, uint task)
    {
        var line = Realm.Story.Line(player, TaskType.TaskType_Main).ToList();
        player.Tasks.State.Rewarded.UnionWith(line.TakeWhile(row => row.Id != task).Select(row => row.Id));
    }

    /// <summary>Whether a task that he has done gives this.</summary>
    public static bool HasBeenGiven(Realm.Player player, uint item) =>
        Realm.Story.Line(player, TaskType.TaskType_Main).Any(task => task.Items.Contains((int)item) && player.Tasks.State.Rewarded.Contains(task.Id));

    /// <summary>False if nothing holds him up.</summary>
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
        // The last kill of a fight may lead him away between two taps.
        if (!Global.AutoFight) Belongings.Tend(game);
        if (TaskManager.Instance.getTask(task) is null) game.Tap("taskAndTeam/task/empty");
        else game.TapRow(task);
    }

    static string Describe(Playing game, uint task) =>
        $"{TaskManager.Instance.getTastState(TaskManager.Instance.TaskHash[task]).Trim()} at level {game.OnRealm.Level}, "
        + $"{game.OnRealm.Role.Place}, {game.Me.GetAI().GetCharacterState()}, fighting {Global.AutoFight}; {string.Join(" | ", game.Texts.TakeLast(4))}";
}
