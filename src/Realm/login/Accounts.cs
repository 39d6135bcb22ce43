using System.Text.Json;

namespace Realm;

/// <summary>All accounts and their roles, kept in one file.</summary>
sealed class Accounts
{
    const uint FirstRole = 10001;
    static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };

    readonly string? file;
    readonly List<Account> all;
    byte[] saved = [];

    public Accounts(string? folder)
    {
        file = folder is null ? null : Path.Combine(folder, "accounts.json");
        all = File.Exists(file) ? Load(file) : [];
    }

    public IEnumerable<Role> Roles => all.SelectMany(a => a.Roles);

    public uint NewRoleId() => Roles.Select(r => r.Id).DefaultIfEmpty(FirstRole - 1).Max() + 1;

    public Account? Find(int id) => all.Find(a => a.Id == id);
    public Account? Find(string name) => all.Find(a => a.Name == name);
    public Account? FindByContact(string contact) => all.Find(a => a.Contact == contact);
    public Account? FindGuest(string device) => all.Find(a => a.Device == device);

    public Account Add(string name, string password)
    {
        var account = new Account { Id = NewId(), Name = name, Password = PasswordHash.Of(password) };
        all.Add(account);
        Save();
        return account;
    }

    public int NewId() => all.Count + 1;

    /// <summary>Writes down what has changed. The old file stays until the new one is complete and on the disk.</summary>
    public void Save()
    {
        if (file is null) return;
        byte[] now = JsonSerializer.SerializeToUtf8Bytes(all, Readable);
        if (now.AsSpan().SequenceEqual(saved)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using (var stream = File.Create(file + ".new"))
        {
            stream.Write(now);
            stream.Flush(flushToDisk: true);
        }
        File.Move(file + ".new", file, overwrite: true);
        saved = now;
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
