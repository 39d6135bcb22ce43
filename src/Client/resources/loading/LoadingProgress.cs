using static Qinglan.LoadingProgress.Progress.ProgressType;

namespace Qinglan;

/// <summary>The loading screen. It stands while the old map goes and the new one comes, and takes the player through six
/// steps of equal width on its bar. It always ends: in the new map, or at the login with a word on why.</summary>
sealed partial class LoadingProgress : Component
{
    const string Panel = "UI/Prefab/Loading/LoadingPanel", Backgrounds = "UI/Texture/bg/";
    /// <summary>Of the bar's frame.</summary>
    const float Edge = 3;
    const float ShortStep = 0.15f, LastStep = 0.75f;
    /// <summary>Seconds without any progress after which the new map is given up.</summary>
    const float Patience = 60;

    /// <summary>The screen that stands now.</summary>
    public static LoadingProgress? _instance;

    [Child("InitGameGround/loadingBar")] public Slider _bar = null!;
    /// <summary>They run ahead of the bar.</summary>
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
    /// <summary>A line in the chat, when the way began. He goes on with it, although this screen covers it.</summary>
    bool writes;
    Vector2 covered;

    /// <summary>Puts the screen before everything else. If its picture is missing, the way is gone without one.</summary>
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
        // The server may send the player on while he is still on his way.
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

    /// <summary>The picture covers the window, whatever its shape.</summary>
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

    /// <summary>Moves the bar from 0 to 1.</summary>
    public void SetProgressBarPos(float currentPos, string szAsset)
    {
        currentPos = Math.Min(currentPos, 1);
        _loadProgress.Text = $"{(int)(currentPos * 100)}%{szAsset}";
        _bar.Value = currentPos;
        var end = new Vector3((currentPos - 0.5f) * (_bar.Node.Get<Image>().Size.X - 2 * Edge), 0, 0);
        glow.LocalPosition = pearl.LocalPosition = end;
    }

    /// <summary>Number of a hint.</summary>
    public static int getRandom() => Dice.Shared.Next(Constant.LOAD_TIP_MIN, Math.Max(Constant.LOAD_TIP_MAX, Constant.LOAD_TIP_MIN + 1));

    public static string randomBgTextrueName()
    {
        string[] there = [.. Enumerable.Range(1, 3).Select(number => $"loading{number}").Where(name => Pack.Coming(Backgrounds + name) is null)];
        return there.Length > 0 ? there[Dice.Shared.Next(0, there.Length)] : "loading1";
    }

    /// <summary>Whether the ground of the new map lies there.</summary>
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
        // Real time: an old map that ended in slow motion does not slow the new one down.
        startTime = lastMove = Time.RealNow;
        lastPercent = 0;
        Run(Through(step));
    }

    /// <summary>A step whose work fails is logged, and the next one follows. The last one is done when the new scene says so.</summary>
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
