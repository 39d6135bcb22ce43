using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Something outside managed memory that an asset owns, such as a texture on the graphics card. It is freed on the main thread: by
/// <see cref="Free"/>, or by itself once nobody refers to the asset any more. The action that frees it must not refer to the asset, which would then
/// stay in memory for ever.
/// </summary>
sealed class Leftover
{
    static readonly ConcurrentQueue<Leftover> unused = new();

    /// <summary>How many objects of this class are not freed yet.</summary>
    internal static int Living { get; private set; }

    readonly Action free;
    readonly long bytes;
    bool done;

    /// <param name="bytes">Size of something large. The garbage collector, which sees only the small asset, then runs sooner.</param>
    public Leftover(Action free, long bytes = 0)
    {
        (this.free, this.bytes) = (free, bytes);
        Living++;
        if (bytes > 0) GC.AddMemoryPressure(bytes);
    }

    ~Leftover() => unused.Enqueue(this);

    /// <summary>Frees the memory at once; to be called when the asset is destroyed.</summary>
    public void Free()
    {
        if (done) return;
        done = true;
        Living--;
        if (bytes > 0) GC.RemoveMemoryPressure(bytes);
        GC.SuppressFinalize(this);
        free();
    }

    /// <summary>Frees what the garbage collector found unused.</summary>
    internal static void Sweep()
    {
        while (unused.TryDequeue(out var leftover)) leftover.Free();
    }
}
