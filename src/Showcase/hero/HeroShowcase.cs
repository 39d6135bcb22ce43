/*
 * Plays the hero collection, the drawing of heroes and the trial through the client's own windows,
 * and compares what they show with what the realm holds. A sample brings one window into view,
 * while a chapter plays a longer course and checks its results on the way. Roles come from
 * Collector or Cleared, or are described where they enter. Challenge and Reveal hold the steps
 * that many of the methods share: going from the trial window into a fight, and tapping away the
 * cards after a draw. Checks after a restart show that a result was kept by the realm and not just
 * by the client.
 */
using Realm;
using static Showcase.Playing;

namespace Showcase;

static class HeroShowcase
{
    const uint Token = 80000001, SpecialToken = 80000002, Book = 80000011;
    const int General = 1001, Hermit = 1002, Scout = 1003, Guard = 1004;
    const string Roster = YingXiongPuView.Window, Trial = ShenJiangShiLianView.Window, Outcome = SJTiaoZhanView.Window;

    static YingXiongPuData Heroes => YingXiongPuData.Instance;

    /// <summary>
    /// The heroes cover the different cases: General can rise in level and star, Scout has
    /// fragments but no level and so is not yet owned, and Guard is owned with fragments to spare.
    /// They are written straight into the state, so the attributes have to be computed again at the
    /// end.
    /// </summary>
    static PreparedRole Collector => new(Level: 40, Items: [(Book, 12)], With: player =>
    {
        var heroes = player.Role.State<HeroState>().Heroes;
        heroes[General] = new() { Level = 1, Fragments = 14 };
        heroes[Hermit] = new() { Level = 12, Star = 2 };
        heroes[Scout] = new() { Fragments = 33 };
        heroes[Guard] = new() { Level = 5, Fragments = 6 };
        player.Role.State<HeroState>().Formation[4] = Guard;
        player.UpdateAttributes();
    });

    [Sample(Roster)]
    static void Collection(Playing game) => game.Enter(Collector).TapFunction("YingXiongPu");

    [Sample(Roster)]
    static void OneHero(Playing game) => game.Open(Roster).Tap($"HeroList/{General}");

    [Sample(Trial)]
    static void Stages(Playing game) => game.Enter(Cleared(4, level: 40)).TapFunction("YingXiongPu").Tap("btGoShiLian");

    /// <summary>
    /// The realm kills the player as soon as the guardians are there, which brings up the window of
    /// a lost fight.
    /// </summary>
    [Sample(Outcome, Stays = true)]
    static void Defeat(Playing game) => Challenge(game.Enter(new(Level: 60)).Open(Trial)).Slay();

    /// <summary>
    /// Ten tokens must last exactly for the ten draws at once, because the single draw before them
    /// is free. Everything later depends on these counts.
    /// </summary>
    [Chapter]
    static void RecruitingHeroes(Playing game)
    {
        game.Enter(new(Level: 30, Diamonds: 600, Items: [(Token, 10)])).Wait(3).TapFunction("YingXiongPu").See("btTab2/redPoint");
        game.Check(MainView.mainView!.Node.Find("bottom_right/allFunction/YingXiongPu/notify").Active);
        game.Tap("btTab2").Picture("may draw for free").Tap("BtnNormal").Tap("bt_YuLan").Picture("sees who may come").Tap("YuLanUI/Close");
        // The free draw leaves all ten tokens. The text is the start of a countdown, so any time
        // from 00:09:50 to 00:09:59 fits.
        Reveal(game.Tap("bt_onece")).Tap("btTab2").Read("00:09:5").Check(game.OnRealm.Role.Owns(Token) == 10);

        // Taken after the free draw, so that a rise can come only from the ten draws that follow.
        uint power = game.OnRealm.Role.Power;
        game.Picture("waits for the next free draw").Tap("BtnNormal").Tap("bt_tence").See("RotateTex");
        Reveal(game.Picture("meets a hero")).Picture("has drawn ten times").Check(game.OnRealm.Role.Owns(Token) == 0 && game.OnRealm.Role.Power > power);
        // No token is left now, so both kinds of draw must be refused.
        game.Tap("bt_AgainChou").Read("招贤令不足").Tap("btTab2").Tap("BtnSpecial").Tap("bt_tence").Read("不足");

        game.Tap("lingyu/addDimond").Tap("ui_charge/btn_close").Gone("ui_charge");
        game.Tap("redChou/addDimond").Picture("is offered tokens").Tap("BtnGoBuyTen").Tap("Button_BuyItem");
        // Using the token in the bag leads to the window for drawing, where the next step taps the
        // ten draws without opening it first.
        game.Await(() => game.TextOf("redChou/Label") == "10", patience: 1).Restart().Open("ui_bag").TapItem(SpecialToken).TapText("使用");
        Reveal(game.Tap("bt_tence")).Tap("bt_Close").Picture("has earned the first box").Tap("blueBox").Picture("opens it").Press(Key.Enter).See("BtnGeted");
        game.Check(Heroes.Owned.Any(hero => hero.Row!.Quality >= 3)).Restart();
        // Read after the restart, so the claimed box comes from what the realm has kept.
        game.Check(ReadHeroDrawData.Instance.FindData(2)!.BoxState(0) == HeroAward.Claimed);

        // The free draw comes back at midnight, even if the player has taken the last one just before.
        game.Skip(new TimeSpan(23, 50, 0) - game.Server.Clock.TimeOfDay).TapFunction("YingXiongPu").Tap("btTab2").Tap("BtnSpecial");
        Reveal(game.Tap("bt_onece")).Tap("btTab2").Read("今日免费已用完").Check(!ReadHeroDrawData.Instance.CheckZhaoMuRedPoint(2));
        // Fifteen minutes after 23:50 it is about 0:05, so the next day's free draw must be there
        // although the last one is only minutes old.
        game.Skip(TimeSpan.FromMinutes(15)).Gone("BtnSpecial/cLabel").Check(ReadHeroDrawData.Instance.CheckZhaoMuRedPoint(2));
    }

    /// <summary>
    /// The numbers here are those of Collector: twelve books, 14 fragments of General, 33 of Scout
    /// and six of Guard. A player with other goods would fail the checks.
    /// </summary>
    [Chapter]
    static void RaisingHeroes(Playing game)
    {
        game.Open(Roster).Tap("BtnGou").Gone($"HeroList/{Scout}").Picture("sees only his own heroes");
        int health = Health();
        game.Tap($"HeroList/{General}").Tap("Item0").Read("100/120").Tap("bt_GoLvUp").Await(() => Heroes.FindHeroServerData(General)!.Lv == 2);
        // One level costs two of the twelve books. The health is the realm's, so its rise shows
        // that the level counts there too.
        game.Check(game.OnRealm.Role.Owns(Book) == 10 && Health() > health).Tap("Item4").Read("没有英雄心得");
        // The first star takes ten of the 14 fragments. The remaining four are too few for the
        // next star, which needs 20.
        game.Tap("PYTab1").Tap("bt_GoStarUp").Read("4/20").Picture("has raised a star").Tap("bt_GoStarUp").Read("英雄碎片不足");
        game.Tap("PYTab2").Picture("reads about the bonds").Press(Key.Escape);
        // The window must show the sum over all owned heroes, each at its present level and star.
        game.Check(game.TextOf("Att/1") == $"{Heroes.Owned.Sum(hero => hero.Row!.AttributesAt(hero.Lv, hero.StarLv)[1].Value)}");

        game.Tap("btTab3").Picture("can compose a hero").Tap("bt_GoHeCheng").Await(() => Heroes.FindHeroServerData(Scout)!.IsOwned);
        game.Tap($"ItemGrid/{Guard}").Tap("bt_GoFenJie").Tap("BtnMax").Picture("decomposes fragments").Tap("BtnOK").Confirm().Gone($"ItemGrid/{Guard}");
        // Guard's six fragments have become 24 of the shop's currency, which is four for each.
        game.Check(game.TextOf("LingChenNum") == "24").Tap("bt_GoShop").See("ui_LingChenShop");
        game.Press(Key.Escape).Gone("ui_LingChenShop");

        // Measured anew, because the level and star raised above have changed the health already.
        // The first helper alone adds nothing; the second completes the bond, and only then must
        // the health rise.
        health = Health();
        game.Tap("btTab4").Tap("ZhuZhen/0").Picture("chooses who stands by him").Tap($"HerosUI/{General}").Check(Health() == health);
        game.Tap("ZhuZhen/1").Tap($"HerosUI/{Hermit}").Tap("HerosUI/close").Picture("has completed a bond").Check(Health() > health);
        game.Check(game.See("JbanInfo01/JbanXg").Get<Label>().Color == HeroWidgets.Green && Find("JbanInfo11") is null);
        health = Health();
        // The list has six places. Guard is still at index 4, where Collector has put him, beside
        // the two helpers chosen here.
        game.Restart().Check(Health() == health && Heroes.ShangZhenList is [General, Hermit, 0, 0, Guard, 0]);

        int Health() => game.OnRealm.Value(eFighintPropertyCate.eFPC_MaxHP);
    }

    /// <summary>
    /// Starts with two stages cleared, wins the third and loses the fourth twice, so the progress
    /// must end at three.
    /// </summary>
    [Chapter]
    static void TheTrialOfHeroes(Playing game)
    {
        // A function and not a value, so that each check asks for the current instance, also after
        // a restart.
        var progress = () => ShenJiangShiLianData.Instance;
        game.Enter(Cleared(2, level: 45) with { Diamonds = 60 }).TapFunction("event").Join(HeroRules.TrialActivity).Tap("TurnRight").Read("请先通关第1章");
        // Space is pressed every half second, up to 200 times, which gives the fight about 100
        // seconds.
        Challenge(game).Picture("meets the third guardian", 2).Insist(() => game.Press(Key.Space), () => Find(Outcome) is not null, tries: 200, every: 0.5f);
        // Nothing is tapped after the victory: its window goes by itself and the next guardian
        // appears. The monsters must be there before the player is killed, or the defeat would not
        // belong to the fourth stage.
        game.Picture("has won", 0.5f).Gone(Outcome).Await(() => game.OnRealm.Instance!.Monsters.Any(monster => monster.Alive)).Wait(1).Slay();
        game.Read("不敌第1章第4关").Picture("has lost").Tap("again").Await(() => game.OnRealm.Instance!.Monsters.Any(monster => monster.Alive));
        game.Wait(1).Slay().Tap("leave").Await(() => IsIn(PreparedRole.City)).Picture("is back").Check(progress().NowSequence == 3);

        game.Restart().Open(Trial).Tap("chests/3").Picture("opens the first chest").Tap("BtnGet").Await(() => game.OnRealm.Role.Owns(Token) >= 2);
        game.Tap("first").Picture("sees who was first").Tap("list/5/BtnGet").See("list/5/BtnGeted");
        game.Tap("firstUI/Close").Tap("sweep");
        // The free sweeps run at once and each later one asks first. Five are free and eight are
        // allowed, so three are paid, which leaves nothing of the 60 diamonds.
        for (int sweep = 1; sweep <= HeroRules.MostSweeps; sweep++)
        {
            game.Tap("goSaoDang");
            if (sweep > HeroRules.FreeSweeps) game.Confirm();
        }
        game.Read("今日扫荡次数已用完").Picture("has swept eight times").Check(game.OnRealm.Role.Owns(eGoldType.zuanshi) == 0);
        game.Tap("saoDangUI/Close").Tap("ranking").Read("岩窟试炼-").Picture("looks at the ranking").Check(RankManager.Instance.InitTab == 0);
        game.Restart().Check(progress() is { SaoDanged: 8 } && progress().StageOf(3)!.baoXiangState == 2 && progress().StageOf(5)!.FirstServerState == 2);
        game.Open(Trial).See("noSweep");
        game.Skip(TimeSpan.FromDays(1)).Tap("sweep").Read("今日还可免费扫荡5次");
        // The realm's answer counts even if the window was closed before it came.
        NetBase.GetInstance().Require905(1);
        UIManager.Instance.closeWindow(Trial);
        // The new day has set the count back, so a one can only come from the request just sent.
        game.Await(() => progress().SaoDanged == 1);
    }

    /// <summary>With a full bag, the next fight does not start before the player has made room.</summary>
    [Chapter]
    static void WinningWithAFullBag(Playing game)
    {
        Challenge(game.Enter(Cleared(2, level: 60)).Open(Trial)).FellAll().Read("秒后继续挑战");
        // As many blades as there are free places fill the bag to the last one. The countdown to
        // the next fight must then vanish.
        game.Give(ItemSteps.OrangeBlade, game.OnRealm.Role.Bag.FreePlaces).Read("背包空间不足").Gone("successTime");
        game.Picture("may go on when he has made room").See("again");
    }

    [Chapter]
    static void BeingFirstInTheTrial(Playing game)
    {
        Challenge(game.Enter(Cleared(44, level: 40)).TapFunction("YingXiongPu").Tap("btGoShiLian")).FellAll();
        // The player declines to go on. The clock of the fight must not stay on the screen in the
        // city.
        game.Await(() => Find("btn_sure") is not null).TapText("取消").Await(() => IsIn(PreparedRole.City)).Wait(1).Check(!Shows("剩余时间"));

        // The map of the trial can be entered only by a challenge, not by the request for a map.
        MessageManager.Instance.sendMessageChangeScene((int)TrialGround.MapId, true, false);
        game.Wait(2).Check(IsIn(PreparedRole.City));
        // With 44 stages cleared, the one just won is the 45th. Its reward for being first is
        // earned but not yet claimed.
        game.Check(ShenJiangShiLianData.Instance.StageOf(45) is { FirstServerState: HeroAward.Earned, FirstName: "青岚" });
    }

    /// <summary>
    /// Auto attack is tapped and pet and clone are sent back, so that nobody fells the guardian
    /// before the time is up. The wait of 125 seconds has to outlast the fight's limit.
    /// </summary>
    [Chapter]
    static void RunningOutOfTimeInTheTrial(Playing game)
    {
        Challenge(game.Enter(new(Level: 100)).Open(Trial)).Tap("Skill_Auto_Attack");
        game.OnRealm.Retinue.Pet!.GoBack();
        game.OnRealm.Retinue.Clone!.GoBack();
        game.Await(() => Find(Outcome) is not null, 125).Read("不敌第1章第1关").Check(game.OnRealm is { Alive: true, Instance.Monsters: var left } && !left.Any());
        game.Press(Key.B).Tap("close").Await(() => IsIn(PreparedRole.City), 10);
    }

    /// <summary>A player who leaves the trial gets the loot that earlier guardians have left on the ground.</summary>
    [Chapter]
    static void LeavingTheTrialInAFight(Playing game)
    {
        Challenge(game.Enter(new(Level: 60)).Open(Trial));
        // Counted inside the trial and before the drop, so that the comparison shows the loot from
        // the ground.
        int peaches = game.OnRealm.Role.Owns(ItemSteps.Peach);
        Drops.Put(game.OnRealm.Instance!, game.OnRealm, ItemSteps.Peach, 1, game.OnRealm.X, game.OnRealm.Z);
        game.OnRealm.LeavePrivateInstance();
        game.Await(() => IsIn(PreparedRole.City)).Check(game.OnRealm.Role.Owns(ItemSteps.Peach) > peaches);
    }

    /// <summary>
    /// Sets the progress directly instead of playing the stages. The next challenge is the one
    /// after them, so Cleared(2, 60) leads to the third.
    /// </summary>
    static PreparedRole Cleared(int stages, int level) => new(Level: level, With: player => player.Role.State<TrialProgress>().Cleared = stages);

    /// <summary>
    /// Needs the trial window to be open. The question is not asked each time, so it is confirmed
    /// only if it is there. Client and realm change at different moments, so both the map and the
    /// monsters are awaited.
    /// </summary>
    static Playing Challenge(Playing game)
    {
        game.Tap("challenge");
        if (Find("btn_sure") is not null) game.Confirm();
        return game.Await(() => IsIn(TrialGround.MapId) && game.OnRealm.Instance!.Monsters.Any());
    }

    /// <summary>Taps through the cards that show each newly won hero.</summary>
    static Playing Reveal(Playing game)
    {
        // The result must be awaited first: without it the loop could look before the first card
        // is there, and end at once.
        game.See("ChouSuc");
        while (Find("RotateTexMask") is not null) game.Wait(1).Tap("RotateTexMask");
        return game;
    }
}
