namespace Qinglan;

// From waking to the end of the program, and what is done in each frame.
partial class MainLogic
{
    const int FramesBetweenChecks = 10;
    const int IdleFrameRate = 20;
    static readonly long IdleTicks = TimeSpan.FromSeconds(30).Ticks, AwayTicks = TimeSpan.FromMinutes(1).Ticks;

    /// <summary>When the player last touched anything.</summary>
    long frontTicks;

    /// <summary>He has gone away: what waits for him must not hold up what he does by himself.</summary>
    public bool IsPlayerAway => Time.Utc.Ticks - frontTicks >= AwayTicks;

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
        if (MainView.mainView is not { LockedByPlayer: true }) AnswerKeys();
        Global.CleanAllDelayTime();
        TouchJianCe();
        if (Time.Frame % FramesBetweenChecks != 0) return;
        TimeTick();
        WatchLink();
    }

    /// <summary>Behind a story or the loading screen nobody sees what a key would press.</summary>
    void AnswerKeys()
    {
        if (CutSceneManager.Instance.IsPlaying || LoadingProgress._instance.Exists) return;
        if (Input.Down(Key.Escape) && !UIManager.Instance.PressEscape() && MainView.mainView?.CloseMenus() != true)
        {
            // As a click anywhere beside the pointer does.
            if (GuideManager.Instance.LocksScreen) GuideManager.Instance.showJumpGuide();
            else QuickExit();
        }
        if (Input.Down(Key.Enter) && UIManager.Instance.PressEnter()) Input.Take(Key.Enter);
    }

    /// <summary>Nobody looks at a game that is left alone: it needs fewer frames then.</summary>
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
