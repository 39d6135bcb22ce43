namespace Qinglan;

/// <summary>The small map in the corner. Its picture moves under the player, who stays in the middle until a border is near.</summary>
sealed partial class MiniMap : UIBase
{
    const string Pictures = "UI/Texture/smallmap/";
    const int FramesBetweenLooks = 10;
    /// <summary>Half the size of the part of the picture that is visible.</summary>
    static readonly Vector2 view = new(100, 75);

    public static MiniMap? Instance;

    /// <summary>The way that the player walks, its end first. The map window fills this list and shows the way; the small map doesn't show
    /// it.</summary>
    public static List<Vector3> m_kFoundPointContainer = [];

    [Child("MiniMap")] Node _miniMapObj = null!;
    [Child("MiniMap/mapName")] Label _mapNameLab = null!;
    [Child("MiniMap/Panel/Texture")] Image _mapTexture = null!;
    [Child("MiniMap/CurPos")] Label _curPos = null!;
    [Child("MiniMap/Panel/self")] Node playerNotice = null!;

    /// <summary>The player's cell.</summary>
    public int xx, zz;
    public Vector3 curPos => new(xx, 0, zz);
    public bool _bShowMiniMap;
    MapDataItem? mapItemData;
    MapPicture picture;

    public override void Wake()
    {
        One.AtEnd(static () => Instance = null);
        Instance = this;
        NewHomeModeBtn.Events.Click = static _ => SwitchHomeMode();
        // The picture follows the player, so the pointer can't drag it.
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
        if (!_bShowMiniMap) return;
        if (SceneManager.Instance.GetCurMapData() is not { } map)
        {
            Log.Info($"DisPlayMiniMap:mapItemData == null mapId:{CharacterPlayer.character_property.getServerMapID()}");
            return;
        }
        mapItemData = map;
        picture = MapPicture.Of(map);
        _mapNameLab.Text = map.name;
        _mapTexture.Texture = SourceManager.Instance.getTextByIconName(map.texture, Pictures);
        _mapTexture.Size = new(map.mapTextureWidth, MapPicture.Height);
        _curPos.Text = "";
        MarkPeopleAnew();
    }

    public override void Update()
    {
        if (Time.Frame % FramesBetweenLooks != 0 || testtest.instance is not { bLoadMapOver: true }
            || CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        var at = me.mirroPos;
        ShowCell(at);
        if (me is { m_curGridIndexX: 0, m_curGridIndexZ: 0 }) (me.m_curGridIndexX, me.m_curGridIndexZ) = (xx, zz);
        if (_bShowMiniMap)
        {
            playerNotice.LocalAngles = new(0, 0, -me.Node.WorldAngles.Y);
            if (mapItemData is not null) CalMapBound(at);
        }
        for (int i = m_kFoundPointContainer.Count - 1; i >= 0; i--)
            if (Vector3.DistanceSquared(m_kFoundPointContainer[i], at) < 1) m_kFoundPointContainer.RemoveAt(i);
    }

    /// <summary>Moves the picture so that the player stays in the middle, until the picture's border reaches the frame.</summary>
    public void CalMapBound(Vector3 player)
    {
        var onPicture = setNoticePos(player.X, player.Z);
        var place = Vector2.Clamp(new(-onPicture.X, -onPicture.Y), -Room, Room);
        _mapTexture.Node.LocalPosition = new(place, 0);
        playerNotice.LocalPosition = onPicture + new Vector3(place, 0);
    }

    /// <summary>Holds the picture at up to two borders: 1 left, 2 right, 3 top, 4 bottom. Otherwise it follows the player.</summary>
    public void CalMapBound(int zone, int corner)
    {
        var at = CharacterPlayer.sPlayerMe?.mirroPos ?? default;
        var follow = -setNoticePos(at.X, at.Z);
        _mapTexture.Node.LocalPosition = (zone, corner) is (0, _) or (1 or 2, 0 or 3 or 4) or (3 or 4, 0 or 1 or 2)
            ? new(Held(1) ? Room.X : Held(2) ? -Room.X : follow.X, Held(4) ? Room.Y : Held(3) ? -Room.Y : follow.Y, 0)
            : default;

        bool Held(int border) => zone == border || (zone != 0 && corner == border);
    }

    /// <summary>How far the picture can move to each side.</summary>
    Vector2 Room => Vector2.Max(_mapTexture.Size / 2 - view, default);

    /// <summary>Where a point of the map lies in the picture, counted from the picture's middle.</summary>
    public Vector3 setNoticePos(float x, float z) => new(picture.At(new(x, 0, z)) - _mapTexture.Size / 2, 0);

    void ShowCell(Vector3 at)
    {
        AStarAlgorithm.GetInstance().GamePointToIndex(at, out int x, out int z);
        if ((x, z) == (xx, zz) && _curPos.Text.Length > 0) return;
        (xx, zz) = (x, z);
        _curPos.Text = $"({x},{z})";
    }
}
