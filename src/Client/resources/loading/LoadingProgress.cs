using static Qinglan.LoadingProgress.Progress.ProgressType;

namespace Qinglan;

/// <summary>The loading screen. It covers the game while the old map is cleared away and the new one is loaded, in six steps of equal width on its
/// bar. In the end the player is in the new map, or back at the login, where a message tells him why.</summary>
sealed partial class LoadingProgress : Component
{
    const string Panel = "UI/Prefab/Loading/LoadingPanel", Backgrounds = "UI/Texture/bg/";
    /// <summary>The width of the frame around the bar.</summary>
    const float Edge = 3;
    const float ShortStep = 0.15f, LastStep = 0.75f;
    /// <summary>Seconds without any progress after which the new map is given up.</summary>
    const float Patience = 60;

    /// <summary>The loading screen that is open, or null.</summary>
    public static LoadingProgress? _instance;

    [Child("InitGameGround/loadingBar")] public Slider _bar = null!;
    /// <summary>A glow and a pearl that mark the end of the bar.</summary>
    [Child("InitGameGround/loadingBar/glow")] Node glow = null!;
    [Child("InitGameGround/loadingBar/pearl")] Node pearl = null!;
    [Child("InitGameGround/background/Label")] public Label _loadFixTips = null!;
    [Child("InitGameGround/loadTip")] public Label _loadTips = null!;
    [Child("InitGameGround/loadProgress")] public Label _loadProgress = null!;
    [Child("InitGameGround/Texture")] public Image _bg = null!;

    readonly Queue<Progress> listProgress = new();
    double startTime, lastMove;
    int lastPercent;
    string bgTextrueName = "";
    bool workComplete;
    /// <summary>True if the player was writing in the chat when the loading began. He can go on writing, although this screen covers the
    /// chat.</summary>
    bool writes;
    Vector2 covered;

    /// <summary>Opens the loading screen in front of everything else. If its layout is missing, the new map is loaded without a picture.</summary>
    public static void Open()
    {
        var panel = BundleMemManager.Instance.getTemplateByName(Panel)?.Create() ?? new Node(nameof(LoadingProgress));
        panel.Name = "LoadingPanel";
        panel.Persistent = true;
        panel.SetLayer(Layers.Of("Loading"));
        panel.GetOrAdd<LoadingProgress>();
    }

    public override void Wake()
    {
        // The server may send the player to another map while this one is still loading. The older screen is then closed.
        if (_instance.Exists) _instance.Node.Root.Destroy();
        _instance = this;
        _currentProgress = null;
        writes = TalkManager.Instance.IsWriting;
        SceneManager.Instance.lvlName = "";
        SceneManager.Instance.clearSceneOver = false;
        Scenes.Loaded += LeaveElsewhere;
        if (MainLogic.sMainLogic is { Active: true } main) main.OnEnableUpdateMessages();
    }

    public override void Start()
    {
        var tips = ConfigDataManager.GetInstance().getLoadingTipsConfig();
        _loadTips.Text = tips.getTipData(getRandom()).tip;
        _loadFixTips.Text = tips.getTipData(Constant.LOAD_TIP_FIX).tip;
        UIManager.Instance.closeAllUI(changeScene: false, closeRoot: false);
        if (writes) TalkManager.Instance.OpenAgain();
        bgTextrueName = randomBgTextrueName();
        _bg.Texture = BundleMemManager.Instance.loadPictureSyn(Backgrounds + bgTextrueName);
        Global.isFristInScene = true;
        prepareProgrssData();
    }

    public override void Update()
    {
        if (workComplete) return;
        if (AwaitsGround()) { }
        else if (_currentProgress is { } step) Advance(step);
        else if (listProgress.TryDequeue(out var next)) Begin(next);
        else if (JudjeReView()) LoadingEnd();
        if (!workComplete && Time.RealNow - lastMove > Patience) GiveUp();
    }

    /// <summary>Scales the picture so that it covers the whole window, whatever the window's shape.</summary>
    public override void LateUpdate()
    {
        if (covered == App.ScreenSize || !_bg.Texture.Exists) return;
        covered = App.ScreenSize;
        var (screen, picture) = (_bg.Node.Parent!.Parent!.Get<UiRoot>().Size, new Vector2(_bg.Texture.Width, _bg.Texture.Height));
        _bg.Size = picture * MathF.Max(screen.X / picture.X, screen.Y / picture.Y);
    }

    public override void OnDestroy()
    {
        Scenes.Loaded -= LeaveElsewhere;
        if (_instance == this)
        {
            _instance = null;
            _currentProgress = null;
        }
    }

    /// <summary>Sets the bar to a value between 0 and 1.</summary>
    public void SetProgressBarPos(float currentPos, string szAsset)
    {
        currentPos = Math.Min(currentPos, 1);
        _loadProgress.Text = $"{(int)(currentPos * 100)}%{szAsset}";
        _bar.Value = currentPos;
        var end = new Vector3((currentPos - 0.5f) * (_bar.Node.Get<Image>().Size.X - 2 * Edge), 0, 0);
        glow.LocalPosition = pearl.LocalPosition = end;
    }

    /// <summary>The number of a random tip.</summary>
    public static int getRandom() => Dice.Shared.Next(Constant.LOAD_TIP_MIN, Math.Max(Constant.LOAD_TIP_MAX, Constant.LOAD_TIP_MIN + 1));

    public static string randomBgTextrueName()
    {
        string[] there = [.. Enumerable.Range(1, 3).Select(number => $"loading{number}").Where(name => Pack.Coming(Backgrounds + name) is null)];
        return there.Length > 0 ? there[Dice.Shared.Next(0, there.Length)] : "loading1";
    }

    /// <summary>Whether the ground of the new map has been loaded.</summary>
    public static bool JudjeReView() => testtest.gMap is { m_bLoadMapTilesAyns: true };

    void prepareProgrssData()
    {
        lastMove = Time.RealNow;
        (IEnumerator Work, Progress.ProgressType Type)[] steps =
        [
            (freeAllMemory(), ProgressTypeFreeAllMemory),
            (LoadSceneAssetsBundle(), ProgressTypeLoadSceneAssetsBundle),
            (loadNewScene(), ProgressTypeLoadNewScene),
            (freeAllObj(), ProgressTypeFreeAllObj),
            (createPoolHost(), ProgressTypeCreatePoolHost),
            (awakeScene(), ProgressTypeAwakeScene),
        ];
        for (int i = 0; i < steps.Length; i++)
        {
            float wait = steps[i].Type == ProgressTypeAwakeScene ? LastStep : ShortStep;
            listProgress.Enqueue(new(steps[i].Work, wait, steps[i].Type)
            {
                barFrom = (float)i / steps.Length,
                barTo = (float)(i + 1) / steps.Length,
            });
        }
    }

    void Begin(Progress step)
    {
        _currentProgress = step;
        // This is real time, as the old map may have ended in slow motion, which must not slow down the loading.
        startTime = lastMove = Time.RealNow;
        lastPercent = 0;
        Run(Through(step));
    }

    /// <summary>Runs one step of the loading. If its work fails, this is logged, and the next step follows. The last step ends only when the new
    /// scene reports that it is done.</summary>
    IEnumerator Through(Progress step)
    {
        yield return Run(step.program);
        if (step.progressType != ProgressTypeAwakeScene && _currentProgress == step) addProgressPercent(100);
    }

    void Advance(Progress step)
    {
        if (step.percent != lastPercent) (lastPercent, lastMove) = (step.percent, Time.RealNow);
        float passed = (float)(Time.RealNow - startTime) / step.waitTime;
        float there = float.Lerp(step.barFrom, step.barTo, Math.Clamp(Math.Min(step.percent / 100f, passed), 0, 1));
        SetProgressBarPos(float.Lerp(painted, 1, there), "");
        if (passed < 1 || step.percent < 100) return;
        _currentProgress = null;
        if (listProgress.Count == 0) ClearUp();
    }
}
