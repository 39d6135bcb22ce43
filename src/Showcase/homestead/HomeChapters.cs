/*
 * Plays crafting, the farm and the house from the first purchase to visits at a neighbour's,
 * mostly by taps in the client and partly by changes made directly on the realm. Each chapter
 * enters with its own role, whose goods are counted so that later steps run short exactly where a
 * refusal is to be seen. Client and realm answer each other with a delay, so an Await stands
 * between an action and the step that builds on it. Restarts inside the chapters show what the
 * realm has kept. The shared goods, maps and helpers such as GoHome, Preview and DragTo come from
 * HomeSteps.
 */
using Realm;
using static Showcase.HomeSteps;

namespace Showcase;

static class HomeChapters
{
    /// <summary>
    /// The house as the realm knows it, which can differ for a moment from what the client shows.
    /// </summary>
    static House HouseOf(this Playing game) => game.OnRealm.Role.State<House>();

    /// <summary>
    /// Three gems make one of the next level. The 28 first gems therefore give nine and leave one,
    /// and the nine third gems allow three attempts, of which two use a hammer.
    /// </summary>
    [Chapter]
    static void CombiningGems(Playing game)
    {
        game.Enter(new(Level: 40, Gold: 50000, Diamonds: 100, Items: [(Gem1, 28), (Gem3, 9)])).TapFunction("hecheng").Read("成功率：100%");
        game.Tap("Buttonmake").Await(() => game.Owned(Gem2) == 1);
        // While the automatic crafting runs, a tap for a single gem must be refused.
        game.Tap("ButtonmakeAll").Read("停止合成").Tap("Buttonmake").Read("请勿重复操作").Picture("makes gems automatically");

        // Automatic crafting stops when its window closes, also if another window has closed it.
        UIManager.Instance.closeAllUI(false, false);
        // Opened again, the window starts with no automatic crafting. Started anew, it must stop
        // by itself when one gem is left, because that is too few for another.
        game.Check(!Home.IsAutoMakingItem).TapFunction("hecheng").Tap("ButtonmakeAll").Await(() => game.Owned(Gem1) == 1).Await(() => !Home.IsAutoMakingItem);
        // Running out of gems is the normal end of automatic crafting, so no message about a
        // shortage may appear.
        game.Wait(0.5f).Check(!Playing.Shows("不足"));

        // A group of gems that the player has folded stays folded when he gets a new gem.
        game.Tap("ItemPanel/Grid/0").Gone("Grid/0/Grid/2").Give(Gem3).Wait(0.3f).Gone("Grid/0/Grid/2").Picture("has folded the group").Tap("ItemPanel/Grid/0");
        // Takes back the gem given for the folded group, so that nine are left for the three
        // attempts.
        game.OnRealm.Pay(new Goods(Gem3));
        game.Tap("Grid/0/Grid/2").Read("成功率：85%").Tap("btnBaoShiChui").Read("宝石锤不足");
        // The window behind must not take taps while the purchase is open. One tap on the plus
        // makes it two hammers.
        game.Tap("Itembaoshichui/buy").Picture("buys a hammer").Check(!Playing.CanTap(Playing.Find("Buttonmake")!)).Tap("Count/Button_Add").Press(Key.Enter);
        game.Await(() => game.Owned(Hammer) == 2).Wait(0.3f);
        game.Tap("btnBaoShiChui").Read("成功率：100%").Picture("uses the hammer").Tap("Buttonmake").Await(() => game.Owned(Gem4) == 1);
        // The hammer stays chosen after the first success, so the second attempt uses the other
        // one without a new tap.
        game.Wait(0.3f).Check(Home.IsSelectDaZaoChui).Tap("Buttonmake").Await(() => game.Owned(Gem4) == 2);
        game.Check(game.Owned(Hammer) == 0).Wait(0.3f).Tap("Buttonmake").Read("宝石锤[-] [ff0000]不足").Picture("is told that the hammers are used up");
        // Two attempts have used six of the nine gems. Taking the last three makes the gems the
        // thing that is missing, and no longer the hammer.
        game.OnRealm.Pay(new Goods(Gem3, 3));
        game.Wait(0.3f).Tap("Buttonmake").Read("三级血玉[-] [ff0000]不足").Picture("has used up his gems").Check(game.Owned(Gem4) == 2);
        // Nine second gems are one made by hand and eight made automatically.
        game.Restart().Check(game.Owned(Gem2) == 9 && game.Owned(Gem3) == 0);

        // Whether crafting succeeds is up to chance, so the player goes on without the hammer until an attempt has failed.
        const uint gem7 = 3000707, gem8 = 3000708;
        game.Give(gem7).TapFunction("hecheng").TapText("八级");
        // The loop goes on while each attempt so far has given a gem. If the first succeeds, owned
        // and made are both 1; if the second fails, owned stays 1 while made becomes 2, and the
        // loop ends.
        for (int made = 0; game.Owned(gem8) == made; made++)
        {
            game.OnRealm.Give(Money.Gold(6400));
            // The gems are used up whether or not the attempt succeeds, so their count tells when
            // it is over. One always stays: it grows to four and falls back to one.
            game.Give(gem7, 3).Await(() => game.Owned(gem7) == 4).Tap("Buttonmake").Await(() => game.Owned(gem7) == 1).Wait(0.2f);
        }
        game.Read("合成失败");
    }

    /// <summary>The three gems that are used up leave a place in the full bag for the new gem. The bound gems stay.</summary>
    [Chapter]
    static void CombiningInAFullBag(Playing game)
    {
        game.Enter(new(Level: 40, Gold: 5000, Items: [(Gem1, 3)])).OnRealm.Give(new Goods(Gem1, 2) { Bound = true });
        // Comes after both stacks of gems are in the bag, since it fills exactly the places that
        // are still free.
        game.Give(PreparedOutfit.Piece(eEquipPart.eGreatSword, 1, PreparedOutfit.White), game.OnRealm.Role.Bag.FreePlaces);
        game.Await(BagManager.Instance.bagIsFull).TapFunction("hecheng").Tap("Buttonmake").Await(() => game.Owned(Gem2) == 1);
    }

    /// <summary>The player has chosen the hammer for gems that he no longer has. The gems that he gets next need no hammer, and must not use it
    /// up.</summary>
    [Chapter]
    static void FindingGemsBehindTheWindow(Playing game)
    {
        game.Enter(new(Level: 40, Gold: 5000, Items: [(Gem3, 3), (Hammer, 1)])).TapFunction("hecheng").Tap("btnBaoShiChui").Read("成功率：100%");
        // Taken away by the realm while the window stays open with the hammer chosen.
        game.OnRealm.Pay(new Goods(Gem3, 3));
        game.Read("背包里还没有").Give(Gem1, 3).Tap("Buttonmake").Await(() => game.Owned(Gem2) == 1).Check(game.Owned(Hammer) == 1);
    }

    [Chapter]
    static void BrewingADrink(Playing game)
    {
        const uint osmanthusWine = 2200004, honey = 6100003;
        game.Enter(new(Level: 40, Gold: 5000, Items: [(Rice, 10), (honey, 2)])).TalkTo("花四娘").Answer("小酌一杯").Tap("makeUp");
        // The recipe must be chosen already when the window opens, since the player comes from the
        // drinks and has tapped no recipe.
        game.Await(() => Home._selectprescription?.GoodsID == osmanthusWine).Picture("is led to the recipes of drinks");
        game.Tap("Buttonmake").Await(() => game.Owned(osmanthusWine) == 1).Tap("btnCloseProduce");
        game.TalkTo("花四娘").Answer("小酌一杯").Tap("choise/Grid/1").Read("是否要使用").Confirm();
        // The realm's own record shows that the wine was drunk, and not just taken from the bag.
        game.Await(() => game.OnRealm.Role.State<Meal>().Food == osmanthusWine);
    }

    /// <summary>
    /// Goes from the first seeds to raised buildings and a visit next door. The fir is counted: the
    /// 20 at the start don't last for the furnace, so ten more are given before it.
    /// </summary>
    [Chapter]
    static void AFarm(Playing game)
    {
        game.Enter(new(Level: 30, Gold: 20000, Items: [(Fir, 20)])).GoToFarm().Picture("arrives at his farm");
        // The tower can't be entered from the farm, so the challenge must be refused.
        game.TapFunction("event").Join(TowerRules.Activity).Tap("btn_challenge").Read("请先离开此地").Picture("must leave it first", 0.3f).CloseWindows();
        game.TalkTo("阿禾").Answer("买些种子").Tap("Grid/0/0/Button_Buy").Tap("Count/InputCount").Press(Key.D2);
        game.Picture("buys seeds").Press(Key.Enter).Wait(0.5f).Press(Key.Enter);
        game.Await(() => game.Owned(HerbSeed) == 2).Tap("BtnCloseHomeShop").Wait(1);
        game.TalkTo("阿禾").Answer("打理田庄").Tap("btnProduce").Tap("closeFarmList").Check(Home._selectFarmFiledId == 1);
        // The fifth field is still locked and must say so instead of offering seeds.
        game.GoTo(FarmMap, (26, 62)).Wait(1).TapField(5).Read("尚未开垦");
        game.TapField(2).Tap("grid/0/btnCrop").Await(() => Home.GetHomeSteadCollection(2) is not null).Gone("ui_main_farm");
        game.TapField(2).Read("还没有成熟").Picture("has to wait for his herbs");

        // Eleven minutes are enough for the herbs to ripen. The restart before them shows that the
        // field is kept by the realm.
        game.Restart().Skip(TimeSpan.FromMinutes(11)).GoToFarm().GoTo(FarmMap, (26, 62)).Picture("finds them ripe");
        game.TapField(2).Await(() => game.Owned(Herb) == 10).Await(() => Home.GetHomeSteadCollection(2) is null);

        // The player is too far from the smithy, so a click on it makes him walk there. If he goes elsewhere, its window does not open on his way.
        var smithy = Home.GetHomeSteadBuild(0)!.Node.Get<HomeSteadAction>();
        smithy.OnClick();
        game.Wait(0.5f).Check(smithy.isPathFinding).Me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_PURSUE, PathGrid.Center(46, 64));
        // Having arrived elsewhere, the player must not see the window of the smithy that he had
        // first set out for.
        game.Await(() => game.OnRealm.X == 46).Check(Playing.Find("btnCloseProduce") is null);
        // Back at the same spot, the same click is made without a detour, and this time the window
        // must open.
        game.GoTo(FarmMap, (26, 62)).Wait(1);
        Home.GetHomeSteadBuild(0)!.Node.Get<HomeSteadAction>().OnClick();
        game.Check(Home._isBuildPathFingding).Tap("btnCloseProduce");
        // Here the player stands near enough to the second building to tap its figure.
        game.GoTo(FarmMap, (31, 66)).Wait(1).TapFigure(Home.GetHomeSteadBuild(1)!.Node).Tap("btnCloseProduce");
        // Raising the farm must also unlock its fourth field.
        game.TalkTo("阿禾").Answer("打理田庄").Tap("btnLevelUp").Await(() => Home.FindFarmFiledById(4) is { _isLock: false });
        game.Tap("btnLevelUp").Read("不足").Tap("center/gem").Tap("btnCloseProduce").Tap("btnLevelUp").Read("珠宝台升级成功");
        game.Await(() => Home.GetHomeSteadBuild(1)?.level == 2).Give(Fir, 10).Tap("center/alchemy").Tap("btnCloseProduce").Tap("btnLevelUp").Read("炼金炉升级成功");
        game.Await(() => Home.GetHomeSteadBuild(2)?.level == 2).Picture("has raised the furnace")
            .Restart().Check(Home._homeSteadBaseLevel == 2 && Home.GetNetBuildVoById(202) is not null);

        // The neighbour's farm has the same map, so the map alone can't show that the player has
        // left his own. The client's flag tells the two apart.
        game.TalkTo("田满仓").Answer("去邻家看看").AwaitMap(FarmMap).Check(!Home._isMyHome).Picture("visits a neighbour");
        // Back home, the level must be that of the player's own farm again and not what was loaded
        // for the neighbour.
        game.TalkTo("阿禾").Answer("回城").Await(() => Home._isMyHome && Home._homeSteadBaseLevel == 2);
    }

    /// <summary>A pet that lies on a field takes no clicks from it.</summary>
    [Chapter]
    static void APetOnTheField(Playing game)
    {
        game.Enter(new(Level: 40, Rich: true)).GoToFarm().GoTo(FarmMap, (26, 62)).Wait(1);
        var field = Home.FindFarmFiledById(2)!.Node;
        var pet = game.Await(() => game.Me.m_kPet.Exists).Me.m_kPet!;
        (pet.mirroPos, pet.Node.WorldPosition) = (field.Get<KeepPosInCamera>().MapPos, field.WorldPosition);
        // The pet must really be what the click has hit, or the opened window would prove nothing.
        game.TapField(2).Check(Input.LastHit == pet.Node).See("ui_main_farm");
    }

    /// <summary>
    /// Buys, raises, repairs and blesses a house, then moves between its rooms, the courtyard and
    /// the city.
    /// </summary>
    [Chapter]
    static void AHouse(Playing game)
    {
        game.Enter(new(Level: 30, Gold: 5000, With: player => player.Give(Money.Crystals(1500))));
        game.TapFunction("HomeBtn").Tap("house2/103").Read("元宝不足").Check(game.TextOf("gain/cost") == "1500").Press(Key.Escape);
        game.Tap("house0/101").Picture("is asked before he buys").Tap("btn_sure").AwaitMap(PlainRooms).Picture("is led into his house");
        game.TapFunction("HomeBtn").Tap("HomeUpgradeBtn").Tap("house1/102").Tap("btn_sure").Await(() => game.Me.uHouseCfgID == 102);
        game.Tap("YuanZiUpgradeBtn").Tap("house1/202").Tap("btn_sure").Await(() => game.Me.uCourtCfgID == 202);
        // Nothing is worn yet, so the repair has nothing to do and says so.
        game.Tap("HomeXiuLiBtn").Tap("FixedHomeUI/btn_sure").Read("一切如新");

        // One day costs five points of durability. The restart makes the client take the new value
        // from the realm.
        game.Skip(TimeSpan.FromDays(1)).Restart().Await(() => game.Me.nDurability == 95).TapFunction("HomeBtn");
        game.Tap("HomeXiuLiBtn").Picture("repairs").Tap("FixedHomeUI/btn_sure").Await(() => game.Me.nDurability == 100).Tap("FixedHomeUI/btn_cancel");
        game.Tap("HomeQingJieBtn").Tap("CleanHomeUI/btn_sure").Await(() => game.Me.nTidiness == 100).Tap("CleanHomeUI/btn_cancel");
        game.Tap("HomeQiFuBtn").Read("吉时已到").Read("气血+15%    物防+150 ").Tap("ui_NewHomeQiFu/BackHomeBtn").Confirm();
        game.Await(() => game.Me.isHaveTheBuff(game.OnRealm.Role.State<Omen>().Buff));
        // A second prayer on the same day shows the day's omen again but must be refused.
        game.Tap("HomeQiFuBtn").Read("今日宜").Tap("ui_NewHomeQiFu/BackHomeBtn").Confirm().Read("已经祈福过了");

        game.Tap("ui_NewHome/BackHomeBtn").AwaitMap(PlainRooms).TapGround(PathGrid.Center(16, 9)).AwaitMap(SpringCourt).Picture("steps into the courtyard");
        game.TapFunction("HomeBtn").Tap("HomeStyleBtn").Tap("ScrollView/22").Tap("BtnChange").AwaitMap(AutumnCourt).Picture("has it turn to autumn");
        game.TapFunction("HomeBtn").Tap("ui_NewHome/BackHomeBtn").AwaitMap(MapIds.City);

        int omen = game.OnRealm.Role.State<Omen>().Buff;
        // Death takes the blessing away, and it must come back when the player recovers. The
        // omen's buff is noted before, so that both waits look for the same one.
        game.GoTo(PreparedRole.Meadow).Slay().Await(() => !game.Me.isHaveTheBuff(omen));
        game.OnRealm.Recover();
        game.Await(() => game.Me.isHaveTheBuff(omen));
    }

    /// <summary>
    /// Follows one table from the workshop to the bag, to the store of the house and into the room,
    /// with a chair, a painting and a bed beside it.
    /// </summary>
    [Chapter]
    static void Furnishing(Playing game)
    {
        game.Enter(Owner(Chair, Bed, Painting, RedStyle)).TapFunction("HomeBtn").Tap("HomeZhiZuo").Tap("BtnShiNei").Tap("ShiNeiBtnClass/1");
        game.Tap("ItemClass/Grid/0").Picture("makes a table").Tap("btnHeCheng").Await(() => game.Owned(TeaTable) == 1).Press(Key.Escape).Press(Key.Escape);
        // Using the table in the bag moves it to the store of the house, from which furniture is
        // placed.
        game.Tap("package").Use(TeaTable).Await(() => game.HouseOf().Stored.ContainsKey(TeaTable)).Press(Key.Escape);

        // The positive InstanceId is awaited, not just the figure, which is there already while
        // the player still drags it.
        game.GoHome().Tap("NewHomeModeBtn").Preview(kind: 1, cell: 0).DragTo(TeaTable, 20, 14).Tap("gou").Await(() => Piece(TeaTable) is { InstanceId: > 0 });
        // The chair at 21, 14 would overlap the table at 20, 14, so the place must be refused.
        game.Preview(kind: 1, cell: 1).DragTo(Chair, 21, 14).Check(!NewHomeHouseView.instance!.canPos).Picture("cannot put the chair into the table");
        // The tap on the refused place must change nothing: the chair can still be dragged to a
        // free one.
        game.Tap("gou").DragTo(Chair, 20, 12).Check(NewHomeHouseView.instance.canPos).Tap("rotate");
        // The table is moved while the chair is still not placed. After the first tap the chair
        // must be selected again, so that the second tap places it.
        game.DragTo(TeaTable, 20, 15).Tap("gou").Check(NewHomeHouseView.instance.nowSelectItem?.OwnerNPC == Piece(Chair)).Tap("gou");
        // One tap on rotate is kept as 180 degrees.
        game.Await(() => game.HouseOf().Rooms.Placed.Contains(new(Chair, 20, 12, 180)));
        // The place where the painting first appears does not suit it; the one it is dragged to
        // does.
        game.Preview(kind: 4, cell: 0).Check(!NewHomeHouseView.instance.canPos).DragTo(Painting, 13, 19).Tap("gou");
        game.Await(() => Piece(Painting) is { InstanceId: > 0 });
        game.Preview(kind: 2, cell: 0).DragTo(Bed, 11, 14).Tap("gou").Await(() => Piece(Bed) is { InstanceId: > 0 });
        // The bed is already placed, so this moves it instead of adding a second one.
        game.DragTo(Bed, 12, 15).Tap("gou").Await(() => game.HouseOf().Rooms.Placed.Contains(new(Bed, 12, 15, 0))).Picture("has furnished his room");
        // Taking the chair away returns it to the store and does not destroy it.
        game.DragTo(Chair, 18, 12).Tap("cha").Await(() => Piece(Chair) is null && game.HouseOf().Stored[Chair] == 1);
        // A style changes the map of the rooms, so the player is led to another one.
        game.Tap("HomeViewSwitch/2").Preview(kind: 5, cell: 0).Tap("btn_sure").AwaitMap(RedRooms);

        // Furnishing ends in whichever way the player leaves the house.
        game.See("ui_NewHomeHouseView");
        game.GoTo(MapIds.City).Gone("ui_NewHomeHouseView").TapFunction("HomeBtn").Press(Key.Escape);
        // After a restart the way home must lead to the red rooms, so the style is kept.
        game.Restart().TapFunction("HomeBtn").Tap("ui_NewHome/BackHomeBtn").AwaitMap(RedRooms).Check(game.Me.nEnvirPoints == 120);
        game.TapFigure(Piece(Bed)!._sceneNPC!).TapText("小憩片刻").Read("一觉醒来");
    }

    [Chapter]
    static void ASnowyCourtyard(Playing game)
    {
        const uint stone = 39000104, snowStyle = 31000033, winterCourt = 390000060;
        // The stones are free and the cotton is bound. This mixture makes the workshop warn before
        // it crafts.
        game.Enter(Owner()).Give(stone, 20).OnRealm.Give(new Goods(Cotton, 16) { Bound = true });
        game.TapFunction("HomeBtn").Tap("HomeZhiZuo").Tap("BtnTingYuan").Tap("TingYuanBtnClass/9").Tap("ItemClass/Grid/0").Tap("btnHeCheng");
        game.Read("绑定").Confirm().Await(() => game.Owned(snowStyle) == 1).Press(Key.Escape).Press(Key.Escape);
        game.Tap("package").Use(snowStyle).Await(() => game.HouseOf().Stored.ContainsKey(snowStyle)).Press(Key.Escape);
        game.GoHome().TapGround(PathGrid.Center(16, 9)).AwaitMap(SpringCourt).Tap("NewHomeModeBtn").Preview(kind: 9, cell: 0).Tap("btn_sure");
        game.AwaitMap(winterCourt).Picture("has snow in his courtyard");
    }

    [Chapter]
    static void VisitingAHouse(Playing game)
    {
        var neighbour = game.Enter(Owner(Chair)).Join(Owner() with { Name = "柳如烟", Level = 90 });
        // The client must know the neighbour before it can lock her as its target.
        game.Await(() => PlayerManager.Instance.getPlayerOther((int)neighbour.Id) is not null);
        game.Me.FightPropert!.SetLockedEnemy(PlayerManager.Instance.getPlayerOther((int)neighbour.Id));
        // The button for furnishing must be missing, as the house belongs to someone else.
        game.Tap("otherPlayerInfo/target").Tap("Btns/JoinHome").AwaitMap(PlainRooms).Gone("NewHomeModeBtn");
        HouseInstance.Enter(neighbour.OnRealm, neighbour.OnRealm.Role, HomeRules.Indoors);
        // Guest and owner must meet in one instance, and not each in a copy of the house.
        game.Check(neighbour.OnRealm.Instance == game.OnRealm.Instance);

        // The player and his neighbour ride through the door on one mount.
        MountSteps.Owning(MountSteps.Kylin)(game.OnRealm);
        game.Check(game.OnRealm.Mount() == Result.Answered).OnRealm.Ride!.Seat(neighbour.OnRealm);
        game.Wait(1).TapGround(PathGrid.Center(16, 9)).AwaitMap(SpringCourt).Check(game.OnRealm.Ride is { } ride && neighbour.OnRealm.Ride == ride);
        // The shared ride ends here, so that the player visits the next house alone.
        game.OnRealm.Dismount();

        var host = game.Server.Residents.All.First(role => role.Level >= 30);
        NetBase.GetInstance().Require901((uint)HomeAction.Enter, (int)host.Id, 0);
        // The map depends on the host's style, so it is read from the realm. That works because
        // the wait for the host's rooms is over before the map is looked up.
        game.Await(() => game.OnRealm.Instance is HouseRooms rooms && rooms.Host == host).AwaitMap(game.OnRealm.Role.Place.Map).Picture("visits a resident");
        // Sent as a bare request, because the client offers a guest no button for it. The realm
        // itself must refuse.
        NetBase.GetInstance().Require902((uint)FurnitureAction.Place, Chair, 16, 11, 0);
        game.Read("只能在自己的田庄或家园里").TapGround(PathGrid.Center(16, 9)).Await(() => game.OnRealm.Instance is Courtyard);
        game.AwaitMap(game.OnRealm.Role.Place.Map).Picture("looks at his courtyard");
    }
}
