namespace Qinglan;

// What the windows hang on, and the cameras that see them. Ordinary windows are children of "Camera"; what must lie above
// them, above models in windows too, is seen by "TopCamera".
partial class UIManager
{
    Node? camera2D, spareRoot;

    public Camera? UITOPCarmera;

    /// <summary>The root of all windows, the parent of floating messages; null while there is none.</summary>
    public Node? getRootTrans() => getUIFromMemory(Root)
        ?? (Scenes.Current == Constant.CREATE_ROLE_SCENE ? Scenes.Search("create_role_cam") : null);

    public Node? Camera2D => camera2D.Exists ? camera2D : camera2D = getUIFromMemory(Root)?.FindOrNull("Camera");

    public Camera? GetUICamera() => Camera2D?.GetOrNull<Camera>() ?? getRootTrans()?.GetOrNull<Camera>();

    /// <summary>How large a unit of the interface is on the screen.</summary>
    public float PixelsPerUnit => getUIFromMemory(Root)?.GetOrNull<UiRoot>()?.PixelsPerUnit ?? 1;

    /// <summary>Scripts and previews may have changed what the top camera shows.</summary>
    public void ResetTopCameraCullingMask()
    {
        if (!UITOPCarmera.Exists) return;
        UITOPCarmera.Clear = CameraClear.Depth;
        UITOPCarmera.Layers = Layers.Mask("TopTopUI");
    }

    /// <summary>Off: the top camera shows the whole screen again. It never shows less of it here.</summary>
    public void SetCarmeraViewport(bool on)
    {
        if (!on && UITOPCarmera.Exists) UITOPCarmera.Size = 1;
    }

    /// <summary>Another window, a place below the root, or wherever windows hang now.</summary>
    Node? ParentOf(UiSourceVo source) => string.IsNullOrEmpty(source.parent) ? null
        : getUIFromMemory(source.parent)
        ?? getRootTrans()?.FindOrNull(source.parent)
        ?? GetUICamera()?.Node
        ?? AnyRoot;

    /// <summary>Questions and messages may come before there is any interface.</summary>
    internal Node AnyRoot
    {
        get
        {
            if (getRootTrans() is { } root) return root;
            if (!spareRoot.Exists) (spareRoot = new Node("ui")).Add<UiRoot>();
            return spareRoot;
        }
    }
}
