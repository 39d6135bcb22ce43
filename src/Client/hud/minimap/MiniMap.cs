namespace Qinglan;

/// <summary>The small map in the corner. Its picture moves under the player, who stays in the middle until a border is near.</summary>
sealed partial class MiniMap : UIBase
{
    const string Pictures = "UI/Texture/smallmap/";
    const int FramesBetweenLooks = 10;
    /// <summary>Half of what is seen.</summary>
    static readonly Vector2 view = new(100, 75);

    public static MiniMap? Instance;

    /// <summary>The way that the player walks, its end first. The map window shows it too.</summary>
    public static List<Vector3> m_kFoundPointContainer = [];

    [Child("MiniMap")] Node _miniMapObj = null!;
    [Child("MiniMap/mapName")] Label _mapNameLab = null!;
    [Child("MiniMap/Panel/Texture")] Image _mapTexture = null!;
    [Child("MiniMap/CurPos")] Label _curPos = null!;
    [Child("MiniMap/Panel/self")] Node playerNotice = null!;

    /// <summary>The player's cell.</summary>
    public int xx, zz;
    public bool _bShowMiniMap;
    MapDataItem? mapItemData;
    MapPicture picture;

    public override void Wake()
    {
        One.AtEnd(static () => Instance = null);
        Instance = this;
        _miniMapObj.GetOrAdd<HitBox>();
        // The picture follows the player, not the pointer.
        F<HitBox>("MiniMap/Panel").Enabled = false;
        var events = EDispatcher.GetInstance();
        events.MiniMapNoticeAdd += MiniMapAddNotice;
        events.MiniMapNpcNoticeAdd += MinimapAddNpcNoctice;
        events.MiniMapNoticeRemove += RemoveNotice;
    }

    public override void OnEnable() => DisPlayMiniMap();
    public override void OnDisable() { }

    public override void OnDestroy()
    {
        var events = EDispatcher.GetInstance();
        events.MiniMapNoticeAdd -= MiniMapAddNotice;
        events.MiniMapNpcNoticeAdd -= MinimapAddNpcNoctice;
        events.MiniMapNoticeRemove -= RemoveNotice;
    }

    /// <summary>Shows the map on which the player is.</summary>
    public void DisPlayMiniMap()
    {
        _miniMapObj.Active = _bShowMiniMap = Global.IsShowMiniMap();
        if (!_bShowMiniMap || SceneManager.Instance.GetCurMapData() is not { } map) return;
        mapItemData = map;
        picture = MapPicture.Of(map);
        _mapNameLab.Text = map.name;
        _mapTexture.Texture = BundleMemManager.Instance.loadPictureSyn(Pictures + map.texture);
        _mapTexture.Size = new(map.mapTextureWidth, MapPicture.Height);
        (xx, zz) = (-1, -1);
    }

    public override void Update()
    {
        if (Time.Frame % FramesBetweenLooks != 0 || CharacterPlayer.sPlayerMe is not { Exists: true } me || mapItemData is null) return;
        var at = me.mirroPos;
        if (_bShowMiniMap)
        {
            playerNotice.LocalAngles = new(0, 0, -me.Node.WorldAngles.Y);
            CalMapBound(at);
            ShowCell(at);
        }
        for (int i = m_kFoundPointContainer.Count - 1; i >= 0; i--)
            if (Vector3.DistanceSquared(m_kFoundPointContainer[i], at) < 1) m_kFoundPointContainer.RemoveAt(i);
    }

    /// <summary>The player stays in the middle, but the picture never leaves its frame.</summary>
    public void CalMapBound(Vector3 player)
    {
        var onPicture = setNoticePos(player.X, player.Z);
        var room = Vector2.Max(_mapTexture.Size / 2 - view, default);
        var place = Vector2.Clamp(new(-onPicture.X, -onPicture.Y), -room, room);
        _mapTexture.Node.LocalPosition = new(place, 0);
        playerNotice.LocalPosition = onPicture + new Vector3(place, 0);
    }

    /// <summary>A point of the map as a place below the picture, whose middle is its origin.</summary>
    public Vector3 setNoticePos(float x, float z) => new(picture.At(new(x, 0, z)) - _mapTexture.Size / 2, 0);

    void ShowCell(Vector3 at)
    {
        AStarAlgorithm.GetInstance().GamePointToIndex(at, out int x, out int z);
        if ((x, z) == (xx, zz)) return;
        (xx, zz) = (x, z);
        _curPos.Text = $"({x},{z})";
    }
}
