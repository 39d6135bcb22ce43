namespace Qinglan;

// The ground. Workers decode its tiles; the engine hands a few of them to the graphics card in each frame.
partial class Map
{
    const string Folder = "assets/resources/maps/";

    int underWay;

    /// <summary>The archive of the tiles while it is being opened, and then.</summary>
    public Loading<Pack>? m_req;
    public Pack? m_ab;
    /// <summary>The first part of the ground lies there.</summary>
    public bool bFirstEnterScene;
    /// <summary>Everything that was asked for lies there, or there is none: the loading screen may go.</summary>
    public bool m_bLoadMapTilesAyns;

    public void LoadMapABReq() => m_req = Pack.Request(TilesFile(MapName));

    /// <summary>False while the archive is being opened.</summary>
    public bool TilesOpen
    {
        get
        {
            if (m_req is not { Done: true }) return false;
            m_ab ??= m_req.Result;
            return true;
        }
    }

    /// <summary>Loads the tiles from one position of the list to its end.</summary>
    public void LoadMapTiles(List<int> tileIndexs, int beginIndex)
    {
        m_bLoadMapTilesAyns = false;
        if (m_ab is null)
        {
            if (!bFirstEnterScene) Log.Error("地图ab为空");
            Arrived();
            return;
        }
        for (int i = beginIndex; i < tileIndexs.Count; i++)
            if (MapTiles[tileIndexs[i]] is { IsEmpty: true } tile)
                Request(tile, tileIndexs[i]);
        if (underWay == 0) Arrived();
    }

    /// <summary>The tile can be seen now, so the game waits for it.</summary>
    public void LoadAtOnce(MapTile tile)
    {
        if (tile.texMy is not null || m_ab is null) return;
        tile.LoadTile();
        Show(tile, m_ab.Load<Texture>(TileName(TileToIndex(tile.TX, tile.TY))));
    }

    void Request(MapTile tile, int index)
    {
        tile.LoadTile();
        underWay++;
        m_ab!.Request<Texture>(TileName(index)).Then(picture =>
        {
            Show(tile, picture);
            if (--underWay == 0) Arrived();
        }, ground);
    }

    void Arrived()
    {
        if (!bFirstEnterScene) LoadingProgress.addProgressPercent(100);
        bFirstEnterScene = m_bLoadMapTilesAyns = true;
    }

    void CloseTiles()
    {
        m_ab?.Destroy();
        m_ab = null;
    }

    static string TilesFile(string number) => $"{Folder}{number}.trove";
    static string TileName(int index) => $"TILE_{index + 1:00}";

    /// <summary>All tiles without a picture of their own share one.</summary>
    void Show(MapTile tile, Texture? picture)
    {
        if (picture is not null) tile.SetTileTexture(picture);
        else tile.SetTileTexture(Substitutes.For<Texture>($"Maps/{MapName}"), shared: true);
    }
}
