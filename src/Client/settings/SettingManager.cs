namespace Qinglan;

/// <summary>The player's settings and the way back to the login.</summary>
sealed partial class SettingManager
{
    public static SettingManager Instance => One<SettingManager>.Instance;

    /// <summary>Notes the level of detail; drawing does not depend on it yet.</summary>
    public void SetQuality(int quality)
    {
        var cache = CacheManager.GetInstance();
        if (cache.GetCacheInfo().quality != quality)
        {
            cache.SetQuality(quality);
            cache.SaveCache();
        }
        _Quality = quality;
    }
}
