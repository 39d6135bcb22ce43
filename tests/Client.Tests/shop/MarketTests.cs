/*
 * Tests the players' market on the realm and its sale panel in the client. The tests list goods
 * from bag slots, let a second player or the residents buy them, and check result codes, bags,
 * purses and mails on both sides. To let residents buy, a test skips the clock and then waits.
 * PlaceOf and Join supply the slots and the buyers, and Opened supplies the panel.
 */
using Qinglan;
using Realm;
using Showcase;

namespace Client.Tests;

public class MarketTests
{
    const uint Stone = 5000202, Boots = 10510130;

    /// <summary>
    /// Level 20 fails even at quality 5, while level 25 passes at quality 1. The pairs at 30 and 40
    /// enclose the least quality that passes: 4 at level 30 and 3 at level 40.
    /// </summary>
    [Theory]
    [InlineData(20, 5, false)]
    [InlineData(25, 1, true)]
    [InlineData(30, 3, false)]
    [InlineData(30, 4, true)]
    [InlineData(40, 2, false)]
    [InlineData(40, 3, true)]
    public void Equipment_needs_level_and_quality(int level, int quality, bool listed) =>
        Assert.Equal(listed, MarketRules.MayBeListed(eItemType.eEquip, level, quality, 1));

    [Fact]
    public void A_piece_passes_once_from_one_player_to_another_with_all_that_it_has_grown()
    {
        var piece = new Goods(Boots) { Equipment = new() { StarLevel = 3, Maker = "雷大锤" } };
        using var game = Playing.As(new(Level: 40, With: player => player.Give(piece)));
        var (seller, buyer) = (game.OnRealm, Join(game, "阿乙", diamonds: 1500));
        ushort place = PlaceOf(seller, Boots);
        Assert.Equal(Market.WrongPrice, Market.List(seller, place, 1, 1));
        Assert.Equal(Result.Done, Market.List(seller, place, 1, 1000));
        // The first listing has taken the boots out of the bag, so the same slot has nothing left
        // to sell.
        Assert.Equal(Result.NoSuchItem, Market.List(seller, place, 1, 1000));
        ulong id = Market.Own(seller).Single().Id;

        Assert.Equal(Market.Gone, Market.TakeBack(buyer, id));
        Assert.Equal((Result)MarketRules.OwnListing, Market.Buy(seller, id));
        Assert.NotEqual(Result.Done, Market.Buy(Join(game, "阿丙", diamonds: 999), id));
        // A bag of size 0 has no room. The size must be put back, as the same buyer has to succeed
        // next.
        int size = buyer.Role.Bag.Size;
        buyer.Role.Bag.Size = 0;
        Assert.Equal(Result.BagFull, Market.Buy(buyer, id));
        buyer.Role.Bag.Size = size;
        Assert.Equal(Result.Done, Market.Buy(buyer, id));
        Assert.Equal((Market.Gone, Market.Gone), (Market.Buy(buyer, id), Market.TakeBack(seller, id)));

        // The rest is read after a restart, so the sale must have been saved. The buyer keeps 1500
        // - 1000 = 500 diamonds.
        game.Restart();
        var owner = game.Server.Roles.Find("阿乙")!;
        Assert.Equal((3, 500), (owner.Bag.Stacks.Values.Single(stack => stack.Item == Boots).Equipment!.StarLevel, owner.Owns(eGoldType.zuanshi)));
        // Two players could otherwise send the same diamonds to and fro until they have earned every award for spending.
        Assert.Equal(0, owner.State<DiamondLedger>().Total.Spent);
        Assert.Equal(0, game.OnRealm.Role.Owns(Boots));
        // The seller is paid by mail: the price of 1000 less 5 percent.
        Assert.Single(game.OnRealm.Role.State<Mailbox>().Mails, mail => mail.Attachments.Contains(Money.Diamonds(950)));
    }

    [Fact]
    public void Residents_buy_neither_what_gold_buys_in_the_shop_nor_beyond_a_days_purse()
    {
        const uint pill = 2100001;
        using var game = Playing.As(new(Level: 40, Items: [(Stone, 30), (pill, 5)]));
        var seller = game.OnRealm;
        uint two = (uint)game.Server.Row<PriceRow>(Stone)!.Reference * 2;
        Assert.Equal(Result.Done, Market.List(seller, PlaceOf(seller, pill), 5, 5));
        // Each lot asks the reference price for its two stones. One of the three is gone at the
        // end, as the purse is then spent, while the pills stay at any price because the shop
        // sells them for gold.
        for (int i = 0; i < 3; i++) Assert.Equal(Result.Done, Market.List(seller, PlaceOf(seller, Stone), 2, two));
        game.Skip(TimeSpan.FromMinutes(10)).Wait(21);
        Assert.Equal([pill, Stone, Stone], Market.Own(seller).Select(listing => listing.Goods.Item));
    }

    [Fact]
    public void Gold_and_bound_diamonds_do_not_turn_into_diamonds_on_the_market()
    {
        const int stoneForGold = 3202, eggOffer = 6001;
        using var game = Playing.As(new(Level: 40, Gold: 4000, Diamonds: 500, With: player => player.Give(Realm.Money.BoundDiamonds(500))));
        var seller = game.OnRealm;
        var (stone, egg) = (game.Server.Row<ShopRow>(stoneForGold)!, game.Server.Row<ShopRow>(eggOffer)!);
        Assert.Equal(Result.Done, Purchases.Buy(seller, stone, 1));
        Assert.Equal(Market.NotForSale, Market.List(seller, PlaceOf(seller, stone.ItemId), 1, FairPrice(stone.ItemId)));

        Assert.Equal(Market.BoundPet, Market.ListPet(seller, Hatch(boundDiamonds: true), FairPrice(egg.ItemId)));
        Assert.Equal(Result.Done, Market.ListPet(seller, Hatch(boundDiamonds: false), FairPrice(egg.ItemId)));
        game.Skip(TimeSpan.FromMinutes(10)).Wait(21);
        Assert.Empty(Market.Own(seller));
        var proceeds = seller.Role.State<Mailbox>().Mails.Single(mail => mail.Title == "交易行售出").Attachments.Single();
        // If the pet brought the price of its egg or more, hatching and selling would be a source
        // of diamonds.
        Assert.InRange(proceeds.Count, 1, egg.Price - 1);

        uint FairPrice(uint item) => (uint)game.Server.Row<PriceRow>(item)!.Reference;

        // Takes the last pet in the list as the hatched one, so nothing else may add a pet in
        // between.
        ulong Hatch(bool boundDiamonds)
        {
            Assert.Equal(Result.Done, Purchases.Buy(seller, egg, 1, boundDiamonds));
            Realm.ItemUses.Use(seller, PlaceOf(seller, egg.ItemId), 1);
            var pet = seller.Pets.Pets[^1];
            // The market accepts only pets with a high score.
            Array.Fill(pet.Aptitudes, 3000);
            return pet.Id;
        }
    }

    [Fact]
    public void The_panel_never_lists_at_a_stale_or_an_overflowed_total()
    {
        using var game = Playing.As(new(Level: 40, Items: [(Stone, 99), (Boots, 1)]));
        var items = ConfigDataManager.GetInstance().getItemTemplate().getData();
        items[(int)Stone] = new() { id = Stone, itemType = eItemType.eExpend, Isbiaozhun = 1, icon = items[(int)Stone].icon };
        var view = Opened(game);

        // Choosing the stones after the boots must leave a total of 0, at which the deal button
        // only complains about the price.
        view.updateTradeDeal(ConSaleView.TradeDealType.groundingItem, PlaceOf(game.OnRealm, Boots));
        view.updateTradeDeal(ConSaleView.TradeDealType.groundingItem, PlaceOf(game.OnRealm, Stone));
        game.Check(game.TextOf("all/label") == "0").Tap("panel/tradeDeal").Read("价格有误");

        view.updateTradeDeal(ConSaleView.TradeDealType.groundingItem, PlaceOf(game.OnRealm, Stone));
        // 99 stones at 99999999 each make 9899999901, more than a uint holds. Wrapped around, that
        // would be 1310065309, which could pass for a real price, so nothing may be listed.
        view.UpdatePrice(ConSaleView.MAX);
        game.Tap("max").Read("9899999901").Tap("panel/tradeDeal").Wait(0.5f);
        Assert.Empty(Market.Own(game.OnRealm));
    }

    static ConSaleView Opened(Playing game)
    {
        game.Open(ConSaleManager.Window).Tap("Table2");
        return ConSaleView._consaleView!;
    }

    static ushort PlaceOf(Player player, uint item) => player.Role.Bag.Stacks.First(at => at.Value.Item == item).Key;

    /// <summary>
    /// Finds the realm's player through the role's name, so each name may join a game only once.
    /// </summary>
    static Player Join(Playing game, string name, int diamonds)
    {
        game.Join(new(Name: name, Level: 40, Diamonds: diamonds));
        return game.Server.Roles.PlayerOf(game.Server.Roles.Find(name)!.Id)!;
    }
}
