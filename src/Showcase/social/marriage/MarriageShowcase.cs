/*
 * Plays marriage from courtship to divorce, with a resident, with guests and with a second client.
 * Court makes a man the player's friend and teammate, Marry joins the two directly on the realm,
 * and Visit talks to an NPC once the partner has caught up. The chapters take either the whole way
 * through proposal and wedding, or the short one through Marry when they are about what follows.
 * Most steps tap in the client and then check the roles on the realm, as both sides keep a state
 * of the marriage. Partner depends on the team that Court has made.
 */
using Qinglan;
using Realm;
using Player = Realm.Player;

namespace Showcase;

static class MarriageShowcase
{
    /// <summary>
    /// The suitor needs one to propose. It is used up when the proposal is accepted, and kept when
    /// it is refused or runs out.
    /// </summary>
    const uint Lily = 34000011;
    /// <summary>
    /// The chapters give exactly these fees, so the purse must be empty after the wedding or the
    /// forced divorce. One coin less than WeddingFee must prevent the wedding.
    /// </summary>
    const int Friendship = 500, WeddingFee = 52000, DivorceFee = 20000;

    static MarryManager Marriage => MarryManager.Instance;

    [Sample("ui_marry")]
    static void Single(Playing game) => game.Enter(new(Level: 50)).OpenMarriage();

    [Sample("ui_marry")]
    static void Married(Playing game) => game.Enter(new(Level: 50)).Marry().OpenMarriage();

    [Sample(MarryProposeView.Window)]
    static void Proposal(Playing game) => game.Enter(new(Level: 50, Items: [(Lily, 1)])).Court(Friendship).Visit("月老").Answer("求婚");

    [Sample(MarryResponseView.Window)]
    static void Response(Playing game) =>
        game.Enter(new(Level: 50)).Court(ResidentCouples.FriendshipToPropose).GoTo(PreparedRole.City, (16, 50)).See(MarryResponseView.Window);

    [Sample(MarryWeddingView.Window)]
    static void Wedding(Playing game) => game.Enter(new(Level: 50)).Court(Friendship).Visit("礼官").Answer("举行婚礼");

    [Sample(MarryReserveView.Window)]
    static void Reservation(Playing game) => game.Enter(new(Level: 50)).Court(Friendship).Visit("礼官").Answer("预定婚礼");

    [Sample(MarryScheduleView.Window)]
    static void Schedule(Playing game) => game.Open(MarryReserveView.Window).Tap("BtnReserve");

    [Chapter]
    static void GettingMarried(Playing game)
    {
        game.Enter(new(Level: 50, Gold: WeddingFee)).Court(Friendship).OpenMarriage().Tap("want");
        game.Await(() => Playing.Find("ui_task_dialog") is not null, patience: 60);
        // He may still be on his way when the dialog opens, and the answer is given only when he
        // stands beside her.
        game.Await(() => game.OnRealm.PartnerBeside is not null).Wait(1).Answer("求婚").Read("0/1");
        // The button is dead while the window counts 0/1 lilies. It must come alive when the lily
        // arrives, without the window being opened again.
        game.Picture("lacks the lily").Check(!Playing.CanTap(game.See("proposeBtn"))).Give(Lily).Tap("proposeBtn").Read("同意了你的求婚");
        game.Await(() => game.Me.player_ai.GetCharacterState() == CharacterAI.CHARACTER_STATE.CS_MARRY).Picture("bows under fireworks", 1.5f);
        // The accepted proposal has used up the lily. Skipping five minutes ends the waiting time
        // between proposals, so that the next one is refused for the betrothal and not for coming
        // too soon.
        game.Check(game.OnRealm.Role.Owns(Lily) == 0).Wait(6).Skip(TimeSpan.FromMinutes(5)).Visit("月老").Answer("求婚").Read("已有婚约");
        // The first message must have faded, or the second Read would find the old one. This time
        // she has a lily, which the refusal must leave her.
        game.Picture("is betrothed already").Wait(5).Check(!Playing.Shows("已有婚约")).Give(Lily).Tap("proposeBtn").Read("已有婚约");
        game.Check(game.OnRealm.Role.Owns(Lily) == 1).Press(Key.Escape);

        game.Visit("礼官").Answer("预定婚礼").Read("52,000").Tap("BtnReserve").Read("12:05-13:00").Tap("grid/0/Sprite").Tap("grid/1/Sprite");
        game.Check(game.See("grid/0/Sprite").Get<Image>().Sprite == "img_yuyuan_1").Picture("looks at the hours").Tap("btn_close");
        game.Visit("礼官").Answer("举行婚礼").Await(() => MarryWeddingManager.Instance.MarryNUM == MarriageRules.AllWeddingRules);
        game.Picture("meets all five rules").Tap("center/button").Read("永结同心").Picture("is married");
        game.Check(game.OnRealm.Role.Owns(eGoldType.gold) == 0 && game.OnRealm.Role.HasTitle(NamingTitles.OfWife));
        var husband = game.Server.SpouseOf(game.OnRealm.Role)!;
        // The new start makes the client learn of the marriage from the realm again, instead of
        // from what it kept since the wedding.
        game.Check(husband.HasTitle(NamingTitles.OfHusband)).Restart().OpenMarriage().Read(husband.Name).Read("当前恩爱值：0").Picture("sees her husband");
        // Rows count from zero and the title's number from one, so the row is one less.
        game.Tap("menu/MedalBtn").Tap("left/grid/8/leftSprite").Read($"{husband.Name}的娘子").Tap($"table/{NamingTitles.OfWife - 1}/equip").Read("卸下称号");
        game.Check(game.OnRealm.Role.Looks.MasterName == husband.Name).Tap("menu/marry");
        OtherPlayerInfoManager.Instance.SendAskOtherPlayerInfo(husband.Id, husband.Name, 0);
        game.Check(game.TextOf("mateName").Contains("青岚"));
    }

    [Chapter]
    static void BeingProposedTo(Playing game)
    {
        // One coin short of the fee, with everything else in order, so that the purse alone stands
        // in the way.
        game.Enter(new(Level: 50, Gold: WeddingFee - 1)).Court(ResidentCouples.FriendshipToPropose).GoTo(PreparedRole.City, (16, 50));
        game.Read("29s").Tap("btnAgree").Read("你同意了").Wait(8).Visit("礼官").Answer("举行婚礼").Wait(0.5f).Tap("center/button");
        game.Read("条件不满足，无法结婚").Check(MarryWeddingManager.Instance.MarryNUM == 15).Picture("cannot pay the wedding");
        // The wedding is asked for directly on the realm, which must refuse it too and not rely on
        // the client's check.
        game.Check(Weddings.Wed(game.OnRealm, 0, 0) != Result.Answered && game.OnRealm.Role.Looks.Spouse == 0);
    }

    /// <summary>The ceremony hides an open window, which goes on following the purse. Keys do nothing meanwhile, and a question, a new login or a
    /// lost connection ends the hiding. A rider dismounts first.</summary>
    [Chapter]
    static void OpenWindowsAtAWedding(Playing game)
    {
        game.Enter(new(Level: 50, With: MountSteps.Owning())).GoTo(PreparedRole.City, (62, 26)).Tap("package").See("ui_bag");
        // Had Escape or B worked, the bag would be closed, and the tap on its button further down
        // would fail. The lily arrives while the bag is hidden.
        Marry().Picture("sees no window").Check(!Playing.CanTap(game.See("ui_bag/bt_close"))).Press(Key.Escape).Press(Key.B).Give(Lily);
        game.Await(() => UIManager.Instance.allUIStatus).Check(!IsBeingMarried()).Picture("has got a lily").Tap("ui_bag/bt_close").Gone("ui_bag");

        game.MountUp();
        // The new login comes in the middle of the ceremony. Opening and closing the bag
        // afterwards shows that the windows are no longer hidden.
        Marry().Check(!UIManager.Instance.allUIStatus && game.OnRealm.Ride is null).Relogin().Tap("package").Tap("ui_bag/bt_close");
        Marry();
        NetBase.GetInstance().ReConnect();
        // The connection must first be seen to drop. Waiting only for the world would succeed at
        // once with the old connection.
        game.Await(() => !Playing.IsInWorld).Await(() => Playing.IsInWorld).Wait(1).Tap("package").Tap("ui_bag/bt_close");
        Marry();
        MainLogic.sMainLogic!.c2s_CheckDownLine();
        // The ceremony is still going on, and yet the question must be visible and can be
        // confirmed.
        game.Wait(0.5f).Check(IsBeingMarried()).Picture("is told of a lost connection").Confirm().Await(() => Playing.IsAtTitle);

        // Starts only the ceremony, unlike the extension of the same name. The player's own role
        // is both parties of the answered proposal, so no partner is needed. The player is moved
        // to the same place each time and has begun to bow when this returns.
        Playing Marry()
        {
            game.OnRealm.Travel(game.OnRealm.Role.Place with { X = 63, Z = 26 }, game.OnRealm.Instance);
            game.Wait(1).OnRealm.Send(ScriptMessages.Of(ScriptType.BeginOwnWedding));
            game.OnRealm.Send(MarriageMessages.ProposalAnswered(game.OnRealm.Role, game.OnRealm.Role, agreed: true));
            return game.Await(IsBeingMarried).Wait(0.5f);
        }

        bool IsBeingMarried() => game.Me.player_ai.GetCharacterState() == CharacterAI.CHARACTER_STATE.CS_MARRY;
    }

    [Chapter]
    static void RefusingARealSuitor(Playing game)
    {
        game.Enter(new(Level: 50)).GoTo(PreparedRole.City, (16, 50));
        var suitor = game.Join(new(Name: "阿甲", Sex: 1, Level: 50, Items: [(Lily, 1)]));
        suitor.OnRealm.Travel(game.OnRealm.Role.Place with { X = 17 }, game.OnRealm.Instance);
        new Team(suitor.OnRealm).Admit(game.OnRealm);
        var proposal = new ReqCoertship(game.OnRealm.Role.Id);
        // Standing beside each other in a team is not enough: the same request is refused before
        // the two are friends and answered afterwards.
        game.Check(suitor.Send(proposal) != Result.Answered).Befriend([suitor.OnRealm.Role], Friendship);
        game.Tap("btn_cancel").Tap("package").Check(suitor.Send(proposal) == Result.Answered).Read("阿甲").Picture("is proposed to over his bag");
        // The proposal came up over the open bag, which must still be there after the answer.
        game.Tap("btnReject").Read("你拒绝了阿甲的求婚").See("ui_bag");
        game.Press(Key.Escape).Wait(10);
        // The player leaves this one unanswered. The window counts down from about thirty seconds,
        // so after 31 it must be gone, with the lily kept and nobody betrothed.
        game.Check(suitor.Send(proposal) == Result.Answered).Read("阿甲").Wait(31).Gone(MarryResponseView.Window);
        game.Check(suitor.OnRealm.Role.Owns(Lily) == 1 && !Weddings.AreBetrothed(suitor.OnRealm.Role, game.OnRealm.Role));

        // Joins them without lily, fee or ceremony, as only the divorce matters here. The first
        // request is declined and leaves them married, and the second is confirmed and parts them.
        Marriages.Join(game.Server, suitor.OnRealm.Role, game.OnRealm.Role);
        suitor.Send(new ReqDivorce(game.OnRealm.Role.Id));
        game.Read("阿甲想与你协议离婚").Tap("btn_cancel").Wait(10).Check(Marriage.currMarryInfo.marryState == 1);
        suitor.Send(new ReqDivorce(game.OnRealm.Role.Id));
        game.Confirm().Read("你与阿甲已协议离婚").Check(suitor.OnRealm.Role.Looks.Spouse == 0);

        // The suitor proposes again, and another man proposes before the player has answered.
        var rival = game.Join(new(Name: "阿乙", Sex: 1, Level: 50, Items: [(Lily, 1)]));
        rival.OnRealm.Travel(suitor.OnRealm.Role.Place, game.OnRealm.Instance);
        game.Befriend([rival.OnRealm.Role], Friendship).Check(suitor.Send(proposal) == Result.Answered).See(MarryResponseView.Window);
        // The player must leave the suitor's team before the rival can take him into his own.
        suitor.OnRealm.Team!.Disband();
        new Team(rival.OnRealm).Admit(game.OnRealm);
        // The newer proposal takes the place of the unanswered one, so the refusal goes to 阿乙.
        game.Check(rival.Send(proposal) == Result.Answered).Tap("btn_cancel").Check(game.TextOf("Background/Name") == "阿乙");
        game.Tap("btnReject").Read("你拒绝了阿乙的求婚");
    }

    [Chapter]
    static void LivingAsACouple(Playing game)
    {
        game.Enter(new(Level: 50)).Marry().Visit("喜娘").Answer("夫妻任务");
        game.Await(() => game.OnRealm.Tasks.OfLine(TaskType.TaskType_Merry) is not null);
        var errand = game.OnRealm.Tasks.OfLine(TaskType.TaskType_Merry)!;
        game.Wait(1).Visit(NPCManager.Instance.getNPCByID((uint)errand.Receiver)!.npcName).Picture("runs an errand with her husband");
        // The talk may already have come to its last line. Only otherwise is there an answer to
        // give.
        if (!Playing.Shows("多谢吉言")) game.Answer("同心");
        game.TapText("多谢吉言").Await(() => Marriage.enaizhi == 20);

        game.Visit("鹊桥使").Answer("夫妻副本（0/1）").Await(() => Playing.IsIn(MapIds.CoupleInstance)).Wait(2).Picture("crosses the bridge");
        game.DefeatAll().Await(() => !Marriage.fuben).Await(() => Playing.IsIn(PreparedRole.City), patience: 40).Wait(1);
        // The errand brought 20 and the instance adds 60, which makes 80. The second visit on the
        // same day is refused.
        game.Check(Marriage.enaizhi == 80).Visit("鹊桥使").Answer("夫妻副本（1/1）").Read("今日次数已用尽").Press(Key.Escape);

        game.OpenMarriage().Read("当前恩爱值：80").Tap("LoveBtn").Read("并蒂莲").Picture("can spend her love");
        // The goods in the first row cost 5, so 75 of the 80 are left.
        game.Tap(TokenShowcase.Row(0)).Tap("Btn_Exchange").Await(() => game.OnRealm.Role.Owns(eGoldType.lovenum) == 75).Press(Key.Escape);
        game.Restart().TapFunction("ladder").TapText("风云榜").TapText("恩爱").Read("夫君").Read("青岚").Picture("is ranked among the couples");
    }

    [Chapter]
    static void FightingTheGiant(Playing game)
    {
        game.Enter(new(Level: 50)).Marry().Visit("礼官").Answer("抢亲").Read("金刚正在休息").Press(Key.Escape);
        // The giant is resting until the service begins the robbery, as the refusal above shows.
        game.Server.Service<Robbery>().Begin();
        game.Visit("礼官").Answer("抢亲").Await(() => Playing.IsIn(MarriageRules.RobberyMap)).Wait(1).Picture("faces the giant");
        // A helper loses his connection before the giant falls, and still gets the reward.
        var helper = game.Join(new(Level: 50, Name: "侠客"));
        ((PrivateInstance)game.OnRealm.Instance!).Enter(helper.OnRealm);
        helper.Leave();
        game.Read("新娘子，跟我走").DefeatAll().Read("金刚已退去").Check(!Marriage.isStartRoboMarry && Marriage.enaizhi == 30).Confirm();
        game.Check(helper.OnRealm.Role.Owns(eGoldType.lovenum) == 30);
        game.Await(() => Playing.IsIn(PreparedRole.City));
    }

    /// <summary>While the giant is on the map, a proposal first asks the player to confirm it, and starts no waiting time until the next
    /// proposal.</summary>
    [Chapter]
    static void ProposingToAnotherClient(Playing game)
    {
        game.Enter(new(Name: "甲", Level: 50, Gold: WeddingFee, Items: [(Lily, 1)])).GoTo(PreparedRole.City, (16, 50));
        // Another client runs beside this one until the chapter ends. The lambdas given to Does
        // are static, so they capture nothing from here, and the game inside them is the other
        // client's.
        using var other = new SecondClient(game);
        other.Does(static game => game.Enter(new(Name: "乙", Level: 50, Sex: 1)).GoTo(PreparedRole.City, (17, 50)));
        // Found on the realm only because the other client has entered by now. Single fails if no
        // player or more than one has the name.
        var him = game.Server.Players.Values.Single(player => player.Role.Name == "乙");
        game.Court(him, Friendship).TalkTo("月老").Answer("求婚").Tap("proposeBtn");
        other.Does(static game => game.Tap("btn_cancel").Tap("btnReject"));
        // The refused proposal has started a waiting time, so the next one is told to wait.
        // Skipping five minutes ends it.
        game.Read("乙拒绝").TalkTo("月老").Answer("求婚").Tap("proposeBtn").Read("秒后再求婚").Skip(TimeSpan.FromMinutes(5)).Wait(10);

        // Remembered to show that a proposal during the robbery leaves the waiting time as it was.
        uint pausedAt = Marriage.curMarryTime;
        game.Server.Service<Robbery>().Begin();
        game.Wait(0.5f).Tap("proposeBtn").Confirm().Check(Marriage.curMarryTime == pausedAt);
        other.Does(static game => game.Tap("btnAgree").Read("你同意了甲的求婚"));
        game.Wait(10).TalkTo("礼官").Answer("举行婚礼").Await(() => MarryWeddingManager.Instance.MarryNUM == MarriageRules.AllWeddingRules);
        game.Tap("center/button");
        other.Does(static game => game.Read("永结同心").Check(Marriage.currMarryInfo.Name == "甲"));
    }

    [Chapter]
    static void Divorcing(Playing game)
    {
        game.Enter(new(Level: 50)).Marry();
        // Both roles are fetched while they are married, as the husband can't be found through his
        // wife after the divorce.
        var (wife, husband) = (game.OnRealm.Role, game.Server.SpouseOf(game.OnRealm.Role)!);
        // The husband has changed his name since the player logged in.
        husband.Name = "白鹿青崖";
        game.OnRealm.Team!.SendWhole(game.OnRealm);
        game.Visit("月老").Answer("协议离婚").Read("同意了你的离婚").Check(husband.Looks.Spouse == 0 && !wife.HasTitle(NamingTitles.OfWife));
        // The divorce by agreement cost nothing. They are joined again for the forced one, which
        // is refused without the fee and must then leave them married.
        Marriages.Join(game.Server, wife, husband);
        game.Visit("月老").Answer("强制离婚").Read($"{DivorceFee}金币").Confirm().Read("金币不足").Check(wife.Looks.Spouse == husband.Id);
        // Exactly the fee is given, so the purse must be empty at the end.
        game.Give(Money.Gold(1).Item, DivorceFee).Visit("月老").Answer("强制离婚").Confirm().Read("红线已解");
        game.Restart().Check(Marriage.currMarryInfo.RoleId == 0 && game.OnRealm.Role.Owns(eGoldType.gold) == 0);
    }

    extension(Playing game)
    {
        // Holds only where the player has made the team, as in Court, and is its first member. In
        // a team that a guest has made, the second member would be the player.
        Player Partner => game.OnRealm.Team!.Members[1];

        Playing OpenMarriage() => game.Open("ui_role_new1").Tap("menu/marry");

        /// <summary>Makes an unmarried resident the player's friend, who follows her in a team of two.</summary>
        Playing Court(int friendship) =>
            game.Court(game.Server.Residents.Pick(1, level: 50, role => role is { Sex: 1, Looks.Spouse: 0 })[0], friendship);

        // The team is sent to the client before the man is admitted, so that his joining meets a
        // team it knows. Then the two become friends, and he has up to thirty seconds to come to
        // her side.
        Playing Court(Player man, int friendship)
        {
            var team = new Team(game.OnRealm);
            team.SendWhole(game.OnRealm);
            team.Admit(man);
            return game.Befriend([man.Role], friendship).Await(() => game.OnRealm.PartnerBeside is not null, patience: 30);
        }

        Playing Marry()
        {
            // The order matters: Court runs first, as part of the expression for the first
            // argument, and only then is there a team from which Partner can be read.
            Marriages.Join(game.Court(Friendship).Server, game.OnRealm.Role, game.Partner.Role);
            return game.Wait(5);
        }

        /// <summary>Opens the talk with an NPC, and waits until the player's partner stands beside her.</summary>
        Playing Visit(string name) => game.TalkTo(name).Await(() => MapInstance.Distance(game.OnRealm, game.Partner) <= 3, patience: 30).Wait(1);

        Playing DefeatAll()
        {
            // The cast holds only inside an instance, so callers wait for its map before they call
            // this.
            var fight = (PrivateInstance)game.OnRealm.Instance!;
            // The blows are repeated until the fight is won, so monsters that appear later are
            // struck too.
            return game.Insist(() =>
            {
                // Each blow is as strong as the monster's remaining health. The list is copied
                // first, as a death may change it during the loop.
                foreach (var monster in fight.Monsters.Where(monster => monster.Alive).ToList())
                    game.Server.Hits.Deal(game.OnRealm, monster, Blow.Of(monster.Hp, DAMAGE_TYPE.CSR_Buff));
            }, () => fight.Ending == Ending.Won);
        }
    }
}
