namespace Qinglan;

/// <summary>Shows how much time of double experience is left, and the ways to get more: a pill, the day's free hour, the shop.</summary>
sealed class DoubleExpView : UIBase
{
    const uint EXP_ID = HookTaskManager.EXP_ID;

    [Child("use/icon")] ItemCell pill = null!;
    [Child("buy/btnBuy/Label")] Label buyText = null!;
    [Child("buy/receiveLabel")] Node freeHour = null!;
    [Child("buy/costSycee")] Cost price = null!;
    [Child("timeShow/Label")] Label time = null!;
    [Child("bg/tip")] Label state = null!;

    static bool MayClaim => SignInManager.Instance.isGetDoubleExp;

    public override void Wake()
    {
        RegistUIButton("tip", () => F("tip/tip_content").Active = Input.Switched(F("tip/tip_content").Active));
        RegistUIButton("use/btnUse", HookTaskManager.Instance.AskUseExp);
        RegistUIButton("buy/btnBuy", ClaimOrBuy);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(Init);
        // The price depends on how many of a limited offer the player may still buy. That number changes a moment after his money, and at midnight.
        Every(1, 1, Init);
    }

    public void Init()
    {
        pill.Show(EXP_ID);
        F<Label>("use/icon/num").Text = $"{ItemManager.GetInstance().GetItemNumById(EXP_ID)}";
        if (ShopManager.Instance.FindPayableOffer((int)EXP_ID) is { } offer)
        {
            price.Show(offer.SellMoneyType, offer.PaidPrice);
            F<Label>("buy/costSycee/price").Text = $"{offer.PaidPrice}/1小时";
        }
        ShowTime();
    }

    void ShowTime()
    {
        (buyText.Text, freeHour.Active, price.Active) = (MayClaim ? "领取" : "购买(1/10)", MayClaim, !MayClaim);
        var buff = CharacterPlayer.sPlayerMe?.GetBuffByType(BUFF_TYPE.BT_BUFF_EXP);
        bool runs = buff is { lastTime: > 0 };
        int left = runs ? Math.Max(buff!.LeftSeconds, 1) : 0;
        (F("receiveTip").Active, F("buyTip").Active) = (!runs, runs);
        state.Text = runs ? "[b]剩余双倍经验时间" : "[b]当前无双倍经验时间";
        time.Text = ColorConst.Format(runs ? "37E532" : "f61515", $"{left / 3600:00}:{left / 60 % 60:00}:{left % 60:00}");
    }

    static void ClaimOrBuy()
    {
        if (!MayClaim)
        {
            UIManager.canOpenWindow = true;
            UIManager.Instance.closeWindow(TipsManager.Window);
            ShopManager.Instance.OfferItem((int)EXP_ID);
        }
        else if (ActivitysManager.Level < ActivityRules.FreeHourLevel) ViewHelper.DisplayMessageLanguage("eEC_GetDoubleExpLevelInsufficient");
        else new RequestGetDoubleExp().Send();
    }
}
