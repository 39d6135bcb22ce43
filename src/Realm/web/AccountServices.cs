using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Realm;

/// <summary>Logging in on the web, which comes before the login link.</summary>
static class AccountServices
{
    const int LoggedIn = 1000, NoSuchLogin = 1080;

    enum Check { Fine, NoAccount, WrongPassword, Refused }

    public static void Map(WebApplication web, Server server)
    {
        // { "id": account, "sid": password } as text, whatever its type is said to be.
        // Answer: "errortype" 1000 and "account_name", with a token as "password"; or 1080 and a "message".
        web.MapPost("/gmws/sdkLogin.php", async (HttpRequest request) =>
        {
            using var reader = new StreamReader(request.Body);
            var login = Read(await reader.ReadToEndAsync());
            return LogIn(server, login.GetValueOrDefault("id", ""), login.GetValueOrDefault("sid", ""));
        });

        // "n" account, "p" token, "k" digest of the query. Answer: "err_no" 0 and the "sign" that opens the login link;
        // 1 no such account; 2 wrong or old token; 5 refused for the reason in "message".
        web.MapGet("/gmws/account_banhao_mgr.php", (HttpRequest request) => MayPlay(server, request.Query));
    }

    static object LogIn(Server server, string name, string password)
    {
        // The digest takes a while: the world goes on meanwhile.
        var known = server.Ask(() => server.Accounts.Find(name)?.Password);
        if (known is null || !known.Fits(password)) return Answer(NoSuchLogin, "账号或密码错误");
        return server.Ask(() =>
        {
            string token = server.Accounts.Find(name)!.Token = Secrets.New();
            return Answer(LoggedIn, "", token, name);
        });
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
            if (!Secrets.Same(account.Token, token)) return Verdict(Check.WrongPassword);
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
    static string Digest(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>Nothing if the text is no such object.</summary>
    static Dictionary<string, string> Read(string json)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(json)?.ToDictionary(p => p.Key, p => p.Value.ToString()) ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }
}
