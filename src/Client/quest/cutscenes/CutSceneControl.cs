namespace Qinglan;

/// <summary>For layouts of scripts: lets a cut-scene that does without <see cref="CutSceneView"/> end itself.</summary>
sealed class CutSceneControl : Component
{
    const float Delay = 0.2f;

    /// <summary>Paths of children that are hidden at first, parted by commas.</summary>
    public string showObjs = "";

    public override void Wake()
    {
        foreach (string path in showObjs.Split(',', StringSplitOptions.RemoveEmptyEntries)) Node.Find(path).Active = false;
    }

    [Callable]
    public void StopCutScene()
    {
        CutSceneManager.Instance.ShowUI();
        StopCreateCutScene();
    }

    [Callable]
    public void StopCreateCutScene() => Node.DestroyLater(Delay);

    [Callable]
    public void PlaybackFinished() => CutSceneManager.Instance.stopCutScence();
}
