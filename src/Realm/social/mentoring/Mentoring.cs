/*
 * Forms, keeps and ends the bonds between masters and apprentices. Answer reads a client's request
 * and hands it on: Apply leaves a wish with the role that is asked, Decide accepts or refuses it,
 * and Join makes the bond. Part ends a bond, whether somebody leaves, graduates or is deleted. The
 * bond is stored on both sides, as the apprentice's Master and in the master's Apprentices, so
 * Join and Part change both before they tell anybody. Levels and limits are checked when a wish is
 * made and again when it is accepted.
 */
using static Rules.eMasterABaseOptType;

namespace Realm;

/// <summary>
/// Applications lie with the role that was asked, not with the applicant. To find those that a role
/// has sent, other roles must be searched, as Forget and TellOtherMasters do.
/// </summary>
[Saved("mentoring")]
sealed class MentorState
{
    /// <summary>The role's master; 0 for none.</summary>
    public uint Master { get; set; }
    /// <summary>
    /// The ids of this role's apprentices. Obstacle keeps their number within MostApprentices; Join
    /// adds without checking.
    /// </summary>
    public List<uint> Apprentices { get; } = [];
    /// <summary>The applications that this role has not answered yet. For each applicant they say whether he wants to learn from it or to teach
    /// it.</summary>
    public Dictionary<uint, eMasterABaseOptType> Applications { get; } = [];
    /// <summary>The lesson that the master has set; null for none.</summary>
    public Lesson? Lesson { get; set; }
}

/// <summary>Masters and apprentices. An apprentice finishes with honours when he reaches the level of a master.</summary>
static class Mentoring
{
    public const Result NotRelated = (Result)(-99992250);
    const Result HasMaster = (Result)(-99992251), HasEnoughApprentices = (Result)(-99992252), WrongLevels = (Result)(-99992253),
        NotApplied = (Result)(-99992254), TooManyApplications = (Result)(-99992255);
    const int MostApplications = 20, CandidatesOfPage = 9;
    const uint GraduationGift = 4000013;

    extension(Role role)
    {
        public MentorState Mentorship => role.State<MentorState>();
    }

    public static Role? MasterOf(this Server server, Role role) => role.Mentorship.Master == 0 ? null : server.Roles.Find(role.Mentorship.Master);
    public static List<Role> ApprenticesOf(this Server server, Role role) => server.RolesOf(role.Mentorship.Apprentices);

    /// <summary>
    /// Also called to send a player his lists again after others have changed them. Vain
    /// applications are dropped first, so that the lists no longer show them.
    /// </summary>
    [OnEnter]
    public static void Tell(Player player)
    {
        if (player.Resident is not null) return;
        ForgetVainApplications(player.Server, player.Role);
        player.Send(MentorMessages.Relations(player.Server, player.Role));
        RenewTitles(player.Server, player.Role);
    }

    [Answers(eC2GType.C2G_GCMasterARequest)]
    public static Result Answer(Player player, ref FrameReader r)
    {
        var operation = (eMasterABaseOptType)r.I32();
        string name = r.Text(Role.NameLength);
        byte page = r.U8();
        int goal = r.I32();
        // All four fields are read before this check, so a message that ended too early is refused
        // before any of them is used.
        if (r.Short) return Result.Invalid;
        var (server, me, other) = (player.Server, player.Role, player.Server.Roles.Find(name));
        // The order of the cases matters. Those above the null check work without another role, or
        // accept null as Search does; those below it rely on a role having been found. In the
        // cases that dissolve a bond, Part runs first, as its result is an argument of Leave.
        return operation switch
        {
            eApprenticelist or eRecruitlist => ListCandidates(player, operation, page),
            eApprentice_Name or eRecruit_Name => Search(player, operation, other),
            eApplyMasterTeach => Teaching.Tell(player),
            eGetMasterTeachAward => Teaching.Claim(player, goal),
            _ when other is null => Friendships.NoSuchPlayer,
            eApprentice or eRecruit => Apply(server, me, other, operation),
            eApprentice_Consent or eApprentic_Reject => Decide(server, me, other, eApprentice, operation == eApprentice_Consent),
            eRecruit_Consent or eRecruit_Reject => Decide(server, me, other, eRecruit, operation == eRecruit_Consent),
            eDeleMaster => Leave(server, me, other, Part(server, other, me)),
            eDeleProtege => Leave(server, me, other, Part(server, me, other)),
            eMasterRebellionList => ListFellows(player, other),
            eMasterTaskList => Lessons.Show(player, other),
            eTeacherGetTaskAward => Lessons.Claim(player, me, other),
            ePupilGetTaskAward => Lessons.Claim(player, other, me),
            _ => Result.Invalid,
        };
    }

    /// <summary>Applies to another role as its apprentice or as its master. The application waits if that role is offline, and is shown only once
    /// even if it is repeated. If the other role has applied for the same relation, this accepts its application.</summary>
    public static Result Apply(Server server, Role from, Role to, eMasterABaseOptType wish)
    {
        if (ObstacleTo(server, to, from, wish) is { } obstacle) return obstacle;
        if (to.Ignores(from)) return Friendships.IsIgnored;
        // Different wishes between the same two mean the same relation: if one asks to learn and
        // the other has already offered to teach, they agree. If both ask to learn, the wishes are
        // equal and nothing is accepted here.
        if (from.Mentorship.Applications.TryGetValue(to.Id, out var asked) && asked != wish) return Decide(server, from, to, asked, yes: true);
        var waiting = to.Mentorship.Applications;
        // Only the same wish counts as repeated. An applicant who changes his wish replaces the
        // earlier one, but must pass the limit and the pause like a new applicant.
        bool repeated = waiting.TryGetValue(from.Id, out var earlier) && earlier == wish;
        if (!repeated && waiting.Count >= MostApplications) return TooManyApplications;
        if (!repeated && !server.Asks.MayAsk(from, to)) return Result.AskedJustNow;
        waiting[from.Id] = wish;
        if (!repeated)
        {
            server.Asks.BeginPause(from, to);
            MentorMessages.Tell(server, to, from, wish);
        }
        server.Roles.PlayerOf(from.Id)?.Send(ScriptMessages.Notice("shitu_applied"));
        ResidentMentors.Consider(server, to, from, wish);
        return Result.Answered;
    }

    /// <summary>
    /// Settles an application that the asked role has received. The wish is the applicant's, so it
    /// decides which of the two becomes the master.
    /// </summary>
    public static Result Decide(Server server, Role asked, Role applicant, eMasterABaseOptType wish, bool yes)
    {
        // The wish must match as well as the applicant. Consent to an apprentice thus does not
        // accept somebody who has meanwhile offered to be the master instead.
        if (asked.Mentorship.Applications.GetValueOrDefault(applicant.Id) != wish) return NotApplied;
        var (master, apprentice) = wish == eApprentice ? (asked, applicant) : (applicant, asked);
        // Levels and bonds may have changed while the application waited. If something now stands
        // in the way, the application stays; a refusal needs no such check.
        if (yes && Obstacle(server, master, apprentice) is { } obstacle) return obstacle;
        asked.Mentorship.Applications.Remove(applicant.Id);
        server.Asks.NoteAnswer(applicant, asked, yes);
        if (yes) Join(server, master, apprentice);
        // An applicant who is online hears of a consent through Join, so only a refusal needs a
        // notice here.
        if (server.Roles.PlayerOf(applicant.Id) is not { } online)
            server.SendMail(applicant, "师徒回音", !yes ? $"{asked.Name}婉拒了你的请求。" : asked == master ? $"{asked.Name}已收你为徒。" : $"{asked.Name}已拜你为师。");
        else if (!yes) online.Send(ScriptMessages.Notice($"{asked.Name}婉拒了您的请求"));
        return Result.Answered;
    }

    /// <summary>
    /// Makes the bond without checking levels or limits; Decide does that beforehand.
    /// </summary>
    public static void Join(Server server, Role master, Role apprentice)
    {
        master.Mentorship.Apprentices.Add(apprentice.Id);
        master.Mentorship.Applications.Remove(apprentice.Id);
        apprentice.Mentorship.Master = master.Id;
        apprentice.Mentorship.Applications.Clear();
        Teaching.CountApprentice(master, apprentice);
        TellBoth(server, master, eRecruit_Consent, apprentice, eApprentice_Consent);
        // His applications to others still lie with them. Sending their lists again drops these,
        // because Obstacle now returns HasMaster, so his Master must be set before this. Those who
        // are offline lose them when they next enter.
        TellOtherMasters(server, apprentice);
        ResidentMentors.SetLesson(server, apprentice);
    }

    [OnLevelUp]
    public static void NoteLevel(Player player, int before)
    {
        var (server, apprentice) = (player.Server, player.Role);
        if (server.MasterOf(apprentice) is not { } master) return;
        // Only levels up to that of a master count for him. If that level were 60, a rise from 58
        // to 61 would count 2, and one from 60 to 61 nothing.
        Teaching.Count(master, TeachingGoal.Levels, Math.Max(Math.Min(player.Level, Band(server, 0)) - before, 0));
        MentorMessages.Tell(server, master, apprentice, eUpdateTaskIssue);
        // This waits until the present call is over: the apprentice may have risen by the last task of his lesson, which is counted only after the
        // task's reward was given.
        server.Timers.After(0, () => GraduateIfGrown(server, master, apprentice));
    }

    /// <summary>Whether the role has the level of a master.</summary>
    public static bool IsGrown(Server server, Role role) => role.Level >= Band(server, 0);

    public static void GraduateIfGrown(Server server, Role master, Role apprentice)
    {
        // The bond is checked again because this also runs from a timer, and the two may have
        // parted in the meantime.
        if (!IsGrown(server, apprentice) || apprentice.Mentorship.Master != master.Id) return;
        Teaching.Count(master, TeachingGoal.Graduates);
        // Part is called without Leave, so that the two get the graduation mail and not the one
        // about a broken bond.
        Part(server, master, apprentice);
        foreach (var role in (Role[])[master, apprentice])
            server.SendMail(role, "学成出师", $"{apprentice.Name}已在{master.Name}门下学成出师。一日为师，情谊长存，薄礼一份，请收下。", [new(GraduationGift)]);
    }

    [OnRoleDeleted]
    public static void Forget(Server server, Role role)
    {
        if (server.MasterOf(role) is { } master) Leave(server, role, master, Part(server, master, role));
        // The loop runs over a list of roles, apart from the list of ids from which Part removes
        // each apprentice.
        foreach (var apprentice in server.ApprenticesOf(role)) Leave(server, role, apprentice, Part(server, role, apprentice));
        // The filter itself removes the application. ToList completes this for all roles, online
        // or not, before the first list is sent again.
        foreach (var other in server.Roles.All.Where(other => other.Mentorship.Applications.Remove(role.Id)).ToList())
            if (server.Players.GetValueOrDefault(other.Id) is { } online) Tell(online);
    }

    /// <summary>
    /// Index 0 is the lowest level of a master, 1 the lowest and 2 the highest level at which an
    /// apprentice may be taken.
    /// </summary>
    static int Band(Server server, int index) => (int)server.Tables.Setting(MentoringRules.LevelsSetting, int.MaxValue, index);

    /// <summary>
    /// The full master is checked last, so this result means that all else is in order.
    /// ForgetVainApplications relies on it: it keeps such applications, as a place may become free.
    /// </summary>
    static Result? Obstacle(Server server, Role master, Role apprentice) =>
        master.Level < Band(server, 0) || apprentice.Level < Band(server, 1) || apprentice.Level > Band(server, 2) ? WrongLevels
        : apprentice.Mentorship.Master != 0 ? HasMaster
        : master.Mentorship.Apprentices.Count >= MentoringRules.MostApprentices ? HasEnoughApprentices
        : null;

    static Result? ObstacleTo(Server server, Role asked, Role applicant, eMasterABaseOptType wish) =>
        wish == eApprentice ? Obstacle(server, asked, applicant) : Obstacle(server, applicant, asked);

    /// <summary>Removes applications to which the role can no longer agree, because the one who would be the apprentice has outgrown that level or
    /// has a master by now.</summary>
    static void ForgetVainApplications(Server server, Role role)
    {
        var wishes = role.Mentorship.Applications;
        foreach (var applicant in server.RolesOf(wishes.Keys))
            if (ObstacleTo(server, role, applicant, wishes[applicant.Id]) is WrongLevels or HasMaster) wishes.Remove(applicant.Id);
    }

    /// <summary>Sends the other masters to whom the apprentice had applied their lists again, as he no longer waits for their answers.</summary>
    static void TellOtherMasters(Server server, Role apprentice)
    {
        foreach (var other in server.Players.Values.Where(one => one.Role.Mentorship.Applications.ContainsKey(apprentice.Id))) Tell(other);
    }

    /// <summary>
    /// Tells whether the two could form a bond now, with the other role as master or as apprentice.
    /// Masters without a free place are left out too.
    /// </summary>
    static bool Suits(Player player, Role other, bool asMaster) =>
        (asMaster ? Obstacle(player.Server, other, player.Role) : Obstacle(player.Server, player.Role, other)) is null;

    /// <summary>Sends a page of possible masters or apprentices who are online. Real players come first.</summary>
    static Result ListCandidates(Player player, eMasterABaseOptType operation, int page)
    {
        var server = player.Server;
        List<Role> all = [.. server.Players.Values.Concat(server.Residents.Online).Select(one => one.Role)
            .Where(role => Suits(player, role, asMaster: operation == eApprenticelist))];
        // Pages count from zero: page 2 skips 18 roles and shows up to nine. A page beyond the end
        // is sent empty.
        player.Send(MentorMessages.Candidates(server, player.Role, operation, [.. all.Skip(page * CandidatesOfPage).Take(CandidatesOfPage)]));
        if (operation == eRecruitlist) ResidentMentors.Approach(player, all);
        return Result.Answered;
    }

    /// <summary>
    /// A name that is unknown or does not suit gives an empty list, not an error.
    /// </summary>
    static Result Search(Player player, eMasterABaseOptType operation, Role? found)
    {
        List<Role> suiting = found is not null && Suits(player, found, asMaster: operation == eApprentice_Name) ? [found] : [];
        player.Send(MentorMessages.Candidates(player.Server, player.Role, operation, suiting));
        return Result.Answered;
    }

    static Result ListFellows(Player player, Role master)
    {
        if (player.Role.Mentorship.Master != master.Id) return NotRelated;
        player.Send(MentorMessages.Fellows(player.Server, master));
        return Result.Answered;
    }

    /// <summary>
    /// Ends the bond if it exists in this direction. The lesson is closed first, which pays out
    /// awards not yet taken; if it stayed, Lessons.Set would refuse the lesson of a next master.
    /// </summary>
    static Result Part(Server server, Role master, Role apprentice)
    {
        if (apprentice.Mentorship.Master != master.Id) return NotRelated;
        Lessons.Close(server, master, apprentice);
        master.Mentorship.Apprentices.Remove(apprentice.Id);
        apprentice.Mentorship.Master = 0;
        TellBoth(server, master, eDeleProtege_Consent, apprentice, eDeleMaster_Consent);
        return Result.Answered;
    }

    /// <summary>
    /// Takes the result of a Part that has already run, and sends the mail only if a bond was
    /// really ended.
    /// </summary>
    static Result Leave(Server server, Role leaver, Role other, Result result)
    {
        if (result == Result.Answered) server.SendMail(other, "师徒缘尽", $"{leaver.Name}已与你解除师徒关系。江湖路远，各自珍重。");
        return result;
    }

    /// <summary>
    /// Must run after the bond has changed, as messages, lists and titles are made from the present
    /// state. After Join the list of fellows includes the new apprentice; after Part the one who
    /// left is missing from it and is not sent it.
    /// </summary>
    static void TellBoth(Server server, Role master, eMasterABaseOptType toMaster, Role apprentice, eMasterABaseOptType toApprentice)
    {
        MentorMessages.Tell(server, master, apprentice, toMaster);
        MentorMessages.Tell(server, apprentice, master, toApprentice);
        foreach (var fellow in server.ApprenticesOf(master))
            server.Players.GetValueOrDefault(fellow.Id)?.Send(MentorMessages.Fellows(server, master));
        RenewTitles(server, master);
        RenewTitles(server, apprentice);
    }

    static void RenewTitles(Server server, Role role)
    {
        server.NameInTitle(role, NamingTitles.OfMaster, server.ApprenticesOf(role));
        server.NameInTitle(role, NamingTitles.OfApprentice, server.MasterOf(role) is { } master ? [master] : []);
    }
}
