namespace Qinglan;

/// <summary>Holds the stages and looks of wings for now.</summary>
[Unbuilt]
sealed class WingManager
{
    public static WingManager Instance => One<WingManager>.Instance;

    public Dictionary<uint, WingVO> WingHash { get; } = [];
    public Dictionary<uint, WingModelVo> WingHashModel { get; } = [];

    /// <summary>The wing that the player wears; 0 without one.</summary>
    public uint CurrentWingModelId;
    /// <summary>The stage of wings that a window shows.</summary>
    public int previewLadder;
    /// <summary>All wings in the world, which a setting hides.</summary>
    public readonly List<Node> wingList = [];

    public void updateModelData(uint id) => CurrentWingModelId = id;

    [Unbuilt] public void askWingMsg() { }

    // Called at the logout.
    [Unbuilt] public void init() { }

    [Unbuilt] public void OpenWingWindow() => FastOpenManager.Open(UiNameConst.ui_wing);

    [Unbuilt] public void setCurrentWing(uint id) { }
}
