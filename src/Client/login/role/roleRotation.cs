namespace Qinglan;

/// <summary>The free space around the hero: dragging turns it, and a click on another one chooses that.</summary>
sealed class roleRotation : Component
{
    const float DegreesPerPixel = 0.5f;

    public override void OnDrag(Vector2 delta) => RoleStage.Instance?.Chosen?.TurnBy(-delta.X * DegreesPerPixel);

    public override void OnClick()
    {
        if (RoleStage.Instance?.HeroAt(Input.Pointer) is { } look) Gate.instance.sendNotification(MsgConstant.MSG_CREATEROLE_SELECT_CAREER, look);
    }
}
