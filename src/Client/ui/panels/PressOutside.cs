namespace Qinglan;

/// <summary>Where the press of this frame has gone.</summary>
static class PressOutside
{
    public static bool Began => Input.Down(Key.Pointer);

    /// <summary>The press met this node or something below it.</summary>
    public static bool IsWithin(Node node)
    {
        for (var hit = Input.LastHit; hit.Exists; hit = hit.Parent)
            if (ReferenceEquals(hit, node)) return true;
        return false;
    }
}
