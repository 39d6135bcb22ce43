namespace Realm;

/// <summary>Residents as masters and apprentices. They answer, teach and learn also outside of their hours.</summary>
static class ResidentMentors
{
    public const int SecondsPerTask = 120;
    const int Pause = 3, ApproachSeconds = 20, CheckSeconds = 10, LevelsPerLesson = 3;

    static readonly Counter approached = Counter.Daily("mentoring.approached");

    /// <summary>Nothing if the asked one is no resident.</summary>
    public static void Consider(Server server, Role asked, Role applicant, eMasterABaseOptType wish)
    {
        if (!IsResident(server, asked)) return;
        server.Timers.After(Pause, () =>
        {
            if (!Resident.IsSociableRole(asked) || Mentoring.Decide(server, asked, applicant, wish, yes: true) != Result.Answered)
                Mentoring.Decide(server, asked, applicant, wish, yes: false);
        });
    }

    /// <summary>When a master first looks for apprentices on a day, one asks him in turn.</summary>
    public static void Approach(Player master, List<Role> candidates)
    {
        var server = master.Server;
        if (candidates.FindLast(role => IsResident(server, role)) is { } one && master.Counters.Add(approached) == 1)
            server.Timers.After(ApproachSeconds, () => Mentoring.Apply(server, one, master.Role, eMasterABaseOptType.eApprentice));
    }

    /// <summary>If the master is a resident: the tasks take turns from day to day.</summary>
    public static void SetLesson(Server server, Role apprentice)
    {
        if (server.MasterOf(apprentice) is not { } master || !IsResident(server, master)) return;
        uint[] fitting = [.. Lessons.Choices(server).Where(task => task.Level <= apprentice.Level).Select(task => task.Id)];
        if (fitting.Length < MentoringRules.TasksOfSet) return;
        var days = Enumerable.Range(server.Today.DayNumber, MentoringRules.TasksOfSet);
        Lessons.Set(server, master, apprentice, [.. days.Select(day => fitting[day % fitting.Length])]);
    }

    /// <summary>A resident rises by each lesson, so that he finishes in a few days.</summary>
    public static void Improve(Server server, Role apprentice)
    {
        if (!IsResident(server, apprentice)) return;
        server.Residents.Wake(apprentice);
        server.Residents.RaiseLevel(apprentice, (int)apprentice.Level + LevelsPerLesson);
    }

    [OnEnter]
    public static void StartClock(Player player)
    {
        if (player.Resident is null) player.Every(CheckSeconds, () => Study(player.Server, player.Role));
    }

    static void Study(Server server, Role master)
    {
        foreach (var apprentice in server.ApprenticesOf(master).Where(role => IsResident(server, role)))
        {
            // The days raise a resident without any event while he is offline.
            Mentoring.GraduateIfGrown(server, master, apprentice);
            if (apprentice.Mentorship.Lesson is not { Reported: false }) continue;
            Learn(server, apprentice);
            Lessons.Report(server, master, apprentice);
        }
    }

    /// <summary>If the apprentice is a resident: he learns by the time alone, also while his master is away.</summary>
    public static void Learn(Server server, Role apprentice)
    {
        if (!IsResident(server, apprentice) || apprentice.Mentorship.Lesson is not { } lesson) return;
        foreach (var task in Lessons.TasksOf(server, lesson).Take((int)(((long)server.UnixTime - lesson.SetAt) / SecondsPerTask)))
            lesson.Progress[task.Id] = Lessons.NeedOf(task);
    }

    static bool IsResident(Server server, Role role) => server.Residents.All.Contains(role);
}
