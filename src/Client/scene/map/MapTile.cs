namespace Qinglan;

/// <summary>One square of the ground.</summary>
sealed class MapTile(TileLayer ground, int x, int y)
{
    bool shared;

    /// <summary>Column and row; row 0 is the top edge.</summary>
    public int TX => x;
    public int TY => y;
    /// <summary>What is painted on it; null until it has been loaded.</summary>
    public Texture? texMy { get; private set; }
    /// <summary>Neither loaded nor on its way.</summary>
    public bool IsEmpty { get; private set; } = true;

    /// <summary>From now on the tile waits for its texture.</summary>
    public void LoadTile() => IsEmpty = false;

    /// <param name="shared">Other tiles show it too, so it stays when this one goes.</param>
    public void SetTileTexture(Texture? tex, bool shared = false)
    {
        // The ground has been left behind before its picture came.
        if (IsEmpty) return;
        ground[x, y] = texMy = tex;
        this.shared = shared;
    }

    public void Clear()
    {
        ground[x, y] = null;
        if (!shared) texMy?.Destroy();
        texMy = null;
        IsEmpty = true;
    }
}
