namespace Qinglan;

/// <summary>For scripts: a picture that stands in the world like a widget, measured in pixels. While it is shown it tells <see cref="SourceManager"/>
/// that its texture is needed.</summary>
sealed class UITextureEx : Component
{
    static readonly Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
    static readonly Vector2 pivotOffset = new(0.5f);

    public int width = 90, height = 90;
    /// <summary>Whether the widget takes the size of each new picture.</summary>
    public bool autoSize = true;

    Texture? _tex;
    UIExtBase _base = null!;
    bool shown;

    public Texture? mainTexture
    {
        get => _tex;
        set
        {
            if (ReferenceEquals(_tex, value)) return;
            SourceManager.Instance.RemoveReleaseObject(_tex, this);
            _tex = value;
            if (autoSize && value.Exists) (width, height) = (value.Width, value.Height);
            if (shown) Show();
        }
    }

    public override void Wake() => _base = Node.GetOrAdd<UIExtBase>();

    public override void OnEnable()
    {
        shown = true;
        Show();
    }

    public override void OnDisable()
    {
        shown = false;
        SourceManager.Instance.RemoveReleaseObject(_tex, this);
        Node.GetOrNull<QuadMesh>()?.Enabled = false;
    }

    /// <summary>Builds the quad anew, with the present width and height.</summary>
    public void OnFill()
    {
        _base.Clear();
        foreach (var corner in corners)
        {
            _base.verts.Add(new((corner - pivotOffset) * new Vector2(width, height), 0));
            _base.uvs.Add(corner);
            _base.cols.Add(Color.White);
        }
        _base.UpdateGeometry();
    }

    void Show()
    {
        SourceManager.Instance.InitTextureReference(_tex, this);
        (_base.mMesh.Texture, _base.mMesh.Enabled) = (_tex, _tex.Exists);
        if (_tex.Exists) OnFill();
    }
}
