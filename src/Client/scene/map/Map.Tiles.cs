namespace Qinglan;

// The ground of the map. Its tiles are decoded in the background, and the engine passes a few of them to the graphics card in each frame.
partial class Map
{
    const string Folder = "assets/resources/maps/";

    int underWay;

    /// <summary>The archive of the tiles: first the request that opens it, then the archive itself.</summary>
    public Loading<Pack>? m_req;
    public Pack? m_ab;
    /// <summary>True once the first part of the ground is loaded.</summary>
    public bool bFirstEnterScene;
    /// <summary>True once all requested tiles are loaded, or if there are none. The loading screen waits for this.</summary>
    public bool m_bLoadMapTilesAyns;

    public void LoadMapABReq() => m_req = Pack.Request(TilesFile(MapName));

    /// <summary>False until the archive of the tiles has been opened.</summary>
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

    /// <summary>Loads a tile that is already in view. The game waits until this is done.</summary>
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

    /// <summary>Shows the picture of a tile. All tiles without a picture of their own share a substitute.</summary>
    void Show(MapTile tile, Texture? picture)
    {
        if (picture is not null) tile.SetTileTexture(picture);
        else tile.SetTileTexture(Substitutes.For<Texture>($"Maps/{MapName}"), shared: true);
    }
}
