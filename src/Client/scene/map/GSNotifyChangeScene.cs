namespace Qinglan;

/// <summary>The server has moved the player to another map, or to another place of this one.</summary>
[ServerMessage(eG2CType.G2C_RoleChangeScene)]
sealed class GSNotifyChangeScene : ServerMessage
{
    public uint m_un32MapID, m_un32SceneID, m_un32ClientNO;
    /// <summary>The cell where the player enters.</summary>
    public int m_fPosX, m_fPosY, m_fPosZ;

    protected override void Read(ref FrameReader r)
    {
        (m_un32MapID, m_un32SceneID, m_un32ClientNO) = (r.U32(), r.U32(), r.U32());
        (m_fPosX, m_fPosY, m_fPosZ) = (r.I32(), r.I32(), r.I32());
    }

    protected override void Apply()
    {
        var map = ConfigDataManager.GetInstance().getMapConfig().getMapData((int)m_un32MapID);
        if (!Map.Exists(map) || Map.Obstacle(map) is not null)
        {
            Refuse(map);
            return;
        }
        // Each copy of a map has a scene number of its own, which differs from the map's number.
        SceneManager.Instance.StaysInCopy = m_un32SceneID != m_un32MapID && (int)m_un32SceneID == MessageManager.Instance.my_property.getServerSceneID();
        if (!SceneManager.Instance.StaysInCopy) AutoPlay.NoteWayTo(map);
        MessageManager.Instance.WhenAllowTranMap();
        LoadMMOObjects.Instance.HoldBack();
        Gate.instance.sendNotification(MsgConstant.MSG_COMMON_NOTICE_HIDEUI);
        MainLogic.sMainLogic!.m_enterInPos = new() { nIndexX = m_fPosX, nIndexY = m_fPosY, nIndexZ = m_fPosZ };
        if (CharacterPlayer.sPlayerMe.Exists) changeMapBefore(map);
        Global.isChangeScence = true;
        Remember(MessageManager.Instance.my_property);
        TaskManager.Instance.Arrive((int)m_un32MapID);
        Enter();
    }

    /// <summary>Called when the new map cannot be shown: the player stays where he is, or goes back to the login if he is in no map yet.</summary>
    void Refuse(MapDataItem map)
    {
        string? obstacle = Map.Obstacle(map);
        if (obstacle is null) Log.Error($"There is no map {m_un32MapID}");
        MessageManager.Instance.TurnBack(map, m_un32SceneID != m_un32MapID);
        if (!Global.m_bInGame)
        {
            MainLogic.sMainLogic!.BackToLogin(obstacle ?? "loading_failed");
            return;
        }
        // If the player has asked to return to the city, he has stood still for the change since then, and can move again.
        SyncManager.GetInstance().ChangeScene(false);
        // The walk or the hunt that has led the player to this map would only lead him there again.
        TaskManager.Instance.ForgetWalk();
        CharacterPlayer.sPlayerMe?.GiveUpFight();
        ViewHelper.DisplayMessageLanguage(obstacle ?? "map_missing");
    }

    /// <summary>The player leaves a mount that is not allowed in the new map. On an escort he loses the shape of his cart, and gets it back
    /// there.</summary>
    static void changeMapBefore(MapDataItem map)
    {
        if (Global.isDoTask) Global.isDoTask = false;
        else MountManager.Instance.LeaveMountFor(map);
        if (CharacterPlayer.sPlayerMe is not { M_fairy.Exists: true } player) return;
        Global.isChangeFari = true;
        player.character_avatar?.StopFairy();
    }

    void Remember(CharacterProperty property)
    {
        testtest.mapIdCur = (int)m_un32MapID;
        property.setServerSceneID((int)m_un32SceneID);
        property.setServerMapID((int)m_un32MapID);
        property.setClientMapID((int)m_un32ClientNO);
        property.setEnterCityPos(m_fPosX, m_fPosY, m_fPosZ);
        if (CharacterPlayer.sPlayerMe is not { } player || !player.Exists) return;
        player.mirroPos = AStarAlgorithm.GetInstance().GetPositionByIndexCoord(m_fPosX, m_fPosZ);
        (player.m_curGridIndexX, player.m_curGridIndexZ) = (m_fPosX, m_fPosZ);
    }

    void Enter()
    {
        var (main, before) = (MainLogic.sMainLogic!, SceneManager.Instance.currentMapID);
        if (!CharacterPlayer.sPlayerMe.Exists) PlayerManager.Instance.createPlayerMe(MessageManager.Instance.my_property);
        if (CharacterPlayer.sPlayerMe.Exists) AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Map_Though, false);
        if (main.enterScene(m_un32MapID))
        {
            LoadMMOObjects.Instance.m_isLoadedSceneCollect = true;
            OnHookSettingManager.Instance.isSameMap = true;
        }
        else
        {
            // Further messages speak of figures in the new map, so they wait until the loading screen lets messages through again.
            main._bUpdateNetworkMessage = false;
            VirtualJoyStickProperty.ShowJoyTouch(false);
            TimerTick.MoveTimer(true);
        }
        CharacterPlayer.sPlayerMe?.PathFinding?.StopPathFinding(true);
        // Lets the player go on with the treasure hunt or the task that has led him here. If there is a loading screen, this happens when it closes.
        if (Global.m_bInGame && SceneManager.Instance.currentMapID != before) MainLogic.GoOn();
    }
}
