namespace Qinglan;

/// <summary>Holds the hints for now.</summary>
[Unbuilt]
sealed class GuideInfoManager
{
    public static GuideInfoManager Instance => One<GuideInfoManager>.Instance;

    public Dictionary<int, GuideInfoVo> InfoHash { get; } = [];

    /// <summary>Newly gained items that are offered for use.</summary>
    public readonly List<ItemInfo> _triggersQuickItem = [];
    public GuideInfoVo? CurrentHint;
    public bool IsFristLogin;

    public void clearQuickUseData() => _triggersQuickItem.Clear();
    [Unbuilt] public void ProcessTrigger() => FastOpenManager.TellNotOpen();

    // Called at the logout.
    [Unbuilt] public void clearGuideData() { }
}
