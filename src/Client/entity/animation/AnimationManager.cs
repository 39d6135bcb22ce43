namespace Qinglan;

/// <summary>Loads the clips of figures and keeps them by their paths, so that all figures with the same motions share them. The clips that scripts
/// load as those of roles are dropped at each change of map, all others together with the player's data.</summary>
sealed class AnimationManager : Singleton<AnimationManager>
{
    readonly Dictionary<string, Clip> AnimationDict = [], RoleAnimationDict = [];

    /// <summary>Adds a clip to the figure under this name. The callback is called before this function returns, with null if there is no such
    /// clip.</summary>
    /// <param name="keep">Whether the clip is kept for other figures.</param>
    public void LoadAnimationAys(ClipPlayer? player, string path, string name, Action<Clip?>? loaded, bool keep) =>
        Load(AnimationDict, player, path, name, loaded, keep);

    public void LoadRoleAnimationAys(ClipPlayer? player, string path, string name, Action<Clip?>? loaded, bool keep) =>
        Load(RoleAnimationDict, player, path, name, loaded, keep);

    /// <summary>Loads a clip ahead of its use. The callback is called now or later, and not at all if there is no such clip.</summary>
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

    /// <summary>A clip that is not kept is freed when the last figure that uses it has gone.</summary>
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
