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
}
