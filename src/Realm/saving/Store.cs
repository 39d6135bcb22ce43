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

    readonly Action<string> log;
    readonly SavedJson json = new();
    readonly HashSet<Type> unwritable = [];
    RowWriter? writer;
    int nextCompared;

    public Store(string? folder, Action<string> log)
    {
        this.log = log;
        if (folder is null) return;
        writer = new(Database.Open(folder, Warn, out var rows), Warn);
        if (rows.Count > 0) new StoreLoader(this, log).Load(rows);
        else OldAccountsFile.TakeOver(folder, this);
    }

    public States World { get; } = new();
    public Accounts Accounts => field ??= new(this);
    public RowWriter? Writer => writer;

    /// <summary>What went wrong with saving and has not been shown to a player yet.</summary>
    public Queue<string> Warnings { get; } = [];

    /// <summary>Throws if its row is unreadable: nothing that was put there would be kept.</summary>
    public T WorldState<T>() where T : class, new() => World.Unreadable.Count > 0 && World.Unreadable.Contains(SavedAttribute.Of(typeof(T)).Feature)
        ? throw new InvalidDataException($"The saved {typeof(T).Name} is unreadable")
        : World.Get<T>();

    /// <summary>Call it only between requests, so that each of them is saved whole.</summary>
    public void Save()
    {
        if (writer is null) return;
        CollectChanges(everything: false);
        writer.Start();
    }

    /// <summary>Compares everything and waits for the disk. False if it could not be written.</summary>
    public bool Flush()
    {
        if (writer is null) return true;
        CollectChanges(everything: true);
        return writer.Flush();
    }

    /// <summary>Its rows go with the next save.</summary>
    public void Delete(Role role)
    {
        role.States.Set(role);
        foreach (var entry in role.States.Entries) writer?.Add(new(RoleOwner + role.Id, entry.Mark.Feature, 0, null));
    }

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
        writer = null;
    }

    /// <summary>Features may keep references into the world's state, and anybody may change an account or a role itself,
    /// so these count as used at every save.</summary>
    IEnumerable<(string Kind, long? Id, States States)> Owners()
    {
        World.MarkAllUsed();
        yield return (WorldOwner, null, World);
        foreach (var account in Accounts.All)
        {
            account.States.Set(new StoredAccount(account, account.Roles.ConvertAll(role => new StoredAccount.Member(role.Id, role.Name))));
            yield return (AccountOwner, account.Id, account.States);
            foreach (var role in account.Roles) yield return Of(RoleOwner, role);
        }
        foreach (var role in Accounts.Residents) yield return Of(ResidentOwner, role);

        static (string, long?, States) Of(string kind, Role role)
        {
            role.States.Set(role);
            return (kind, role.Id, role.States);
        }
    }

    void CollectChanges(bool everything)
    {
        int index = 0;
        foreach (var (kind, id, states) in Owners())
        {
            if (everything || index >= nextCompared && index < nextCompared + FullyComparedRoles) states.MarkAllUsed();
            index++;
            foreach (var entry in states.Entries)
                if (entry.Used && !states.Unreadable.Contains(entry.Mark.Feature) && Update(entry))
                    writer!.Add(new(kind + id, entry.Mark.Feature, entry.Mark.Version, entry.Saved));
        }
        nextCompared = nextCompared + FullyComparedRoles < index ? nextCompared + FullyComparedRoles : 0;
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
