namespace Qinglan;

/// <summary>Only scripts use this mediator: the window registers none of its own, and the handler below does nothing.</summary>
sealed class ShenBingMediator(ShenBingView view, int id = MediatorName.SHENBING_MEDIATOR) : ViewMediator<ShenBingView>(view, id)
{
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_SHENJI_SHENBING] = _ => { } };
}
