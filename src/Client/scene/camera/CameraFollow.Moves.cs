/*
 * Runs the camera moves that scripts request. PlayCGAnim stores a CGAnim and sets m_state to CG,
 * after which Update calls DoPlayCGAnim in each frame until the length has passed. LockSight is
 * repeated by Update in the same way, but CloseToTarget has no case there, so its caller must
 * drive it. The moves calculate position and rotation from a target and then call Show, which
 * moves either the node or the map's focus and zoom. As they share m_state, starting one move
 * takes over from another.
 */
namespace Qinglan;

/// <summary>A move of the camera around a target: distance, pitch, yaw and sideways shift, each from one value to another.</summary>
sealed class CGAnim
{
    public float originalDis, targetDis, orginalRx, targetRx, orginalRy, targetRy, originalPx, targetPx, length, startTime;
    /// <summary>The place of the target, used once the target no longer exists.</summary>
    public Vector3 targetPos;
    public Node? target;
    public Action? onDone;

    /// <summary>
    /// Read anew in each frame, so the camera goes along with a target that walks.
    /// </summary>
    public Vector3 actualPos => target.Exists ? target.WorldPosition : targetPos;
}

// The moves that scripts ask for: around a target, and close to it.
partial class CameraFollow
{
    const string CameraSlot = "slot_camera";
    const float Arrived = 0.01f;

    public float m_distance = DISTANCE, m_rotationX = ROTATION_X, m_rotationY = ROTATION_Y;

    CGAnim? m_currentAnim;
    Vector3 targetToCloseToPosition, targetToCloseToRotation, currentMoveSpeed, currentRotateSpeed, glideAngles;
    float moveTime, rotateTime, closeToTargetBeginTime;

    public void LockSight()
    {
        m_state = LOCK_SIGHT;
        if (m_kBindTran.Exists) Orbit(m_kBindTran.WorldPosition, m_distance, m_rotationX, m_rotationY, 0);
    }

    /// <summary>
    /// Without an existing target nothing starts, and onDone is not called.
    /// </summary>
    public void PlayCGAnim(float originalDis, float targetDis, float orginalRx, float targetRx, float orginalRy, float targetRy,
        float originalPx, float targetPx, float length, Node? target, Action? onDone)
    {
        if (!target.Exists) return;
        var slot = SlotOf(target);
        PlayCGAnim(originalDis, targetDis, orginalRx, targetRx, orginalRy, targetRy, originalPx, targetPx, length,
            slot.WorldPosition, slot, onDone);
    }

    /// <summary>
    /// Replaces a move that is still running, whose onDone is then not called.
    /// </summary>
    public void PlayCGAnim(float originalDis, float targetDis, float orginalRx, float targetRx, float orginalRy, float targetRy,
        float originalPx, float targetPx, float length, Vector3 targetPos, Node? target, Action? onDone)
    {
        m_state = CG;
        m_currentAnim = new()
        {
            originalDis = originalDis, targetDis = targetDis, orginalRx = orginalRx, targetRx = targetRx,
            orginalRy = orginalRy, targetRy = targetRy, originalPx = originalPx, targetPx = targetPx,
            length = length, startTime = (float)Time.Now, targetPos = targetPos, target = target, onDone = onDone,
        };
    }

    public void OnCGAnimStop() => m_state = NONE;

    public void DoPlayCGAnim()
    {
        if (m_currentAnim is not { } move) return;
        float elapsed = (float)Time.Now - move.startTime;
        // A move of length 0 ends here, before the division by the length.
        if (elapsed >= move.length || move.length == 0)
        {
            (m_state, m_currentAnim) = (NONE, null);
            // The state is cleared first, so that the callback can start the next move without
            // having it wiped out.
            move.onDone?.Invoke();
            return;
        }
        // With a length of 2 and 0.5 seconds elapsed, t is 0.25, so a distance from 7 to 3 stands
        // at 6.
        float t = Math.Clamp(elapsed / move.length, 0, 1);
        Orbit(move.actualPos, float.Lerp(move.originalDis, move.targetDis, t), float.Lerp(move.orginalRx, move.targetRx, t),
            float.Lerp(move.orginalRy, move.targetRy, t), float.Lerp(move.originalPx, move.targetPx, t));
    }

    /// <summary>Moves the camera one step closer to a target. It must be called in every frame until it calls <paramref name="OnDone"/>.</summary>
    public void CloseToTarget(Node? target, float distance, float rotationY, float rotationX, float moveTime, float rotateTime, Action? OnDone)
    {
        const float gentleStart = 1.3f;
        bool begins = m_state != CLOST_TO_TARGET;
        // Compares with the goal of the previous call, as this frame's goal is calculated only
        // below. Both place and angles must have arrived.
        if (!begins && IsCloseEnough(position, targetToCloseToPosition, Arrived) && IsCloseEnough(glideAngles, targetToCloseToRotation, Arrived))
        {
            m_state = NONE;
            OnDone?.Invoke();
            return;
        }
        GetRotationAndPositon(target, distance, rotationY, rotationX, out targetToCloseToPosition, out targetToCloseToRotation);
        if (begins)
        {
            (m_state, this.moveTime, this.rotateTime, closeToTargetBeginTime) = (CLOST_TO_TARGET, moveTime, rotateTime, (float)Time.Now);
            // Over a map Show leaves the node where it is, so the way starts at the usual distance
            // from the player, already at the final angles.
            if (IsOverMap) position = PlayerPosition - Vector3.Transform(Vector3.UnitZ, Turn(rotationX, rotationY)) * DISTANCE;
            (glideAngles, currentRotateSpeed) = (IsOverMap ? targetToCloseToRotation : Node.WorldAngles, default);
            // Starts below the average speed: a way of 2.6 in 1 second begins at 2 per second.
            currentMoveSpeed = moveTime > 0 ? (targetToCloseToPosition - position) / moveTime / gentleStart : default;
        }
        float elapsed = (float)Time.Now - closeToTargetBeginTime;
        // Shifts the goal by full turns to take the shorter way round. From 10 to 350 degrees the
        // goal becomes -10, a turn of 20 instead of 340.
        for (int axis = 0; axis < 3; axis++)
            targetToCloseToRotation[axis] -= 360 * MathF.Round((targetToCloseToRotation[axis] - glideAngles[axis]) / 360);
        // The times are those of the first call; later calls pass theirs in vain. The remaining
        // time shrinks, so the spring tightens towards the end.
        position = Smooth(position, targetToCloseToPosition, ref currentMoveSpeed, this.moveTime - elapsed);
        glideAngles = Smooth(glideAngles, targetToCloseToRotation, ref currentRotateSpeed, this.rotateTime - elapsed);
        rotation = Turn(glideAngles.X, glideAngles.Y);
        // The distance at which the camera's line of sight comes down to the target's height.
        var ahead = Vector3.Transform(Vector3.UnitZ, rotation);
        // From height 5 to a target at height 1 with ahead.Y at -0.8, this gives 5. A view that is
        // level or rises would not reach that height, so the given distance is used.
        float far = target.Exists && ahead.Y < -Arrived ? (SlotOf(target).WorldPosition.Y - position.Y) / ahead.Y : distance;
        Show(position + ahead * far, far);
    }

    /// <summary>Calculates the place and angles from which a camera would see the target in this way. The camera itself does not move.</summary>
    public static void GetRotationAndPositon(Node? target, float dis, float rotationY, float rotationX, out Vector3 position, out Vector3 angles)
    {
        (position, angles) = (default, default);
        if (!target.Exists) return;
        position = SlotOf(target).WorldPosition - Vector3.Transform(Vector3.UnitZ, Turn(rotationX, rotationY)) * dis;
        angles = new(rotationX, rotationY, 0);
    }

    public static bool IsCloseEnough(Vector3 one, Vector3 other, float range) => Vector3.Distance(one, other) < range;

    void Orbit(Vector3 around, float distance, float pitch, float yaw, float sideways)
    {
        rotation = Turn(pitch, yaw);
        // At pitch and yaw 0 and distance 7, the camera stands 7 behind the target on Z and looks
        // along positive Z.
        position = around + Vector3.Transform(new(sideways, 0, -distance), rotation);
        Show(around + Vector3.UnitX * sideways, distance);
    }

    static Node SlotOf(Node target) => target.FindOrNull(CameraSlot) ?? target;

    /// <summary>
    /// Takes degrees. A positive pitch looks down, and yaw 90 turns the view from Z to X.
    /// </summary>
    public static Quaternion Turn(float pitch, float yaw) =>
        Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(yaw), float.DegreesToRadians(pitch), 0);

    /// <summary>One step of a critically damped spring, which takes about the given number of seconds in all.</summary>
    static Vector3 Smooth(Vector3 from, Vector3 to, ref Vector3 speed, float seconds)
    {
        // The lower limit covers time that has run out: the rate becomes huge, the decay
        // practically 0, and the result lands on the goal.
        float rate = 2 / MathF.Max(seconds, 0.0001f), decay = MathF.Exp(-rate * Time.Delta);
        var push = (speed + (from - to) * rate) * Time.Delta;
        speed = (speed - push * rate) * decay;
        return to + (from - to + push) * decay;
    }
}
