namespace Qinglan;

/// <summary>Reads all tables on four threads while the main thread goes on drawing:
/// <code>
/// var load = new TableLoad(manager);
/// while (!load.Done) { bar.Value = load.Progress; yield return load.More(); }
/// load.End();
/// </code></summary>
sealed class TableLoad
{
    const int threads = 4;
    /// <summary>So many tables belong to a frame, however fast they are read: then a stepped run has the same frames on any machine.</summary>
    const int Portion = 8;

    readonly ConfigDataManager manager;
    readonly DataReadBase[] dbList;
    readonly bool[] finished;
    readonly Thread[] workers = new Thread[threads];
    readonly SemaphoreSlim read = new(0);
    int readStart, readEnd, awaited;

    /// <summary>Takes the tables that are registered by now and starts.</summary>
    public TableLoad(ConfigDataManager manager)
    {
        this.manager = manager;
        dbList = [.. manager.GetDataBase];
        finished = new bool[dbList.Length];
        foreach (var table in dbList) manager.read_config_start(table);
        for (int i = 0; i < threads; i++)
        {
            workers[i] = new(ReadTables) { IsBackground = true, Name = "tables" };
            workers[i].Start();
        }
        One.AtEnd(Stop);
    }

    /// <summary>All portions were awaited.</summary>
    public bool Done => awaited == dbList.Length;

    /// <summary>What a progress bar shows: counts the table that is being read as well.</summary>
    public float Progress => (Volatile.Read(ref readEnd) + 1f) / dbList.Length;

    /// <summary>Ends when a further portion has been read.</summary>
    public async System.Threading.Tasks.Task More()
    {
        int goal = Math.Min(awaited + Portion, dbList.Length);
        for (; awaited < goal; awaited++) await read.WaitAsync().ConfigureAwait(false);
    }

    public void End()
    {
        foreach (var table in dbList) manager.read_config_end(table);
    }

    /// <summary>When the host ends early, nothing may go on writing into the next one's log.</summary>
    void Stop()
    {
        Volatile.Write(ref readStart, dbList.Length);
        foreach (var worker in workers) worker.Join();
    }

    void ReadTables()
    {
        while (Interlocked.Increment(ref readStart) - 1 is var next && next < dbList.Length)
        {
            WaitForNeeds(next);
            manager.read_config(dbList[next], dbList[next].type);
            lock (finished)
            {
                finished[next] = true;
                Monitor.PulseAll(finished);
            }
            Interlocked.Increment(ref readEnd);
            read.Release();
        }
    }

    /// <summary>Tables are taken in order and need earlier ones only, so somebody is always at work on what is awaited.</summary>
    void WaitForNeeds(int table)
    {
        foreach (var need in dbList[table].Needs)
        {
            int earlier = Array.FindIndex(dbList, 0, table, t => t.GetType() == need);
            if (earlier < 0) continue;
            lock (finished)
                while (!finished[earlier]) Monitor.Wait(finished);
        }
    }
}
