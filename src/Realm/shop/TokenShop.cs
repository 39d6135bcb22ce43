using static Rules.eGoldType;

namespace Realm;

/// <summary>A token: a currency that is listed in the bag, where a button starts its action.</summary>
/// <param name="Page">The page of the exchange shop on which the token is spent; 0 for none.</param>
[Table("daibi")]
sealed record TokenRow(string Name, [Column("type")] eGoldType Currency, uint Action, int Page = 0);

/// <param name="Daily">How many a role may take in a day; 0 for any number.</param>
[Table("duihuanshangdian")]
sealed record TokenOffer(
    int Id,
    [Column("Sort")] int Page,
    [Column("cost")] eGoldType Currency,
    uint ItemId,
    [Column("ResourceNum")] int Price,
    [Column("GetItemBind")] int Binds = 0,
    [Column("Parameter1")] int Daily = 0)
{
    public Counter Taken => Counter.Daily("exchange").For(Id);
    public Goods Goods => new(ItemId) { Bound = Binds == 1 };
}

/// <summary>Tells players how many tokens they have, and sells goods for tokens.</summary>
static class TokenShop
{
    /// <summary>The currencies whose balances are sent as tokens. The client checks an exchange only against balances that it was sent in this way,
    /// so the various points are among them.</summary>
    static readonly eGoldType[] tokens = [uELO, BangPaiGongXian, spiritDust, prestige, salary];

    [OnEnter]
    public static void TellAll(Player player) => player.Send(Balances(player.Role, tokens));

    [OnEnter, OnNewDay]
    public static void TellCounts(Player player) => player.Send(Counts(player));

    public static void TellContribution(Player player) => player.Send(Balances(player.Role, BangPaiGongXian));

    [TellsCurrency(spiritDust)]
    public static void TellDust(Player player) => player.Send(Balances(player.Role, spiritDust));

    [TellsCurrency(prestige)]
    public static void TellPrestige(Player player)
    {
        player.Send(Balances(player.Role, prestige));
        // The window with the player's role reads the prestige from this message.
        player.Send(PurseMessages.Amounts(player));
    }

    [TellsCurrency(salary)]
    public static void TellSalary(Player player) => player.Send(Balances(player.Role, salary));

    public static TokenRow? TokenOf(Server server, uint action) => server.Rows<TokenRow>().FirstOrDefault(token => token.Action == action);

    /// <summary>Opens the exchange shop at the page of this token. All pages are named, as the client finds a page by its position in this
    /// list.</summary>
    public static Result Open(Player player, TokenRow token)
    {
        var pages = player.Server.Rows<TokenRow>().Where(row => row.Page > 0).OrderBy(row => row.Page);
        string list = string.Join('|', pages.Select(row => $"{row.Page - 1},{row.Name}"));
        TellAll(player);
        player.Send(ScriptMessages.Of(ScriptType.OpenTokenShop, (uint)token.Page - 1, (uint)token.Currency, list));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCRequesCashpShop)]
    public static Result Exchange(Player player, ref FrameReader r)
    {
        var (offer, item, count) = (player.Server.Row<TokenOffer>(r.I32()), r.U32(), r.I32());
        if (offer is not { Page: > 0 } || offer.ItemId != item || count is < 1 or > ShopRules.MostAtOnce) return Result.Invalid;
        if (offer.Daily > 0 && player.Counters[offer.Taken] + count > offer.Daily) return Purchases.SoldOut;
        if (Ownership.WhyUseless(player.Server, player.Role, item) is not Result.Done and var useless) return useless;
        var outcome = player.Exchange([Money.Of(offer.Currency, offer.Price).Times(count)], [offer.Goods.Times(count)]);
        if (outcome.Refused) return outcome;
        if (offer.Daily > 0) player.Counters.Add(offer.Taken, count);
        if (offer.Currency == uELO) TellAll(player);
        TellCounts(player);
        player.Finish(Deed.Purchase, (int)item);
        return Result.Answered;
    }

    static FrameWriter Balances(Role role, params eGoldType[] types) =>
        new FrameWriter(eG2CType.s2c_467).U8((byte)types.Length).All(types, (w, type) => w.U8((byte)type).I32(role.Purse[type]));

    static FrameWriter Counts(Player player)
    {
        const byte withCounts = 2;
        var limited = player.Server.Rows<TokenOffer>().Where(offer => offer is { Daily: > 0, Page: > 0 }).Take(byte.MaxValue).ToList();
        return new FrameWriter(eG2CType.G2C_GSNotifyCashpShopChange).U8(withCounts).U8((byte)limited.Count)
            .All(limited, (w, offer) => w.I32(offer.Id).Zeros(2).U8((byte)player.Counters[offer.Taken]));
    }
}
