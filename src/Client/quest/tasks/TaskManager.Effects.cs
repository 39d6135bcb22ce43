namespace Qinglan;

// The words that leap up when a task is taken or handed in.
partial class TaskManager
{
    public const string ACCEPT_EFFECT = "Effect/Prefab/UI/UI_jieshourenwu", FINISH_EFFECT = "Effect/Prefab/UI/wanchengrenwu/UI_wanchengrenwu",
        PLAY_EFFECT_NAME = "jsrw_ui", FINISH_EFFECT_NAME = "wcrw_ui";
    const float EffectSeconds = 2;

    Node? _acceptEffect, _finishEffect;

    public Node? EffectMask
    {
        get;
        set
        {
            field = value;
            HideMask();
        }
    }

    public void playEffect(bool isFinish)
    {
        AudioManager.Instance.PlayUIAudio(isFinish ? "Sound/ui/Task finish" : "Sound/ui/Complete");
        if (isFinish && _finishEffect.Exists) setEffect(_finishEffect, FINISH_EFFECT_NAME);
        else if (isFinish) LoadEffect(FINISH_EFFECT, effect => setEffect(_finishEffect = effect, FINISH_EFFECT_NAME));
        else if (!_acceptEffect.Exists) LoadEffect(ACCEPT_EFFECT, effect =>
        {
            setEffect(_acceptEffect = effect, PLAY_EFFECT_NAME);
            // As long as this effect exists, no new one is shown for the next task.
            effect.DestroyLater(EffectSeconds);
        });
    }

    public void setEffect(Node effect, string effectName)
    {
        effect.Name = effectName;
        if (UIManager.Instance.getUIFromMemory("ui_main_new")?.Parent is { } root) effect.Attach(root, new(0, 200, 0));
        (effect.LocalAngles, effect.LocalScale) = (Vector3.One, Vector3.One);
        effect.SetLayer(Layers.Of("UI"));
        // Without a panel of their own, the words would lie below the names of characters.
        effect.GetOrAdd<Panel>().Depth = 1;
        if (_finishEffect.Exists) _finishEffect.DestroyLater(EffectSeconds);
    }

    /// <summary>Removes the words before their time is over. Meant for Lua scripts, as the client itself does not call this.</summary>
    public void desTroyEffect()
    {
        (_acceptEffect.Exists ? _acceptEffect : _finishEffect)?.Destroy();
        HideMask();
    }

    static void LoadEffect(string path, Action<Node> place) => BundleMemManager.Instance.loadTemplate(path, template =>
    {
        if (template is not null && UIManager.Instance.isWindowOpen("ui_main_new"))
            place(BundleMemManager.Instance.instantiateObj(template, bDestroy: true));
    });

    void HideMask()
    {
        if (!EffectMask.Exists) return;
        EffectMask.Active = false;
        EffectMask.GetOrNull<HitBox>()?.Enabled = false;
    }
}
