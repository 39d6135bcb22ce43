namespace Qinglan;

/// <summary>Looks after the installed resources before the game starts. They come with the program, so that there is
/// nothing to download yet: it opens them and lets the start-up go on.</summary>
sealed partial class CheckVersion : Component
{
    public static CheckVersion? instance;
    public static bool isCheckingVersion;

    [Child("progress")] public DownloadSceneProgress? dsp;

    public override void Wake()
    {
        instance = this;
        isCheckingVersion = true;
        One.AtEnd(static () => (instance, isCheckingVersion) = (null, false));
    }

    public override void Start()
    {
        bool ready = BundleMemManager.Instance.loadConfig();
        isCheckingVersion = false;
        if (ready) MainLogic.sMainLogic?.LoadNextLevel();
        else UseDsp("游戏资源损坏或缺失，请重新安装游戏");
    }

    public override void OnDestroy()
    {
        if (ReferenceEquals(instance, this)) instance = null;
    }

    public void UseDsp(string text) => dsp?.setProgressLabel(text);

    public void showNetWorkState(string text, int state) => UseDsp(text);
}
