namespace Qinglan;

/// <summary>For layouts of scripts: draws an effect or a model of a window at the depth of one of its widgets.</summary>
sealed class DovUIRenderQueue : Component
{
    const int Usual = 3000;

    public int renderQueue = Usual;
    /// <summary>Whether the widget's depth is taken only once, and later changes are ignored.</summary>
    public bool runOnlyOnce;
    public Widget? widget;

    public override void Start() => Apply();
    public override void Update() => Apply();

    void Apply()
    {
        if (Node.GetOrNull<Visual>() is { } visual) visual.Order = widget.Exists ? widget.Depth : renderQueue - Usual;
        if (runOnlyOnce) Enabled = false;
    }
}
