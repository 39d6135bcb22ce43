/*
 * Keeps the account list in the cache file, where a later position means a more recent use.
 */
namespace Qinglan;

/// <summary>The accounts that have played here, the newest last.</summary>
static partial class AccLoginManager
{
    public static bool isNeedBindPhone;

    /// <summary>
    /// The first read creates a missing list.
    /// </summary>
    public static List<AccountData> AccountDataList => CacheManager.GetInstance().GetCacheInfo().accountDatas ??= [];

    /// <summary>
    /// An unknown name changes and saves nothing.
    /// </summary>
    public static void UpToTop(string name)
    {
        if (AccountDataList.Find(account => account.userName == name) is not { } found) return;
        AccountDataList.Remove(found);
        AccountDataList.Add(found);
        CacheManager.GetInstance().SaveCache();
    }
}
