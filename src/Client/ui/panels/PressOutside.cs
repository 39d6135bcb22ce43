namespace Qinglan;

/// <summary>Tells which node was pressed in this frame.</summary>
static class PressOutside
{
    /// <summary>Whether a press has begun in this frame. A press that only unlocks the screen does not count.</summary>
    public static bool Began => Input.Down(Key.Pointer) && Input.LastHit?.Parent?.Name != "ScreenLockPanel";

    /// <summary>Whether the last press was on this node or on one below it.</summary>
    public static bool IsWithin(Node node)
    {
        for (var hit = Input.LastHit; hit.Exists; hit = hit.Parent)
            if (ReferenceEquals(hit, node)) return true;
        return false;
    }
}
