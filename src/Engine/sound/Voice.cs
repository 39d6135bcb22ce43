namespace Engine;

/// <summary>One playing of a clip. Without a sound card it only keeps time.</summary>
sealed class Voice(Sound source, SoundClip clip, float volume, bool loop, bool own, float pitch = 1)
{
    /// <summary>Seconds in which loops come and go, and in which a short sound breaks off without a crack.</summary>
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
    /// <summary>The source's own clip, not one played on top.</summary>
    public bool Own => own;
    /// <summary>As it reaches the player, but for his settings.</summary>
    public float Loudness => source.Volume * volume * place.Volume;
    /// <summary>A short piece of music for a great moment of the player's own: the usual music steps back.</summary>
    public bool Solemn => !loop && take.Music && !source.InWorld && Sounding;
    public bool Heard => Sounding && Loudness > 0;
    public bool Sounding => !leaving && !Over;
    public bool Over => leaving ? fade <= 0 : !loop && Time.RealNow >= begun + take.Length / pitch;

    public bool SameAs(Voice other) => !own && !other.Own && other.Clip == clip && other.begun == begun && other.Sounding;

    public void Begin()
    {
        // What is too far off must not take the place of what is near.
        var onCard = !Host.Headless && (loop || Loudness > 0) ? new CardPlayback(take, loop, pitch) : null;
        playback = onCard;
        Advance(1);
        if (onCard is not null) SoundCard.Play(onCard);
    }

    public void Leave() => leaving = true;

    /// <param name="stepBack">Factor for music.</param>
    public void Advance(float stepBack)
    {
        float step = Time.RealDelta;
        fade = Math.Clamp(leaving ? fade - step / (loop ? Go : BreakOff) : fade + step / Come, 0, 1);
        // Whoever has gone is heard from where he was last.
        if (source.InWorld && source.Exists) place = Ear.Hear(source.Node);
        float all = Audio.Muted ? 0 : Audio.Volume;
        playback?.Set(all * Loudness * fade * (loop ? stepBack : 1), place.Side);
    }

    /// <summary>What came to its end by itself may still be on its way to the ears.</summary>
    public void End()
    {
        if (leaving || !Over) playback?.Stop();
    }
}
