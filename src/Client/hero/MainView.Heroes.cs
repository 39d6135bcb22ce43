namespace Qinglan;

// The button of the heroes.
partial class MainView
{
    /// <summary>Seconds between two checks of the red dot for heroes. A draw becomes free as time passes, without any message.</summary>
    const float BetweenHeroDots = 3;

    [Child("bottom_right/allFunction/YingXiongPu/notify")] Node heroNotify = null!;
    float tempTime;

    /// <summary>Whether some hero can be composed or can rise a star.</summary>
    public bool CanShengXingOrHeCheng;

    static void ClickBtnYXPu(Node clicked) => FastOpenManager.Open(YingXiongPuView.Window, closeOthers: true);
    static void Init_CanShengXingOrHeCheng() => YingXiongPuData.Instance.CheckSuiPianRedPoint();

    void UpdateTempTime()
    {
        if (tempTime > 0)
        {
            tempTime -= Time.Delta;
            return;
        }
        tempTime = BetweenHeroDots;
        YXPMainBtnRp();
    }

    void YXPMainBtnRp() => heroNotify.Active = ReadHeroDrawData.Instance.CheckZhaoMuRedPoint(0) || CanShengXingOrHeCheng;
}
