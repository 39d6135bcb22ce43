using static Rules.eGoldType;

namespace Realm;

/// <summary>A currency that the bag lists, with the action of its button.</summary>
/// <param name="Page">Of the exchange shop, on which it is spent; 0 for none.</param>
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

/// <summary>Tells the balances of tokens, and sells for them.</summary>
static class TokenShop
{
    /// <summary>The client checks an exchange only against balances that it was told as tokens, so the points are among them.</summary>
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
        // The role's window reads it there.
        player.Send(PurseMessages.Amounts(player));
    }

    [TellsCurrency(salary)]
    public static void TellSalary(Player player) => player.Send(Balances(player.Role, salary));

    public static TokenRow? TokenOf(Server server, uint action) => server.Rows<TokenRow>().FirstOrDefault(token => token.Action == action);

    /// <summary>At the token's page. The client finds a page by its place in the list, so all are named.</summary>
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
