using System.Text.Json;

namespace Realm;

/// <summary>All accounts and their roles, kept in one file.</summary>
sealed class Accounts
{
    const uint FirstRole = 10001;
    static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };

    readonly string? file;
    readonly List<Account> all;

    public Accounts(string? folder)
    {
        file = folder is null ? null : Path.Combine(folder, "accounts.json");
        all = File.Exists(file) ? Load(file) : [];
    }

    public IEnumerable<Role> Roles => all.SelectMany(a => a.Roles);

    public uint NewRoleId() => Roles.Select(r => r.Id).DefaultIfEmpty(FirstRole - 1).Max() + 1;

    public Account? Find(int id) => all.Find(a => a.Id == id);

    /// <summary>An unknown name gets its account on the spot.</summary>
    public Account Of(string name)
    {
        if (all.Find(a => a.Name == name) is { } known) return known;
        var account = new Account { Id = all.Count + 1, Name = name };
        all.Add(account);
        return account;
    }

    /// <summary>The old file stays until the new one is complete.</summary>
    public void Save()
    {
        if (file is null) return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file + ".new", JsonSerializer.Serialize(all, Readable));
        File.Move(file + ".new", file, overwrite: true);
    }

    /// <summary>A damaged file is laid aside, so that the world starts and nothing is lost for good.</summary>
    static List<Account> Load(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<List<Account>>(File.ReadAllText(file)) ?? [];
        }
        catch (JsonException)
        {
            File.Move(file, file + ".damaged", overwrite: true);
            return [];
        }
    }
}
