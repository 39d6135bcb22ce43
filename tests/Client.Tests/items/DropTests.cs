/*
 * Follows drops from the ground into the bag, whether the player walks and clicks or fights by
 * himself. Put lays a drop down on the realm and waits until the client can know of it. The tests
 * then compare Ground, the list of the client, with what Role owns on the realm. Habits holds the
 * choices of the player for picking up and selling, and is set before AutoFight starts to act on
 * it.
 */
using Realm;
using static Client.Tests.HuntStage;

namespace Client.Tests;

/// <summary>Tests the items that lie on the ground. The player stands alone on open ground, in the cell 32,54.</summary>
public sealed class DropTests : IDisposable
{
    const uint Pill = 2100001, Fur = 6100001, Gem = 3000701, WhiteBlade = 10110510, YellowBlade = 10110520, Level30Blade = 10410510, Level40Blade = 10510510;

    readonly HuntStage stage = new HuntStage().Alone();

    /// <summary>
    /// Ground is what the client shows, while Role below is the state of the realm. A drop counts
    /// as taken only when both agree.
    /// </summary>
    static List<DropItem> Ground => DropItemManager.Instance.dropItemList;
    Role Role => stage.OnRealm.Role;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Who_walks_by_hand_takes_one_thing_for_each_walk_and_what_he_clicks()
    {
        Put(Fur, 30, 54);
        Put(Pill, 29, 54);
        Put(Drop.Gold, 32, 51);
        stage.WalkTo(30, 54);
        // Starting the walk takes nothing yet.
        Assert.Equal(3, Ground.Count);
        stage.Wait(3);
        // Fur and pill lie beside each other at the end of the walk, but only one of them is
        // taken. The 30 pills that he had from the start are subtracted.
        Assert.Equal((2, 1), (Ground.Count, Role.Owns(Fur) + Role.Owns(Pill) - 30));

        stage.Click(Global.cameraMain!.ToScreen(PathGrid.Center(32, 51)));
        stage.Until(() => CharacterPlayer.character_asset!.gold == 1, 1.5f);
    }

    [Fact]
    public void What_is_anothers_or_far_off_stays_until_its_time_is_up()
    {
        const int owned = 30;
        // This drop belongs to player 7 for 30 seconds. It lies in the next cell, so only the
        // owner keeps it from being taken.
        stage.Instance.Add(new Drop(9001, Fur, 1, 33, 54, Owner: 7, stage.World.Server.UnixTime + owned));
        var far = Put(Gem, 40, 54);
        Assert.False(Ground[0].iSPickUP(false));
        // Asks for both items directly, without the checks of the client's own choice. The realm
        // must refuse the first for its owner and the second for its distance of eight cells.
        foreach (uint id in (uint[])[9001, far.Id]) DropItemManager.Instance.PickUpItemReq(id, false, true);
        stage.Wait(owned + 1);
        Assert.Equal((2, 0, 0), (Ground.Count, Role.Owns(Fur), Role.Owns(Gem)));

        // The protection has now ended. Asking twice must still give only one fur.
        Ground[0].AutoPick();
        Ground[0].AutoPick();
        // With the wait above this makes one second more than a drop lies, so the gem disappears
        // without being taken.
        stage.Wait(Drops.Lies - owned);
        Assert.Equal((0, 1, 0), (Ground.Count, Role.Owns(Fur), Role.Owns(Gem)));
    }

    [Fact]
    public void Fighting_by_himself_he_fetches_what_he_has_chosen_within_seven_cells()
    {
        // Leaves the gem although it is in the next cell. The level of 40 below does the same for
        // the blade of level 30, and the fur at 40 is eight cells away, one too many.
        Habits.StoneOpen = false;
        Habits.SelectOne.Level = Habits.SelectTwo.Level = 40;
        Put(Gem, 33, 54);
        Put(Level30Blade, 31, 54);
        Put(Level40Blade, 25, 54);
        Put(Drop.Gold, 25, 58);
        Put(Fur, 40, 54);
        Global.AutoFight = true;
        stage.Wait(10);
        Assert.Equal([Gem, Level30Blade, Fur], Ground.Select(drop => drop.dropItemType));
        Assert.Equal((1, 1), (Role.Owns(Level40Blade), Role.Owns(eGoldType.gold)));
    }

    /// <summary>Of the white blades the sale keeps the strengthened one, and one for the smith's task.</summary>
    [Theory]
    [InlineData(true, 2, 30)]
    [InlineData(false, 8, 30)]
    public void A_full_bag_gets_room_only_by_the_sale_that_he_has_allowed(bool sells, int white, int yellow)
    {
        Habits.IsAutoSale = sells;
        // Makes eight white blades, one of them strengthened, which together with the 30 yellow
        // ones fill the bag. The sale may take six white ones and leaves the yellow ones and the
        // pills alone.
        stage.OnRealm.Give(new Realm.Goods(WhiteBlade, 7), new Realm.Goods(WhiteBlade) { Equipment = new() { StrengthenLevel = 1 } });
        stage.OnRealm.Give(new Realm.Goods(YellowBlade, 30));
        Put(Fur, 35, 54);
        Global.AutoFight = true;
        stage.Wait(4);
        Assert.Equal(sells, Role.Owns(Fur) == 1);
        // Without room in his bag, the player does not even walk to the item.
        Assert.Equal(sells, stage.Cell != (32, 54));
        // He is told about the full bag only if no sale can make room.
        Assert.Equal(!sells, stage.World.Texts.Contains(LanguageManager.GetText("bag_space_not_enough")));

        Assert.Equal((white, yellow, 30), (Role.Owns(WhiteBlade), Role.Owns(YellowBlade), Role.Owns(Pill)));
    }

    [Fact]
    public void A_full_bag_is_no_news_while_its_sale_awaits_the_answer()
    {
        stage.OnRealm.Give(new Realm.Goods(WhiteBlade, stage.OnRealm.Role.Bag.FreePlaces));
        Put(Fur, 36, 54);
        stage.Wait(1);
        Global.AutoFight = true;
        // The order matters: the first call sends the sale, and the second then finds a bag that
        // is still full. It refuses to pick up, but without the message, as room may soon come.
        Assert.Equal((true, false), (Habits.CheckAutoSale(), Habits.IsAutoPick()));
        Assert.DoesNotContain(LanguageManager.GetText("bag_space_not_enough"), stage.World.Texts);
    }

    [Fact]
    public void What_found_no_room_waits_for_a_free_place()
    {
        Habits.IsAutoSale = false;
        // The items in the bag are bound and the one on the ground is not, so they can't share a place.
        stage.OnRealm.Give(new Realm.Goods(Fur) { Bound = true });
        // The number of free places is read after the bound fur was given, so the blades fill
        // exactly the rest.
        stage.OnRealm.Give(new Realm.Goods(WhiteBlade, stage.OnRealm.Role.Bag.FreePlaces));
        Put(Fur, 35, 54);
        Global.AutoFight = true;
        stage.Wait(4);
        Assert.Equal((1, false), (Role.Owns(Fur), Habits.IsAutoPick()));

        // Takes one blade away. The player must then fetch the fur without a new order.
        stage.OnRealm.Pay(new Realm.Goods(WhiteBlade));
        stage.Until(() => Role.Owns(Fur) == 2, 4);
    }

    [Fact]
    public void What_the_server_does_not_buy_is_known_again()
    {
        stage.OnRealm.Give(new Realm.Goods(WhiteBlade, 2));
        stage.Wait(0.5f);
        // Empties the bag on the realm only, so the client offers blades that the realm cannot
        // find.
        Role.Bag.Stacks.Clear();
        Global.AutoFight = true;
        Assert.True(Habits.CheckAutoSale());
        // The blades are already on offer, so a second call has nothing to send. After the refusal
        // they must count as his again.
        Assert.False(Habits.CheckAutoSale());
        stage.Wait(0.5f);
        Assert.Equal(2, EquipmentManager.GetInstance().equipments.Keys.Count(place => place < BagManager.EQUIP_BEGIN));
    }

    [Fact]
    public void Nobody_who_leaps_onto_a_drop_stands_on_top_of_it()
    {
        Put(Gem, 36, 54);
        float height = Me.Position.Y;
        // Moves the player straight onto the cell of the gem, in position and in the record of the
        // sync. His height must not change, so the drop does not count as ground.
        Me.mirroPos = PathGrid.Center(36, 54);
        Me.setPosition(Global.Convert3DCamera(Me.mirroPos, 0));
        SyncManager.GetInstance().resetCurPlayerPos(36, 54, Me.mirroPos);
        Assert.Equal(height, Me.Position.Y);
    }

    [Fact]
    public void Scripts_can_throw_a_drop()
    {
        Put(Fur, 40, 54);
        var (drop, goal) = (Ground[0], PathGrid.Center(44, 50));
        // The throw moves the parent of the node, so height and place are read there.
        var root = drop.Node.Parent!;
        drop.setPos2(default);
        stage.Wait(0.4f);
        Assert.InRange(root.WorldPosition.Y, 0.5f, 0.8f);
        stage.Wait(0.4f);
        drop.Run(drop.parabolaDown(goal, 2));
        stage.Wait(1);
        Assert.Equal((0, goal), (root.WorldPosition.Y, drop.keepPos.MapPos));

        // Despite its name, this call also takes the drop off the list. The next drop stands first
        // in Ground and uses the same node again, so any turn from the throw must be undone.
        DropItemManager.Instance.getDropItemData(drop.dropItemId);
        Put(Gem, 36, 54);
        Assert.Same(drop.Node, Ground[0].Node);
        Assert.Equal(default, Ground[0].Node.LocalAngles);
    }

    Drop Put(uint item, int x, int z)
    {
        // Lays down one piece. The second of waiting counts towards the times in the tests, and
        // the result carries the id that requests need.
        var drop = Drops.Put(stage.Instance, stage.OnRealm, item, 1, x, z);
        stage.Wait(1);
        return drop;
    }
}
