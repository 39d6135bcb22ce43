namespace Qinglan;

/// <summary>Where the press of this frame has gone.</summary>
static class PressOutside
{
    /// <summary>A press that meets the lock of the screen has no other effect.</summary>
    public static bool Began => Input.Down(Key.Pointer) && Input.LastHit?.Parent?.Name != "ScreenLockPanel";

    /// <summary>The press met this node or something below it.</summary>
    public static bool IsWithin(Node node)
    {
        for (var hit = Input.LastHit; hit.Exists; hit = hit.Parent)
            if (ReferenceEquals(hit, node)) return true;
        return false;
    }
}
