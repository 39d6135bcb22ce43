namespace Engine;

/// <summary>Finds what lies under a point of the screen.</summary>
static class Picking
{
    static readonly List<Hit> hits = [];

    /// <summary>Given by the interface, which knows what it has drawn: the topmost area of its own under a point, as
    /// this camera shows it, or null. It answers for everything below a <see cref="UiRoot"/>; an area that is clipped
    /// away or hidden there is not found otherwise either. <see cref="HitArea.Meets"/> tests a single area.</summary>
    public static Func<Camera, Vector2, HitArea?>? InterfaceAt { get; set; }

    /// <summary>The camera through which a node can be touched: the last one drawn for the interface, and for the world the
    /// last one that shows it.</summary>
    public static Camera? CameraFor(Node node)
    {
        bool inInterface = InInterface(node);
        return Camera.InOrder.FindLast(c => c.Touches && (inInterface || (c.Layers & 1 << node.Layer) != 0));
    }

    /// <summary>What the last camera shows there; where it shows nothing to touch, what the one before does.</summary>
    public static Node? At(Vector2 screen)
    {
        for (int i = Camera.InOrder.Count - 1; i >= 0; i--)
            if (Camera.InOrder[i] is { Touches: true } camera && At(camera, screen) is { } node) return node;
        return null;
    }

    /// <summary>The interface lies above the world.</summary>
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
