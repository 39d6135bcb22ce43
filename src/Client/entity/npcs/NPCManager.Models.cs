namespace Qinglan;

// The one camera through which windows show figures. A window removes the camera when it closes, and the next window gets a new one.
partial class NPCManager
{
    const string CameraTemplate = "Scene/Common/Camera/modelCamera";
    /// <summary>Heights of the interface: a tall one, the lower height for which its field of view is computed, and the usual one.</summary>
    const float TallInterface = 720, ShownAs = 542, UsualInterface = 640;

    Camera? _modelCamera;

    public Camera? ModelCamera
    {
        get
        {
            createCamera(true);
            return _modelCamera;
        }
    }

    /// <summary>Creates the camera if it is missing, or removes it with everything that it shows.</summary>
    public void createCamera(bool create)
    {
        if (!create) _modelCamera?.Node.Destroy();
        else if (!_modelCamera.Exists && Pack.BuiltIn.Load<Template>(CameraTemplate) is { } template)
        {
            _modelCamera = template.Create(null, new(0, 0, -10)).Get<Camera>();
            getCameraFOV(_modelCamera.FieldOfView);
        }
    }

    /// <summary>Adapts the field of view to the height of the interface, and returns it.</summary>
    public float getCameraFOV(float currentFOV)
    {
        if (!_modelCamera.Exists) return currentFOV;
        return _modelCamera.FieldOfView = InterfaceHeight switch
        {
            UsualInterface => currentFOV,
            TallInterface => currentFOV * TallInterface / ShownAs,
            _ => _modelCamera.FieldOfView,
        };
    }

    public void ShowCamera(bool shown)
    {
        if (_modelCamera.Exists) _modelCamera.Active = shown;
    }

    /// <summary>Shows or hides the camera. A figure that is shown again stands still at first.</summary>
    public void SetActiveModelCameta(bool active)
    {
        ShowCamera(active);
        if (active && _modelCamera.Exists) _modelCamera.Node.All<ClipPlayer>().FirstOrDefault()?.Play("idle");
    }

    /// <summary>Lets the camera show nothing for a while. Its figures go on moving.</summary>
    public void EnableModelCamera(bool on)
    {
        if (_modelCamera.Exists) _modelCamera.Enabled = on;
    }

    internal static float InterfaceHeight => UIManager.Instance.getRootTrans()?.GetOrNull<UiRoot>()?.Design.Y ?? UsualInterface;
}
