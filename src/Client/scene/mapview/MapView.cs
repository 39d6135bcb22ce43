/*
 * Shows one of two panels, the picture of the player's map or the world, and keeps the marks on
 * the picture current. Messages reach the window through MapMediator, which turns each into a call
 * on the view. Both panels work from the chosen map in MapManager._selectMapID, so Init has to set
 * it before the first ActiveFunctionTable draws the picture. After that, Update moves the player's
 * mark and the route.
 */
namespace Qinglan;

/// <summary>The map window. It shows either the map in which the player is, or the world.</summary>
sealed partial class MapView : HelperView
{
    /// <summary>The window that was opened last.</summary>
    public static MapView? instance;

    [Child("map/miniMap")] public Node _curMapObj = null!;
    [Child("map/worldMap")] public Node _worldMapObj = null!;
    [Child("tabs/tab1")] public Node _tab1 = null!;

    public bool isCurMap;

    public override ViewMediator Register() => new MapMediator(this);

    public override void Wake()
    {
        instance = this;
        _tab1.Active = !Global.bInGloryField;
        FindTeamPlayerPre();
    }

    public void Init()
    {
        MapManager.Instance._selectMapID = MessageManager.Instance.my_property.getServerMapID();
        InitShowFlag(Global.InMapType(MapCate.GuildWar));
    }

    public override void Start() => TeamPlayerPos();

    public override void Update()
    {
        if (!ShowsMyMap || CharacterPlayer.sPlayerMe is not { } player || !player.Exists) return;
        // The player's mark moves first, because FollowRoute measures the distance to the dots and
        // the goal from it.
        ShowPlayer(player);
        FollowRoute(player);
        if (Global.InMapType(MapCate.GuildWar)) UpdateShowGuildWarFlagPos();
    }

    /// <summary>Switches between the player's map and the world.</summary>
    public void ActiveFunctionTable()
    {
        // An open list is closed while isCurMap is still true. updateListShow calls this method
        // only when isCurMap is false, so the two cannot call each other without end.
        if (isShowList && isCurMap) updateListShow();
        isCurMap = Input.Switched(isCurMap);
        (_curMapObj.Active, _worldMapObj.Active) = (isCurMap, !isCurMap);
        if (!isCurMap) ShowWorld();
        else
        {
            if (_curMapId != MapManager.Instance._selectMapID) DisPlayerMiniMapTable();
            UpdateChannel();
        }
    }

    static bool ShowsMyMap => MapManager.Instance._selectMapID == MessageManager.Instance.my_property.getServerMapID();
}

sealed class MapMediator(MapView view) : ViewMediator<MapView>(view, MediatorName.MAP_MEDIATOR)
{
    /// <summary>
    /// The number of a map is unboxed here, so its sender must pass an int; a boxed uint would
    /// throw.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_CLOSE_MAP] = _ => UIManager.Instance.closeWindow("ui_map", true),
        [MsgConstant.MSG_MAP_DISPLAY_TABLE] = _ => View.ActiveFunctionTable(),
        [MsgConstant.MSG_MAP_DISPLAY_IDENTIFIER] = _ => View.DisPlayerNotice(),
        [MsgConstant.MSG_MAP_UPDATE_LIST_SHOW] = _ => View.updateListShow(),
        [MsgConstant.MSG_MAP_UPDATE_SELECT] = row => View.ClearSelectNotice((Node)row!),
        [MsgConstant.MSG_MAP_TOUCH_PATHfINDING] = _ => View.touchPathFinding(),
        [MsgConstant.MSG_MAP_SELECT_MAP] = map => View.selectNotify((int)map!),
        [MsgConstant.MSG_MAP_UPDATE_LINE] = _ => View.UpdateChannel(),
        [MsgConstant.MSG_UPDATE_TEAMMEM_LIST] = _ => View.TeamPlayerPos(),
    };
}
