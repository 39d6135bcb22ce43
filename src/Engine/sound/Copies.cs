using Raylib_cs;

namespace Engine;

/// <summary>A short recording in the sound card's memory, with as many players as are heard at once: each plays it only
/// once at a time.</summary>
sealed class Copies
{
    const int Most = 8;

    readonly List<(Raylib_cs.Sound Player, ShortPlayback? User)> players = [];
    int oldest;

    public Copies(Recording recording)
    {
        var wave = recording.Decode();
        var first = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
        players.Add((first, null));
        SoundCard.Keep(this);
    }

    public bool Loaded => players.Count > 0;

    public ShortPlayback Play(float pitch)
    {
        int at = FreePlayer();
        var (player, user) = players[at];
        user?.Lose();
        var playback = new ShortPlayback(player);
        players[at] = (player, playback);
        Raylib.SetSoundVolume(player, 0);
        Raylib.SetSoundPitch(player, pitch);
        Raylib.PlaySound(player);
        return playback;
    }

    public void Unload()
    {
        if (!Loaded) return;
        foreach (var (_, user) in players) user?.Lose();
        // The others only borrow the samples of the first.
        for (int i = players.Count - 1; i > 0; i--) Raylib.UnloadSoundAlias(players[i].Player);
        Raylib.UnloadSound(players[0].Player);
        players.Clear();
        SoundCard.Forget(this);
    }

    int FreePlayer()
    {
        for (int i = 0; i < players.Count; i++)
            if (!Raylib.IsSoundPlaying(players[i].Player)) return i;
        if (players.Count == Most) return oldest++ % Most;
        players.Add((Raylib.LoadSoundAlias(players[0].Player), null));
        return players.Count - 1;
    }
}
