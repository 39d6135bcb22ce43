namespace Qinglan;

// The cameras of the world: one over the ground, one before the figures.
partial class PlayerManager
{
    const string PlayerCamera = "Scene/Common/Camera/playerCamera";

    /// <summary>Creates the cameras, once in each scene.</summary>
    public void createPlayerCamera()
    {
        if (Global.cameraMain.Exists || BundleMemManager.Instance.getTemplateByName(PlayerCamera) is not { } template) return;
        var node = template.Create(at: new(0, Global.playerCameraHeight, 0));
        node.LocalAngles = new(90, 0, 0);
        Global.cameraMain = node.Get<Camera>();
        Global.InitTrueCamera();
        var settings = SettingManager.Instance;
        if (!settings._Floodlight_Show || SystemBaseInfoManager.Instance.getDeviceConfigType() != SystemBaseInfoManager.DeviceConfigType.Low)
            return;
        // The glow is switched off on weak devices.
        settings._Floodlight_Show = false;
        CacheManager.GetInstance().SetFloodLight(false);
        CacheManager.GetInstance().SaveCache();
    }

    /// <summary>Shows the world and the windows, or neither of them.</summary>
    public void EnableCamera(bool on)
    {
        if (Global.cameraMain is { } map) map.Enabled = on;
        if (Global.trueCamera is { } figures) figures.Enabled = on;
        foreach (var window in uiCamera) window.Enabled = on;
    }
}
