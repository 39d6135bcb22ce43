/*
 * Plays through a bag's life: picking up, using, selling, sorting, storing, recycling and choosing
 * from chests. A chapter prepares a role with known items, acts through the client's windows and
 * compares the counts and the gold with sums that it works out itself. The names of items and
 * helpers such as Owned, Gold, CellOf and PlaceOf come from ItemSteps. Changes that no window
 * offers are made directly on the realm, and the client is then given time to follow. Many sums
 * build on the earlier steps of their chapter, so a changed step also changes the numbers after
 * it.
 */
using static Showcase.ItemSteps;

namespace Showcase;

/// <summary>What a player does with his items.</summary>
static class BagChapters
{
    [Chapter]
    static void Gathering(Playing game)
    {
        game.Enter(new(Level: 5, Map: PreparedRole.Meadow));
        var me = game.OnRealm;
        // The three drops lie in a row, 2, 4 and 6 units away from the player, so that each has a
        // spot of its own to tap.
        foreach (var (item, steps) in ((uint, int)[])[(Iron, -2), (Gem, -4), (Chest, -6)])
            Realm.Drops.Put(me.Instance!, me, item, 1, me.X, me.Z + steps);
        game.Wait(2);
        foreach (var drop in DropItemManager.Instance.getAllDropItemList().OrderBy(drop => drop.dropItemId))
        {
            // Place and kind are noted before the first tap, because both functions below may run
            // several times while the drop itself disappears.
            var (place, item) = (drop.keepPos.MapPos, drop.dropItemType);
            // A figure that walks by may catch the tap, so the tap is repeated.
            game.Insist(() => game.TapGround(place), () => Owned(item) == 1);
        }
        game.Picture("sees the icons fly to the bag", settle: 0.7f).See("ui_new_item/icon");

        game.Wait(1);
        // Opening the chest by a double tap on the quick button must not make the player walk, so
        // his place is compared afterwards.
        var standing = (me.X, me.Z);
        game.DoubleTap("ButtonQuick").Await(() => Owned(Chest) == 0 && Gold == 500).Wait(1).Check((me.X, me.Z) == standing);
        // The picture is taken without settling, since the packet opens after three seconds and
        // the countdown would go on.
        game.Give(RedPacket).Read("使用  3秒").Picture("is offered a red packet that opens itself", settle: 0);
        game.Await(() => Gold == 500 + 888).Gone("ui_quickUse");

        // An offer that the player has closed does not come back when sorting moves the item.
        game.Give(RedPacket).Tap("btnCloseQuick").Give(WhiteBlade).Tap("package").Tap("page/zhengli").Wait(7).Check(Owned(RedPacket) == 1);
    }

    /// <summary>Low equipment that is better than the player's own goes straight into his bag, since an automatic fight would not pick it up,
    /// whatever its settings.</summary>
    [Chapter]
    static void BetterEquipmentThanHisOwn(Playing game)
    {
        const uint lord = 1008, sword = 10110520;
        var me = game.Enter(new(Level: 9, Map: PreparedRole.Meadow)).OnRealm;
        // Nothing is worn that beats the sword, so the first one that falls must go into the bag.
        Loot();
        // Only one sword is taken. Once he owns it, a further one is no longer better than his own
        // and stays on the ground.
        game.Read("比身上的更好").Picture("has found a better sword").Check(Owned(sword) == 1 && Lying().Contains(sword));

        // The sword is taken away again and the bag is filled to its last place, so that the next
        // sword is better but finds no room.
        me.Pay(new Realm.Goods(sword));
        while (me.Role.Bag.FreePlaces > 0) me.Give(new Realm.Goods(WhiteBlade));
        Loot();
        game.Wait(1).Check(Owned(sword) == 0);

        // Looks at the drops in the instance at the moment of the call, so it must be called after
        // Loot.
        IEnumerable<uint> Lying() => me.Instance!.Beings.OfType<Realm.Drop>().Select(drop => drop.Item);
        void Loot()
        {
            // The monster only serves as the source of the loot and is not killed, so the second
            // call finds it again.
            var monster = me.Instance!.Monsters.First(one => one.Spot.Kind == lord);
            // Fifty draws make it very likely that the sword is among the loot, which is left to
            // chance.
            for (int i = 0; i < 50; i++) Realm.Drops.DropLoot(new(game.Server, me.Instance!, monster, me));
        }
    }

    [Chapter]
    static void SellingAndUsing(Playing game)
    {
        game.Enter(new(Level: 10, Items: [(Iron, 10), (Chest, 6), (Purse, 5), (Bun, 1), (Peaches, 1)])).Tap("package");

        // The digit replaces the count in the field, so three of the ten pieces are sold.
        game.TapItem(Iron).Tap("itemtips/3").Tap("ui_sale/Count/InputCount").Press(Key.D3).Picture("sells three of a stack");
        // 10 - 3 = 7 pieces are left, and each one sold brought 5 gold.
        game.Tap("Button_SaleItem").Await(() => Owned(Iron) == 7 && Gold == 3 * 5);

        // The window starts with all six chests, and one tap on minus makes it five. At 500 gold
        // each, the sum is 15 + 2500 = 2515.
        game.TapItem(Chest).Tap("itemtips/13").Tap("Button_Minus").Read("5/6").Tap("ui_use/Use").Gone("ui_use");
        game.Await(() => Owned(Chest) == 1 && Gold == 15 + 5 * 500);

        // Here the count starts at one, and a tap on plus makes it two. Two purses add 1000 gold,
        // which makes 3515.
        game.Use(Purse).Tap("Button_Add").Press(Key.Enter).Await(() => Owned(Purse) == 3 && Gold == 15 + 7 * 500);

        // The cell must be noted now, because the bun is used up and cannot be looked up
        // afterwards.
        var (health, cell) = (MostHealth, CellOf(Bun));
        // The cell itself stays, but it must not keep the mark of a selection whose item is gone.
        game.Use(Bun).Await(() => MostHealth == health + 200).Check(Playing.Find(cell) is not null && Playing.Find(cell + "/select") is null);

        game.TapItem(Peaches).Read("29分钟").Picture("sees how long the peaches last");
        game.Skip(TimeSpan.FromMinutes(30)).See(CellOf(Peaches) + "/overdue");
        // The peaches are first only marked as spoilt. They are removed a little later, so the
        // patience is longer than a minute.
        game.Picture("finds them spoilt").Await(() => Owned(Peaches) == 0, patience: 70).Press(Key.Escape);
        // The five chests also held five pieces of iron each, so there are 7 + 25 = 32. The effect
        // of the bun must outlast the restart.
        game.Restart().Check(Owned(Iron) == 7 + 5 * 5 && MostHealth == health + 200);
        // With the 30 minutes from above, 61 have passed. The bun works for an hour, so its 200
        // points are gone.
        game.Skip(TimeSpan.FromMinutes(31)).Await(() => MostHealth == health);
    }

    /// <summary>While the player decides how many items to sell, a pack opens by itself. The window must still sell the chosen items.</summary>
    [Chapter]
    static void SellingWhileGiftsOpen(Playing game)
    {
        game.Enter(new(Level: 10, Items: [(Iron, 30)])).Give(RedPacket, 2).Tap("package").TapItem(Iron).Tap("itemtips/3");
        // The first packet opens while the window of the sale is already on the iron. This is the
        // moment that could confuse the window.
        game.Await(() => Owned(RedPacket) == 1).Check(Gold == 888).Tap("Button_Max").Picture("still sells iron").Tap("Button_SaleItem");
        // 888 + 150 = 1038 gold, and one packet is left: so the iron was sold, and nothing else.
        game.Await(() => Owned(Iron) == 0).Check(Gold == 888 + 30 * 5 && Owned(RedPacket) == 1);
    }

    /// <summary>The player has selected his boots, but they leave the bag, and others of the same kind take their place. No button may act on the new
    /// boots.</summary>
    [Chapter]
    static void ChoosingWhatHasGone(Playing game)
    {
        const uint boots = 10510130;
        game.Enter(new(Level: 40, Gold: 90_000, Items: [(boots, 1), (Iron, 99), (BlueRobe, 1)]));
        // New boots are put into this very place each time, so a button that knew only the place
        // would act on them.
        ushort place = game.PlaceOf(boots);
        // Counts the boots found so far. Press puts the number into the maker's name, so no pair
        // equals the one before.
        int finds = 0;

        game.Tap("package").TapItem(boots);
        Press("right_left").Press(Key.Escape).Tap("package").Tap("btnDepot").TapItem(boots).See("btnmoveTodepot");
        Press("btnmoveTodepot").Press(Key.Escape).Open(ConSaleManager.Window).Tap("Table2").Tap(MarketShowcase.Cell(boots)).Press(Key.Escape);
        Press("panel/tradeDeal").Press(Key.Escape).OpenTab(Table.Table1).Tap("left/bag").Tap($"strengthen_{place}");
        // All 99 pieces of iron are still there, so the refused strengthening has cost nothing.
        Press("btn_normal").Check(Owned(Iron) == 99).Picture("sees the boots that lie there now");
        // Once the player has selected the new boots himself, the same button must work and use up
        // iron.
        game.Tap($"strengthen_{place}").Spend("btn_normal", Iron);

        game.Tap("Table/Table6").Tap("bagBtn").Give(WhiteBlade).See($"asceningstar_{game.PlaceOf(WhiteBlade)}");
        game.Tap($"asceningstar_{place}");
        Press("StrenBtn").Press(Key.Escape);
        FastOpenManager.Instance.OpenWindow(FunctionName.Refine);
        game.Tap("toForge").Tap($"refine_{place}");
        Press("washingEquip/washing_btn").Press(Key.Escape).OpenTab(Table.Table1);

        // The player has put on a better weapon while the old one was selected.
        game.Tap("left/equipment").Tap($"strengthen_{ForgingSteps.Blade}");
        // The blade is changed on the realm, behind the back of the open window, which still has
        // the old one selected.
        Realm.Pieces.SetPiece(game.OnRealm, ForgingSteps.Blade, new(PreparedOutfit.Piece(eEquipPart.eGreatSword, 10, PreparedOutfit.Blue)) { Bound = true });
        game.Wait(0.2f).Tap("btn_normal").Read("这件装备已经换下").Spend("btn_normal", Iron);

        // Swaps the selected boots for others, presses the button and expects a refusal. It
        // returns the game, so that a chapter can go on in the same chain.
        Playing Press(string button)
        {
            var found = new Realm.Goods(boots) { Equipment = Realm.EquipmentRecord.New(game.Server, boots) with { Maker = $"匠人{++finds}" } };
            found = Realm.Refining.WithAllRows(game.Server, found);
            // The place is emptied in a step of its own, so that the old boots really leave the
            // bag before the new ones come.
            game.OnRealm.EditBag(bag => bag[place] = null);
            game.OnRealm.EditBag(bag => bag[place] = found);
            // The first wait lets the client learn of the swap. The last one lets the message go,
            // so that the next call cannot read an old one.
            game.Wait(0.2f).Tap(button).Read("该物品已不在背包中").Wait(3);
            // The boots must lie there exactly as they were put in. Any action on them would have
            // changed or moved them.
            return game.Check(game.OnRealm.Role.Bag[place] == found);
        }
    }

    /// <summary>Using an item does what its button says, and tells the player so. A use without any effect is refused.</summary>
    [Chapter]
    static void ButtonsKeepTheirWord(Playing game)
    {
        const uint tablet = 25100001, vigour = Pills.Vigour, blade = 10110550, heart = 5001901;
        // The numbers are chosen so that each item reaches its limit. Guilt of 15 falls by 10,
        // then by the remaining 5, and the third tablet is refused and kept. Vigour is 20 below
        // its most, so one pill fills it and the second is refused.
        game.Enter(new(Level: 10, Gold: 50000, Items: [(tablet, 3), (vigour, 2), (blade, 1), (heart, 1), (Pills.DoubleExperience, 1)], With: player =>
        {
            (player.Role.Guilt, player.Role.Bag.Size) = (15, 60);
            player.Role.Purse.Vigour = VigourRules.Most(10) - 20;
        }));
        game.Tap("package").Use(tablet).Read("杀气值 -10").Use(tablet).Read("杀气值 -5").Use(tablet).Read("没有杀气").Check(Owned(tablet) == 1);
        game.Use(vigour).Read("活力 +20").Use(vigour).Read("已达到上限").Check(Owned(vigour) == 1);
        game.Use(Pills.DoubleExperience).Read("还剩60分钟").Use(heart).Read("请先获得第一匹坐骑");

        // The bag has 60 places already, and the cell lies beyond them. Such places need a VIP
        // level.
        game.Tap("bagPanel/Grid/62").Read("VIP1");
        Realm.VipLevels.Raise(game.OnRealm, 3);
        // The client must know the new level before the tap, or it would refuse the place again.
        game.Await(() => VipManager.Instance.VipLevel == 3);
        game.Tap("bagPanel/Grid/62").Picture("is offered the places of his VIP level").Confirm().Read("/63");

        // The blade is still owned while the question is open. It goes only after the player has
        // confirmed.
        game.Tap("recovery").Tick(blade).Tap("Sprite_go").Read("非常珍贵").Check(Owned(blade) == 1).Confirm().Await(() => Owned(blade) == 0);
    }

    [Chapter]
    static void FindingSources(Playing game)
    {
        const uint luckyStar = 1000022;
        game.Enter(new(Level: 5, Items: [(luckyStar, 1)])).Tap("package").TapItem(luckyStar).Read("获取途径").Picture("reads where such stars come from");
        // The player has level 5, so the way to this source is closed, and he is told the level
        // that it needs.
        game.Tap("path_活动_24").Read("8级");

        const uint pill = 2100001;
        game.Give(pill).OnRealm.Give(Realm.Money.Gold(15));
        // The pills are counted on the realm before the purchase, so the check below does not
        // depend on how many he had.
        long pills = game.OnRealm.Role.Owns(pill);
        game.Relogin().Tap("package").TapItem(pill).Tap("path_商城").Picture("is led to the shop's offer").Tap("Button_BuyItem");
        game.Await(() => game.OnRealm.Role.Owns(pill) == pills + 1);

        const uint herb = 6200001;
        game.CloseWindows().RiseTo(20).Give(herb).Tap("package").TapItem(herb).Read("采药").Picture("reads who gathers herbs").Tap("path_晶石采集");
        game.See("ui_skill/lifeSkill");
        game.Picture("is led to the craft");
    }

    [Chapter]
    static void SortingAndEnlarging(Playing game)
    {
        game.Enter(new(Level: 30, Gold: 8000, Items: [(Iron, 3), (WhiteBlade, 1), (Letter, 1), (OrangeBlade, 1)])).Tap("package");
        // The window draws each worn piece twice before the glow has loaded.
        game.Wait(1).Check(game.See("ui_bag").All<WornSlot>().Max(slot => slot.Node.FindOrNull("particleEffect")?.Children.Length) == 1);

        // The list of equipment leaves out the iron and the letter. The white blade comes first,
        // and with only two pieces the third cell is empty.
        game.Tap("Btn_down").Picture("chooses a list").Tap("equipItem").Check(Shown(1) == WhiteBlade && Shown(3) == 0);
        game.Give(BlueRobe).Await(() => Shown(3) == BlueRobe).Tap("page/zhengli").Check(Shown(1) == OrangeBlade);

        game.Tap("Btn_down").Tap("allitem").Tap("page/zhengli").Read("背包整理完毕");
        // Sorting works on the whole bag: the letter now comes before the equipment, and the
        // pieces follow by quality or kind.
        game.Check((Shown(1), Shown(2), Shown(3), Shown(4)) == (Letter, OrangeBlade, WhiteBlade, BlueRobe));
        // A second sorting right after the first is refused.
        game.Tap("page/zhengli").Read("整理太频繁");

        // Five places cost 7500 of his 8000 gold. The 500 left are too few for the next offer,
        // which the following step checks.
        game.Tap("bagPanel/Grid/47").Read("7500").Picture("is offered five more places").Confirm().Read("/45");
        game.Tap("bagPanel/Grid/47").Read("金币不足");

        game.Give(Coins, 3000).Tap("compact").Tap("bagList/Grid/46").Confirm().Read("/46").Gone("bagList/Grid/46/lock");
        // The size, the gold and the order of the items must all survive a restart. The gold is
        // still 500, so the last place was not paid with it.
        game.Restart().Check(BagManager.Instance.CanUseBagSize == 46 && Gold == 500 && CellOf(Letter).EndsWith("/1"));
    }

    [Chapter]
    static void Storing(Playing game)
    {
        // The piece is bound, strengthened and worn down, so that the end of the chapter can tell
        // whether storing has kept its record.
        var strengthened = new Realm.Goods(OrangeBlade) { Bound = true, Equipment = new() { StrengthenLevel = 7, Durability = 900 } };
        game.Enter(new(Level: 30, Gold: 5000, Items: [(Iron, 20), (Gem, 4)], With: player => player.Give(strengthened)));
        game.Tap("package").Tap("btnDepot");

        game.DoubleTap(CellOf(OrangeBlade) + "/icon").Await(() => Owned(OrangeBlade) == 0);
        game.DoubleTap(CellOf(Gem) + "/icon").Await(() => Owned(Gem) == 0);
        // The two digits make 19, so one of the 20 pieces stays in the bag.
        game.TapItem(Iron).Tap("transfer/InputCount").Press(Key.D1).Press(Key.D9).Picture("stores all iron but one").Press(Key.Enter);
        game.Wait(0.5f).Press(Key.Enter).Await(() => Owned(Iron) == 1);
        game.Tap("BtnZhengLi").Await(() => Stored(1)?.tempId == Iron);

        game.Tap("BtnDepots").Picture("sees the pages").Tap("Grid_DepotPage/4/yes").Picture("is offered the second page");
        // The second page costs all of his 5000 gold, and the depot turns to it at once.
        game.Tap("Btn_Ok").Read("2/2").Check(Gold == 0);
        // The last piece goes to the page that is open, the second, and does not join the 19 on
        // the first.
        game.DoubleTap(CellOf(Iron) + "/icon").Await(() => Owned(Iron) == 0);

        game.Restart().Tap("package").Tap("btnDepot").Await(() => Stored(1)?.num == 19).Picture("finds everything again");
        game.DoubleTap("Grid_depot/0/bankIcon").Await(() => Owned(OrangeBlade) == 1);
        var piece = ItemManager.GetInstance().GetItemByTempId((int)OrangeBlade)!;
        // Level, durability and binding must have come through the depot and the restart
        // unchanged.
        game.Check(EquipmentMarks.RecordOf(piece) is { intensifyLevel: 7, u32Durability: 900 } && piece.bind == 1);
        // The page must be turned first, because Stored reads from the page that is selected.
        game.Tap("BtnPagUp").Read("2/2").Check(Stored(0)?.num == 1);
    }

    [Chapter]
    static void RecyclingAndBuyingBack(Playing game)
    {
        game.Enter(new(Level: 30, Gold: 1000, Items: [(WhiteBlade, 3), (BlueRobe, 1), (OrangeBlade, 1), (Iron, 6)])).Tap("package");
        game.Tap("recovery").Tap("Sprite_btnToggle").Tick(Iron).Wait(0.3f).TapAgain().Picture("ticks the common pieces and the iron");
        // The price is noted while the pieces are ticked, as the sale takes them off the list.
        long price = HuiShouManager.Instance.TickedPrice;
        game.Tap("Sprite_go").Await(() => Gold == 1000 + price);
        // One of the old blades is kept, as the smith will ask for it.
        game.Check((Owned(WhiteBlade), Owned(BlueRobe), Owned(Iron), Owned(OrangeBlade)) == (1, 0, 0, 1));

        game.Restart().Tap("package").Tap("recovery").Tap("HuiShouPanel/3/HuiShouIcon").Picture("looks at what he has sold");
        // Buying back the iron costs 300 gold, which is taken from the sum after the sale.
        game.Tap("btnhsToBag").Read("300金币").Confirm().Await(() => Owned(Iron) == 6 && Gold == 1000 + price - 300);
        game.See("ui_new_item/icon");
        game.Gone("HuiShouPanel/3/HuiShouIcon").Tap("Sprite_back").See("leftPanel");
    }

    /// <summary>Pieces that were improved by refining or by a pet's smith are never sold without a question, neither by the player nor by his
    /// automatic fight.</summary>
    [Chapter]
    static void SellingWhatHasGrown(Playing game)
    {
        // Together with the refined robe, this strengthened bell stands for the two ways in which
        // a piece can grow.
        const uint bell = 11120321;
        var refined = Realm.Refining.WithAllRows(game.Enter(new(Level: 30)).Server, new(BlueRobe));
        game.OnRealm.Give(refined, new Realm.Goods(bell) { Equipment = Realm.EquipmentRecord.New(game.Server, bell) with { StrengthenLevel = 1 } });
        // The question is answered with no, and a tap on the bell takes it off the list, so that
        // it does not disturb the checks below.
        game.Tap("package").Tap("recovery").Tick(bell).Tap("Sprite_go").Read("非常珍贵").Tap("btn_cancel").Tap(CellOf(bell) + "/HSicon");

        var (place, rows) = (game.PlaceOf(BlueRobe), refined.Equipment!.Refinements);
        // Having refined rows does not yet count as improved. The robe has some, but they are
        // still as they were found.
        game.Check(EquipmentManager.GetInstance().GetDataByItemId(place) is { HasGrown: false, RefineAtrb.Count: > 0 });
        // One point more in a single row is enough to make the robe an improved piece.
        game.Change(place, record => record with { Refinements = rows.SetItem(0, rows[0] with { Value = (ushort)(rows[0].Value + 1) }) });

        // The button that selects all does not select improved pieces, nor the best piece that the player can wear at present or at its level (of
        // rings, two). It selects further pieces of the same kind, and pieces for other careers.
        uint trousers = PreparedOutfit.Piece(eEquipPart.eLeggings, 30, PreparedOutfit.Blue);
        uint anothers = PreparedOutfit.Piece(eEquipPart.eLeggings, 30, PreparedOutfit.Blue, career: 3);
        uint laterBlade = PreparedOutfit.Piece(eEquipPart.eGreatSword, 40, PreparedOutfit.Blue);
        uint ring = PreparedOutfit.Piece(eEquipPart.eRing, 30, PreparedOutfit.Blue);
        game.Give(trousers).Give(anothers).Give(laterBlade, 2).Give(ring, 2).Tap("Sprite_btnToggle").Read("没有勾选").Picture("ticks what he can spare");
        // The trousers stay as the best for now, one later blade as the best for level 40, and
        // both rings because two can be worn. Only the other career's trousers and the second
        // blade are ticked.
        game.Check(HuiShouManager.Instance.itmeList.Select(item => item.tempId).SequenceEqual([anothers, laterBlade]));
        game.Tick(BlueRobe).Tap("Sprite_go").Read("非常珍贵").Confirm().Await(() => Owned(BlueRobe) == 0);
    }

    /// <summary>The worn blade is better only because it was strengthened. The best of the new blades is kept all the same, since the player can
    /// still move the strengthening to it.</summary>
    [Chapter]
    static void SellingBesideAStrengthenedBlade(Playing game)
    {
        const uint paidByTheStory = 10210520;
        game.Enter(new(Level: 10, Map: PreparedRole.Meadow, Items: [(paidByTheStory, 3)],
            With: static player => player.Wear(eEquipPart.eGreatSword, 1, PreparedOutfit.Blue, static record => record with { StrengthenLevel = 5 })));
        // This makes sure that the strengthening alone decides: as they are, the new blades are
        // worse than the worn one.
        game.Check(EquipmentMarks.CompareWithWorn(ItemManager.GetInstance().GetItemByTempId((int)paidByTheStory)!) < 0);
        game.Tap("package").Tap("recovery").Tap("Sprite_btnToggle").Picture("ticks all such blades but one");
        // Two of the three blades are ticked. The window is left without a sale, so that the
        // automatic fight finds all three.
        game.Check(HuiShouManager.Instance.itmeList.Count == 2).Tap("Sprite_back").Press(Key.Escape).FightByItself();
        OnHookSettingManager.Instance.SelectQuality = eItemQuality.eBlue;
        // The automatic sale must follow the same rule as the button and leave one blade.
        game.Check(OnHookSettingManager.Instance.CheckAutoSale()).Await(() => Owned(paidByTheStory) == 1);
    }

    /// <summary>A pack that finds no room in the full bag stops opening by itself.</summary>
    [Chapter]
    static void PacksInAFullBag(Playing game)
    {
        const uint tokens = 80000022;
        // The free places are counted after the tokens have been given, since C# works out the
        // argument after the calls before it. So the blades fill exactly what is left.
        game.Enter(new(Level: 30)).Give(tokens, 2).Give(WhiteBlade, game.OnRealm.Role.Bag.FreePlaces).Read("背包已满").Gone("ui_quickUse");
        // Eight seconds are longer than the countdown of an offer, so a pack that tried again
        // would be seen.
        game.Wait(8).Check(Playing.Find("ui_quickUse") is null && Owned(tokens) == 2);
    }

    [Chapter]
    static void ClaimingAndChoosing(Playing game)
    {
        game.Enter(new(Level: 4)).Gone("tempPackage").RiseTo(10).Restart();
        // Rising from 4 to 10 passes the levels 5 and 10, hence two gifts. They must still wait
        // for him after the restart.
        game.Tap("tempPackage").Read("5级贺礼").Picture("finds two gifts").Tap("btn_GetAward").Read("10级贺礼").Press(Key.Enter);
        game.Gone("ui_tempPackage").Gone("tempPackage").Tap("btnCloseQuick");

        game.Tap("package").Use(ChoiceChest).Tap("Btn_buy").Read("请先选择");
        game.Use(ChoiceChest).Tap("ui_chest/1/HSicon").Tap("changeNum/count").Press(Key.D2).Picture("chooses stones out of two chests");
        game.Check(game.TextOf("ui_chest/1/Item/num") == "2");
        game.Tap("keys/btnSure").Press(Key.Enter);
        // Two chests give two stones each, and the third chest is left for the next choice.
        game.Await(() => Owned(Stone) == 4 && Owned(ChoiceChest) == 1);

        game.Use(ChoiceChest).Tap("ui_chest/5/HSicon").Tap("Btn_buy").See("btnUse");
        int place = game.PlaceOf(Purse);
        // Sorting moves the purses while their offer is open. The button must still use them and
        // not what lies in their old place. Nine purses bring 9 * 500 = 4500 gold.
        game.Tap("page/zhengli").Await(() => game.PlaceOf(Purse) != place).Tap("btnUse").Await(() => Owned(Purse) == 0 && Gold >= 9 * 500);
    }

    [Chapter]
    static void Recovering(Playing game)
    {
        game.Enter(new(Level: 30, Gold: 400, Map: PreparedRole.Meadow, Items: [(Charm, 2)]));
        var me = game.OnRealm;
        // A negative amount takes health away: this is a third of what he has, so that the pill
        // has something to heal.
        me.Restore(eItemType.eHPMedicine, -me.Hp / 3);
        game.Wait(0.2f).Tap("package").Use(Pill).Await(() => game.TextOf(CellOf(Pill) + "/cdtime") != "").Picture("sees the pills cool down");

        me.Restore(eItemType.eMPMedicine, -me.Mp / 2);
        // The small bag has to show the cooldown as well, not only the large window.
        game.Tap("compact").Tap("bagList/Grid/2/icon").Tap("itemtips/open").Await(() => game.TextOf("bagList/Grid/2/cdtime") != "");

        game.Tap("ui_bagCompact/close").Tap("drug_stretch").Read("400金币").Wait(0.4f).Picture("opens the refills");
        game.Press(Key.Escape).Gone("refill/connect").Tap("drug_stretch").Wait(0.4f);
        // The press is sent by hand, because Hold would also release the button. Here the pointer
        // leaves instead.
        Input.Push(new(InputKind.Down, Playing.PointOf(game.See("get_hp"))));
        game.Wait(0.26f);
        Input.Push(new(InputKind.Leave));
        game.Wait(0.3f).Check(Playing.Find("ui_dialog") is null, "he is asked nothing if another window takes the focus");
        // The same 0.26 seconds as above, but with a proper release, do bring the question.
        game.Hold("get_hp", 0.26f).Picture("is asked for gold");
        game.Confirm().Await(() => Gold < 400);
        me.Restore(eItemType.eMPMedicine, -me.Mp / 2);
        int mana = me.Mp, gold = Gold;
        // Mana follows the same rule as health: at least one point for each piece of gold that was
        // spent.
        game.Tap("drug_stretch").Wait(0.4f).Hold("get_mp", 0.11f).Confirm().Await(() => Gold < gold).Check(me.Mp >= mana + gold - Gold);
        int before = me.Hp, rest = Gold;
        // This button asks nothing and spends the rest of the gold on health.
        game.Tap("drug_stretch").Wait(0.4f).Tap("add_hp").Await(() => Gold == 0).Check(me.Hp >= before + rest);

        game.Tap("package").Use(Charm).Await(() => Playing.IsIn(PreparedRole.City) && Owned(Charm) == 1);
        // In the city itself the charm is refused and must not be used up.
        game.Tap("package").Use(Charm).Read("您已在青岚城中").Check(Owned(Charm) == 1);
    }

    [Chapter]
    static void ChoosingFromABoundChest(Playing game)
    {
        game.Enter(new(Level: 4, Items: [(ChoiceChest, 2)], With: player => player.Give(new Realm.Goods(ChoiceChest) { Bound = true }))).Tap("package");
        // He opens two of his three chests. The bound one is among them, as the next check shows:
        // two of the four stones are bound.
        game.Use(ChoiceChest).Tap("ui_chest/1/HSicon").Tap("changeNum/add").Tap("Btn_buy").Await(() => Owned(Stone) == 4);
        game.Check(ItemManager.GetInstance().GetBindItemById(Stone) == 2);

        // Opening the bound chest frees one place in the full bag, and its bound gem takes that place. The gem of the unbound chest comes by mail.
        game.OnRealm.Give(new Realm.Goods(ChoiceChest) { Bound = true });
        // One chest is left from before, and two have been added. The blades then fill the bag,
        // and two chests are opened, so one remains at the end.
        game.Give(ChoiceChest).Give(WhiteBlade, game.OnRealm.Role.Bag.FreePlaces).Use(ChoiceChest).Tap("ui_chest/3/HSicon").Tap("changeNum/add").Tap("Btn_buy");
        game.Read("已通过邮件发送").Await(() => Owned(ChoiceChest) == 1).Check(ItemManager.GetInstance().GetBindItemById(Gem) == 1 && Owned(Gem) == 1);
    }

    [Chapter]
    static void FollowingAPillToTheInnerArts(Playing game)
    {
        const uint trainingPill = 5000001;
        game.Enter(new(Level: 50, Items: [(trainingPill, 1)])).Tap("package").Use(trainingPill);
        // Using the pill must open the window of the skills with this tab already selected.
        game.Check(game.See("ui_skill/tab/tab2").Get<Toggle>().On);
    }

    /// <summary>
    /// The client's own value, so a check of it also shows that the client has learnt of the
    /// change.
    /// </summary>
    static int MostHealth => CharacterPlayer.character_property.getHPMax();

    /// <summary>The kind of the item in a cell of the bag, or 0 if the cell is empty.</summary>
    static uint Shown(int cell) => Playing.Find($"bagPanel/Grid/{cell}")!.Get<BagCell>().Item?.id ?? 0;

    /// <summary>
    /// Looks only at the page that is selected at present. The result can be null, so callers ask
    /// with a question mark.
    /// </summary>
    static ItemStruct? Stored(int slot) => DepotData.depotDataInstanced.GetItemByItemId(slot, DepotManager.Instance.CurSelectDepotPage);
}
