namespace Qinglan;

/// <summary>A sound that many objects share, and when it was last played.</summary>
sealed class AudioClipHelp(SoundClip? clip)
{
    const double Idle = 300;

    Sound? _source;
    double _time = Time.RealNow;

    public SoundClip? GetClip() => clip.Exists ? clip : null;
    public void AddSource(Sound? source) => (_source, _time) = (source ?? _source, Time.RealNow);

    /// <summary>True if the sound has not been played for long, and nothing is repeating it.</summary>
    public bool BUnload() => Time.RealNow - _time > Idle && !(_source.Exists && _source.Clip == clip && _source.Loop);
}
