namespace Qinglan;

sealed record FlowerTipsVo(uint senderId, string senderName, uint sendNum, string senderWords);

/// <summary>The notices of flowers and gifts that the player has not read yet, the newest on top. They are kept here, as the server sends each of
/// them only once.</summary>
sealed class GiftNotices
{
    public static GiftNotices Instance => One<GiftNotices>.Instance;

    public Stack<FlowerTipsVo> Flowers { get; } = [];
    public Stack<LingDangTipsVo> Gifts { get; } = [];
    /// <summary>The notices that the player is reading at the moment; null if he has closed them.</summary>
    public FlowerTipsVo? OpenFlowers { get; set; }
    public LingDangTipsVo? OpenGift { get; set; }

    public void Clear()
    {
        Flowers.Clear();
        Gifts.Clear();
        OpenFlowers = null;
        OpenGift = null;
    }
}

/// <summary>The bell on the main screen. A click on it opens the notice of the latest flowers that the player has received.</summary>
sealed class TipsBellView : UIBase
{
    const int MostCounted = 99;

    static TipsBellView? _view;

    [Child("Tip_Icon")] Node bell = null!;
    [Child("Panel_tipInfo")] Node popup = null!;

    static GiftNotices Notices => GiftNotices.Instance;
    static Stack<FlowerTipsVo> Waiting => Notices.Flowers;

    /// <summary>Adds a notice of flowers. Without the bell, which is part of the main screen, the notice is lost.</summary>
    public static void OnReciveFlower(uint senderId, string senderName, uint sendNum, string senderWord)
    {
        if (!_view.Exists) return;
        Waiting.Push(new(senderId, senderName, sendNum, senderWord));
        ShowCount(_view.bell, Waiting.Count);
    }

    /// <summary>Shows the number of notices beside their icon. The icon is hidden if there are none.</summary>
    public static void ShowCount(Node icon, int waiting) =>
        (icon.Active, icon.Get<Label>("num").Text) = (waiting > 0, waiting > MostCounted ? $"{MostCounted}+" : $"{waiting}");

    public override void Wake()
    {
        _view = this;
        RegistUIButton("Tip_Icon/tip", OnClick_FlowerTip_Show);
        RegistUIButton("Panel_tipInfo/btn_ths", OnClick_FlowerTip_Ths);
        RegistUIButton("Panel_tipInfo/btn_giveback", OnClick_FlowerTip_Givebk);
        RegistUIButton("Panel_tipInfo/btn_close", Dismiss);
        ShowCount(bell, Waiting.Count);
        if (Notices.OpenFlowers is { } tip) Show(tip);
    }

    void OnClick_FlowerTip_Show()
    {
        if (!Waiting.TryPop(out var tip)) return;
        ShowCount(bell, Waiting.Count);
        Show(tip);
    }

    void Show(FlowerTipsVo tip)
    {
        Notices.OpenFlowers = tip;
        popup.Active = true;
        popup.Get<Label>("content").Text = $"{tip.senderWords}\n{tip.senderName}赠送给你{tip.sendNum}朵鲜花";
    }

    void OnClick_FlowerTip_Ths() => Answer(giver => new GCThankOtherReq(giver));
    void OnClick_FlowerTip_Givebk() => Answer(giver => new GCQueryFlowerInfoReq(giver));

    void Answer(Func<uint, ClientRequest> request)
    {
        if (Notices.OpenFlowers is { } tip) request(tip.senderId).Send();
        Dismiss();
    }

    void Dismiss()
    {
        Notices.OpenFlowers = null;
        popup.Active = false;
    }
}
