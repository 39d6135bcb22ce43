/*
 * Connects notifications to the three exchange windows, with one mediator for each view. The
 * bodies arrive as plain objects, so a sender must pass exactly the type that the handler casts
 * to.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>
/// MSG_REFRESH_EXCHANGE_DATA sets the current currency again, which also puts the amount back to 1.
/// </summary>
sealed class CoinChangeMediator(CoinChangeView view) : ViewMediator<CoinChangeView>(view, MediatorName.CHANGE)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CHANG_EXCHANGE_STYLE] = paid => View.SetExchangeWay((eGoldType)paid!),
        [MSG_ASK_EXCHANGE_COIN] = _ => View.SendAskExchangeCoin(),
        [MSG_REFRESH_EXCHANGE_DATA] = _ => View.SetExchangeWay(CoinChangeManager.Instance.currentGoldType),
        [MSG_REFRESH_EXCHANGE_NUMBER] = digit => View.SetExchangeNumber((int)digit!),
        [MSG_COIN_NUMBER_BACK] = _ => View.NumberBack(),
    };
}

/// <summary>
/// MSG_REFRESH_YUANBAO_DATA carries a whole amount, or 1 if the body is no int. OfferCrystal sends
/// it rounded up: 25 missing at 10 per diamond gives 3.
/// </summary>
sealed class YuanBaoChangeMediator(YuanBaoChangeView view) : ViewMediator<YuanBaoChangeView>(view, MediatorName.CHANGE_YUANBAO)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_ASK_EXCHANGE_YUANBAO] = _ => View.SendAskExchangeYuanBao(),
        [MSG_REFRESH_YUANBAO_DATA] = amount => View.UpdateExchangeNumber(amount as int? ?? 1),
        [MSG_REFRESH_YUANBAO_NUMBER] = digit => View.SetExchangeNumber((int)digit!),
        [MSG_YUANBAO_NUMBER_BACK] = _ => View.NumberBack(),
    };
}

/// <summary>
/// The update replaces the whole amount, unlike the messages above that carry a single digit.
/// </summary>
sealed class ExchangeCurrencyMediator(ExchangeCurrencyView view)
    : ViewMediator<ExchangeCurrencyView>(view, MediatorName.EXCHANGE_CURRENCY_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_EXCHANGE_CURRENCY_UPDATE] = amount => View.UpdateInput((int)amount!),
        [MSG_EXCHANGE_INIT] = _ => View.DisplayPanel(),
    };
}
