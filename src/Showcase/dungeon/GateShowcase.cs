/*
 * Plays the gates through from start to end: choosing one, fighting it automatically, turning
 * cards for prizes, sweeping passed gates and taking the award of a chapter. Samples bring one
 * window to the screen, while chapters tell a longer story and check it on both sides, through
 * managers such as RaidManager and through the player on the realm. Veteran prepares roles with
 * gates already passed, and the small extension methods return the same Playing so that steps can
 * be chained. Steps that use FightToTheAward must first have entered a gate, and OpenSweep needs a
 * role that has passed the first one.
 */
using Realm;

namespace Showcase;

/// <summary>The gates, which the game lists by chapters, their awards, and sweeping.</summary>
static class GateShowcase
{
    /// <summary>
    /// Neighbouring gates of one kind lie 10 apart, and Veteran and AnEliteGate reckon with that
    /// step.
    /// </summary>
    const uint First = 200100010, Second = 200100020, FirstElite = 200200011, AdvanceStone = 5000201;
    public const string Storyteller = "下回";

    static RaidManager Raids => RaidManager.Instance;
    static SweepManager Sweeps => SweepManager.Instance;
    /// <summary>
    /// Named in full because Realm.Energy is another type, the one with which these chapters give
    /// and take energy.
    /// </summary>
    static int Energy => Qinglan.Energy.Current;

    /// <summary>A role that has passed the first gates with these numbers of stars.</summary>
    static PreparedRole Veteran(params int[] stars) => new(Level: 30, With: player =>
    {
        // The position of a number picks its gate: Veteran(3, 2) notes 3 stars for 200100010 and 2
        // stars for 200100020. Gates can therefore only be passed without gaps from the first one
        // on.
        foreach (var (index, count) in stars.Index()) Gates.NotePass(player, First + 10 * (uint)index, count, 60);
    });

    /// <summary>
    /// The index counts from 0 within the first chapter only, as the path fixes the outer grid at
    /// 0. Gates of later chapters need their full path, as in ALaterChapter.
    /// </summary>
    static Playing TapGate(this Playing game, int index) => game.Wait(1).Tap($"ui_copy/panel/grid/0/grid/{index}");
    public static Playing EnterFirstGate(this Playing game) =>
        game.TapFunction("copy").TapGate(0).Tap("btn/enter").Await(() => Playing.IsIn(First)).Wait(1);

    /// <summary>
    /// The sweep button is missing on a gate that has not been passed, as PassingAGate checks, so
    /// the role must come from Veteran with at least one number.
    /// </summary>
    static Playing OpenSweep(this Playing game) => game.TapFunction("copy").TapGate(0).Tap("btn/sweep");

    /// <summary>Lets the player fight automatically up to the award. A tap now and then keeps the screen from locking.</summary>
    public static Playing FightToTheAward(this Playing game)
    {
        game.Wait(1);
        // Tapped only when the automatic fight is off, so that a fight already running by itself
        // is left alone.
        if (!Global.AutoFight) game.TapText("挂机");
        var run = (RoomInstance)game.OnRealm.Instance!;
        // Waits for an ending too, or a player who falls in the first room would use up the whole
        // limit here. The check below then reports the room and his health.
        game.Await(() => run.RoomIndex == 1 || run.Ending is not null, 120).Unlock();
        game.Await(() => run.Ending is not null, 150);
        game.Check(run.Ending == Ending.Won, $"won: {run.Ending} in room {run.RoomIndex}, health {game.OnRealm.Hp}").Unlock();
        return game.Await(() => Playing.Find("ui_award/Info") is not null, 20);
    }

    [Sample("ui_copy")]
    static void Chapters(Playing game) => game.Enter(Veteran(3, 2)).TapFunction("copy").Wait(1);

    [Sample("ui_raid")]
    static void ChapterPicture(Playing game) => game.Enter(Veteran(3, 2)).TalkTo(Storyteller).Answer("关卡画卷");

    [Sample("ui_map_info")]
    static void GateDetails(Playing game) => game.Enter(Veteran(2)).TapFunction("copy").TapGate(0);

    [Sample("ui_sweep", Stays = true)]
    static void Sweeping(Playing game)
    {
        game.Enter(Veteran(2)).OpenSweep();
        // The player reads the energy before he starts the sweeps, and pays it at the end of each.
        game.Complaints.Allow("accelerateBtn has cost 6 of tili");
    }

    [Sample("ui_chapter_award")]
    static void ChapterAward(Playing game) => game.Enter(Veteran(3, 3, 3, 3)).TapFunction("copy").Wait(1).Tap("0/chapter/gift");

    [Sample("ui_award", Stays = true)]
    static void Award(Playing game)
    {
        // The run begins before the goods are granted and is shown after them. The same chest goes
        // to Grant and to Show, so the window lists what the player really received.
        RunResults.Begin(game.Enter(new(Level: 20)).OnRealm);
        Goods[] chest = [Money.Gold(520), Money.Experience(4600), new(AdvanceStone, 2), new(2100003, 2)];
        game.Wait(0.5f).OnRealm.Grant(chest);
        RunResults.Show(game.OnRealm, 75, revived: false, chest);
        game.Wait(2.5f);
    }

    [Sample("ui_card", Stays = true)]
    static void Cards(Playing game) => game.Open("ui_award").Tap("miaoshu/sure").Wait(2.2f);

    [Chapter]
    static void PassingAGate(Playing game)
    {
        game.Enter(OrdinaryPlayer.Of(15));
        // Puts the player's potions on the button for potions.
        SettingManager.Instance._EatHpMedicineID = OrdinaryPlayer.Potion(15);
        game.TapFunction("copy").TapGate(1).Read("通关上一关卡").Picture("sees the chapters");
        game.TapGate(0).Gone("btn/sweep").Picture("looks at the first gate").Tap("btn/enter").Await(() => Playing.IsIn(First));
        // Noted before the fight, so that the difference afterwards is the gold won and can be
        // compared with the label.
        int gold = game.OnRealm.Role.Owns(eGoldType.gold);
        // Entering costs 6 of the full 200 energy, which leaves 194.
        game.Check(Energy == 194).Picture("arrives", settle: 2).FightToTheAward().Picture("is graded").Read("蝠影洞口");
        game.Check(AwardManager.Instance.Vo is { AssessLvl: AwardView.AssessLevel.Perfect, GetExp: > 0, GetMoney: > 0 });
        // Behind the window, the automatic fight picks up the rest of the loot.
        string won = $"{game.Wait(12).OnRealm.Role.Owns(eGoldType.gold) - gold}";
        game.Check(game.TextOf("lbl_Gold") == won).OnRealm.Pay(Money.Gold(10));
        game.Wait(1).Check(game.TextOf("lbl_Gold") == won, "what he pays meanwhile does not lessen the award");

        // The keys are pressed while the award and then the cards are open, and the taps that
        // follow must still reach these windows.
        game.Press(Key.B).Press(Key.M).Tap("miaoshu/sure").Wait(2.2f).Gone("ui_card/sure").Press(Key.C).Press(Key.K);
        foreach (int card in (int[])[1, 2, 4]) game.Tap($"card3/card{card}").Wait(0.3f);
        game.Picture("has turned three cards", settle: 2).Check(AwardManager.Instance.TurnCount == 3);
        game.Tap("ui_card/sure").Await(() => Playing.IsIn(PreparedRole.City));

        // Three stars of twelve: the chapter has four gates with up to three stars each. After the
        // restart these numbers come from what the realm has kept.
        game.Restart().TapFunction("copy").Read("3/12").Check(Raids.CurrentRaid?.mapID == Second);
        game.Tap("ui_copy/hard").Picture("finds the elite twin open").Check(Raids.CurrentRaid?.mapID == FirstElite).Tap("closeMapInfo");
        game.TalkTo(Storyteller).Answer("关卡画卷").Tap("normalBtn").Read("3/12").Tap("200100030").Read("请先通关前一关卡");
        game.Tap("fixLayer/right").Read("第二章").Picture("looks one chapter ahead").Tap("fixLayer/left").Wait(1);
        // Dragging to the left must turn the page just as the right arrow did above.
        game.Drag(game.See($"{First}"), new(-300, 0)).Wait(1).Read("第二章").Tap("fixLayer/left").Wait(1);
        game.Tap($"{First}").Tap($"{First}").See("ui_map_info");
    }

    [Chapter]
    static void AnEliteGate(Playing game)
    {
        game.Enter(Veteran(3, 3)).TapFunction("copy").Tap("ui_copy/hard").TapGate(0).See("ui_map_info");
        game.Check(game.TextOf("raidType/value").Contains("精英")).Tap("btn/enter").Await(() => Playing.IsIn(FirstElite));
        game.FightToTheAward().Check(Gates.HasPassed(game.OnRealm.Role, FirstElite) && Gates.IsOpen(game.OnRealm, FirstElite + 10));

        // The player leaves without turning a card, after the loot on the ground has disappeared. He still gets his cards and all of the loot but the
        // poor equipment.
        uint[] lying = [ItemSteps.WhiteBlade, ItemSteps.OrangeBlade, ItemSteps.Peach];
        foreach (uint item in lying) Drops.Put(game.OnRealm.Instance!, game.OnRealm, item, 1, game.OnRealm.X, game.OnRealm.Z);
        // A set, so that an item which several cards offer is counted once in Owned.
        var prizes = game.Server.Rows<CardRow>().Select(row => row.Prize.Item).ToHashSet();
        int Owned() => prizes.Sum(game.OnRealm.Role.Owns);
        int before = Owned();
        // One second longer than loot lies on the ground. Leaving through the realm skips the
        // award window, so no card is turned.
        game.Wait(Drops.Lies + 1).OnRealm.LeavePrivateInstance();
        // The counts follow the order of the array: no white blade, one orange blade, one peach.
        game.Check(Array.ConvertAll(lying, game.OnRealm.Role.Owns) is [0, 1, 1]);
        game.Check(Owned() > before).Await(() => Playing.IsIn(PreparedRole.City)).Picture("has got what lay under the cards", settle: 0.5f);
    }

    [Chapter]
    static void MissingAStar(Playing game)
    {
        game.Open("ui_map_info").Read("99秒内通关").Picture("reads what brings stars").Press(Key.Escape);
        RunResults.Begin(game.OnRealm);
        // 100 seconds are one more than the 99 allowed, and the revival costs another star, so one
        // of three is left.
        RunResults.Show(game.OnRealm, 100, revived: true, []);
        game.Read("原地复活、用时超过99秒，各少一星").Picture("reads why he has one star").Tap("miaoshu/sure");
    }

    [Chapter]
    static void ARefusedCardBlocksNoOther(Playing game)
    {
        game.Open("ui_card").Tap("card3/card1").Await(() => AwardManager.Instance.TurnCount == 1);
        // With this count at 1 and one card already turned, the realm refuses the second card and
        // the client's count must stay at 1. Raising it to 2 lets the third card through, which
        // shows that the refusal has left nothing blocked.
        game.OnRealm.Transient<RunResults.LastRun>().Cards = 1;
        game.Tap("card3/card2").Wait(0.5f).Check(AwardManager.Instance.TurnCount == 1);
        game.OnRealm.Transient<RunResults.LastRun>().Cards = 2;
        game.Tap("card3/card3").Await(() => AwardManager.Instance.TurnCount == 2);
    }

    [Chapter]
    static void SweepingAndEnergy(Playing game)
    {
        game.Enter(Veteran(3) with { Diamonds = 30 }).OpenSweep();
        // Four taps on top of the one sweep set at the start make five, which will cost 30 energy.
        for (int i = 1; i < 5; i++) game.Tap("addBtn");
        game.Tap("startBtn").Await(() => Energy == 194, 40).Read("第2次").Picture("sees the first sweep");
        game.Check(Sweeps.ResultList[0] is { expNum: > 0, goldNum: > 0, itemHash.Count: 2 });
        game.Check((ulong)Sweeps.ResultList[0].expNum <= game.OnRealm.Role.ExpOfLevel(game.Server.Tables) / 20);
        game.Tap("closeSweep").Read("正在扫荡").Tap("accelerateBtn").Read("扫荡完成").Picture("has paid for the rest");
        // Four of the five sweeps are still to be paid for when the first has ended. The price
        // must be above 0, or the comparison of diamonds would also hold if haste cost nothing.
        // The energy falls to 170 because hastened sweeps cost as much as others.
        int price = GateRules.PriceOfHaste(4 * VipManager.Instance.SweepJiaSu);
        game.Check(Energy == 170 && price > 0 && CharacterPlayer.character_asset!.diamond == 30 - price);
        // The long wait gives a sweep that was not really stopped the time to end and to take
        // energy.
        game.Tap("startBtn").Wait(2).Tap("stopBtn").Read("已停止").Wait(35).Check(Energy == 170);
        // A result that arrives while no sweep is running must not bring up the results.
        game.OnRealm.Send(new FrameWriter(eG2CType.GSNotifySweepResult).U16(0));
        game.Wait(0.5f).Check(!Sweeps.IsShowResult);

        // The player can pay for the rest of a run whose whole would be too dear.
        game.OnRealm.Pay(Money.Diamonds(game.OnRealm.Role.Owns(eGoldType.zuanshi) - 1));
        for (int i = 1; i < 6; i++) game.Tap("addBtn");
        // One diamond is left, so a price of 2 is refused. The price falls as sweeps end, and at 1
        // the same button works.
        game.Tap("startBtn").Await(() => game.TextOf("price_shuoming/num") == "2").Tap("accelerateBtn").Read("灵玉不足");
        game.Await(() => game.TextOf("price_shuoming/num") == "1").Tap("accelerateBtn").Read("扫荡完成");
        // Gives back the energy of the six sweeps, so that it is 170 again and the purchase of 60
        // below reads 230/200. The 29 diamonds pay for one purchase at 20 but not for a second.
        game.OnRealm.Give(Money.Diamonds(29), Realm.Energy.Of(6 * GateRules.EnergyPerRun));

        // 300 sweeps are more than the byte of the request holds, and more than the player's energy allows.
        for (int i = 0; i < 300; i++) Gate.Send(MsgConstant.MSG_SWEEP_ADD_NUM);
        game.Check(Sweeps.sweepTotalNum == 255).Tap("startBtn").Read("体力不足").Tap("closeSweep").Gone("ui_sweep");

        game.TapFunction("copy").Tap("ui_copy/add").Read("20灵玉购买60点体力").Confirm().Read("230/200").Tap("ui_copy/add").Read("灵玉不足，是否前往充值");
        // Brings the energy from 230 down to 100. Only from below the full amount can the check
        // show that the later date has refilled it.
        game.OnRealm.Pay(Realm.Energy.Of(130));
        game.Wait(1).Restart("2026-01-20 10:00").Check(Energy == GateRules.FullEnergy && CharacterPlayer.character_property.buyEngeryNum == 0);

        // The sweeps stop when the connection is lost, and the player reads that they have stopped.
        game.OpenSweep().Tap("startBtn").Wait(1);
        NetBase.GetInstance().ReConnect();
        game.Read("扫荡已停止").Picture("reads that his sweeps have ended", settle: 0.3f);
    }

    /// <summary>The sweeps of a VIP end faster than their results can be shown.</summary>
    [Chapter]
    static void StoppingQuickSweeps(Playing game)
    {
        game.Enter(Veteran(3)).OpenSweep();
        VipLevels.Raise(game.OnRealm, 2);
        // Energy below 120 means at least 14 sweeps, as 200 - 14 * 6 = 116. Stopping comes before
        // the next line, so that the energy stands still while the row is worked out from it: (200
        // - 116) / 6 = 14.
        game.Wait(0.5f).Tap("zuida").Tap("startBtn").Await(() => Energy < 120, 20).Tap("stopBtn").Wait(0.5f);
        game.See($"dragList/{(GateRules.FullEnergy - Energy) / GateRules.EnergyPerRun}/exp");
    }

    [Chapter]
    static void HasteThatAFullBagBringsToNothing(Playing game)
    {
        game.Enter(Veteran(3) with { Diamonds = 30 }).OpenSweep().Tap("startBtn").Wait(1);
        // One blade for each free place fills the bag while the first sweep is still running, so
        // no sweep can deliver its goods. Energy and diamonds must both stay untouched.
        game.Give(PreparedOutfit.Piece(eEquipPart.eGreatSword, 1, PreparedOutfit.White), game.OnRealm.Role.Bag.FreePlaces);
        game.Tap("accelerateBtn").Await(() => !Sweeps.IsSweeping).Picture("has paid nothing for it", settle: 0.5f);
        game.Check(Energy == GateRules.FullEnergy && CharacterPlayer.character_asset!.diamond == 30);
    }

    [Chapter]
    static void TheAwardOfAChapter(Playing game)
    {
        game.Enter(Veteran(3, 3, 3, 3)).TalkTo(Storyteller).Answer("关卡画卷").Tap("fixLayer/left").Wait(1).Tap("chapterAward/award");
        game.Press(Key.Enter).Await(() => game.OnRealm.Role.Owns(AdvanceStone) == 3).Read("已领取").Picture("has taken the award");
        // The other window offers the same award. Taking it there after a restart must be refused,
        // and the count of stones stays at 3.
        game.Restart().TapFunction("copy").Wait(1).Tap("0/chapter/gift").Tap("ui_chapter_award/btn").Read("已领取过");
        game.Check(game.OnRealm.Role.Owns(AdvanceStone) == 3);
    }

    [Chapter]
    static void ALaterChapter(Playing game)
    {
        // Nine passes fill two chapters of four gates and reach the first gate of the third. Its
        // second gate is then barred by the level alone, 48 instead of 49.
        game.Enter(Veteran(3, 3, 3, 3, 3, 2, 3, 1, 2) with { Level = 48 }).TapFunction("copy").Picture("finds the third chapter unfolded", settle: 2);
        game.Tap("ui_copy/panel/grid/2/grid/1").Read("等级不足49级").Tap("grid/2/chapter/icon").Gone("grid/2/grid/0");
        game.Picture("has folded it").Tap("grid/3/chapter/icon").Read("通关上一关卡").Tap("grid/1/chapter/icon").Wait(1).Read("金蟾渡口");
    }

    [Chapter]
    static void ExperienceOverTwoLevels(Playing game)
    {
        var player = game.Enter(new(Level: 20)).OnRealm;
        // Two and a half times what level 20 needs, enough to reach level 22. The cast comes first
        // so that the product is a long, and the division comes last so that no half is lost
        // early.
        long gained = (long)player.Role.ExpOfLevel(game.Server.Tables) * 5 / 2;
        RunResults.Begin(player);
        game.Wait(0.5f).OnRealm.Grant(Money.Experience(gained));
        // This call clears the list of awards, as the game does when it asks the player whether he wants to leave. The gained experience must stay
        // complete.
        AwardManager.Instance.ClearOtherInfo();
        RunResults.Show(player, 100, revived: false, []);
        game.Read($"{gained}").Check(player.Level == 22 && AwardManager.Instance.Vo.AssessLvl == AwardView.AssessLevel.Win);
    }
}
