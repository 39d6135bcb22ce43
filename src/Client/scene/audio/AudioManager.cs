namespace Qinglan;

/// <summary>Plays music and sounds. Each has its own switch; the volume applies only to the music.</summary>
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

    /// <summary>True if the content has no sounds, as in most tests. The game is then silent, and does not log missing sounds.</summary>
    static bool Silent => One<Content>.Instance.Silent;

    /// <summary>Loads a sound, which the caller must keep in memory himself.</summary>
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
