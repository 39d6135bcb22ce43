namespace Qinglan;

// The main controller from its start to the end of the program, and what it does in each frame.
partial class MainLogic
{
    const int FramesBetweenChecks = 10;
    const int IdleFrameRate = 20;
    static readonly long IdleTicks = TimeSpan.FromSeconds(30).Ticks, AwayTicks = TimeSpan.FromMinutes(1).Ticks;

    /// <summary>When the player last touched anything.</summary>
    long frontTicks;
    /// <summary>When a cut-scene or a scene of the story last played.</summary>
    double scenePlayed = double.NegativeInfinity;

    /// <summary>True if the player has touched nothing for a minute. Open windows then no longer hold up what he does automatically.</summary>
    public bool IsPlayerAway => Time.Utc.Ticks - frontTicks >= AwayTicks;

    /// <summary>Whether the player may have pressed Escape to skip a scene that has just ended, as many press it twice.</summary>
    bool MayMeanScene => Time.RealNow - Time.RealDelta - scenePlayed < 0.5;

    public SkillArea? m_SkillArea;

    public override void Wake()
    {
        sMainLogic = this;
        Global.initGlobalData();
        Global.frontCleanTime = (float)Time.RealNow;
        m_SkillArea = Node.GetOrNull<SkillArea>();
        frontTicks = Time.Utc.Ticks;
        Scenes.Loaded += OnSceneLoadedAction;
        App.Quitting += QuitGame;
        One.AtEnd(static () => sMainLogic = null);
    }

    public override void OnEnable() => OnEnableUpdateMessages();
    public override void OnDisable() => StopMessages();

    public override void OnDestroy()
    {
        Scenes.Loaded -= OnSceneLoadedAction;
        App.Quitting -= QuitGame;
    }

    public override void Update()
    {
        if (CutSceneManager.Instance.IsPlaying || UIManager.Instance.isWindowOpen(ScenarioManager.Window)) scenePlayed = Time.RealNow;
        if (MainView.mainView is not { LockedByPlayer: true }) AnswerKeys();
        Global.CleanAllDelayTime();
        TouchJianCe();
        if (Time.Frame % FramesBetweenChecks != 0) return;
        TimeTick();
        WatchLink();
    }

    /// <summary>Answers the keys Escape and Enter, except during a cut-scene, a wedding or the loading screen, where the player could not see what they
    /// press.</summary>
    void AnswerKeys()
    {
        if (CutSceneManager.Instance.IsPlaying || !UIManager.Instance.allUIStatus || LoadingProgress._instance.Exists) return;
        if (Input.Down(Key.Escape) && !UIManager.Instance.PressEscape() && MainView.mainView?.CloseMenus() != true && !MayMeanScene)
        {
            // While a guide locks the screen, Escape offers to skip it, like a click beside the guide's pointer.
            if (GuideManager.Instance.LocksScreen) GuideManager.Instance.showJumpGuide();
            else QuickExit();
        }
        if (Input.Down(Key.Enter) && UIManager.Instance.PressEnter()) Input.Take(Key.Enter);
    }

    /// <summary>Lowers the frame rate while the player touches nothing, as he is probably not looking.</summary>
    void TouchJianCe()
    {
        long now = Time.Utc.Ticks;
        if (Input.Used)
        {
            frontTicks = now;
            TeamManager.Instance.PartBetweenFights();
            if (App.FrameRate != Global.FrameRate) App.FrameRate = Global.FrameRate;
        }
        if (now - frontTicks >= IdleTicks) App.FrameRate = IdleFrameRate;
    }

    public void suspendGame() => suspend = true;
    public void resumeGame() => suspend = false;
    public bool isGameSuspended() => suspend;
    public bool getFirstInGame() => firstInGame;
}
