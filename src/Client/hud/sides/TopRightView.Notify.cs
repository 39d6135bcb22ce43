namespace Qinglan;

// Red dots: something waits behind the button.
partial class TopRightView
{
    static bool GiftWaits => SignInManager.Instance.isHaveGiftNotify();

    static bool ActivityWaits => ActivitysManager.Instance.CheckActiveRMTime() || ActiveValueManager.Instance.CheckActiveAward()
        || TreasureMapManager.Instance.CheckTreasureMapRMTime() || ChargeDartManager.Instance.CheckDartRMTime()
        || MedalManager.Instance.isMedalLevelUp;

    /// <summary>Shows a red dot at the button that folds the panel, if a gift or an activity waits there. Buttons that the player does not have yet
    /// don't count.</summary>
    public void OnFuncRightNotify() => showFunc.Node.Find("notify").Active =
        (panel.Find("Month").Active && GiftWaits) || (panel.Find("event").Active && ActivityWaits);

    public void ShowActiveNotify()
    {
        Dot("event", ActivityWaits);
        OnFuncRightNotify();
    }

    public void ShowRewardNotiy()
    {
        Dot("Month", GiftWaits);
        OnFuncRightNotify();
    }

    public void ShowSevenAward() =>
        Dot("sevenAward", SevenAwardManager.Instance.dayAwardState.Take(SevenAwardManager.Instance.dayNum).Contains((byte)0));

    /// <summary>Shows a red dot if the player can get the next medal.</summary>
    public void ShowShengWangNotiy()
    {
        var medals = MedalManager.Instance;
        Dot("prestige", medals.CurLevel < medals.MaxLevel && CharacterPlayer.character_property.getLevel() >= medals.NextVo?.limiteLevel
            && medals.FindVoByLevel(medals.CurLevel) is { Consumes: [var cost, ..] } && CharacterPlayer.character_asset?.Honor >= cost.Value);
    }

    /// <summary>Once the player has taken the gift for his first recharge, its button is replaced by the one for later recharges.</summary>
    public void FirstChargeNotify()
    {
        int state = SignInManager.Instance.firstRecharge;
        Dot("firstCharge", state == SignInManager.RechargeGiftWaits);
        panel.Find("leiJiChongZhi").Active = state >= SignInManager.RechargeGiftTaken;
        if (state == SignInManager.RechargeGiftTaken) panel.Find("firstCharge").Active = false;
    }

    public void OnFuncKaiFuYouLiNotify()
    {
        var feast = KaiFuYouLiManager.Instance;
        if (feast.isTimeEnd) feast.checkLeftTime = false;
        Dot("kaiFuYouLi", feast.isTimeEnd || feast.CheckNotifyState());
    }

    public void OnFuncJieRiHuoDongNotify() => Dot("jieRiHuoDong", JieRiHuoDongManager.Instance.CheckMainViewNotify());
    public void OnFuncHeFuHuoDongNotify() => Dot("heFuHuoDong", HeFuHuoDongManager.Instance.CheckMainViewHeFuButtonNotify());

    void Dot(string button, bool on) => panel.Find(button).Find("notify").Active = on;
}
