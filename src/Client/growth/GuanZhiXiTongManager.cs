namespace Qinglan;

/// <summary>Holds the offices at the court for now.</summary>
sealed class GuanZhiXiTongManager
{
    public static GuanZhiXiTongManager Instance => One<GuanZhiXiTongManager>.Instance;

    public Dictionary<int, GuanZhiVo> GuanZhiInfoHash { get; } = [];

    public bool CheckGuanZhiIsNotify() => false;
    public void openGuanZhiWindow() => FastOpenManager.Open("ui_guanzhi");

    public void openHuangBangTaskWindow() => FastOpenManager.Open("ui_guanzhihuangbangtask");
}
