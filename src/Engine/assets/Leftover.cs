using System.Collections.Concurrent;

namespace Engine;

/// <summary>Something outside managed memory that an asset owns, such as a texture on the graphics card. It is freed
/// on the main thread: by <see cref="Free"/>, or by itself once nobody refers to the asset any more.
/// The call must not refer to the asset, or it would keep it alive.</summary>
sealed class Leftover(Action free)
{
    static readonly ConcurrentQueue<Action> due = new();
    Action? free = free;

    ~Leftover()
    {
        if (free is not null) due.Enqueue(free);
    }

    /// <summary>Call it when the asset is destroyed.</summary>
    public void Free()
    {
        var call = Interlocked.Exchange(ref free, null);
        GC.SuppressFinalize(this);
        call?.Invoke();
    }

    /// <summary>Frees what the garbage collector found unused.</summary>
    internal static void Sweep()
    {
        while (due.TryDequeue(out var call)) call();
    }
}
