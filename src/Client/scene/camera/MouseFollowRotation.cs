namespace Qinglan;

/// <summary>For a camera that looks at a figure on a separate stage: circles the figure while the right button is held, and moves closer by the
/// wheel.</summary>
sealed class MouseFollowRotation : Component
{
    /// <summary>How much one pixel of the pointer's way counts, and one notch of the wheel.</summary>
    const float PointerShare = 0.002f, WheelShare = 0.1f, damping = 5;

    public Node? target;
    public float xSpeed = 200, ySpeed = 200, mSpeed = 10, yMinLimit = -50, yMaxLimit = 50, distance = 2, minDistance = 2, maxDistance = 30;
    public bool needDamping = true;
    /// <summary>The camera's yaw and pitch, in degrees.</summary>
    public float x, y;

    public void SetTarget(Node node) => target = node;

    public static float ClampAngle(float angle, float min, float max) =>
        Math.Clamp(angle < -360 ? angle + 360 : angle > 360 ? angle - 360 : angle, min, max);

    public override void Start() => (x, y) = (Node.WorldAngles.Y, Node.WorldAngles.X);

    public override void LateUpdate()
    {
        if (!target.Exists) return;
        if (Input.Held(Key.RightButton))
            (x, y) = (x + Input.Delta.X * xSpeed * PointerShare, ClampAngle(y - Input.Delta.Y * ySpeed * PointerShare, yMinLimit, yMaxLimit));
        distance = Math.Clamp(distance - Input.Wheel * WheelShare * mSpeed, minDistance, maxDistance);
        var turn = CameraFollow.Turn(y, x);
        float share = needDamping ? MathF.Min(Time.Delta * damping, 1) : 1;
        Node.WorldRotation = Quaternion.Lerp(Node.WorldRotation, turn, share);
        Node.WorldPosition = Vector3.Lerp(Node.WorldPosition, target.WorldPosition + Vector3.Transform(new(0, 0, -distance), turn), share);
    }
}
