using System.Globalization;

namespace Qinglan;

// What the web services are asked before the client connects to the login server: whether it is new enough, and whether
// the account may play.
partial class MainLogic
{
    const string GameSystem = "desktop";

    /// <param name="actType">2 when the player presses the button to enter.</param>
    public void Login_Web_Server(int actType)
    {
        if (!AskServerData.GetIfAgree()) LanguageManager.showFloatMessage("xieyi");
        else if (m_ePlatform == EPlatformID.ePlatformID_Nil) Run(LoginWebServer_Routine1());
        else if (m_ePlatform is EPlatformID.ePlatformID_QUICK or EPlatformID.ePlatformID_MARVEK) Run(LoginWebServer_Routine(actType));
    }

    public IEnumerator LoginWebServer_Routine(int actType)
    {
        if (actType == 2)
        {
            var versions = HttpRequest.Get($"{HttpWeb.GetWebAddressPrefix}/gmop/api/GetClientVersion.php?sdk={(int)m_ePlatform}"
                + $"&pfid={PlatFormId()}&baseversion={BaseVersion}&game_system={GameSystem}");
            yield return versions;
            if (!IsNewEnough(versions.Result)) yield break;
        }
        string login = SDKManager.Instance.UserPassWord;
        var check = HttpRequest.Get($"{HttpWeb.GetWebAddressPrefix}/gmws/account_banhao_mgr.php?{AccountQuery(actType)}");
        yield return check;
        if (WebAnswer.Read(check.Result) is not { } answer)
        {
            ViewHelper.DisplayLanguage("server_unreachable");
            SelectServer.instance?.LoginBusy();
            yield break;
        }
        SDKManager.Instance.LoginSign = answer.Text("sign");
        if (answer.Number("err_no") is { } result) Checked(result, actType, answer.Text("message"));
        else Log.Error("The account check has answered without a result");
        if (answer.Number("err_no") != 0) SelectServer.instance?.LoginBusy();
        // If the player has started another login meanwhile, the refusal of this one no longer matters.
        if (answer.Number("err_no") is 1 or 2 or 5 && login.Length > 0 && login == SDKManager.Instance.UserPassWord) LogInAnew();
    }

    /// <summary>Whether the client is new enough. If it is too old, or the check has failed, the player is told so.</summary>
    bool IsNewEnough(string? versions)
    {
        var answer = WebAnswer.Read(versions);
        if (answer?.Number("game_version") is not { } client || answer.Number("resource_version") is not { } resources)
        {
            Log.Error("MainLogic,LoginWebServer_Routine: no versions");
            ShowServerText(versions is null ? "无法检测最新版本,请重登!" : "无法检测最新版本,请重登...");
            SelectServer.instance?.LoginBusy();
            return false;
        }
        var cache = CacheManager.GetInstance();
        if (cache.localVersion >= client && cache.sourceVersion >= resources) return true;
        UIManager.Instance.ShowDialog(eDialogSureType.eReStartAPK, "检测到有新版本,请更新哦!", null, eDialogTime.eDialogTime_None);
        SelectServer.instance?.LoginBusy();
        return false;
    }

    string AccountQuery(int actType)
    {
        var account = SDKManager.Instance;
        string name = account.GetUserName(), password = account.UserPassWord, user = account.GetUserID(), device = account.GetOpenUDID();
        string act = actType.ToString(CultureInfo.InvariantCulture), now = Global.ToUnixTimeStamp(Time.Utc).ToString(CultureInfo.InvariantCulture);
        string sdk = PlatFormId().ToString(CultureInfo.InvariantCulture);
        string key = Global.GetMd5Hash(name + password + act + now + user + sdk + device + Constant.SECRETKEY);
        return $"n={Global.UrlEncode(name)}&p={Uri.EscapeDataString(password)}&act={act}&k={key}&t={now}&uid={Uri.EscapeDataString(user)}"
            + $"&sdk={sdk}&devid={device}&v=1&serverid={ServerManager.Instance.CurrentVo?.ServerId ?? 0}"
            + $"&baseversion={BaseVersion}&game_system={GameSystem}&platform_type={(int)m_ePlatform}";
    }

    void Checked(int result, int act, string message)
    {
        switch (result)
        {
            case 0 when act is 1 or 2:
                if (m_ePlatform == EPlatformID.ePlatformID_MARVEK) AccLoginManager.UpToTop(CacheManager.GetInstance().GetCacheInfo().UserName);
                if (SelectServer.instance is { } panel) panel.Login();
                else ConnectLoginServer();
                break;
            case 1:
                Refuse("msg_account_account_exist_error");
                break;
            case 2:
                Refuse(act == 1 ? "msg_feifa_account" : "msg_account_password_error");
                break;
            case 3:
                LanguageManager.showFloatMessage(act == 3 ? "birth_data_error" : "msg_account_password_error");
                break;
            case 4:
                LanguageManager.showFloatMessage("certifi_data_error");
                break;
            case 5:
                ShowServerText(message);
                break;
        }
    }

    /// <summary>Called when the service refuses the account or its login, for example because the login has become invalid by a restart. The account
    /// window opens with the player's account filled in, and he may choose another one.</summary>
    static void LogInAnew()
    {
        SDKManager.Instance.UserPassWord = "";
        AskServerData.Refresh();
        SDKLoginManager.OpenAccountWindow();
    }

    /// <summary>For the plain build, which has no channel: checks the account before the client connects to the login server.</summary>
    public IEnumerator LoginWebServer_Routine1()
    {
        var file = CacheManager.GetInstance().GetCacheInfo();
        string password = Global.GetMd5Hash(file.UserPassword), now = Global.ToUnixTimeStamp(Time.Utc).ToString(CultureInfo.InvariantCulture);
        string device = Global.GetDeviceIdentifier();
        string key = Global.GetMd5Hash(file.UserName + password + "1" + now + "0" + device + Constant.SECRETKEY);
        var check = HttpRequest.Get($"{HttpWeb.GetWebAddressPrefix}/gmws/account_mgr.php?n={Global.UrlEncode(file.UserName)}&p={password}"
            + $"&np=&act=1&k={key}&t={now}&uid=&sdk=0&devid={device}&acc_n=0&MCode=");
        yield return check;
        switch (WebAnswer.Read(check.Result)?.Number("err_no"))
        {
            case null:
                Log.Error("The account check has failed");
                SelectServer.instance?.LoginBusy();
                break;
            case 0:
                CacheManager.GetInstance().SaveCache();
                ConnectLoginServer();
                break;
            case 1:
                Refuse("msg_account_account_exist_error");
                break;
            case 2:
                Refuse("msg_account_password_error");
                break;
            case 3:
                Refuse("msg_server_not_open");
                break;
        }
    }

    static void Refuse(string key)
    {
        LanguageManager.showFloatMessage(key);
        SelectServer.instance?.LoginBusy();
    }
}
