/*
 * Plays the offices, the heavenly book and the formations, from the first window to the limits of
 * each. The samples prepare a player and open one window; the chapters go on from there, tap
 * through purchases, upgrades and refusals, and compare the client's texts with the realm's state.
 * Where a chapter changes that state directly, it tells the client or waits until the client has
 * noticed. Restarts and skipped days show what is kept and what begins anew.
 */
using Realm;
using static Rules.eFighintPropertyCate;

namespace Showcase;

/// <summary>Samples and chapters of the offices, the heavenly book and the formations.</summary>
static class GrowthShowcase
{
    const uint Fragment = HeavenlyBookRules.Fragment, SnakeBook = 34100001, FormationPage = 34100010;
    const string TowerKeeper = "无灯";

    [Sample(GuanZhiXiTongManager.Window)]
    static void OfficeWindow(Playing game) => game.Enter(new(Level: 40, With: player => GivePrestige(player, 450))).TapFunction("guanZhi");

    [Sample(TianshuManager.BuyWindow)]
    static void BuyFragments(Playing game) => game.Enter(new(Level: 30)).TalkTo(TowerKeeper).Answer("求购天书残卷");

    [Sample(TianshuManager.DecipherWindow)]
    static void Decipher(Playing game) => game.Enter(new(Level: 30, Items: [(Fragment, 3)])).TalkTo(TowerKeeper).Answer("解读天书");

    /// <summary>
    /// Builds on the window of the Decipher sample and waits until the result has appeared.
    /// </summary>
    [Sample(TianshuManager.ResultWindow)]
    static void Deciphered(Playing game) => game.Open(TianshuManager.DecipherWindow).Tap("Sprite_btn").Wait(2);

    /// <summary>
    /// Puts 2 into each of the five entries from index 1 to 5, so that the window has characters to
    /// exchange.
    /// </summary>
    [Sample(TianshuManager.ExchangeWindow)]
    static void CharacterSets(Playing game) =>
        game.Enter(new(Level: 30, With: player => Array.Fill(Characters(player), 2u, 1, 5))).TalkTo(TowerKeeper).Answer("以字换宝");

    [Sample(EngageManager.Window)]
    static void FormationWindow(Playing game) => ReadBook(game.Enter(new(Level: 80, Items: [(SnakeBook, 3), (FormationPage, 5)])));

    [Chapter]
    static void TakingOffice(Playing game)
    {
        game.Enter(new(Level: 40));
        GivePrestige(game.OnRealm, 450);
        // Taken before the office, since its bonus of 230 is measured against this value.
        int health = game.OnRealm.Value(eFPC_MaxHP);
        game.Await(GuanZhiXiTongManager.Instance.CheckGuanZhiIsNotify).TapFunction("guanZhi");
        // Office 2 is refused as long as office 1 has not been taken.
        game.Tap("Grid/2/btnGuanZhi").Tap("btnGet/Can").Read("请先领取前一级官职");
        game.Tap("Grid/1/btnGuanZhi").Tap("btnGet/Can").See("btnGet/Haved");
        game.Tap("btnReceiveFengLu/Can").See("btnReceiveFengLu/Haved");
        game.Wait(4).Picture("holds an office and has its salary").Check(game.OnRealm.Value(eFPC_MaxHP) == health + 230);
        game.Check(CharacterPlayer.character_property.currentChenghao == 201);
        game.Tap("rightbutton/btnChengHao").Picture("looks at its title");

        game.Tap("btnBaiGuan").See("BaiGuanPanel/19");
        game.Tap("BaiGuanPanel/1/titleicon").See("playerCheck");
        game.Picture("picks a holder from the ranking").Tap("playerCheck_mask").Gone("playerCheck");
        // Row 19 is there when the ranking opens. Row 20 is only looked for after the list has
        // been dragged several times.
        for (int drags = 0; drags < 6; drags++) game.Drag("BaiGuanPanel/guanZhiScroll", "Background/label_title").Wait(0.5f);
        game.See("BaiGuanPanel/20");

        game.Tap("rightbutton/btnGuanZhi").Tap("btnOpenFengLuShop").Tap("itemList/Grid/1/selectItemId_2").Picture("finds the salary shop");
        game.Tap("Btn_Exchange").Await(() => game.OnRealm.Role.Owns(FormationPage) == 1);
        // One page costs the whole salary. The claim must still be marked after the restart, or
        // the salary could be had twice in a day.
        game.Restart().Check(game.OnRealm.Role.Owns(eGoldType.salary) == 0).TapFunction("guanZhi").See("btnReceiveFengLu/Haved");
        game.Skip(TimeSpan.FromDays(1)).Await(() => GuanZhiXiTongManager.Instance.CanClaimSalary);
    }

    [Chapter]
    static void TheHeavenlyBook(Playing game)
    {
        // Ten fragments cost 19000 gold and 70 diamonds. The player has all the gold but is one
        // diamond short.
        game.Enter(new(Level: 30, Gold: 19_000, Diamonds: 69)).TalkTo(TowerKeeper).Answer("求购天书残卷");
        game.Tap("Count/InputCount").Press(Key.D9).Press(Key.D9).Press(Key.Enter);
        // The 99 that was typed in is cut down to the day's ten, as the prices show.
        game.Check(game.TextOf("sumPrice2") == "19000" && game.TextOf("sumPrice1") == "70").Picture("would buy all ten");
        // One missing diamond stops the whole purchase; no smaller number is bought instead.
        game.Tap("Button_BuyItem").Wait(1).Check(game.OnRealm.Role.Owns(Fragment) == 0);
        game.OnRealm.Give(Money.Diamonds(1));
        game.TalkTo(TowerKeeper).Answer("求购天书残卷").Tap("Count/InputCount").Press(Key.D1).Press(Key.Enter).Tap("Button_BuyItem");
        // The next fragment costs 2000 gold. This fits the total for ten, with 1000 for the first:
        // 1000 + 9 * 2000 = 19000.
        game.Await(() => TianshuManager.Instance.BuyTime == 1).TalkTo(TowerKeeper).Answer("求购天书残卷").Check(game.TextOf("sumPrice2") == "2000");
        // The maximum is now nine, since one of the ten has been bought.
        game.Tap("Button_Max").Tap("Button_BuyItem").Await(() => TianshuManager.Instance.BuyTime == 10);
        game.TalkTo(TowerKeeper).Answer("求购天书残卷").Read("今日次数已用完");

        game.TalkTo(TowerKeeper).Answer("解读天书").Tap("Sprite_btn").Wait(0.6f).Picture("deciphers a fragment", settle: 0).Wait(1).See("AwardList/Grid/0");
        game.Picture("has found characters").Tap("sure").Check(game.OnRealm.Role.Owns(Fragment) == 9 && Characters(game.OnRealm).Any(n => n > 0));
        while (game.OnRealm.Role.Owns(Fragment) > 0) game.Tap("Sprite_btn").Wait(1.5f).Tap("sure");
        // With the last fragment gone, the window closes by itself.
        game.Wait(1).Check(Playing.Find(TianshuManager.DecipherWindow) is null);

        Array.Clear(Characters(game.OnRealm));
        // Sets only the entries 3 and 4 to 1. They make up the second set, while the first has
        // nothing.
        Array.Fill(Characters(game.OnRealm), 1u, 3, 2);
        // The realm's numbers were changed directly, so the client has to be told before it opens
        // the exchange.
        HeavenlyBook.Tell(game.OnRealm);
        game.TalkTo(TowerKeeper).Answer("以字换宝").Tap("Grid/0/Sprite_btn").Read("还没有集齐").Picture("has one whole set");
        game.Tap("Grid/1/Sprite_btn").Await(() => game.TextOf("Grid/1/Sprite_zi0/Label") == "0");
        // The fragments have used up all 19000 gold, so what is left is exactly the reward for the
        // second set.
        game.Check(game.OnRealm.Role.Owns(eGoldType.gold) == TianshuDuihuaView.getExp(2));
        game.Restart().Check(TianshuManager.Instance.BuyTime == 10).Skip(TimeSpan.FromDays(1)).Await(() => TianshuManager.Instance.BuyTime == 0);
    }

    [Chapter]
    static void AFormation(Playing game)
    {
        game.Open(EngageManager.Window).Tap("Grid/1/ZhenFabg").Tap("leamSprite").Read("没有对应的阵法书").Picture("is offered the book").See(FeebView.Window);
        game.Press(Key.Escape).Gone(FeebView.Window).Check(Playing.Find("btn/learn/notify") is null);
        // Takes the id of the needed book from the formation selected in the client. Having the
        // book must light the mark on the learn button, and the next step takes it away again.
        uint book = (uint)EngageManager.Instance.CurrentZhenFa!.ActiveCost[0];
        game.Give(book).See("btn/learn/notify");
        game.OnRealm.Pay(new Goods(book, 1));
        game.Tap("Grid/0/ZhenFabg").Tap("zhenfaSaves").Read("未学习该阵法").Tap("leamSprite").Read("学习成功");
        game.Tap("upSprite").Tap("confirmbtn").Read("没有选择需要消耗的阵法书");
        // The chosen books are worth 350 points, where the next level needs 200.
        game.Tap("Grid/0/ExpBookicon").Tap("Grid/0/decrea").Tap("Grid/1/ExpBookicon").Read("350/200").Wait(3).Picture("has chosen books");
        // Another book comes into the bag, and what the player has chosen stays chosen.
        game.OnRealm.Give(new Goods(SnakeBook, 1));
        // One of three books is chosen. The additional book is then taken away again, so that the
        // following steps work with the earlier number.
        game.Read("1/3").Read("350/200").OnRealm.Pay(new Goods(SnakeBook, 1));
        // The surplus carries over: 350 - 200 = 150, counted towards the 400 of the next level.
        game.Tap("confirmbtn").Read("150/400").Tap("btnExpBookClose");

        game.Tap("btnClose").Insist(() => game.Press(Key.Escape), () => Playing.Find("ui_bag") is null);
        game.Tap("table/Table1").Tap("创建").Await(TeamManager.Instance.BSelfLeader);
        var team = game.OnRealm.Team!;
        var (mate, third) = (game.Join(new(Level: 80, Name: "白鹿青崖")).OnRealm, game.Join(new(Level: 80, Name: "松间明月", Career: 3)).OnRealm);
        // Most of the mate's attack is due to his medal, and rises like the rest.
        mate.Role.Looks.Medal = (uint)game.Server.Rows<MedalRow>().Count();
        // Computes the mate's values anew with the medal, before his attack is noted for
        // comparison.
        mate.UpdateAttributes();
        int attack = mate.Value(eFPC_PAttackUL);
        game.Check(team.Admit(mate) && team.Admit(third)).Read("白鹿青崖").Tap("zhenfaname").Tap("zhenfaSaves").Read("阵法启动成功");
        // The formation adds 6 percent, cut to a whole number: an attack of 1234 becomes 1308.
        game.Wait(4).Picture("has started the formation").Check(mate.Value(eFPC_PAttackUL) == (int)(attack * 1.06));
        game.Check(game.TextOf("pos8/engagepos") == "3").Tap("zhenfaSaves").Read("无需重复操作").Tap("btnClose");
        game.Tap("table/Table1").Read("长蛇阵 2级").Picture("sees it on the team platform");

        // Once the player no longer leads, his formation must end for the whole team. The checks
        // below expect the client's order of members to match the realm's seats, and the mate's
        // attack to be back at its old value.
        team.HandOver(team.Seats[2]);
        game.Tap("btn_cancel").Await(() => EngageManager.Instance.TeamZhenFaId == 0);
        game.Check(TeamManager.Instance.TeamMemList.Select(member => member.roleID).SequenceEqual(team.Seats.Select(seat => seat.Role.Id)));
        game.Tap("zhenfaname").Tap("zhenfaSaves").Read("只有队长才可以").Check(mate.Value(eFPC_PAttackUL) == attack).Restart();

        // Sends the formations again after the restart. The client must still hold nine entries,
        // and the 150 points left from the upgrade must be there.
        Formations.Tell(game.OnRealm);
        var manager = EngageManager.Instance;
        game.Wait(0.5f).Check(manager is { UseZhenFaId: 102, Zhenfadata.Count: 9, zhenfaindex: [{ id: 102, Exp: 150 }, ..] and { Count: 9 } });

        // When the formation reaches its highest level, the remaining books are not used up.
        ReadBook(game.Give(SnakeBook, 99)).Tap("upSprite").Tap("Grid/0/ExpBookicon").Tap("confirmbtn").Read("满级");
        // Some of the books were used to reach the highest level, but more than 50 must be left.
        game.Check(game.OnRealm.Role.Owns(SnakeBook) is > 50 and < 99);
    }

    static Playing ReadBook(Playing game) => game.Tap("package").Use(SnakeBook);

    /// <summary>
    /// Returns the array of the player's state itself. Callers fill and clear it in place, so a
    /// copy here would make their changes vanish.
    /// </summary>
    static uint[] Characters(Player player) => player.Role.State<HeavenlyBookState>().Characters;

    static void GivePrestige(Player player, int amount) => player.Give(Money.Of(eGoldType.prestige, amount));
}
