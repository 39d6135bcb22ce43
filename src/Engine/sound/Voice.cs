namespace Engine;

/// <summary>A clip that is being played. Without a sound card, this class only keeps track of the time.</summary>
sealed class Voice(Sound source, SoundClip clip, float volume, bool loop, bool own, float pitch = 1)
{
    /// <summary>Seconds in which sounds that repeat become louder at their beginning and softer at their end, and in which a short sound is broken
    /// off, as a sudden end would crackle.</summary>
    const float Come = 0.25f, Go = 0.9f, BreakOff = 0.04f;

    readonly Recording take = clip.NextTake();
    readonly double begun = Time.RealNow;
    (float Volume, float Side) place = source.InWorld ? Ear.Hear(source.Node) : (1, 0);
    float fade = loop ? 0 : 1;
    bool leaving;
    Playback? playback;

    public Sound Source => source;
    public SoundClip Clip => clip;
    public bool Loop => loop;
    /// <summary>Whether this is the clip of the <see cref="Sound"/> itself, and not one played on top.</summary>
    public bool Own => own;
    /// <summary>How loud the sound is where the player hears it, before his own settings are applied.</summary>
    public float Loudness => source.Volume * volume * place.Volume;
    /// <summary>Whether this is a short piece of music for a great moment of the player. The usual music becomes softer meanwhile.</summary>
    public bool Solemn => !loop && take.Music && !source.InWorld && Sounding;
    public bool Heard => Sounding && Loudness > 0;
    public bool Sounding => !leaving && !Over;
    public bool Over => leaving ? fade <= 0 : !loop && Time.RealNow >= begun + take.Length / pitch;

    public bool SameAs(Voice other) => !own && !other.Own && other.Clip == clip && other.begun == begun && other.Sounding;

    public void Begin()
    {
        // A short sound that is too far away to be heard is not sent to the sound card.
        var onCard = !Host.Headless && (loop || Loudness > 0) ? new CardPlayback(take, loop, pitch) : null;
        playback = onCard;
        Advance(1);
        if (onCard is not null) SoundCard.Play(onCard);
    }

    public void Leave() => leaving = true;

    /// <param name="stepBack">By this factor, sounds that repeat, such as the usual music, are softer at the moment.</param>
    public void Advance(float stepBack)
    {
        float step = Time.RealDelta;
        fade = Math.Clamp(leaving ? fade - step / (loop ? Go : BreakOff) : fade + step / Come, 0, 1);
        // If the node is gone, the sound is still heard from its last place.
        if (source.InWorld && source.Exists) place = Ear.Hear(source.Node);
        float all = Audio.Muted ? 0 : Audio.Volume;
        playback?.Set(all * Loudness * fade * (loop ? stepBack : 1), place.Side);
    }

    /// <summary>Ends the sound. One that has come to its end by itself is not stopped, as its last samples may still be on their way to the
    /// card.</summary>
    public void End()
    {
        if (leaving || !Over) playback?.Stop();
    }
}
