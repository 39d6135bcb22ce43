namespace Realm;

/// <summary>The player's last search on the market, and the page of its results that he is looking at.</summary>
sealed class MarketSearch
{
    public Func<Item, bool> Fits { get; set; } = _ => false;
    public int Page { get; set; }
}

static class MarketRequests
{
    [OnEnter]
    public static void Tell(Player player)
    {
        if (player.Resident is null) player.Send(MarketMessages.Own(player));
    }

    /// <summary>Tells the seller when sales of his have ended: one notice for all that have ended since the last one. At the log-in this comes after
    /// the residents' purchases, as goods that they buy then have not ended unsold.</summary>
    [OnEnter(Order = 1)]
    public static void WatchEnds(Player seller)
    {
        const double lookSeconds = 20;
        if (seller.Resident is not null) return;
        uint told = 0;
        TellEnded();
        seller.Every(lookSeconds, TellEnded);

        void TellEnded()
        {
            uint now = seller.Server.UnixTime;
            if (Market.Own(seller).Exists(listing => listing.Ends >= told && listing.Ends < now))
                seller.Send(ScriptMessages.Notice("交易行有物品寄售到期，可取回或重新上架"));
            told = now;
        }
    }

    [Answers(eC2GType.C2G_SaleItemListSelfReq)]
    public static Result ListOwn(Player player, ref FrameReader r)
    {
        Tell(player);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_ConSaleItemGrounding)]
    public static Result List(Player player, ref FrameReader r) =>
        Answer(player, eG2CType.G2C_NotifyConSaleItemGroundingResult, Market.List(player, r.U16(), r.U16(), r.U32()));

    [Answers(eC2GType.C2G_DownItemUpdate)]
    public static Result Relist(Player player, ref FrameReader r) =>
        Answer(player, eG2CType.G2C_NotifyConSaleItemUpdateResult, Market.Relist(player, r.U64(), r.U32()));

    [Answers(eC2GType.C2G_ItemtakeDown)]
    public static Result TakeBack(Player player, ref FrameReader r) =>
        Answer(player, eG2CType.G2C_NotifyConSaleItemtakeDownResult, Market.TakeBack(player, r.U64()));

    /// <summary>Buys a listing and sends the player's page of results again, as the client does not ask for it although the listing is
    /// gone.</summary>
    [Answers(eC2GType.C2G_DownItemBuy, Skips = 4)]
    public static Result Buy(Player player, ref FrameReader r)
    {
        var result = Market.Buy(player, r.U64());
        if (result is Result.Done or Market.Gone) SendPage(player, player.Transient<MarketSearch>().Page);
        if (result == Result.Done) player.Send(ScriptMessages.Notice("购买成功"));
        return Answer(player, eG2CType.G2C_NotifyConSaleItemListBuyResult, result);
    }

    [Answers(eC2GType.GC_AskConSalePetGrounding)]
    public static Result ListPet(Player player, ref FrameReader r) =>
        Answer(player, eG2CType.G2C_NotifyConSaleItemGroundingResult, Market.ListPet(player, r.U64(), r.U32()));

    [Answers(eC2GType.GC_AskConSalePetMsg)]
    public static Result ShowPet(Player player, ref FrameReader r)
    {
        ulong id = r.U64();
        if (Market.Own(player).Concat(Market.OnSale(player.Server)).FirstOrDefault(listing => listing.Id == id)?.Pet is not { } pet)
            return Market.Gone;
        player.Send(PetMessages.Record(new(eG2CType.GS_GCNotifyConSalePetGroundingResult), player.Server, pet));
        return Result.Answered;
    }

    /// <summary>Searches the market. If the request names items, only they are looked for. Otherwise, if it names a category, the answer only tells
    /// how many listings the category has. If it names neither, its filters are applied.</summary>
    [Answers(eC2GType.C2G_SaleItemListFindReq)]
    public static Result Search(Player player, ref FrameReader r)
    {
        bool anyDetail = r.U8() == 1;
        uint category = r.U32();
        var type = (eItemType)r.U32();
        ushort detail = r.U16();
        var (least, most) = (r.U16(), r.U16());
        r.Skip(6 /* quality and career, which no window sets */);
        uint part = r.U32();
        HashSet<uint> items = [.. r.List(r.U16(), (ref r) => r.U32())];
        if (items.Count == 0 && category != 0) return Count(player, category);
        player.Transient<MarketSearch>().Fits = item => item.Level >= least && item.Level <= most && (items.Count > 0
            ? items.Contains(item.Id)
            : (type == 0 || item.Type == type) && (anyDetail || item.DetailedType == detail) && (part == 0 || item.DetailedType == part));
        player.Server.Service<ResidentStock>().RestockIfDue();
        return SendPage(player, 1);
    }

    [Answers(eC2GType.C2G_SaleItemListGetPageReq)]
    public static Result TurnPage(Player player, ref FrameReader r)
    {
        player.Server.Service<ResidentStock>().RestockIfDue();
        return SendPage(player, r.U16());
    }

    static Result Count(Player player, uint id)
    {
        if (player.Server.Row<CategoryRow>(id) is not { } category) return Result.Invalid;
        player.Server.Service<ResidentStock>().RestockIfDue();
        var items = Market.OnSale(player.Server).Select(listing => Item.Of(player.Server, listing.Goods.Item)).OfType<Item>();
        player.Send(MarketMessages.Counts(category.Id, [.. items.Where(item => item.Type == category.Type).CountBy(item => item.DetailedType)]));
        return Result.Answered;
    }

    /// <summary>Sends a page of the search's results. Goods that the player can use come first, beginning with those of his own level. Among equal
    /// items the cheapest comes first.</summary>
    static Result SendPage(Player player, int page)
    {
        var search = player.Transient<MarketSearch>();
        search.Page = page;
        var found =
            from listing in Market.OnSale(player.Server)
            let item = Item.Of(player.Server, listing.Goods.Item)
            where item is not null && search.Fits(item)
            orderby item.Level > player.Level, Math.Abs(item.Level - (int)player.Level), item.Id, (double)listing.Price / listing.Goods.Count
            select listing;
        player.Send(MarketMessages.Page([.. found], page));
        return Result.Answered;
    }

    /// <summary>Answers with the market's own message. The client has a text in it only for a few results, so any other result is also sent the usual
    /// way.</summary>
    static Result Answer(Player player, eG2CType message, Result result)
    {
        player.Send(new FrameWriter(message).I32((int)result));
        return result is Result.Done or Result.BagFull || (int)result is >= MarketRules.WrongPrice and <= MarketRules.OwnListing
            ? Result.Answered
            : result;
    }
}
