namespace Qinglan;

/// <summary>A picture that stands in the world like a widget, measured in pixels: medals over heads, for example.</summary>
sealed class UITextureEx : Component
{
    public int width = 90, height = 90;
    /// <summary>Takes the size of each new picture.</summary>
    public bool autoSize = true;

    Texture? _tex;
    Quad quad = null!;

    public Texture? mainTexture
    {
        get => _tex;
        set
        {
            if (ReferenceEquals(_tex, value)) return;
            _tex = value;
            if (autoSize && value.Exists) (width, height) = (value.Width, value.Height);
            Show();
        }
    }

    public override void Wake() => quad = Node.GetOrAdd<Quad>();
    public override void OnEnable() => Show();
    public override void OnDisable() => quad.Enabled = false;

    void Show()
    {
        if (!quad.Exists) return;
        (quad.Texture, quad.Size, quad.Enabled) = (_tex, new(width, height), _tex.Exists && Enabled);
    }
}
