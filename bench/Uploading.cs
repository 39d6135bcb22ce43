using System.Diagnostics;

namespace Bench;

/// <summary>What a frame spends on handing pictures to the graphics card while all tiles of the largest map wait for it.</summary>
static class Uploading
{
    const string Ground = "assets/resources/maps/100.trove";
    const int Rounds = 5;

    /// <summary>Milliseconds. Others use the machine too, so it is the usual frame of the best round.</summary>
    public static double Measure() => Stage.Measure(static _ => Enumerable.Range(0, Rounds).Min(static _ => Round()));

    static double Round()
    {
        var ground = Pack.Open(Ground)!;
        var tiles = ground.Names.Select(ground.Request<Texture>).ToList();
        // The worst case: the workers are through with all of them.
        SpinWait.SpinUntil(() => tiles.TrueForAll(static tile => tile.Progress > 0));
        var frames = new List<double>();
        while (tiles.Exists(static tile => !tile.Done))
        {
            long start = Stopwatch.GetTimestamp();
            Uploads.Advance(all: false);
            frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        ground.Destroy();
        frames.Sort();
        return frames[frames.Count / 2];
    }
}
