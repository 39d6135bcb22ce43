using System.Net;

namespace Qinglan;

// Registers, changes and verifies accounts through the account service.
partial class MainLogic
{
    const int NeedsCertification = 1081, Bound = 3012;

    /// <summary>The path of each kind of request, and the fields of its form. A field names the key that the service expects, and then our name for
    /// its value.</summary>
    static readonly Dictionary<int, (string Path, string[] Keys)> accountForms = new()
    {
        [1] = ("SendPhoneCode", ["phone=phone"]),
        [2] = ("SendEmailCode", ["email=phone"]),
        [3] = ("RegisterPhone", ["phone=phone", "password=password", "phone_code=code"]),
        [4] = ("RegisterEmail", ["email=phone", "password=password", "email_code=code"]),
        [5] = ("SendCode", ["phone=phone"]),
        [6] = ("CheckCode", ["phone=phone", "phone_code=code"]),
        [7] = ("RetPassword", ["phone=phone", "password=password", "phone_code=code"]),
        [8] = ("generate", ["code=phone", "imei=imei"]),
        [9] = ("updateUser", ["imei=imei", "phone=phone", "phone_code=code", "password=password", "account=account"]),
        [12] = ("personality", ["code=phone", "imei=imei", "account=account", "password=password"]),
        // Here the password field holds the token of the last login, which proves that the account is the player's.
        [13] = ("updatePhone", ["phone=phone", "phone_code=code", "account=account", "token=password"]),
        [19] = ("updateUserReal", ["realName=phone", "idCard=code", "imei=imei", "password=password", "account=account"]),
    };

    /// <summary>The last request to the account service.</summary>
    Task<string?>? asked;

    /// <summary>True while the account service has not answered. A second request must wait until then: the two answers could come in either order,
    /// and the refusal of one request would undo the success of the other.</summary>
    public bool AwaitsAccount => asked is { IsCompleted: false };

    public void Register_POST(string phone, int type, string password, string phone_code, string imei, string account)
    {
        if (!accountForms.TryGetValue(type, out var form)) return;
        var values = new Dictionary<string, string>
        {
            ["phone"] = phone,
            ["password"] = password,
            ["code"] = phone_code,
            ["imei"] = imei,
            ["account"] = account,
        };
        HttpPost(Body(form.Keys, values), HttpWeb.Prefix(ClientSettings.Current.AccountHost) + "/pass/game/" + form.Path);
    }

    /// <summary>The body of a form. Its values are encoded, so that none can change another field.</summary>
    internal static string Body(string[] keys, Dictionary<string, string> values) => string.Join('&', keys.Select(pair =>
        pair.Split('=') is [var key, var value] ? $"{key}={WebUtility.UrlEncode(values[value])}" : pair));

    public void HttpPost(string PostDataStr, string url) => Run(Post(PostDataStr, url));

    /// <summary>Logs in with an account. The callback is told later whether the login has succeeded.</summary>
    public void HttpPost_Login(string PostDataStr, string url, Action<bool>? done = null) => Run(Login(PostDataStr, url, done));

    IEnumerator Post(string body, string url)
    {
        var answer = asked = HttpRequest.PostForm(url, body);
        yield return answer;
        if (answer.Result is null) ViewHelper.DisplayLanguage("server_unreachable");
        if (WebAnswer.Read(answer.Result) is { } read && read.Number("errortype") is { } result) Registered(result, read.Text("message"));
        else AccLoginManager.Settle(accepted: false);
    }

    IEnumerator Login(string body, string url, Action<bool>? done)
    {
        var answer = asked = HttpRequest.PostForm(url, body);
        yield return answer;
        if (answer.Result is null) ViewHelper.DisplayLanguage("server_unreachable");
        var read = WebAnswer.Read(answer.Result);
        var result = read?.Number("errortype");
        bool accepted = result is { } known && LoggedIn(known, read!);
        if (result != NeedsCertification) AccLoginManager.Settle(accepted);
        done?.Invoke(accepted);
    }

    static void Registered(int result, string message)
    {
        switch (result)
        {
            case 1000 or 1001:
                // The account exists, even if the first login with it fails.
                AccLoginManager.Settle(accepted: true);
                LoginThen(result == 1000 ? MsgConstant.MSG_REGISTER_SUCCESS : MsgConstant.MSG_GEXIN_ACCOUNT_REGISTER_SUCCESS);
                return;
            case 1010:
                Gate.instance.sendNotification(MsgConstant.MSG_PLAYER_LOGIN_MESSAGE, message, Global.GetDeviceIdentifier());
                LoginThen(MsgConstant.MSG_PLAYER_LOGINGAME_MESSAGE);
                return;
            case 1015:
                AccountLoginView.instance?.UpdateCodeShow(message);
                break;
            case 2000:
                SDKManager.Instance.AskLoginData(static ok =>
                {
                    if (!ok) Gate.instance.sendNotification(MsgConstant.MSG_BACK_TO_ACCOUNT);
                });
                break;
            case Bound:
                AccLoginManager.isNeedBindPhone = false;
                break;
            case 3080:
                return;
            default:
                AccLoginManager.Settle(accepted: false);
                break;
        }
        if (Notice(result) is { } notice) Gate.instance.sendNotification(notice);
        ShowServerText(message);
    }

    static int? Notice(int result) => result switch
    {
        1012 => MsgConstant.MSG_PLAYER_UPDATE,
        1050 => MsgConstant.MSG_RESET_CODE_SUCCESS,
        1100 => MsgConstant.MSG_RESET_PASSWORD_SUCCESS,
        Bound => MsgConstant.MSG_GEXIN_ACCOUNT_BIND_SUCCESS,
        _ => null,
    };

    static void LoginThen(int notice) => SDKManager.Instance.AskLoginData(ok =>
    {
        if (ok) Gate.instance.sendNotification(notice);
    });

    static bool LoggedIn(int result, WebAnswer answer)
    {
        switch (result)
        {
            case 1000 or 1082:
                AccLoginManager.isNeedBindPhone = result == 1082;
                SDKManager.Instance.UserPassWord = answer.Text("password");
                SDKManager.Instance.SetUserName(answer.Text("account_name"));
                if (sMainLogic!.m_ePlatform == EPlatformID.ePlatformID_MARVEK) Gate.instance.sendNotification(MsgConstant.MSG_REGISTER_LOGIN_SUCCESS);
                return true;
            case NeedsCertification:
                Gate.instance.sendNotification(MsgConstant.MSG_LOGIN_CERTIFICATION);
                break;
            case 1080:
                ShowServerText(answer.Text("message"));
                break;
        }
        return false;
    }

    /// <summary>Shows a text from a server in red.</summary>
    static void ShowServerText(string message) => FloatMessage.GetInstance().PlayNewFloatMessage(
        $"[F90202FF]{message}[-]", true, UIManager.Instance.getRootTrans(), false);
}
