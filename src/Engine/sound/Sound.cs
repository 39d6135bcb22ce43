namespace Engine;

public sealed class Sound : Component
{
    public SoundClip? Clip { get => throw null!; set { } }
    public float Volume { get => throw null!; set { } }
    public bool Loop { get => throw null!; set { } }
    public bool InWorld { get => throw null!; set { } }
    public bool PlayOnEnable { get => throw null!; set { } }
    public bool Playing { get => throw null!; }
    public void Play() => throw null!;
    public void Stop() => throw null!;
    public void PlayOnce(SoundClip clip, float volume = 1) => throw null!;
}
