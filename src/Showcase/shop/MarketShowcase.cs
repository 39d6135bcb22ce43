/*
 * Buys and sells on the market as a player does, with taps in its window, and compares the outcome
 * with the server's bag, mailbox, ledger and listings. Sales take time: the chapters skip the
 * server's clock forward so that residents buy or listings expire, and restart to prove that the
 * result was saved. Button, Cell, PetWhere and OwnListing turn the client's current lists into the
 * names of the nodes to tap, so they must be evaluated when those lists are loaded.
 */
using Qinglan;
using static Rules.eGoldType;

namespace Showcase;

/// <summary>Samples and chapters of the market, where players buy from the residents and sell to them and to other players.</summary>
static class MarketShowcase
{
    const uint Stone = 5000202, Boots = 10510130, CheapTurtle = 6200006;

    static ConSaleManager Market => ConSaleManager.Instance;

    [Sample(ConSaleManager.Window)]
    static void Window(Playing game) => game.Enter(new(Level: 40, Items: [(Stone, 5), (Boots, 1)])).Tap("allFunction/trade");

    [Chapter]
    static void BuyingOnTheMarket(Playing game)
    {
        game.Enter(new(Level: 40, Diamonds: 200)).Open(ConSaleManager.Window).Picture("sees what equipment is on offer");
        game.Tap("child_5").Await(() => Market.TotalPage > 2);
        // A row is chosen and then the page is turned, which drops the choice: buying must ask for
        // an item.
        game.Tap(Button(Market.TradeList[0])).Tap("add").Read($"2/{Market.TotalPage}").Tap("itemBuy").Read("请选择要购买的商品").Wait(1);
        // Dragging the list beyond its end loads the next page, and dragging it the other way,
        // below, goes back one.
        game.Drag(Playing.Find("results/Grid/4")!, new(0, 150)).Read($"3/{Market.TotalPage}").Wait(1);
        while (Market.CurPage < Market.TotalPage) game.Tap("add");
        game.Drag(Playing.Find("results/Grid/0")!, new(0, -150)).Await(() => Market.CurPage == Market.TotalPage - 1).Wait(1);
        game.Tap("lvlSprite").Picture("filters by level").TapText("40级").Await(() => Market.TradeList.TrueForAll(row => row.Item.usedLevel == 40));
        // Kept before the purchase, because its price and item are needed for the checks when it
        // is no longer on offer.
        var weapon = Market.TradeList[0];
        game.Tap("results/Grid/0/child_0").Picture("reads about a weapon").Press(Key.Escape);
        game.Tap(Button(weapon)).Tap("itemBuy").Picture("is asked before he pays").Tap("tradeSure/Sure").Read("购买成功").Gone(Button(weapon));
        game.Check(game.OnRealm.Role.Owns(zuanshi) == 200 - weapon.SalesMoney && game.OnRealm.Role.Owns(weapon.ItemID) == 1);
        game.Check(game.OnRealm.Role.State<Realm.DiamondLedger>().Total.Spent == weapon.SalesMoney);

        // The market refuses searches that follow each other too quickly, as is shown further
        // down, so the chapter pauses between them.
        game.Wait(1).TapText("全部装备").Wait(1.1f).Tap("lvlSprite").TapText("腰带");
        game.Await(() => Market.TradeList.TrueForAll(row => row.Item.DetailedType == 7)).Wait(1);
        // Takes all the diamonds that are left, so that the next purchase must fail for want of
        // money.
        game.OnRealm.Pay(Realm.Money.Diamonds(game.OnRealm.Role.Owns(zuanshi)));
        game.Wait(0.2f).Tap(Button(Market.TradeList[^1])).Tap("itemBuy").Tap("tradeSure/Sure").Read("灵玉不足");

        game.TapText("材料").Tap("trade/select").Read("搜索太频繁").Wait(1);
        // The name carries colour codes, which have to go before it can be typed as a search.
        string name = ColorConst.GetClearColorString(Market.TradeList[^1].Item.name);
        game.Type("trade/name", name).Tap("trade/select").Await(() => Market.TradeList.TrueForAll(row => row.Item.name.Contains(name)));
        game.Picture("searches by name").Tap("results/Grid/0/child_0").See("ui_tips");
        // A search without a result must name what was sought and show page 0 of 0.
        game.Press(Key.Escape).Wait(1).Type("trade/name", "玄铁重甲").Tap("trade/select").Read("这一类中没有名为“玄铁重甲”的物品").Read("0/0");
        game.Tap("main_0_1").Read("在售");
        game.CloseWindows().Tap("package").Tap("equipList/5/equipIcon").Read("卸下");
    }

    [Chapter]
    static void SellingOnTheMarket(Playing game)
    {
        game.Enter(new(Level: 40, Items: [(Stone, 5), (Boots, 1), (CheapTurtle, 1)])).Tap("package");
        game.TapItem(Boots).See("ui_tips_contrast");
        game.CloseWindows().Open(ConSaleManager.Window).Tap("Table2");
        // Even at a price as low as 2, one step must raise it by a whole diamond, to 3.
        game.Tap(Cell(CheapTurtle)).Check(game.TextOf("single/label") == "2").Tap("price_right").Check(game.TextOf("single/label") == "3");
        game.Picture("asks one more for a cheap turtle").Tap("panel/cancle");
        game.Tap(Cell(Stone)).Tap("NUM/field").Press(Key.D2).Press(Key.Enter).Gone("single/field");
        // The first Enter ended the typing of the number, and this one puts the stones on sale.
        game.Picture("lists two stones at their reference price").Press(Key.Enter).Read("1/8");
        // The stones are the only listing so far, so the first row holds their price.
        uint fair = Market.SelfSaleList[0].SalesMoney;
        game.Tap(Cell(Boots)).Picture("reads about his boots").Check(game.See("ui_tips/equiptips").LocalPosition.X < 0).Press(Key.Escape);
        // Deleting the last digit cuts the price to about a tenth, as from 120 to 12, which is
        // below what the market allows.
        game.Tap("single/field").Press(Key.Backspace).Press(Key.Enter).Read("价格过低");
        game.Tap("single/field").Press(Key.D0).Press(Key.D0).Press(Key.Enter).Tap("panel/tradeDeal").Read("2/8").Picture("asks much for his boots");
        game.Tap(OwnListing).Gone("NUM/max").Picture("could take something back").Tap("panel/cancle");

        // The residents have bought the stones in this time, but not the dear boots, so one
        // listing of two is left.
        game.Restart().Skip(TimeSpan.FromMinutes(10)).Wait(21).Open(ConSaleManager.Window).Tap("Table2").Read("1/8");
        // Single also checks that there is just one such mail with just one attachment.
        var proceeds = game.OnRealm.Role.State<Realm.Mailbox>().Mails.Single(mail => mail.Title == "交易行售出").Attachments.Single();
        // He gets the price less the market's fee, and 3 of his 5 stones remain.
        game.Check(proceeds == Realm.Money.Diamonds(fair - MarketRules.Fee(fair)) && game.OnRealm.Role.Owns(Stone) == 3);

        game.Press(Key.Escape).Skip(TimeSpan.FromHours(25)).Read("寄售到期").Picture("is told that nobody wanted the boots", 0);
        game.Relogin().Read("寄售到期").Picture("is told when he comes", 0).Open(ConSaleManager.Window);
        game.Tap("Table2").Tap(OwnListing).Picture("finds the boots expired").TapText("重新上架").Gone("own/dateOut");
        // Listed again, the boots expire a second time after another 25 hours, and now he takes
        // them back.
        game.Skip(TimeSpan.FromHours(25)).Tap("Table2").Tap(OwnListing).TapText("取回").Read("下架成功").Read("0/8");
        game.Restart().Check(game.OnRealm.Role.Owns(Boots) == 1 && Realm.Market.Own(game.OnRealm).Count == 0);
    }

    /// <summary>The residents buy a single fur from the player, but not a heap of 500: otherwise hunting all day would make him rich.</summary>
    [Chapter]
    static void SellingAHeap(Playing game)
    {
        const uint fur = 6100001;
        const int count = 500;
        // One fur more than the heap, so that a lot of 1 and a lot of 500 can both come from the
        // same stack.
        var player = game.Enter(new(Level: 40, Items: [(fur, count + 1)])).OnRealm;
        ushort place = player.Role.Bag.Stacks.First(stack => stack.Value.Item == fur).Key;
        // The price equals the size of the lot, one diamond for each fur, so only the amount sets
        // the two listings apart.
        foreach (int lot in (int[])[1, count]) game.Check(Realm.Market.List(player, place, lot, (uint)lot) == Realm.Result.Done);
        game.Skip(TimeSpan.FromMinutes(10)).Wait(21).Check(Realm.Market.Own(player).Single().Goods.Count == count);
        // The single fur brought its whole price of 1, so nothing was taken off as a fee.
        game.Check(player.Role.State<Realm.Mailbox>().Mails.Single(mail => mail.Title == "交易行售出").Attachments.Single() == Realm.Money.Diamonds(1));
    }

    [Sample(ConsalePetView.Window)]
    static void Pet(Playing game) =>
        game.Enter(new(Level: 40, With: AddRarePets)).Open(ConSaleManager.Window).Tap("Table2").Tap("petBtn")
            .Tap(PetWhere(one => one.IsRare));

    [Chapter]
    static void TradingPets(Playing game)
    {
        game.Enter(new(Level: 40, Diamonds: 900, With: AddRarePets)).Open(ConSaleManager.Window).Tap("Table2").Tap("petBtn");
        // Counted before the sale. The pet taken back restores this number, and the one bought
        // later makes it one more.
        int pets = PetsOf(game).Pets.Count;
        game.Tap(PetWhere(one => one.BOutFight)).Read("出战中的宠物").Tap(PetWhere(one => one.Id == PreparedPets.Tiger)).Read("这只宠物无法寄售");
        game.Picture("looks through his pets").Tap(PetWhere(one => one.IsRare));
        game.Tap("price/field").Press(Key.D0).Press(Key.Enter).Picture("asks much for a pet");
        // The id is kept because the pet leaves PetState when it is listed, and must be found
        // there under the same id when it is taken back.
        ulong id = Market.CurSelectSalePet!.InstanceId;
        game.Wait(0.5f).Press(Key.Enter).Picture("is asked before it goes").Tap("confirm/sure").Gone(ConsalePetView.Window).Read("1/8");
        game.Check(PetsOf(game).Find(id) is null).Restart().Open(ConSaleManager.Window).Tap("Table2").Read("1/8");
        game.Tap(OwnListing).Read("下架").Tap("price/action").Read("0/8").Check(PetsOf(game).Find(id) is not null);

        game.Tap("Table1").Wait(1).Tap("main_5_6").Tap("results/Grid/0/child_0").See("ui_pettrade/basedata");
        string name = ListingRow.NameOf(Market.TradeList[0]);
        // The pattern also demands at least one row, as the check of the names below would pass on
        // an empty list.
        game.Press(Key.Escape).Wait(1).Type("trade/name", name).Tap("trade/select").Await(() => Market is { TotalPage: 1, TradeList: [_, ..] });
        game.Check(Market.TradeList.TrueForAll(pet => ListingRow.NameOf(pet) == name));
        game.Tap(Button(Market.TradeList[0])).Picture("chooses a resident's pet").Tap("itemBuy").Tap("tradeSure/Sure");
        // The client's list is awaited first, and after the restart the server's count shows that
        // the pet was saved.
        game.Await(() => PetManager.Instance.DictionaryPetData.Count == pets + 1).Restart().Check(PetsOf(game).Pets.Count == pets + 1);
    }

    static Realm.PetState PetsOf(Playing game) => game.OnRealm.Role.State<Realm.PetState>();

    /// <summary>
    /// Passed as With, so the pets are there when the player enters. The two mutants can be sold,
    /// and the tiger serves for the refusal.
    /// </summary>
    static void AddRarePets(Realm.Player player)
    {
        foreach (uint kind in (uint[])[PreparedPets.Panda, PreparedPets.Crane]) PreparedPets.AddMutant(player, kind);
        PreparedPets.Add(player, PreparedPets.Tiger);
    }

    /// <summary>
    /// The rows stand in the order of the client's pet list. If no pet matches, the index is -1 and
    /// the path leads to no row.
    /// </summary>
    static string PetWhere(Predicate<PetDataVo> wanted) => $"pets/Grid/{PetManager.Instance.DictionaryPetData.FindIndex(wanted)}/itemPet";

    /// <summary>
    /// Names the first of his own listings at the time of the call, so he must have at least one.
    /// </summary>
    static string OwnListing => $"saleItem_{Market.SelfSaleList[0].ConSaleItemID}";

    /// <summary>
    /// The name ends in the row's index: the third row ends in "_2". The listing must therefore be
    /// on the page that is loaded now.
    /// </summary>
    public static string Button(ConSaleVo listing) => $"tradeItem_0_{listing.ConSaleItemID}_{Market.TradeList.IndexOf(listing)}";

    public static string Cell(uint item)
    {
        // Places are counted among the stacks that can be listed, not among the whole bag, so the
        // same condition is applied before the index is taken. An item that is not among them
        // gives -1 and throws below.
        var listable = BagManager.Instance.GetItemByBindNum(0).FindAll(Market.ConSaleConditon);
        int place = listable.FindIndex(stack => stack.Id == item);
        return $"item_{listable[place].InstanceId}_{place}";
    }
}
