using Realm;

namespace Showcase;

/// <summary>A player without a client. He sends a client's requests straight to the realm, and does not read the answers.</summary>
sealed class Guest
{
    readonly Session session;

    /// <summary>Makes a new account, creates the role and enters the world.</summary>
    public Guest(Server server, PreparedRole role)
    {
        var (near, far) = MemoryLink.Pair();
        far.Listen(_ => { }, _ => { });
        // The account has no password, since hashing one would take as long as all other steps together.
        Account = new() { Id = server.Accounts.NewId(), Name = $"player{server.Accounts.NewId()}" };
        server.Accounts.All.Add(Account);
        session = new(server, near) { Account = Account };
        int hair = new RoleLook((CHARACTER_CAREER)role.Career, role.Sex).Complete().Hair;
        var result = Send(new GCSendCreateRole { Career = role.Career, Sex = role.Sex, Name = role.Name, Hair = (ushort)hair });
        OnRealm = session.Player ?? throw new Trouble($"The realm creates no role {role.Name}: {result}");
        role.ApplyTo(OnRealm);
    }

    /// <summary>The player of this account enters the world again, unless he is still in it.</summary>
    public Guest(Server server, Account account)
    {
        Account = account;
        if (server.Players.GetValueOrDefault(account.Roles[0].Id) is not { Session: { } own } player)
        {
            var (near, far) = MemoryLink.Pair();
            far.Listen(_ => { }, _ => { });
            own = new(server, near) { Account = account };
            Player.Enter(own, account.Roles[0]);
            player = own.Player!;
        }
        (session, OnRealm) = (own, player);
    }

    public Account Account { get; }
    public Realm.Player OnRealm { get; }
    public uint Id => OnRealm.Role.Id;

    public Result Send(ClientRequest request) => Requests.Answer(session, request.ToBytes());

    public void Leave() => session.Close();
}
