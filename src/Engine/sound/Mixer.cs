namespace Engine;

/// <summary>All sounds that are being played.</summary>
static class Mixer
{
    /// <summary>The most sounds at once, as more would be mere noise. One more ends the oldest short sound.</summary>
    const int MostVoices = 48;
    /// <summary>The share of its volume that the usual music keeps during a short piece for a great moment, and how fast this share changes in a
    /// second.</summary>
    const float SteppedBack = 0.5f, StepBackPerSecond = 1.2f;

    static readonly List<Voice> voices = [];
    static float stepBack = 1;

    /// <summary>Starts a sound. Of two equal sounds that begin in the same frame only the louder is played, as both together would only be louder
    /// still.</summary>
    public static void Start(Voice voice)
    {
        foreach (var other in voices)
        {
            if (!voice.SameAs(other)) continue;
            if (voice.Loudness <= other.Loudness) return;
            other.Leave();
        }
        if (voice.Heard && IsFull()) voices.Find(static v => v is { Loop: false, Heard: true })?.Leave();
        voices.Add(voice);
        voice.Begin();
    }

    public static void Stop(Sound source, Predicate<Voice> which)
    {
        foreach (var voice in voices)
            if (ReferenceEquals(voice.Source, source) && which(voice)) voice.Leave();
    }

    public static bool Hears(Sound source)
    {
        foreach (var voice in voices)
            if (ReferenceEquals(voice.Source, source) && voice.Sounding) return true;
        return false;
    }

    public static float LoudnessOf(Sound source)
    {
        float most = 0;
        foreach (var voice in voices)
            if (ReferenceEquals(voice.Source, source) && voice.Sounding) most = MathF.Max(most, voice.Loudness);
        return most;
    }

    /// <summary>Ends all sounds of a clip at once, before the clip's samples are destroyed.</summary>
    public static void Forget(SoundClip clip)
    {
        for (int i = voices.Count - 1; i >= 0; i--)
            if (ReferenceEquals(voices[i].Clip, clip)) Remove(i);
    }

    public static void Advance()
    {
        bool solemn = false;
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            voices[i].Advance(stepBack);
            solemn |= voices[i].Solemn;
            if (voices[i].Over) Remove(i);
        }
        float step = StepBackPerSecond * Time.RealDelta;
        stepBack = Math.Clamp(stepBack + (solemn ? -step : step), SteppedBack, 1);
    }

    public static void Reset()
    {
        for (int i = voices.Count - 1; i >= 0; i--) Remove(i);
        stepBack = 1;
        Audio.Reset();
        SoundCard.Close();
    }

    /// <summary>Whether there is no room for another sound. Sounds that nobody can hear do not count.</summary>
    static bool IsFull()
    {
        int heard = 0;
        foreach (var voice in voices)
            if (voice.Heard) heard++;
        return heard >= MostVoices;
    }

    static void Remove(int index)
    {
        var voice = voices[index];
        voices.RemoveAt(index);
        voice.End();
    }
}
