namespace Qinglan;

/// <summary>One square of the ground.</summary>
sealed class MapTile(TileLayer ground, int x, int y)
{
    /// <summary>Column and row; row 0 is the top edge.</summary>
    public int TX => x;
    public int TY => y;
    /// <summary>What is painted on it; null until it has been loaded.</summary>
    public Texture? texMy { get; private set; }
    /// <summary>Neither loaded nor on its way.</summary>
    public bool IsEmpty { get; private set; } = true;

    /// <summary>From now on the tile waits for its texture.</summary>
    public void LoadTile() => IsEmpty = false;

    public void SetTileTexture(Texture? tex)
    {
        // The ground has been left behind before its picture came.
        if (IsEmpty) return;
        ground[x, y] = texMy = tex;
    }

    public void Clear()
    {
        ground[x, y] = null;
        texMy?.Destroy();
        texMy = null;
        IsEmpty = true;
    }
}
