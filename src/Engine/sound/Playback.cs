using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>A recording on its way through the sound card.</summary>
abstract class Playback
{
    float side;

    protected float Volume { get; private set; } = -1;

    /// <param name="newSide">From -1 (left) to 1.</param>
    public void Set(float newVolume, float newSide)
    {
        if (newVolume == Volume && newSide == side) return;
        (Volume, side) = (newVolume, newSide);
        // For the driver 1 is left and 0 right.
        Turn(Volume, 0.5f - side / 2);
    }

    public abstract void Stop();
    protected abstract void Turn(float volume, float left);
}

/// <summary>A short sound, played by one of its copies.</summary>
sealed class ShortPlayback(Raylib_cs.Sound player) : Playback
{
    bool lost;

    /// <summary>Another sound takes the player over.</summary>
    public void Lose() => lost = true;

    /// <summary>A sound that came to its end may still be on its way to the ears, so only a faded one is cut.</summary>
    public override void Stop()
    {
        if (!lost && Volume == 0) Raylib.StopSound(player);
        lost = true;
    }

    protected override void Turn(float volume, float left)
    {
        if (lost) return;
        Raylib.SetSoundVolume(player, volume);
        Raylib.SetSoundPan(player, left);
    }
}

/// <summary>Music and whatever repeats: decoded piece by piece while it plays.</summary>
sealed unsafe class MusicPlayback : Playback
{
    readonly GCHandle bytes;
    readonly Music music;

    public MusicPlayback(Recording take)
    {
        take = take.Streamable();
        bytes = GCHandle.Alloc(take.File, GCHandleType.Pinned);
        fixed (byte* kind = take.KindForDriver)
            music = Raylib.LoadMusicStreamFromMemory((sbyte*)kind, (byte*)bytes.AddrOfPinnedObject(), take.File.Length);
        music.Looping = true;
        Raylib.SetMusicVolume(music, 0);
        Raylib.PlayMusicStream(music);
        MusicFeeder.Add(music);
    }

    public override void Stop()
    {
        MusicFeeder.Remove(music);
        Raylib.UnloadMusicStream(music);
        bytes.Free();
    }

    protected override void Turn(float volume, float left)
    {
        Raylib.SetMusicVolume(music, volume);
        Raylib.SetMusicPan(music, left);
    }
}
