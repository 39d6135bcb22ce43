namespace Qinglan;

// Safe ways to show, hide and remove parts of the interface.
sealed partial class Global
{
    const float OutOfView = 10000;

    public static void SetActiveSafe(Node? node, bool value)
    {
        if (node.Exists && node.Active != value) node.Active = value;
    }

    public static void DestroySafe(EngineObject? thing) => thing?.DestroyLater();
    public static void DestroySafeIm(EngineObject? thing) => thing?.Destroy();

    /// <summary>Hides a part of the interface and makes it ignore touches, or the reverse.</summary>
    public static void MoveOutView(Node p, bool b)
    {
        if (p.GetOrNull<HitBox>() is { } touch) touch.Enabled = !b;
        SetActiveSafe(p.FindOrNull("showUI"), !b);
    }

    /// <summary>Moves a part of the interface beyond the reach of its camera, or back.</summary>
    public static void MoveOutView2(Node p, bool b)
    {
        var place = p.LocalPosition;
        if (b && place.Z < OutOfView) p.LocalPosition = place with { Z = place.Z + OutOfView };
        if (b || MathF.Ceiling(place.Z) < OutOfView) return;
        p.LocalPosition = place with { Z = MathF.Ceiling(place.Z) - OutOfView };
        p.Active = false;
        p.Active = true;
    }

    public static bool IsMovedOut(Node p) => p.LocalPosition.Z >= OutOfView;

    public static void setGray(Node _trans, bool bGray)
    {
        foreach (var widget in _trans.All<Widget>()) widget.Grey = bGray;
    }

    public static void DisableBtn(Node trans)
    {
        if (trans.All<HitBox>().FirstOrDefault() is { } touch) touch.Enabled = false;
        if (trans.All<MouseAction>().FirstOrDefault() is { } action) action.Enabled = false;
        if (trans.All<Image>().FirstOrDefault() is { Atlas.Name: "AtlasMain" } sprite) sprite.Sprite = "BTN_jichushuxingyeqian_ZC";
    }

    /// <summary>Whether the last press was on the interface, or a part of the interface has appeared at its place since.</summary>
    public static bool isUIBeTouched() => Input.HitInterface || UIManager.Instance.GetUICamera()?.HitAt(Input.PressedAt) is not null;

    public static bool pressOnUI() => Input.Hovered.Exists || Input.Selected.Exists;

    /// <summary>True if the last press was on the interface, and so is not meant for the world behind it.</summary>
    public static bool Raycast() => !m_touchCamearRotate && isUIBeTouched();

    public static bool isEqualsAniamtionName(ref string animationName, ref int refInt)
    {
        refInt = -1;
        return false;
    }

    /// <summary>Widens the camera's view on narrow screens, which would cut off the sides of a model.</summary>
    public static void SetModelCameraFieldOfView(Camera? era = null)
    {
        const float usual = 22, narrow = 1.5f;
        era ??= NPCManager.Instance.ModelCamera;
        float shape = App.ScreenSize.X / App.ScreenSize.Y;
        if (era.Exists && shape < narrow) era.FieldOfView = WideScreen / shape * usual;
    }

    /// <summary>Shows a model in a window, through the camera for such models.</summary>
    public static void InitCommonModel(
        string Modle, Vector3 ModelPos, Vector3 RotateXYZ, Vector3 ModelScale, Node modelRoot, string aniPath)
    {
        NPCManager.Instance.createCamera(false);
        Pack.BuiltIn.Request<Template>(Modle).Then(template =>
        {
            if (template is null || NPCManager.Instance.ModelCamera is not { } view) return;
            var model = template.Create(view.Node);
            model.Name = "ui_player";
            (model.LocalPosition, model.LocalAngles, model.LocalScale) = (ModelPos, RotateXYZ, ModelScale);
            SetModelCameraFieldOfView(view);
            model.GetOrAdd<HitBox>().Size = default;
            model.GetOrAdd<rolRotation>();
            model.SetLayer(Layers.Of("TopUI"));
            if (aniPath.Length > 0) PlayIdle(model, aniPath);
        }, modelRoot);
    }

    static void PlayIdle(Node model, string folder)
    {
        const string idle = "idle";
        if (model.All<ClipPlayer>().FirstOrDefault() is not { } player) return;
        Pack.BuiltIn.Request<Clip>($"{folder}/{idle}").Then(clip =>
        {
            if (clip is null) return;
            player.Add(idle, clip).Loop = true;
            if (player.Playing is null) player.Play(idle);
        }, player);
    }
}
