using Raylib_cs;

namespace Engine;

/// <summary>Decodes music on a thread of its own, so that it goes on while the game is busy loading a map.</summary>
static class MusicFeeder
{
    const int MillisecondsBetween = 40;

    static readonly Lock gate = new();
    static readonly List<Music> playing = [];
    static readonly ManualResetEvent ended = new(false);
    static Thread? thread;

    public static void Add(Music music)
    {
        lock (gate)
        {
            Raylib.UpdateMusicStream(music);
            playing.Add(music);
        }
        if (thread is not null) return;
        ended.Reset();
        thread = new Thread(Feed) { IsBackground = true, Name = "music" };
        thread.Start();
    }

    /// <summary>Afterwards the music may be unloaded.</summary>
    public static void Remove(Music music)
    {
        lock (gate)
        {
            for (int i = 0; i < playing.Count; i++)
                if (Same(playing[i], music))
                {
                    playing.RemoveAt(i);
                    return;
                }
        }
    }

    public static void End()
    {
        ended.Set();
        thread?.Join();
        thread = null;
    }

    static void Feed()
    {
        while (!ended.WaitOne(MillisecondsBetween))
            lock (gate)
                foreach (var music in playing) Raylib.UpdateMusicStream(music);
    }

    static unsafe bool Same(Music a, Music b) => a.CtxData == b.CtxData;
}
