namespace Qinglan;

// Sounds that are requested by their paths. They stay in memory as long as they are played now and then.
partial class AudioManager
{
    readonly Dictionary<string, AudioClipHelp> _commonAudio = [];

    public void loadCommomAudio(string path) => Load(path, clip => _commonAudio.TryAdd(path, new(clip)));

    /// <summary>A sound that is already in memory; null if it must be loaded first.</summary>
    public SoundClip? GetCommonAudio(string path)
    {
        if (!_commonAudio.TryGetValue(path, out var entry)) return null;
        if (entry.GetClip() is { } clip) return clip;
        _commonAudio.Remove(path);
        return null;
    }

    /// <summary>Calls back with a sound, at once or as soon as it is loaded, or with null if there is no such sound.</summary>
    public void ExtentAudioLoad(string path, Action<SoundClip?>? callback)
    {
        if (GetCommonAudio(path) is { } known) callback?.Invoke(known);
        else Fetch(path, callback);
    }

    /// <summary>Plays a sound once at a node, together with the sounds that the node is already playing.</summary>
    /// <param name="bStop">True to stop the sounds that the node is already playing.</param>
    public void PlayAudio(Node? obj, SoundClip? clip, bool bStop)
    {
        if (!AudioActive || !obj.Exists || !clip.Exists) return;
        var source = obj.GetOrAdd<Sound>();
        if (bStop) source.Stop();
        source.PlayOnce(clip);
    }

    public void PlayAudio(Node? obj, string path)
    {
        if (!AudioActive || !obj.Exists || path.Length == 0) return;
        if (GetCommonAudio(path) is { } known) PlayOneShot(obj.GetOrAdd<Sound>(), known, path);
        else PlayWhenFetched(obj, path);
    }

    /// <summary>Plays a sound that has no place in the world. False if the sounds are switched off, or if the path is empty.</summary>
    public bool playCommonAudio(string path, Node? obj)
    {
        if (!AudioActive || path.Length == 0) return false;
        if (GetCommonAudio(path) is null && obj.Exists) obj.GetOrAdd<Sound>().InWorld = false;
        PlayAudio(obj, path);
        return true;
    }

    public void PlayOneShot(Sound source, SoundClip clip, string path)
    {
        source.PlayOnce(clip);
        if (_commonAudio.TryGetValue(path, out var entry)) entry.AddSource(source);
    }

    /// <summary>Plays the pixie's voice at the place of the camera.</summary>
    public void PlayPixieAudio(string path)
    {
        if (path.Length > 0) ExtentAudioLoad(path, static clip => Instance.PlayAudio(Global.cameraMain?.Node, clip, true));
    }

    /// <summary>Forgets sounds that have not been heard for long.</summary>
    public void UnloadCommonAudio()
    {
        foreach (var (path, entry) in _commonAudio)
            if (entry.BUnload()) _commonAudio.Remove(path);
    }

    // PERF: these methods are separate from their callers, as their closures would otherwise be created even for sounds that are in memory.

    void Fetch(string path, Action<SoundClip?>? callback) => Load(path, clip =>
    {
        _commonAudio.TryAdd(path, new(clip));
        callback?.Invoke(clip);
    });

    void PlayWhenFetched(Node obj, string path) => Fetch(path, clip =>
    {
        if (clip is not null && obj.Exists) PlayOneShot(obj.GetOrAdd<Sound>(), clip, path);
    });
}
