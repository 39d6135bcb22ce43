namespace Qinglan;

/// <summary>How long an asset stays in memory after it was loaded.</summary>
enum AssetCacheType
{
    /// <summary>The asset stays until no copy of it is left and nobody has requested it for <see cref="Global.COMMON_DELAY_TIME"/>.</summary>
    ACT_TIME,
    ACT_ALWAYS_BUNDLE,
    ACT_ALWAYS_WITHOUT_BUNDLE,
}
