namespace Realm;

/// <summary>What residents do as masters and apprentices. They also answer, teach and learn outside of the hours in which they are online.</summary>
static class ResidentMentors
{
    public const int SecondsPerTask = 120;
    const int Pause = 3, ApproachSeconds = 20, CheckSeconds = 10, LevelsPerLesson = 3;

    static readonly Counter approached = Counter.Daily("mentoring.approached");

    /// <summary>Lets a resident decide on an application. Nothing happens if the role that was asked is not a resident.</summary>
    public static void Consider(Server server, Role asked, Role applicant, eMasterABaseOptType wish)
    {
        if (!IsResident(server, asked)) return;
        server.Timers.After(Pause, () =>
        {
            if (!Resident.IsSociableRole(asked) || Mentoring.Decide(server, asked, applicant, wish, yes: true) != Result.Answered)
                Mentoring.Decide(server, asked, applicant, wish, yes: false);
        });
    }

    /// <summary>When a master looks for apprentices for the first time on a day, one resident applies to him in turn.</summary>
    public static void Approach(Player master, List<Role> candidates)
    {
        var server = master.Server;
        if (candidates.FindLast(role => IsResident(server, role)) is { } one && master.Counters.Add(approached) == 1)
            server.Timers.After(ApproachSeconds, () => Mentoring.Apply(server, one, master.Role, eMasterABaseOptType.eApprentice));
    }

    /// <summary>Sets an apprentice's lesson if his master is a resident. The tasks alternate from day to day.</summary>
    public static void SetLesson(Server server, Role apprentice)
    {
        if (server.MasterOf(apprentice) is not { } master || !IsResident(server, master)) return;
        uint[] fitting = [.. Lessons.Choices(server).Where(task => task.Level <= apprentice.Level).Select(task => task.Id)];
        if (fitting.Length < MentoringRules.TasksOfSet) return;
        var days = Enumerable.Range(server.Today.DayNumber, MentoringRules.TasksOfSet);
        Lessons.Set(server, master, apprentice, [.. days.Select(day => fitting[day % fitting.Length])]);
    }

    /// <summary>Raises an apprentice by a few levels after a lesson if he is a resident, so that he finishes within a few days.</summary>
    public static void Improve(Server server, Role apprentice)
    {
        if (!IsResident(server, apprentice)) return;
        server.Residents.Wake(apprentice);
        server.Residents.RaiseLevel(apprentice, (int)apprentice.Level + LevelsPerLesson);
    }

    /// <summary>Whether a resident who has finished as an apprentice may make room for a newcomer. Otherwise, nobody would be left to teach in the end.
    /// He stays if a player could miss him, or waits for his answer. He also stays if he has applied to a guild, which may have paid for the call for
    /// members.</summary>
    public static bool MayLeave(Server server, Role role) =>
        role.Level > role.State<ResidentLife>().LastLevel && Mentoring.IsGrown(server, role) && role.States.Unreadable.Count == 0
        && role.Mentorship is { Master: 0, Apprentices.Count: 0, Applications.Count: 0 } && role.Contacts.Applicants.Count == 0
        && role.Looks is { Guild: 0, Spouse: 0 } && !server.Guilds.All.Exists(guild => guild.Applicants.Contains(role.Id))
        && Ladder.Of(server).RankOf(role) == 0 && !role.Contacts.Friends.Keys.Any(friend => friend < ResidentSeeds.FirstId);

    [OnEnter]
    public static void StartClock(Player player)
    {
        if (player.Resident is null) player.Every(CheckSeconds, () => Study(player.Server, player.Role));
    }

    static void Study(Server server, Role master)
    {
        foreach (var apprentice in server.ApprenticesOf(master).Where(role => IsResident(server, role)))
        {
            // A resident can have reached the final level while he was offline, which raises no event. So his level is checked here.
            Mentoring.GraduateIfGrown(server, master, apprentice);
            if (apprentice.Mentorship.Lesson is not { Reported: false }) continue;
            Learn(server, apprentice);
            Lessons.Report(server, master, apprentice);
        }
    }

    /// <summary>Lets an apprentice who is a resident do his lesson. He finishes a task every few minutes, even while his master is away.</summary>
    public static void Learn(Server server, Role apprentice)
    {
        if (!IsResident(server, apprentice) || apprentice.Mentorship.Lesson is not { } lesson) return;
        foreach (var task in Lessons.TasksOf(server, lesson).Take((int)(((long)server.UnixTime - lesson.SetAt) / SecondsPerTask)))
            lesson.Progress[task.Id] = Lessons.NeedOf(task);
    }

    static bool IsResident(Server server, Role role) => server.Residents.All.Contains(role);
}
