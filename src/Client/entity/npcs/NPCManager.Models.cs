namespace Qinglan;

// The one camera through which windows show figures. A window removes it when it closes, and the next gets a fresh one.
partial class NPCManager
{
    const string CameraTemplate = "Scene/Common/Camera/modelCamera";
    /// <summary>An interface that is so high shows figures as one of this other height does.</summary>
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

    /// <summary>Makes it unless it is there, or removes it with all that it shows.</summary>
    public void createCamera(bool create)
    {
        if (!create) _modelCamera?.Node.Destroy();
        else if (!_modelCamera.Exists && Pack.BuiltIn.Load<Template>(CameraTemplate) is { } template)
        {
            _modelCamera = template.Create(null, new(0, 0, -10)).Get<Camera>();
            getCameraFOV(_modelCamera.FieldOfView);
        }
    }

    /// <summary>Fits the view to the height of the interface, and tells it.</summary>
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

    /// <summary>A figure that is shown again stands idle.</summary>
    public void SetActiveModelCameta(bool active)
    {
        ShowCamera(active);
        if (active && _modelCamera.Exists) _modelCamera.Node.All<ClipPlayer>().FirstOrDefault()?.Play("idle");
    }

    internal static float InterfaceHeight => UIManager.Instance.getRootTrans()?.GetOrNull<UiRoot>()?.Design.Y ?? UsualInterface;
}
