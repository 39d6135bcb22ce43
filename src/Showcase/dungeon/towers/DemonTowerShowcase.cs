/*
 * Plays the climb through the demon tower in the client and compares what its windows show with
 * the state on the realm. A chapter starts from a Climber with a chosen level and last cleared
 * gate, then chains OpenTower, Challenge, a fight and LeaveTower, which must follow each other in
 * this order, since each taps what the step before has brought up. One entry leads through several
 * gates, until the player falls, leaves or may not go on. FellAll and FightByItself also serve the
 * chapters of other dungeons.
 */
using Realm;

namespace Showcase;

static class DemonTowerShowcase
{
    const uint Map = 300200010, Stone = 5000101;

    static DemonManager Tower => DemonManager.Instance;

    /// <summary>
    /// Reached is the last gate cleared, so 10003 puts the player before 10004, and 0 before 10001.
    /// The fixed date lets a chapter restart on the following day.
    /// </summary>
    static PreparedRole Climber(int level, int reached) => new(Level: level, Date: "2026-01-05 10:00", With: player =>
        player.Role.State<TowerState>().Reached = player.Role.State<TowerState>().Yesterday = reached);

    static Playing OpenTower(this Playing game) => game.TapFunction("event").Tap(game.Row(TowerRules.Activity)).Read("今日免费");
    static Playing Challenge(this Playing game) => game.Tap("btn_challenge").Await(() => Playing.IsIn(Map));
    static Playing LeaveTower(this Playing game) => game.Tap("Button_Arce").Await(() => Playing.IsIn(PreparedRole.City)).Wait(1);

    /// <summary>Waits until there are monsters, and kills them all.</summary>
    public static Playing FellAll(this Playing game)
    {
        ActivityShowcase.StrikeAll(game.Await(() => game.OnRealm.Instance!.Monsters.Any()));
        return game.Wait(0.5f);
    }

    public static void FightByItself(this Playing game)
    {
        // The button is tapped only while the automatic fight is off, so a second call leaves it
        // running.
        if (!Global.AutoFight) game.TapText("挂机");
    }

    static Playing Die(this Playing game) => game.Slay().Read("秒后自动回城");

    [Sample(DemonManager.Window, Refusal = "已完成")]
    static void Gates(Playing game) => game.Enter(Climber(40, 10023)).TapFunction("event").Join(TowerRules.Activity).Read("今日免费");

    /// <summary>
    /// At level 16 the climb ends after gate 10004, because 10005 asks for level 17. That brings up
    /// the result without a death.
    /// </summary>
    [Sample(DemonAnceView.Window, Stays = true, Refusal = "今日购买次数已用完")]
    static void Result(Playing game) => game.Enter(Climber(16, 10003)).OpenTower().Challenge().FellAll().Read("秒后自动回城").Wait(1);

    [Chapter]
    static void ClimbingTheDemonTower(Playing game)
    {
        game.Enter(Climber(20, 0) with { Diamonds = 25 }).OpenTower().Tap("Btn_Diff_Level2").Read("请先通过噩梦第100层");
        game.Tap("Btn_DayRank").Read("还没有通过").Tap("Btn_CloseDayRank").Challenge().Wait(1).FightByItself();
        game.Await(() => Global.cur_TowerId == 10002, 60).Picture("has cleared the first gate", settle: 1);
        game.Await(() => game.OnRealm.Role.Owns(Stone) > 0).Await(() => Global.cur_TowerId == 10003, 60).Unlock();
        game.Die().Wait(3).Gone("ui_revival").Picture("has fallen at the third").Check(game.TextOf("Gate/LabelCt").Contains(']' + "3["));
        // The award adds up the whole entry: one stone for each of the two gates cleared.
        game.Check(AwardManager.Instance.Vo.CurAwardItemList.Exists(item => item is { tempId: Stone, num: 2 })).LeaveTower();

        // These two entries use up what is free today. Both end at the third gate again, so they
        // bring nothing.
        for (int entry = 2; entry <= 3; entry++) game.OpenTower().Challenge().Die().Read("本次没有获得奖励").LeaveTower();
        game.OpenTower().Tap("btn_challenge").Read("购买一次挑战机会").Picture("is offered a fourth entry").Press(Key.Enter);
        // The fourth entry costs 20 of the 25 diamonds and still starts at the gate where he fell.
        game.Await(() => Playing.IsIn(Map)).Check(Global.cur_TowerId == 10003 && CharacterPlayer.character_asset!.diamond == 5).Die().LeaveTower();
        game.OpenTower().Tap("Btn_DayRank").Tap("Btn_YesterdayAward").Read("次日起才能领取");

        game.Restart("2026-01-06 10:00").OpenTower().Check(Tower is { curTowerID: 10002, yesterdayTowerID: 10002, freeEnterTimes: 0 });
        long gold = game.OnRealm.Role.Owns(1000001);
        game.Tap("Btn_DayRank").Picture("can take the daily award").Tap("Btn_YesterdayAward").See("Btn_HaveGet");
        // The award is already taken, so this second request must add nothing: the gold grows by
        // 2000 once, not twice.
        Tower.RequestYesterdayAward();
        game.Wait(1).Check(game.OnRealm.Role.Owns(1000001) == gold + 2000);
        game.Tap("Btn_CloseDayRank").Tap("Btn_Rank").Read("登塔排行").Picture("sees who has come furthest");
    }

    /// <summary>A script asks for the entry, and has given the gate a price. Two kinds of items open it.</summary>
    [Chapter]
    static void AGateForItemsOrMoney(Playing game)
    {
        const uint incense = 5000201;
        game.Enter(Climber(20, 0) with { Diamonds = 20, Items = [(Stone, 3), (incense, 1)] }).OpenTower();
        var gate = Tower.NextGate!;
        gate.ConsumeItems = [new(Stone, 0, 5, 0), new(incense, 0, 1, 0)];
        // With 20 diamonds the player is one short of 21 and is refused. One more diamond brings
        // the question whether he wants to pay.
        gate.ConsumeGolds = [new((int)eGoldType.shuijing, 10), new((int)eGoldType.zuanshi, 21)];
        Tower.CheckIsHaveItem(gate.Id, 1);
        game.Read("货币不足").Give(Money.Diamonds(1).Item);
        Tower.CheckIsHaveItem(gate.Id, 1);
        game.Read("是否花费21灵玉").Picture("may pay for the gate").Confirm().Await(() => Playing.IsIn(Map)).Check(Tower.TempEnterID == -1).Die().LeaveTower();
        // Three stones and one incense did not open the gate. With a second incense the same call
        // leads in, and no payment has to be confirmed.
        game.Give(incense).OpenTower();
        Tower.CheckIsHaveItem(gate.Id, 1);
        game.Await(() => Playing.IsIn(Map));
    }

    [Chapter]
    static void TheLevelStopsAClimb(Playing game)
    {
        game.Enter(Climber(16, 10003));
        Tower.OpenWindow();
        // The text must be read right after opening, with no wait between, or the answer of the
        // server could have filled it in.
        game.Check(game.TextOf("ui_demon/Panel/left/next") == "", "no gate is shown before the server has answered").Press(Key.Escape);
        game.OpenTower().Challenge().FellAll().Read("下一关需要人物等级").Picture("is too young for the fifth gate", settle: 1);
        game.Insist(() => game.Unlock(), () => Playing.IsIn(PreparedRole.City), tries: 140);
        game.Wait(1).OpenTower().Tap("btn_challenge").Read("需要达到17级");
    }

    [Chapter]
    static void ALevelOutOfABox(Playing game)
    {
        // He lacks one point of experience for level 17, so what he wins at gate 10004 lifts him
        // in time for 10005.
        game.Enter(Climber(16, 10003)).OnRealm.Role.Exp = game.OnRealm.Role.ExpOfLevel(game.Server.Tables) - 1;
        game.OpenTower().Challenge().FellAll().Await(() => Global.cur_TowerId == 10005).FellAll();
        game.Check(game.OnRealm is { Level: 17, Alive: true } && game.OnRealm.Role.State<TowerState>().Reached == 10005);
    }

    /// <summary>The next monsters keep the player from his loot for longer than it lies on other maps. Only what he would hardly want has gone by
    /// then.</summary>
    [Chapter]
    static void LootOfALongClimb(Playing game)
    {
        var tower = game.Enter(Climber(20, 0)).OpenTower().Challenge().Await(() => game.OnRealm.Instance!.Monsters.Any()).OnRealm.Instance!;
        AutoPlay.Leave();
        // The monsters sleep for twice the time that loot lies, so the gate is still uncleared and
        // the player unharmed when the check comes.
        foreach (var monster in tower.Monsters) monster.Sleep(2 * Drops.Lies);
        // Both things lie some steps away from the player, so that he does not pick them up where
        // he stands.
        var loot = Drops.Put(tower, game.OnRealm, Stone, 1, game.OnRealm.X + 5, game.OnRealm.Z);
        var poor = Drops.Put(tower, game.OnRealm, ItemSteps.WhiteBlade, 1, game.OnRealm.X + 6, game.OnRealm.Z);
        game.Wait(Drops.Lies + 1).Check(tower.Monsters.Any() && tower.Beings.Contains(loot) && !tower.Beings.Contains(poor));
    }

    [Chapter]
    static void TheTopsOfTheTower(Playing game)
    {
        // Gate 10100 is the last of its difficulty, and the climb goes on at 20001 within the same
        // entry.
        game.Enter(Climber(100, 10099)).OpenTower().Challenge().FellAll().Read("【地狱】").Die().LeaveTower();
        game.OpenTower().Check(Tower.NextGate?.Id == 20001).OnRealm.Role.State<TowerState>().Reached = 30099;
        // Reached was changed on the realm only, so the player logs in again before he enters, now
        // at the last gate, 30100.
        game.Relogin().OpenTower().Challenge().FellAll().Read("炼狱难度").Picture("has cleared the tower", settle: 1).LeaveTower();
        // With every gate cleared, NextGate is not null but goes back to the first gate of the
        // last difficulty.
        game.OpenTower().Read("已全部领取").Picture("has nothing more to win").Check(Tower.NextGate?.Id == 30001);
    }
}
