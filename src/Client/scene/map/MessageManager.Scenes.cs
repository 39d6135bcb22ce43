namespace Qinglan;

// Requests to enter other maps, and the checks before them.
partial class MessageManager
{
    const int DefaultMap = 1000, City = 100;

    /// <param name="mapId">0 leads to the default map.</param>
    /// <param name="bEnterByUI">False for a passage on the map and for a scene of the story; true for any other way to the map.</param>
    public void sendMessageChangeScene(int mapId, bool bEnterByUI, bool isCheck)
    {
        if (MayLeave() && (!isCheck || CheckChangeScene(mapId, bEnterByUI))) Ask(mapId, bEnterByUI);
    }

    void Ask(int mapId, bool bEnterByUI)
    {
        if (mapId == MapIds.GuildLand) GuildManager.Instance.SendAskEnterGuildLingdi();
        else AskEnter(mapId == 0 ? DefaultMap : mapId, 0, bEnterByUI);
    }

    /// <summary>Whether the player may go to a map. If not, a message usually tells why.</summary>
    public bool CheckChangeScene(int mapId, bool bEnterByUI)
    {
        if (Bound) return false;
        if (Global.InMapType(MapCate.Prison))
        {
            if (DialogManager.Instance.SureType is eDialogSureType.eZhengSongFDJ or eDialogSureType.eSureBackCity) return false;
            return Refuse("In_Prison_CanNot_Though_HomeMap");
        }
        var target = ConfigDataManager.GetInstance().getMapConfig().getMapData(mapId);
        if (my_property.getLevel() < target.nEnterLevel)
        {
            ViewHelper.DisplayMessageLanguage("EnterScene_Level_NotEnough", target.nEnterLevel);
            return false;
        }
        if (bEnterByUI && ChargeDartManager.Instance.IsInChargeDart(false)) return Refuse("YaBiao_CanNotDoThis");
        // Disk and memory are checked before the request, as the player may have to pay for entering an instance.
        if (!HasRoomFor(mapId)) return false;
        bool closed = target.mapCate is MapCate.OutKingCity or MapCate.InKingCity
            && CityWarManager.IsCityWarPrepareTime() && !CityWarManager.IsInCityOwnerGroup();
        return !closed || Refuse("CanNotJoinWangCheng");
    }

    /// <summary>Whether the player may enter an instance or an activity.</summary>
    public bool CheckChangeScene() =>
        !Bound && (!Global.InMapType(MapCate.Prison) || Refuse("In_Prison_CanNot_Though_HomeMap"))
        && (!ChargeDartManager.Instance.IsInChargeDart(false) || Refuse("YaBiao_CanNotDoThis"));

    /// <summary>Whether disk and memory have room for painting the ground of a map; if not, a message says so. This must be asked before the player pays
    /// for an instance or uses up one of its daily turns, which would be for nothing.</summary>
    public static bool HasRoomFor(int mapId) =>
        Map.Obstacle(ConfigDataManager.GetInstance().getMapConfig().getMapData(mapId)) is not { } obstacle || Refuse(obstacle);

    public bool CheckChangeSceneByConditionId(int conditionid) =>
        conditionid == 0 || ConditionManager.Instance.CheckByConditionFomulationId(conditionid);

    /// <summary>Whether the player may choose a map. If not, a message usually tells why.</summary>
    public bool MayTransferTo(int mapId) => MayLeave() && CheckChangeScene(mapId, true);

    /// <summary>Asks to enter a map that the player has chosen, or to which he is led. He leaves a mount that is not allowed there.</summary>
    /// <returns>False if the player may not enter the map.</returns>
    public bool StartTransferMap(int mapId)
    {
        if (!MayTransferTo(mapId)) return false;
        MountManager.Instance.LeaveMountFor(ConfigDataManager.GetInstance().getMapConfig().getMapData(mapId));
        Ask(mapId, true);
        return true;
    }

    /// <summary>Called when the server moves the player: ends whatever he was doing, except a fight that goes on in the same copy of a map.</summary>
    public void WhenAllowTranMap()
    {
        CharacterPlayer.sPlayerMe?.LeaveMap();
        CharacterPlayer.sPlayerMe?.PathFinding?.m_ChangingScene = true;
        SyncManager.GetInstance().ChangeScene(true);
        if (SceneManager.Instance.StaysInCopy) return;
        ShortcutManager.Instance.ChangeFightAutoState(false, true);
        RevivalManager.Instance.RevivalTimes = 0;
    }

    /// <summary>Asks to return to the city, without checking first whether the player may leave.</summary>
    /// <param name="bTransport">With false, the request says that the player has chosen the city in a window.</param>
    public void sendMessageReturnCity(bool bTransport)
    {
        SyncManager.GetInstance().ChangeScene(true);
        ShortcutManager.Instance.ChangeFightAutoState(false, true);
        Gate.instance.sendNotification(MsgConstant.MSG_SHOW_OR_HIDE_TARGET, false);
        AskEnter(City, City, !bTransport);
    }

    /// <summary>Called when the server has sent the player to a map that cannot be shown. As it would do so again at each login, this asks to enter
    /// his last map, or else the first one that can be shown.</summary>
    /// <param name="isCopy">True if the player is in a copy of the map, which he then leaves.</param>
    public void TurnBack(MapDataItem missing, bool isCopy)
    {
        if (isCopy)
        {
            LuaAction.sendAction(LuaAction.ACTION_OUT_JUQIONG_FB, 0, 0);
            return;
        }
        // If the player follows his leader, the server would take him to this map again at once.
        var team = TeamManager.Instance;
        if (team.GetFollowState(TeamManager.MyId) == TeamFollowState.TFS_FOLLOW) team.followCancelReq();
        var maps = ConfigDataManager.GetInstance().getMapConfig();
        int[] nearest = [SceneManager.Instance.currentMapID, SceneManager.Instance.lastMapID, .. maps.Keys];
        int back = Array.Find(nearest, id => maps.getMapData(id) is var map && map.clientNO != missing.clientNO && map.worldTransLimit == 0
            && map.nEnterLevel <= my_property.getLevel() && Map.Coming(map) is null && Map.Exists(map));
        if (back > 0) AskEnter(back, 0, byWindow: false);
    }

    static bool MayLeave() =>
        !Global.InMapType(MapCate.Glory_Field, MapCate.WudaohuiLounge, MapCate.WudaohuiFight) || Refuse("_MapCanNotbeTransmitted");

    /// <summary>True if the player follows his leader, is dizzy, or rides behind another player. A message then tells him so.</summary>
    public static bool Bound => TeamManager.Instance.BFollowState(true)
        || Has(BUFF_TYPE.BT_DIZZY) && !Refuse("CAN_NOT_MOVE")
        || Has(BUFF_TYPE.BT_FOLLOWER_MOUNT) && !Refuse("GongCheng_CanNotDoThis");

    static bool Has(BUFF_TYPE buff) => CharacterPlayer.sPlayerMe is { } player && player.Exists && player.HasBuff(buff);

    static bool Refuse(string key)
    {
        ViewHelper.DisplayMessageLanguage(key);
        return false;
    }

    /// <summary>Asks the server to let the player enter a map. The request also contains his health, his mana, and the gains that scripts have
    /// counted, but the server reads only the map.</summary>
    void AskEnter(int map, int scene, bool byWindow)
    {
        new GCAskEnterScene
        {
            m_n32MapID = map,
            m_n32SceneID = scene,
            m_bEnterByUI = byWindow,
            m_un32HPVessel = (uint)my_property.getHP(),
            m_un32MPVessel = (uint)my_property.getMP(),
            m_un32GotExp = (uint)exp_acc,
            m_un32GotSilver = (uint)gold_acc,
        }.Send();
        exp_acc = 0;
        gold_acc = 0;
    }
}

sealed class GCAskEnterScene() : ClientRequest(eC2GType.C2G_EnterScene)
{
    public int m_n32MapID, m_n32SceneID;
    public bool m_bEnterByUI;
    public uint m_un32HPVessel, m_un32MPVessel, m_un32GotExp, m_un32GotSilver;

    protected override void Write(FrameWriter w) => w.I32(m_n32MapID).I32(m_n32SceneID).Bool(m_bEnterByUI)
        .U32(m_un32HPVessel).U32(m_un32MPVessel).U32(m_un32GotExp).U32(m_un32GotSilver);
}

/// <summary>The team's leader has taken a passage. A member who follows the leader takes it, too. The server never sends this, as it moves the
/// followers itself.</summary>
[ServerMessage(eG2CType.G2C_NotifyNPCTransmit)]
sealed class NotifyNPCTransmit : ServerMessage
{
    public uint TransmitID;

    protected override void Read(ref FrameReader r) => TransmitID = r.U32();

    protected override void Apply()
    {
        if (CharacterPlayer.sPlayerMe is { } player && player.Exists && player.HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM))
            LuaAction.sendAction(TransmitID, 0, 0);
    }
}
