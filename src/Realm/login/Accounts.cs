namespace Realm;

/// <summary>All accounts and roles. The <see cref="Store"/> saves whatever changes in them.</summary>
sealed class Accounts(Store store)
{
    public const string RoleIds = "role";
    const uint FirstRole = 10001;

    int highestReserved;

    public List<Account> All { get; } = [];

    /// <summary>The roles that the realm plays itself; no account owns them.</summary>
    public List<Role> Residents { get; } = [];

    /// <summary>Those of all accounts.</summary>
    public IEnumerable<Role> Roles => All.Where(a => a.Roles.Count > 0).SelectMany(a => a.Roles);

    public uint NewRoleId() => store.WorldState<Ids>().Next(RoleIds, FirstRole);

    public Account? Find(int id) => All.Find(a => a.Id == id);
    public Account? Find(string name) => All.Find(a => a.Name == name);
    /// <summary>Nobody remembers the capitals of his address. Older accounts may differ in nothing else.</summary>
    public Account? FindByContact(string contact) =>
        All.Find(a => a.Contact == contact) ?? All.Find(a => string.Equals(a.Contact, contact, StringComparison.OrdinalIgnoreCase));
    public Account? FindGuest(string device) => FindByDigest(Secrets.Digest(device));

    public Account Add(string name, string password) => Add(name, PasswordHash.Of(password));

    /// <summary>Takes the first name that is free: a member may have registered a guest's.</summary>
    public Account AddGuest(string device)
    {
        string name = Enumerable.InfiniteSequence(NewId(), 1).Select(number => $"guest{number:00000}").First(one => Find(one) is null);
        var guest = Add(name, (PasswordHash?)null);
        guest.DeviceDigest = Secrets.Digest(device);
        return guest;
    }

    public Account Add(string name, PasswordHash? password)
    {
        var account = new Account { Id = NewId(), Name = name, Password = password };
        All.Add(account);
        return account;
    }

    /// <summary>Only one without roles.</summary>
    public void Remove(Account account)
    {
        All.Remove(account);
        store.Delete(account);
    }

    /// <summary>The id that the next account gets.</summary>
    public int NewId() => All.Select(a => a.Id).Append(highestReserved).Max() + 1;

    /// <summary>No new account gets this id, even if its own row is unreadable.</summary>
    public void Reserve(int id) => highestReserved = Math.Max(highestReserved, id);

    Account? FindByDigest(string digest) => All.Find(a => a.DeviceDigest == digest);
}
