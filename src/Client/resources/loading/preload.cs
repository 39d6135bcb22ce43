namespace Qinglan;

/// <summary>Stands in a scene that only leads to the first one of the game, and tells how long the way takes.</summary>
sealed class preload : Component
{
    const string First = "InitLevel";

    /// <summary>The way ends behind the scene in which it begins.</summary>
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
