namespace Engine;

/// <summary>A node that makes itself heard. <see cref="Play"/> plays its own clip, of which there is only one at a time;
/// <see cref="PlayOnce"/> adds others on top.</summary>
public sealed class Sound : Component
{
    const float LowestPitch = 0.1f;

    public SoundClip? Clip { get; set; }
    /// <summary>The volume of this node's sounds, from 0 to 1. Changing it also affects sounds that are playing already.</summary>
    public float Volume { get; set; } = 1;
    public bool Loop { get; set; }
    /// <summary>The sounds are heard from the node's place: from its side, and softer the farther it is from <see cref="Audio.Listener"/>.</summary>
    public bool InWorld { get; set; }
    public bool PlayOnEnable { get; set; }

    public bool Playing => Mixer.Hears(this);
    /// <summary>The loudness of the loudest sound that this node is playing, from 0 to 1.</summary>
    public float Loudness => Mixer.LoudnessOf(this);

    /// <summary>Plays the clip from its beginning.</summary>
    public void Play()
    {
        App.CheckThread();
        Mixer.Stop(this, static v => v.Own);
        if (Running && Clip.Exists) Mixer.Start(new Voice(this, Clip, 1, Loop, own: true));
    }

    /// <summary>Ends all sounds of this node.</summary>
    public void Stop()
    {
        App.CheckThread();
        Mixer.Stop(this, static _ => true);
    }

    /// <summary>Plays another clip on top. It is heard to its end even if the node disappears meanwhile.</summary>
    /// <param name="pitch">2 is an octave higher and twice as fast.</param>
    public void PlayOnce(SoundClip clip, float volume = 1, float pitch = 1)
    {
        App.CheckThread();
        if (this.Exists && clip.Exists) Mixer.Start(new Voice(this, clip, volume, loop: false, own: false, MathF.Max(pitch, LowestPitch)));
    }

    public override void OnEnable()
    {
        if (PlayOnEnable) Play();
    }

    public override void OnDisable() => Mixer.Stop(this, static v => v.Own);

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (Sound)source;
        (Clip, Volume, Loop, InWorld, PlayOnEnable) = (from.Clip, from.Volume, from.Loop, from.InWorld, from.PlayOnEnable);
    }
}
