/*
 * Routes the prompt's messages: those that only redraw go to FeebView, while those that close,
 * buy, set the count or open another window go to FeebManager.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class FeebMediator(FeebView view) : ViewMediator<FeebView>(view, MediatorName.FEEB_MEDIATOR)
{
    /// <summary>
    /// Payloads are unboxed by direct cast, so a sender must pass exactly a FeedBack, Table or int.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_FEEB_DISPLAY_TABLE] = panel => View.Display((FeedBack)panel!),
        [MSG_FEEB_CLOSE] = _ => FeebManager.Instance.CloseWindow(),
        [MSG_FEEB_SHOW_SUM_PRICE] = _ => View.QuickBuyCount(),
        [MSG_FEEB_SET_COUNT] = count => FeebManager.Instance.SetBuyCount((int)count!),
        [MSG_FEEB_SHOW_TABLE] = tab => View.DisplayTable((Table)tab!),
        [MSG_FEEB_BUY_ITEM] = _ => FeebManager.Instance.SendBuyItem(),
        [MSG_FEEB_GO_SHOP] = _ => { },
        [MSG_FEEB_FAST_OPEN] = row => FeebManager.Instance.FastOpen((int)row!),
    };
}
