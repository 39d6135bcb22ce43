namespace Qinglan;

/// <summary>Lets the player turn a model by dragging it.</summary>
sealed partial class rolRotation : Component
{
    const float DegreesPerPixel = 0.5f;

    public override void OnDrag(Vector2 delta) => Node.LocalAngles -= new Vector3(0, delta.X * DegreesPerPixel, 0);
}
