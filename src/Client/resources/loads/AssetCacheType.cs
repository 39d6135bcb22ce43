namespace Qinglan;

/// <summary>How long an asset stays once it is loaded.</summary>
enum AssetCacheType
{
    /// <summary>Until it has neither been asked for nor had a copy for <see cref="Global.COMMON_DELAY_TIME"/>.</summary>
    ACT_TIME,
    ACT_ALWAYS_BUNDLE,
    ACT_ALWAYS_WITHOUT_BUNDLE,
}
