/*
 * Plays through the wars for cities and for the guild flag as a player would, and compares what
 * the client shows with what the realm holds. Each chapter enters with a prepared role, then
 * chains taps, reads and checks on the same game. SkipTo and Skip move the realm's clock, so the
 * order of the times matters within a chapter. Where play would take too long or depend on chance,
 * a chapter acts on the realm directly: it deals blows, seizes flags or sends other fighters away.
 * The helpers at the end share the steps for fight mode, flags, rivals and sentences.
 */
using Realm;
using static Showcase.Playing;
using static Showcase.WarSamples;

namespace Showcase;

static class WarChapters
{
    const uint Iron = 5000101, Steel = 5000102;

    /// <summary>
    /// Asks for the instance at each use, so no chapter keeps an old manager across a restart.
    /// </summary>
    static CityWarManager War => CityWarManager.Instance;

    /// <summary>
    /// The count of Steel tells which awards were really paid: 15 for the occupation, then 5 more
    /// from the grid, which makes 20. After the restart the first award is tapped again, and the
    /// count must still be 20.
    /// </summary>
    [Chapter]
    static void HoldingACity(Playing game)
    {
        game.Enter(Castellan).TapFunction("fiveCheng").Read(game.OnRealm.Role.Name).Picture("sees the royal court");
        // The client's castellan is compared with the looks of the role on the realm, so a field
        // lost on the way to the client fails the check.
        var (lord, looks) = (War.CurCastellanVo, game.OnRealm.Role.Looks);
        game.Check((lord.guildName, lord.weaponID, lord.coatID, lord.fashionID) == (looks.GuildName, looks.Weapon, looks.Coat, looks.Fashion));
        game.Tap("btnAward").Tap("award/btn/bg").Read("已领取占领奖励").Picture("has taken the award of occupation");
        game.Check(game.OnRealm.Role.Owns(Steel) == 15 && Find("btnAward/glow") is null).Tap("award/close");
        // A long hold of 0.6 seconds must leave the list of cities open, whereas the short one of
        // 0.1 seconds below opens the page of the city.
        game.Tap("btn_tab1").Picture("sees the five cities").Hold("Class_wucheng/city2", 0.6f).Check(Find("Class_wucheng") is not null);
        game.Tap("Class_wucheng/city1/grid/1").Await(() => game.OnRealm.Role.Owns(Steel) == 20).Press(Key.Escape);
        game.Hold("Class_wucheng/city2", 0.1f).Read("落英原长老").Picture("sees a lesser court");
        game.Tap("btnAward").Tap("award/btn/bg").Read("本帮没有占领").Tap("award/close").Tap("goCity").Await(() => IsIn(PreparedRole.Meadow));
        // A refused award changes nothing that could be awaited, so the chapter gives the realm a
        // second before it counts.
        game.Restart().TapFunction("fiveCheng").Tap("btnAward").Tap("award/btn/bg").Wait(1).Check(game.OnRealm.Role.Owns(Steel) == 20);
    }

    [Chapter]
    static void TakingTheCapital(Playing game)
    {
        game.Enter(Leader()).TapFunction("event").TapText("城战").Picture("reads of the war");
        // The treasury is read before the bid, as the fee is checked against this amount.
        var (guild, funds) = (game.OnRealm.Guild!, game.OnRealm.Guild!.Treasury);
        game.Tap("Btn/kingStele").Read("1/2").Picture("reads the stele").Tap("downPage").Read("2/2").Tap("kingStele/close");
        game.Tap("kingBid").Tap("btnPrice").Read("城战报名成功").Picture("has signed up").Check(War.ContestList.Exists(bid => bid.ID == guild.Id));
        game.Tap("btnPrice").Read("已经报名");
        // By now the button has been tapped twice. A difference of exactly one fee shows that the
        // second tap cost nothing.
        game.Check(guild.Treasury == funds - GuildWarRules.SiegeFee).Tap("close_Bid").Tap("btnJoin");
        game.See("ui_task_dialog");
        game.Picture("is led to the herald").Answer("参加城战").Read("每周六");

        // The restart moves the clock to the start of the siege, and the herald now lets the
        // player onto the field instead of naming the day.
        game.Restart(Saturday + " 20:00").TalkTo("温酌言").Answer("参加城战").Await(() => IsIn(SiegeField.Outside)).FightsForGuild();
        Take(game, "fore", FlagType.EFlagTypeVice0, "stands at the front flag");
        Take(game, "back", FlagType.EFlagTypeVice1);
        Take(game, "city", FlagType.EFlagTypeMain, "stands before the palace");
        // Taking the main flag must put the player into the palace as the temporary occupier,
        // still in the guild's fight mode.
        game.Check(War.IsTempOccupy && IsIn(SiegeField.Palace)).FightsForGuild().Tap("btnCount/count").Picture("sees how the battle stands").Tap("_close");
        game.Slay().See("Function_king");
        // The place where he rises is checked on the client's map and by the realm's X, since the
        // button chooses one side of the field.
        game.Picture("chooses where to rise").Tap("Btn_bornleft").Await(() => IsIn(SiegeField.Outside) && game.OnRealm.X < 30).Wait(1);
        game.Check(game.OnRealm.Seen.OfType<Monster>().Any(), "he rises in sight of a flag");
        game.Tap("btnCount/grades").Tap("ui_king_list/Table2").Read(game.OnRealm.Role.Name).Picture("sees the scores").Press(Key.Escape);

        // A friend fights in the siege, too, and closes his game before its end.
        var friend = game.Join(new(Name: "乙", Level: 60, With: player => player.Server.Guilds.Admit(game.OnRealm.Guild!, player.Role))).OnRealm;
        // The friend joins by a direct call on the realm, and the answer has to be checked because
        // nothing on the screen would show a refusal.
        game.Check(SiegeField.Join(friend, SiegeField.Outside) == Result.Answered);
        friend.Leave();

        // Holding the flags to the end would take too long to play, so the guild gets its score at once.
        game.Server.Cities.State.Siege!.Score(guild.Id, 2000);
        game.SkipTo(Saturday + " 20:30").See("ui_king_result");
        game.Read("成为青岚城城主").Picture("has won the capital").Check(game.TextOf("bottom/item/name") == guild.Name).Tap("closeBtn");
        game.Check(TalkManager.Instance.Contents.Exists(static line => line.Content.Contains("青岚城归本帮所有")));
        game.Check(game.OnRealm.Role.State<Mailbox>().Mails.Exists(static mail => mail.Title == "城战捷报"));
        // The friend left before the end, yet the mail with his one attachment must reach him.
        game.Check(friend.Role.State<Mailbox>().Mails.Exists(static mail => mail is { Title: "城战的战功", Attachments.Length: 1 }));
        // The restart makes the client load the castellan afresh, so this check doesn't rest on
        // what it remembered from the siege.
        game.Await(() => IsIn(PreparedRole.City), 40).Restart().Check(War.CurCastellanVo.ID == TeamManager.MyId && game.OnRealm.Role.HasTitle(110));
        // Merit is read before the purchase. The page must then show 20 less, while the check
        // below uses the amount from before.
        int merit = game.OnRealm.Role.Owns(eGoldType.battleAchievement);
        game.TapFunction("fiveCheng").Tap("btnShop").Tap("Grid/0/Button_Buy").Read($"{merit - 20}").Picture("spends the merit");
        game.Check(merit >= 310 && game.OnRealm.Role.Owns(Iron) == 1);
    }

    /// <summary>The page must show the hours that the realm keeps.</summary>
    [Chapter]
    static void SigningUpInTime(Playing game)
    {
        // Sign-up closes at 18:30, ten minutes after this start, so less than an hour is left and
        // the page reads 0 days and 0 hours.
        game.Enter(Leader(Saturday + " 18:20")).TapFunction("event").Tap("ui_active/background").Picture("looks at the week");
        game.TapText("青岚城战").Gone("ui_weekTime").Read("1月10日20:00").Read("报名截止0天0时");
        game.SkipTo(Saturday + " 18:30").Read("围炉夜话已经开始").Tap("btn_cancel").Read("报名已截止");
        game.Tap("kingBid").Read("1月17日18:30").Tap("btnPrice").Read("报名已经截止").Tap("close_Bid");
        // At 19:30 half an hour is left until 20:00, but a moment has passed by the time the text
        // is read, so the full minutes are 29.
        game.SkipTo(Saturday + " 19:30").Read("准备时间还有29分").SkipTo(Saturday + " 20:00").Read("城战进行中").Picture("sees that it is on");
        // From 20:30 to the next closing at 18:30 a week later are 6 days and 22 hours. The moment
        // that has passed since makes it 6 days and 21 full hours.
        game.SkipTo(Saturday + " 20:30").Read("报名截止6天21时").Relogin().TapFunction("event").TapText("城战").Read("1月17日20:00");
        game.Tap("kingBid").Tap("btnPrice").Await(() => War.ContestList.Exists(bid => bid.ID == game.OnRealm.Guild!.Id));
    }

    /// <summary>
    /// The second player must be in the game before the edicts are used, because the sentences need
    /// someone to find and PlayerOf has to return him.
    /// </summary>
    [Chapter]
    static void IssuingEdicts(Playing game)
    {
        game.Enter(Castellan);
        game.Join(new(Name: "乙", Level: 40));
        var subject = game.Server.Roles.PlayerOf(game.Server.Roles.Find("乙")!.Id)!;
        game.TapFunction("fiveCheng").Tap("Btn/kingPower").Gone("btnShop").Tap("wrapContent/0/btn_use").Picture("is asked").Tap("present").Read("皇权令使用成功");
        game.Tap("wrapContent/0/btn_use").Read("已使用过此令");
        game.Tap("middle/modelPos/touch").See("playerCheck/Btns/playerInfo");
        game.Tap("middle/playerCheck").Gone("playerCheck");
        game.Check(TalkManager.FormatSender(game.OnRealm.Role.Name).StartsWith("[城主]", StringComparison.Ordinal));
        // The castellan enters with 50000 gold, so this edict has brought 10000.
        game.Tap("wrapContent/1/btn_use").Read("天恩令使用成功").Check(game.OnRealm.Role.Owns(eGoldType.gold) == 60000);
        game.Tap("wrapContent/2/btn_use").Tap("two/5").Picture("looks who is near");
        // The window only says that the edict worked. The subject's attempt to speak, made on the
        // realm, proves that he is muted.
        Sentence(game, "jinyan").Read("禁言令使用成功").Check(ChatRequests.Speak(subject, ChatChannel.Nearby, "", "冤枉") == WarRefusal.Muted);
        game.Tap("left/3/toggle").Wait(1).Tap("wrapContent/3/btn_use");
        Sentence(game, "shemian").Read("赦免令使用成功").Check(!Realm.Edicts.IsMuted(subject));
        game.Tap("wrapContent/4/btn_use").Read("缉押令使用成功").Tap("btn_close").Read("青岚城城主");

        // The restart shows that the realm remembers the use, and that it isn't only a state of
        // the open window.
        game.Restart().TapFunction("fiveCheng").Tap("Btn/kingPower").Tap("wrapContent/1/btn_use").Read("今日已用过");
        game.Check(War.CurCastellanVo.IsKingPowerValid(EDroitType.eDT_TIANEN) == false);
        // Moves the client's time of last use back by 31 days of 86400 seconds, which is 2678400
        // seconds, so the edict must count as ready again.
        War.CurCastellanVo.tianenTime -= 31 * 86400;
        game.Check(War.CurCastellanVo.IsKingPowerValid(EDroitType.eDT_TIANEN));
        // The castellan's own client gets the message that a pardoned player would get, as the
        // second player has no window here to read it in.
        game.OnRealm.Send(new FrameWriter(eG2CType.GS_GSNotifyDroitTarget).U8((byte)Edict.Pardon));
        game.Read("您已被王城城主赦免").Confirm();
    }

    [Chapter]
    static void Worshipping(Playing game)
    {
        // The dearer worship is tried first and must be refused, so the experience read below is
        // still untouched by any worship.
        game.Enter(new(Level: 60, Gold: 6000)).GoToStatue().Read("下次膜拜经验+59800").Tap("sycee_worshipBtn").Read("付不起这笔花费");
        var before = game.OnRealm.Role.Exp;
        // The gain must equal the 59800 that the page has promised, and the client's count of
        // worships must have gone up to 1.
        game.Tap("worshipBtn").Await(() => War.MoBaiCount == 1).Check(game.OnRealm.Role.Exp == before + 59800);
        game.Tap("gold/offer").Read("1/3").Picture("has worshipped and made an offering").Tap("ui_kingWorship/Table2").Picture("sees who has ruled");
        game.Tap("btn_close").Picture("stands before the statue").Restart("2026-01-06 10:00").Give(1000007, 100).GoToStatue().Read("加成20%");
        // The equality also shows that the first worship, paid with gold, gave no prestige.
        game.Tap("sycee_worshipBtn").Await(() => game.OnRealm.Role.Owns(eGoldType.prestige) == WorshipRules.Prestige);
    }

    [Chapter]
    static void HoldingTheWarFlag(Playing game)
    {
        game.Enter(Leader(Tuesday + " 20:00")).TapFunction("guild").Tap("tabs/tab7").Tap("page/left").Read("1/1");
        // At 20:00 the field is still closed and the page names the hour of entry. The jump to
        // 20:28 leaves two minutes on the field before the war starts at 20:30.
        game.Tap("guildwar/left/Sprite").Read("20:15 入场").Press(Key.Escape).SkipTo(Tuesday + " 20:28");
        // The panel of the war shows even if the player has folded the panel of his tasks, and the same arrow folds it.
        game.Tap("taskAndTeam/showFunc").JoinGuildWar().FightsForGuild().Read("距帮战开始");
        game.Tap("taskAndTeam/showFunc").Gone("panel_guildwar").Tap("taskAndTeam/showFunc").See("panel_guildwar");
        game.Tap("Button_zhangu").Tap("left/btnPrice").Tap("Btn_Ok").Read("助威鼓已擂响");
        game.Tap("right/btnPrice").Tap("Btn_Ok").Read("固守鼓已擂响").Press(Key.Escape);
        game.Tap("Sprite_zhanqi").Await(() => game.OnRealm.X > 41, 30).Wait(2).Picture("waits at the flag");
        // The flag is already within reach, so the refusal comes from the hour and not from the
        // distance.
        game.Tap("itemBase").Read("开战之后才能夺旗");
        // With no residents left, nobody can contest the flag, and the outcome no longer depends
        // on chance. ToArray copies the list first, because leaving may change it during the loop.
        foreach (var resident in game.OnRealm.Instance!.Residents.ToArray()) resident.Player.LeavePrivateInstance();
        game.SkipTo(Tuesday + " 20:30");

        var (war, guild) = (GuildWarManager.Instance, game.OnRealm.Guild!);
        game.Insist(() => game.TapGround(PathGrid.Center(47, 26)), () => game.OnRealm.X > 45).Wait(1).Tap("Sprite_zhanqi").Wait(3);
        // A blow stops the player at the flag. Then he finds the button again.
        game.Tap("itemBase").Await(() => Find("ui_collect") is not null).Gone("itemBase");
        // The player is both striker and target, as nobody else is left. One point of damage is
        // enough to break off the collecting without killing him.
        game.Server.Hits.Deal(game.OnRealm, game.OnRealm, Blow.Of(1, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        game.Read("采集中断").Tap("itemBase").Await(() => war.flagowerId == guild.Id).Wait(1).Check(Find("itemBase") is null);
        game.Skip(TimeSpan.FromMinutes(4)).Picture("holds the flag").Check(war.otherPoint < 130);
        // Four minutes and these five and a half make nine and a half. The last half minute is
        // waited out in play, so that the window of victory appears by itself.
        game.Skip(TimeSpan.FromMinutes(5.5)).Await(() => Find("Function/victory") is not null, 40);
        game.Picture("has won").Check(game.OnRealm.Role.Owns(Steel) == 6).Press(Key.Escape).Read("30秒后关闭").Read("剩余时间 00:");
        game.Picture("sees how soon the field closes").Restart().TapFunction("guild").Tap("tabs/tab7");
        // The pattern fails on a null or empty list, so the wait simply goes on until the pairings
        // have arrived.
        game.Await(() => GuildWarManager.Instance.FirstList is [{ VictoryOrDefeat: 1 } won, ..] && won.FirstName == guild.Name).Picture("sees the pairings");
    }

    /// <summary>
    /// Here the allies go and the rivals stay, so that a rival guild is sure to be the one that
    /// takes the flag.
    /// </summary>
    [Chapter]
    static void LosingTheWarFlag(Playing game)
    {
        game.Enter(Leader(Tuesday + " 20:28")).JoinGuildWar().Wait(2);
        game.SendAlliesHome().SkipTo(Tuesday + " 20:30").Await(() => GuildWarManager.Instance.flagowerId != 0, 90);
        var rival = game.OnRealm.Instance!.Members.First(one => one.Faction != game.OnRealm.Faction);
        // A blow as large as the player's present Hp kills him. He must then rise within 20
        // seconds, and still on the field of the war.
        game.Server.Hits.Deal(rival, game.OnRealm, Blow.Of(game.OnRealm.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        game.Await(() => Find("ui_revival") is not null).Await(() => game.OnRealm.Alive, 20).Check(game.OnRealm.Instance is GuildWarField);
        game.Wait(3).Check(!Shows("仇人")).Check(game.OnRealm.Seen.OfType<Collectable>().Any(), "he rises in sight of the flag");
        game.SkipTo(Tuesday + " 21:00").See("Function/defeat");
        game.Picture("has lost").Press(Key.Escape).Await(() => IsIn(PreparedRole.City), 40).Await(() => Find("panel_guildwar") is null);
    }

    /// <summary>The player has folded away the panel of the war. After the war he must still see his tasks and his team.</summary>
    [Chapter]
    static void LeavingAWarWithItsPanelFolded(Playing game)
    {
        game.Enter(Leader(Tuesday + " 20:28")).JoinGuildWar().Tap("taskAndTeam/showFunc").Gone("panel_guildwar").Tap("btnguildwarExit").Confirm();
        game.Await(() => IsIn(PreparedRole.City), 40).Tap("taskAndTeam/table/Table1").See("taskAndTeam/team");
    }

    /// <summary>The flag stays with a player who loses his connection and comes back, but not with a player who leaves the field.</summary>
    [Chapter]
    static void LosingALinkInAWar(Playing game)
    {
        // The field is kept in a variable so that the check after the reconnection can tell that
        // the player is back in this same instance, not in a new one.
        var field = (GuildWarField)game.Enter(Leader(Tuesday + " 20:31")).JoinGuildWar().OnRealm.Instance!;
        uint guild = game.OnRealm.Guild!.Id;
        foreach (var resident in field.Residents.ToArray()) resident.Player.LeavePrivateInstance();
        // Seize answers null when the flag has been taken, and a refusal otherwise.
        game.Check(field.Seize(game.OnRealm) is null);
        NetBase.GetInstance().ReConnect();
        game.Wait(1).Await(() => game.OnRealm.Instance == field && IsIn(1003), 20).Picture("is back at his flag", settle: 3);
        game.Check(CharacterPlayer.character_property.FightMode == BATTLE_MODE.BM_GUILD && game.OnRealm.Team is null);
        // Both sides are asked: the pairing on the realm and the manager in the client, which had
        // to learn the holder again.
        game.Check(Holder() == guild && GuildWarManager.Instance.flagowerId == guild);
        game.OnRealm.LeavePrivateInstance();
        game.Check(Holder() != guild && field.IsClosed);

        // Looks the pairing up at each call by the stored id, so it still works once the player
        // has left the field.
        uint Holder() => GuildWars.PairingOf(game.Server, guild)!.Holder;
    }

    [Chapter]
    static void ClosingTheGameInAWar(Playing game)
    {
        var field = (GuildWarField)game.Enter(Leader(Tuesday + " 20:31")).JoinGuildWar().Wait(2).OnRealm.Instance!;
        uint guild = game.OnRealm.Guild!.Id;
        // The allies leave so that none of them can take the flag again for the guild. Otherwise
        // the last check could fail although the player never went back.
        game.SendAlliesHome().Check(field.Seize(game.OnRealm) is null);
        game.Restart().Check(GuildWars.PairingOf(game.Server, guild)!.Holder == guild, "nobody has taken the flag meanwhile");
        game.Skip(TimeSpan.FromMinutes(3)).Check(GuildWars.PairingOf(game.Server, guild)!.Holder != guild, "he has not gone back to it");
    }

    /// <summary>The player taps the way to a flag while one skill is being cast and the next is already waiting. He must still walk there.</summary>
    [Chapter]
    static void ToAFlagOutOfASkill(Playing game)
    {
        // The keys are pressed in turn, 1, 2, 3, 4 and again 1, ten times a second for up to 60
        // tries, until a second skill waits behind the one being cast.
        var keys = new[] { Key.D1, Key.D2, Key.D3, Key.D4 };
        int turn = 0;
        game.Enter(Leader()).JoinSiege().Insist(() => game.Press(keys[turn++ % 4]), () => game.Me.prioritySkillAction is not null, tries: 60, every: 0.1f);
        game.Tap("occupy/fore").Await(() => Terrain.Distance(Unopposed(game), 72, 20) <= 3, 90);
    }

    /// <summary>A guild that has held a flag for minutes keeps it when the game is closed and started again.</summary>
    [Chapter]
    static void ClosingTheGameInASiege(Playing game)
    {
        game.Enter(Leader()).JoinSiege();
        uint guild = game.OnRealm.Guild!.Id;
        foreach (var resident in game.OnRealm.Instance!.Residents.ToArray()) resident.Player.LeavePrivateInstance();
        game.Server.Service<SiegeRun>().Take(game.Server.Cities.State.Siege!, 1, guild, game.OnRealm.Role);
        // The realm counts scores every ten seconds, so 12 seconds after the restart include at
        // least one count that could have taken the flag away.
        game.Skip(TimeSpan.FromMinutes(6)).Restart().Wait(12).Check(game.Server.Cities.State.Siege!.Flags[1].Guild == guild);
    }

    /// <summary>The second player's guild has no fighters in the siege, as its residents were not called for the first player. They must come
    /// now.</summary>
    [Chapter]
    static void ComingSecondIntoASiege(Playing game)
    {
        var field = game.Enter(Leader()).JoinSiege().OnRealm.Instance!;
        // Picks a guild that takes part but has nobody on the field. First throws if there is
        // none, which stops the chapter before it could prove anything.
        var guild = game.Server.Guilds.Ranked.First(guild => game.Server.Cities.State.Siege!.Guilds.Contains(guild.Id) && FightersOf(guild) == 0);
        var friend = game.Join(new(Name: "乙", Level: 60, With: player => player.Server.Guilds.Admit(guild, player.Role))).OnRealm;
        // The three fighters are the friend himself and two residents, since Members also holds
        // players.
        game.Check(SiegeField.Join(friend, SiegeField.Outside) == Result.Answered).Wait(3).Check(FightersOf(guild) == 3);

        int FightersOf(Guild guild) => field.Members.Count(one => one.Faction == guild.Id);
    }

    /// <summary>A follower can't choose his fight mode. As the war has already set it, he must not read that he has to stop following
    /// first.</summary>
    [Chapter]
    static void FollowingIntoAWar(Playing game)
    {
        // Join returns the second player's side, so the leader here is 乙, and the player whose
        // screen is read becomes the follower.
        var leader = game.Enter(Leader(Tuesday + " 20:28")).Join(new(Name: "乙", Level: 60)).OnRealm;
        game.Check(new Team(leader).Admit(game.OnRealm)).Read("是否跟随队长").Confirm().Await(() => TeamManager.Instance.BFollowState(false));
        // The follower is put into the war on the realm directly, which leaves the client to take
        // over the new map and mode while it is following.
        game.Check(GuildWarField.Join(game.OnRealm, 1003) == Result.Answered).Await(() => IsIn(1003)).FightsForGuild();
        game.Check(!game.Texts.Exists(text => text.Contains("请先取消跟随")));
    }

    /// <summary>The realm itself switches the player to the guild's fight mode. A request of the client would be refused, since modes can change only
    /// every ten seconds.</summary>
    static Playing FightsForGuild(this Playing game) =>
        game.Wait(1).Check(CharacterPlayer.character_property.FightMode == BATTLE_MODE.BM_GUILD && !Shows("秒后才能切换"));

    /// <summary>
    /// Takes everyone of the player's faction except himself off the field. It needs an instance,
    /// so it can only be called after he has joined.
    /// </summary>
    static Playing SendAlliesHome(this Playing game)
    {
        foreach (var ally in game.OnRealm.Instance!.Members.Where(one => one != game.OnRealm && one.Faction == game.OnRealm.Faction).ToArray())
            ally.LeavePrivateInstance();
        return game;
    }

    /// <summary>The player walks to the flag by the panel's button, and the realm strikes the standard down for him.</summary>
    static void Take(Playing game, string button, FlagType flag, string? picture = null)
    {
        // These places must match where the standards stand on the map, because the standard is
        // found below by comparing them exactly. The last case is the back flag.
        var (x, z) = flag switch { FlagType.EFlagTypeMain => (25, 29), FlagType.EFlagTypeVice0 => (72, 20), _ => (36, 43) };
        // The condition runs again at each poll and clears the field each time, so rivals who
        // arrive during the walk are removed as well.
        game.Tap($"occupy/{button}").Await(() => Terrain.Distance(Unopposed(game), x, z) <= 3, 90);
        if (picture is not null) game.Picture(picture, 0.3f);
        game.Await(() => Unopposed(game).Instance!.Monsters.Any(monster => (monster.X, monster.Z) == (x, z)));
        // Single throws if two monsters stand on the spot. The wait above makes sure that there is
        // at least one.
        var standard = game.OnRealm.Instance!.Monsters.Single(monster => (monster.X, monster.Z) == (x, z));
        game.Server.Hits.Deal(game.OnRealm, standard, Blow.Of(standard.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        // The client must learn both that the flag is usable and that a standard of the own
        // faction stands there. Own returns null until then, so the check on attacking has to come
        // last.
        game.Await(() => War.CanUsingFlagByType(flag)).Await(() => Own() is not null).Check(!BattleManager.Instance.CanBeAttackByMe(Own(), false));

        CharacterMonster? Own() => MonsterManager.Instance.getAllMonsterList().Find(monster => monster.monster_property.faction == game.OnRealm.Faction);
    }

    /// <summary>Removes all players of other guilds, who might stop the player by chance.</summary>
    static Player Unopposed(Playing game)
    {
        // Members is copied before the loop, as each departure may change it.
        foreach (var rival in game.OnRealm.Instance!.Members.Where(one => one.Faction != game.OnRealm.Faction).ToArray()) rival.LeavePrivateInstance();
        return game.OnRealm;
    }

    /// <summary>
    /// The search is answered by the realm, so the first row may be tapped only once the list has
    /// an entry. The edict's name selects the page whose button confirms the sentence.
    /// </summary>
    static Playing Sentence(Playing game, string edict) =>
        game.Type("find/input", "乙").Press(Key.Enter).Await(() => War.SearchListVo.Count > 0).Tap("list/Grid/0").Tap($"{edict}/sure");
}
