using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Realm;

/// <summary>Logging in on the web, which comes before the login link.</summary>
static class AccountServices
{
    const int LoggedIn = 1000, Unbound = 1082, NoSuchLogin = 1080;

    /// <summary>For so long a password that has fitted needs no new hash: else whoever logs in again and again would keep the others waiting.</summary>
    const double SecondsKnown = 600;
    static readonly byte[] keyOfFits = RandomNumberGenerator.GetBytes(32);

    enum Check { Fine, NoAccount, Refused }

    public static void Map(WebApplication web, Server server, HashQueue passwords)
    {
        // { "id": account, "sid": password } as text, whatever its type is said to be.
        // Answer: "errortype" 1000 and "account_name", with a token as "password"; 1082 likewise for a member who has
        // neither telephone nor address to prove himself by; or 1080 and a "message".
        web.MapPost("/gmws/sdkLogin.php", async (HttpRequest request) => await LogIn(server, passwords, await Form.ReadJson(request)));

        // "n" account, "p" token, "k" digest of the query. Answer: "err_no" 0 and the "sign" that opens the login link;
        // 1 no such account; 5 refused for the reason in "message".
        web.MapGet("/gmws/account_banhao_mgr.php", (HttpRequest request) => MayPlay(server, request.Query));
    }

    static async Task<object> LogIn(Server server, HashQueue passwords, Form login)
    {
        var wrong = Answer(NoSuchLogin, "账号或密码错误");
        // Nobody guesses a guest's device. So it needs no slow hash, nor a count of guesses by which others could keep him out.
        if (server.Ask(() => server.Accounts.FindGuest(login["sid"]) is { } guest && guest.Name == login["id"] ? LetIn(guest) : null) is { } entered)
            return entered;
        // Whoever has forgotten his account's name still knows his telephone or address.
        var found = server.Ask(() => server.Accounts.Find(login["id"]) ?? server.Accounts.FindByContact(login["id"]));
        if (found is not { Password: { } known, DeviceDigest: null } account) return wrong;
        // Counted beforehand, so that guesses made side by side count too.
        if (!server.Ask(() => account.Guesses.TryTake(server.Timers.Now))) return Answer(NoSuchLogin, "密码错误次数过多，请稍后再试");
        byte[] offered = HMACSHA256.HashData(keyOfFits, Encoding.UTF8.GetBytes(login["sid"]));
        if (!server.Ask(() => account.LastFit is { } last && CryptographicOperations.FixedTimeEquals(last, offered)))
        {
            // The hash takes a while: the world goes on meanwhile, and the password may change.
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

    /// <summary>The digest that clients have always sent; the key in it is what counts.</summary>
    public static string Digest(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
