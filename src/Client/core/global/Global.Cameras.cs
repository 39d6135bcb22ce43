namespace Qinglan;

// The camera that looks at the map, and the one that looks at the figures in front of it.
sealed partial class Global
{
    public static Camera? cameraMain_, _trueCamera, camera;
    static Vector3 converted;

    /// <summary>The point that was converted last, as it lies on the screen, and the place before the figures' camera that it was converted
    /// to.</summary>
    public static Vector3 vtmpx => cameraMain.Exists ? cameraMain.ToScreen(converted) : default;
    public static Vector3 vtmpxend1;

    public static Camera? cameraMain { get => cameraMain_; set => cameraMain_ = value; }
    public static Camera? trueCamera { get => _trueCamera; set => _trueCamera = value; }

    public static void InitTrueCamera()
    {
        if (Pack.BuiltIn.Load<Template>("Scene/Common/Camera/TrueCamera") is not { } template) return;
        var node = template.Create(at: MapCameras.FigureCamera(default));
        node.LocalAngles = new(30, 0, 0);
        trueCamera = camera = node.Get<Camera>();
        if (cameraMain.Exists) camera.Size = cameraMain.Size;
        SettingManager.Instance.ShowBloom();
    }

    /// <summary>Where a figure must stand before its camera to be seen at a point of the map. Both cameras move together, so this place changes only
    /// with the point.</summary>
    public static Vector3 Convert3DCamera(Vector3 pos, float hight)
    {
        if (!cameraMain.Exists) return default;
        converted = pos with { Y = 0 };
        return vtmpxend1 = MapCameras.Figure(pos, hight);
    }

    /// <summary>The place before the figures' camera that appears where a point of the map does on the screen, at the same distance from the
    /// camera.</summary>
    public static Vector3 Convert3DCameraDrop(Vector3 pos) =>
        cameraMain.Exists && camera.Exists ? camera.ToWorld(cameraMain.ToScreen(pos with { Y = 0 })) : default;
}
