using Realm;

namespace Showcase;

static class TournamentShowcase
{
    const string Monday = "2026-01-05 21:05", Tuesday = "2026-01-06 21:05", Teams = "参加武道会", Race = "参加指尖江湖";
    const string UsedUp = "次数已用完", Elsewhere = "武道会比赛中无法这样做";
    const uint Arena = 300300010;

    static WudaohuiManager Standing => WudaohuiManager.instance;

    [Sample(WudaohuiLoungeView.Window, Stays = true, Refusal = UsedUp)]
    static void Lounge(Playing game) => game.Arrive(Monday).SignUp(Teams);

    [Sample(WudaohuiRoleView.Window, Refusal = UsedUp)]
    static void Rules(Playing game) => game.Open(WudaohuiLoungeView.Window).Tap("ui_wudaohui_lounge/tip");

    [Sample(WudaohuiCombatView.Window, Stays = true, Refusal = UsedUp)]
    static void Combat(Playing game) => game.Open(WudaohuiLoungeView.Window).AwaitBout();

    /// <summary>The player's own actions never open this window; only scripts of the server do.</summary>
    [Sample("ui_wudaohui_revival")]
    static void Fallen(Playing game)
    {
        game.Enter(new(Level: 40));
        WudaohuiCombatView.ShowRevivalMask();
    }

    [Sample(WudaohuiEndView.Window, Stays = true, Refusal = UsedUp)]
    static void Result(Playing game) => game.Open(WudaohuiCombatView.Window).End(won: true).Sees(WudaohuiEndView.Window);

    [Sample(FingerganghoodEndView.Window, Stays = true, Refusal = UsedUp)]
    static void RaceResult(Playing game) => game.Arrive(Tuesday).SignUp(Race).AwaitBout().End(won: true).Sees(FingerganghoodEndView.Window);

    [Chapter]
    static void WinningTheTournament(Playing game)
    {
        game.Arrive(Monday).TalkTo("钟鸣").Answer(Race).Read("开放").SignUp(Teams).Read("积分赛第1轮").Picture("waits in the lounge");
        game.AwaitBout().Gone(WudaohuiLoungeView.Window).Fell(game.OnRealm, game.Enemy()).Read("2/3").Wait(6).Picture("fights three against three");
        // The alpha is ignored, since a name that another name covers is hidden by its alpha.
        game.Check(PlayerManager.Instance.player_other_list.Count(one =>
            one.m_hud?.nameLab is { } name && (name.Color with { A = 1 }) == ColorConst.Color_Red_Color) == 3);
        game.End(won: true).Read("胜利").Picture("has won a bout").Tap("roleCloseEnd").Read("积分赛第2轮").Check(Standing.point == 10);
        game.AwaitBout().End(won: true).Await(() => Playing.IsIn(Tournament.Lounge), 12);
        game.AwaitBout().End(won: true).Tap("roleCloseEnd");
        game.Read("本轮轮空").Read("比赛名次").AwaitBout().End(won: true).Tap("roleCloseEnd").Read("比赛已结束").Check(Standing.point == 1);
        game.Tap("btn_Exit").Await(() => Playing.IsIn(Arena)).Gone(WudaohuiLoungeView.Window);

        game.Restart().TalkTo("钟鸣").Answer(Teams).Read("次数").TapFunction("ladder").TapText("武道会");
        game.Await(() => Standing is { myRank: 0, myGroup: 13 }).Picture("leads the ranking").Check(HasMailWith(game.OnRealm.Role, 19100007));
    }

    [Chapter]
    static void RacingForDamage(Playing game)
    {
        game.Arrive(Tuesday).SignUp(Race).Tap("ui_wudaohui_lounge/tip").Read("起始100分").Picture("reads the rules").Tap("fingerRoleClose");
        game.AwaitBout().Await(() => Standing.enemyDmg > 0, 20).Picture("is attacked").End(won: false).Sees(FingerganghoodEndView.Window);
        game.Check(game.TextOf("pointLabel") == "-10").Picture("has lost a bout").Tap("fingerganghoodClose").Read("积分赛第2轮");
        game.AwaitBout().Tap("BtnExit").Read("无法继续比赛").TapText("取消");
        game.Tap("Skill_Auto_Attack").Await(() => Standing.friendDmg > 0, 20).End(won: true).Tap("fingerganghoodClose");
        game.Read("积分赛第3轮").Tap("btn_Exit").Read("无法继续比赛").Confirm().Await(() => Playing.IsIn(Arena)).Wait(2);
        game.Check(game.OnRealm.Role.State<TournamentState>().Points is [0, 110]);
    }

    [Chapter]
    static void BeingEliminated(Playing game)
    {
        game.Arrive(Monday).SignUp(Teams);
        for (int bout = 0; bout < 2; bout++) game.AwaitBout().End(won: false).Tap("roleCloseEnd");
        // The third bout ends because its time has run out.
        ((Bout)game.AwaitBout().OnRealm.Instance!).Finish(Ending.TimeUp);
        game.Sees(WudaohuiEndView.Window).Press(Key.Escape).Wait(1).Press(Key.Enter).Read("淘汰").Tap("btn_Exit").Await(() => Playing.IsIn(Arena));
    }

    /// <summary>A player who loses his connection stays in the tournament and loses only the present bout.</summary>
    [Chapter]
    static void LosingALinkInTheTournament(Playing game)
    {
        // During the tournament, a dungeon and a teleport charm are refused instead of taking the player out of it.
        game.Arrive(Monday).SignUp(Teams).Give(ItemSteps.Charm).TapFunction("dragonTreasure").Tap("join_team").Read(Elsewhere).CloseWindows();
        game.Texts.Clear();
        game.Tap("package").Use(ItemSteps.Charm).Read(Elsewhere).CloseWindows().Check(game.OnRealm.Role.Owns(ItemSteps.Charm) == 1);
        LoseLink().AwaitBout();
        LoseLink().Read("该场按落败计").Read("积分赛第2轮").Picture("goes on after a lost bout").AwaitBout();
        // The player's mates have fallen, so the bout ends when he disconnects.
        foreach (var mate in game.OnRealm.Instance!.Members.Where(one => one != game.OnRealm && one.Faction == game.OnRealm.Faction).ToList())
            game.Fell(game.Enemy(), mate);
        LoseLink().Read("该场按落败计").Read("积分赛第3轮").AwaitBout();

        Playing LoseLink()
        {
            NetBase.GetInstance().ReConnect();
            return game.Await(() => !Playing.IsInWorld).Sees(WudaohuiLoungeView.Window);
        }
    }

    /// <summary>Only a bout uses up the day's entry. A player who gives it up by leaving the lounge does not get it back.</summary>
    [Chapter]
    static void ClosingTheGameBeforeTheFirstBout(Playing game)
    {
        game.Arrive(Monday).SignUp(Teams).Restart().Check(Playing.IsIn(Arena)).SignUp(Teams);
        game.Relogin(() => game.Server.BeAway()).Check(Playing.IsIn(Arena)).SignUp(Teams).Picture("has signed up again").AwaitBout();
        game.Restart().Check(Playing.IsIn(Arena)).TalkTo("钟鸣").Answer(Teams).Read(UsedUp);

        game.SkipTo(Tuesday).SignUp(Race).Check(Tournaments.LeaveLounge(game.OnRealm, 0, 0) == Realm.Result.Answered);
        game.Check(Tournaments.EnterRace(game.OnRealm, 0, 0) == Realm.Result.LimitReached, "nor can he come back in the same moment");
        game.Await(() => Playing.IsIn(Arena)).TalkTo("钟鸣").Answer(Race).Read(UsedUp);
    }

    /// <summary>A log-out before the first bout must not spare a player the stronger one whom he has seen in the lounge.</summary>
    [Chapter]
    static void EscapingAStrongerPlayer(Playing game)
    {
        var weaker = game.Arrive(Monday).Join(new(Name: "乙", Level: 35, Map: Arena));
        game.SignUp(Teams).Server.Service<Tournaments>()[TournamentMode.Teams].Admit(weaker.OnRealm);
        game.Wait(2).Check(game.OnRealm.Role.Power > weaker.OnRealm.Role.Power);
        weaker.Leave();
        game.Relogin(() => game.Server.BeAway()).Check(TimesDone(weaker.OnRealm.Role) == 1 && TimesDone(game.OnRealm.Role) == 0);
        // An entry of yesterday uses up none of today's.
        game.SignUp(Teams).SkipTo("2026-01-06 00:01").AwaitBout().Check(TimesDone(game.OnRealm.Role) == 0);

        int TimesDone(Realm.Role role) => Activities.TimesDone(game.Server, role, Tournaments.TeamsActivity);
    }

    /// <summary>Each player signs up for himself. As a team they share all bouts and the award, though one of them reads the results for
    /// longer.</summary>
    [Chapter]
    static void FightingBesideAFriend(Playing game)
    {
        var friend = game.Arrive(Monday).Join(new(Name: "乙", Level: 40, Map: Arena)).OnRealm;
        game.Check(new Team(friend).Admit(game.OnRealm)).Read("是否跟随队长").Confirm().Await(() => TeamManager.Instance.BFollowState(false));
        var (x, z) = (game.Server.Row<NpcRow>(Tournaments.Herald)!.TalkCell.X, game.Server.Row<NpcRow>(Tournaments.Herald)!.TalkCell.Z);
        friend.Travel(friend.Instance!.PlaceNear(x, z));
        game.Check(Tournaments.EnterAsTeam(friend, 0, 0) == Realm.Result.Answered).Await(() => !TeamManager.Instance.BFollowState(false));
        game.Wait(2).Check(Playing.IsIn(Arena)).SignUp(Teams);
        const int final = 4, second = 19100006;
        for (int bout = 1; bout <= final; bout++)
        {
            game.AwaitBout().Check(friend.Instance == game.OnRealm.Instance).End(won: bout < final).Tap("roleCloseEnd");
            game.Await(() => Playing.IsIn(Tournament.Lounge)).Wait(8);
            friend.LeavePrivateInstance();
        }
        game.Check(HasMailWith(game.OnRealm.Role, second) && HasMailWith(friend.Role, second));
    }

    static Playing Arrive(this Playing game, string date) => game.Enter(new(Level: 40, Map: Arena, Date: date));
    static Playing SignUp(this Playing game, string mode) => game.TalkTo("钟鸣").Answer(mode).Sees(WudaohuiLoungeView.Window);
    static Playing AwaitBout(this Playing game) => game.Await(() => Playing.IsIn(Bout.MapId), 60).Sees(WudaohuiCombatView.Window);

    /// <summary>Lets more time pass than the tournament waits for an absent player.</summary>
    static void BeAway(this Server server)
    {
        for (int second = 0; second < 130; second++) server.Step(1);
    }

    static Playing End(this Playing game, bool won)
    {
        while (game.OnRealm.Instance is Bout { Ending: null } bout)
            if (won) game.Fell(game.OnRealm, game.Enemy());
            else game.Fell(game.Enemy(), bout.Members.First(one => one.Alive && one.Faction == game.OnRealm.Faction));
        return game;
    }

    static bool HasMailWith(Realm.Role role, uint item) =>
        role.State<Mailbox>().Mails.Any(mail => mail.Attachments.Any(goods => goods.Item == item));
}
