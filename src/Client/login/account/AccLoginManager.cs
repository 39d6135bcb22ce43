namespace Qinglan;

/// <summary>The accounts that have played here, the newest last.</summary>
static class AccLoginManager
{
    const int MostAccounts = 5;

    public static bool isNeedBindPhone;

    public static List<AccountData> AccountDataList => CacheManager.GetInstance().GetCacheInfo().accountDatas ??= [];

    public static string GetIMEICode() => Global.GetDeviceIdentifier();

    /// <summary>The player types, or has chosen, this account: it is the next to log in.</summary>
    public static void Use(string name, string password, bool guest = false)
    {
        var file = CacheManager.GetInstance().GetCacheInfo();
        (file.UserName, file.UserPassword, file.isTryPlayer) = (name, password, guest);
    }

    /// <summary>The account in use is a good one: it becomes the newest of the list.</summary>
    public static void Remember()
    {
        var file = CacheManager.GetInstance().GetCacheInfo();
        AccountDataList.RemoveAll(account => account.userName == file.UserName);
        AccountDataList.Add(new() { type = 1, userName = file.UserName, userPassword = file.UserPassword, isTryPlayer = file.isTryPlayer });
        if (AccountDataList.Count > MostAccounts) AccountDataList.RemoveRange(0, AccountDataList.Count - MostAccounts);
        CacheManager.GetInstance().SaveCache();
    }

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
