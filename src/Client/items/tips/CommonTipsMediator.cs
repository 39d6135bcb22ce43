/*
 * Handles two messages for the common tips: one closes the windows, the other shows TipsManager's
 * current item and does nothing without one.
 */
namespace Qinglan;

sealed class CommonTipsMediator(CommonTipsView view, int mediatorId) : ViewMediator<CommonTipsView>(view, mediatorId)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_CLOSE_UI] = _ => UIManager.Instance.closeAllUI(false, false),
        [MsgConstant.MSG_COMMON_TIPS_SHOWINFO] = _ =>
        {
            if (TipsManager.Instance.Iteminfo is { } item) View.ShowInfo(item.Item);
        },
    };
}
