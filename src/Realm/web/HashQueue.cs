using System.Collections.Concurrent;

namespace Realm;

/// <summary>Hashes passwords on threads of its own: however many ask for it, the game has the rest of the machine.</summary>
sealed class HashQueue : IDisposable
{
    public const string Busy = "服务器繁忙，请稍后再试";

    readonly BlockingCollection<Action> waiting;

    /// <param name="most">How many may wait.</param>
    public HashQueue(int most, int threads = 1)
    {
        waiting = new(most);
        for (int i = 0; i < threads; i++) new Thread(Work) { Name = "passwords", IsBackground = true }.Start();
    }

    /// <summary>Null if too many are waiting.</summary>
    public Task<T>? Run<T>(Func<T> hash)
    {
        var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        return waiting.TryAdd(Hash) ? done.Task : null;

        // What it throws belongs to whoever awaits it. On this thread it would end the process.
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

    /// <summary>Whoever still waits gets no answer.</summary>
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
