namespace Qinglan;

/// <summary>For layouts of scripts: loads the first scene of the game, and logs how long this takes. The game itself begins with that
/// scene.</summary>
sealed class preload : Component
{
    const string First = "InitLevel";

    /// <summary>This node must outlive its scene, as the routine ends only after the next scene has been loaded.</summary>
    public override void Start()
    {
        Node.Root.Persistent = true;
        Run(Go());
    }

    IEnumerator Go()
    {
        double start = Time.RealNow;
        yield return AssetBundleLoadManager.loadScence(First);
        double read = Time.RealNow;
        Log.Info("loading initLevel end:" + (float)(read - start));
        var scene = SceneManager.Instance.LoadLevelAsync(First);
        scene.Activate();
        yield return scene;
        Log.Info("load initLevel:" + (float)(Time.RealNow - read));
        AssetBundleLoadManager.releaseScenceBundle(First);
        Node.Root.Destroy();
    }
}
