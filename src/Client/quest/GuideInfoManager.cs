namespace Qinglan;

/// <summary>Holds the hints for now.</summary>
sealed partial class GuideInfoManager
{
    public static GuideInfoManager Instance => One<GuideInfoManager>.Instance;

    public Dictionary<int, GuideInfoVo> InfoHash { get; } = [];
}
