namespace Qinglan;

/// <summary>The notice of a gift that the player has received.</summary>
sealed record LingDangTipsVo(uint type, uint itemid, string playername);

/// <summary>The icon on the main screen for gifts that the player has received. A click on it opens the notice of the latest one.</summary>
sealed class TipThanksView : UIBase
{
    static TipThanksView? _VIEW;

    [Child("bg")] Node icon = null!;
    [Child("Bg")] Node panel = null!;
    [Child("Bg/Item_friends")] Node card = null!;

    LingDangTipsVo? _currentVo;

    static Stack<LingDangTipsVo> Waiting => GiftNotices.Instance.Gifts;

    /// <summary>The notice that the player has opened last.</summary>
    public static LingDangTipsVo? currentVo => _VIEW.Exists ? _VIEW._currentVo : null;

    /// <summary>Adds a notice of a gift. Without this view, which is part of the main screen, the notice is lost.</summary>
    public static void Setldvo(uint type, uint itemId, string playerName)
    {
        if (!_VIEW.Exists) return;
        Waiting.Push(new(type, itemId, playerName));
        _VIEW.ShowWaiting();
    }

    /// <summary>Thanks the giver with a whisper. The partner and the channel to which the player is writing stay as they are.</summary>
    public static void Thank(string giver)
    {
        var talk = TalkManager.Instance;
        var (partner, channel) = (talk.WhisperName, talk.SendType);
        talk.WhisperName = giver;
        FriendManager.Instance.slsend("你送的礼物，我已经收到，谢谢！#010", typed: false);
        talk.WhisperName = partner;
        talk.SendType = channel;
    }

    public override void Wake()
    {
        _VIEW = this;
        RegistUIButton("bg", OnClick_TipThanks);
        RegistUIButton("Bg/Item_friends/Btn_AddFri", AddFriendsSend);
        RegistUIButton("Bg/Item_friends/Btn_Thanks", ThanksToFriends);
        RegistUIButton("Bg/Item_friends/Btn_Close_Friends", CloseUI);
        ShowWaiting();
        if (GiftNotices.Instance.OpenGift is { } gift) Show(gift);
    }

    void OnClick_TipThanks()
    {
        if (!Waiting.TryPop(out var gift)) return;
        Show(gift);
        ShowWaiting();
    }

    void Show(LingDangTipsVo gift)
    {
        GiftNotices.Instance.OpenGift = gift;
        _currentVo = gift;
        panel.Active = true;
        var item = ItemTemplate.Of(gift.itemid);
        (card.Get<Label>("Right_Label").Text, card.Get<Label>("Right_Label/Des").Text) = (item.name, item.discription);
        card.Get<Image>("Left_sp").Sprite = BagManager.Instance.getItemBgByType(item.quality) ?? "";
        card.Get<Image>("Left_sp/Item_Texture").Texture = SourceManager.Instance.getTextByIconName(item.icon);
        card.Get<Label>("Label").Text = $"[12eb45]{gift.playername}[FF0000FF]送给你一份珍贵的礼物[-]";
    }

    void AddFriendsSend() => FriendManager.Instance.SendAddFriendMsg(_currentVo?.playername ?? "");
    void ThanksToFriends() => Thank(_currentVo?.playername ?? "");

    void CloseUI()
    {
        GiftNotices.Instance.OpenGift = null;
        panel.Active = false;
    }

    void ShowWaiting()
    {
        TipsBellView.ShowCount(icon, Waiting.Count);
        UIManager.Instance.getUIFromMemory("ui_main_new")?.Get<MainView>().ShowLDeffect(Waiting.Count > 0);
    }
}
