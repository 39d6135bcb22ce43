/*
 * Eases nodes towards a target: Pull enters a spring in a shared list, and AdvanceAll moves those
 * listed until they arrive or stop running.
 */
namespace Engine;

/// <summary>Pulls its node to a place.</summary>
sealed class Spring : Component
{
    /// <summary>The node has arrived when only this part of the way is left.</summary>
    const float Near = 0.002f;

    static readonly List<Spring> pulling = [];
    Vector3 target;
    float strength, end;

    public void Pull(Vector3 to, float how)
    {
        (target, strength) = (to, how);
        // Measured once from the start of this pull: a way of 500 units ends within 1 unit.
        end = Vector3.Distance(Node.LocalPosition, to) * Near;
        if (!pulling.Contains(this)) pulling.Add(this);
    }

    public void Stop() => pulling.Remove(this);

    public static void AdvanceAll(float seconds)
    {
        // Backwards, so that removing a spring skips none.
        for (int i = pulling.Count - 1; i >= 0; i--)
            if (!pulling[i].Running || pulling[i].Advance(seconds)) pulling.RemoveAt(i);
    }

    public static void Reset() => pulling.Clear();

    bool Advance(float seconds)
    {
        // The exponential makes the pace independent of the frame rate.
        var next = Vector3.Lerp(Node.LocalPosition, target, 1 - MathF.Exp(-strength * seconds));
        bool there = Vector3.Distance(next, target) <= end;
        Node.LocalPosition = there ? target : next;
        return there;
    }
}
