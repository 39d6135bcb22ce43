/*
 * Looks up the rate by its ID, then takes the payment and gives the gain in one exchange.
 */
namespace Realm;

/// <summary>Turns diamonds into crystal or gold, and crystal into gold.</summary>
static class CurrencyExchange
{
    [Performs(ShopActions.ExchangeCurrency)]
    public static Result Exchange(Player player, uint rateId, uint amount)
    {
        if (ExchangeRate.Of(rateId) is not { } rate || amount is 0 or > ExchangeRate.Most) return Result.Invalid;
        var outcome = player.Exchange([Money.Of(rate.Paid, amount)], [Money.Of(rate.Gained, amount * rate.PerUnit)]);
        // A refusal goes back unchanged, so the confirmation follows only a completed exchange.
        if (outcome.Refused) return outcome;
        player.Send(ScriptMessages.CurrencyExchanged());
        return Result.Answered;
    }
}
