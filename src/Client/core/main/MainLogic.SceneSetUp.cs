namespace Qinglan;

// What happens after a scene has loaded. If a step fails, this is logged, and the next step follows.
partial class MainLogic
{
    /// <summary>Seconds between the player's arrival in a new map and the damage from hits that he took on his way there.</summary>
    const float HurtsWait = 0.1f;

    void OnSceneLoadedAction(string name)
    {
        AssetBundleLoadManager.releaseScenceBundle(name);
        switch (name)
        {
            case Constant.CREATE_ROLE_SCENE:
                getMessageCount = 0;
                loadCreateRoleUI();
                if (OnAggregator) CommonSDKManager.instance.OnLoginShown();
                break;
            case Constant.LOADING_SCENE:
                LoadingProgress.Open();
                InitGameScene_start();
                break;
            case Constant.GAME:
                Run(InitGameScene(bSameScene: false));
                break;
        }
    }

    /// <summary>Called when the loading screen appears: clears away what belongs to the old map.</summary>
    public void InitGameScene_start()
    {
        Global.m_bInGame = false;
        CutSceneManager.Instance.EndReturn();
        PlayerManager.Instance.EnableCamera(false);
        UIManager.Instance.closeAllUI(changeScene: true, closeRoot: false);
        NPCManager.Instance.StopInit();
        BattleMultiPlay.GetInstance().ResetData();
        BattleWorldBoss.GetInstance().ResetData();
        BuffManager.Instance.destroyAllBuffs();
        UIEffectManager.Clear();
    }

    public IEnumerator InitGameScene(bool bSameScene)
    {
        suspend = false;
        if (bSameScene) testtest.instance?.setRolePosition();
        else
        {
            PlayerManager.Instance.createPlayerCamera();
            PlayerManager.Instance.EnableCamera(false);
            yield return testtest.instance?.InitMap();
        }
        // The player may have left the world while the map was loading. The main window must not open over the login screen.
        if (leaving is { Done: false } || Scenes.Current == Constant.CREATE_ROLE_SCENE) yield break;
        LoadMMOObjects.Instance.m_isLoadedSceneMonster = true;
        Guarded("reloadUI", () => reloadUI(bSameScene));
        if (bSameScene)
        {
            NPCManager.Instance.ChangeWithinScene(SceneManager.Instance.nextMapID);
            Guarded(nameof(CrateObjectsInChangeScene), CrateObjectsInChangeScene);
            yield break;
        }
        LoadingProgress.addProgressPercent(10);
        yield return Wait.FrameEnd;
        Guarded(nameof(CrateObjectsInChangeScene), () =>
        {
            NPCManager.Instance.clearNPC();
            NPCManager.Instance.initNPC(SceneManager.Instance.nextMapID);
            CrateObjectsInChangeScene();
        });
        LoadingProgress.addProgressPercent(10);
        yield return Wait.FrameEnd;
        Global.isFristInScene = false;
        m_SkillArea?.isTimeOverCanNotFight = false;
    }

    public void CrateObjectsInChangeScene()
    {
        CharacterPlayer.sPlayerMe?.ForgetEnemy();
        DropItemManager.Instance.ClearDrop();
        DropItemManager.Instance.InitDropParent();
        CollectionManager.Instance.spawnTaskCollection();
        if (SceneManager.Instance.GetCurMapData() is { } map)
        {
            testtest.gMap?.PlacePassages(map);
            LevelStage.SetUp(map);
        }
        SceneSpecialAudioManager.Instance.createAllAudioItems();
    }

    /// <summary>Called when the loading screen ends and the player is in the new map.</summary>
    public void InitGameScene_end()
    {
        if (CharacterPlayer.sPlayerMe is { Exists: true } me)
            AStarAlgorithm.GetInstance().GamePointToIndex(me.getPosition(), out me.m_curGridIndexX, out me.m_curGridIndexZ);
        MainView.mainView?.ShowOrHideTarget(false);
        // The main window is still open from the last map, so its exit button must be switched for this one.
        MainView.mainView?.BtnExitShow(SceneManager.Instance.GetCurMapData()?.worldTransLimit == 1);
        Global.m_bInGame = true;
        Global.isChangeScence = false;
        delayCalculate();
        PlayerManager.Instance.EnableCamera(true);
        PlayerManager.Instance.CreateTouchJoyStick();
        AudioManager.Instance.MusicActive = CacheManager.GetInstance().GetCacheInfo().MusicActive;
        GoOn();
        if (Global.InMapType(MapCate.Arena))
        {
            ArenaCoreControl.BeginArenaBattle();
            new GCReqArenaStart().Send();
        }
        PlayerManager.Instance.CreateOthersByLoginData();
        FillPools();
        if (!Global.InMapType(MapCate.Active_Field))
        {
            MainManager.Instance.isOpenUI = false;
            Gate.instance.sendNotification(MsgConstant.MSG_CO_MOTASK, false);
        }
        var field = One<GloryFieldManager>.Instance;
        if (field.isExitField) field.OpenWindowAsy();
        field.isExitField = false;
        EDispatcher.GetInstance().OnEnterScene();
    }

    /// <summary>Lets the player go on with the treasure hunt or the task that has led him to the new map.</summary>
    public static void GoOn()
    {
        TreasureMapManager.Instance.GoOnTreasureChangeScene();
        TaskManager.Instance.onChangeSceneOver();
    }

    /// <summary>For scripts that place the player anew in a city or on a map of the kind PanShen: starts the battles there afresh.</summary>
    public void initPlayerPos()
    {
        if (!Global.inCityMap() && !Global.InMapType(MapCate.PanShen)) return;
        if (Global.inCityMap() && CharacterPlayer.sPlayerMe.Exists)
        {
            Global.firstPreload = false;
            delayCalculate();
        }
        BattleMultiPlay.GetInstance().ResetData();
        BattleWorldBoss.GetInstance().ResetData();
    }

    /// <summary>Applies the damage that the player took on his way, a moment after his arrival.</summary>
    public void delayCalculate() => After(HurtsWait, BattleMMOMain.GetInstance().recalculateHurm);

    /// <summary>Builds the login: its landscape and its windows.</summary>
    void loadCreateRoleUI()
    {
        create_role_scene = Named("create_role_scene");
        create_role_ui = Named("create_role_ui");
        if (create_role_ui?.FindOrNull("create_role/create_role_cam/server_role/game_bg/logoIcon") is { } logo) Light(logo);
        AudioManager.Instance.preLoadAudio();

        static Node? Named(string name)
        {
            if (BundleMemManager.Instance.getTemplateByName("UI/Prefab/Login/" + name)?.Create() is not { } made) return null;
            made.Name = name;
            return made;
        }
    }

    /// <summary>Lets a light run over the game's logo.</summary>
    static void Light(Node logo) => Pack.BuiltIn.Request<Template>("Effect/Prefab/UI/denglu/logo_liuguang").Then(effect =>
    {
        if (effect?.Create(logo) is not { } light) return;
        light.SetLayer(logo.Layer);
        Global.AutoScaleEffect(light);
    }, logo);

    static void Guarded(string step, Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Loger.LogError($"{step} error! ....{e.Message}>>>>{e.StackTrace}");
        }
    }
}
