namespace Qinglan;

// Figures beside the widgets of a window, at the place that a node of the window marks. If that node is a FigureStand they stand
// on it; otherwise below a camera of their own, over the whole interface. They turn when the player drags there.
partial class UIBase
{
    const string OwnFoot = "bg/fazhen", OtherFoot = "modelPos", Idle = "idle", Wing = "v_wing";
    const float UsualHeight = 650;
    static readonly string[] shownParts = ["v_hair", "v_head", "v_body", Wing, "v_r_weapon"];

    /// <summary>The figure that the window shows, and the head of one that came in two parts.</summary>
    public Node? model { get; set; }
    public Node? model_head { get; set; }

    /// <summary>Whether a new figure of the player himself replaces all others, even those in other windows.</summary>
    public bool isSingle = true;

    /// <summary>Shows the player himself.</summary>
    /// <param name="modelName">Has no effect.</param>
    public void ShowCareerModel(string modelName, ModelPos modelPos)
    {
        if (ShowOnStand(OwnFoot, HeroLook.OfPlayer())) return;
        if (!model.Exists)
        {
            ShowModel(modelName, modelPos, FootOf(OwnFoot));
            return;
        }
        model.Active = true;
        model.LocalAngles = modelPos.modelRolate;
        KeepModeAnimation();
    }

    public void ShowModel(string modelName, ModelPos modelPos, Vector3 rootPos) => setModel(modelName, modelPos, rootPos);

    public void KeepModeAnimation()
    {
        if (!model.Exists) return;
        model.GetOrNull<ClipPlayer>()?.Play(Idle);
        if (WingManager.Instance.CurrentWingModelId != 0)
            ViewHelper.FindChildByName(model, Wing)?.All<ClipPlayer>().FirstOrDefault()?.Play(Idle);
    }

    public void HideCareerModel()
    {
        if (FenShenManager.Instance.isFenShen) NPCManager.Instance.createCamera(false);
        else if (model.Exists) model.Active = false;
    }

    /// <summary>Sets the field of view of the camera that shows the figures, and returns it.</summary>
    public float getCameraFOV(float currentFOV)
    {
        float height = UIManager.Instance.getRootTrans()?.GetOrNull<UiRoot>()?.Design.Y ?? UsualHeight;
        float view = currentFOV * height / UsualHeight;
        if (NPCManager.Instance.ModelCamera is { } camera) camera.FieldOfView = view;
        return view;
    }

    public void FixShowModeInfoUI(Node? modeClone)
    {
        if (!modeClone.Exists) return;
        modeClone.FindOrNull("AmbitEffect")?.Destroy();
        foreach (string part in shownParts) ViewHelper.FindChildByName(modeClone, part)?.Active = true;
    }

    /// <summary>Puts the figure on the mount that the player has chosen in the window.</summary>
    public void waitFor() => CharacterPlayerUI.sPlayerMeUI?.setMountTexture(BtnModelManager.Instance.mountId);

    /// <summary>Creates the player's figure anew. The new figure is hidden if the old one was.</summary>
    public void UpdateModelWeapon()
    {
        if (ShowOnStand(OwnFoot, HeroLook.OfPlayer())) return;
        bool shown = model is { Exists: true, Active: true };
        model?.Destroy();
        var bag = BagManager.Instance;
        setModel(bag.ModelName, bag.ModelPos, FootOf(OwnFoot));
        if (model.Exists) model.Active = shown;
    }

    public void UpdateModelArmor()
    {
        if (ShowOnStand(OwnFoot, HeroLook.OfPlayer()) || model?.GetOrNull<CharacterPlayerUI>() is not { } figure) return;
        var me = CharacterPlayer.character_property;
        figure.setArmorTexture(me.getArmor(), me.getFashionClothId(), me.getFashionClothColor(), true, me.getSex());
        ToolFunc.SetLayerRecursively(model, Layers.Of(Constant.UI_CULLMASK_TOPUI));
    }

    /// <summary>Shows a figure on the stand at this path. False if there is no stand.</summary>
    bool ShowOnStand(string path, HeroLook look)
    {
        if (Node.GetOrNull<FigureStand>(path) is not { } stand) return false;
        stand.ShowHero(look);
        model = stand.Figure!;
        model.Active = true;
        return true;
    }

    /// <summary>Where the feet of a figure stand. If the window has no area for turning figures, one is added there.</summary>
    Vector3 FootOf(string path)
    {
        var foot = F(path);
        if (foot.Exists && Node.All<rolRotation>(inactive: true).Length == 0) rolRotation.AddArea(foot);
        return foot.WorldPosition;
    }

    /// <summary>Places a figure so that it appears at a point of the interface. The camera of the world is left as it is.</summary>
    void Place(Node figure, ModelPos look, Vector3 rootPos, Vector3 scale, Vector3 nearer = default)
    {
        if (NPCManager.Instance.ModelCamera is not { } camera) return;
        figure.Parent = camera.Node;
        camera.Orthographic = false;
        getCameraFOV(look.cameraView);
        (figure.LocalScale, figure.LocalAngles) = (scale, look.modelRolate);
        if (UIManager.Instance.GetUICamera() is { } view)
            figure.WorldPosition = ViewHelper.UIPositionToCameraPosition(view, camera, rootPos) + nearer;
        ToolFunc.SetLayerRecursively(figure, Layers.Of(Constant.UI_CULLMASK_TOPUI));
        model = figure;
        FixShowModeInfoUI(figure);
    }
}
