namespace Qinglan;

// Sounds that are known by their paths. They are kept as long as they are heard now and then.
partial class AudioManager
{
    readonly Dictionary<string, AudioClipHelp> _commonAudio = [];

    public void loadCommomAudio(string path) => Load(path, clip => _commonAudio.TryAdd(path, new(clip)));

    /// <summary>Null if it has to be fetched first.</summary>
    public SoundClip? GetCommonAudio(string path)
    {
        if (!_commonAudio.TryGetValue(path, out var entry)) return null;
        if (entry.GetClip() is { } clip) return clip;
        _commonAudio.Remove(path);
        return null;
    }

    /// <summary>Hands over the sound as soon as it is there; null if there is none.</summary>
    public void ExtentAudioLoad(string path, Action<SoundClip?>? callback)
    {
        if (GetCommonAudio(path) is { } known) callback?.Invoke(known);
        else Fetch(path, callback);
    }

    /// <summary>Plays a sound once where something stands, above what is heard from there already.</summary>
    /// <param name="bStop">Instead of it.</param>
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

    /// <summary>Plays a sound that has no place in the world. False if nothing will be heard.</summary>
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

    /// <summary>The pixie speaks from where the camera is.</summary>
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

    // PERF: apart from their callers, which would make the closures also for sounds that are there.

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
