namespace Engine;

/// <summary>A node that makes itself heard. <see cref="Play"/> plays its own clip, of which there is only one at a time;
/// <see cref="PlayOnce"/> adds others on top.</summary>
public sealed class Sound : Component
{
    const float LowestPitch = 0.1f;

    public SoundClip? Clip { get; set; }
    /// <summary>From 0 to 1, also for what is playing already.</summary>
    public float Volume { get; set; } = 1;
    public bool Loop { get; set; }
    /// <summary>Heard from the node's place: from its side, and softer the farther it is from <see cref="Audio.Listener"/>.</summary>
    public bool InWorld { get; set; }
    public bool PlayOnEnable { get; set; }

    public bool Playing => Mixer.Hears(this);
    /// <summary>Of the loudest that is heard from here now, from 0 to 1.</summary>
    public float Loudness => Mixer.LoudnessOf(this);

    /// <summary>Plays the clip from its beginning.</summary>
    public void Play()
    {
        App.CheckThread();
        Mixer.Stop(this, static v => v.Own);
        if (Running && Clip.Exists) Mixer.Start(new Voice(this, Clip, 1, Loop, own: true));
    }

    /// <summary>Ends everything that is heard from here.</summary>
    public void Stop()
    {
        App.CheckThread();
        Mixer.Stop(this, static _ => true);
    }

    /// <summary>It is heard to its end even if the node disappears meanwhile.</summary>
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
