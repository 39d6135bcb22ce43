using System.Collections.Concurrent;

namespace Pack.Maps;

static class Painter
{
    /// <summary>So many patches are painted at a time. Each takes 25 megabytes.</summary>
    const int atOnce = 6;

    /// <summary>Paints a whole map, or the patches that touch a window of it.</summary>
    /// <param name="tell">Is told how much of the work is done, from 0 to 1.</param>
    public static Picture Paint(Scene scene, Quality quality, Window? only = null, Action<float>? tell = null)
    {
        var picture = new Picture(scene.Land.Across);
        PaintPatches(scene, quality, only, tell, picture);
        // Frees the memory of the light and the patches, as the halos need room for two more pictures.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        picture.AddHalos();
        return picture;
    }

    static void PaintPatches(Scene scene, Quality quality, Window? only, Action<float>? tell, Picture picture)
    {
        using var light = new Daylight(scene, quality);
        int across = (picture.Side + Patch.Side - 1) / Patch.Side;
        int done = 0;
        var corners = Enumerable.Range(0, across * across)
            .Select(i => (Left: i % across * Patch.Side, Top: i / across * Patch.Side))
            .Where(corner => only?.Touches(corner.Left, corner.Top, Patch.Side) ?? true);
        var idle = new ConcurrentStack<Patch>();
        // The threads take the patches one by one. If they took several at once, most threads would wait for the last one at the end.
        Parallel.ForEach(Partitioner.Create(corners, EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = atOnce }, corner =>
        {
            var patch = idle.TryPop(out var used) ? used : new Patch(scene, light, quality.Fine);
            patch.Paint(corner.Left, corner.Top, picture);
            idle.Push(patch);
            tell?.Invoke(Interlocked.Increment(ref done) / (float)(across * across));
        });
        idle.Clear();
    }
}
