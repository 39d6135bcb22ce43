using System.Collections.Concurrent;

namespace Realm;

/// <summary>Computes the hashes of passwords on a few threads of its own. However many are asked for, the rest of the machine is left to the
/// game.</summary>
sealed class HashQueue : IDisposable
{
    public const string Busy = "服务器繁忙，请稍后再试";

    readonly BlockingCollection<Action> waiting;

    /// <param name="most">How many hashes may wait to be computed.</param>
    public HashQueue(int most, int threads = 1)
    {
        waiting = new(most);
        for (int i = 0; i < threads; i++) new Thread(Work) { Name = "passwords", IsBackground = true }.Start();
    }

    /// <summary>Queues a hash; null if too many are waiting.</summary>
    public Task<T>? Run<T>(Func<T> hash)
    {
        var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        return waiting.TryAdd(Hash) ? done.Task : null;

        // An exception is passed on to the caller who awaits the task. If it were thrown on this thread, it would end the process.
        void Hash()
        {
            try
            {
                done.SetResult(hash());
            }
            catch (Exception e)
            {
                done.SetException(e);
            }
        }
    }

    /// <summary>Stops the threads. Hashes that still wait are dropped, and their callers get no answer.</summary>
    public void Dispose()
    {
        waiting.CompleteAdding();
        while (waiting.TryTake(out _)) { }
    }

    void Work()
    {
        foreach (var hash in waiting.GetConsumingEnumerable()) hash();
    }
}
