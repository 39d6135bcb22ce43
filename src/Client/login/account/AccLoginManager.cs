namespace Qinglan;

/// <summary>The accounts that have been used on this device, the newest last.</summary>
static class AccLoginManager
{
    const int MostAccounts = 5;

    /// <summary>True if the account is no guest's and has neither a telephone number nor a mail address.</summary>
    public static bool isNeedBindPhone;

    /// <summary>The account that was used before the current login, which the account service has not confirmed yet.</summary>
    static (string Name, string Password, bool Guest)? former;

    public static List<AccountData> AccountDataList => CacheManager.GetInstance().GetCacheInfo().accountDatas ??= [];

    public static string GetIMEICode() => Global.GetDeviceIdentifier();

    /// <summary>Makes this account the next one to log in: the player has typed or chosen it, or has got it as a guest.</summary>
    public static void Use(string name, string password, bool guest = false)
    {
        var file = CacheManager.GetInstance().GetCacheInfo();
        former ??= (file.UserName, file.UserPassword, file.isTryPlayer);
        (file.UserName, file.UserPassword, file.isTryPlayer) = (name, password, guest);
    }

    /// <summary>Called when the account service has accepted or refused an account, or can't be reached. Unless it has accepted the account, the
    /// former one is used again.</summary>
    public static void Settle(bool accepted)
    {
        var file = CacheManager.GetInstance().GetCacheInfo();
        if (!accepted && former is { } before) (file.UserName, file.UserPassword, file.isTryPlayer) = before;
        former = null;
    }

    /// <summary>Makes the confirmed account the newest of the list. The list holds it once under its own name, though the player can also log in with
    /// its telephone number or mail address.</summary>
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

    /// <summary>Makes the account at this index the newest of the list.</summary>
    public static void UpToTop(int index)
    {
        if (index < 0 || index >= AccountDataList.Count) return;
        var found = AccountDataList[index];
        AccountDataList.RemoveAt(index);
        AccountDataList.Add(found);
        CacheManager.GetInstance().SaveCache();
    }
}
