/*
 * Gives a player experience for bowing once a day near the statue, and for up to three bought
 * offerings a day. Bow and the offering methods pass the same checks in Refusal, then trade goods
 * and send the client fresh numbers. The streak of days lives in WorshipState and is compared with
 * the server's date at each reading, so nothing has to reset it when a day is missed. Offerings
 * have a daily counter of their own and leave the streak alone.
 */
namespace Realm;

[Saved("worship")]
sealed class WorshipState
{
    public DateOnly Last { get; set; }
    /// <summary>On how many days in a row the player has worshipped, up to the last time.</summary>
    public int Days { get; set; }
}

/// <summary>Bowing to the castellan's statue once a day, and offerings that can be bought besides.</summary>
static class Worship
{
    const int Activity = 11, OfferingsOfDay = 3;

    static readonly Counter offerings = Counter.Daily("worship.offerings");
    /// <summary>The offerings that can be bought. Each brings the given percentage of the experience of a worship.</summary>
    static readonly (Goods Price, int Percent)[] offers = [(Money.Gold(5000), 10), (Money.Diamonds(1), 25), (Money.Crystals(20), 25)];

    public static FrameWriter Write(Player player, FrameWriter w) => w.U16((ushort)DaysInRow(player)).Bool(HasWorshipped(player));

    [ReportsDay]
    public static void Report(Player player, DayReport report) => report.CityWarWorships = (byte)(HasWorshipped(player) ? 1 : 0);

    [OnNewDay]
    public static void TellDays(Player player) => player.Send(Write(player, new FrameWriter(eG2CType.G2C_GSNotifyWarShipInfo)));

    /// <summary>
    /// The paid form gives experience regardless of the streak, plus prestige, but it extends the
    /// streak just as the free form does.
    /// </summary>
    [Answers(eC2GType.C2G_GCWorshipCityOwner)]
    public static Result Bow(Player player, ref FrameReader r)
    {
        bool paid = r.Bool();
        if (Refusal(player) is { } refusal) return refusal;
        if (HasWorshipped(player)) return Result.LimitReached;
        // Today's worship is ruled out above, so this counts on from yesterday: with 4 days up to
        // yesterday it is 5, and after a missed day it is 1.
        int day = DaysInRow(player) + 1;
        var outcome = paid
            ? player.Exchange([Money.Crystals(WorshipRules.Price)],
                [Money.Experience(WorshipRules.PaidExperience(player.Level)), Money.Of(eGoldType.prestige, WorshipRules.Prestige)])
            : player.Give(Money.Experience(WorshipRules.BoostedExperience(player.Level, day)));
        if (outcome.Refused) return outcome;
        // Written only once the exchange has gone through, so that a refused payment uses up
        // neither the day nor the streak.
        var state = player.Role.State<WorshipState>();
        (state.Last, state.Days) = (player.Server.Today, day);
        player.Finish(Deed.Activity, Activity);
        TellDays(player);
        TellOffers(player, 0, 0);
        return Result.Answered;
    }

    /// <summary>
    /// The text lists the counts of all prices first and then all experience amounts, both in the
    /// order of the offers.
    /// </summary>
    [Performs(GuildActions.AskWorship)]
    public static Result TellOffers(Player player, uint first, uint second)
    {
        var numbers = offers.Select(offer => offer.Price.Count).Concat(offers.Select(offer => ExperienceFor(player, offer.Percent)));
        player.Send(ScriptMessages.Of(ScriptType.TellOfferings, (uint)player.Counters[offerings], OfferingsOfDay, string.Join(',', numbers)));
        return Result.Answered;
    }

    [Performs(GuildActions.WorshipForGold)]
    public static Result OfferGold(Player player, uint first, uint second) => Offer(player, 0);

    [Performs(GuildActions.WorshipForDiamonds)]
    public static Result OfferDiamonds(Player player, uint first, uint second) => Offer(player, 1);

    [Performs(GuildActions.WorshipForCrystals)]
    public static Result OfferCrystals(Player player, uint first, uint second) => Offer(player, 2);

    /// <summary>
    /// The index follows the order of the offers, so reordering them changes what the three callers
    /// sell. All three kinds draw on one daily limit.
    /// </summary>
    static Result Offer(Player player, int which)
    {
        var (price, percent) = offers[which];
        if (Refusal(player) is { } refusal) return refusal;
        if (player.Counters[offerings] >= OfferingsOfDay) return Result.LimitReached;
        var outcome = player.Claim(offerings, [Money.Experience(ExperienceFor(player, percent))], OfferingsOfDay, [price]);
        return outcome.Refused ? outcome : TellOffers(player, 0, 0);
    }

    static Result? Refusal(Player player) => player.Level < WorshipRules.LeastLevel ? Result.LevelTooLow
        : !player.IsNearNpc(WorshipRules.Statue) ? Result.TooFar
        : player.Server.Cities.Castellan is null ? WarRefusal.NoCastellan
        : null;

    /// <summary>
    /// Multiplies before dividing, as percent / 100 alone would be 0 in whole numbers. A base of
    /// 1234 at 25 percent gives 308.
    /// </summary>
    static int ExperienceFor(Player player, int percent) => WorshipRules.Experience(player.Level) * percent / 100;
    static bool HasWorshipped(Player player) => player.Role.State<WorshipState>().Last == player.Server.Today;

    /// <summary>
    /// Yesterday still counts, so the streak shows as alive until today has passed without a
    /// worship.
    /// </summary>
    static int DaysInRow(Player player) =>
        player.Role.State<WorshipState>() is var state && state.Last >= player.Server.Today.AddDays(-1) ? state.Days : 0;
}
