/*
 * Shows how many fragments the player has and deciphers one at a press. The count is refreshed
 * when the wealth changes or MSG_UPDATETIANSHUNUM arrives, and BtnJD checks that stored count
 * before it starts the effect.
 */
namespace Qinglan;

/// <summary>The window in which a fragment is deciphered.</summary>
sealed class TianshuJieDuView : HelperView
{
    [Child("BoT/Label_cont/Sprite/Label")] Label _allTianshuNum = null!;

    uint ItemNum;

    public override ViewMediator Register() => new TianshuJieDuMediator(this);

    public override void Wake() => F("BoT/Sprite_btn").Events.Click = BtnJD;

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(ShowTianshuNum);
    }

    public void ShowTianshuNum()
    {
        ItemNum = ItemManager.GetInstance().GetItemNumById(HeavenlyBookRules.Fragment);
        _allTianshuNum.Text = $"X {ItemNum}";
    }

    void BtnJD(Node button)
    {
        if (ItemNum == 0)
        {
            ViewHelper.DisplayMessageLanguage("天书残卷不足");
            return;
        }
        TianshuManager.Instance.ShowEffect();
        // The request waits 1.5 seconds, as long as an effect stays, because the answer to it
        // closes this window.
        After(TianshuManager.DecipherSeconds, TianshuManager.Instance.MarkTianshu);
    }
}

sealed class TianshuJieDuMediator(TianshuJieDuView view) : ViewMediator<TianshuJieDuView>(view, MediatorName.TIANSHU_JIEDU)
{
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_UPDATETIANSHUNUM] = _ => View.ShowTianshuNum() };
}
