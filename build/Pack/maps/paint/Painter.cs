using System.Collections.Concurrent;

namespace Pack.Maps;

static class Painter
{
    /// <summary>Paints a whole map, or the patches that touch a window of it.</summary>
    /// <param name="tell">Hears how much is done, from 0 to 1.</param>
    public static Picture Paint(Scene scene, Quality quality, Window? only = null, Action<float>? tell = null)
    {
        using var light = new Daylight(scene, quality);
        var picture = new Picture(scene.Land.Across);
        int across = (picture.Side + Patch.Side - 1) / Patch.Side;
        int done = 0;
        var corners = Enumerable.Range(0, across * across)
            .Select(i => (Left: i % across * Patch.Side, Top: i / across * Patch.Side))
            .Where(corner => only?.Touches(corner.Left, corner.Top, Patch.Side) ?? true);
        var idle = new ConcurrentBag<Patch>();
        // One by one: in growing portions, most threads would wait for the last.
        Parallel.ForEach(Partitioner.Create(corners, EnumerablePartitionerOptions.NoBuffering), corner =>
        {
            var patch = idle.TryTake(out var used) ? used : new Patch(scene, light, quality.Fine);
            patch.Paint(corner.Left, corner.Top, picture);
            idle.Add(patch);
            tell?.Invoke(Interlocked.Increment(ref done) / (float)(across * across));
        });
        picture.AddHalos();
        return picture;
    }
}
