/*
 * Plays the goblin cave through the client's windows and compares what they show with the
 * GoblinHunt that the realm keeps. The chapter ends two hunts and takes a different reward after
 * each. GoIn taps a button of the cave's window, so a step that opens this window has to come
 * first.
 */
using Realm;

namespace Showcase;

static class GoblinShowcase
{
    const uint Map = 300100010, Gold = 1000001;

    static BattleGoblin Hunt => BattleGoblin.GetInstance();

    static Playing OpenCave(this Playing game) => game.TapFunction("event").Join(GoblinRules.Activity).Read("可进入");
    static Playing GoIn(this Playing game) => game.Tap("enterGoblin").Await(() => Playing.IsIn(Map)).Wait(1);

    [Sample(GoblinManager.Window)]
    static void Entrance(Playing game) => game.Enter(new(Level: 30)).OpenCave();

    [Sample(UIGoldCalculate.Window, Stays = true)]
    static void Gain(Playing game)
    {
        // The player's Instance holds the hunt only after GoIn; Finish then ends it without a wait
        // for the clock.
        game.Open(GoblinManager.Window).GoIn().FellAll();
        ((GoblinHunt)game.OnRealm.Instance!).Finish(Ending.TimeUp);
        game.See("btn2/take");
    }

    [Chapter]
    static void HuntingGoblins(Playing game)
    {
        game.Enter(new(Level: 25, Diamonds: 90)).OpenCave().GoIn().FightByItself();
        var hunt = (GoblinHunt)game.OnRealm.Instance!;
        game.Await(() => Hunt is { m_nKilledNum: > 2, m_nHitGoblinMoney: > 0 }, 40).Picture("hunts");
        game.Await(() => hunt.SecondsLeft < 60, 70).Unlock();
        game.Await(() => Playing.Find("btn2/take") is not null, 70).Unlock();
        game.Picture("counts his gold").Check(hunt.Gain > 3000 && game.TextOf("btn1/count") == $"{hunt.Gain}");

        long before = game.OnRealm.Role.Owns(Gold) + Lying();
        game.Tap("btn5/take").Read("灵玉不足").Tap("btn2/take").Await(() => Playing.IsIn(PreparedRole.City)).Gone(UIGoldCalculate.Window);
        // Asks for the double reward again after it has been taken. Gold may rise by one Gain
        // only, and 90 diamonds less one payment of 50 leave 40.
        MessageManager.Instance.SendAskGoblinMultiBenifit(2);
        game.Wait(1).Check(game.OnRealm.Role.Owns(Gold) == before + hunt.Gain && CharacterPlayer.character_asset!.diamond == 40);

        game.Restart().TapFunction("event").Tap(game.Row(GoblinRules.Activity)).Read("可进入0次").Tap("enterGoblin").Read("挑战次数已用完");
        game.Tap("buyTimes").Read("30灵玉").Confirm().Read("可进入1次").Tap("buyTimes").Read("购买次数已用完").GoIn();

        // Lying reads the variable hunt, so this assignment also makes it count the gold of the
        // second cave.
        hunt = (GoblinHunt)game.FellAll().OnRealm.Instance!;
        // The second entry took 30 of his 40 diamonds, and btn5 was refused even at 90.
        game.OnRealm.Give(Money.Diamonds(GoblinRules.FivefoldPrice));
        // The player falls just before the time runs out.
        game.Fell(game.OnRealm, game.OnRealm);
        hunt.Finish(Ending.TimeUp);
        before = game.Wait(2).OnRealm.Role.Owns(Gold) + Lying();
        game.Tap("btn5/take").Await(() => Playing.IsIn(PreparedRole.City)).Check(game.OnRealm.Role.Owns(Gold) == before + 4 * hunt.Gain);

        // The gold that still lies on the ground: the player gets it although he is taken out of the cave.
        long Lying() => hunt.Beings.OfType<Realm.Drop>().Where(drop => drop.Gain == Money.Gold(1).Item).Sum(drop => drop.Count);
    }
}
