namespace Qinglan;

/// <summary>The accounts that have played here, the newest last.</summary>
static class AccLoginManager
{
    const int MostAccounts = 5;

    /// <summary>The member has neither telephone nor address yet, by which he could set a new password.</summary>
    public static bool isNeedBindPhone;

    /// <summary>The account in use before one that the service has not answered for yet.</summary>
    static (string Name, string Password, bool Guest)? former;

    public static List<AccountData> AccountDataList => CacheManager.GetInstance().GetCacheInfo().accountDatas ??= [];

    public static string GetIMEICode() => Global.GetDeviceIdentifier();

    /// <summary>The player types, or has chosen, this account: it is the next to log in.</summary>
    public static void Use(string name, string password, bool guest = false)
    {
        var file = CacheManager.GetInstance().GetCacheInfo();
        former ??= (file.UserName, file.UserPassword, file.isTryPlayer);
        (file.UserName, file.UserPassword, file.isTryPlayer) = (name, password, guest);
    }

    /// <summary>The service has answered: after a refusal the former account stays in use.</summary>
    public static void Settle(bool accepted)
    {
        var file = CacheManager.GetInstance().GetCacheInfo();
        if (!accepted && former is { } before) (file.UserName, file.UserPassword, file.isTryPlayer) = before;
        former = null;
    }

    /// <summary>The account in use is a good one: it becomes the newest of the list. It has one name there, though its telephone or
    /// address opens it too.</summary>
    public static void Remember()
    {
        var file = CacheManager.GetInstance().GetCacheInfo();
        string typed = file.UserName;
        file.UserName = SDKManager.Instance.GetUserName();
        AccountDataList.RemoveAll(account => account.userName == typed || account.userName == file.UserName);
        AccountDataList.Add(new() { type = 1, userName = file.UserName, userPassword = file.UserPassword, isTryPlayer = file.isTryPlayer });
        if (AccountDataList.Count > MostAccounts) AccountDataList.RemoveRange(0, AccountDataList.Count - MostAccounts);
        CacheManager.GetInstance().SaveCache();
    }

    public static bool IsGuest(string name) => AccountDataList.Exists(account => account.userName == name && account.isTryPlayer);

    public static void Forget(string name)
    {
        AccountDataList.RemoveAll(account => account.userName == name);
        CacheManager.GetInstance().SaveCache();
    }

    public static void UpToTop(string name) => UpToTop(AccountDataList.FindIndex(account => account.userName == name));

    /// <summary>Makes the account at this place the newest.</summary>
    public static void UpToTop(int index)
    {
        if (index < 0 || index >= AccountDataList.Count) return;
        var found = AccountDataList[index];
        AccountDataList.RemoveAt(index);
        AccountDataList.Add(found);
        CacheManager.GetInstance().SaveCache();
    }
}
