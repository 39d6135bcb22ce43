namespace Qinglan;

/// <summary>One square of the ground.</summary>
sealed class MapTile(TileLayer ground, int x, int y)
{
    bool shared;

    /// <summary>The column and row of this tile. Row 0 is at the top edge.</summary>
    public int TX => x;
    public int TY => y;
    /// <summary>The picture of this tile; null until it is loaded.</summary>
    public Texture? texMy { get; private set; }
    /// <summary>True if the tile's picture is neither loaded nor being loaded.</summary>
    public bool IsEmpty { get; private set; } = true;

    /// <summary>Notes that the tile's picture is being loaded.</summary>
    public void LoadTile() => IsEmpty = false;

    /// <param name="shared">True if other tiles show the same picture, which is then not destroyed with this tile.</param>
    public void SetTileTexture(Texture? tex, bool shared = false)
    {
        // While the picture was loading, the player has moved away from this tile.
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
