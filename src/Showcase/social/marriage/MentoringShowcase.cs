/*
 * Plays the bond between master and apprentice from both sides, mixing taps in the client's
 * windows with direct calls to the realm. Each scenario enters the world with a role whose level
 * decides whether it can learn or teach, then brings the other side in as a resident or a guest.
 * Results are checked in the client's `Masters` and in the realm's roles, often with `Await`,
 * because the client learns of a change only after the realm has made it. Scenarios that restart
 * or log in again must call `OpenMentoring` once more before they tap in its windows.
 */
using Qinglan;
using Realm;
using static Rules.eMasterABaseOptType;

namespace Showcase;

static class MentoringShowcase
{
    static JiangHuManager Masters => JiangHuManager.Instance;

    [Sample("ui_email")]
    static void AsApprentice(Playing game)
    {
        game.Enter(new(Level: 20));
        // The master is passed before the apprentice, so the player is taught here. `AsMaster`
        // passes him first instead.
        Mentoring.Join(game.Server, game.Server.Residents.Pick(1, level: 50)[0].Role, game.OnRealm.Role);
        game.OpenMentoring().Tap("btn_task");
    }

    [Sample("ui_email")]
    static void AsMaster(Playing game)
    {
        game.Enter(new(Level: 40));
        foreach (var one in game.Server.Residents.Pick(2, level: 22)) Mentoring.Join(game.Server, game.OnRealm.Role, one.Role);
        game.OpenMentoring().Tap("list/0/head").Tap("btn_task");
    }

    [Chapter]
    static void LearningFromAMaster(Playing game)
    {
        game.Enter(new(Level: 15)).OpenMentoring().Picture("has no master").Tap("btn_baishi").Read("找师父").Picture("looks for a master");
        // The first row must now show index 3, the fourth master, so the button moves the list on
        // by three entries.
        game.Tap("Btn_ChangeTeacher").Check(game.TextOf("grid/0/name") == Masters.masterVoList[3].MasterName);
        // An empty search only asks for input. A name that nobody has gives the other message, so
        // the two cases are told apart.
        game.Tap("btn_search").Read("请输入内容").Type("search/Input", "无此人").Press(Key.Enter).Read("没有搜索到拜师的对象");
        var master = game.Server.Residents.Pick(1, level: 50)[0].Role;
        game.Type("search/Input", master.Name).Tap("btn_search").Tap("grid/0/btn_operate").Await(() => Masters.TeacherNumber == 1);
        game.Read($"{master.Name}的徒弟").Tap("teacherList/btn_close").Wait(12).Tap("hasteacher/head").Picture("has found a master");

        game.Tap("btn_task").Tap("Btn_report").Read("三项功课都完成后才能汇报").Picture("has three tasks").Tap("0/btn_Go").See("ui_active");
        // The needed counts are entered directly instead of played. As the report comes after the
        // restart below, it also proves that the progress was kept.
        foreach (var task in Lessons.TasksOf(game.Server, game.OnRealm.Role.Mentorship.Lesson!))
            game.Count(task.Count, Lessons.NeedOf(task));
        game.Restart().OpenMentoring().Tap("btn_task").Tap("Btn_report").Read("已向师父汇报").Picture("has reported");
        long gold = game.OnRealm.Role.Owns(eGoldType.gold);
        // The button must be dead after the first claim, so that the reward can't be taken twice.
        game.Tap("pupilAward").Read("奖励领取成功").Check(game.OnRealm.Role.Owns(eGoldType.gold) > gold && !Playing.CanTap(game.See("pupilAward")));
        game.Tap("PrivateChat").Await(() => FriendManager.Instance.SelectWhisper?.Name == master.Name).Tap("ui_email/btn_close");

        // The three finished tasks are checked before the day changes. Otherwise the zero awaited
        // next would not prove that a new lesson has replaced the reported one.
        game.OpenMentoring().Tap("btn_task").Check(Masters.masterDoneNumber == 3).SkipTo("2027-01-02 09:00");
        game.Await(() => game.OnRealm.Role.Mentorship.Lesson is { Reported: false } && Masters is { acceptTaskCount: 3, masterDoneNumber: 0 });
        // With the experience of the last task, the apprentice's level becomes too high for a master before he could report. The reward comes by
        // mail.
        foreach (var task in Lessons.TasksOf(game.Server, game.OnRealm.Role.Mentorship.Lesson!)) game.Count(task.Count, Lessons.NeedOf(task));
        game.RiseTo(30).Await(() => game.OnRealm.Role.State<Mailbox>().Mails.Exists(mail => mail.Title == "师门功课奖励"));
        // Outgrowing the master also ends the bond: the task window closes, no teacher is counted
        // and the apprentice's title is gone.
        game.Gone("shituTask").Check(Masters.TeacherNumber == 0 && !game.OnRealm.Role.HasTitle(NamingTitles.OfApprentice));
    }

    [Chapter]
    static void TeachingAnApprentice(Playing game)
    {
        game.Enter(new(Level: 40)).OpenMentoring().Tap("btn_shoutu").Read("收徒弟");
        var pupil = game.Server.Residents.Pick(1, level: 14)[0].Role;
        game.Type("search/Input", pupil.Name).Tap("btn_search").Tap("grid/0/btn_operate").Await(() => Masters.PupilNumber == 1);
        // The second apprentice comes the other way round: he asks, and the player's confirmation
        // takes the number from 1 to 2 and leaves no application open.
        game.Tap("teacherList/btn_close").Wait(18).Read("想拜您为师").Confirm();
        game.Await(() => Masters is { PupilNumber: 2, HasApplications: false }).Wait(12);
        // Only one task is chosen at this point, so it can't be issued yet.
        game.Tap("list/0/head").Picture("has two apprentices").Tap("btn_task").Tap("grid/0/bg").Tap("Btn_issue").Read("请选满3个任务");
        // Tasks 0, 2 and 6 fill the set, so task 1 is refused as a fourth. Issuing then fails
        // because of the apprentice's level.
        game.Tap("grid/2/bg").Tap("grid/6/bg").Tap("grid/1/bg").Read("最多只能选择3个任务").Tap("Btn_issue").Read("徒弟的等级还做不了");
        // A second tap on task 6 takes it out and makes room for task 1. The set 0, 2, 1 is
        // accepted, so task 6 was the one above the apprentice's level.
        game.Tap("grid/6/bg").Tap("grid/1/bg").Tap("Btn_issue").Read("功课已布置").Picture("has set three tasks");
        // The skipped time covers three tasks at a resident's pace, so that he can finish the
        // whole set.
        game.Tap("masterAward").Read("徒弟汇报功课后才能领取").Restart().Skip(TimeSpan.FromSeconds(3 * ResidentMentors.SecondsPerTask));

        game.Await(() => Masters.PupilVoList[0].u8RenWuState == 2, patience: 30).OpenMentoring().Tap("list/0/head").Tap("btn_task");
        game.Tap("masterAward").Read("已领取师父的奖励").Await(() => Masters.PupilVoList[0].un32Level > pupil.Level);
        game.Tap("Toggle/result").Read("20/200").Tap("grid/0/btn_draw").See("grid/0/normal");
        game.Picture("claims a goal of teaching").Tap("shituTask/btn_close").Tap("list/1/head").Tap("btn_relieve").Read(Masters.PupilVoList[1].MasterName);
        // The name is kept because the list changes while the question is open.
        string dismissed = Masters.PupilVoList[1].MasterName;
        // Another apprentice joins before the player confirms. The number goes from 2 to 3 and
        // back to 2, and the one named in the question must go, whatever place he has in the list
        // by then.
        Mentoring.Join(game.Server, game.OnRealm.Role, game.Server.Residents.Pick(1, level: 14)[0].Role);
        game.Await(() => Masters.PupilNumber == 3).Confirm();
        game.Await(() => Masters.PupilNumber == 2).Check(!Masters.PupilVoList.Exists(one => one.MasterName == dismissed));
        game.Tap("hunyin").Picture("turns to marriage").Restart().Check(Masters.PupilNumber == 2);

        // The apprentice does his tasks while the master is away, and the master's award comes by mail.
        var (server, last) = (game.Server, game.Server.ApprenticesOf(game.OnRealm.Role)[^1]);
        // A set with a task above the apprentice's level is refused, as seen in the window before,
        // so such tasks are left out.
        var tasks = Lessons.Choices(server).Where(task => task.Level <= last.Level).Take(MentoringRules.TasksOfSet).Select(task => task.Id);
        game.Check(Lessons.Set(server, game.OnRealm.Role, last, [.. tasks]) == Result.Answered);
        game.Restart($"{server.Clock.AddDays(1):yyyy-MM-dd HH:mm}");
        game.Await(() => game.OnRealm.Role.State<Mailbox>().Mails.Exists(mail => mail.Title == "师门功课奖励"));
    }

    /// <summary>An application stays open until it is answered, and only the player who was asked can accept it.</summary>
    [Chapter]
    static void AnsweringApplications(Playing game)
    {
        game.Enter(new(Level: 40));
        Guest[] young = [.. from name in (string[])["阿甲", "阿乙"] select game.Join(new(Name: name, Level: 15, Items: [(Rules.RenamingRules.Card, 1)]))];
        game.OpenMentoring().Tap("btn_ApplyList").Read("暂时没有人申请").Tap("shieldSelect");
        foreach (var one in young) one.Send(new GSMasterARequest(eApprentice, "青岚"));
        game.Wait(1).Gone("btn_sure").Check(Masters.ApplyVoList.Count == 2);
        // The applicant tries to consent to his own application in the player's place, and must be
        // turned down.
        game.Check(young[0].Send(new GSMasterARequest(eRecruit_Consent, "青岚")) != Result.Answered);
        game.Relogin().OpenMentoring();
        // The applicant uses his card to change his name while his application is open. The
        // application must still lead to him under the new name.
        young[1].Send(new C2S_470 { name = "阿丁" });
        // Once the first row is rejected, the next applicant moves up to index 0. The second tap
        // must therefore accept 阿丁 and leave the first without a master.
        game.Tap("btn_ApplyList").Picture("finds two applications").Tap("grid/0/reject").TapBlindly("grid/0/agree");
        game.Await(() => Masters.PupilVoList is [{ MasterName: "阿丁" }]).Check(young[0].OnRealm.Role.Mentorship.Master == 0);
        young[1].Send(new GSMasterARequest(eDeleMaster, "青岚"));
        game.Await(() => Masters.PupilNumber == 0).Check(!game.OnRealm.Role.HasTitle(NamingTitles.OfMaster));

        // The master and the apprentice have both applied to each other.
        game.Tap("shieldSelect").Tap("pupilApplyList/btn_close").Join(new(Name: "阿丙", Level: 15)).Send(new GSMasterARequest(eApprentice, "青岚"));
        // 阿丙 sends no further answer: his open application already counts as his consent.
        game.Tap("btn_shoutu").Type("search/Input", "阿丙").Tap("btn_search").Tap("grid/0/btn_operate").Await(() => Masters.PupilNumber == 1);

        // An applicant is accepted by another master while the player looks at the list, and his row disappears.
        Guest[] waiting = [.. from name in (string[])["阿己", "阿庚"] select game.Join(new(Name: name, Level: 15))];
        // Both apply while the player is logged out, so the mark on the button must come from what
        // the realm has kept for him.
        game.Relogin(() => Array.ForEach(waiting, static one => one.Send(new GSMasterARequest(eApprentice, "青岚"))));
        game.OpenMentoring().Check(Playing.Find("btn_ApplyList/tips") is not null).Tap("btn_ApplyList").Read("阿己");
        Mentoring.Join(game.Server, game.Server.Residents.Pick(1, level: 50)[0].Role, waiting[0].OnRealm.Role);
        // With 阿己 gone, index 0 is 阿庚. Together with 阿丙 he makes two apprentices.
        game.Await(() => !Playing.Shows("阿己")).Tap("grid/0/agree").Await(() => Masters is { PupilNumber: 2, HasApplications: false });

        // The application of a player whose level has become too high for a master is removed.
        var late = game.Join(new(Name: "阿戊", Level: 15));
        late.Send(new GSMasterARequest(eApprentice, "青岚"));
        // The application must have arrived first, or the empty list at the end would prove
        // nothing.
        game.Await(() => Masters.ApplyVoList.Count == 1);
        late.OnRealm.Role.Level = 40;
        game.Relogin().Check(Masters.ApplyVoList is []);
    }

    /// <summary>For each task that a master can set, the button leads to the place where the task is done, already on the first day of a
    /// world.</summary>
    [Chapter]
    static void FollowingEachLesson(Playing game)
    {
        var master = game.Enter(new(Level: 20)).Join(new(Name: "阿甲", Level: 40)).OnRealm.Role;
        var server = game.Server;
        Mentoring.Join(server, master, game.OnRealm.Role);
        // Tasks that count the same deed lead to the same place, so one of each is enough.
        foreach (var task in Lessons.Choices(server).DistinctBy(static task => task.Count).ToList())
        {
            // The lesson is written straight into the role, past the checks on level and number of
            // tasks. With a single task, row 0 is surely the one under test.
            game.OnRealm.Role.Mentorship.Lesson = new() { Progress = { [task.Id] = 0 }, Day = server.Today, SetAt = server.UnixTime };
            game.OpenMentoring().Tap("btn_task").Tap("0/btn_Go").Wait(0.3f);
            // What is open and held now is the baseline. The task counts as begun only when a
            // window outside this list opens or another task is held.
            var (windows, tasks) = (Playing.OpenWindows.ToArray(), game.OnRealm.Tasks.State.Held.Count);
            // There are three cases: a window with a button for matching is used directly, one
            // without it is closed and the activity joined by other means, and without that window
            // the button must have led past the general list of activities.
            if (Playing.Find($"{DuorenActiveManager.Window}/btn_matching") is { } begin) game.Tap(begin);
            else if (Playing.Find(DuorenActiveManager.Window) is not null) game.Press(Key.Escape).Join(task.Count);
            else game.Check(windows[^1] != ActivitysManager.Window, $"task {task.Id} leads on");
            game.Await(() => game.OnRealm.Tasks.State.Held.Count > tasks || Playing.OpenWindows.Except(windows).Any(), 40, $"the beginning of task {task.Id}");
            // A new login keeps windows and walks of this task from counting for the next one.
            game.Relogin();
        }
    }

    /// <summary>A resident who has finished as an apprentice makes room for a newcomer while he is offline, unless he is a player's friend or has
    /// applied to a guild.</summary>
    [Chapter]
    static void TeachingForMonths(Playing game)
    {
        var residents = game.Enter(new(Level: 40)).Server.Residents;
        // The total is noted before anyone is replaced, as each resident who goes must be followed
        // by exactly one newcomer.
        var (count, taught) = (residents.All.Count, residents.All.Where(role => role is { Level: < 20, Looks.Guild: 0 }).Take(3).ToArray());
        foreach (var role in taught) residents.RaiseLevel(role, 30);
        game.Befriend([taught[0]]);
        PreparedGuild.Lead(game.OnRealm);
        game.OnRealm.Guild!.Applicants.Add(taught[2].Id);
        foreach (var role in taught) residents.PlayerOf(role.Id)?.Leave();
        game.Wait(61).Check(residents.All.Count == count);
        // The first stays as a friend and the third as an applicant to the guild. Only the second,
        // who has no such tie, is replaced.
        game.Check(taught.Select(residents.All.Contains).SequenceEqual([true, false, true]));
        game.Restart().Check(game.Server.Residents.All.Count == count && game.Server.Roles.Find(taught[1].Id) is null);
    }

    /// <summary>The apprentice's role is deleted. He is removed as apprentice, spouse and friend, and the master's unclaimed award comes by mail. The
    /// guild that he has led goes to the master and not to a resident.</summary>
    [Chapter]
    static void LosingAnApprentice(Playing game)
    {
        game.Enter(new(Level: 40));
        var guest = game.Join(new(Name: "阿甲", Sex: 1, Level: 20));
        var (server, master, pupil) = (game.Server, game.OnRealm.Role, guest.OnRealm.Role);
        Mentoring.Join(server, master, pupil);
        Marriages.Join(server, master, pupil);
        TaskRow[] tasks = [.. Lessons.Choices(server).Take(MentoringRules.TasksOfSet)];
        // The deed is done before the lesson is set, so its progress must start at 1 and not at 0.
        Realm.Events.Finish(guest.OnRealm, Deed.Activity, tasks[0].Count);
        Lessons.Set(server, master, pupil, [.. tasks.Select(task => task.Id)]);
        game.Check(pupil.Mentorship.Lesson!.Progress[tasks[0].Id] == 1, "what he did before counts");
        // A reported lesson whose award the master has not claimed is what the mail must make up
        // for.
        pupil.Mentorship.Lesson!.Reported = true;
        PreparedGuild.Lead(guest.OnRealm);
        var guild = guest.OnRealm.Guild!;
        server.Guilds.Admit(guild, master);
        // The resident gets a higher office than the master, so the lead can't pass to the master
        // by rank alone.
        server.Guilds.Admit(guild, server.Residents.All.First(static role => role.Looks.Guild == 0), Office.Deputy);
        // This puts the apprentice among the recent contacts, where the later role of the same
        // name must replace him.
        Chat.Whisper(guest.OnRealm, game.OnRealm, "师父安好");
        game.Befriend([pupil]).Check(Masters.PupilNumber == 1);
        var applicant = game.Join(new(Name: "阿乙", Level: 20)).OnRealm.Role;
        Mentoring.Apply(server, applicant, master, eApprentice);

        guest.Leave();
        foreach (var role in (Realm.Role[])[pupil, applicant]) Realm.Events.RoleDeleted(server, role);
        // The role must leave its account as well, so that joining under this name later makes a
        // new role instead of bringing the old one back.
        server.Accounts.All.ForEach(account => account.Roles.Remove(pupil));
        game.Await(() => Masters.PupilNumber == 0 && MarryManager.Instance.currMarryInfo.RoleId == 0);
        game.Check(FriendManager.Instance.MyFriendList is [] && master.State<Mailbox>().Mails.Any(mail => mail.Title == "师门功课奖励"));
        game.Check(guild.LeaderId == master.Id && master.Mentorship.Applications.Count == 0);
        game.Check(new[] { "师徒缘尽", "红线已断" }.All(title => master.State<Mailbox>().Mails.Exists(mail => mail.Title == title)));

        // A new role gets the name, and takes the place of the deleted one among the recent contacts.
        var namesake = game.Join(new(Name: "阿甲", Level: 20));
        Chat.Whisper(namesake.OnRealm, game.OnRealm, "初次见面");
        // The pattern allows exactly one contact, so an entry left over from the deleted role
        // fails it, as does the old id under the same name.
        game.Await(() => FriendManager.Instance.MyRecentChatList is [{ RoleId: var id }] && id == (int)namesake.Id);
    }

    /// <summary>
    /// The way starts at the bottom bar, so a window that covers it has to be closed first.
    /// </summary>
    static Playing OpenMentoring(this Playing game) => game.Tap("bottom/friend").Tap("tab/tab3").Wait(0.3f);
}
