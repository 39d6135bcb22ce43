/*
 * Moves the accounts and roles of accounts.json into the store, once. TakeOver parses the file and
 * has ReadAccount and ReadRole rebuild each object, with parts of a role's JSON going into
 * separate state objects. It then raises the counter of role IDs and flushes the store. Only a
 * successful flush renames the file, so after a failed one it is still found under its old name.
 */
using System.Text.Json;

namespace Realm;

/// <summary>Takes over accounts.json, in which earlier versions kept everything.</summary>
static class OldAccountsFile
{
    /// <summary>Their properties stood in the role itself, under the same names.</summary>
    static readonly Type[] movedOut =
        [typeof(Looks), typeof(SkillState), typeof(InnerArtsState), typeof(MedicineState), typeof(AutoPlayState)];

    sealed record OldBelongings(SortedDictionary<ushort, Goods>? Bag, Dictionary<eGoldType, int>? Purse, int SkillPoints,
        uint PetKind, bool CloneRests);

    /// <summary>The file is renamed once the database holds all of it.</summary>
    public static void TakeOver(string folder, Store store)
    {
        string file = Path.Combine(folder, "accounts.json");
        if (!File.Exists(file)) return;
        try
        {
            using var json = JsonDocument.Parse(File.ReadAllBytes(file));
            // ToList reads every account before the first is added, so one bad account leaves the
            // store without any of them.
            store.Accounts.All.AddRange(json.RootElement.EnumerateArray().Select(ReadAccount).ToList());
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or KeyNotFoundException)
        {
            store.Warn($"旧存档已损坏，原文件保留为 {Database.SetAside(file)}。世界将重新开始。");
            return;
        }
        // Called only to raise the counter: if the highest role ID is 57 and nothing was counted
        // yet, Last becomes 57 and the next role gets 58.
        if (store.Accounts.Roles.Any()) store.WorldState<Ids>().Next(Accounts.RoleIds, store.Accounts.Roles.Max(role => role.Id));
        if (store.Flush()) File.Move(file, file + ".imported", overwrite: true);
    }

    static Account ReadAccount(JsonElement json)
    {
        var account = Read<Account>(json);
        account.Roles.AddRange(json.GetProperty("Roles").EnumerateArray().Select(ReadRole));
        return account;
    }

    static Role ReadRole(JsonElement json)
    {
        var role = Read<Role>(json);
        foreach (var type in movedOut) role.States.Set(json.Deserialize(type, SavedJson.Options)!);
        var old = Read<OldBelongings>(json);
        if (old.Bag is not null) role.Bag.Stacks = old.Bag;
        foreach (var (currency, amount) in old.Purse ?? []) role.Purse[currency] = amount;
        // Must follow the loop, which assigns amounts and would overwrite this sum: 30 in the old
        // purse and 5 skill points give 35.
        role.Purse[eGoldType.fushi] += old.SkillPoints;
        role.States.Set(new PetState { Kind = old.PetKind });
        role.States.Set(new CloneState { Rests = old.CloneRests });
        return role;
    }

    static T Read<T>(JsonElement json) => json.Deserialize<T>(SavedJson.Options) ?? throw new JsonException($"no {typeof(T).Name}");
}
