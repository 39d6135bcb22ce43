namespace Qinglan;

/// <summary>What fights write over the world lies before the windows, so that they cover it.</summary>
static class FightOverlay
{
    const string Place = "blood_numbers";

    /// <summary>Null while there are no windows at all.</summary>
    public static Node? Root
    {
        get
        {
            if (UIManager.Instance.getRootTrans()?.FindOrNull("Camera") is not { } windows) return null;
            return windows.FindOrNull(Place) ?? new Node(Place, windows) { Index = 1, Layer = windows.Layer };
        }
    }

    public static Node? Make(string template)
    {
        if (Root is not { } root) return null;
        var made = BundleMemManager.Instance.getTemplateByName(template, AssetCacheType.ACT_ALWAYS_BUNDLE)?.Create(root);
        made?.SetLayer(root.Layer);
        return made;
    }
}
