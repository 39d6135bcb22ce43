namespace Qinglan;

/// <summary>A texture, and the objects that show it. The texture is unloaded when nothing shows it any more, but not in the first minutes after an
/// object has begun to show it.</summary>
sealed class TextureHelp
{
    const double IdleSeconds = 300;

    readonly string _path = "";
    readonly List<EngineObject> _references = [];
    /// <summary>When an object last began to show the texture.</summary>
    double _time;

    public TextureHelp(string path) => _path = path;
    public TextureHelp(Texture shown) => texture = shown;

    /// <summary>The texture; null until it is loaded.</summary>
    public Texture? texture { get; private set; }

    public void Load()
    {
        texture = BundleMemManager.Instance.loadPictureSyn(_path);
        if (texture.Exists) SourceManager.Instance.AddTextureReference(texture.Id, this);
    }

    public Texture? LoadTexture()
    {
        if (!texture.Exists) Load();
        return texture;
    }

    public void AddRetainObject(EngineObject? shower)
    {
        if (!shower.Exists) return;
        if (!_references.Contains(shower)) _references.Add(shower);
        _time = Time.RealNow;
    }

    public void RemoveReleaseObject(EngineObject? shower)
    {
        removeNullObj();
        if (shower is not null) _references.Remove(shower);
    }

    public void removeNullObj() => _references.RemoveAll(static r => !r.Exists);

    /// <summary>Unloads the texture if no object needs it. An object that shows the texture without having reported it still keeps it in
    /// memory.</summary>
    public bool BUnload()
    {
        if (Time.RealNow - _time <= IdleSeconds) return false;
        removeNullObj();
        if (_references.Count > 0) return false;
        SourceManager.Instance.ForgetIcon(texture);
        AssetBundleLoadManager.Instance.UnLoadAsset(texture);
        return true;
    }
}
