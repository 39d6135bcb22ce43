using System.Text.Json.Serialization;

namespace Realm;

sealed class Account
{
    /// <summary>The width of the name's field on the login link, with its closing zero.</summary>
    public const int NameLength = 32;

    public required int Id { get; init; }
    /// <summary>What the player logs in with. A guest gets another one on becoming a member.</summary>
    public required string Name { get; set; }
    public PasswordHash? Password { get; set; }
    /// <summary>A telephone number or an address for mail, to which codes go.</summary>
    public string? Contact { get; set; }
    /// <summary>Finds a guest's account by its device, which is also its password and so is not kept.</summary>
    public string? DeviceDigest { get; set; }
    /// <summary>Only read: older saved games hold the device itself.</summary>
    public string? Device { init => DeviceDigest = value is null ? null : Secrets.Digest(value); }
    public bool Banned { get; set; }
    /// <summary>Each has rows of its own.</summary>
    [JsonIgnore] public List<Role> Roles { get; } = [];
    [JsonIgnore] public States States { get; } = new();

    /// <summary>A keyed digest of the password that has fitted last. It is never written down, and its key ends with the program.</summary>
    [JsonIgnore] public byte[]? LastFit { get; set; }
    /// <summary>Stands for the password once the web login has seen it.</summary>
    [JsonIgnore] public string? Token { get; set; }
    /// <summary>What the web services hand to a client for the login link; it opens it once.</summary>
    [JsonIgnore] public string? Sign { get; set; }
    /// <summary>What the login link hands to a client so that the game link knows it again.</summary>
    [JsonIgnore] public string? Ticket { get; set; }
    [JsonIgnore] public Session? Session { get; set; }
    [JsonIgnore] public double LeftWorldAt { get; set; } = double.NegativeInfinity;
    /// <summary>Wrong passwords. They are counted by account, since all players may come from one address.</summary>
    [JsonIgnore] public Allowance Guesses { get; } = new(most: 5, secondsEach: 15);
    /// <summary>Each one shows him to all who are near.</summary>
    [JsonIgnore] public Allowance Enterings { get; } = new(most: 10, secondsEach: 5);
    /// <summary>Each new code brings new guesses at it.</summary>
    [JsonIgnore] public Allowance ResetCodes { get; } = new(most: 3, secondsEach: 300);

    /// <summary>What the last save has seen of it.</summary>
    (string, PasswordHash?, string?, string?, bool, int) seen;

    /// <summary>PERF: strangers may have registered many thousands, and writing each as JSON to find what has changed would hold up the
    /// players. True for one without roles of which nothing has changed since the last call.</summary>
    public bool IsIdle()
    {
        var before = seen;
        seen = (Name, Password, Contact, DeviceDigest, Banned, Roles.Count);
        return Roles.Count == 0 && seen == before;
    }

    /// <summary>Whatever was got with the old password opens nothing any more.</summary>
    public void ChangePassword(PasswordHash password) => (Password, LastFit, Token, Sign, Ticket) = (password, null, null, null, null);
}
