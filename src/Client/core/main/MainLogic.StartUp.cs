namespace Qinglan;

// From the end of the version check to the login scene: texts, tables, scripts and the scene itself.
partial class MainLogic
{
    /// <summary>The login scene's world and its windows.</summary>
    public static Node? create_role_scene, create_role_ui;

    public void LoadNextLevel() => Run(LoadNextLevel_Routine(0.05f));

    public IEnumerator LoadNextLevel_Routine(float waitTime)
    {
        while (CheckVersion.isCheckingVersion) yield return null;
        yield return Wait.Seconds(waitTime);
        Listen();
        App.FrameRate = Global.FrameRate;
        SceneManager.Instance.setDontDestroyObj(Node);
        LanguageManager.LoadTxt();
        yield return readConfig();
        isInGame = false;
        firstInGame = true;
        CheckVersion.instance?.UseDsp("正在加载场景");
        var login = SceneManager.Instance.LoadLevelAsync(Constant.CREATE_ROLE_SCENE);
        login.Activate();
        yield return login;
        Constant.LOAD_TIP_MAX = ConfigDataManager.GetInstance().getLoadingTipsConfig().getTipSize();
        lastPingServerTime = Time.Utc;
    }

    /// <summary>Reads all tables while the window goes on drawing.</summary>
    public IEnumerator readConfig()
    {
        var tables = ConfigDataManager.GetInstance();
        tables.init();
        var progress = CheckVersion.instance?.dsp;
        progress?.setProgressLabel("正在准备游戏资源...");
        var load = new TableLoad(tables);
        while (!load.Done)
        {
            progress?.setBarPos(load.Progress);
            yield return load.More();
        }
        load.End();
        ItemManager.GetInstance().FindJiaJuAddToJiaJuXMLData();
        LuaHelper.GetInstance().DoString("require 'MainLogic/ConfigDataManager'");
    }

    /// <summary>For scripts that read tables of their own: waits until all tables are read, and shows the progress.</summary>
    public static IEnumerator LoadConfig()
    {
        var tables = ConfigDataManager.GetInstance();
        while (!tables.loadOver())
        {
            CheckVersion.instance?.dsp?.setBarPos(tables.getLoadProcess());
            yield return null;
        }
    }

    /// <summary>Subscribes to events. Each handler is removed first, so that it is there only once even if the start-up runs again.</summary>
    void Listen()
    {
        var events = EDispatcher.GetInstance();
        events.DialogSure -= OnReConnect;
        events.DialogSure += OnReConnect;
        events.DialogCancel -= OnExit;
        events.DialogCancel += OnExit;
        events.ApplicationExit -= ApplicationExit;
        events.ApplicationExit += ApplicationExit;
        events.ConnectedServer -= requestEnterGame;
        events.ConnectedServer += requestEnterGame;
        events.LostConnectServer -= OnLostConnectServer;
        events.LostConnectServer += OnLostConnectServer;
    }
}
