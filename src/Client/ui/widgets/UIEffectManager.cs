using System.Globalization;

namespace Qinglan;

/// <summary>Shows effects over the whole screen, one after the other.</summary>
sealed class UIEffectManager : Component
{
    const int Castellan = 2, FirstFlowers = 3, LastFlowers = 4;

    public static UIEffectManager? instance;
    /// <summary>The effect that is on the screen.</summary>
    public static Node? CurrentEffect;

    public readonly Queue<EffectCfg> effectQueue = [];
    /// <summary>The effect whose template is being loaded. All others wait for it.</summary>
    EffectCfg? coming;

    /// <summary>Adds an effect to the queue. An id that the table lacks is ignored.</summary>
    public static void PlayEffect(int id, List<object>? param)
    {
        if (instance.Exists && GetEffectById(id) is { } row) instance.effectQueue.Enqueue(new(row, param));
    }

    /// <param name="effect">The ids of the effects, separated by commas.</param>
    public static void PlayEffect(string effect)
    {
        foreach (string part in effect.Split(','))
            if (int.TryParse(part, CultureInfo.InvariantCulture, out int id)) PlayEffect(id, null);
    }

    public static void Clear()
    {
        if (!instance.Exists) return;
        instance.Node.DestroyChildren();
        instance.effectQueue.Clear();
        instance.coming = null;
    }

    public static EffectCfg? GetEffectById(int id) => ConfigDataManager.GetInstance().GetEffectConfig().GetEffectData(id);

    public override void Wake() => instance = this;

    public override void OnDestroy()
    {
        if (instance == this) instance = null;
    }

    public override void Update()
    {
        if (!CurrentEffect.Exists && coming is null && effectQueue.TryDequeue(out coming)) Show(coming);
    }

    void Show(EffectCfg effect) => BundleMemManager.Instance.loadTemplate(effect.path, template =>
    {
        if (!ReferenceEquals(coming, effect)) return;
        coming = null;
        if (template is null || !Node.Exists) return;
        var shown = BundleMemManager.Instance.instantiateObj(template, bDestroy: true);
        shown.Attach(Node);
        shown.Add<UIEffectDetecter>();
        if (effect.text.Length > 0) setTextContent(shown, effect);
        ToolFunc.SetLayerRecursively(shown, Layers.Of(Constant.UI_CULLMASK_TOPTOPUI));
        shown.DestroyLater(effect.effectTime);
    });

    /// <summary>Fills the text of an effect. If that is impossible, the effect is shown without its text.</summary>
    static void setTextContent(Node shown, EffectCfg effect)
    {
        if (shown.All<Label>().FirstOrDefault() is not { } label) return;
        try
        {
            if (effect.id == Castellan)
            {
                string name = CityWarManager.Instance.CurCastellanVo.name is { Length: > 0 } known ? known : "预言者";
                label.Text = string.Format(CultureInfo.InvariantCulture, effect.text, name, name);
            }
            else if (effect.id is >= FirstFlowers and <= LastFlowers)
            {
                label.Text = effect.paramList is { Count: 3 } words
                    ? string.Format(CultureInfo.InvariantCulture, effect.text, [.. words]) : effect.text;
                if (Tween.On(shown, TweenKind.Move) is not { } drift) return;
                drift.Seconds = effect.effectTime;
                drift.Restart();
            }
        }
        catch (FormatException)
        {
        }
    }
}

/// <summary>Makes the next effect wait until this one is gone.</summary>
sealed class UIEffectDetecter : Component
{
    public override void Wake() => UIEffectManager.CurrentEffect = Node;

    public override void OnDestroy()
    {
        if (UIEffectManager.CurrentEffect == Node) UIEffectManager.CurrentEffect = null;
    }
}
