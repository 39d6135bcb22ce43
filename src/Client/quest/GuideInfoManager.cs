namespace Qinglan;

/// <summary>Holds the hints for now.</summary>
[Unbuilt]
sealed partial class GuideInfoManager
{
    public static GuideInfoManager Instance => One<GuideInfoManager>.Instance;

    public Dictionary<int, GuideInfoVo> InfoHash { get; } = [];

    public GuideInfoVo? CurrentHint;
    /// <summary>Until the main window is up: what the role brings along is neither hinted at nor offered.</summary>
    public bool IsFristLogin = true;

    [Unbuilt] public void AddGuideTrigger(ItemStruct item, ItemTemplate template) { }
    [Unbuilt] public void CloseStrengthenEquipTips(uint templateId, int instanceId) { }
    [Unbuilt] public void ProcessTrigger() => FastOpenManager.TellNotOpen();

    // Called at the logout.
    [Unbuilt] public void clearGuideData() { }
}
