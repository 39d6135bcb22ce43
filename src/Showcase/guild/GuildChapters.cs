/*
 * Plays through the life of a guild: joining, founding, ruling, building, the warehouse, tasks,
 * the beast, the shared activities and crafts. The chapters act through the client's windows and
 * check GuildManager and the texts on screen against the guild on the realm. Some change the realm
 * directly while a window is open, to see that the client notices stale data and does not act on
 * it. Inspect and Cell find members and goods in the windows. Clear carries a guild fight from its
 * entrance until the player is back in the world.
 */
using Realm;
using static Showcase.GuildSamples;
using static Showcase.Playing;

namespace Showcase;

static class GuildChapters
{
    static GuildManager Guild => GuildManager.Instance;

    [Chapter]
    static void JoiningAGuild(Playing game)
    {
        // The list has two pages, so the second tap on next is refused. Going back matters,
        // because the application below goes to the first guild of the first page.
        game.Open("ui_guild_list").Read("1/2").Tap("page/next").Read("逍遥谷").Tap("page/next").Read("最后一页").Tap("page/prev");
        game.Tap("Grid/0/apply").Read("申请已发送").Tap("Grid/0/apply").Read("已申请过").Await(() => Find("ui_guild") is not null);
        game.Read("青云直上").Picture("was accepted").Tap("ui_guild/close").Read("青云阁帮众").Picture("wears the name of his guild");
        game.Check(Chat.Listeners(game.OnRealm, ChatChannel.Guild)!.Count() > 1);
        game.Restart().Read("青云阁帮众").TapFunction("guild").Tap("tabs/tab6").Read("加入了帮派");
        game.Tap("tabs/tab1").Tap("Quit").Confirm().Gone("ui_guild").See("ui_guild_list");
        // Leaving must clear both sides: the role on the realm has no guild, and the client
        // forgets its membership and the log of the old guild.
        game.Check(game.OnRealm.Guild is null && !GuildManager.HasGuild && Guild.LogList.Values.All(log => log.List.Count == 0));
        game.Press(Key.Escape).FollowWhisper("来我们帮派吧", "[申请入帮", patience: 60).Await(() => GuildManager.HasGuild);
    }

    [Chapter]
    static void FoundingAGuild(Playing game)
    {
        game.Enter(new(Level: 30, Diamonds: 250)).TapFunction("guild").Tap("btn/create");
        game.Type("info/Input", "青云阁").Tap("ui_create_guild/btn/create").Read("金币不足");
        // The player has diamonds but no gold, so he changes the currency. The name is already
        // taken, and this refusal must not cost him anything.
        game.Tap("select/diamond").Check(game.TextOf("have/Label") == "250").Tap("ui_create_guild/btn/create").Read("已有同名");
        game.TapFunction("guild").Tap("btn/create").Check(game.TextOf("info/Input") == "青云阁").Type("info/Input", "听涛阁");
        game.Tap("select/diamond").Tap("ui_create_guild/btn/create").Read("听涛阁帮主");
        // Of 250 diamonds 50 are left, so founding took 200 once and the refused attempt took
        // none. Applicants arrive over time, hence the long wait.
        game.Check(game.OnRealm.Role.Owns(eGoldType.zuanshi) == 50).Read("申请加入帮派").Await(() => Guild.MbcList.Count == 3, 70);

        game.TapFunction("guild").See("tab5/notify");
        // After the first click the next applicant moves up into the same row. The second click,
        // 0.3 seconds later, must not hit him, so two of three applicants remain.
        game.Tap("tabs/tab5").Picture("has three applicants").Tap("memberlist/0/refuse").Wait(0.3f).TapAgain();
        game.Check(Guild.MbcList.Count == 2, "a slow double click refuses one").Check(Guild.MbList.Count == 1);
        // One applicant is accepted by hand and the other by the automatic admission: the founder
        // and these two make three members.
        game.TapBlindly("memberlist/0/agree").Tap("auto_allow").Await(() => Guild.MbList.Count == 3).Gone("tab5/notify").See("auto_allow/check");
        // A fourth member comes in without any click while admission is automatic. It is then
        // switched off, so that later applicants have to wait and the notice on the tab can appear
        // again.
        game.Await(() => Guild.MbList.Count == 4, 30).Tap("auto_allow").Tap("tabs/tab2");

        var deputy = Inspect(game, member => member.Office == GuildOffice.Masses);
        // The first tap on the button changes nothing, because the chosen office is the one that
        // the member already holds.
        game.Picture("looks at a member").Tap("btn_office/enable").Tap("btn_change").Read("已担任").Tap("checkboxs/2").Picture("appoints a deputy");
        game.Tap("btn_change").Read("副帮主").Check(game.OnRealm.Guild!.Member(deputy.Id)!.Office == Office.Deputy);
        var removed = Inspect(game, member => member.Office == GuildOffice.Masses);
        // Another member is selected before the realm answers. The answer must remove only the member whom the request named.
        Guild.SendAskGuildKickOut(removed.Id);
        Guild.MbSelectMemeber = deputy;
        Guild.UpdateMemberListTable();
        game.Check(Guild.FindMemberVoById(removed.Id) is null && Guild.FindMemberVoById(deputy.Id) is not null).Tap("closeShowInfo");

        game.Tap("tabs/tab1").Type("down/Input", new string('潮', 90)).Tap("changePost").Read("公告太长了");
        game.Type("down/Input", "今晚八点，驻地集合。").Tap("changePost").Read("修改成功").Tap("Quit").Confirm().Read("帮主不能退出");
        // Four members less the one removed make three. The restart shows that the announcement
        // and the count come from the realm.
        game.Restart().TapFunction("guild").Read("今晚八点").Read("3/20").Tap("tabs/tab6");
        game.Read("创立了帮派").Read("婉拒了").Read("请离了帮派").Read("被任命为").Picture("reads the log");

        game.Tap("tabs/tab2");
        // The answer comes late, when the player already looks at another tab, and must not switch the tab.
        Guild.SendAskMyGuildInfo();
        game.Wait(0.5f).See("tab5/notify");
        // The deputy is found by his id, as his office is no longer that of an ordinary member and
        // his row may have changed.
        Inspect(game, member => member.Id == deputy.Id);
        // Giving the leader's office away makes the player an ordinary member, so the notice about
        // applicants must vanish from his window.
        game.Tap("btn_office/enable").Tap("checkboxs/1").Tap("btn_change").Gone("tab5/notify").Picture("has handed over");
        game.Check(Guild.InfoOwnType == GuildOffice.Masses && Guild.InfoLeaderName == deputy.Name);
        game.Await(() => game.OnRealm.Guild!.Applicants.Count == 0);
    }

    [Chapter]
    static void MeetingMembers(Playing game)
    {
        game.Enter(new(Level: 30, Items: [(ChatRules.GuildLoudspeaker, 1)], With: PreparedGuild.Join)).TapFunction("guild").Tap("zhaomu");
        // Counted before the call goes out, so that the wait below ends with a member who joined
        // afterwards.
        int before = game.OnRealm.Guild!.Members.Count;
        game.Type("ui_loud/input", "来啊，管饭！").Tap("ui_loud/button").Await(() => game.OnRealm.Guild!.Members.Count > before);
        game.TapFunction("guild").Tap("tabs/tab2");
        // The player himself is in the list too and is left out, since the chapter writes to
        // somebody else who is online.
        var member = Inspect(game, one => one.IsOnline && one.Id != GuildManager.OwnId);
        game.Tap("btn_sendmsg/enable").Gone("ui_guild").Read(member.Name).Picture("writes to a member");
    }

    [Chapter]
    static void BuildingTheGuild(Playing game)
    {
        // The guild is founded straight on the realm with the player as its leader. Its treasury
        // is too small for a new level at first, which the window must say.
        game.Enter(new(Level: 30, Gold: 200000, With: player => player.Server.Guilds.Admit(Found(player), player.Role, Office.Leader)));
        game.TapFunction("guild").EnterBuilding(0).Tap("ui_guild_center/donate").Tap("levelup/button").Read("帮派资金不足");
        for (int i = 0; i < 10; i++) game.Tap("donate2");
        // Ten donations are allowed in a day and the eleventh is refused. They bring 500
        // contribution, which is 50 for each.
        game.Read("10/10").Tap("donate2").Read("次数已用完").Picture("has donated all he may").Check(Guild.InfoOwnContribution == 500);
        game.Wait(8).Check(TalkManager.Instance.XiTongContents.Count(static line => line.Content.Contains("帮贡")) == 10, "each donation is told once");
        uint power = game.OnRealm.Role.Power;
        game.Tap("levelup/button").See("btn_sure");
        // The realm raises the guild while the question is still open. The answer then belongs to
        // an old state and must be refused, so the guild ends at level 2 and not at 3.
        game.Server.Guilds.Raise(game.OnRealm.Guild!);
        game.Wait(1).Confirm().Read("情况有变").Check(game.OnRealm.Guild!.Level == 2);
        game.Read("8000").Tap("Close").Check(game.TextOf("icon/lbl") == "2级" && game.OnRealm.Role.Power > power);

        // Taken again, because the new guild level has already raised the power. The check below
        // shall see what the learnt skill adds.
        power = game.OnRealm.Role.Power;
        game.Tap("ui_guild_center/close").EnterBuilding(3).Tap("btn_study").Check(game.TextOf("curr_value").EndsWith("+20"));
        game.Picture("has learnt a skill").Check(game.OnRealm.Role.Power > power).Tap("Btn_Close");

        game.EnterBuilding(2).Read("需要3级开启").Tap("Grid/0/1/Button_Buy").Tap("Button_Max").Picture("may buy as many as he can pay");
        // The skill took 10 of the 500 contribution, which leaves 490. The iron costs 20 a piece,
        // so the most he can buy is 24 for 480, and 10 remain; 25 would cost 500.
        game.Check(game.TextOf("sumPrice") == "480").Press(Key.Enter).Read("480/5000").Check(game.TextOf("Buttom/Label") == "10");
        // The guild reaches a new level while the player looks at its shop, and then at its flag.
        RaiseGuild();
        game.Read("需要4级开启").Check(!Playing.Shows("需要3级开启")).Tap("Btn_Close").EnterBuilding(1);
        RaiseGuild();
        game.Await(() => game.TextOf("icon/lbl") == "4级").Tap("ui_guild_flag/close");
        game.Restart().Check(game.OnRealm.Role.Owns(Iron) == 24 && Guild is { CostContribute: 480, _guildMySkillList: [{ Level: 1 }] });
        // Past midnight the count of donations starts again at 0/10, while the 10 contribution
        // that were left stay.
        game.SkipTo("2026-01-13 00:01").TapFunction("guild").Check(game.TextOf("contribution/info") == "10").Tap("levelup/donate").Read("0/10");

        // Raises the guild by one level at each call. The treasury is filled first, because too
        // little money in it was the reason for the refusal at the start of the chapter.
        void RaiseGuild()
        {
            game.Server.Guilds.ChangeTreasury(game.OnRealm.Guild!, 1_000_000);
            game.Server.Guilds.Raise(game.OnRealm.Guild!);
        }

        static Realm.Guild Found(Player player) => player.Server.Guilds.Found(player.Role, "听涛阁");
    }

    [Chapter]
    static void TheGuildWarehouse(Playing game)
    {
        uint blade = PreparedOutfit.Piece(eEquipPart.eGreatSword, 20, PreparedOutfit.Orange);
        // The piece carries a maker, so that the tips in the warehouse have a name to show.
        game.Open("ui_guild").OnRealm.Give(new Goods(blade) { Equipment = EquipmentRecord.New(game.Server, blade) with { Maker = "雷大锤" } });
        game.Tap("enterLingdi").Await(() => IsIn(GuildLand.MapId)).Picture("visits the land of his guild", 3);
        game.TalkTo("常安").Answer("帮派仓库").Check(!UiRoot.Dimmed).Tap("ui_CangKu/btnJuanXian").Picture("chooses what to give");
        game.Check(UiRoot.Dimmed, "the keys of the fight rest").Tap(Cell(game, "ui_JuanXian", blade));
        // Escape must close the topmost window alone: the tips go, and the window for giving stays
        // open for the iron.
        game.Read("雷大锤").Picture("sees who has made the piece").Press(Key.Escape).Gone("ui_tips").See("ui_JuanXian/Items");
        game.Tap(Cell(game, "ui_JuanXian", Iron));
        game.Tap("Button_Max").Picture("gives all his iron").Press(Key.Enter).Read("获得3600仓库积分").Tap("ClickNoThing");
        game.Tap(Cell(game, "ui_CangKu", 5000102)).Tap("Button_Add").Picture("takes better iron").Press(Key.Enter).Gone("btnDuiHuan");
        // Two pieces of the better iron cost 960 of the 3600 points, 480 for each, and leave 2640.
        game.Check(game.OnRealm.Role.Owns(5000102) == 2 && game.TextOf("huobi") == "2640");
        // The stock changes on the realm behind the client's back, so the client still holds an
        // older version, and its next exchange must be refused.
        Realm.GuildStore.Put(game.Server, game.OnRealm.Guild!, game.OnRealm.Role, new(Iron), StockEvent.Donated);
        game.Tap(Cell(game, "ui_CangKu", 5000102)).Tap("btnDuiHuan").Read("仓库已有变动");
        // The version of the client must catch up with that of the realm first, or the following
        // steps would be refused for the same reason.
        game.Await(() => MessageManager.Instance.message.p441!.u32Version == game.OnRealm.Guild!.Stock.Version);
        game.Tap(Cell(game, "ui_CangKu", 2100002)).Tap("ui_DuiHuanSure/btnQingLi").Read("无法清理").Tap("ui_DuiHuanSure/btnQuXiao");
        game.Tap(Cell(game, "ui_CangKu", 5000101)).Tap("Button_Max").Picture("takes all the iron of a day").Tap("btnDuiHuan").Read("消耗2400仓库积分");
        // The largest amount has already used up what may be taken in a day, so a second exchange
        // of the same goods is refused though points are left.
        game.Tap(Cell(game, "ui_CangKu", 5000101)).Tap("btnDuiHuan").Read("今日已兑换完");
        int before = game.OnRealm.Guild!.Stock.Goods.Count;
        game.Tap("btnPiLiang").Tap("btnPinZhi").Picture("cleans up").Tap("quality5").Tap("ui_PiLiang/btnQingLi");
        // The cleaning removes the two pieces that fit the chosen quality. The second run finds
        // none, which shows that the choice was kept and the window is up to date.
        game.Check(game.OnRealm.Guild!.Stock.Goods.Count == before - 2).Tap("btnPiLiang").Tap("ui_PiLiang/btnQingLi").Read("没有符合条件的装备");
        game.Restart().TapFunction("guild").Tap("cangku").Read("清理了");
        game.Check(MessageManager.Instance.message.p442!.m_JiLuList.Count == game.OnRealm.Guild!.Stock.Records.Count);
    }

    [Chapter]
    static void WorkingForTheGuild(Playing game)
    {
        game.Enter(new(Level: 24, Items: [(Ticket, 1)], With: player =>
        {
            PreparedGuild.Join(player);
            player.Give(Money.Crystals(50));
        }));
        game.JoinFromList(TasksRow).Tap("refreshBtn").Read("悬赏令不足");
        uint[] before = [.. GuildTaskManager.Instance.GuildTaskList.Select(one => one.TaskId)];
        // One ticket is too few for a refresh. With the box ticked, crystals make up the rest: the
        // ticket is used and 40 of the 50 crystals are paid, so 10 remain.
        game.Tap("sycee").Tap("refreshBtn").Read("40元宝").Confirm();
        game.Check(game.OnRealm.Role.Owns(eGoldType.shuijing) == 10 && game.OnRealm.Role.Owns(Ticket) == 0);
        game.Check(GuildTaskManager.Instance.GuildTaskList.Count(one => !before.Contains(one.TaskId)) == 2);
        // Task and treasury are noted before the task is done, because the checks below compare
        // the rewards with them.
        var (task, treasury) = (GuildTaskManager.Instance.GuildTaskList[0], game.OnRealm.Guild!.Treasury);
        game.Tap("Grid/0/taskGet").Tap("Grid/1/taskGet").Read("请先完成").Picture("has taken a task").Tap("ui_guildTask/close");
        game.Follow(task.TaskId, () => Find("ui_guildTask") is not null).See("Grid/0/taskGet_finish");
        game.Check(Guild.InfoOwnContribution == task.Reward_banggong && game.OnRealm.Guild!.Treasury == treasury + task.Reward_caifu);
        // One task done leaves 19 of the day's 20, and the next day brings the full number back.
        game.Restart().Check(GuildTaskManager.Instance.RemainNum == 19).SkipTo("2026-01-13 00:01").Check(GuildTaskManager.Instance.RemainNum == 20);

        // Setting the counter to 20 stands in for a week of work. Tell then brings it to the
        // client, which must now refuse to refresh. The counter goes back to 0 below, or no
        // further task could be taken.
        game.OnRealm.Counters[Counter.Weekly("guild.tasks")] = 20;
        GuildTasks.Tell(game.OnRealm);
        game.JoinFromList(TasksRow).Tap("refreshBtn").Read("本周的帮派任务已全部完成").Press(Key.Escape);
        game.OnRealm.Counters[Counter.Weekly("guild.tasks")] = 0;

        game.Check(GuildTasks.Take(game.OnRealm, 0) == Result.Done);
        // The player is dismissed while a guild task is running, and the task must disappear from
        // the client's list along with his membership.
        game.Server.Guilds.Dismiss(game.OnRealm.Guild!, game.OnRealm.Role);
        game.Await(() => !TaskManager.Instance.getTaskType(TaskType.TaskType_Guild));
    }

    [Chapter]
    static void TheGuildBoss(Playing game)
    {
        game.Enter(new(Level: 40, Diamonds: 200, Items: [(Feed, 10)], With: PreparedGuild.Lead)).JoinFromList(BossRow);
        // Nine of the ten portions bring the beast to 90 of 100. The last step is left to another
        // member, so that it happens while this player has a question open.
        for (int i = 0; i < 9; i++) game.Tap("FeedBtn");
        game.Read("90/100").Tap("Supperbutton").Read("40灵玉");
        var member = game.Join(new(Name: "阿乙", Level: 30, Items: [(Feed, 1)]));
        game.Server.Guilds.Admit(game.OnRealm.Guild!, member.OnRealm.Role);
        member.Send(new AskRaiseGuildBoss(1));
        // The price rose from 40 to 60 when the beast reached its next level. The double click
        // must not pay the new price unseen: the player is asked again and confirms once.
        game.Read("0/300").DoubleTap("btn_sure").Read("情况有变").Read("60灵玉").Picture("is asked anew, as another has fed it").Confirm();
        game.Tap("FeedBtn").Tap("FeedBtn").Read("灵兽粮不足").Picture("has raised and summoned it");
        game.Tap("zhanBtn").Await(() => IsIn(GuildLand.MapId)).Picture("fights it with his guild", 4).Check(game.OnRealm.Instance!.Residents.Count > 0);
        for (int percent = 20; percent <= 40; percent += 20) game.Tap("Btn_LingYu/Background").Read($"已提高{percent}%");
        // Of 200 diamonds 136 are left: 60 went for the special beast and 4 for cheering twice.
        // Each cheer adds 20 percent, and a third is refused, so a blow of 100 becomes 140.
        game.Tap("Btn_LingYu/Background").Read("已达到上限").Check(game.OnRealm.Role.Owns(eGoldType.zuanshi) == 136 && Damage() == 140);
        game.Check(Global.AutoFight).TapGround(game.Me.mirroPos + new Vector3(-0.7f, 0, 0)).TapFigure(MonsterManager.Instance.getAllMonsterList()[0].Node);
        game.Check(Find("ui_ZhanLiGuWu") is not null, "he can still be cheered on");
        ActivityShowcase.StrikeAll(game);
        game.Gone("ui_ZhanLiGuWu");
        // The bonus ends with the fight, so a blow of 100 counts as 100 again. The special beast
        // alone was fought, and the common one is still waiting.
        game.Check(Damage() == 100).Await(() => game.OnRealm.Role.Owns(5000102) == 4).Check(Beast() is (BeastState.Summoned, BeastState.Killed));
        game.Restart().JoinFromList(BossRow).Read("已击杀").Read("已召唤");
        member = game.Join(new(Name: "阿乙"));

        // The special beast is paid for during the fight against the common one. It appears after that fight, and midnight does not remove it.
        game.SkipTo("2026-01-06 00:01").Tap("zhanBtn").Await(() => game.OnRealm.Instance is GuildLand land && land.Monsters.Any());
        game.JoinFromList(BossRow).Tap("Supperbutton").Confirm().Await(() => Beast().Special == BeastState.Summoned).Tap("zhanBtn").Wait(1);
        // Another member joins the fight and leaves it again, which must not change the beasts.
        game.Check(member.Send(new AskFightGuildBoss()) == Result.Answered).Wait(1);
        member.OnRealm.LeavePrivateInstance();
        ActivityShowcase.StrikeAll(game);
        // The common beast falls first, and then the special one must appear alive in the same
        // land without anybody entering again.
        game.Await(() => Beast() is (BeastState.Killed, BeastState.Summoned) && game.OnRealm.Instance!.Monsters.Any(one => one.Alive));
        // The beast's level rises during the fight, and it must still count as the same beast.
        game.OnRealm.Guild!.Beast.Level++;
        game.See("ui_ZhanLiGuWu");
        game.CloseWindows().JoinFromList(BossRow).Tap("zhanBtn").Wait(1);
        ActivityShowcase.StrikeAll(game);
        // The wait gives a beaten beast time to come back wrongly. Its changed level must not make
        // it look like another one that has yet to be fought.
        game.Await(() => Beast().Special == BeastState.Killed).Wait(8).Check(!game.OnRealm.Instance!.Monsters.Any(one => one.Alive));
        game.OnRealm.Guild!.Beast.SpecialSummon = BeastState.Summoned;
        game.SkipTo("2026-01-07 00:01").Check(Beast().Special == BeastState.Summoned);

        // Guild and role are noted beforehand, because the dismissal runs between logout and
        // login, when the player himself is not in the game.
        var (guild, role) = (game.OnRealm.Guild!, game.OnRealm.Role);
        game.Relogin().Check(game.OnRealm.Instance is GuildLand);
        // A player who lost his guild while he was away must not wake up in its land, unlike the
        // member just before, who returns there.
        game.Relogin(() => game.Server.Guilds.Dismiss(guild, role)).Check(game.OnRealm.Instance is not PrivateInstance);

        (BeastState Common, BeastState Special) Beast() => (game.OnRealm.Guild!.Beast.Summon, game.OnRealm.Guild!.Beast.SpecialSummon);
        // Strengthens a blow of 100, so the result can be read as a percentage.
        int Damage() => game.OnRealm.Instance!.Strengthen(game.OnRealm, Blow.Of(100, Rules.DAMAGE_TYPE.DT_COMMON_DAMAGE)).Damage;
    }

    [Chapter]
    static void TheGuildActivities(Playing game)
    {
        game.Enter(new(Level: 30, With: PreparedGuild.Join)).TapFunction("guild").JoinEvent(0);
        game.Await(() => game.OnRealm.Instance is GuildLand land && land.Monsters.Any(), 40).Picture("meets the demon", 2).Check(Global.AutoFight);
        // The blow equals the player's whole health, so he falls and has to revive before the
        // demon can be beaten.
        game.Server.Hits.Deal(game.OnRealm.Instance!.Monsters.First(), game.OnRealm, Blow.Of(game.OnRealm.Hp, Rules.DAMAGE_TYPE.DT_COMMON_DAMAGE));
        game.Picture("falls", 1).TapText("原地复活").Await(() => game.OnRealm.Alive);
        ActivityShowcase.StrikeAll(game);
        game.Picture("has beaten it", 2).TapFunction("guild").See("tab3/notify");
        // The first tap collects the reward and takes the notice away. The second must answer that
        // it is collected, and the contribution stays at 60.
        game.JoinEvent(0).Gone("tab3/notify").JoinEvent(0).Read("已领取").Check(Guild.InfoOwnContribution == 60);
        game.Check(!game.Texts.Exists(static text => text.StartsWith("+60", StringComparison.Ordinal)), "what rises at the side is not told again");

        game.JoinEvent(1).Tap("grid/1/button/open").Confirm().See("grid/1/button/join");
        game.Tap("grid/0/button/open").Read("200").Confirm().Picture("has opened an expedition").Tap("grid/0/button/join");
        Clear(game, "leads the expedition").TapFunction("guild").JoinEvent(1).See("grid/0/button/get");
        // The reward was not collected before midnight and must still be there afterwards. Once
        // taken, the first expedition can be opened anew, while the second, opened but not yet
        // played, can still be joined.
        game.SkipTo("2026-01-06 00:01").Tap("grid/0/button/get").See("grid/0/button/open");
        game.See("grid/1/button/join");

        // Only those team mates come along who follow the player or stand near him.
        Guest[] mates = [.. from name in (string[])["阿甲", "阿乙", "阿丙"] select game.Join(new(Name: name, Level: 30, With: PreparedGuild.Join))];
        var (team, city) = (new Team(game.OnRealm), game.OnRealm.Instance!);
        game.Check(Array.TrueForAll(mates, mate => team.Admit(mate.OnRealm)));
        // Two mates stand 25 away and the first just 2 away. The second follows the player, so he
        // comes along in spite of the distance; the third neither follows nor stands near.
        foreach (var mate in mates[1..]) mate.OnRealm.Travel(city.PlaceNear(game.OnRealm.X + 25, game.OnRealm.Z));
        mates[0].OnRealm.Travel(city.PlaceNear(game.OnRealm.X + 2, game.OnRealm.Z));
        team.SeatOf(mates[1].Id)!.Follows = true;
        game.Tap("ui_guild_evinfo/Sprite").JoinEvent(2).Await(() => game.OnRealm.Instance is GuildFight);
        game.Check(mates.Select(mate => mate.OnRealm.Instance is GuildFight).SequenceEqual([true, true, false]));
        foreach (var mate in mates) mate.Leave();
        // Three activities have been rewarded by now: 60 for the demon, 60 for the expedition and
        // 80 for the elf, which makes 200. Another tap below must add nothing.
        Clear(game, "guards the elf").Restart().TapFunction("guild").JoinEvent(2).Check(Guild.InfoOwnContribution == 60 + 60 + 80);
        game.Tap("event/list/2/btn/join").Picture("has claimed all").Check(Guild.InfoOwnContribution == 200);
    }

    /// <summary>After a login the player begins at the entrance, and his mates clear the room before he reaches it. He picks up his loot there and
    /// walks on to the next room.</summary>
    [Chapter]
    static void ComingLateIntoAnExpedition(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(85, with: PreparedGuild.Lead)).TapFunction("guild").JoinEvent(1);
        game.Tap("grid/0/button/open").Confirm().Tap("grid/0/button/join").Await(() => game.OnRealm.Instance is GuildFight fight && IsIn(fight.Map.Id));
        var fight = (GuildFight)game.Wait(2).OnRealm.Instance!;
        game.FightByItself();
        // The new login takes place during the fight, which puts the player back to the entrance.
        // The automatic fight has to be started again after it.
        game.Await(() => fight.IsFighting, 90).Relogin().Wait(2).FightByItself();
        // The strikes are repeated until the player has come to the second room, whose index is 1.
        // The last wait then proves that the fight there begins.
        game.Insist(() => ActivityShowcase.StrikeAll(game), () => fight.RoomIndex == 1).Await(() => fight.IsFighting, 60);
    }

    [Chapter]
    static void LivingByACraft(Playing game)
    {
        game.Enter(new(Level: 30, Gold: 5000, Items: [(1000025, 1)], With: player => player.Give(Money.Of(eGoldType.gongxiandu, 25))));
        game.TapFunction("skill").Tap("tab/tab3").Tap("btnMake").Read("请先学习").Tap("studySkill").Tap("btnMake").Read("-10   活力");
        game.Picture("has cooked a bun").Check(game.OnRealm.Role.Owns(2200001) == 1).Tap("studySkill").Read("帮贡不足");
        game.Tap("LifeType_3").Tap("studySkill").Tap("btnMake").Await(() => Find(Tracker.Talk) is not null, 120).Answer("垂钓");
        game.Await(() => game.OnRealm.Role.Owns(6200004) == 1).Restart().Open("ui_bag").Use(1000025);
        // Cooking and fishing have each been learnt once, so the levels add up to 2. The refused
        // second lesson in cooking must not count.
        game.Await(() => game.OnRealm.Role.Owns(1000025) == 0).Check(SkillLifeManger.Instance._curLevelDic.Values.Sum() == 2);
        game.Await(() => CharacterPlayer.character_asset!.Energy == 130);
    }

    /// <summary>The player beats the demon of the evening before after midnight, and can still fight the demon of the new day.</summary>
    [Chapter]
    static void BeatingTheDemonAfterMidnight(Playing game)
    {
        game.Enter(new(Level: 40, Date: "2026-01-05 23:57", With: PreparedGuild.Join)).TapFunction("guild").JoinEvent(0);
        game.Await(() => game.OnRealm.Instance is GuildLand land && land.Monsters.Any(), 40);
        // The first round finishes the demon of the evening before, for 60 in total, and enters
        // the new day's fight. The second beats that demon for another 60, which makes 120.
        foreach (int contribution in (int[])[60, 120])
        {
            game.SkipTo("2026-01-06 00:01");
            ActivityShowcase.StrikeAll(game);
            // The first tap collects the reward. The second joins the next fight in the first
            // round, but in the second round it gets the answer that is read after the loop.
            game.Wait(1).TapFunction("guild").JoinEvent(0).Await(() => Guild.InfoOwnContribution == contribution).JoinEvent(0);
            if (contribution == 60) game.Await(() => game.OnRealm.Instance!.Monsters.Any(), 20).Picture("meets the demon of the new day", 2);
        }
        game.Read("已领取");
    }

    /// <summary>The player joins the fight against the demon although his automatic fight against the beast is still on.</summary>
    [Chapter]
    static void FromTheBeastToTheDemon(Playing game)
    {
        game.Enter(new(Level: 40, With: PreparedGuild.Join)).JoinFromList(BossRow).Tap("zhanBtn");
        var land = (GuildLand)game.Await(() => IsIn(GuildLand.MapId)).OnRealm.Instance!;
        // Lost health shows that the automatic fight against the beast is really under way before
        // the player changes over.
        game.Await(() => land.Monsters.Any(one => one.Hp < one.Spot.Hp)).TapFunction("guild").JoinEvent(0);
        // Beast and demon are now in the land together, so the player has a choice of enemy. The
        // demon came later, which is why it is taken from the end of the list below.
        game.Await(() => land.Monsters.Count() == 2, 20).Wait(5);
        game.Picture("has left the beast for the demon");
        game.Check(FightsDemon());
        // The button also starts the automatic fight again if the player has stopped it.
        var demon = land.Monsters.Last();
        // Healed to the full, so that the demon lives long enough for the next two attempts.
        demon.Heal(demon.Spot.Hp);
        BtnAutoFightMsg.ChangeFightState(BtnAutoFightMsg.AutoFightState.Hand, isChangeScene: false);
        game.CloseWindows().TapFunction("guild").JoinEvent(0).Await(() => Global.AutoFight && FightsDemon(), 5);

        // If the demon is out of sight when he sets out for it, he turns to it on the way, before the beast that follows him can draw him away.
        demon.Heal(demon.Spot.Hp);
        // The player is set far away, and the wait below lasts until the realm no longer counts
        // the demon among what he sees. Joining earlier would test the plain case again.
        game.OnRealm.Travel(land.PlaceNear(38, 20), land);
        game.Await(() => !game.OnRealm.Seen.Contains(demon)).TapFunction("guild").JoinEvent(0);
        game.Await(() => game.OnRealm.Seen.Contains(demon)).Wait(0.5f).Check(FightsDemon());

        // Asks for the locked enemy and not just for a running fight, since the automatic fight
        // would also be on against the beast.
        bool FightsDemon() => game.Me.FightPropert!.m_kLockedEnemy is CharacterMonster foe && foe.monster_property.template_id == GuildRules.Demon;
    }

    /// <summary>
    /// The index in the client's list is also the row in the window, so the list must be up to date
    /// and the tab of members open. At least one member must fit, as FindIndex gives -1 otherwise
    /// and there is no such row.
    /// </summary>
    static GuildMemberVo Inspect(Playing game, Predicate<GuildMemberVo> wanted)
    {
        game.Tap($"membergrid/{Guild.MbList.FindIndex(wanted)}/btn");
        return Guild.MbSelectMemeber!;
    }

    /// <summary>
    /// Empty cells have no goods and are passed over. If no cell holds the kind, First throws, so
    /// the chapter stops here and does not tap a wrong cell.
    /// </summary>
    static Node Cell(Playing game, string panel, uint kind) =>
        game.See(panel).Find("Items/ItemGrid").Children.First(cell => cell.Get<item>().m_pStruct?.tempId == kind);

    /// <summary>The player walks to each room by the arrow on the screen, and the realm kills the monsters for him.</summary>
    static Playing Clear(Playing game, string picture)
    {
        game.Await(() => game.OnRealm.Instance is GuildFight fight && IsIn(fight.Map.Id)).Wait(2);
        // The fight is kept in a variable because the player leaves it at the end, and the last
        // wait compares his new instance with it.
        var fight = (GuildFight)game.OnRealm.Instance!;
        game.Await(() => fight.IsFighting, 90).Picture(picture, 2);
        // New monsters stand in each room, so one strike is not enough: it is repeated until the
        // fight is won, at most 120 times.
        game.Insist(() => ActivityShowcase.StrikeAll(game), () => fight.Ending == Ending.Won, tries: 120);
        return game.Await(() => game.OnRealm.Instance != fight, 60).Wait(3).Await(() => IsInWorld);
    }
}
