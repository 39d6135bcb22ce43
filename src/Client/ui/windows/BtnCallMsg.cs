namespace Qinglan;

/// <summary>Closes the window that tells how to use the loudspeaker.</summary>
sealed class BtnCallMsg : Component
{
    const string CLOSE = "close";

    public override void OnClick()
    {
        if (Node.Name != CLOSE) return;
        Gate.instance.sendNotification(MsgConstant.MSG_CALL_HIDDEN_NEWS);
        UIManager.Instance.closeWindow("ui_call");
    }
}

/// <summary>Gets a notification when the window that tells how to use the loudspeaker opens or closes. Only Lua scripts may register it, and say what
/// it does then.</summary>
sealed class CallMediator(object view, int mediatorId) : ViewMediator(mediatorId, view)
{
    public override List<int> listReferNotification() => [MsgConstant.MSG_CALL_DISPLAY_NEWS, MsgConstant.MSG_CALL_HIDDEN_NEWS];
}
