namespace Realm;

/// <summary>
/// All that outlasts a restart: accounts, roles, residents and the world's own state, a row for each owner and feature.
/// A save finds what has changed by comparing JSON, and writes it in one transaction. Without a folder nothing is written.
/// </summary>
sealed class Store : IDisposable
{
    public const string WorldOwner = "world", AccountOwner = "account/", RoleOwner = "role/", ResidentOwner = "resident/";

    /// <summary>So many roles are compared in full at each save, in case a feature has changed an object that it kept.</summary>
    const int FullyComparedRoles = 2;
    /// <summary>Of JSON; that takes two or three milliseconds.</summary>
    const int BytesOfStep = 100_000;

    readonly Action<string> log;
    readonly SavedJson json = new();
    readonly HashSet<Type> unwritable = [];
    /// <summary>They stay as they are, for a program that can read them.</summary>
    readonly List<StoredRow> unread = [];
    RowWriter? writer;
    int nextCompared;

    public Store(string? folder, Action<string> log)
    {
        this.log = log;
        if (folder is null) return;
        var database = Database.Open(folder, Warn, out var rows);
        writer = new(database, Warn);
        if (rows.Count > 0) Load(database, rows);
        // PERF: else the first saves would build the serializers while players wait.
        foreach (var type in SavedAttribute.Types.Values) SavedJson.Options.GetTypeInfo(type);
    }

    public States World { get; } = new();
    public Accounts Accounts => field ??= new(this);
    public RowWriter? Writer => writer;

    /// <summary>What went wrong with saving and has not been shown to a player yet.</summary>
    public Queue<string> Warnings { get; } = [];

    public T WorldState<T>() where T : class, new() => World.Get<T>();

    /// <summary>A save has begun and waits for <see cref="Continue"/>.</summary>
    public bool IsSaving { get; private set; }

    /// <summary>Begins a save; one that is still under way is finished at once. Like <see cref="Continue"/> it must be called
    /// between requests, so that each of them is saved whole.</summary>
    public void Save()
    {
        if (writer is null) return;
        if (!writer.Database.HasFile) BeginNewFile(writer);
        bool overdue = IsSaving;
        IsSaving = true;
        foreach (var role in Accounts.Roles.Concat(Accounts.Residents).Skip(nextCompared).Take(FullyComparedRoles)) role.States.MarkAllUsed();
        nextCompared += FullyComparedRoles;
        if (nextCompared >= Accounts.Roles.Count() + Accounts.Residents.Count) nextCompared = 0;
        Continue(overdue ? long.MaxValue : BytesOfStep);
    }

    /// <summary>PERF: many changes are collected over several steps. What is used again meanwhile is collected again, and the
    /// transaction begins only when nothing is left, so it holds the state of that one moment.</summary>
    public void Continue(long bytes = BytesOfStep)
    {
        if (!IsSaving) return;
        foreach (var (kind, role) in Roles())
            if ((bytes -= Collect(kind, role.Id, role.States)) < 0) return;
        foreach (var (kind, id, states) in Owners()) Collect(kind, id, states);
        IsSaving = false;
        writer!.Start();
    }

    /// <summary>Compares everything and waits for the disk. False if it could not be written.</summary>
    public bool Flush()
    {
        if (writer is null) return true;
        if (!writer.Database.HasFile) BeginNewFile(writer);
        foreach (var (kind, id, states) in Owners())
        {
            states.MarkAllUsed();
            Collect(kind, id, states);
        }
        IsSaving = false;
        return writer.Flush();
    }

    /// <summary>Its rows go with the next save.</summary>
    public void Delete(Role role)
    {
        role.States.Set(role);
        foreach (var entry in role.States.Entries) writer?.Add(new(RoleOwner + role.Id, entry.Mark.Feature, 0, null));
    }

    /// <summary>Its row goes with the next save.</summary>
    public void Delete(Account account) => writer?.Add(new(AccountOwner + account.Id, SavedAttribute.Of(typeof(StoredAccount)).Feature, 0, null));

    /// <summary>All as it stands in memory, by "owner feature".</summary>
    public SortedDictionary<string, string> Snapshot(bool withResidents = true) => new(Owners()
        .Where(owner => withResidents || owner.Kind != ResidentOwner)
        .SelectMany(owner => owner.States.Entries.Select(entry => (Key: $"{owner.Kind}{owner.Id} {entry.Mark.Feature}", entry.Value)))
        .ToDictionary(row => row.Key, row => System.Text.Encoding.UTF8.GetString(json.Write(row.Value))), StringComparer.Ordinal);

    public void Warn(string text)
    {
        log($"realm: {text}");
        Warnings.Enqueue(text);
    }

    public void Dispose()
    {
        if (!Flush()) log("realm: the last changes could not be saved");
        writer?.Dispose();
        (writer, IsSaving) = (null, false);
    }

    void Load(Database database, List<StoredRow> rows)
    {
        var loader = new StoreLoader(this, database, log);
        try
        {
            unread.AddRange(loader.Load(rows));
        }
        catch (IOException)
        {
            database.Dispose();
            throw;
        }
        // What was taken from the old copy must be in the file before a new copy takes its place.
        if (!loader.HasRepaired || Flush()) database.Copy(Warn);
    }

    /// <summary>Somebody has deleted the file of the running world: all of it is written again.</summary>
    void BeginNewFile(RowWriter writer)
    {
        writer.Wait();
        try
        {
            writer.Database.BeginAnew();
        }
        catch (Exception e) when (e is Microsoft.Data.Sqlite.SqliteException or IOException or UnauthorizedAccessException)
        {
            return;   // The writer tells that nothing can be saved.
        }
        Warn("存档文件不见了，正在重新写入全部进度。");
        foreach (var row in unread) writer.Add(row);
        foreach (var (_, _, states) in Owners())
        {
            states.MarkAllUsed();
            foreach (var entry in states.Entries) entry.Saved = [];
        }
    }

    /// <summary>Features may keep references into the world's state, and anybody may change an account or a role itself,
    /// so these count as used at every save.</summary>
    IEnumerable<(string Kind, long? Id, States States)> Owners()
    {
        World.MarkAllUsed();
        yield return (WorldOwner, null, World);
        foreach (var account in Accounts.All)
        {
            if (!account.IsIdle())
                account.States.Set(new StoredAccount(account, account.Roles.ConvertAll(role => new StoredAccount.Member(role.Id, role.Name))));
            yield return (AccountOwner, account.Id, account.States);
        }
        foreach (var (kind, role) in Roles())
        {
            role.States.Set(role);
            yield return (kind, role.Id, role.States);
        }
    }

    IEnumerable<(string Kind, Role Role)> Roles() =>
        Accounts.Roles.Select(role => (RoleOwner, role)).Concat(Accounts.Residents.Select(role => (ResidentOwner, role)));

    /// <summary>Hands the changed rows of one owner to the writer.</summary>
    /// <returns>How many bytes were compared.</returns>
    int Collect(string kind, long? id, States states)
    {
        int bytes = 0;
        foreach (var entry in states.Entries)
        {
            if (!entry.Used || states.Unreadable.Contains(entry.Mark.Feature)) continue;
            if (Update(entry)) writer!.Add(new(kind + id, entry.Mark.Feature, entry.Mark.Version, entry.Saved));
            bytes += entry.Saved.Length;
        }
        return bytes;
    }

    /// <summary>True if it has changed. One feature's fault must not keep the others from being saved.</summary>
    bool Update(States.Entry entry)
    {
        entry.Used = false;
        try
        {
            var now = json.Write(entry.Value);
            if (now.SequenceEqual(entry.Saved)) return false;
            entry.Saved = now.ToArray();
            return true;
        }
        catch (Exception e)
        {
            if (unwritable.Add(entry.Value.GetType())) log($"realm: {entry.Mark.Feature} cannot be saved: {e}");
            return false;
        }
    }
}

/// <summary>An account's row. It names its roles, so that one whose own row is unreadable is still listed and keeps its name.</summary>
[Saved("account")]
sealed record StoredAccount(Account Account, List<StoredAccount.Member> Roles)
{
    public sealed record Member(uint Id, string Name);
}
