/*
 * Routes the dialog's notifications: sure and cancel go to the dialog manager, while show passes
 * its string to the view.
 */
namespace Qinglan;

sealed class DialogMediator(DialogView view, int mediatorId) : ViewMediator<DialogView>(view, mediatorId)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_DIALOG_SURE] = _ => DialogManager.Instance.Sure(),
        [MsgConstant.MSG_DIALOG_CANCEL] = _ => DialogManager.Instance.Cancel(),
        [MsgConstant.MSG_DIALOG_SHOW] = message => View.Show((string)message!),
    };
}
