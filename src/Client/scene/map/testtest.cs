namespace Qinglan;

/// <summary>Keeps the map around the player up to date: the ground, the cameras over it, and the NPCs. It belongs to the scene "Game", and runs after
/// the players have moved, so that the cameras follow without delay.</summary>
[Order(100)]
sealed partial class testtest : Component
{
    /// <summary>How many tiles farther away the ground is unloaded than it is loaded, so that a player who walks to and fro does not load it again
    /// and again.</summary>
    const int Keep = 2;

    public static testtest? instance;
    /// <summary>The map around the player; null before the first map is loaded.</summary>
    public static Map? gMap;
    /// <summary>The server's number of the map that the player is entering or has entered last.</summary>
    public static int mapIdCur;

    readonly List<int> tileIndexs = [];
    (int X, int Y) preTitle = (int.MinValue, 0), range;

    /// <summary>The player's node, once he stands in the map.</summary>
    public Node? gHeroTrue;
    /// <summary>True once the player has been placed on the new map.</summary>
    public bool bLoadMapOver;

    public override void Wake()
    {
        instance = this;
        One.AtEnd(static () =>
        {
            instance = null;
            gMap = null;
        });
    }

    public override void Update() => UpdateView();

    public override void OnDestroy()
    {
        if (instance == this) instance = null;
    }

    /// <summary>Loads the new map in place of the old one.</summary>
    public IEnumerator InitMap()
    {
        gMap?.Destroy();
        gMap = new();
        yield return gMap.LoadMap(mapIdCur);
    }

    /// <summary>Called when the map's grid is loaded: lets the player enter the map.</summary>
    public void LoadRoleMapData()
    {
        gHeroTrue = CharacterPlayer.sPlayerMe?.Node;
        Global.InitHudText();
        CharacterPlayer.sPlayerMe?.PathFinding?.m_ChangingScene = false;
        setRolePosition();
        bLoadMapOver = true;
    }

    /// <summary>Puts the player and his companions where they enter the map.</summary>
    public void setRolePosition()
    {
        if (CharacterPlayer.sPlayerMe is not { } player || !player.Exists) return;
        var cell = MessageManager.Instance.my_property.getEnterCityPos();
        Map.EnterMap(player.Node, (int)cell.X, (int)cell.Z);
        UpdateView();
        player.BringCompanions();
        // The name boards of the companions were removed with the old map.
        player.m_kPet?.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_PET, 0);
        player.m_kFenShen?.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_FENSHEN, 0);
    }

    public void UpdateView()
    {
        if (!gHeroTrue.Exists || gMap is not { TileW: > 0 } map || !Global.cameraMain.Exists) return;
        SetMainCameraViewPosition();
        var at = Global.cameraMain.Node.WorldPosition;
        LoadMaps((int)at.X, map.TileH - 1 - (int)at.Z);
        map.UpdateMapEffectes();
        CheckShowNPC();
    }

    /// <summary>Moves both cameras in one step, so that the ground and the figures stay together.</summary>
    public void SetMainCameraViewPosition()
    {
        if (!Global.cameraMain.Exists || CharacterPlayer.sPlayerMe is not { } player) return;
        var follow = CameraFollow.sCameraFollow is { Exists: true, Enabled: true } leading ? leading : null;
        float size = Global.cameraMain.Size = MapCameras.HalfHeightFor(App.ScreenSize) * (follow?.Zoom ?? 1);
        var at = GetViewPosition(follow?.Focus ?? player.mirroPos) + (follow?.m_kShakeOffset ?? default) with { Y = 0 };
        Global.cameraMain.Node.WorldPosition = at;
        if (Global.camera.Exists)
        {
            Global.camera.Node.WorldPosition = MapCameras.FigureCamera(at);
            Global.camera.Size = size;
        }
    }

    static Vector3 GetViewPosition(Vector3 player)
    {
        var half = HalfView;
        return MapCameras.Camera(player, gMap is { } map ? new(map.TileW, map.TileH) : default, half.X, half.Y);
    }

    /// <summary>Half of what the window shows, in tiles.</summary>
    static Vector2 HalfView => new Vector2(App.ScreenSize.X / App.ScreenSize.Y, 1) * Global.cameraMain!.Size;

    /// <summary>Loads the ground around a tile, and unloads what is far from it. Tiles that are already in view are loaded at once.</summary>
    void LoadMaps(int tileX, int tileY)
    {
        var map = gMap!;
        if (!map.TilesOpen) return;
        var half = HalfView;
        (int X, int Y) seen = ((int)half.X + 1, (int)half.Y + 1);
        var wanted = (X: Math.Max(MapBase.TILE_RANGE_X, seen.X + 1), Y: Math.Max(MapBase.TILE_RANGE_Y, seen.Y + 1));
        if (preTitle == (tileX, tileY) && range == wanted) return;
        (preTitle, range) = ((tileX, tileY), wanted);

        tileIndexs.Clear();
        foreach (var tile in map.MapTiles)
        {
            int x = Math.Abs(tile.TX - tileX), y = Math.Abs(tile.TY - tileY);
            if (x > wanted.X + Keep || y > wanted.Y + Keep)
            {
                if (!tile.IsEmpty) tile.Clear();
            }
            else if (x <= wanted.X && y <= wanted.Y && tile.IsEmpty) tileIndexs.Add(map.TileToIndex(tile.TX, tile.TY));
            if (map.bFirstEnterScene && x <= seen.X && y <= seen.Y) map.LoadAtOnce(tile);
        }
        if (tileIndexs.Count > 0 || !map.bFirstEnterScene) map.LoadMapTiles(tileIndexs, 0);
    }
}
