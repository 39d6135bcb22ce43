namespace Qinglan;

/// <summary>The first object of the game: installs what the whole program needs, makes the main controller and asks the
/// player to accept the agreement. Then the version check takes over.</summary>
sealed partial class MainLogicInit : Component
{
    const string ControllerPath = "Scene/InitLevel/Logic";

    // The layout of the first scene may set these fields.
    public int port = ClientSettings.Current.GamePort;
    public int localVersion = 2, baseVersion = 1, serverVersion = 1, soucesVersion = 1;
    public bool resCopy;
    public EPlatformID SelectPlatForm = EPlatformID.ePlatformID_MARVEK;

    public override void Wake()
    {
        xieYiIsNeedShow = Prefs.Get(XIEYIISNEEDSHOW, 0);
        if (xieYiIsNeedShow == 1) Channel.Current.Init();
        HearFailures();
        Global.FillMoveGridTable();
        Run(init());
    }

    IEnumerator init()
    {
        if (AssetBundleManager.Initialize() is { } preparing) yield return preparing;
        if (MainLogic.sMainLogic.Exists) yield break;
        if (BundleMemManager.Instance.getTemplateByName(ControllerPath) is not { } controller)
        {
            Log.Error("The game's content is missing or damaged: install the game again");
            App.Quit();
            yield break;
        }
        controller.Create();
        HandOver(MainLogic.sMainLogic!);
        if (xieYiIsNeedShow != 0) hideXieYiPanel();
        else initXieYiPanel();
    }

    void HandOver(MainLogic main)
    {
        main.webIP = HttpWeb.GetWebIP(0);
        main.gamePort = port;
        main.resourceCopy = resCopy;
        main.m_ePlatform = SelectPlatForm;
        main.LoacalVersion = localVersion;
        main.BaseVersion = baseVersion;
        main.LoacalSourceVersion = soucesVersion;
        main.SeverVersion = serverVersion;
    }

    /// <summary>Adds the handlers that log failures. They are removed first, as the first scene can be loaded again in the same run.</summary>
    static void HearFailures()
    {
        Log.Written -= Loger.OnLog;
        Log.Written += Loger.OnLog;
        AppDomain.CurrentDomain.UnhandledException -= Loger._OnUncaughtExceptionHandler;
        AppDomain.CurrentDomain.UnhandledException += Loger._OnUncaughtExceptionHandler;
        One.AtEnd(static () => AppDomain.CurrentDomain.UnhandledException -= Loger._OnUncaughtExceptionHandler);
    }
}
