namespace Qinglan;

/// <summary>Gets the clips of figures and keeps them by their paths, so that all who move alike share them. Those of the
/// roles at the login go with their scene, the others with the player.</summary>
sealed class AnimationManager : Singleton<AnimationManager>
{
    readonly Dictionary<string, Clip> AnimationDict = [], RoleAnimationDict = [];

    /// <summary>Gives a figure the clip under a name and calls back before it returns, with null if there is none.</summary>
    /// <param name="keep">Others will want it too.</param>
    public void LoadAnimationAys(ClipPlayer? player, string path, string name, Action<Clip?>? loaded, bool keep) =>
        Load(AnimationDict, player, path, name, loaded, keep);

    public void LoadRoleAnimationAys(ClipPlayer? player, string path, string name, Action<Clip?>? loaded, bool keep) =>
        Load(RoleAnimationDict, player, path, name, loaded, keep);

    /// <summary>Loads a clip ahead; calls back later, and not at all if there is none.</summary>
    public void LoadAnimationAys(string path, Action<Clip>? loaded) => BundleMemManager.Instance.LoadAnimationResource(path, clip =>
    {
        if (clip is null)
        {
            Log.Error($"LoadAnimationAys ... Error ...  {path}");
            return;
        }
        AnimationDict[path] = clip;
        loaded?.Invoke(clip);
    });

    public bool RemoveAniClip(string path) => AnimationDict.Remove(path);
    public bool RemoveRoleAniClip(string path) => RoleAnimationDict.Remove(path);
    public void ClearAllAni() => AnimationDict.Clear();
    public void ClearRoleAni() => RoleAnimationDict.Clear();
    public override void clearData() => ClearAllAni();

    /// <summary>A clip that is let go frees itself when the last figure that knows it is gone.</summary>
    static void Load(Dictionary<string, Clip> kept, ClipPlayer? player, string path, string name, Action<Clip?>? loaded, bool keep)
    {
        if (!kept.TryGetValue(path, out var clip) || !clip.Exists)
        {
            clip = path.Length > 0 ? BundleMemManager.Instance.getAssetByName<Clip>(path) : null;
            if (clip is not null && keep) kept[path] = clip;
        }
        if (clip is not null) player?.Add(name, clip);
        loaded?.Invoke(clip);
    }
}
