using System.Text.Json.Serialization;

namespace Realm;

sealed class Account
{
    /// <summary>The width of the name's field on the login link, with its closing zero.</summary>
    public const int NameLength = 32;

    public required int Id { get; init; }
    /// <summary>The name with which the player logs in. A guest gets another name when he becomes a member.</summary>
    public required string Name { get; set; }
    public PasswordHash? Password { get; set; }
    /// <summary>A telephone number or an e-mail address, to which codes are sent.</summary>
    public string? Contact { get; set; }
    /// <summary>A digest of a guest's device, by which his account is found. The device itself is not kept, because it is also his
    /// password.</summary>
    public string? DeviceDigest { get; set; }
    /// <summary>Older saved games hold the device itself. It is read only to compute its digest, and never saved again.</summary>
    public string? Device { init => DeviceDigest = value is null ? null : Secrets.Digest(value); }
    public bool Banned { get; set; }
    /// <summary>The roles of the account. They are not saved with it, because each role has rows of its own.</summary>
    [JsonIgnore] public List<Role> Roles { get; } = [];
    [JsonIgnore] public States States { get; } = new();

    /// <summary>A keyed digest of the password that was right last. It is never saved, and its key is lost when the program ends.</summary>
    [JsonIgnore] public byte[]? LastFit { get; set; }
    /// <summary>A token that the client sends in place of the password once the web login has checked that.</summary>
    [JsonIgnore] public string? Token { get; set; }
    /// <summary>The proof that the web services hand to a client for the login link. It can be used only once.</summary>
    [JsonIgnore] public string? Sign { get; set; }
    /// <summary>The ticket that the login link hands to a client, by which the game link knows the account again.</summary>
    [JsonIgnore] public string? Ticket { get; set; }
    [JsonIgnore] public Session? Session { get; set; }
    [JsonIgnore] public double LeftWorldAt { get; set; } = double.NegativeInfinity;
    /// <summary>Limits wrong passwords. They are counted for each account, since all players may come from one address.</summary>
    [JsonIgnore] public Allowance Guesses { get; } = new(most: 5, secondsEach: 15);
    /// <summary>Limits how often the account enters the world, since each time shows the player to all who are near.</summary>
    [JsonIgnore] public Allowance Enterings { get; } = new(most: 10, secondsEach: 5);
    /// <summary>Limits the codes for a new password, since each new code allows new guesses.</summary>
    [JsonIgnore] public Allowance ResetCodes { get; } = new(most: 3, secondsEach: 300);

    /// <summary>The account's values at the last call of <see cref="IsIdle"/>.</summary>
    (string, PasswordHash?, string?, string?, bool, int) seen;

    /// <summary>PERF: strangers may have registered many thousands of accounts, and writing each as JSON to find what has changed would hold up the
    /// players. True for an account without roles that has not changed since the last call.</summary>
    public bool IsIdle()
    {
        var before = seen;
        seen = (Name, Password, Contact, DeviceDigest, Banned, Roles.Count);
        return Roles.Count == 0 && seen == before;
    }

    /// <summary>Sets a new password. Everything that was obtained with the old one becomes invalid.</summary>
    public void ChangePassword(PasswordHash password) => (Password, LastFit, Token, Sign, Ticket) = (password, null, null, null, null);
}
