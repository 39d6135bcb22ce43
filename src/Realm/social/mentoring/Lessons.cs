using static Rules.eMasterABaseOptType;

namespace Realm;

/// <summary>A lesson: three tasks that a master has set his apprentice.</summary>
sealed class Lesson
{
    /// <summary>For each task, how often its activity was done on the day of the lesson.</summary>
    public Dictionary<uint, int> Progress { get; set; } = [];
    public DateOnly Day { get; set; }
    /// <summary>The Unix time at which the master set the lesson.</summary>
    public uint SetAt { get; set; }
    public bool Reported { get; set; }
    /// <summary>The roles that have already been given their award for this lesson.</summary>
    public HashSet<uint> Paid { get; } = [];
}

/// <summary>The lessons of apprentices, one each day. The tasks of a lesson are rows of the table of tasks that name a daily activity and how often
/// it must be done. They do not stand in the apprentice's task book.</summary>
static class Lessons
{
    const Result AlreadySet = (Result)(-99992256), TooHard = (Result)(-99992257), NotDone = (Result)(-99992258),
        NotReported = (Result)(-99992259), AlreadyReported = (Result)(-99992260);

    /// <summary>How many lessons a role has reported as an apprentice and set as a master today. A change of master or apprentices therefore brings
    /// no further lessons on the same day.</summary>
    static readonly Counter reported = Counter.Daily("lesson.reported"), given = Counter.Daily("lesson.given");

    public static byte StageOf(Lesson? lesson) => lesson is null ? (byte)0 : lesson.Reported ? (byte)2 : (byte)1;
    public static int NeedOf(TaskRow task) => (int)task.Targets[0];

    public static IEnumerable<TaskRow> Choices(Server server) => server.Rows<TaskRow>().Where(task => task.Line == TaskType.taskType_masterTask);

    [Answers(eC2GType.C2G_GCMasterATask)]
    public static Result Answer(Player player, ref FrameReader r)
    {
        var (operation, other) = ((eMasterABaseOptType)r.I32(), player.Server.Roles.Find(r.Text(Role.NameLength)));
        uint[] tasks = [r.U32(), r.U32(), r.U32()];
        var result = other is null ? Friendships.NoSuchPlayer
            : operation == eMasterTaskRelease && player.Counters[given] >= MentoringRules.MostApprentices ? Result.LimitReached
            : operation == eMasterTaskRelease ? Set(player.Server, player.Role, other, tasks)
            : operation == eMasterTaskCommit ? Report(player.Server, other, player.Role)
            : Result.Invalid;
        if (result != Result.Answered) return result;
        if (operation == eMasterTaskRelease) player.Counters.Add(given);
        player.Send(Succeeded(operation));
        return Show(player, other!);
    }

    public static Result Set(Server server, Role master, Role apprentice, uint[] ids)
    {
        if (apprentice.Mentorship.Master != master.Id) return Mentoring.NotRelated;
        TaskRow[] tasks = [.. Choices(server).Where(task => ids.Contains(task.Id))];
        if (tasks.Length != MentoringRules.TasksOfSet) return Result.Invalid;
        if (apprentice.Mentorship.Lesson is not null || new Counters(server, apprentice).Has(reported)) return AlreadySet;
        if (tasks.Any(task => task.Level > apprentice.Level)) return TooHard;
        // What the apprentice has done today before the lesson counts as well, as most activities can be done only a few times a day.
        apprentice.Mentorship.Lesson = new()
        {
            Progress = tasks.ToDictionary(task => task.Id, task => Math.Min(Activities.TimesDone(server, apprentice, ActivityOf(task)), NeedOf(task))),
            Day = server.Today,
            SetAt = server.UnixTime,
        };
        TellStage(server, master, apprentice);
        server.Players.GetValueOrDefault(apprentice.Id)?.Tell($"师父{master.Name}布置了今日的功课，可在好友窗口的江湖页查看。");
        return Result.Answered;
    }

    public static Result Report(Server server, Role master, Role apprentice)
    {
        if (apprentice.Mentorship.Master != master.Id) return Mentoring.NotRelated;
        if (apprentice.Mentorship.Lesson is not { } lesson || !IsDone(server, lesson)) return NotDone;
        if (lesson.Reported) return AlreadyReported;
        Accept(server, master, apprentice, lesson);
        TellStage(server, master, apprentice);
        server.Players.GetValueOrDefault(master.Id)?.Tell($"徒弟{apprentice.Name}已完成今日的功课，可在江湖页领取奖励。");
        return Result.Answered;
    }

    public static Result Show(Player player, Role other)
    {
        var (server, me) = (player.Server, player.Role);
        if (me.Mentorship.Master != other.Id && other.Mentorship.Master != me.Id) return Mentoring.NotRelated;
        var lesson = (me.Mentorship.Master == other.Id ? me : other).Mentorship.Lesson;
        var tasks = lesson is null ? [] : TasksOf(server, lesson);
        bool paid = lesson?.Paid.Contains(me.Id) == true;
        player.Send(new FrameWriter(eG2CType.GS_NotifyResponseMasterRenWuLish).U8((byte)tasks.Count).Bool(paid).U8(StageOf(lesson))
            .All(tasks, (w, task) => w.U32(task.Id).Bool(IsDone(lesson!, task)).U8((byte)lesson!.Progress[task.Id]).U32(lesson.SetAt).Bool(paid)));
        // When an apprentice's client gets a list of tasks, it believes that the lesson is still open. So it is told the true state afterwards.
        if (me.Mentorship.Master == other.Id) MentorMessages.Tell(server, me, other, eUpdateTaskIssue);
        return Result.Answered;
    }

    /// <summary>Gives a player his award for a reported lesson. He must be either its master or its apprentice.</summary>
    public static Result Claim(Player player, Role master, Role apprentice)
    {
        if (apprentice.Mentorship.Master != master.Id) return Mentoring.NotRelated;
        if (apprentice.Mentorship.Lesson is not { Reported: true } lesson) return NotReported;
        if (lesson.Paid.Contains(player.Role.Id)) return Result.AlreadyClaimed;
        // The award is noted before it is given. Its experience can end the apprenticeship, and then everybody without a note would be paid by mail.
        lesson.Paid.Add(player.Role.Id);
        player.Send(Succeeded(player.Role == master ? eTeacherGetTaskAward : ePupilGetTaskAward));
        player.Grant(AwardOf(player.Server, lesson, player.Role));
        if (player.Role == master) ResidentMentors.Improve(player.Server, apprentice);
        return Result.Answered;
    }

    static void Accept(Server server, Role master, Role apprentice, Lesson lesson)
    {
        lesson.Reported = true;
        // A lesson of an earlier day does not count for today, so that today's can still be done.
        if (lesson.Day == server.Today) new Counters(server, apprentice).Add(reported);
        Teaching.Count(master, TeachingGoal.Lessons);
    }

    /// <summary>Ends the lesson. If its tasks are done, it counts as reported. Awards that were earned but not taken are sent by mail.</summary>
    public static void Close(Server server, Role master, Role apprentice)
    {
        if (apprentice.Mentorship.Lesson is not { } lesson) return;
        apprentice.Mentorship.Lesson = null;
        if (!lesson.Reported && IsDone(server, lesson)) Accept(server, master, apprentice, lesson);
        foreach (var role in (Role[])[master, apprentice])
            if (lesson.Reported && !lesson.Paid.Contains(role.Id) && !server.Residents.All.Contains(role))
                server.SendMail(role, "师门功课奖励", "这是你尚未领取的师门功课奖励。", AwardOf(server, lesson, role));
    }

    [OnFinish]
    public static void Count(Player player, Deed deed, int id)
    {
        if (deed != Deed.Activity || player.Role.Mentorship.Lesson is not { } lesson) return;
        foreach (var task in TasksOf(player.Server, lesson).Where(task => ActivityOf(task) == id && !IsDone(lesson, task)))
        {
            lesson.Progress[task.Id]++;
            player.Tell($"师门功课进度：{lesson.Progress[task.Id]}/{NeedOf(task)}");
        }
    }

    [OnNewDay]
    public static void BeginDay(Player player)
    {
        var server = player.Server;
        if (player.Resident is not null) return;
        foreach (var apprentice in server.ApprenticesOf(player.Role).Append(player.Role))
        {
            if (server.MasterOf(apprentice) is not { } master || apprentice.Mentorship.Lesson?.Day == server.Today) continue;
            ResidentMentors.Learn(server, apprentice);
            var lesson = apprentice.Mentorship.Lesson;
            Close(server, master, apprentice);
            TellStage(server, master, apprentice);
            // If the apprentice is a resident, he rises as if his master had taken the award himself. This may end the apprenticeship.
            if (lesson is { Reported: true } && !lesson.Paid.Contains(master.Id)) ResidentMentors.Improve(server, apprentice);
            ResidentMentors.SetLesson(server, apprentice);
        }
    }

    public static List<TaskRow> TasksOf(Server server, Lesson lesson) => [.. Choices(server).Where(task => lesson.Progress.ContainsKey(task.Id))];

    /// <summary>Returns the daily activity of a lesson's task. The table has it in the column in which other tasks have their count.</summary>
    static int ActivityOf(TaskRow task) => task.Count;
    static bool IsDone(Server server, Lesson lesson) => TasksOf(server, lesson).TrueForAll(task => IsDone(lesson, task));
    static bool IsDone(Lesson lesson, TaskRow task) => lesson.Progress[task.Id] >= NeedOf(task);
    static List<Goods> AwardOf(Server server, Lesson lesson, Role role) => [.. TasksOf(server, lesson).SelectMany(task => task.Reward(role))];
    static FrameWriter Succeeded(eMasterABaseOptType operation) => new FrameWriter(eG2CType.GSC_NotifyResponseRenWuRes).U8((byte)operation);

    static void TellStage(Server server, Role master, Role apprentice)
    {
        MentorMessages.Tell(server, master, apprentice, eUpdateTaskIssue);
        MentorMessages.Tell(server, apprentice, master, eUpdateTaskIssue);
    }
}
