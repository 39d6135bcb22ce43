using static Showcase.Playing;

namespace Showcase;

static class GuideShowcase
{
    const uint Packing = 10401, BetterSword = 10110530, PlainSword = 10110520, IronSword = 10210520, BlueIronSword = 10210530;

    static PreparedRole OfStrengthenedSword => new(Level: 10, Gold: 100_000, Items: [(ForgingSteps.Iron, 9)],
        With: static player => player.Wear(eEquipPart.eGreatSword, 1, PreparedOutfit.Blue, static record => record with { StrengthenLevel = 5 }));

    /// <summary>He needs no hints; the groups that a task starts wait for his tap anyway.</summary>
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
        // An unsure hand clicks there again.
        game.Wait(0.5f).TapAgain().Wait(0.5f).TapAgain().Gone("Tip_1").Wait(1).Check(Find(Tracker.Talk) is not null);
        game.Follow(10001, () => game.OnRealm.Tasks.Holds(10001)).Check(game.OnRealm.Role.State<Realm.GuideState>().DoneGroups.Contains(0));
        // The button would only stop him while he fights by himself.
        game.Read("自动带路").FollowMainLineTo(TaskSamples.Hares).TapRow(TaskSamples.Hares).Await(() => Global.AutoFight, 60);
        game.RiseTo(3).Wait(0.5f).Check(Find("Tip_9") is null);
        game.Hold(Key.D, 1).Read("挂机开关").Gone("Tip_2").Picture("is shown how to fight");
        // He logs out before he has tried it.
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
        // His letters belong to a later group, which does not end this one.
        game.Read("来信都在这里").TapRow(Packing).Read("都在背包里").Picture("can tap nothing but the bag");
        game.Check(!CanTap(game.See("ui_miniMap/MiniMap")));
        TapMask(game).Picture("is offered to skip").Tap("btn_cancel").See("Tip_4");
        game.Wait(1).Press(Key.Escape).Read("是否跳过引导").Confirm().Wait(1).Check(Find("Tip_4") is null && game.OnRealm.Tasks.Holds(Packing));

        // The bag is closed again before its pointer has come.
        game.TapRow(Packing).See("Tip_4");
        game.Await(() => Time.Frame % 9 == 0).Press(Key.B).Press(Key.B).Wait(1).TapRow(Packing).See("Tip_4");
        game.Tap("package").Read("行囊就不乱了").Press(Key.Escape).Read("都在背包里");
        game.Tap("package").Read("行囊就不乱了").Picture("is led through the bag").Tap("page/zhengli");
        game.Read("接着赶路").Picture("is led out again").Tap("bt_close").Await(() => game.OnRealm.Tasks.WasRewarded(Packing));

        game.RiseTo(7).TapRow(Packing + 1).Read("点小地图").Picture("is led to the map");
        // The whole map can be tapped, not only its middle.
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
        // Sorting puts a sword where the shoes lay, and the shoes behind it.
        game.Tap("package").Tap("page/zhengli").Wait(1).Press(Key.Escape);
        game.Tap("ButtonTrigger").Await(() => CharacterPlayer.character_property.weapon == BetterSword).Read(ItemTemplate.Of(shoes).name);
        game.Tap("ButtonTrigger").Await(() => game.OnRealm.Role.Owns(shoes) == 0).Gone("tip_fast");
        game.Give(PlainSword).Wait(1).Check(Find("tip_fast") is null);

        // A card that he closes does not come back, but what waits below it shows.
        uint hat = PreparedOutfit.Piece(eEquipPart.eHat, 5, PreparedOutfit.Blue), belt = PreparedOutfit.Piece(eEquipPart.eBelt, 5, PreparedOutfit.Blue);
        game.Give(hat).Give(belt).Read(ItemTemplate.Of(belt).name).Tap("tip_fast/btnClose").Read(ItemTemplate.Of(hat).name);
        // News of what he can learn goes by itself; the hat waits, and more news comes.
        game.RiseTo(6).Read("领悟了新招式").Wait(21).Read(ItemTemplate.Of(hat).name).RiseTo(10).Read("领悟了新招式").Tap("tip_fast/btnClose");
        game.Read(ItemTemplate.Of(hat).name).Tap("tip_fast/btnClose").Gone("tip_fast");

        // Rewards may come before their level.
        const uint tigerEgg = 10000104;
        uint robe = PreparedOutfit.Piece(eEquipPart.eSuit, 20, PreparedOutfit.Blue);
        game.Give(robe).Give(tigerEgg).Wait(1).Check(Find("tip_fast") is null && Find("ui_quickUse") is null).RiseTo(20);
        game.Read(ItemTemplate.Of(robe).name).Picture("is offered what has waited for his level").Tap("ButtonTrigger");
        game.Await(() => game.OnRealm.Role.Owns(robe) == 0).Tap("ui_quickUse/ButtonQuick").Await(() => game.OnRealm.Role.Owns(tigerEgg) == 0);
    }

    [Chapter]
    static void WearingWhatHasTheLevelsNow(Playing game)
    {
        game.Enter(OfStrengthenedSword);
        uint before = game.OnRealm.Role.Power;
        game.Give(IronSword).Read("转移强化后更好").Picture("is offered a sword that needs the levels of his own").Tap("ButtonTrigger").See("btn_move");
        game.Picture("finds both chosen").Tap("btn_move").Read("强化转移成功").CloseWindows().Read("比身上的更好").Picture("is offered to wear it now");
        game.Tap("ButtonTrigger").Await(() => game.OnRealm.Role.Power > before).Gone("tip_fast");

        // What he has closed stays closed while he improves it, until he moves the levels by himself.
        game.Give(BlueIronSword).Read("转移强化后更好").Tap("tip_fast/btnClose").OpenTab(Table.Table1).Tap("left/bag");
        game.Tap($"strengthen_{game.PlaceOf(BlueIronSword)}").Spend("btn_normal", ForgingSteps.Iron).CloseWindows().Wait(1).Check(Find("tip_fast") is null);
        game.OpenTab(Table.Table1).Tap("right/move_btn").Tap($"strengthen_{ForgingSteps.Blade}").Tap("left/bag");
        game.Tap($"strengthen_{game.PlaceOf(BlueIronSword)}").Tap("btn_move").Read("强化转移成功").CloseWindows().Read("比身上的更好");
    }

    [Chapter]
    static void StrengtheningTheNewSwordInstead(Playing game)
    {
        game.Enter(OfStrengthenedSword).Give(IronSword).Read("转移强化后更好").Tap("ButtonTrigger").See("btn_move");
        // He is called away before he has decided.
        game.GoTo(PreparedRole.Meadow).Gone("btn_move").Read("转移强化后更好").Picture("is offered it again").Tap("ButtonTrigger").See("btn_move");
        game.Tap("right/equip_btn").Tap("left/bag").Tap($"strengthen_{game.PlaceOf(IronSword)}");
        for (int level = 1; level <= 3; level++) game.Spend("btn_normal", ForgingSteps.Iron);
        game.CloseWindows().Read("比身上的更好");
    }

    /// <summary>Whoever wears it at once leaves the levels in the bag.</summary>
    [Chapter]
    static void MovingLevelsBeforeWearing(Playing game)
    {
        uint sword = PreparedOutfit.Piece(eEquipPart.eGreatSword, 20, PreparedOutfit.Blue);
        game.Enter(OfStrengthenedSword with { Level = 20, Gold = 100 }).Give(sword).Read("比身上的更好").Give(CurrencyItems.Gold, 1000);
        game.Read("转移强化后更好").Picture("has the gold to move the levels").DoubleTap("ButtonTrigger").See("btn_move");
        game.CloseWindows().Read("比身上的更好").Tap("ButtonTrigger").Await(() => game.OnRealm.Role.Looks.Weapon == sword).Gone("tip_fast");
    }

    /// <summary>The better one came first, when he could not pay for it.</summary>
    [Chapter]
    static void PayingForTheBetterOfTwoSwords(Playing game)
    {
        game.Enter(OfStrengthenedSword with { Gold = 100 }).Give(BlueIronSword).Give(IronSword).Wait(1).Check(Find("tip_fast") is null);
        game.Tap("package").Tap("btnDepot").TapItem(ForgingSteps.Iron).Tap("btnmoveTodepot").CloseWindows().Wait(1).Check(Find("tip_fast") is null);
        game.Give(CurrencyItems.Gold, 1000).Read("转移强化后更好").Check(GuideInfoManager.Instance.FindTop()!.Id == BlueIronSword);
        // He spends his gold before he has moved them, and cannot decide before he has some again.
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

    /// <summary>What the whole suit gives counts, too.</summary>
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
