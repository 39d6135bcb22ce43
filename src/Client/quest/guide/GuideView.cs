namespace Qinglan;

/// <summary>Holds the template of the pointer, and hands the triggers to the guide while the HUD exists.</summary>
sealed class GuideView : HelperView
{
    public const string PointerPath = "TopCamera/ui_guide/Point";

    public override ViewMediator Register() => new GuideMediator(this);
}

sealed class GuideMediator(GuideView view) : ViewMediator<GuideView>(view, MediatorName.GUIDE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_GUIDE_SEND_TRIGGER] = With<Trigger>(GuideManager.Instance.PushTrigger),
    };
}
