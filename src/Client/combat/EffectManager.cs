namespace Qinglan;

/// <summary>Makes effects and removes them. To be written further: it only puts them where they are seen.</summary>
sealed partial class EffectManager
{
    readonly List<Node> passing = [];

    public static EffectManager Instance => One<EffectManager>.Instance;

    /// <summary>Null if there is no such effect.</summary>
    /// <param name="parent">Whom it follows; null for one that stays.</param>
    public Node? createFX(string path, Node? parent, float seconds)
    {
        if (BundleMemManager.Instance.getTemplateByName(path) is not { } template) return null;
        var effect = template.Create();
        if (parent is not null) effect.Attach(parent);
        effect.DestroyLater(seconds);
        passing.RemoveAll(static old => !old.Exists);
        passing.Add(effect);
        return effect;
    }

    /// <summary>Effects that are to end later end now.</summary>
    public void DestroyDelayed() => DestroyAllDelayEffectInediatily();

    public void DestroyAllDelayEffectInediatily()
    {
        foreach (var effect in passing) effect.Destroy();
        passing.Clear();
    }
}
