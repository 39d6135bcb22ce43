namespace Qinglan;

/// <summary>Shows effects in front of everything, such as the word of a victory.</summary>
sealed class CameraManager
{
    public const string Effect = "EffectCamera";
    const string Victory = "Effect/Effect_Prefab/UI/UI_guanka_shengli", Defeat = "Effect/Effect_Prefab/UI/UI_guanka_shibai";
    /// <summary>A place at which no other camera looks.</summary>
    static readonly Vector3 Aside = new(0, -3000, 0);
    const int AfterAllWindows = 100;

    Node? effectCamera;

    public static CameraManager Instance => One<CameraManager>.Instance;

    public void ShowResult(bool won, float seconds) => ShowEffect(won ? Victory : Defeat, seconds);

    /// <param name="DestroyTime">Seconds until the effect is removed. With 0 it stays as long as its scene.</param>
    public void ShowEffect(string path, float DestroyTime)
    {
        var camera = FindEffectCamera();
        BundleMemManager.Instance.loadTemplate(path, template =>
        {
            if (template is null || !camera.Exists) return;
            var shown = template.Create();
            var (at, scale) = (shown.LocalPosition, shown.LocalScale);
            shown.Attach(camera, at);
            shown.LocalScale = scale;
            shown.SetLayer(Layers.Of(Constant.UI_CULLMASK_TOPTOPUI));
            if (DestroyTime > 0) shown.DestroyLater(DestroyTime);
        });
    }

    public void CleanEffectCamera() => effectCamera?.Destroy();

    public Node FindEffectCamera()
    {
        if (!effectCamera.Exists) effectCamera = Scenes.Search(Effect);
        if (effectCamera.Exists) return effectCamera;
        effectCamera = new(Effect) { LocalPosition = Aside };
        effectCamera.Add<Camera>(camera => (camera.Size, camera.Order, camera.Clear, camera.Layers) =
            (1, AfterAllWindows, CameraClear.Depth, Layers.Mask(Constant.UI_CULLMASK_TOPTOPUI)));
        return effectCamera;
    }
}
