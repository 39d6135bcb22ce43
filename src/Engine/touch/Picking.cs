namespace Engine;

/// <summary>Finds what lies under a point of the screen.</summary>
static class Picking
{
    static readonly List<Hit> hits = [];

    /// <summary>
    /// Finds the topmost area of the interface under a point, as this camera shows it, or null. The interface sets this function, as it knows what it
    /// has drawn. What it does not find below a <see cref="UiRoot"/> is clipped away or hidden, and cannot be touched. <see cref="HitArea.Meets"/>
    /// tests a single area.
    /// </summary>
    public static Func<Camera, Vector2, HitArea?>? InterfaceAt { get; set; }

    /// <summary>The camera through which a node can be touched: for the interface the last one that is drawn, for the world the last one that shows
    /// the node's layer.</summary>
    public static Camera? CameraFor(Node node)
    {
        bool inInterface = InInterface(node);
        return Camera.InOrder.FindLast(c => c.Touches && (inInterface || (c.Layers & 1 << node.Layer) != 0));
    }

    /// <summary>The node that can be touched at this point. Cameras that are drawn later lie above the others and are asked first.</summary>
    public static Node? At(Vector2 screen)
    {
        for (int i = Camera.InOrder.Count - 1; i >= 0; i--)
            if (Camera.InOrder[i] is { Touches: true } camera && At(camera, screen) is { } node) return node;
        return null;
    }

    /// <summary>The node that can be touched at this point through one camera. The interface lies above the world.</summary>
    public static Node? At(Camera camera, Vector2 screen)
    {
        if (InterfaceAt?.Invoke(camera, screen) is { } area) return area.Node;
        Physics.CastAll(camera.RayAt(screen), hits, camera.Layers, camera.Far - camera.Near);
        foreach (var hit in hits)
            if (!hit.Area.LetsTouchesThrough && (InterfaceAt is null || !InInterface(hit.Area.Node))) return hit.Area.Node;
        return null;
    }

    public static bool InInterface(Node? node)
    {
        for (var n = node; n is not null; n = n.Parent)
            if (n.GetOrNull<UiRoot>() is not null) return true;
        return false;
    }
}
