namespace Qinglan;

// The camera that looks at the map, and the one that looks at the figures in front of it.
sealed partial class Global
{
    public static Camera? cameraMain_, _trueCamera, camera;
    /// <summary>Where the last converted point lay on the screen, and where it led to.</summary>
    public static Vector3 vtmpx, vtmpxend1;

    public static Camera? cameraMain { get => cameraMain_; set => cameraMain_ = value; }
    public static Camera? trueCamera { get => _trueCamera; set => _trueCamera = value; }

    public static void InitTrueCamera()
    {
        if (Pack.BuiltIn.Load<Template>("Scene/Common/Camera/TrueCamera") is not { } template) return;
        var node = template.Create();
        (node.LocalPosition, node.LocalAngles) = (new(500, 10, -8), new(30, 0, 0));
        trueCamera = camera = node.Get<Camera>();
        if (Camera.Main is { } main) camera.Size = main.Size;
    }

    /// <summary>Where a figure must stand before its camera to be seen at a point of the map.</summary>
    public static Vector3 Convert3DCamera(Vector3 pos, float hight)
    {
        if (!cameraMain.Exists || !camera.Exists) return default;
        var seen = ThroughCameras(pos);
        return vtmpxend1 = new(seen.X, hight + 6, seen.Z + 1.73f * seen.Y - 10.4f);
    }

    public static Vector3 Convert3DCameraDrop(Vector3 pos) =>
        cameraMain.Exists && camera.Exists ? ThroughCameras(pos) : default;

    static Vector3 ThroughCameras(Vector3 pos)
    {
        vtmpx = cameraMain!.ToScreen(pos with { Y = 0 });
        return camera!.ToWorld(vtmpx);
    }
}
