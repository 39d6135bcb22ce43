using System.Security.Cryptography;
using System.Text;

namespace Realm;

/// <summary>The road from the login link to the list of roles.</summary>
static class LoginRequests
{
    /// <summary>The client shows the text "ls_login_" with this number.</summary>
    const int NoName = -1;

    /// <summary>The login link: a name for a ticket and the address of the game link.</summary>
    [Answers(eC2GType.C2LS_LoginReq)]
    public static Result AskTicket(Session session, ref FrameReader r)
    {
        string name = r.Text(32);
        if (name == "")
        {
            session.Send(LoginMessages.Refusal(NoName));
            return Result.Answered;
        }
        var account = session.Server.Accounts.Of(name);
        account.Ticket = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        session.Send(LoginMessages.Ticket(account, session.Server));
        return Result.Answered;
    }

    /// <summary>The game link: the ticket for the list of roles, or for the world at once if the link was only lost.</summary>
    [Answers(eC2GType.C2G_Login)]
    public static Result Login(Session session, ref FrameReader r)
    {
        r.Skip(32 + 4 + 4);   // name, channel, server: the ticket says it all
        int accountId = r.I32();
        r.Skip(64);           // device
        string ticket = r.Text(64);
        bool back = r.Bool();
        uint roleId = r.U32();

        if (session.Server.Accounts.Find(accountId) is not { Ticket: { } wanted } account || !Same(ticket, wanted))
        {
            session.Send(LoginMessages.Entered(null, session.Server));
            return Result.Answered;
        }
        TakeOver(session, account);
        if (back && account.Roles.Find(role => role.Id == roleId) is { } playing) Player.Enter(session, playing);
        else session.Send(LoginMessages.Roles(account, session.Seed));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_Ping)]
    public static Result Ping(Session session, ref FrameReader r) => Result.Answered;

    [Answers(eC2GType.C2G_Logout)]
    public static Result Logout(Session session, ref FrameReader r)
    {
        session.Close();
        return Result.Answered;
    }

    /// <summary>An account plays once: whoever comes last stays.</summary>
    static void TakeOver(Session session, Account account)
    {
        if (account.Session is { Open: true } before && before != session)
        {
            before.Send(LoginMessages.Kickout(0));
            before.Close();
        }
        account.Session = session;
        session.Account = account;
        session.Seed = (uint)RandomNumberGenerator.GetInt32(1, int.MaxValue);
        session.KeepAlive();
    }

    static bool Same(string a, string b) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(a), Encoding.UTF8.GetBytes(b));
}
