namespace Qinglan;

// What people offer of the heavenly book and the court.

partial class TianshuManager
{
    /// <summary>Books bought today.</summary>
    public int BuyTime;

    public void OpenTianshuJd() => FastOpenManager.Open("ui_tishu_jd");
    public void OpenTianShuDh() => FastOpenManager.Open("ui_tishu");
    public void OpenTianshuBuy() => FastOpenManager.Open("ui_tianshuBuy");
}

partial class GuanZhiXiTongManager
{
    public void openHuangBangTaskWindow() => FastOpenManager.Open("ui_guanzhihuangbangtask");
}
