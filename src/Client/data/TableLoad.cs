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
    /// <summary>How many tables the loading screen waits for in each frame. The number is fixed, so that tests, which advance the game frame by
    /// frame, have the same frames on any machine.</summary>
    const int Portion = 8;

    readonly ConfigDataManager manager;
    readonly DataReadBase[] dbList;
    readonly bool[] finished;
    readonly Thread[] workers = new Thread[threads];
    readonly SemaphoreSlim read = new(0);
    int readStart, readEnd, awaited;

    /// <summary>Starts reading all tables that are registered at this time.</summary>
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

    /// <summary>True once all tables have been read.</summary>
    public bool Done => awaited == dbList.Length;

    /// <summary>The share for a progress bar, which includes the table that is being read.</summary>
    public float Progress => (Volatile.Read(ref readEnd) + 1f) / dbList.Length;

    /// <summary>Completes when the next portion of tables has been read.</summary>
    public async System.Threading.Tasks.Task More()
    {
        int goal = Math.Min(awaited + Portion, dbList.Length);
        for (; awaited < goal; awaited++) await read.WaitAsync().ConfigureAwait(false);
    }

    public void End()
    {
        foreach (var table in dbList) manager.read_config_end(table);
    }

    /// <summary>Ends the worker threads if the game is closed while it loads, so that they don't write into the log of the next game in the same
    /// process.</summary>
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

    /// <summary>Waits until the tables that this table needs are complete. They stand earlier in the order, so other threads are already reading
    /// them.</summary>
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
