namespace Qinglan;

// The nodes below which windows hang, and the cameras that see them. Ordinary windows are children of "Camera". What must lie above them, and above
// the models in windows, is seen by "TopCamera".
partial class UIManager
{
    Node? camera2D, spareRoot;

    public Camera? UITOPCarmera;

    /// <summary>The root of all windows, the parent of floating messages; null while there is none.</summary>
    public Node? getRootTrans() => getUIFromMemory(Root)
        ?? (Scenes.Current == Constant.CREATE_ROLE_SCENE ? Scenes.Search("create_role_cam") : null);

    public Node? Camera2D => camera2D.Exists ? camera2D : camera2D = getUIFromMemory(Root)?.FindOrNull("Camera");

    public Camera? GetUICamera() => Camera2D?.GetOrNull<Camera>() ?? getRootTrans()?.GetOrNull<Camera>();

    /// <summary>How many pixels of the screen one unit of the interface takes.</summary>
    public float PixelsPerUnit => getUIFromMemory(Root)?.GetOrNull<UiRoot>()?.PixelsPerUnit ?? 1;

    /// <summary>Makes the top camera show its own layer again, as Lua scripts may have changed that.</summary>
    public void ResetTopCameraCullingMask()
    {
        if (!UITOPCarmera.Exists) return;
        UITOPCarmera.Clear = CameraClear.Depth;
        UITOPCarmera.Layers = Layers.Mask("TopTopUI");
    }

    /// <summary>With false, the top camera shows the whole screen again. True has no effect.</summary>
    public void SetCarmeraViewport(bool on)
    {
        if (!on && UITOPCarmera.Exists) UITOPCarmera.Size = 1;
    }

    /// <summary>The node below which a window hangs: another window, a place below the root, or else the camera of the interface.</summary>
    Node? ParentOf(UiSourceVo source) => string.IsNullOrEmpty(source.parent) ? null
        : getUIFromMemory(source.parent)
        ?? getRootTrans()?.FindOrNull(source.parent)
        ?? GetUICamera()?.Node
        ?? AnyRoot;

    /// <summary>The root of the interface. If there is none yet, a spare one is created, as questions and messages may come before.</summary>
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
