namespace Qinglan;

/// <summary>Plays music and sounds. Each has a switch of its own; the volume is that of the music.</summary>
sealed partial class AudioManager
{
    bool _audioActive = true, _musicActive = true;
    float _volume = 1;

    public static AudioManager Instance => One<AudioManager>.Instance;

    public bool AudioActive
    {
        get => _audioActive;
        set
        {
            if (value) SceneSpecialAudioManager.Instance.startAllAudio();
            else SceneSpecialAudioManager.Instance.StopAllAudio();
            _audioActive = value;
        }
    }

    /// <summary>Without sounds in the content, as in most tests, the game is silent and misses nothing.</summary>
    static bool Silent => One<Content>.Instance.Silent;

    /// <summary>Fetches a sound that the caller keeps himself.</summary>
    public static void Load(string path, Action<SoundClip?> call)
    {
        if (Silent) call(null);
        else BundleMemManager.Instance.LoadAudioResource(path, call);
    }

    sealed class Content
    {
        public readonly bool Silent = !Pack.BuiltIn.Names.Any(n => n.StartsWith("sound/ui/", StringComparison.Ordinal));
    }
}
