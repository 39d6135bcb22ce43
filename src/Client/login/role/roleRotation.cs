namespace Qinglan;

/// <summary>The free space around the chosen hero. Dragging there turns the hero. While the player creates a role, a click on another hero chooses
/// that one.</summary>
sealed class roleRotation : Component
{
    const float DegreesPerPixel = 0.5f;

    public override void OnDrag(Vector2 delta) => RoleStage.Instance?.Chosen?.TurnBy(-delta.X * DegreesPerPixel);

    public override void OnClick()
    {
        if (RoleStage.Instance?.HeroAt(Input.PressedAt) is { } hero) Gate.instance.sendNotification(MsgConstant.MSG_CREATEROLE_SELECT_CAREER, hero);
    }
}
