/*
 * Plays through the draws: chests, magic box, turntable, lucky wheel, dial and the wheels that are
 * opened by using an item. Each chapter enters with an exact purse or bag, taps the draw buttons,
 * and then compares the realm's view of the player with what the draw should have cost and given.
 * Won counts prizes by what the player owns, so chapters whose player may already own prize items
 * take a count before the draw and compare with it. The order of steps matters, because each sum
 * builds on what the earlier draws left over.
 */
using Realm;

namespace Showcase;

static class DrawShowcase
{
    const uint Gold = 1000001, Diamonds = 1000002, BoundDiamonds = 1000013, Spade = 34000013, Token = 34000014;
    const uint Mirror = 34003801, BossToken = 34003802;

    [Sample(UiNameConst.ui_LuckDraw)]
    static void Chests(Playing game) => game.Enter(new(Level: 20)).TapFunction("main_choujiang").See("gold/due");

    [Sample(SevenDayDialView.Window)]
    static void BossWheel(Playing game) => game.Enter(new(Level: 30, Items: [(BossToken, 1)])).OpenWheel(BossToken);

    /// <summary>
    /// Works for each item that opens a wheel when used from the bag. Waiting for cell 7 makes sure
    /// that the wheel is filled before a caller taps its button.
    /// </summary>
    static Playing OpenWheel(this Playing game, uint item) => game.Tap("package").Use(item).Sees("right/grid/7");

    /// <summary>How many prizes of this draw the player owns.</summary>
    static long Won(this Playing game, DrawKind kind) => game.Server.PrizesOf(kind).Sum(prize => game.OnRealm.Role.Owns(prize.Item) / prize.Count);

    [Chapter]
    static void OpeningChests(Playing game)
    {
        game.Enter(new(Level: 20, Gold: 9999, Diamonds: 2600)).TapFunction("main_choujiang").Read("5/5次").Tap("btn_gold1").Sees("effectPanel").Wait(0.2f);
        game.Picture("opens a chest").Sees("itemSingle").Picture("has one prize").Tap("btn_contineLK").Tap("btn_OK").Sees("gold/waiting");
        // The first draw is free, so the gold must still be exactly 9999.
        game.Check(game.Won(DrawKind.GoldChest) == 1 && game.Owned(Gold) == 9999);
        // The ten prizes appear one after another: item1 is there while item3 is still missing,
        // and item10 is looked for after the wait.
        game.Tap("btn_diamond10").Sees("showPanel/item1").Gone("showPanel/item3").Wait(9).Sees("showPanel/item10").Picture("has ten prizes");
        // Ten draws cost 2588 diamonds: 2600 - 2588 = 12. The next tap on the button therefore
        // comes from a player who can't pay again.
        game.Check(game.Won(DrawKind.DiamondChest) == 10 && game.Owned(Diamonds) == 12).Tap("btn_buy10");

        // An empty result must not show the prizes of the last draw again.
        game.OnRealm.Send(new Rules.FrameWriter(Rules.eG2CType.G2C_LotteryGetItem).U32(0));
        game.Wait(0.3f).Check(Playing.Find("effectPanel") is null);
        game.Restart().TapFunction("main_choujiang").Sees("gold/waiting").Skip(TimeSpan.FromMinutes(10));
        // One of the five free draws is used, and the count has outlasted the restart.
        game.Tap("luckDrawClose").TapFunction("main_choujiang").Read("4/5次");

        // The client's countdown to the free draw may end a little earlier than the realm's, and the draw must be free all the same.
        game.OnRealm.Role.State<LotteryState>().GoldDue = game.Server.UnixTime + 2;
        long gold = game.Owned(Gold);
        // A free draw can't lower the gold, but its prize might raise it, hence no test for
        // equality.
        game.Tap("btn_gold1").Sees("itemSingle").Check(game.Owned(Gold) >= gold);
    }

    [Chapter]
    static void DrawingInTheHub(Playing game)
    {
        game.Enter(new(Level: 40, Diamonds: 320, Items: [(Spade, 6), (Token, 10)])).TapFunction("Month").Tap("Grid/magic").Picture("sees the magic box");
        game.Tap("zsbutton1").Sees("awardPanel/single").Tap("btnsure").Tap("zubutton10").Sees("gridlist/9").Picture("has opened ten boxes");
        // One box and then ten were opened for 300 diamonds together, 320 - 300 = 20. The 20 left
        // are too few for another, so the count stays at 11.
        game.Tap("btnsure").Tap("zsbutton1").Read("灵玉不足").Check(game.Won(DrawKind.MagicBox) == 11 && game.Owned(Diamonds) == 20);

        game.Tap("duobaoturntable").Sees("treasureWnd/grid/13").Picture("sees the turntable");
        // Items won from the magic box could also be prizes of the turntable, so only the growth
        // from here on counts.
        long before = game.Won(DrawKind.Turntable);
        // One dig and then five use up exactly the six spades of the start.
        game.Tap("startOne").Sees("showAward/center/grid/0").Tap("btnSure").Tap("startFive").Await(() => game.Owned(Spade) == 0);
        game.Await(() => Playing.Find("showAward/center/grid/4") is not null, patience: 30).Picture("has dug five times");
        // Six digs give six prizes. Without spades the next five are refused, and confirming that
        // message leads to the purchase window.
        game.Check(game.Won(DrawKind.Turntable) == before + 6).Tap("showAward/center/startFive").Read("洛阳铲不足").Confirm();
        game.Sees(UiNameConst.ui_buypanel).Read("洛阳铲").Picture("is offered spades").Press(Key.Escape).Gone(UiNameConst.ui_buypanel).Tap("btnSure");
        before = game.Owned(Token);
        game.Tap("top/exchange").Picture("sees the exchange").Tap("Grid/5/btnExchange").Tap("Sure").Await(() => game.Owned(Token) == before - 10);

        game.Tap("Grid/luckyaward").Read("本次免费").Picture("sees wheel and dial").Tap("button1").Read("灵玉不足！");
        // The dial's turn yields 20 bound diamonds. The 18 diamonds given afterwards raise the 20
        // left over to 38, which is what one turn of the wheel takes.
        game.Tap("bottom/need").Await(() => game.Owned(BoundDiamonds) == 20).Wait(3).Picture("has turned the dial").Give(Diamonds, 18);
        before = game.Won(DrawKind.LuckyWheel);
        // The price is gone at once, but the prize is not yet there while the wheel turns. The
        // next step waits for it.
        game.Tap("button1").Wait(5).Check(game.Owned(Diamonds) == 0 && game.Won(DrawKind.LuckyWheel) == before);
        game.Await(() => game.Won(DrawKind.LuckyWheel) == before + 1, patience: 20);
        // One turn of the dial has been used, and the remaining four must be known again after the
        // restart.
        game.Restart().Check(SignInManager.Instance.GetLuckyDialRmNum() == 4);
    }

    [Chapter]
    static void DiggingWithFullLuck(Playing game)
    {
        var luck = Counter.Lifetime("turntable.luck");
        game.Enter(new(Level: 40, Items: [(Spade, 1)], With: player =>
        {
            // With luck at 100 the next dig must give a rare prize and set the luck back to 0.
            // Owning the Kylin matters for the last check of the chapter.
            player.Counters[luck] = 100;
            MountSteps.Owning(MountSteps.Kylin)(player);
        }));
        game.TapFunction("Month").Tap("duobaoturntable");

        // The player closes the window while the wheel still turns, and gets the prize at once.
        game.Sees("treasureWnd/grid/13").Tap("startOne").Await(() => game.Owned(Spade) == 0).Check(!HasRarePrize()).Press(Engine.Key.Escape);
        game.Await(HasRarePrize, patience: 2).Check(game.OnRealm.Counters[luck] == 0);

        // The draw never gives the reins of a mount that the player already owns.
        game.Check(Enumerable.Range(0, 100).All(_ => game.OnRealm.DrawOne(DrawKind.Turntable, rare: true).Item != MountSteps.KylinReins));
        // Drops the goods that the hundred draws above may have left waiting, so that they don't
        // reach the player later.
        game.OnRealm.Role.State<PendingPrizes>().Goods.Clear();

        // Asks whether the player owns a rare prize of the turntable, wherever it came from. The
        // chapter checks that this is false before the window closes and true soon after.
        bool HasRarePrize() => game.Server.PrizesOf(DrawKind.Turntable).Any(prize => prize.Rare && game.Owned(prize.Item) > 0);
    }

    [Chapter]
    static void WinningTheBossWheel(Playing game)
    {
        const uint Lord = 2009;
        game.Enter(new(Level: 30, Map: PreparedRole.Forest));
        var forest = game.OnRealm.Instance!;
        var lord = forest.Beings.OfType<Realm.Monster>().First(monster => monster.Spot.Kind == Lord);
        // Each member of the team gets a token, whoever deals the last blow.
        var mate = game.Join(new(Name: "阿乙", Level: 30)).OnRealm;
        game.Check(new Team(game.OnRealm).Admit(mate));
        // Both players are put beside the monster before the kills are reported, since the token
        // is meant for the team on the spot.
        foreach (var one in (Player[])[game.OnRealm, mate]) one.Travel(forest.PlaceNear(lord.X, lord.Z), forest);
        // Reports two kills by the mate without any fight. The player must still own just one
        // token afterwards, so the second kill brings him none.
        for (int kills = 0; kills < 2; kills++) Events.Killed(new(game.Server, forest, lord, mate));
        long before = game.Won(DrawKind.BossWheel);
        game.Check(game.Owned(BossToken) == 1).Wait(1).OpenWheel(BossToken).Tap("button1").Wait(1).Picture("turns the wheel");
        // The window closes by itself once the wheel has stopped. By then the token is spent and
        // one prize has been added.
        game.Gone(SevenDayDialView.Window).Check(game.Owned(BossToken) == 0 && game.Won(DrawKind.BossWheel) == before + 1);
    }

    [Chapter]
    static void TurningWheelsOfItems(Playing game)
    {
        // Each of the three mirrors serves one round: a plain draw, a draw cut short by a restart,
        // and a draw that is refused because the mirror is taken away while the wheel is open.
        game.Enter(new(Level: 30, Items: [(Mirror, 3)])).OpenWheel(Mirror).Picture("sees the mirror's wheel");
        game.Tap("button1").Gone(SevenDayDialView.Window).Check(game.Won(DrawKind.MirrorWheel) == 1);

        // If the game is closed while the wheel turns, the player gets the prize exactly once.
        game.OpenWheel(Mirror).Tap("button1").Wait(0.5f).Restart().Restart().Check(game.Won(DrawKind.MirrorWheel) == 2);

        // After a refused draw the wheel marks no prize, and the button works again.
        game.OpenWheel(Mirror).OnRealm.Pay(new Goods(Mirror));
        game.Tap("button1").Wait(5).Gone("right/select").Check(game.See("button1").Get<Engine.HitBox>().Enabled);
        // Still 2: the refused draw has given nothing.
        game.Check(game.Won(DrawKind.MirrorWheel) == 2);
    }
}
