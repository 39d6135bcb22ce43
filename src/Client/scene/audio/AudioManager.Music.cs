namespace Qinglan;

// The music: one piece at a time, again and again.
partial class AudioManager
{
    Node? _musicObj;

    public bool MusicActive
    {
        get => _musicActive;
        set
        {
            _musicActive = value;
            if (!_musicObj.Exists || _musicObj.GetOrNull<Sound>() is not { } source) return;
            if (!value) source.Stop();
            else if (!source.Playing) _musicObj.GetOrNull<AudioView>()?.playSound();
        }
    }

    /// <summary>Of the music, from 0 to 1.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            if (_musicObj.Exists && _musicObj.GetOrNull<Sound>() is { } source) source.Volume = value;
        }
    }

    /// <summary>While the music is off, the piece is kept for later.</summary>
    public void PlayMusic(Node? obj, SoundClip? clip)
    {
        if (!obj.Exists) return;
        _musicObj = obj;
        if (!MusicActive || !clip.Exists) return;
        var source = obj.GetOrAdd<Sound>();
        (source.Clip, source.Loop, source.InWorld, source.Volume) = (clip, true, false, Volume);
        source.Play();
    }
}
