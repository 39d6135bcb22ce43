namespace Realm;

/// <summary>Writes changed rows on another thread, so that the world never waits for the disk. Rows that could not be
/// written are tried again together with the later ones.</summary>
sealed class RowWriter(Database database, Action<string> warn) : IDisposable
{
    Dictionary<(string Owner, string Feature), StoredRow> waiting = [], sent = [];
    readonly ManualResetEventSlim idle = new(initialState: true);
    Exception? failure;
    bool warned;

    public Database Database => database;

    public void Add(StoredRow row) => waiting[(row.Owner, row.Feature)] = row;

    /// <summary>Begins to write all waiting rows in one transaction, unless the last one is still running.</summary>
    public void Start()
    {
        if (!idle.IsSet) return;
        TakeResult();
        if (waiting.Count == 0) return;
        (sent, waiting) = (waiting, sent);
        idle.Reset();
        ThreadPool.QueueUserWorkItem(_ => WriteSent());
    }

    /// <summary>Writes all waiting rows and returns when they are written. Returns false if that has failed.</summary>
    public bool Flush()
    {
        idle.Wait();
        Start();
        idle.Wait();
        TakeResult();
        return waiting.Count == 0;
    }

    /// <summary>Returns when no transaction is running any more.</summary>
    public void Wait() => idle.Wait();

    public void Dispose()
    {
        idle.Wait();
        database.Dispose();
    }

    void WriteSent()
    {
        try
        {
            database.Write(sent.Values);
        }
        catch (Exception e)
        {
            failure = e;
        }
        idle.Set();
    }

    void TakeResult()
    {
        if (sent.Count == 0) return;
        if (failure is not null)
        {
            foreach (var (key, row) in sent) waiting.TryAdd(key, row);
            if (!warned) warn($"无法保存进度，请检查磁盘空间。游戏可以继续，稍后会自动重试。（{failure.Message}）");
        }
        else if (warned) warn("进度已重新保存。");
        (warned, failure) = (failure is not null, null);
        sent.Clear();
    }
}
