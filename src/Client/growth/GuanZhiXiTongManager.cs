namespace Qinglan;

/// <summary>Holds the offices at the court for now.</summary>
[Unbuilt]
sealed class GuanZhiXiTongManager
{
    public static GuanZhiXiTongManager Instance => One<GuanZhiXiTongManager>.Instance;

    public Dictionary<int, GuanZhiVo> GuanZhiInfoHash { get; } = [];

    [Unbuilt] public bool CheckGuanZhiIsNotify() => false;
    [Unbuilt] public void openGuanZhiWindow() => FastOpenManager.Open("ui_guanzhi");

    [Unbuilt] public void openHuangBangTaskWindow() => FastOpenManager.Open("ui_guanzhihuangbangtask");

    /// <summary>The task on the board, and how often it was drawn anew.</summary>
    public IdStruct currentHuangBangRenWu = new();
    [Unbuilt] public void RefreshHuangBanTaskInfo(IdStruct board) { }
}
