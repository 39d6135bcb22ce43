namespace Qinglan;

/// <summary>The layer for the numbers and words of a fight. It covers the names of the fighters, and is covered by the windows.</summary>
static class FightOverlay
{
    const string Place = "blood_numbers";

    /// <summary>The node of this layer; null while there are no windows at all.</summary>
    public static Node? Root
    {
        get
        {
            if (UIManager.Instance.getRootTrans()?.FindOrNull("Camera") is not { } windows) return null;
            return windows.FindOrNull(Place) ?? new Node(Place, windows) { Index = (Pool.Named("ui_names")?.Group.Index ?? 0) + 1, Layer = windows.Layer };
        }
    }

    /// <summary>The point of the interface that lies over this point of the world; null while one of the two cameras is missing.</summary>
    public static Vector3? Over(Vector3 point) => Global.camera.Exists && UIManager.Instance.GetUICamera() is { } view
        ? view.ToWorld(Global.camera.ToScreen(point) with { Z = 0 }) with { Z = 0 } : null;

    public static Node? Make(string template)
    {
        if (Root is not { } root) return null;
        var made = BundleMemManager.Instance.getTemplateByName(template, AssetCacheType.ACT_ALWAYS_BUNDLE)?.Create(root);
        made?.SetLayer(root.Layer);
        return made;
    }
}
