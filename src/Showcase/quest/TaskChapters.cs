/*
 * Plays tasks through the client's windows and compares what the client shows with what the realm
 * holds. Each chapter enters with a prepared player, taps and talks his way on, and waits for a
 * text, a window or a state before the next step. Tasks is the client's view, while OnRealm.Tasks
 * is the realm's. Several chapters change the realm's side directly and then wait until the client
 * has followed, so a check on the client without such a wait may still see the old state.
 */
using static Showcase.Playing;
using static Showcase.PreparedRole;
using static Showcase.TaskSamples;
using static Showcase.Tracker;

namespace Showcase;

static class TaskChapters
{
    /// <summary>
    /// Fluff and Herb are ids of items, the others ids of tasks. All are plain numbers, so the
    /// compiler does not notice when one kind is passed for the other.
    /// </summary>
    const uint Fluff = 6100001, Herb = 6200001, WinterClothes = 10121, FatMushroom = 10101, WeaverOfDreams = 10103, Lamp = 10125,
        Vigil = 10301, LastString = 10124, WolfKing = 10013, Dragon = 10046, LastOfStory = 10057;

    static TaskManager Tasks => TaskManager.Instance;

    [Chapter]
    static void Quests(Playing game)
    {
        game.Enter(new(Map: Meadow)).Read("有话对您说").Picture("is told who waits for him");
        game.Tap("task/empty").Read("站住").Picture("is offered the first task");
        game.DoubleTap("npcDialog").Read("脚自己会走").Tap("npcDialog").Read("究竟是什么光").Picture("asks about the light");
        // The question goes to the realm: skipping the scene must still give the player the task
        // there, not just close the window.
        game.Tap("ui_scenario/skip").Await(() => game.OnRealm.Tasks.Holds(10001)).Picture("has the task in his tracker", settle: 0.5f);
        // The effect must be seen first, because waiting for it to be gone would also succeed if
        // it had never played.
        game.See(TaskManager.PLAY_EFFECT_NAME);
        game.Gone(TaskManager.PLAY_EFFECT_NAME).TapRow(10001).Read("分明是强盗").Picture("is led to the farmer");
        game.TalkThrough().Read("菜地保卫战").TapRow(Hares);
        game.Await(() => Main is { curCondition: [{ Value: >= 2 }] }, patience: 60).Picture("fights the hares", settle: 0.2f);

        // The hares counted so far must outlive a restart. The pattern also fails if there is no
        // main task or if it has more than one condition.
        game.Restart().Check(Main is { taskID: Hares, curCondition: [{ Value: >= 2 }] });
        game.FollowMainLineTo(10004).TapRow(10004).See("ui_collect");
        // When the next text comes, the realm must find no herb among his belongings, although he
        // has just gathered one.
        game.Picture("gathers a herb", settle: 0.8f).Read("这草从前").Check(game.OnRealm.Role.Owns(Herb) == 0);
        // WinterClothes must be on offer after a new login, too. The lookup throws if the client
        // does not know the task at all.
        game.FollowMainLineTo(10006).Relogin().Check(Main!.taskID == 10006 && Tasks.TaskHash[WinterClothes].taskState == eTaskState.eCanAccept);
    }

    [Chapter]
    static void SideTasks(Playing game)
    {
        game.Enter(At(Foxes, 6) with { Items = [(OldBlade, 1), (OldBlade + 10, 1), (Fluff, 2)] }).Read("菇王胖墩");
        game.Open(CommitTask.Window).Tap("ui_CommitTask/grid/1/cell").Picture("chooses a blade to hand over");
        game.Tap("ui_CommitTask/commit").Read("豁了三个口").TalkThrough().Await(() => game.OnRealm.Tasks.WasRewarded(OldIron));
        // The player had two blades that he could hand over. The chosen one is gone, and the other
        // must still be there.
        game.Check(game.OnRealm.Role.Owns(OldBlade) == 0 && game.OnRealm.Role.Owns(OldBlade + 10) == 1);

        // The two pieces of fluff that he brought along count as soon as he takes the task, hence
        // 2/3.
        game.TalkTo("田有余").Picture("sees a task on offer").Answer("冬衣").TalkThrough().Read("(2/3)");
        // Handing in too few must take nothing: he keeps both pieces, and the task goes on.
        game.Tap("grid/btnReportSubmit").Wait(0.3f).Check(game.OnRealm.Role.Owns(Fluff) == 2 && Tasks.CheckHaveProgressingTaskByTaskId(WinterClothes));
        // Two more make four. The task takes three, so one is left.
        game.Give(Fluff, 2).Tap("grid/btnReportSubmit").Await(() => game.OnRealm.Role.Owns(Fluff) == 1).Do(WinterClothes);

        game.Tap("table/Table2").See("ui_task");
        // The first tab holds the story, which cannot be given up, so the button must be missing
        // there and present on the second tab.
        game.Check(Find("ui_task/giveUp") is null).Tap("ui_task/tab2").TapText("菇王胖墩").Picture("reads of a side task");
        game.Tap("ui_task/giveUp").Confirm().Await(() => Tasks.getTask(FatMushroom) is null);
        // Giving up must last beyond a restart. A day later the task is back on the screen.
        game.Restart().Check(Tasks.getTask(FatMushroom) is null && Tasks.getTaskList(10000022).Count == 0);
        game.Skip(TimeSpan.FromDays(1)).Read("菇王胖墩");
    }

    [Chapter]
    static void TaskBook(Playing game)
    {
        game.Enter(At(LastOfStory, 60)).TalkTo("石开").Answer("青岚日课").Gone(Talk);
        game.TalkTo("花四娘").Answer("打听宝藏").Gone(Talk).Tap("table/Table2");
        (string Kind, string Words)[] tabs = [("story", "任务奖励"), ("side", "菇王胖墩"), ("daily", "石教头的日课"), ("event", "藏宝图"), ("epic", "山口")];
        // The window opens on the first tab, so index 0 needs no tap. Index 1 belongs to tab2, and
        // so on.
        foreach (var (index, tab) in tabs.Index())
        {
            if (index > 0) game.Tap($"ui_task/tab{index + 1}");
            game.Read(tab.Words).Picture($"reads his {tab.Kind} tasks");
        }
        // The epic tab was opened last, and looking at it must not make the player follow its
        // task.
        game.Check(Tasks.followTask?.taskLine != TaskType.TaskType_Epic);
        // The dialog must be open before the warning is found missing, or the check would pass too
        // early. A side task is given up without that warning, a daily task with it.
        game.Tap("ui_task/tab2").Tap("ui_task/giveUp").See("btn_cancel");
        game.Check(!Shows("不再退还")).Tap("btn_cancel").Tap("ui_task/tab3").Tap("ui_task/giveUp").Read("不再退还").Tap("btn_cancel");

        // The reward for one daily task brings the next, so the list must then have exactly one
        // row for the dailies, not the old one beside the new one.
        game.OnRealm.Tasks.Reward(game.OnRealm.Tasks.OfLine(TaskType.TaskType_Daily)!);
        game.Wait(0.3f).Tap("ui_task/all").Tap($"ui_task_all/{Lamp}").Read("可接取").Picture("sees who else has work for him");
        game.Check(game.See("ui_task_all/grid").Children.Count(row => row.Get<Label>("taskTitle").Text.Contains("日课")) == 1);
        // The open list follows the tasks, and the chosen task stays chosen.
        game.OnRealm.Tasks.Complete(game.OnRealm.Tasks.OfLine(TaskType.TaskType_Daily)!);
        game.Await(() => game.See($"ui_task_all/{Daily!.taskID}/mark").Get<Image>().Sprite == "main_wenhao_liang");
        game.OnRealm.Tasks.Reward(game.OnRealm.Tasks.OfLine(TaskType.TaskType_Main)!);
        game.Gone($"ui_task_all/{LastOfStory}").Read("可接取");
        // No row has been tapped since Lamp was chosen, so the button must still lead to the NPC
        // who offers it. The walk there explains the patience.
        game.Tap("ui_task_all/followBtn").Await(() => Find($"{Talk}/npcDialog") is not null, patience: 60).TalkThrough().Wait(1);

        game.TapRow(Lamp).Await(() => Find("ui_collect") is not null, patience: 90).Tap("table/Table2").Tap("ui_task/tab2");
        game.Tap(game.See("ui_task").All<Label>().First(label => label.Text.Contains("会发光的灯罩")).Node.Parent!);
        // The things to gather for the task must leave the map with it.
        game.Tap("ui_task/giveUp").Confirm().Await(() => CollectionManager.Instance.GetCollectionByTaskID((int)Lamp).Count == 0);
        // Giving up must not count as done, so the same NPC offers the task again afterwards.
        game.Check(!game.OnRealm.Tasks.WasRewarded(Lamp) && Tasks.getTask(Lamp) is null);
        game.TalkTo("顾琢").Answer("会发光的灯罩").TalkThrough().Await(() => game.OnRealm.Tasks.Holds(Lamp));
    }

    [Chapter]
    static void TalkingAndLeaving(Playing game)
    {
        game.Enter(new(Level: 60)).TalkTo("了尘").Picture("sees the first of the abbot's offers").Check(!Shows("消除杀孽"));
        // The open talk began while the player had no guilt. He therefore leaves and talks again
        // to find the new offer, with the crystals that one pardon costs.
        game.OnRealm.SetGuilt(1);
        game.OnRealm.Give(Realm.Money.Crystals(PkRules.CrystalsForGuilt));
        game.Answer("告辞").Gone(Talk).TalkTo("了尘").Answer("消除杀孽").Picture("is told what a pardon costs").Confirm().Gone(Talk);
        game.Check(game.OnRealm.Role.Guilt == 0).TalkTo("老秤").Press(Key.Enter).Gone(Talk).See("ui_bag/top_ui/storehosePanel");
        game.Picture("finds his own warehouse").CloseWindows();
        // Enter closes the talk, but it can also open the chat. A second press shortly after the
        // first must not do that.
        game.TalkTo("田有余").Press(Key.Enter).Wait(0.3f).Check(Find(Talk) is null).Press(Key.Enter).Wait(0.5f);
        game.Check(Find("ui_chat") is null, "a slow hand has meant one Enter");
        game.TalkTo("老秤").Hold(Key.D, 3).Gone(Talk);
        game.TalkTo("老秤").Tap($"{Talk}/Panel/task").Read("全部任务").Picture("looks from a talk at his tasks").Check(Find(Talk) is null);
    }

    /// <summary>The player can buy from an NPC although he is on a hunt that she has asked for.</summary>
    [Chapter]
    static void ShoppingDuringAHunt(Playing game)
    {
        game.Enter(new(Level: 30, With: player => player.Tasks.Start(player.Server.Row<Realm.TaskRow>(WeaverOfDreams)!)));
        // The hunt must still be the followed task while the talk is open, or the chapter would
        // not test its case.
        game.TapRow(WeaverOfDreams).Await(() => IsIn(Forest)).TalkTo("白芷").Check(Tasks.followTask?.taskID == WeaverOfDreams);
        game.Picture("sees all that she offers").Answer("买些药品").See("Btn_buy");
    }

    /// <summary>During an automatic fight, most taps come while the player casts a skill. They must still count.</summary>
    [Chapter]
    static void ClicksInAFight(Playing game)
    {
        game.Enter(At(Hares, 5, Meadow)).TapRow(Hares);
        game.Await(() => Global.AutoFight).Await(Casts, patience: 60);
        // Each try turns by one radian, so about six tries go round the circle. The places lie at
        // distance 1 from where he stood at first, and more than 0.8 from there counts as having
        // walked.
        var (from, angle) = (game.Me.mirroPos, 0f);
        // A hare may stand at the tapped place, so the player tries several places.
        game.Insist(() => game.TapGround(from + new Vector3(MathF.Cos(++angle), 0, MathF.Sin(angle))),
            () => Vector3.Distance(from, game.Me.mirroPos) > 0.8f, every: 3);
        // A tap on the ground ends both the automatic fight and the following of the task, so the
        // fight has to be started again for the next case.
        game.Check(!Global.AutoFight && Tasks.followTask is null).TapRow(Hares).Await(() => Global.AutoFight).Await(Casts, patience: 60);
        // After a while the talk must still be open, which shows that the fight has not taken him
        // away again.
        game.TalkTo("田有余").Wait(5).Check(Find(Talk) is not null && !Global.AutoFight);

        // If the player taps twice during a skill, the second tap counts, even if it needs no walk.
        game.Press(Key.Escape).Me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_SKILL, SkillTalentManager.Instance.SkillHash.Keys.First());
        // The check between the taps shows that the skill is still running after the first.
        game.TapGround(game.Me.mirroPos + Vector3.UnitX).Check(Casts()).TalkTo("田有余").Wait(3).Check(Find(Talk) is not null);

        bool Casts() => game.Me.GetAI().GetCharacterState() == CharacterAI.CHARACTER_STATE.CS_SKILL;
    }

    [Chapter]
    static void AskingForHelp(Playing game)
    {
        // Asking for help must make him the leader of a team on the realm before the call is
        // looked for in the chat.
        game.Enter(At(10031, 23)).Tap("table/Table2").Tap("ui_task/help").Await(() => game.OnRealm.LeadsTeam);
        game.Press(Key.Escape).Read("21级以上").Picture("calls for help in the chat");
    }

    [Chapter]
    static void Dailies(Playing game)
    {
        game.Enter(new(Level: 20, Items: [(2100003, 50)])).TapFunction("event").Join(TaskRules.DailyActivity).Read("(1/20)").Gone("ui_active");
        // While he has a daily task, he must finish it before he can take another.
        game.TalkTo("石开").Answer("青岚日课").Read("请先完成").Press(Key.Escape);
        // The first task is played to its end without another tap, so the wait is long.
        game.TapRow(Daily!.taskID).Await(() => Shows("完成(2)"), patience: 200).Picture("hands a daily in by himself", settle: 0);
        game.Read("(2/20)").Await(() => Global.AutoFight).Picture("goes on with the next");

        // Each reward can bring the next daily task, so the line is asked again until it is empty.
        // That uses up the day's twenty without playing them.
        var realm = game.OnRealm.Tasks;
        while (realm.OfLine(TaskType.TaskType_Daily) is { } task) realm.Reward(task);
        game.Wait(1).Check(Daily is null && Tasks.GetDailyTaskRMTime(TaskType.TaskType_Daily) == 0);
        game.Restart().TalkTo("石开").Answer("青岚日课").Read("明天再来");
        // The talk from the line above is still open, so he answers without addressing the NPC
        // again.
        game.Skip(TimeSpan.FromDays(1)).Answer("青岚日课").Read("(1/20)");
    }

    /// <summary>The list shows three tasks at a time, and the player has more. A new task must come into sight.</summary>
    [Chapter]
    static void SeeingANewTask(Playing game)
    {
        // Finds the list anew on each call, so the position read is the current one.
        var list = () => game.See("taskAndTeam/task/list").Get<ScrollView>();
        // The list must first be scrolled away from the top. Otherwise a position of 0 below would
        // not show that the new task has moved it.
        game.Enter(At(10057, 60)).Wait(1).Drag(game.See("task/list/grid/2"), new(0, 100)).Wait(1).Check(list().Position.Y > 0);
        game.TapFunction("event").Join(TaskRules.DailyActivity).Read("(1/20)").Wait(1).Check(list().Position.Y == 0 && IsThird(Daily));
        game.Picture("sees the task that he has just taken");

        // Scrolled away once more, so that a jump back to the top would be noticed when the count
        // changes.
        game.Drag(game.See("task/list/grid/2"), new(0, 60)).Wait(1);
        float place = list().Position.Y;
        game.OnRealm.Tasks.Advance(game.OnRealm.Tasks.OfLine(TaskType.TaskType_Daily)!, (uint)Daily!.curCondition[0].Id);
        game.Read("(1/10)").Wait(1).Check(place > 0 && list().Position.Y == place, "the list stays where it is while he counts");

        // The next new task must come into sight, too, although it stands earlier in the table of tasks.
        game.TalkTo("花四娘").Answer("打听宝藏").Gone(Talk).Wait(1).Check(IsThird(Errand));
        // The order must not depend on what the client remembers, so it is checked after a new
        // login and after a restart.
        game.Relogin().Check(IsThird(Errand)).Restart().Check(IsThird(Errand));

        // An unfinished task stays in sight while finished tasks wait to be handed in.
        foreach (var task in game.OnRealm.Tasks.Held.Where(task => task.Line is not (TaskType.TaskType_Main or TaskType.TaskType_Daily)))
            game.OnRealm.Tasks.Complete(task);
        game.Wait(1).Picture("sees it among finished ones").Check(IsThird(Daily));
        game.OnRealm.Tasks.Complete(game.OnRealm.Tasks.OfLine(TaskType.TaskType_Daily)!);
        game.Wait(1).Check(IsThird(Daily), "the task that he has just finished stays in sight, too");

        // Rows count from 0, so row 2 is the third and the last in sight at the top of the list. A
        // task that the client does not have yet throws here, so its arrival must be awaited
        // first.
        bool IsThird(Qinglan.Task? task) => game.TextOf("task/list/grid/2/taskName").Contains(task!.taskName);
    }

    [Chapter]
    static void OfferedAtANewLevel(Playing game)
    {
        const uint hostess = 10000008, afterItsOpener = 10018;
        // The talk brings him to her, and at level 10 she must have no mark yet. Without this
        // check, the mark at level 11 would prove nothing.
        game.Enter(At(afterItsOpener, 10)).TalkTo("花四娘").Press(Key.Escape).Check(!IsMarked());
        game.RiseTo(11).Await(IsMarked).Picture("sees that she has work for him now", settle: 4);

        static bool IsMarked() => NPCManager.Instance.getNPCByID(hostess)!._sceneNPC!.Search(NPCManager.SIMBOL_ACCENT) is not null;
    }

    [Chapter]
    static void AgainstTheClock(Playing game)
    {
        game.Enter(new(Level: 20)).TalkTo("了尘").Answer("守长明灯").Read("(1/6)").Picture("keeps the lamp burning");
        ulong earned = game.OnRealm.Role.Exp;
        // Away from the lamp he must earn nothing more. That he has earned something before shows
        // that the comparison is not between two zeros.
        game.GoTo(Meadow).Wait(20).Check(earned > 0 && game.OnRealm.Role.Exp == earned);
        // When the time is up, the task must vanish from both the client and the realm.
        game.Skip(TimeSpan.FromMinutes(3)).Check(Tasks.getTask(Vigil) is null && !game.OnRealm.Tasks.Holds(Vigil));
    }

    /// <summary>Each feature of the realm decides whether a task counts when it is taken or when it is done. The window of tasks must know this for
    /// each line.</summary>
    [Chapter]
    static void TakingWhatWasGivenUp(Playing game)
    {
        // Must be above the limit of any line that counts when taken. Otherwise such a line would
        // reach the end of the loop and look like one without a limit.
        const int most = 30;
        var player = game.Enter(new(Level: 60, Date: "2026-01-05 18:31")).TalkTo("了尘").OnRealm;
        TaskType[] lines = [TaskType.TaskType_Daily, TaskType.TaskType_Remain, TaskType.TaskType_TaoBao, TaskType.TaskType_SelkaBonfire,
            TaskType.TaskType27_HuangBang];
        foreach (var line in lines)
        {
            int times = 0;
            // Dropping the task at once frees the line for the next try. A line that counts when
            // taken refuses before 30 tries, while one that counts when done goes through them
            // all.
            for (; times < most && Realm.TaskRequests.Take(player, line) == Realm.Result.Done; times++) player.Tasks.Drop(player.Tasks.OfLine(line)!);
            // The comparison with most is evaluated before the equality. A line refused at once
            // would give 0, which is also below 30, so at least one success is required.
            game.Check(times > 0 && TaskRules.CountsWhenTaken(line) == times < most, $"{line} can be taken {times} times");
        }
    }

    /// <summary>A player who has only followed the story, without spending a skill point, must be able to beat the first king.</summary>
    [Chapter]
    static void TheFirstKing(Playing game)
    {
        game.Enter(new(Career: 3, Map: Meadow, With: player =>
        {
            // Stops before the king's own task, so the player owns what the story has paid up to
            // there and nothing from later.
            foreach (var task in Realm.Story.Line(player, TaskType.TaskType_Main).TakeWhile(task => task.Id != WolfKing))
                foreach (var gain in task.Reward(player.Role)) player.Give(gain);
            RaiseLevel(player, 8);
            SkipTo(player, WolfKing);
            player.Role.State<Realm.PetState>().Out = Realm.Hatching.AddGrown(player.Server, player.Role, PreparedPets.Fox, 2, new(0)).Id;
        }));
        // His death ends the wait as well, so a lost fight fails at the next check instead of
        // using up the patience.
        game.Follow(WolfKing, () => game.OnRealm.Hp == 0 || Main is { taskID: WolfKing, taskState: eTaskState.eFinish });
        game.Check(game.OnRealm.Hp > 0).Picture("has beaten the first king");
    }

    /// <summary>The slain dragon lies there until the player has read the talk about her. Before that, no new dragon may appear beside her.</summary>
    [Chapter]
    static void TheDragonLiesThere(Playing game)
    {
        const uint Bamboo = 100000071;
        const int BackAfter = 60;
        game.Enter(At(Dragon, 60, Bamboo) with { Rich = true }).Follow(Dragon, () => Main is { taskID: Dragon, taskState: eTaskState.eFinish });
        // Waiting 65 goes past the 60 after which a dragon could be back, so she lies there
        // because the talk is unread.
        game.Read("她不挣扎了").Wait(BackAfter + 5).Check(Lies()).Picture("reads what became of her");
        game.TalkThrough().See("ui_scenario");
        game.Tap("ui_scenario/skip").Await(() => game.OnRealm.Tasks.WasRewarded(Dragon)).Wait(10).Check(Lies());
        // Once the task is rewarded, the body stays a little longer, and then a living dragon must
        // take its place.
        game.Await(() => MonsterManager.Instance.GetMonsterByType(5008) is [{ m_bIsNetDead: false }], 20);

        // The pattern allows exactly one monster of this type, so a new dragon beside the dead one
        // makes it false.
        static bool Lies() => MonsterManager.Instance.GetMonsterByType(5008) is [{ m_bIsNetDead: true }];
    }

    /// <summary>The player gets another item together with the last one that his task needs, and is still led to hand in the task.</summary>
    [Chapter]
    static void HandingOverFromAfar(Playing game)
    {
        const uint silk = 6100008;
        game.Enter(new(Level: 11, With: player => player.Tasks.Start(player.Server.Row<Realm.TaskRow>(LastString)!)));
        game.TapRow(LastString).Await(() => IsIn(Forest)).Read("丝最韧").Picture("is told where the spiders live").Press(Key.Escape);
        // There is no wait between the two gifts, so the herb comes right after the silk that
        // completes the task.
        Give(game.OnRealm, silk, 4);
        game.Give(Herb).Await(() => IsIn(City)).Read("响了");
    }

    [Chapter]
    static void Gathering(Playing game)
    {
        const int Vein = 7000131;
        const uint Iron = 5000101;
        var things = () => CollectionManager.Instance;
        game.Enter(new(Level: 9, Map: Forest));
        var cell = game.Server.Row<Realm.CollectionRow>(Vein)!.Cell;
        // He stops beside the vein, not on it, and waits until the client has it, since the tap
        // needs its figure.
        game.GoTo(Forest, (cell.X + 2, cell.Z - 1)).Await(() => things().GetCollection(Vein) is not null).Wait(1);
        // At level 9 he is refused, as the vein needs level 10. After the rise the same tap must
        // work.
        game.TapFigure(things().GetCollection(Vein)!.Node).Read("需10级").RiseTo(30);
        game.Insist(() => game.TapFigure(things().GetCollection(Vein)!.Node), () => Find("ui_collect") is not null, every: 3);
        // One piece of iron uses the vein up. It must disappear and later come back at the same
        // place.
        game.Picture("mines iron").Await(() => game.OnRealm.Role.Owns(Iron) == 1).Await(() => things().GetCollection(Vein) is null);
        game.Await(() => things().GetCollection(Vein) is not null, patience: 65);
    }

    /// <summary>
    /// Both properties ask the client anew on each use, so after a reward they give the next task
    /// of the line, or null if there is none.
    /// </summary>
    static Qinglan.Task? Daily => Tasks.GetTaskItemByType(TaskType.TaskType_Daily).FirstOrDefault();
    static Qinglan.Task? Errand => Tasks.GetTaskItemByType(TaskType.TaskType_TaoBao).FirstOrDefault();
}
