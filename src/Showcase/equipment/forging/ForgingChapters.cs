/*
 * Plays the growth of equipment through the client's own pages: strengthening, stars, moons,
 * refining, sharpening and the forging of new pieces. A chapter enters with a prepared role, then
 * taps, reads messages and compares two views: At and Power show what the client knows, while
 * game.OnRealm reads or changes the realm itself. Spend joins the two, as it taps in the client
 * and waits until the realm has taken the payment. A restart within a chapter shows that a result
 * was stored and not merely displayed. The chapters don't call one another, but within a chapter
 * later steps build on earlier ones.
 */
using Realm;
using static Rules.eEquipPart;
using static Showcase.ForgingSteps;
using static Showcase.PreparedOutfit;

namespace Showcase;

static class ForgingChapters
{
    /// <summary>
    /// Enough for the loops that repeat an attempt until chance brings the wanted result. If a
    /// material ran out, Spend would wait for a payment that can't come.
    /// </summary>
    const int Plenty = 900, Gold = 9_000_000;

    /// <summary>
    /// The role must enter without iron, as the first tap has to be refused for lack of it. The
    /// second sword later receives the level, and the rod stands for a piece that can't be
    /// strengthened.
    /// </summary>
    [Chapter]
    static void StrengtheningAWeapon(Playing game)
    {
        const uint FirstTask = 19001;
        uint better = Piece(eGreatSword, 10, Blue), rod = EquipmentRules.FishingRod;
        game.Enter(TaskSamples.At(TaskSamples.Foxes, 5) with { Gold = Gold, Items = [(better, 1), (rod, 1), (Luck, 1)] });
        game.Check(game.OnRealm.Tasks.Holds(FirstTask), "the task comes with the smith's advice");
        game.OpenTab(Table.Table1).Tap($"strengthen_{Blade}");
        // Serves two comparisons: the strengthened blade must exceed this power, and at the end
        // the power must equal it again, because the level has gone to a sword in the bag.
        int power = Power;
        long attack = game.OnRealm.Role.Value(eFighintPropertyCate.eFPC_PAttackUL);
        // The mark on the tab follows the material: it is missing while there is no iron and
        // appears once iron has been given.
        game.Tap("btn_normal").Read("不足").Gone("Table/Table1/notify").Give(Iron, Plenty).Give(Charm, 99).See("Table/Table1/notify");
        game.Tap("add_item/select").Read("不需要添加幸运符");
        while (At(Blade).intensifyLevel < 3) game.Spend("btn_normal", Iron);
        game.Picture("has raised the weapon", 0.3f).Check(Power > power && game.OnRealm.Tasks.IsFinished(FirstTask));
        game.Check(game.OnRealm.Role.Value(eFighintPropertyCate.eFPC_PAttackUL) > attack);
        // At level 3 the chance is 95%, and the luck stone lifts it to 100%. The next attempt
        // therefore has to reach level 4. It takes the luck stone but leaves the 99 protective
        // charms untouched, although one was selected.
        game.Check(game.TextOf("success_rate") == "95%").Tap("add_item/select").Check(game.TextOf("success_rate") == "100%");
        game.Tap("add_item2/select").Spend("btn_normal", Luck).Check(At(Blade).intensifyLevel == 4 && game.OnRealm.Role.Owns(Charm) == 99);

        // Whether an attempt succeeds is up to chance, so the level is set back until one has failed, first with the protective charm and then
        // without it.
        foreach (bool guarded in (bool[])[true, false])
        {
            // A success lifts the blade from 4 to 5 and starts another round, so the loop ends
            // with the first failure.
            do
            {
                // The level is changed behind the page's back. Going to another tab and back
                // before selecting the blade makes the attempt start from a page opened after the
                // change.
                game.Change(Blade, record => record with { StrengthenLevel = 4 }).Tap("Table/Table4").Tap("Table/Table1").Tap($"strengthen_{Blade}");
                if (guarded) game.Tap("add_item2/select");
                // At level 4 the selected charm is paid whether the attempt succeeds or fails, so
                // Spend can wait for it in the guarded rounds. Without the charm, iron is the sign
                // of payment.
                game.Spend("btn_normal", guarded ? Charm : Iron).Give(Charm);
            }
            while (At(Blade).intensifyLevel == 5);
            // A failure from level 4 leaves the level at 4 with the charm and lowers it to 3
            // without.
            game.Check(At(Blade).intensifyLevel == (guarded ? 4 : 3));
        }
        game.Read("等级降为+3").Picture("has lost a level", 0.3f);
        while (At(Blade).intensifyLevel < 5) game.Spend("btn_normal", Iron);
        game.Wait(3).See("strengthen_Limite");
        game.Picture("is at the limit");

        // PlaceOf searches the bag only, so it finds the second sword here. The worn one is
        // addressed by its fixed place, Blade.
        ushort spare = game.PlaceOf(better);
        game.Tap("left/bag").Tap($"strengthen_{game.PlaceOf(rod)}").Read("无法强化").Gone("btn_normal");
        game.Tap("left/equipment").Tap("right/move_btn").Tap("btn_move").Read("请先选择两个需要转移的装备");
        game.Tap($"strengthen_{Blade}").Tap($"strengthen_{Blade}").Read("不能添加同件装备");
        game.Tap("left/bag").Tap($"strengthen_{spare}").Picture("has chosen two weapons", 3).Tap("btn_move").Read("强化转移成功");
        // The piece chosen first gives and the one chosen second takes: the left name falls to + 0
        // and the right one rises to + 5.
        game.Check(game.TextOf("item_right/itemName").Contains("+ 5") && game.TextOf("item_left/itemName").Contains("+ 0"));
        game.Restart().Check(At(spare).intensifyLevel == 5 && At(Blade).intensifyLevel == 0 && Power == power);
    }

    /// <summary>A prayer on the next day does not end the luck of yesterday's prayer before its time. When that has run out, the page shows the
    /// chance without it.</summary>
    [Chapter]
    static void StrengtheningUnderTwoOmens(Playing game)
    {
        const int ForStrengthening = PrayerRules.FirstOmen + 2;
        // Entering a minute before midnight lets the luck cross into the next day: 100 seconds
        // from 23:59 end at about 00:00:40.
        game.Enter(HomeSteps.Owner() with { Level = 30, Gold = Gold, Date = "2027-01-05 23:59" });
        var omen = game.OnRealm.Role.State<Omen>();
        (omen.Buff, omen.Until) = (ForStrengthening, game.Server.UnixTime + 100);
        // The omen was written straight into the role's state, so this call lets the client know
        // of it.
        Prayers.Show(game.OnRealm);
        // Level 3 has a plain chance of 95%, so the omen's help can be seen as 100%.
        game.OnRealm.Wear(eGreatSword, 30, Blue, record => record with { StrengthenLevel = 3 });
        game.OpenTab(Table.Table1).Tap($"strengthen_{Blade}").Check(game.TextOf("success_rate") == "100%");

        game.SkipTo("2027-01-06 00:00").Wait(5);
        // The prayer may bring the same omen again, which would lengthen the luck. So it is repeated until it brings another one.
        uint until = omen.Until;
        do
        {
            (omen.Buff, omen.Until) = (ForStrengthening, until);
            // Clearing the day's mark lets a further round pray as if it were the first prayer of
            // that day.
            game.OnRealm.Counters[DayFlag.Prayed] = 0;
            Prayers.Pray(game.OnRealm, 0, 0);
        }
        while (omen.Buff == ForStrengthening);
        // The role now has a different omen, yet the chance is still 100%. The later fall to 95%
        // happens without a tap, so the page has to notice by itself that the time has run out.
        game.Wait(1).Check(game.TextOf("success_rate") == "100%" && Prayers.Luck(game.OnRealm, FunctionName.Strengthen_equip) > 0);
        game.Await(() => game.TextOf("success_rate") == "95%", 60);

        // After the whole interface was hidden and shown again, both lists of the window still work and contain the new piece.
        game.Tap("left/bag").Gone("btn_normal");
        // The piece is given while the interface is hidden, so the list has to catch up with a
        // change that it could not show when it happened.
        UIManager.Instance.OpenOrHideAllUI(false);
        game.Give(ItemSteps.WhiteBlade);
        UIManager.Instance.OpenOrHideAllUI(true);
        game.See($"strengthen_{game.PlaceOf(ItemSteps.WhiteBlade)}");
        game.Tap("left/equipment").See($"strengthen_{Blade}");
    }

    /// <summary>
    /// The other sword waits in the bag to receive the stars. Below, the worn blade climbs to three
    /// stars, is set to five to provoke a failure, and passes on the four that remain.
    /// </summary>
    [Chapter]
    static void RaisingAndMovingStars(Playing game)
    {
        uint other = Piece(eGreatSword, 20, Purple);
        game.Enter(new(Level: 20, Gold: Gold, Items: [(other, 1), (Stardust, Plenty)])).OpenTab(Table.Table6).Tap($"asceningstar_{Blade}");
        int power = Power;
        // Without stars an attempt is certain, so the page must not warn that a failure puts out a
        // star.
        game.Tap("Btn_StarToMoon").Read("九星的装备才能化月").Check(game.TextOf("SucessLabel") == "100%" && !Playing.Shows("失败会熄灭一星"));
        while (At(Blade).starLevel < 3) game.Spend("StrenBtn", Stardust);
        game.Picture("has three stars", 3).Check(Power > power);
        // A success leads from 5 stars to 6 and the stars are set back to 5. The loop ends when a
        // failure has put one out, which leaves 4.
        do game.Change(Blade, record => record with { StarLevel = 5 }).Tap($"asceningstar_{Blade}").Spend("StrenBtn", Stardust);
        while (At(Blade).starLevel == 6);
        game.Check(At(Blade).starLevel == 4).Read("升星失败，当前4星");

        ushort spare = game.PlaceOf(other);
        game.Tap("Right/moveBtn").Tap($"asceningstar_{Blade}").Tap("bagBtn").Tap($"asceningstar_{spare}").Tap("MoveBtn").Read("星级转移成功");
        // The stars are counted on the page as well as in the record: none may be lit on the
        // giving side, and four on the receiving side.
        game.Check(!Playing.Shows("不能添加同件装备") && LitStars("moveBtnLeft") == 0 && LitStars("moveBtnRight") == 4).Picture("has moved the stars");
        game.Tap("MoveBtn").Read("没有星级").Restart().Check(At(spare).starLevel == 4 && At(Blade).starLevel == 0);

        // Counts the star objects whose lit sprite is active, since unlit stars are children of
        // the list too.
        int LitStars(string slot) => game.See($"{slot}/StarList").Children.Count(star => star.Find("StarsSprite").Active);
    }

    /// <summary>
    /// The blade is worn with nine stars from the start, because a piece with fewer can't turn
    /// stars into moons.
    /// </summary>
    [Chapter]
    static void LightingMoons(Playing game)
    {
        game.Enter(new(Level: 50, Gold: Gold, Items: [(Stardust, Plenty), (FullMoon, 9)],
            With: player => player.Wear(eGreatSword, 50, Orange, record => record with { StarLevel = 9 })));
        int power = Power;
        game.Open("ui_bag").Use(FullMoon).Tap($"asceningstar_{Blade}").Tap("Right/equipBtn").Picture("has all stars");
        game.Tap("Btn_StarToMoon").Tap("Btn_GoMoon").Read("请先选择月石");
        // The stone offered first is one that the role lacks, so confirming is refused. Entry 2 of
        // the list is the full moon that he owns.
        game.Tap("GoMoonItem1").Tap("Btn_GoMoonSure").Read("所需物品不足").Tap("itemList/2/icon").Picture("picks a stone", 3).Tap("Btn_GoMoonSure");
        game.Give(Luck).Tap("luckySelect").Read("无需使用");
        game.Tap("Moons/1").Read("请先点亮前一轮月");
        // Five payments bring the first moon to its highest value, 10. Until then the second moon
        // is refused.
        for (int phase = 0; phase < 5; phase++) game.Spend("Btn_GoMoon", FullMoon);
        // The first moon takes no more, and the second is now open. Two payments there give the
        // list 10, 2, 0 that is checked after the restart.
        game.Tap("Btn_GoMoon").Read("已满级").Tap("Moons/1").Spend("Btn_GoMoon", FullMoon).Spend("Btn_GoMoon", FullMoon);
        game.Check(game.TextOf("MoonInfoLab") == "12%" && Power > power).Picture("has lit two moons", 3);
        game.Tap("BtnShowAllAttr").Picture("reads the states").Tap("starToMoonAttrUi");
        game.Restart().Check(At(Blade).starToMoon is [10, 2, 0, ..]);

        // A full moon on each of the ten pieces gives the first bonus for the whole outfit. Moons on pieces without stars add nothing else.
        long health = game.OnRealm.Role.Value(eFighintPropertyCate.eFPC_MaxHP);
        // Change needs a piece at the place it is given. That holds here because a prepared role
        // of level 50 wears a whole outfit. The sword is left out, as it already has its first
        // moon full.
        foreach (var part in EquipmentRules.Parts.Where(part => part != eGreatSword))
            game.Change(Outfits.PlaceOf(EquipmentRules.RolePlaces, part), record => record with { Moons = [10] });
        // The health was measured with the sword's moons already lit, so the gain comes from
        // completing the outfit.
        game.Check(game.OnRealm.Role.Value(eFighintPropertyCate.eFPC_MaxHP) >= health + 600);
        game.OpenTab(Table.Table6).Tap($"asceningstar_{Blade}").Tap("Btn_StarToMoon").Check(game.TextOf("curMoonState/MoonPer") == "新月");
    }

    /// <summary>
    /// The 60 diamonds pay for one lock, which costs 50, and the single jade pays for another. The
    /// blue sword is the donor that is used up at the end.
    /// </summary>
    [Chapter]
    static void RefiningAndLocking(Playing game)
    {
        uint donor = Piece(eGreatSword, 20, Blue), kept = Piece(eGreatSword, 20, Orange);
        game.Enter(new(Level: 22, Diamonds: 60, Items: [(kept, 2), (donor, 1), (RefineStone, 5), (LockJade, 1)]));
        // Two equal swords lie in the bag, and the last is taken, while PlaceOf would return the
        // first. Mixing up pieces of the same item would therefore show in the checks on this
        // place.
        ushort place = game.OnRealm.Role.Bag.Stacks.Last(at => at.Value.Item == kept).Key, spare = game.PlaceOf(donor);
        FastOpenManager.Instance.OpenWindow(FunctionName.Refine);
        game.Tap("toForge").Tap($"refine_{place}").Tap("pre_ShowBtn").Read("物攻上限").Picture("previews the properties");
        game.Check(!Playing.Shows("法攻上限"));
        game.Tap("skill_btn").Picture("previews the skills").Press(Key.Escape).Gone("preMsgPanel").Tap("save_btn").Read("没有可保存");

        game.Tap(Lock(0)).Picture("is about to lock a row", 3).Spend("lockingPanel/sure", LockJade);
        // With the only jade gone, the lock is refused until diamonds are chosen as payment. The
        // wait on Locks ends when the client's record has the second lock.
        game.Tap(Lock(1)).Tap("lockingPanel/sure").Read("锁灵玉不足").Tap("costDiamond").Tap("lockingPanel/sure").Await(() => Locks() == 2);
        game.Check(CharacterPlayer.character_asset!.diamond == 10).Give(LockJade);
        // The piece has three rows and two are locked, so a third lock would leave nothing to roll
        // and is refused.
        game.Tap(Lock(2)).Tap("lockingPanel/sure").Read("至少要留下一条").Tap("lockingPanel/cancel");
        game.Tap(Lock(1)).Confirm().Await(() => Locks() == 1);

        // Taken before the roll, to prove afterwards that the locked row came through unchanged.
        var locked = At(place).RefineAtrb[0];
        game.Spend("washingEquip/washing_btn", RefineStone).Read("洗练成功").Picture("has rolled", 0.5f).Restart();
        // Read after the restart: a roll waits in RefineAtrbNext until it is saved, and must
        // outlast the session.
        var rolled = At(place).RefineAtrbNext;
        game.Check(rolled.Count == 3 && rolled[0].Equals(locked)).TapFunction("home").Tap("tab2").Tap($"refine_{place}");
        game.Tap("save_btn").Await(() => At(place).RefineAtrb.SequenceEqual(rolled));
        game.Give(RefineStone).Give(LockJade).Spend("washingEquip/washing_btn", RefineStone);
        // Row 1 is locked while this rolled value is still waiting. After saving, the row must be
        // locked and hold this value, not the one from before the roll.
        int waiting = At(place).RefineAtrbNext[1].Value;
        game.Tap(Lock(1)).Picture("locks a row while a roll waits", 0.3f).Spend("lockingPanel/sure", LockJade).Tap("save_btn").Read("属性保存成功");
        game.Check(At(place).RefineAtrb is [{ IsLock: 1 }, { IsLock: 1 } second, { IsLock: 0 }] && second.Value == waiting);

        // The blade has room for three of the spare's four properties, and takes no magic attack, which its career can't use.
        game.Change(place, record => record with { PassiveSkill = SkillOf(1), NextRefinements = record.Refinements });
        // Of these four rows the one with 64 is left behind, so the blade ends with 60, 5 and 8.
        // The stars are there to draw the advice to move them first.
        game.Change(spare, record => record with { StarLevel = 2, PassiveSkill = SkillOf(2), Refinements = [new(6, 64), new(4, 60), new(9, 5), new(16, 8)] });
        game.Tap("tab1").Tap("tab2").Tap("right/move_btn");
        game.Tap("moveEquip/left/item").Tap($"refine_{place}").Tap("moveEquip/right/item").Tap($"refine_{spare}").Picture("has chosen two pieces", 3);
        game.Tap("moveEquip/move_btn").Read("可先将它们转移").Read("特技会换成").Picture("reads what he loses").Confirm().Read("属性已替换");
        // The transfer uses up the donor, and the page must keep the receiving piece selected.
        game.Check(RefineEquipManager.Instance.SelectVo?.instanceId == place && game.OnRealm.Role.Owns(donor) == 0);
        game.Restart().Check(At(place).RefineAtrb is [{ Value: 60, IsLock: 0 }, { Value: 5 }, { Value: 8 }]);

        // A skill that a piece has got by refining counts while the piece is worn.
        int power = Power;
        game.Change(Blade, record => record with { PassiveSkill = SkillOf(1) }).Check(Power > power);

        uint SkillOf(int row) => game.Server.Row<PieceSkillRow>(row)!.Skill;
        static string Lock(int row) => $"washingEquip/left/attribute/Grid/{row}/locking";
        // IsLock is 1 for a locked row and 0 otherwise, so the sum is the number of locks that the
        // client knows of.
        int Locks() => At(place).RefineAtrb.Sum(row => row.IsLock);
    }

    /// <summary>
    /// The worn ring has the element wood, which activates fire on another piece. That is why the
    /// blade is washed until its element is fire.
    /// </summary>
    [Chapter]
    static void SharpeningAndWaking(Playing game)
    {
        const byte Fire = 1, Wood = 2;
        uint other = Piece(eGreatSword, 90, Purple);
        game.Enter(new(Level: 90, Gold: Gold, Items: [(other, 1), (Copper, 99), (Stardust, 99), (GoldSand, Plenty), (DarkSand, 20), (Essence, 200)],
            With: player =>
            {
                player.Wear(eGreatSword, 90, Purple);
                player.Wear(eRing, 90, Purple, record => record with { Sharpening = 30, Element = Wood });
            }));
        int power = Power;
        // Using the essence opens the page that washes the unique properties of a piece.
        game.Open("ui_bag").Use(Essence).Tap($"sharpen_{Blade}").Read("不可进行暗金洗练").Tap("BtnSharpen").Read("没有五行");
        game.Tap("btnTab1").Picture("sees the page", 3).Tap("choose").Picture("picks a material").Tap("selectItems/BtnSure").Spend("BtnSharpen", GoldSand);
        // Gold sand gives a sharpness from 10 to 30 and no element. Dark sand, used further down,
        // gives 30 to 50 together with an element and a unique attribute.
        game.Check(At(Blade) is { sharpenAtt: >= 10 and <= 30, fiveElement: 0 } && Power > power).Picture("has sharpened the weapon", 0.3f);
        game.Tap("btnTab2").Spend("BtnSharpen", GoldSand);
        game.Tap("btnTab1").Tap("choose").Tap("itemList/1/icon").Tap("selectItems/BtnSure").Spend("BtnSharpen", DarkSand);
        game.Check(At(Blade) is { sharpenAtt: >= 30 and <= 50, fiveElement: not 0, uniqueAtt: not 0 });
        game.Tap("btnTab2").Spend("BtnSharpen", DarkSand).Tap("btnTab3").Spend("BtnSharpen", Essence).Tap("btnTab4");
        while (At(Blade).fiveElement != Fire) game.Read("激活").Spend("BtnSharpen", Essence);
        game.Read("已激活").Picture("has woken the weapon", 3).Tap("Right/btnTip").Picture("reads the rules").Tap("Right/tip");

        // Remembered before the transfer, because the blade's own record loses the value.
        ushort spare = game.PlaceOf(other), sharpness = At(Blade).sharpenAtt;
        long gold = GrowthChecks.OwnedGold;
        game.Tap("btnTab5").Tap($"sharpen_{Blade}").Tap("bagBtn").Tap($"sharpen_{spare}").Picture("has chosen two weapons").Tap("MoveBtn");
        // Waits for both the sharpness and the price of 100,000 gold. A second tap then finds
        // nothing left on the blade to move.
        game.Await(() => At(spare).sharpenAtt == sharpness && GrowthChecks.OwnedGold == gold - 100_000).Wait(0.3f).Tap("MoveBtn").Read("没有锐化属性");
        // The blade has changed since the page was opened, so the first tap on the button only shows the change.
        game.Change(Blade, record => record with { Sharpening = 30, Element = Wood }).Tap("MoveBtn").Wait(1).Tap("MoveBtn");
        game.Read("右侧装备原有的锐化").Picture("reads what he loses");
        // The warning is declined and the blade is emptied again, so that the power at the end can
        // equal the power at the start.
        game.Tap("btn_cancel").Change(Blade, record => record with { Sharpening = 0, Element = 0 });

        // The player is asked before bound materials are used, as they bind the piece.
        game.OnRealm.Exchange([new(Essence, (int)game.OnRealm.Role.Owns(Essence))], [new(Essence) { Bound = true }]);
        game.Wait(0.2f).Tap("btnTab3").Tap("BtnSharpen").Picture("is asked about bound materials", 3).Spend("CommitSure/BtnSure", Essence);
        // The washing has bound the spare but kept its element, fire.
        game.Restart().Check(At(spare) is { bBind: true, fiveElement: Fire } && At(Blade).sharpenAtt == 0 && Power == power);
    }

    [Chapter]
    static void RaisingAPieceOfTheClone(Playing game)
    {
        // The clone's pieces lie in a range of places of their own, with the same offset for a
        // part. The last check on Blade shows that nothing went to the player's sword instead.
        const ushort CloneBlade = EquipmentRules.ClonePlaces + (int)eGreatSword;
        const uint StarTask = 19002, RefineTask = 19003;
        game.Enter(new(Level: 40, Gold: Gold, Items: [(Iron, 99), (Stardust, 99), (RefineStone, 1)], With: player =>
        {
            player.SetPiece(CloneBlade, Refining.WithAllRows(player.Server, new(Piece(eGreatSword, 30, Blue))));
            // The two tasks are started directly in the realm, so that growth on a piece of the
            // clone can be seen to finish them.
            foreach (uint task in (uint[])[StarTask, RefineTask]) player.Tasks.Start(player.Server.Row<TaskRow>(task)!);
        }));
        var clone = game.OnRealm.Retinue.Clone!;
        int bare = clone.Power;
        game.OpenTab(Table.Table1).Tap($"strengthen_{CloneBlade}").Spend("btn_normal", Iron);
        int strengthened = clone.Power;
        game.Tap("Table/Table6").Tap($"asceningstar_{CloneBlade}").Spend("StrenBtn", Stardust).Picture("has given the clone's weapon a star");
        game.Check(bare < strengthened && strengthened < clone.Power && game.OnRealm.Tasks.IsFinished(StarTask));
        game.Tap("ui_equip/Close").TapFunction("home").Tap("tab2").Tap($"refine_{CloneBlade}").Spend("washingEquip/washing_btn", RefineStone);
        game.Check(game.OnRealm.Tasks.IsFinished(RefineTask));
        game.Restart().Check(At(CloneBlade) is { intensifyLevel: 1, starLevel: 1, RefineAtrbNext.Count: > 0 } && At(Blade).intensifyLevel == 0);
    }

    /// <summary>Unbound materials count like bound ones, so none has to be bought. The bag is full, but the used iron makes room for the new
    /// piece.</summary>
    [Chapter]
    static void FillingUpNothing(Playing game)
    {
        // This is half the stock with which AtTheForge makes two pieces, so it covers exactly one.
        // No diamonds are given, though the option to pay with them is ticked.
        game.Enter(new(Level: 23, Gold: 100_000, Items: [(Iron, 7), (Cloth, 3), (ForgingSteps.Wood, 3)]));
        game.Give(Piece(eGreatSword, 1, White), game.OnRealm.Role.Bag.FreePlaces).Await(BagManager.Instance.bagIsFull);
        game.TapFunction("home").Tap("equipmade/level").Tap("levelList/Grid/1").Tap("zuanbu").Spend("ButtonmakeEquip", Iron);
        // The bag is full of other swords, so the new one is recognised by its maker, who is the
        // role himself.
        game.Await(() => game.OnRealm.Role.Bag.Stacks.Values.Any(stack => stack.Equipment?.Maker == game.OnRealm.Role.Name));
    }

    [Chapter]
    static void AtTheForge(Playing game)
    {
        // The materials last for two pieces. The third, a hat, therefore lacks them and has to be
        // filled up with diamonds.
        game.Enter(new(Level: 23, Gold: 100_000, Diamonds: 2000, Items: [(Iron, 14), (Cloth, 6), (ForgingSteps.Wood, 6), (GreatLuck, 1)]));
        game.TapFunction("home").Picture("opens the forge").Tap("equipmade/level").Picture("chooses a level").Tap("levelList/Grid/1");
        // The second tap comes while the first piece is still being made and is refused. For the
        // same reason the later steps wait before they forge again.
        game.Spend("ButtonmakeEquip", Iron).Picture("forges a weapon", 0.2f).Tap("ButtonmakeEquip").Read("正在打造中");
        game.Check(Made(eGreatSword) is [{ Bound: false, Equipment: { Refinements.Length: >= 2 } record }] && record.Maker == game.OnRealm.Role.Name);

        game.Wait(3).Tap("list/Grid/1").Tap("stone/Sprite").Read("强化打造").Spend("ButtonmakeEquip", GreatLuck);
        // Item numbers are compared by size, with the orange coat as the lowest that the great
        // luck stone may bring.
        game.Check(Made(eSuit) is [var coat] && coat.Item >= Piece(eSuit, 20, Orange));
        game.Wait(3).Tap("stone/Sprite").Tap("list/Grid/2").Tap("ButtonmakeEquip").Read("材料不足");
        game.Tap("zuanbu").Check(game.TextOf("zuanbu/price").Contains("20"));
        // Filling up costs the 20 diamonds shown as the price: 2000 become 1980.
        game.Tap("ButtonmakeEquip").Await(() => Made(eHat).Count == 1 && CharacterPlayer.character_asset!.diamond == 1980);

        game.Wait(3).Tap("tab3").Tap("tzrole").Picture("looks at the suits").Tap("careerList/tz1").Tap("list/Grid/3").Tap("TZButtonmakeEquip");
        game.Await(() => Made(eLeggings) is [var legs] && legs.Item == Piece(eLeggings, 20, Purple));

        // Back on the first tab, the button makes the piece that is selected on that tab.
        game.Wait(3).Tap("tab1").Tap("ButtonmakeEquip").Await(() => Made(eHat).Count == 2);
        game.Restart().Check(Made(eLeggings).Count == 1 && Made(eHat).Count == 2);

        // Reads the bag anew on each call, so it can be awaited. Items without an equipment row
        // yield null and are passed over.
        List<Goods> Made(eEquipPart part) => [.. game.OnRealm.Role.Bag.Stacks.Values.Where(stack => game.Server.Row<EquipmentRow>(stack.Item)?.Part == part)];
    }
}
