namespace Engine;

/// <summary>Keeps assets for a minute after someone asked for them, so that a window which closes and opens again
/// finds its pictures.</summary>
static class RecentAssets
{
    const float Seconds = 60;

    static readonly List<Asset> kept = [];
    static int next;

    public static void Keep(Asset asset)
    {
        asset.LastAsked = Time.RealNow;
        if (asset.Kept) return;
        asset.Kept = true;
        kept.Add(asset);
    }

    /// <summary>Called in each frame: checks one asset, and gives it up if nobody has asked for it lately.</summary>
    public static void Sweep()
    {
        if (kept.Count == 0 || Host.Options.KeepsAssets) return;
        next = (next + 1) % kept.Count;
        var asset = kept[next];
        if (asset.Exists && asset.LastAsked > Time.RealNow - Seconds) return;
        asset.Kept = false;
        kept[next] = kept[^1];
        kept.RemoveAt(kept.Count - 1);
    }

    public static Wait Release()
    {
        if (Host.Options.KeepsAssets) return Wait.Seconds(0);
        Reset();
        return new Collection();
    }

    public static void Reset()
    {
        foreach (var asset in kept) asset.Kept = false;
        kept.Clear();
    }

    /// <summary>A run of the garbage collector. A game that is played goes on meanwhile; one that is stepped waits for its end.</summary>
    sealed class Collection : Wait
    {
        /// <summary>Seconds after which the wait ends in any case. The garbage collector ignores requests while it is running, and then its count may
        /// never grow.</summary>
        const float Longest = 2;

        readonly int before = GC.CollectionCount(GC.MaxGeneration);
        readonly double end = Time.RealNow + Longest;

        public Collection()
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: Time.Stepped);
            if (!Time.Stepped) return;
            GC.WaitForPendingFinalizers();
            Leftover.Sweep();
        }

        internal override bool Over(double now, double realNow) => GC.CollectionCount(GC.MaxGeneration) > before || realNow > end;
    }
}
