namespace Realm;

/// <summary>Everything that survives a restart: accounts, roles, residents and the world's own state. There is a row for each owner and feature. A
/// save finds what has changed by comparing JSON, and writes it in one transaction. Without a folder nothing is written.</summary>
sealed class Store : IDisposable
{
    public const string WorldOwner = "world", AccountOwner = "account/", RoleOwner = "role/", ResidentOwner = "resident/";

    /// <summary>How many roles are compared completely at each save, in case a feature has changed an object without asking for it anew.</summary>
    const int FullyComparedRoles = 2;
    /// <summary>How many bytes of JSON are compared in one step of the world. This takes two or three milliseconds.</summary>
    const int BytesOfStep = 100_000;

    readonly Action<string> log;
    readonly SavedJson json = new();
    readonly HashSet<Type> unwritable = [];
    /// <summary>The rows that this program could not read. They stay in the database unchanged, for a program that can.</summary>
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
        // PERF: the serializers are built now, as this would otherwise happen during the first saves, while players wait.
        foreach (var type in SavedAttribute.Types.Values) SavedJson.Options.GetTypeInfo(type);
    }

    public States World { get; } = new();
    public Accounts Accounts => field ??= new(this);
    public RowWriter? Writer => writer;

    /// <summary>Messages about trouble with the saved game that no player has been shown yet.</summary>
    public Queue<string> Warnings { get; } = [];

    public T WorldState<T>() where T : class, new() => World.Get<T>();

    /// <summary>True if a save has begun and must be carried on by <see cref="Continue"/>.</summary>
    public bool IsSaving { get; private set; }

    /// <summary>Begins a save. If the last one is still under way, it is finished at once. This method and <see cref="Continue"/> must be called
    /// between requests, so that no request is saved only in part.</summary>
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

    /// <summary>Carries on the save. PERF: if there are many changes, they are collected over several steps. Objects that are used again meanwhile
    /// are collected again. The transaction begins only when nothing is left to collect, so it holds the state of one moment.</summary>
    public void Continue(long bytes = BytesOfStep)
    {
        if (!IsSaving) return;
        foreach (var (kind, role) in Roles())
            if ((bytes -= Collect(kind, role.Id, role.States)) < 0) return;
        foreach (var (kind, id, states) in Owners()) Collect(kind, id, states);
        IsSaving = false;
        writer!.Start();
    }

    /// <summary>Saves everything and waits until it is on the disk. Returns false if it could not be written.</summary>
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

    /// <summary>Deletes the role's rows with the next save.</summary>
    public void Delete(Role role)
    {
        string owner = role.Id < ResidentSeeds.FirstId ? RoleOwner : ResidentOwner;
        role.States.Set(role);
        foreach (var entry in role.States.Entries) writer?.Add(new(owner + role.Id, entry.Mark.Feature, 0, null));
    }

    /// <summary>Deletes the account's row with the next save.</summary>
    public void Delete(Account account) => writer?.Add(new(AccountOwner + account.Id, SavedAttribute.Of(typeof(StoredAccount)).Feature, 0, null));

    /// <summary>Returns the present state of everything as JSON, by "owner feature".</summary>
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
        // Data that was restored from the old backup copy must be in the file before a new copy replaces the old one.
        if (!loader.HasRepaired || Flush()) database.Copy(Warn);
    }

    /// <summary>Writes everything into a new file, as somebody has deleted the file of the running world.</summary>
    void BeginNewFile(RowWriter writer)
    {
        writer.Wait();
        try
        {
            writer.Database.BeginAnew();
        }
        catch (Exception e) when (e is Microsoft.Data.Sqlite.SqliteException or IOException or UnauthorizedAccessException)
        {
            return;   // The row writer will report that nothing can be saved.
        }
        Warn("存档文件不见了，正在重新写入全部进度。");
        foreach (var row in unread) writer.Add(row);
        foreach (var (_, _, states) in Owners())
        {
            states.MarkAllUsed();
            foreach (var entry in states.Entries) entry.Saved = [];
        }
    }

    /// <summary>Returns the saved objects of all owners. The world's state and the accounts and roles themselves are compared at every save, as they
    /// can be changed without being asked for through this class.</summary>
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

    /// <summary>Compares an object with what was saved last, and returns true if it has changed. An exception is caught, so that a fault in one
    /// feature does not keep the others from being saved.</summary>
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

/// <summary>The saved row of an account. It also holds the names of its roles, so that a role whose own row cannot be read is still listed and keeps
/// its name.</summary>
[Saved("account")]
sealed record StoredAccount(Account Account, List<StoredAccount.Member> Roles)
{
    public sealed record Member(uint Id, string Name);
}
