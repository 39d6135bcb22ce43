namespace Qinglan;

// The NPC in the dialogue window.
partial class NPC
{
    const string Anchor = "Background/empty";
    /// <summary>Units of the interface for one of the figure.</summary>
    const float Size = 330;

    /// <summary>Shows a copy of him in the window, or removes it. He need not stand in the map.</summary>
    public void changeNPCLayer(bool sceneToUI)
    {
        _NewUiNPC?.Destroy();
        _NewUiNPC = null;
        if (!sceneToUI || UIManager.Instance.getUIFromMemory("ui_task_dialog")?.FindOrNull(Anchor) is not { } place) return;
        if (BundleMemManager.Instance.getTemplateByName(npcModel) is not { } template)
        {
            Log.Error("NPC,changeNPCLayer:_NewUiNPC=null");
            return;
        }
        _NewUiNPC = template.Create(place);
        (_NewUiNPC.LocalPosition, _NewUiNPC.LocalAngles, _NewUiNPC.LocalScale) = (uiPos, uiRotateEuler, uiScale * Size);
        _NewUiNPC.SetLayer(place.Layer);
        NPCManager.LoadClips(this, _NewUiNPC.GetOrAdd<ClipPlayer>());
    }
}
