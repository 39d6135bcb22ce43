namespace Qinglan;

// The music: one piece at a time, which is repeated without end.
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
            // If the music was switched off when the map was loaded, its piece has not been started yet.
            var source = _musicObj.GetOrNull<Sound>();
            if (!value) source?.Stop();
            else if (source is not { Playing: true }) _musicObj.GetOrNull<AudioView>()?.playSound();
        }
    }

    /// <summary>The volume of the music, from 0 to 1.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            if (_musicObj.Exists && _musicObj.GetOrNull<Sound>() is { } source) source.Volume = value;
        }
    }

    /// <summary>Called when the player has been moved without a loading screen, perhaps to a map with another piece of music.</summary>
    public void FollowMap()
    {
        if (_musicObj.Exists) _musicObj.GetOrNull<AudioView>()?.Choose();
    }

    /// <summary>Plays a piece of music. While the music is switched off, the piece is kept for later.</summary>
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
