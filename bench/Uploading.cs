using System.Diagnostics;

namespace Bench;

/// <summary>What a frame spends on handing pictures to the graphics card while all tiles of the largest map wait for it.</summary>
static class Uploading
{
    const string Ground = "assets/resources/maps/100.trove";
    const int Rounds = 5;

    /// <summary>Milliseconds of the median frame, in the best round, as other programs disturb some rounds.</summary>
    public static double Measure() => Stage.Measure(static _ => Enumerable.Range(0, Rounds).Min(static _ => Round()));

    static double Round()
    {
        var ground = Pack.Open(Ground)!;
        var tiles = ground.Names.Select(ground.Request<Texture>).ToList();
        // The worst case: the workers have decoded all tiles before the first frame.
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
