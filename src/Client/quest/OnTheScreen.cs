namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

partial class GuideInfoManager
{
    /// <summary>Newly gained items that are offered for use.</summary>
    public readonly List<ItemInfo> _triggersQuickItem = [];
    public GuideInfoVo? CurrentHint;
    public bool IsFristLogin;

    public void clearQuickUseData() => _triggersQuickItem.Clear();
    public void ProcessTrigger() => FastOpenManager.TellNotOpen();
}

partial class TreasureMapManager
{
    public int pathFindType;
    public bool AIPathFind;

    public bool CheckTreasureMapRMTime() => false;
}

partial class TaskManager
{
    public void StopCurrentTask() => IsTaskFollow = isKillEnimyTask = false;
}
