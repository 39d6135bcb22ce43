using System.Text.Json;

namespace Realm;

/// <summary>Fills a store from the rows of the database. A row of a role or an account that cannot be read is logged and stays unchanged. Such a row
/// of the world is replaced, since nobody could play without it.</summary>
sealed class StoreLoader(Store store, Database database, Action<string> log)
{
    readonly HashSet<StoredRow> read = [];
    readonly HashSet<(string Feature, string Name)> untaken = [];

    /// <summary>True if rows of the world had to be replaced.</summary>
    public bool HasRepaired { get; private set; }

    /// <returns>The rows that could not be read and stay unchanged.</returns>
    /// <exception cref="IOException">The rows of the world were written by a newer program.</exception>
    public List<StoredRow> Load(List<StoredRow> rows)
    {
        var byOwner = rows.ToLookup(row => row.Owner);
        var lost = FillWorld(byOwner[Store.WorldOwner]);
        foreach (uint id in IdsOf(Store.AccountOwner))
        {
            store.Accounts.Reserve((int)id);
            var row = byOwner[Store.AccountOwner + id].First();
            if (Read(row) is not StoredAccount({ } account, { } members) stored) continue;
            account.States.Set(stored).Saved = row.Json!;
            account.Roles.AddRange(members.Select(member => ReadRole(byOwner[Store.RoleOwner + member.Id], member.Id, member.Name)));
            store.Accounts.All.Add(account);
        }
        foreach (uint id in IdsOf(Store.ResidentOwner)) store.Accounts.Residents.Add(ReadRole(byOwner[Store.ResidentOwner + id], id, $"{id}"));
        if (lost.Count > 0) Repair(lost, [.. IdsOf(Store.RoleOwner)]);
        return rows.FindAll(row => !read.Contains(row));

        IEnumerable<uint> IdsOf(string kind) => byOwner
            .Select(owner => owner.Key.StartsWith(kind, StringComparison.Ordinal) && uint.TryParse(owner.Key[kind.Length..], out uint id)
                && owner.Key == kind + id ? id : 0)
            .Where(id => id != 0).Order();
    }

    Role ReadRole(IEnumerable<StoredRow> rows, uint id, string name)
    {
        string own = SavedAttribute.Of(typeof(Role)).Feature;
        if (rows.Where(row => row.Feature == own).Select(Read).FirstOrDefault() is not Role role)
        {
            role = new() { Id = id, Name = name, Career = (int)CHARACTER_CAREER.CC_WUXUAN, Sex = 0 };
            role.States.Unreadable.Add(own);
        }
        foreach (var row in rows.Where(row => row.Feature != own))
            if (!TryFill(role.States, row)) role.States.Unreadable.Add(row.Feature);
        return role;
    }

    /// <returns>The rows that could not be read.</returns>
    List<StoredRow> FillWorld(IEnumerable<StoredRow> rows)
    {
        if (rows.FirstOrDefault(IsNewer) is { } newer) throw new IOException($"its row \"{newer.Feature}\" was written by a newer program");
        return [.. rows.Where(row => !TryFill(store.World, row))];
    }

    /// <summary>Replaces the unreadable rows of the world: by those of the last backup copy or, where it has none either, by new ones.</summary>
    /// <param name="ids">The IDs of all roles, including those whose account could not be read.</param>
    void Repair(List<StoredRow> lost, List<uint> ids)
    {
        HasRepaired = true;
        string kept = database.KeepDamaged();
        var copy = database.ReadCopy().Where(row => row.Owner == Store.WorldOwner && !IsNewer(row)).ToDictionary(row => row.Feature);
        foreach (var row in lost)
        {
            object? older = copy.TryGetValue(row.Feature, out var copied) ? Read(copied) : null;
            store.World.Set(older ?? Activator.CreateInstance(SavedAttribute.Types[row.Feature])!);
            store.Warn($"世界存档的“{row.Feature}”部分已损坏，原文件保留为 {kept}。"
                + (older is null ? "没有可用的备份，这部分将重新开始。" : "这部分已恢复到上次启动时的备份。"));
            read.Add(row);
        }
        List<Role> roles = [.. store.Accounts.Roles, .. store.Accounts.Residents];
        var whole = roles.FindAll(role => role.States.Unreadable.Count == 0);
        var unread = ids.Concat(roles.Select(role => role.Id)).Except(whole.Select(role => role.Id)).ToHashSet();
        foreach (var state in store.World.Entries.Select(entry => entry.Value).OfType<IKnowsRoles>()) state.Match(whole, unread);
        var kinds = roles.SelectMany(role => role.States.Entries).Concat(store.World.Entries).Select(entry => entry.Value).OfType<IKeepsIds>();
        store.World.Get<Ids>().Skip(kinds.SelectMany(state => state.KeptIds()).Concat(ids.Select(id => (Accounts.RoleIds, (ulong)id))));
    }

    bool TryFill(States states, StoredRow row)
    {
        if (Read(row) is not { } value) return false;
        var entry = states.Set(value);
        (entry.Saved, entry.Used) = (row.Json!, false);
        return true;
    }

    /// <summary>Logs a value that no property takes. It is logged only once and not for each owner, as there are hundreds of residents.</summary>
    void Tell(StoredRow row, string name)
    {
        if (untaken.Add((row.Feature, name)))
            log($"realm: no property takes \"{name}\" from the row \"{row.Feature}\" of {row.Owner}, so the next save drops it");
    }

    static bool IsNewer(StoredRow row) =>
        !SavedAttribute.Types.TryGetValue(row.Feature, out var type) || row.Version > SavedAttribute.Of(type).Version;

    object? Read(StoredRow row)
    {
        try
        {
            if (IsNewer(row)) throw new JsonException("it comes from a newer program");
            object value = SavedJson.Read(row.Json, SavedAttribute.Types[row.Feature], name => Tell(row, name)) ?? throw new JsonException("it is empty");
            read.Add(row);
            return value;
        }
        catch (Exception e) when (e is JsonException or NotSupportedException or InvalidOperationException or ArgumentException)
        {
            if (row.Owner != Store.WorldOwner) log($"realm: the row \"{row.Feature}\" of {row.Owner} cannot be read and is left as it is: {e.Message}");
            return null;
        }
    }
}
