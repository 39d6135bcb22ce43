using System.Text.Json;

namespace Realm;

/// <summary>Fills a store from the database's rows. A row that cannot be read is logged and left as it is.</summary>
sealed class StoreLoader(Store store, Action<string> log)
{
    public void Load(List<StoredRow> rows)
    {
        var byOwner = rows.ToLookup(row => row.Owner);
        Fill(store.World, byOwner[Store.WorldOwner]);
        foreach (uint id in IdsOf(Store.AccountOwner))
        {
            store.Accounts.Reserve((int)id);
            if (Read(byOwner[Store.AccountOwner + id].First()) is not StoredAccount (var account, var members)) continue;
            account.Roles.AddRange(members.Select(member => ReadRole(byOwner[Store.RoleOwner + member.Id], member.Id, member.Name)));
            store.Accounts.All.Add(account);
        }
        foreach (uint id in IdsOf(Store.ResidentOwner)) store.Accounts.Residents.Add(ReadRole(byOwner[Store.ResidentOwner + id], id, $"{id}"));

        IEnumerable<uint> IdsOf(string kind) => byOwner
            .Select(owner => owner.Key.StartsWith(kind, StringComparison.Ordinal) && uint.TryParse(owner.Key[kind.Length..], out uint id) ? id : 0)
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
        Fill(role.States, rows.Where(row => row.Feature != own));
        return role;
    }

    void Fill(States states, IEnumerable<StoredRow> rows)
    {
        foreach (var row in rows)
        {
            if (Read(row) is { } value)
            {
                var entry = states.Set(value);
                (entry.Saved, entry.Used) = (row.Json!, false);
            }
            else states.Unreadable.Add(row.Feature);
        }
    }

    object? Read(StoredRow row)
    {
        try
        {
            if (!SavedAttribute.Types.TryGetValue(row.Feature, out var type) || row.Version > SavedAttribute.Of(type).Version)
                throw new JsonException("it comes from a newer program");
            return JsonSerializer.Deserialize(row.Json, type, SavedJson.Options) ?? throw new JsonException("it is empty");
        }
        catch (Exception e) when (e is JsonException or NotSupportedException or InvalidOperationException or ArgumentException)
        {
            log($"realm: the row \"{row.Feature}\" of {row.Owner} cannot be read and is left as it is: {e.Message}");
            return null;
        }
    }
}
