namespace Qinglan;

/// <summary>For scripts: the window itself registers no mediator, and this one does nothing until a script gives it a meaning.</summary>
sealed class ShenBingMediator(ShenBingView view, int id = MediatorName.SHENBING_MEDIATOR) : ViewMediator<ShenBingView>(view, id)
{
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_SHENJI_SHENBING] = _ => { } };
}
