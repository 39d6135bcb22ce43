using System.Security.Cryptography;

namespace Realm;

/// <summary>The requests that lead from the login link to the list of roles.</summary>
static class LoginRequests
{
    /// <summary>For how many seconds a player who has lost his connection may come back into a full world before those who wait.</summary>
    const double SecondsToReturn = 120;

    /// <summary>Answers the login link: a client shows the proof from the web services, and gets a ticket and the address of the game link.</summary>
    [Answers(eC2GType.C2LS_LoginReq)]
    public static Result AskTicket(Session session, ref FrameReader r)
    {
        string name = r.Text(Account.NameLength);
        r.Skip(4 + 4);   // channel, server: there is one of each
        uint version = r.U32();
        string sign = r.Text(32);
        session.Send(Validate(session.Server, name, version, sign, out var account) is { } refusal
            ? LoginMessages.Refusal(refusal)
            : LoginMessages.Ticket(account!, session.Server));
        return Result.Answered;
    }

    /// <summary>Answers the game link: a client shows its ticket, and gets the list of roles. If it has only lost its connection, its role enters the
    /// world at once.</summary>
    [Answers(eC2GType.C2G_Login)]
    public static Result Login(Session session, ref FrameReader r)
    {
        r.Skip(32 + 4 + 4);   // name, channel, server: the account's id and its ticket are enough
        int accountId = r.I32();
        r.Skip(64);           // device
        string ticket = r.Text(64);
        bool back = r.Bool();
        uint roleId = r.U32();

        if (session.HasLoggedIn) return Result.Invalid;
        if (session.Server.Accounts.Find(accountId) is not { } account || !Secrets.Same(account.Ticket, ticket)
            || !account.Enterings.TryTake(session.Server.Timers.Now))
        {
            session.Send(LoginMessages.Entered(null, session.Server));
            return Result.Answered;
        }
        TakeOver(session, account);
        if (back && session.Server.Queue.Full && session.Server.Timers.Now - account.LeftWorldAt > SecondsToReturn)
        {
            // A client that comes back into the game shows no list of roles, on which it could wait. This message leads it back to the log-in.
            session.Send(LoginMessages.Entered(null, session.Server));
            return Result.Answered;
        }
        if (back && account.Roles.Find(role => role.Id == roleId) is { States.Unreadable.Count: 0 } playing)
        {
            session.Account = account;
            Player.Enter(session, playing);
        }
        else session.Server.Queue.Admit(session, account);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_Ping, Skips = 8)]
    public static Result Ping(Session session, ref FrameReader r) => Result.Answered;

    [Answers(eC2GType.C2G_Logout)]
    public static Result Logout(Session session, ref FrameReader r)
    {
        session.Close();
        return Result.Answered;
    }

    /// <summary>Why the account may not come in. Null if it may; the account then has a new ticket.</summary>
    static LoginRefusal? Validate(Server server, string name, uint version, string sign, out Account? account)
    {
        account = null;
        if (server.Options.Closed) return LoginRefusal.Closed;
        if (version < server.Options.LeastVersion) return LoginRefusal.OldClient;
        if (name == "") return LoginRefusal.NoName;
        account = server.Accounts.Find(name);
        if (account is null || !Secrets.Same(account.Sign, sign)) return LoginRefusal.NoProof;
        if (account.Banned) return LoginRefusal.Banned;
        // The game link counts how often an account enters, but could not tell the player why he is refused. So the limit is checked here too.
        if (!account.Enterings.Allows(server.Timers.Now)) return LoginRefusal.TooOften;
        account.Sign = null;
        account.Ticket = Secrets.New();
        return null;
    }

    /// <summary>Gives the account to a new session. An account can play only once, so its older session is ended.</summary>
    static void TakeOver(Session session, Account account)
    {
        account.Session?.Kick();
        account.Session = session;
        session.Seed = (uint)RandomNumberGenerator.GetInt32(1, int.MaxValue);
        session.NoteLogin();
    }
}
