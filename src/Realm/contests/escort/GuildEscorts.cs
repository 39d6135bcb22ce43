/*
 * Takes a guild cart from the offer at the NPC to the payment. Offer, Refresh and Start all pass
 * through Refusal first; Refresh may raise the saved GuildGrade, and Start uses that grade for one
 * cart and sets it back to 1. From then on the timer in Escorts watches the cart and calls Deliver
 * once the player is near the goal.
 */
namespace Realm;

/// <summary>The cart that a member escorts for his guild once a day. It is handed in as soon as it arrives.</summary>
static class GuildEscorts
{
    const int TreasuryOfGrade = 500;

    static readonly Counter refreshes = Counter.Daily("escort.guildRefreshes");

    [Performs(ContestActions.OfferEscort)]
    public static Result Offer(Player player, uint first, uint second) => Refusal(player) ?? TellOffer(player);

    /// <summary>Refreshes the grade of the guild's next cart. The first few times a day are free.</summary>
    [Performs(ContestActions.RefreshEscort)]
    public static Result Refresh(Player player, uint first, uint second)
    {
        var state = player.Role.State<EscortState>();
        if (Refusal(player) is { } refusal) return refusal;
        if (state.GuildGrade == EscortRules.BestGrade) return Result.AtMaximum;
        // Crystals are charged only when no free refresh is left. A refused payment returns before
        // the count and the grade change.
        if (FreeRefreshes(player) == 0 && player.Pay(Money.Crystals(EscortRules.GuildRefreshPrice)) is { Refused: true } shortage) return shortage;
        player.Counters.Add(refreshes);
        state.GuildGrade = Row(player).Refreshed(state.GuildGrade);
        return TellOffer(player);
    }

    [Performs(ContestActions.StartEscort)]
    public static Result Start(Player player, uint first, uint second)
    {
        var state = player.Role.State<EscortState>();
        if (Refusal(player) is { } refusal) return refusal;
        // The price depends on the saved grade, so it is paid before that is reset; a refusal
        // keeps the grade.
        if (player.Pay(Row(player).PriceOf(state.GuildGrade)) is { Refused: true } shortage) return shortage;
        (int grade, state.GuildGrade) = (state.GuildGrade, 1);
        Escorts.Begin(player, CartKind.Guild, grade);
        player.Server.Guilds.Tell(player.Guild!, $"{player.Role.Name}押着帮派镖车出发了，请大家沿途照应。");
        player.Send(DayReport.Of(player));
        return WalkOn(player, 0, 0);
    }

    [Performs(ContestActions.WalkOn)]
    public static Result WalkOn(Player player, uint first, uint second)
    {
        if (player.Cart is not { } cart) return Escorts.HasNoCart;
        player.Send(ScriptMessages.Of(ScriptType.WalkEscort, (uint)Escorts.GoalOf(player, cart)));
        return Result.Answered;
    }

    public static void Deliver(Player player, Cart cart)
    {
        Escorts.Deliver(player, cart);
        // A player who has no guild by now keeps his pay, but no treasury grows. Otherwise a cart
        // of grade 3 adds 3 * 500 = 1500.
        if (player.Guild is not { } guild) return;
        player.Server.Guilds.ChangeTreasury(guild, cart.Grade * TreasuryOfGrade);
        player.Server.Guilds.Log(guild, GuildEvent.Escorted, player.Role.Name);
    }

    /// <summary>
    /// Call this only after Refusal has returned null, which proves that the row exists.
    /// </summary>
    static ConvoyRow Row(Player player) => ConvoyRow.For(player, CartKind.Guild)!;
    static Result? Refusal(Player player) => player.Guild is null ? Escorts.NeedsGuild : Escorts.Refusal(player, CartKind.Guild);
    /// <summary>
    /// Paid refreshes are counted too, so the difference can fall below 0: 3 free and 5 made give
    /// -2, hence 0.
    /// </summary>
    static int FreeRefreshes(Player player) => Math.Max(Row(player).FreeRefreshes - player.Counters[refreshes], 0);

    static Result TellOffer(Player player)
    {
        player.Send(ScriptMessages.EndTalk());
        player.Send(ScriptMessages.Of(ScriptType.OfferEscort, (uint)player.Role.State<EscortState>().GuildGrade, (uint)FreeRefreshes(player)));
        return Result.Answered;
    }
}
