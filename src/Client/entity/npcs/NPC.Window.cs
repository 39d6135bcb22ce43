namespace Qinglan;

// The NPC in the dialogue window.
partial class NPC
{
    const string Anchor = "Background/empty";
    /// <summary>How many units of the interface one unit of the figure takes up.</summary>
    const float Size = 330;
    /// <summary>The height of the interface for which the table tells fields of view.</summary>
    const float TabledHeight = 581;

    /// <summary>Shows a copy of the NPC in the window, or removes it. The NPC need not have a figure on the map.</summary>
    public void changeNPCLayer(bool sceneToUI)
    {
        if (_NewUiNPC.Exists || sceneToUI) NPCManager.Instance.createCamera(false);
        _NewUiNPC = null;
        if (!sceneToUI) return;
        // The copy is created anew, as the figure on the map may be turned, faded or marked.
        LoadNewUiNPC();
        if (_NewUiNPC is null) Log.Error("NPC,changeNPCLayer:_NewUiNPC=null");
        else Pose(_NewUiNPC);
    }

    /// <summary>Places the copy anew after a change of the screen's size, since its own camera does not follow the window.</summary>
    public void PlaceInWindow()
    {
        if (_NewUiNPC.Exists) Pose(_NewUiNPC);
    }

    public void LoadNewUiNPC()
    {
        if (npcModel.Length == 0) Log.Error("NPC,changeNPCLayer:npcName=null");
        else if (BundleMemManager.Instance.getTemplateByName(npcModel) is not { } template) Log.Error("NPC,changeNPCLayer:temp=null");
        else
        {
            _NewUiNPC = template.Create(NPCManager.Instance.ModelCamera?.Node);
            _NewUiNPC.SetLayer(Layers.Of(Constant.UI_CULLMASK_TOPUI));
            if (No_Animation.Length > 0 && !Lacks(Move.Idle)) AddClip(_NewUiNPC.GetOrAdd<ClipPlayer>(), Move.Idle);
        }
    }

    public float getCameraFOV(float currentFOV)
    {
        float view = currentFOV * NPCManager.InterfaceHeight / TabledHeight;
        NPCManager.Instance.ModelCamera?.FieldOfView = view;
        return view;
    }

    /// <summary>Places the copy where the table of models says. Without a row it stands at the window's own place, and is seen without
    /// perspective.</summary>
    void Pose(Node copy)
    {
        if (NPCManager.Instance.ModelCamera is not { } camera) return;
        getCameraFOV(caremeView);
        var row = ConfigDataManager.GetInstance().getModelPos().getModelInfo((int)npcID);
        camera.Orthographic = row.modelPos == default;
        if (!camera.Orthographic)
        {
            (copy.WorldPosition, copy.LocalAngles, copy.LocalScale) = (row.modelPos, row.modelRolate, row.modelScale);
            return;
        }
        if (UIManager.Instance.getUIFromMemory(NPCTaskDialogView.Window)?.FindOrNull(Anchor) is not { } place
            || UIManager.Instance.GetUICamera() is not { } view) return;
        place.Root.All<UiRoot>().FirstOrDefault()?.Arrange();
        float unit = 2 * camera.Size / NPCManager.InterfaceHeight;
        (copy.LocalAngles, copy.LocalScale) = (uiRotateEuler, uiScale * Size * unit);
        copy.WorldPosition = ViewHelper.UIPositionToCameraPosition(view, camera, place.WorldPosition) + uiPos * unit;
    }
}
