using static Showcase.Playing;

namespace Showcase;

static class GuideShowcase
{
    const uint Packing = 10401, BetterSword = 10110530, PlainSword = 10110520, IronSword = 10210520, BlueIronSword = 10210530;

    static PreparedRole OfStrengthenedSword => new(Level: 10, Gold: 100_000, Items: [(ForgingSteps.Iron, 9)],
        With: static player => player.Wear(eEquipPart.eGreatSword, 1, PreparedOutfit.Blue, static record => record with { StrengthenLevel = 5 }));

    /// <summary>Marks the hints for new players as done, as prepared roles need none. Hints that a task starts remain, since they come only when the
    /// player taps that task.</summary>
    [Equips]
    static void Equip(Realm.Player player, PreparedRole role)
    {
        var groups = player.Server.Rows<Realm.GuideRow>().GroupBy(step => step.Group).Where(group => !group.Any(step => step.IsStartedByTask));
        player.Role.State<Realm.GuideState>().DoneGroups.UnionWith(groups.Select(group => group.Key));
    }

    [Chapter]
    static void FirstPointers(Playing game)
    {
        game.Enter(new(Map: PreparedRole.Meadow, With: player => player.Role.State<Realm.GuideState>().DoneGroups.Clear()));
        game.Read("去见她").Picture("is shown where to begin").Tap("Tip_1/Offset/Back");
        // An unsure player taps the same place again.
        game.Wait(0.5f).TapAgain().Wait(0.5f).TapAgain().Gone("Tip_1").Wait(1).Check(Find(Tracker.Talk) is not null);
        game.Follow(10001, () => game.OnRealm.Tasks.Holds(10001)).Check(game.OnRealm.Role.State<Realm.GuideState>().DoneGroups.Contains(0));
        // The hint at the button of the automatic fight waits while that fight is on, since a tap would then stop it.
        game.Read("自动带路").FollowMainLineTo(TaskSamples.Hares).TapRow(TaskSamples.Hares).Await(() => Global.AutoFight, 60);
        game.RiseTo(3).Wait(0.5f).Check(Find("Tip_9") is null);
        game.Hold(Key.D, 1).Read("挂机开关").Gone("Tip_2").Picture("is shown how to fight");
        // The player logs out before he has tried the button, so the hint comes again.
        game.RiseTo(4).Relogin().Read("挂机开关");
        game.RiseTo(5).Read("来信都在这里").Gone("Tip_9").Picture("is shown his letters").Tap("Tip_10/Offset/Back").See("ui_email");
        game.Picture("reads them").Press(Key.Escape).Wait(1).Check(Find("Tip_10") is null);
    }

    [Chapter]
    static void LettersFoundAlone(Playing game)
    {
        game.Enter(new(With: player => player.Role.State<Realm.GuideState>().DoneGroups.Clear()));
        game.TapFunction("friend").See("ui_email");
        game.Press(Key.Escape).RiseTo(5).Wait(1).Check(Find("Tip_10") is null);
    }

    [Chapter]
    static void AForcedGuide(Playing game)
    {
        game.Enter(new(Level: 5, With: player =>
        {
            Tracker.SkipTo(player, 10008);
            player.Role.State<Realm.GuideState>().DoneGroups.Clear();
        }));
        // The hint at the letters belongs to a later group than the hint at the bag, and must not end the bag's group.
        game.Read("来信都在这里").TapRow(Packing).Read("都在背包里").Picture("can tap nothing but the bag");
        game.Check(!CanTap(game.See("ui_miniMap/MiniMap")));
        TapMask(game).Picture("is offered to skip").Tap("btn_cancel").See("Tip_4");
        game.Wait(1).Press(Key.Escape).Read("是否跳过引导").Confirm().Wait(1).Check(Find("Tip_4") is null && game.OnRealm.Tasks.Holds(Packing));

        // The player opens the bag and closes it again before the next hint has appeared.
        game.TapRow(Packing).See("Tip_4");
        game.Await(() => Time.Frame % 9 == 0).Press(Key.B).Press(Key.B).Wait(1).TapRow(Packing).See("Tip_4");
        game.Tap("package").Read("行囊就不乱了").Press(Key.Escape).Read("都在背包里");
        game.Tap("package").Read("行囊就不乱了").Picture("is led through the bag").Tap("page/zhengli");
        game.Read("接着赶路").Picture("is led out again").Tap("bt_close").Await(() => game.OnRealm.Tasks.WasRewarded(Packing));

        game.RiseTo(7).TapRow(Packing + 1).Read("点小地图").Picture("is led to the map");
        // The player can tap anywhere on the small map, not only its middle.
        var (map, corner) = (game.See("ui_miniMap/MiniMap"), new Vector2(50, -40));
        game.Drag(PointOf(map) + corner, PointOf(map) + corner, 0).Read("先合上吧").Picture("learns the map").Tap("ui_map/Close");
        game.Await(() => game.OnRealm.Tasks.WasRewarded(Packing + 1)).Restart().Check(GuideManager.Instance.CheckGroupComplate(3));
    }

    [Chapter]
    static void WearingABetterDrop(Playing game)
    {
        uint shoes = PreparedOutfit.Piece(eEquipPart.eShoes, 5, PreparedOutfit.Blue);
        game.Enter(new(Level: 5)).Give(shoes).Give(PlainSword, 2).Give(BetterSword);
        game.Read(ItemTemplate.Of(BetterSword).name).Picture("is offered a better sword");
        game.TalkTo("雷大锤").Gone("tip_fast").Picture("is not disturbed in a talk").Press(Key.Escape).See("tip_fast");
        // Sorting the bag moves the offered shoes and puts a sword into their old place. The offers must still mean the same items.
        game.Tap("package").Tap("page/zhengli").Wait(1).Press(Key.Escape);
        game.Tap("ButtonTrigger").Await(() => CharacterPlayer.character_property.weapon == BetterSword).Read(ItemTemplate.Of(shoes).name);
        game.Tap("ButtonTrigger").Await(() => game.OnRealm.Role.Owns(shoes) == 0).Gone("tip_fast");
        game.Give(PlainSword).Wait(1).Check(Find("tip_fast") is null);

        // An offer that the player has closed does not come back, and the offer below it appears.
        uint hat = PreparedOutfit.Piece(eEquipPart.eHat, 5, PreparedOutfit.Blue), belt = PreparedOutfit.Piece(eEquipPart.eBelt, 5, PreparedOutfit.Blue);
        game.Give(hat).Give(belt).Read(ItemTemplate.Of(belt).name).Tap("tip_fast/btnClose").Read(ItemTemplate.Of(hat).name);
        // A notice about a new skill closes by itself, and the offer of the hat appears again. The next notice covers it once more.
        game.RiseTo(6).Read("领悟了新招式").Wait(21).Read(ItemTemplate.Of(hat).name).RiseTo(10).Read("领悟了新招式").Tap("tip_fast/btnClose");
        game.Read(ItemTemplate.Of(hat).name).Tap("tip_fast/btnClose").Gone("tip_fast");

        // Rewards that the player's level does not yet allow are offered when he has reached that level.
        const uint tigerEgg = 10000104;
        uint robe = PreparedOutfit.Piece(eEquipPart.eSuit, 20, PreparedOutfit.Blue);
        game.Give(robe).Give(tigerEgg).Wait(1).Check(Find("tip_fast") is null && Find("ui_quickUse") is null).RiseTo(20);
        game.Read(ItemTemplate.Of(robe).name).Picture("is offered what has waited for his level").Tap("ButtonTrigger");
        game.Await(() => game.OnRealm.Role.Owns(robe) == 0).Tap("ui_quickUse/ButtonQuick").Await(() => game.OnRealm.Role.Owns(tigerEgg) == 0);

        // The first gain after a login with an empty bag is offered, too.
        uint boots = PreparedOutfit.Piece(eEquipPart.eShoes, 20, PreparedOutfit.Blue);
        game.OnRealm.Role.Bag.Stacks.Clear();
        game.Relogin().Give(boots).Read(ItemTemplate.Of(boots).name).Tap("ButtonTrigger").Await(() => game.OnRealm.Role.Owns(boots) == 0);
    }

    [Chapter]
    static void WearingWhatHasTheLevelsNow(Playing game)
    {
        game.Enter(OfStrengthenedSword);
        uint before = game.OnRealm.Role.Power;
        game.Give(IronSword).Read("转移强化后更好").Picture("is offered a sword that needs the levels of his own").Tap("ButtonTrigger").See("btn_move");
        game.Picture("finds both chosen").Tap("btn_move").Read("强化转移成功").CloseWindows().Read("比身上的更好").Picture("is offered to wear it now");
        game.Tap("ButtonTrigger").Await(() => game.OnRealm.Role.Power > before).Gone("tip_fast");

        // An offer that the player has closed stays closed while he strengthens the offered sword. It comes back when he has moved the levels of his
        // old sword to it.
        game.Give(BlueIronSword).Read("转移强化后更好").Tap("tip_fast/btnClose").OpenTab(Table.Table1).Tap("left/bag");
        game.Tap($"strengthen_{game.PlaceOf(BlueIronSword)}").Spend("btn_normal", ForgingSteps.Iron).CloseWindows().Wait(1).Check(Find("tip_fast") is null);
        game.OpenTab(Table.Table1).Tap("right/move_btn").Tap($"strengthen_{ForgingSteps.Blade}").Tap("left/bag");
        game.Tap($"strengthen_{game.PlaceOf(BlueIronSword)}").Tap("btn_move").Read("强化转移成功").CloseWindows().Read("比身上的更好");
    }

    [Chapter]
    static void StrengtheningTheNewSwordInstead(Playing game)
    {
        game.Enter(OfStrengthenedSword).Give(IronSword).Read("转移强化后更好").Tap("ButtonTrigger").See("btn_move");
        // The player is taken to another map before he has moved the levels.
        game.GoTo(PreparedRole.Meadow).Gone("btn_move").Read("转移强化后更好").Picture("is offered it again").Tap("ButtonTrigger").See("btn_move");
        game.Tap("right/equip_btn").Tap("left/bag").Tap($"strengthen_{game.PlaceOf(IronSword)}");
        for (int level = 1; level <= 3; level++) game.Spend("btn_normal", ForgingSteps.Iron);
        game.CloseWindows().Read("比身上的更好");
    }

    /// <summary>Wearing the new sword at once would leave the levels on the old one. So even a double tap on the offer only opens the page that moves
    /// them.</summary>
    [Chapter]
    static void MovingLevelsBeforeWearing(Playing game)
    {
        uint sword = PreparedOutfit.Piece(eEquipPart.eGreatSword, 20, PreparedOutfit.Blue);
        game.Enter(OfStrengthenedSword with { Level = 20, Gold = 100 }).Give(sword).Read("比身上的更好").Give(CurrencyItems.Gold, 1000);
        game.Read("转移强化后更好").Picture("has the gold to move the levels").DoubleTap("ButtonTrigger").See("btn_move");
        game.CloseWindows().Read("比身上的更好").Tap("ButtonTrigger").Await(() => game.OnRealm.Role.Looks.Weapon == sword).Gone("tip_fast");
    }

    /// <summary>The better of two new swords came first, when the player could not yet pay for moving the levels to it.</summary>
    [Chapter]
    static void PayingForTheBetterOfTwoSwords(Playing game)
    {
        game.Enter(OfStrengthenedSword with { Gold = 100 }).Give(BlueIronSword).Give(IronSword).Wait(1).Check(Find("tip_fast") is null);
        game.Tap("package").Tap("btnDepot").TapItem(ForgingSteps.Iron).Tap("btnmoveTodepot").CloseWindows().Wait(1).Check(Find("tip_fast") is null);
        game.Give(CurrencyItems.Gold, 1000).Read("转移强化后更好").Check(GuideInfoManager.Instance.FindTop()!.Id == BlueIronSword);
        // The player spends his gold before he has moved the levels, so the offer waits until he has enough gold again.
        game.Tap("ButtonTrigger").See("btn_move");
        game.Check(!game.OnRealm.Pay(Realm.Money.Gold(1000)).Refused).Wait(1).CloseWindows().Wait(1).Check(Find("tip_fast") is null);
        game.Give(CurrencyItems.Gold, 1000).Read("转移强化后更好");
        game.Tap("tip_fast/btnClose").Give(IronSword).Wait(1).Check(Find("tip_fast") is null);
    }

    [Chapter]
    static void WearingTwoRings(Playing game)
    {
        uint ring = PreparedOutfit.Piece(eEquipPart.eRing, 20, PreparedOutfit.Orange);
        game.Enter(new(Level: 20)).Give(ring, 2).Tap("ButtonTrigger").Await(() => game.OnRealm.Role.Owns(ring) == 1);
        game.Tap("ButtonTrigger").Await(() => game.OnRealm.Role.Owns(ring) == 0).Gone("tip_fast");
    }

    [Chapter]
    static void AnOfferBeforeAScene(Playing game)
    {
        game.Enter(new(Map: PreparedRole.Meadow)).Read("有话对您说").Give(ItemSteps.Chest).Read("使用").Tap("task/empty").Gone("ui_quickUse");
        game.DoubleTap("npcDialog").Read("脚自己会走").Tap("npcDialog").See("ui_scenario");
        game.Wait(1.5f).Check(Find("ui_quickUse") is null).Tap("ui_scenario/skip").See("ui_quickUse");
    }

    /// <summary>A better piece is offered only if it outweighs the suit's bonus that the player would lose.</summary>
    [Chapter]
    static void KeepingASuit(Playing game)
    {
        uint belt = PreparedOutfit.Piece(eEquipPart.eBelt, 20, PreparedOutfit.Blue);
        game.Enter(new(Level: 20, With: static player => PreparedOutfit.Dress(player, static _ => PreparedOutfit.Orange)));
        GiveBelt(health: 300);
        game.Wait(1).Check(Find("tip_fast") is null);
        GiveBelt(health: 400);
        uint before = game.OnRealm.Role.Power;
        game.Read("失去套装效果").Picture("is offered what is worth a suit").Tap("ButtonTrigger").Await(() => game.OnRealm.Role.Power > before);

        void GiveBelt(ushort health)
        {
            var record = Realm.EquipmentRecord.New(game.Server, belt) with { Refinements = [new((byte)eFighintPropertyCate.eFPC_MaxHP, health)] };
            game.OnRealm.Grant([new(belt) { Equipment = record }]);
        }
    }

    [Chapter]
    static void NewThingsToLearn(Playing game)
    {
        game.Enter(new(Level: 4, Career: 1)).RiseTo(5).Read("可以学新天赋了").Picture("is told of a new talent");
        game.Tap("tip_fast/ButtonTrigger").Read("淬体").Picture("looks at the talents").Press(Key.Escape).RiseTo(6).Read("领悟了新招式");
        int skill = GuideInfoManager.Instance.FindTop()!.Id;
        game.Tap("tip_fast/ButtonTrigger").See(UiNameConst.ui_skill);
        game.Await(() => SkillInfoPanel.instance?.curSelecteSkill?.id == skill).Picture("is led to the new skill").Press(Key.Escape);
        game.RiseTo(10).See("tip_fast");
        game.Tap("package").Wait(21).Press(Key.Escape).See("tip_fast");
        game.Wait(21).Check(Find("tip_fast") is null);
    }

    static Playing TapMask(Playing game) => game.Wait(1).Drag(App.ScreenSize / 3, App.ScreenSize / 3, 0.1f).Read("是否跳过引导");
}
