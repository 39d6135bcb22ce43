/*
 * Plays deeds of other players against an open window and compares what it shows with what it
 * shows after being closed and opened again. The chapters prepare the players and hand Compare a
 * way to open the window and a list of named deeds. Compare takes a reading through Read before
 * and after the reopening, and files a complaint with the differences that Lacking finds. Deeds
 * build on one another within a list, so their order matters.
 */
using Qinglan;
using Realm;

namespace Showcase;

/// <summary>Open windows must show at once what other players do. So a window must look the same after it was closed and opened again.</summary>
static class ReopeningChapters
{
    /// <summary>
    /// MarksBelow compares node names with these exactly, so a new kind of mark must be added here
    /// to be noticed.
    /// </summary>
    static readonly string[] marks = ["tips", "notify", "offline", "hasNotify"];

    static FriendManager Friends => FriendManager.Instance;

    [Chapter]
    static void ReopeningTheContacts(Playing game)
    {
        game.Enter(new(Level: 40));
        Guest friend = game.Join(new(Name: "小李", Level: 20)), stranger = game.Join(new(Name: "路人甲", Level: 20));
        game.Befriend([friend.OnRealm.Role]);
        // Both have written once before the window is first opened, so the messages in the deeds
        // are not their first.
        friend.OnRealm.Whisper(game.OnRealm, "我到了");
        stranger.OnRealm.Whisper(game.OnRealm, "少侠留步");
        game.Wait(1);
        // Kept outside the deeds, as these run once for each of the four pages: the applicants are
        // 阿1 to 阿4, a new player each time.
        int newcomers = 0;
        (string, Action)[] deeds =
        [
            ("a friend writes", () => friend.OnRealm.Whisper(game.OnRealm, "在吗")),
            ("a stranger writes", () => stranger.OnRealm.Whisper(game.OnRealm, "在吗")),
            ("a friend leaves", friend.Leave),
            ("a stranger leaves", stranger.Leave),
            ("a friend comes", () => friend = game.Join(new(Name: "小李"))),
            ("a stranger comes", () => stranger = game.Join(new(Name: "路人甲"))),
            ("somebody applies", () => game.Join(new(Name: $"阿{++newcomers}", Level: 20)).Send(new RequestApplyMakeFriendByName(game.OnRealm.Role.Name))),
            ("a letter comes", () => game.Server.SendMail(game.OnRealm.Role, "城门告示", "今夜宵禁取消。")),
            ("a day begins", () => game.Skip(TimeSpan.FromDays(1))),
        ];
        foreach (string page in (string[])["tab/tab1", "btn_mySpace", "btn_haoYou", "tab/tab4"])
            Compare(game, page, "ui_email", () =>
            {
                game.Tap("bottom/friend");
                // The two btn_ pages lie within the second tab, which must be opened first.
                if (page.StartsWith("btn")) game.Tap("tab/tab2");
                game.Tap(page).Wait(0.5f);
                // Being part of the opening, this check runs at the first look and again after
                // each deed. It holds the client's idea of who is online against the server's,
                // which a mere comparison of two looks could not do if both were equally outdated.
                foreach (var contact in (ContactVo[])[.. Friends.MyFriendList, .. Friends.MyRecentChatList, .. Friends.MyChatList])
                    game.Check(contact.IsOnline == game.Server.Players.ContainsKey((uint)contact.RoleId), $"{contact.Name} is shown as he is");
            }, deeds);
        // Compare has closed the windows by now, so the rise happens unseen and the chat list must
        // have the new level once the contacts are opened.
        PreparedRole.RaiseLevel(friend.OnRealm, 25);
        game.Tap("bottom/friend").Await(() => Friends.MyChatList.Find(one => one.Name == "小李") is { Level: 25 });
    }

    [Chapter]
    static void ReopeningTheRedPackets(Playing game)
    {
        game.Enter(new(Level: 40));
        var giver = game.Join(new(Name: "小李", Level: 40, Diamonds: 1000));
        // The second deed does nothing itself but waits until the last packet of the server's list
        // is empty. It therefore has to follow the giving.
        Compare(game, "the world's", RedPapperManager.Window, () => game.Tap("hongbao").See("list/grid/0"),
        [
            ("a packet is given", () => giver.Send(new GCAskActiveRedPacket(eRed_Papper_Type.eType_World, 20, 100, "同喜"))),
            ("it is emptied", () => game.Await(() => game.Server.State<RedPackets>().All[^1].IsEmpty, patience: 90)),
        ]);
    }

    [Chapter]
    static void ReopeningTheGuild(Playing game)
    {
        game.Enter(new(Level: 40, Gold: 200000, With: PreparedGuild.Lead));
        var mate = game.Join(new(Name: "小李", Level: 40, Gold: 200000, With: PreparedGuild.Join));
        // Puts all residents into a guild, as those without one might apply between the two looks at the window.
        var other = game.Server.Guilds.All.First(game.Server.Guilds.IsLedByResident);
        foreach (var role in game.Server.Residents.All.Where(role => role.Looks.Guild == 0)) game.Server.Guilds.Admit(other, role);
        (string, Action)[] deeds =
        [
            ("a member leaves the game", mate.Leave),
            ("he comes back", () => mate = game.Join(new(Name: "小李"))),
            ("he donates", () => game.Check(GuildTreasury.Donate(mate.OnRealm, 1, 0) == Result.Answered)),
            ("he leaves the guild", () => mate.Send(new GCAskGuildQuit())),
            ("he applies", () => mate.Send(new GCAskJionGuild(game.OnRealm.Guild!.Id))),
            ("he is admitted", () => game.Server.Guilds.Admit(game.OnRealm.Guild!, mate.OnRealm.Role)),
        ];
        // The whole list runs for each tab. Its last deed admits the mate whom an earlier one took
        // out of the guild, so he is a member again when the next tab begins.
        for (int tab = 1; tab <= 6; tab++) Compare(game, $"tabs/tab{tab}", "ui_guild", () => game.TapFunction("guild").Tap($"tabs/tab{tab}"), deeds);
    }

    [Chapter]
    static void ReopeningTheApprentices(Playing game)
    {
        game.Enter(new(Level: 40));
        var pupil = game.Join(new(Name: "小李", Level: 20));
        var (server, me, his) = (game.Server, game.OnRealm.Role, pupil.OnRealm.Role);
        // Opening the page taps the head in the first row, so there must be an apprentice before
        // the first look. After 小李 leaves in the last deed, 阿乙 still provides that row.
        Mentoring.Join(server, me, his);
        Compare(game, "the master's page", "ui_email", () => game.Tap("bottom/friend").Tap("tab/tab3").Tap("list/0/head"),
        [
            ("an apprentice rises", () => PreparedRole.RaiseLevel(pupil.OnRealm, 21)),
            ("another one joins", () => Mentoring.Join(server, me, game.Join(new(Name: "阿乙", Level: 15)).OnRealm.Role)),
            ("one has his lesson", () => Lessons.Set(server, me, his, [.. Lessons.Choices(server).Take(MentoringRules.TasksOfSet).Select(task => task.Id)])),
            ("he reports", () =>
            {
                // Fills in the progress that the tasks need instead of playing them, so that the
                // report is accepted. The lesson exists only because the deed before has set it.
                foreach (var task in Lessons.TasksOf(server, his.Mentorship.Lesson!)) his.Mentorship.Lesson!.Progress[task.Id] = Lessons.NeedOf(task);
                game.Check(Lessons.Report(server, me, his) == Result.Answered);
            }),
            ("he leaves", () => pupil.Send(new GSMasterARequest(eMasterABaseOptType.eDeleMaster, me.Name))),
        ]);
    }

    [Chapter]
    static void ReopeningTheMaster(Playing game)
    {
        game.Enter(new(Level: 20));
        var master = game.Join(new(Name: "小李", Level: 40));
        var (server, me, his) = (game.Server, game.OnRealm.Role, master.OnRealm.Role);
        // Starts without a master, so the first deed turns the page from empty to filled. The
        // master is the first of the two roles given to Mentoring.Join, which is why they are
        // swapped against the chapter before.
        Compare(game, "the apprentice's page", "ui_email", () => game.Tap("bottom/friend").Tap("tab/tab3"),
        [
            ("a master is found", () => Mentoring.Join(server, his, me)),
            ("he rises", () => PreparedRole.RaiseLevel(master.OnRealm, 41)),
            ("he sets a lesson", () => Lessons.Set(server, his, me, [.. Lessons.Choices(server).Take(MentoringRules.TasksOfSet).Select(task => task.Id)])),
            ("he takes another", () => Mentoring.Join(server, his, game.Join(new(Name: "阿乙", Level: 15)).OnRealm.Role)),
            ("he leaves", () => master.Send(new GSMasterARequest(eMasterABaseOptType.eDeleProtege, me.Name))),
        ]);
    }

    [Chapter]
    static void ReopeningTheTeam(Playing game)
    {
        // The player needs a team of his own first, since a later deed admits the mate through it.
        game.Enter(new(Level: 30)).Tap("table/Table1").Tap("创建").Await(TeamManager.Instance.BSelfLeader).CloseWindows();
        var mate = game.Join(new(Name: "小李", Level: 30));
        game.Befriend([mate.OnRealm.Role]);
        (string, Action)[] deeds =
        [
            ("a friend leaves the game", mate.Leave),
            ("he comes back", () => mate = game.Join(new(Name: "小李"))),
            ("he applies", () => mate.Send(new GCTeamApplyReq(game.OnRealm.Role.Id, 0, 0, 0))),
            ("he is admitted", () => game.OnRealm.Team!.Admit(mate.OnRealm)),
            ("he rises", () => PreparedRole.RaiseLevel(mate.OnRealm, (int)mate.OnRealm.Level + 1)),
            ("he leaves the team", () => mate.Send(new GCTeamQuitTeamReq())),
        ];
        // The row of a player who joins a team stays until the list is opened again, so that no tap hits the next row by accident.
        game.Complaints.Allow("After he applies, btn_friend shows");
        // The friends are listed in another window than the team, so the window to read differs
        // from the page to tap. The deeds run for both, and the rise is relative to the mate's
        // present level, so that it changes something the second time too.
        foreach (string page in (string[])["ui_team", "btn_friend"])
            Compare(game, page, page == "ui_team" ? page : "ui_inviteTeam", () =>
            {
                if (page == "ui_team") game.Tap("table/Table1").See(page);
                else game.Tap("邀请").Tap(page);
            }, deeds);
    }

    /// <summary>
    /// Opens the window once, then for each deed acts, reads, reopens and reads again. The reopened
    /// window stays open for the next deed, so that one is seen live as well. Hence open must work
    /// with all windows closed and end with the named one showing. A difference is only noted, and
    /// the remaining deeds still run.
    /// </summary>
    static void Compare(Playing game, string page, string window, Action open, (string What, Action Do)[] deeds)
    {
        open();
        foreach (var (what, act) in deeds)
        {
            act();
            game.Wait(1.5f);
            string[] before = Read(window);
            game.CloseWindows();
            open();
            game.Wait(0.5f);
            string[] after = Read(window);
            // ReopeningTheTeam allows one complaint by the opening words of this message, so a
            // change to the wording, the deed or the page name must be made there too.
            if (!before.SequenceEqual(after))
                game.Complaints.Add($"After {what}, {page} shows [{Lacking(before, after)}], and once reopened [{Lacking(after, before)}]");
        }
        game.CloseWindows();
    }

    /// <summary>
    /// Removes one occurrence for each known text, so repeated texts count: [a, a, b] against [a]
    /// leaves "a|b". Texts that only the known list has are ignored, which is why Compare asks in
    /// both directions.
    /// </summary>
    static string Lacking(string[] all, string[] known)
    {
        var rest = all.ToList();
        foreach (string text in known) rest.Remove(text);
        return string.Join('|', rest);
    }

    /// <summary>The texts of the window, and the names of rows with a visible mark. Both are sorted, since the order of rows may change.</summary>
    static string[] Read(string window)
    {
        // A deed that closes the window ends the chapter here, rather than passing as an empty
        // reading.
        var top = Playing.Find(window) ?? throw new Trouble($"The window {window} has closed.");
        return [.. LookCheck.TextsOf(top).Concat(MarksBelow(top)).Order()];
    }

    /// <summary>
    /// Skips hidden branches whole, and does not look below a mark. A mark is named after the first
    /// label with text under its parent, so a visible tips beside 小李 gives "tips of 小李"; without
    /// such a label the parent's node name serves.
    /// </summary>
    static IEnumerable<string> MarksBelow(Node node) => !node.ActiveInTree ? []
        : marks.Contains(node.Name) ? [$"{node.Name} of {node.Parent!.All<Label>().FirstOrDefault(label => label.Text != "")?.Text ?? node.Parent.Name}"]
        : node.ChildList.SelectMany(MarksBelow);
}
