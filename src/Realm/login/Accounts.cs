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

    /// <summary>The roles of all accounts.</summary>
    public IEnumerable<Role> Roles => All.Where(a => a.Roles.Count > 0).SelectMany(a => a.Roles);

    public uint NewRoleId() => store.WorldState<Ids>().Next(RoleIds, FirstRole);

    public Account? Find(int id) => All.Find(a => a.Id == id);
    public Account? Find(string name) => All.Find(a => a.Name == name);
    /// <summary>Finds an account by its address. Capitals do not matter, as players forget them; but an exact match comes first, because some older
    /// accounts differ only in their capitals.</summary>
    public Account? FindByContact(string contact) =>
        All.Find(a => a.Contact == contact) ?? All.Find(a => string.Equals(a.Contact, contact, StringComparison.OrdinalIgnoreCase));
    /// <summary>Finds an account by whatever its player may type to name it: its name, telephone number or mail address.</summary>
    public Account? FindByAny(string nameOrContact) => Find(nameOrContact) ?? FindByContact(nameOrContact);
    public Account? FindGuest(string device) => FindByDigest(Secrets.Digest(device));

    public Account Add(string name, string password) => Add(name, PasswordHash.Of(password));

    /// <summary>Adds an account for a guest, with the first guest name that is free. A member may have registered such a name.</summary>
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

    /// <summary>Removes an account. It must have no roles.</summary>
    public void Remove(Account account)
    {
        All.Remove(account);
        store.Delete(account);
    }

    /// <summary>The id that the next account gets.</summary>
    public int NewId() => All.Select(a => a.Id).Append(highestReserved).Max() + 1;

    /// <summary>Makes sure that no new account gets this id, even if the row of the old account is unreadable.</summary>
    public void Reserve(int id) => highestReserved = Math.Max(highestReserved, id);

    Account? FindByDigest(string digest) => All.Find(a => a.DeviceDigest == digest);
}
