using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Realm;

/// <summary>The web services for the log-in. Clients use them before they open the login connection.</summary>
static class AccountServices
{
    const int LoggedIn = 1000, Unbound = 1082, NoSuchLogin = 1080;

    /// <summary>Seconds for which a correct password is remembered, so that it needs no slow hash. Otherwise a player who logs in again and again
    /// would keep the others waiting.</summary>
    const double SecondsKnown = 600;
    static readonly byte[] keyOfFits = RandomNumberGenerator.GetBytes(32);

    enum Check { Fine, NoAccount, Refused }

    public static void Map(WebApplication web, Server server, HashQueue passwords)
    {
        // Request: { "id": account, "sid": password } as JSON, whatever its content type says. Answer: "errortype" 1000 and "account_name", with a
        // token as "password"; 1082 with the same fields for a member who has neither telephone nor e-mail address to prove himself by; or 1080 and a
        // "message".
        web.MapPost("/gmws/sdkLogin.php", async (HttpRequest request) => await LogIn(server, passwords, await Form.ReadJson(request)));

        // Request: "n" account, "p" token, "k" digest of the query. Answer: "err_no" 0 and the "sign" with which the client can log in to the game; 1
        // if there is no such account; 5 if it is refused for the reason in "message".
        web.MapGet("/gmws/account_banhao_mgr.php", (HttpRequest request) => MayPlay(server, request.Query));
    }

    static async Task<object> LogIn(Server server, HashQueue passwords, Form login)
    {
        var wrong = Answer(NoSuchLogin, "账号或密码错误");
        // A guest logs in with the ID of his device, which nobody can guess. So it needs no slow hash, and wrong guesses are not counted, as others
        // could keep him out with them.
        if (server.Ask(() => server.Accounts.FindGuest(login["sid"]) is { } guest && guest.Name == login["id"] ? LetIn(guest) : null) is { } entered)
            return entered;
        // A player who has forgotten the name of his account can log in with his telephone number or e-mail address.
        var found = server.Ask(() => server.Accounts.FindByAny(login["id"]));
        if (found is not { Password: { } known, DeviceDigest: null } account) return wrong;
        // The guess is counted before the password is checked, so that many guesses at the same time count too.
        if (!server.Ask(() => account.Guesses.TryTake(server.Timers.Now))) return Answer(NoSuchLogin, "密码错误次数过多，请稍后再试");
        byte[] offered = HMACSHA256.HashData(keyOfFits, Encoding.UTF8.GetBytes(login["sid"]));
        if (!server.Ask(() => account.LastFit is { } last && CryptographicOperations.FixedTimeEquals(last, offered)))
        {
            // The hash is computed outside of the world's thread, as it takes a while. The password may change meanwhile, so it is compared again
            // below.
            if (passwords.Run(() => known.Fits(login["sid"])) is not { } fits)
            {
                server.Post(account.Guesses.GiveBack);
                return Answer(NoSuchLogin, HashQueue.Busy);
            }
            if (!await fits) return wrong;
        }
        return server.Ask(() =>
        {
            if (account.Password != known) return wrong;
            account.Guesses.GiveBack();
            if (account.LastFit is null) server.Timers.After(SecondsKnown, () => account.LastFit = null);
            account.LastFit = offered;
            return LetIn(account);
        });
    }

    static object LetIn(Account account)
    {
        account.Token = Secrets.New();
        bool unbound = account is { Contact: null, DeviceDigest: null };
        return Answer(unbound ? Unbound : LoggedIn, "", account.Token, account.Name);
    }

    static object Answer(int errortype, string message, string password = "", string account_name = "") =>
        new { errortype, message, password, account_name };

    static object MayPlay(Server server, IQueryCollection query)
    {
        string name = query["n"].ToString(), token = query["p"].ToString();
        string signed = name + token + query["act"] + query["t"] + query["uid"] + query["sdk"] + query["devid"] + server.Options.SigningKey;
        if (!Secrets.Same(Digest(signed), query["k"].ToString())) return Verdict(Check.Refused, "登录请求无效，请更新客户端后重试");
        return server.Ask(() =>
        {
            if (server.Accounts.Find(name) is not { } account) return Verdict(Check.NoAccount);
            if (!Secrets.Same(account.Token, token)) return Verdict(Check.Refused, "登录凭证已失效，请重新登录");
            if (account.Banned) return Verdict(Check.Refused, "该账号已被封停，请联系客服");
            return Verdict(Check.Fine, sign: account.Sign = Secrets.New());
        });
    }

    static object Verdict(Check result, string message = "", string sign = "")
    {
        const int refused = 5;
        return new { err_no = result == Check.Refused ? refused : (int)result, va_no = 0, message, sign };
    }

    /// <summary>Returns the digest with which clients sign their requests. The security lies in the secret key, which is a part of the signed
    /// text.</summary>
    public static string Digest(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
