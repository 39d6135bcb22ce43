namespace Qinglan;

// Takes the player from map to map. A map that uses the same scene as the last one is entered at once. Any other map, and always a house or its
// courtyard, is loaded behind the loading screen, together with the scene "Game".
partial class MainLogic
{
    const int SkillSlots = 24;

    /// <summary>True once the channel was told that the player is in the game.</summary>
    bool haveSend;

    /// <summary>The cell where the player enters the map.</summary>
    public Global.MoveGrid m_enterInPos;

    /// <summary>The node that holds the copies which pools keep for later use.</summary>
    public Node? poolObj;
    public PoolDynamicCreatorManager? pPoolDynamicCreatorManager;

    /// <summary>Brings the player into the game, once the server has sent the data of his role.</summary>
    public void enterGame()
    {
        Time.Scale = 1;
        SkillTalentManager.Instance.SkillConfList = new int[SkillSlots];
        TellChannel();
        if (!isInGame)
        {
            InitUi();
            isInGame = true;
        }
        if (CharacterPlayer.sPlayerMe.Exists) CharacterPlayer.sPlayerMe.applyProperty();
        else MakePlayer();
    }

    public void InitUi()
    {
        UIManager.Instance.openWindow("ui_root");
        if (UIManager.Instance.getRootTrans() is not { } root) return;
        SceneManager.Instance.setDontDestroyObj(root);
        TaskManager.Instance.EffectMask = root.FindOrNull("Camera/mask");
        UIManager.Instance.UITOPCarmera = root.FindOrNull("TopCamera")?.GetOrNull<Camera>();
        PlayerManager.uiCamera = root.All<Camera>();
    }

    /// <summary>Lets the player enter a map. True if the map is set up in the present scene; false if another scene is loaded, or if there is no such
    /// map.</summary>
    public bool enterScene(uint id)
    {
        StandAside(Global.currentPlayer);
        if (ConfigDataManager.GetInstance().getMapConfig().getMapData((int)id) is not { clientNO: > 0 } map) return false;
        var scenes = SceneManager.Instance;
        scenes.sceneID = map.clientNO;
        scenes.SetSceneType(map.mapCate);
        scenes.nextMapID = MessageManager.Instance.my_property.getServerMapID();
        scenes.bSameScene = scenes.JudgeSameScene((int)id);
        scenes.changeScene();
        if (map.wallmonsterID is [var wall, ..] && int.TryParse(wall.Replace("Conf/Data/MonsterGrid/", ""), out int grid))
            MonsterManager.wallGridMonsterId = grid;
        RemoveObjectsInChangeScene();
        MainView.mainView?.ShowOrHideTarget(false);
        if (!scenes.bSameScene || map.mapCate == MapCate.HomeNew)
        {
            LeaveScene();
            return false;
        }
        ChangeWithinScene(map);
        return true;
    }

    /// <summary>Removes what belongs to the old map, except its NPCs and drops, which go when the new map is set up. The player and his companions
    /// stay.</summary>
    public void RemoveObjectsInChangeScene()
    {
        LevelStage.Clear();
        MiniMap.Instance?.RemoveAllNotice();
        PlayerManager.Instance.destroyPlayerOther();
        MonsterManager.Instance.destroyAllMonster();
        CollectionManager.Instance.destroyAllItemCollections();
        CollectionManager.Instance.destroyAllTaskCollections();
        SceneSpecialAudioManager.Instance.destoryAllAudioItems();
        EffectManager.Instance.DestroyAllDelayEffectInediatily();
        CharacterPlayer.sPlayerMe?.ForgetEnemy();
        TalkSendManager.Instance.wordTarget = null;
        AnimationManager.Instance.ClearRoleAni();
    }

    /// <summary>For scripts that open the loading screen themselves.</summary>
    public static IEnumerator loadLoadingScene()
    {
        LeaveLogin();
        var loading = SceneManager.Instance.LoadLevelAsync(Constant.LOADING_SCENE);
        loading.Activate();
        SceneManager.Instance.lvlName = Constant.LOADING_SCENE;
        yield return loading;
    }

    public static void LeaveLogin()
    {
        create_role_ui?.Destroy();
        create_role_scene?.Destroy();
    }

    static void LeaveScene()
    {
        Global.m_bInGame = false;
        LeaveLogin();
        SceneManager.Instance.LoadScene(Constant.LOADING_SCENE);
        SceneManager.Instance.lvlName = Constant.LOADING_SCENE;
    }

    void ChangeWithinScene(MapDataItem map)
    {
        MainView.mainView?.BtnExitShow(map.worldTransLimit == 1);
        // The map window stays open if it already shows the new map, as after a change of line.
        if (MapManager.Instance._selectMapID != map.id) UIManager.Instance.closeWindow("ui_map");
        MiniMap.Instance?.DisPlayMiniMap();
        AudioManager.Instance.FollowMap();
        if (SceneManager.Instance.isPlayEffect) UIManager.Instance.PlayEffectChangeSameScene(30);
        SceneManager.Instance.isPlayEffect = false;
        Run(InitGameScene(bSameScene: true));
        CharacterPlayer.sPlayerMe?.PathFinding?.m_ChangingScene = false;
        Global.isChangeScence = false;
        CutSceneManager.Instance.EndReturn();
        CutSceneManager.Instance.BeginIn(map.id);
        if (TaskFollowListView.Instance is { Exists: true, Active: true } tracker) tracker.OfferNextRound();
    }

    void MakePlayer()
    {
        ItemManager.GetInstance().NetSelfOtherInfo();
        PlayerManager.Instance.createPlayerMe(MessageManager.Instance.my_property);
        CacheManager.GetInstance().initAutoUseMedicineInfo();
        CacheManager.GetInstance().initEatMedicineInfo();
        int role = MessageManager.Instance.my_property.getRoleID();
        TalkManager.Instance.getWhisperData(role);
        TalkManager.Instance.getRecentLinkMan(role);
    }

    void TellChannel()
    {
        if (haveSend) return;
        haveSend = true;
        if (OnAggregator) CommonSDKManager.instance.onEnterGame();
        if (m_ePlatform != EPlatformID.ePlatformID_Tollan || ServerManager.Instance.CurrentVo is not { } server) return;
        var role = MessageManager.Instance.my_property;
        SDKManager.Instance.SetLoginServer($"{server.ServerId:D3}", server.Name);
        SDKManager.Instance.SetGameRoleNameAndGameLevel(role.getNickName(), $"{role.getLevel()}");
    }

    /// <summary>For scripts: stops the model that they have put into <see cref="Global.currentPlayer"/>, and moves it out of sight, as it has no
    /// place in the world.</summary>
    static void StandAside(Node? model)
    {
        if (!model.Exists || model.GetOrNull<ClipPlayer>() is not { } clips) return;
        clips.Stop();
        model.LocalPosition = new(1000);
    }
}
