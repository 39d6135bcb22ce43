namespace Qinglan;

sealed record FlowerTipsVo(uint senderId, string senderName, uint sendNum, string senderWords);

/// <summary>The flowers and precious gifts of which the player has not read yet, the newest on top. The server tells of each only once.</summary>
sealed class GiftNotices
{
    public static GiftNotices Instance => One<GiftNotices>.Instance;

    public Stack<FlowerTipsVo> Flowers { get; } = [];
    public Stack<LingDangTipsVo> Gifts { get; } = [];
    /// <summary>What he is reading now.</summary>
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

/// <summary>The bell of the HUD that holds the flowers which the player has received, the newest on top.</summary>
sealed class TipsBellView : UIBase
{
    const int MostCounted = 99;

    static TipsBellView? _view;

    [Child("Tip_Icon")] Node bell = null!;
    [Child("Panel_tipInfo")] Node popup = null!;

    static GiftNotices Notices => GiftNotices.Instance;
    static Stack<FlowerTipsVo> Waiting => Notices.Flowers;

    /// <summary>Without a bell it is lost.</summary>
    public static void OnReciveFlower(uint senderId, string senderName, uint sendNum, string senderWord)
    {
        if (!_view.Exists) return;
        Waiting.Push(new(senderId, senderName, sendNum, senderWord));
        ShowCount(_view.bell, Waiting.Count);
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
