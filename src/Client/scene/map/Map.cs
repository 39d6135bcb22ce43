namespace Qinglan;

/// <summary>The map in which the player is. Its ground comes from an archive of painted tiles, everything else from a
/// grid file.</summary>
sealed partial class Map : MapBase
{
    const string Levels = "Scene/Level/";

    readonly TileLayer ground;
    /// <summary>What the map's author has placed in it by hand: light, weather, triggers.</summary>
    Node? level;

    public MapTile[] MapTiles = [];
    /// <summary>The map's number as a text, which is also the name of the archive of its tiles.</summary>
    public string MapName = "";
    public string MapVersion = "";
    /// <summary>The map's size in pixels, in tiles and in cells.</summary>
    public int Width, Height, TileW, TileH, CellW, CellH;
    /// <summary>What each cell holds, by row and column from the lower left.</summary>
    public int[,] gridArray = new int[0, 0];
    public readonly Node TerrainLayer, MapEffectObjectLayer;

    public Map()
    {
        TerrainLayer = new Node(nameof(TerrainLayer)) { Layer = LAYER_NUM_TERRAIN };
        MapEffectObjectLayer = new Node(nameof(MapEffectObjectLayer));
        ground = TerrainLayer.Add<TileLayer>();
    }

    /// <summary>Builds the empty map.</summary>
    public bool InitMap(int w, int h)
    {
        MapEffectObjectLayer.Active = CacheManager.GetInstance().GetCacheInfo().mapEffect;
        Global.MapEffectObject = MapEffectObjectLayer;
        (TileW, TileH) = (w, h);
        (Width, Height) = (w * TILE_PIXEL_X, h * TILE_PIXEL_Y);
        (CellW, CellH) = (w * MapGrid.CellsPerTile, h * MapGrid.CellsPerTile);
        gridArray = new int[CellH, CellW];
        ground.Resize(w, h);
        MapTiles = new MapTile[w * h];
        for (int i = 0; i < MapTiles.Length; i++)
        {
            IndexToTile(i, out int x, out int y);
            MapTiles[i] = new(ground, x, y);
        }
        AddFloor();
        return true;
    }

    /// <summary>Loads the grid, and begins to open the ground. A map without a grid has no size, and nothing in it.</summary>
    public IEnumerator LoadMap(int mapIdCur)
    {
        var record = ConfigDataManager.GetInstance().getMapConfig().getMapData(mapIdCur);
        MapName = $"{record.clientNO}";
        LoadMapABReq();
        yield return null;
        if (ReadGrid(record) is { } grid) Use(grid);
        else Arrived();
        LoadingProgress.addProgressPercent(10);
        yield return null;
        AStarAlgorithm.GetInstance().ParseMapPathFile(this);
        OtherWorkAfterReadMapXml();
    }

    /// <summary>Whether the player can enter a map: it has a grid and a ground, and neither is damaged.</summary>
    public static bool Exists(MapDataItem record) =>
        record.clientNO > 0 && ReadGrid(record) is not null
        && (Coming(record) is not null || Pack.Open(TilesFile($"{record.clientNO}")) is { Names.Count: > 0 });

    /// <summary>The progress of a ground that is still being painted: its percentage, and when the painter last reported. Null if the ground is
    /// ready.</summary>
    public static (int Percent, DateTime Told)? Coming(MapDataItem record) => Pack.Coming($"Maps/{record.clientNO}");
    /// <summary>The key of the text that tells why the ground of a map cannot be painted now: the disk or the memory is full. Otherwise null.</summary>
    public static string? Obstacle(MapDataItem record) => Coming(record)?.Percent switch
    {
        Pack.LacksRoom => "disk_full",
        Pack.LacksMemory => "memory_full",
        _ => null,
    };
    public static void Hurry(MapDataItem record) => Pack.Hurry($"Maps/{record.clientNO}");

    /// <summary>Destroys the map, and everything that lies in it.</summary>
    public void Destroy()
    {
        mapEffects.Clear();
        regionInvalidPklayers.Clear();
        TerrainLayer.Destroy();
        ChuanSongDianObjectLayer.Destroy();
        MapEffectObjectLayer.Destroy();
        level?.Destroy();
        CloseTiles();
    }

    void Use(MapGrid grid)
    {
        InitMap(grid.Across, grid.Up);
        MapVersion = grid.Version;
        gridArray = grid.Cells;
        regionInvalidPklayers.AddRange(grid.Safe);
        mapEffects.AddRange(grid.Lights.Select(l => new MapEffectDataItem(l)));
        if (Pack.BuiltIn.Has<Template>(Levels + MapName)) level = AssetsManager.LoadTemplate(Levels + MapName);
    }

    void OtherWorkAfterReadMapXml()
    {
        testtest.instance?.LoadRoleMapData();
        AStarAlgorithm.GetInstance().ParseMonsterWallMapPathFile(MessageManager.Instance.my_property.getServerMapID());
        LoadingProgress.addProgressPercent(10);
    }

    /// <summary>Adds the floor that catches clicks on the ground.</summary>
    void AddFloor()
    {
        var floor = new Node("BGRenderTex", TerrainLayer) { Layer = Layers.Of("BGRenderTex") };
        floor.Add<HitBox>(box => (box.Center, box.Size) = (new(TileW / 2f, 0, TileH / 2f), new(TileW, 0, TileH)));
    }

    static MapGrid? ReadGrid(MapDataItem record)
    {
        if (Pack.BuiltIn.Load<Text>($"Conf/MapGrid/{record.mapData}") is not { } file)
        {
            Log.Error($"{record.mapData}is null:");
            return null;
        }
        try
        {
            return MapGrid.Read(new MemoryStream(file.Bytes.ToArray()));
        }
        catch (InvalidDataException e)
        {
            Log.Error($"The grid of map {record.mapData} is damaged: {e.Message}");
            return null;
        }
    }
}
