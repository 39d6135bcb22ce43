namespace Qinglan;

sealed record FlowerTipsVo(uint senderId, string senderName, uint sendNum, string senderWords);

/// <summary>The bell of the HUD that holds the flowers which the player has received, the newest on top.</summary>
sealed class TipsBellView : UIBase
{
    const int MostCounted = 99;

    static TipsBellView? _view;

    [Child("Tip_Icon")] Node bell = null!;
    [Child("Panel_tipInfo")] Node popup = null!;

    readonly Stack<FlowerTipsVo> flowerTips = [];
    FlowerTipsVo? _currentFlowerTip;

    /// <summary>Without a bell it is lost.</summary>
    public static void OnReciveFlower(uint senderId, string senderName, uint sendNum, string senderWord)
    {
        if (!_view.Exists) return;
        _view.flowerTips.Push(new(senderId, senderName, sendNum, senderWord));
        ShowCount(_view.bell, _view.flowerTips.Count);
    }

    /// <summary>An icon of notices is there as long as some wait.</summary>
    public static void ShowCount(Node icon, int waiting) =>
        (icon.Active, icon.Get<Label>("num").Text) = (waiting > 0, waiting > MostCounted ? $"{MostCounted}+" : $"{waiting}");

    public override void Wake()
    {
        _view = this;
        RegistUIButton("Tip_Icon/tip", OnClick_FlowerTip_Show);
        RegistUIButton("Panel_tipInfo/btn_ths", OnClick_FlowerTip_Ths);
        RegistUIButton("Panel_tipInfo/btn_giveback", OnClick_FlowerTip_Givebk);
        RegistUIButton("Panel_tipInfo/btn_close", Dismiss);
    }

    void OnClick_FlowerTip_Show()
    {
        if (!flowerTips.TryPop(out var tip)) return;
        (_currentFlowerTip, popup.Active) = (tip, true);
        ShowCount(bell, flowerTips.Count);
        popup.Get<Label>("content").Text = $"{tip.senderWords}\n{tip.senderName}赠送给你{tip.sendNum}朵鲜花";
    }

    void OnClick_FlowerTip_Ths() => Answer(giver => new GCThankOtherReq(giver));
    void OnClick_FlowerTip_Givebk() => Answer(giver => new GCQueryFlowerInfoReq(giver));

    void Answer(Func<uint, ClientRequest> request)
    {
        if (_currentFlowerTip is { } tip) request(tip.senderId).Send();
        Dismiss();
    }

    void Dismiss() => (_currentFlowerTip, popup.Active) = (null, false);
}
