namespace Qinglan;

/// <summary>Plays music, sounds and voices, to be written: only the switches stand.</summary>
sealed partial class AudioManager
{
    public static AudioManager Instance => One<AudioManager>.Instance;

    public bool AudioActive { get; set; } = true;
    public bool MusicActive { get; set; } = true;

    /// <summary>From 0 to 1.</summary>
    public float Volume { get => Audio.Volume; set => Audio.Volume = value; }

    public void preLoadAudio() { }
    /// <summary>Forgets sounds that have not been heard for long.</summary>
    public void UnloadCommonAudio() { }

    public void PlayUIAudio(UIMusicEffect_Type type, bool isLoop = false) { }
}
