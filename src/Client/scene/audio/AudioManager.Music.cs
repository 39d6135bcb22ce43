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
            if (!_musicObj.Exists) return;
            // What was off when the map loaded has not sounded yet.
            var source = _musicObj.GetOrNull<Sound>();
            if (!value) source?.Stop();
            else if (source is not { Playing: true }) _musicObj.GetOrNull<AudioView>()?.playSound();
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

    /// <summary>The player is on another map of the same scene, which may have another piece.</summary>
    public void FollowMap()
    {
        if (_musicObj.Exists) _musicObj.GetOrNull<AudioView>()?.Choose();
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
