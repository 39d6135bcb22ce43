/*
 * Shows the receiver's flower counts and sends gifts to the server. A reported receiver is stored
 * in a static field, then the window is redrawn or, if it is not in memory, opened. A click on a
 * bunch sends the request at once if the bag holds enough flowers; otherwise a question about
 * paying diamonds for the rest comes first. The counts and the flying bunch change when the server
 * reports the new numbers, not when the request is sent.
 */
using static Qinglan.EFlowerSendType;

namespace Qinglan;

/// <summary>The window in which the player gives one, nine or ninety-nine flowers. The receiver is the player whose flowers the server has reported
/// last.</summary>
sealed class FlowerSendView : UIBase
{
    public const string Window = "ui_flower";
    const uint flowerItemId = FriendRules.Flower;
    const float FlightSeconds = 0.7f;

    public sealed record RecieveInfo(uint roleId, string roleName, CHARACTER_CAREER roleCareer, eUseSex roleSex,
        uint weekFlowers, uint histroyFlowers, uint curUsedTitleKuangID, uint curUsedTitleID);

    static readonly Dictionary<EFlowerSendType, string> columns = new() { [eType_One] = "left", [eType_Nine] = "middle", [eType_Ninetynine] = "right" };
    /// <summary>
    /// Static because the server's report arrives before the window exists; initView picks it up
    /// once the window is there.
    /// </summary>
    static RecieveInfo? _rvInfo;

    [Child("surfaceContent/playerInfo")] Node playerInfo = null!;
    [Child("surfaceContent/flowerInfo")] Node flowerInfo = null!;
    [Child("surfaceContent/bottom/input/msg")] TextInput words = null!;
    [Child("surfaceContent/bottom/input/tip/tip_content")] Node hint = null!;
    [Child("Panel_PresentFlower")] Node question = null!;

    EFlowerSendType _sendType;
    /// <summary>The number of diamonds that the question names.</summary>
    long _lackResNum;

    static FlowerSendView? _view => UIManager.Instance.getUIFromMemory(Window)?.GetOrNull<FlowerSendView>();
    /// <summary>
    /// Diamonds per flower, read from the flower's item template.
    /// </summary>
    static long Price => ItemTemplate.Of(flowerItemId).param1;
    static long Owned => ItemManager.GetInstance().GetItemNumById(flowerItemId);
    static long Diamonds => Cost.BalanceOf(eGoldType.zuanshi);

    /// <summary>
    /// One draft per receiver, for example "ui_flower/42", so clearing one leaves words meant for
    /// another player alone.
    /// </summary>
    static string DraftTo(uint role) => $"{Window}/{role}";

    public static void UpdateFlowerView(RecieveInfo receiver)
    {
        _rvInfo = receiver;
        if (_view is { } open)
        {
            open.initView();
            return;
        }
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindowAsy<FlowerSendView>(Window);
    }

    public static void UpdateFlowerView(uint roleId, uint weekFlower, uint hisotyFlower, EFlowerSendType type)
    {
        // Comes before the receiver check, so the draft of a delivered gift is emptied even if the
        // window has moved on to another player.
        if (type != eType_None) Drafts.Instance[DraftTo(roleId)] = "";
        // Also returns when no receiver is stored yet, so the copy below has a record to work on.
        if (_rvInfo?.roleId != roleId) return;
        _rvInfo = _rvInfo with { weekFlowers = weekFlower, histroyFlowers = hisotyFlower };
        _view?.initView();
        if (type != eType_None) _view?.Fly(columns.GetValueOrDefault(type, columns[eType_One]));
    }

    public override void Wake()
    {
        foreach (var (size, column) in columns)
        {
            flowerInfo.Get<Label>($"{column}/cost/num").Text = $"{Price * Global.EFlowerSendTypeToNum(size)}";
            // The button's name ends in the numeric value of the enum, so renumbering
            // EFlowerSendType breaks this lookup.
            RegistUIButton(flowerInfo.Find($"{column}/btn/option{(int)size}"), _ => OnClick_SendFlower(size));
        }
        RegistUIButton("Panel_PresentFlower/btn/present", OnClick_SureToSend);
        RegistUIButton("Panel_PresentFlower/btn/cancel", OnClick_CancelToSend);
        RegistUIButton("Panel_PresentFlower/close/closeSend", OnClick_CancelToSend);
        RegistUIButton("uiMainBg/close/closeFlower", OnClick_CloseUI);
        RegistUIButton("surfaceContent/bottom/input/tip", () => hint.Active = Input.Switched(hint.Active));
    }

    public override void OnEnable() => FollowWealth(initView);

    void initView()
    {
        (playerInfo.Get<Label>("ownFlower/num").Text, playerInfo.Get<Label>("ownDiamond/num").Text) = ($"{Owned}", $"{Diamonds}");
        if (_rvInfo is not { } receiver) return;
        words.Node.Get<KeepsDraft>().WriteFor(DraftTo(receiver.roleId));
        playerInfo.Get<Label>("roleName/Label").Text = receiver.roleName;
        playerInfo.Get<Image>("playerPhoto/photo").Sprite =
            ZhuangBanManager.Instance.SetCurrentTitleIcon(receiver.curUsedTitleID, receiver.roleCareer, receiver.roleSex);
        playerInfo.Get<Label>("weekFlower/num").Text = $"{receiver.weekFlowers}";
        playerInfo.Get<Label>("beforeFlower/num").Text = $"{receiver.histroyFlowers}";
    }

    void OnClick_SendFlower(EFlowerSendType size)
    {
        // Must be set before Send, which takes the size and the default words from this field.
        _sendType = size;
        uint count = Global.EFlowerSendTypeToNum(size);
        if (Owned >= count)
        {
            Send(withDiamonds: false);
            return;
        }
        // Only the missing flowers are charged: at a price of 10, a bunch of nine with four owned
        // costs 10 * (9 - 4) = 50. The check above keeps the difference positive.
        _lackResNum = Price * (count - Owned);
        question.Active = true;
        question.Get<Label>("content").Text = ViewHelper.FormatLanguage("是否花费{0}灵玉赠送{1}只鲜花", _lackResNum, count);
    }

    void OnClick_SureToSend()
    {
        // With too few diamonds nothing is sent and the question stays open.
        if (Diamonds < _lackResNum)
        {
            ViewHelper.DisplayLanguage("buy_energy_not_diamond");
            return;
        }
        Send(withDiamonds: true);
        question.Active = false;
    }

    void OnClick_CancelToSend() => question.Active = false;
    static void OnClick_CloseUI() => UIManager.Instance.closeWindow(Window);

    /// <summary>
    /// An empty input falls back to a stock text chosen by bunch size, such as "flower_9" for nine.
    /// </summary>
    string getSendWords() => words.Text != "" ? words.Text : LanguageManager.GetText($"flower_{Global.EFlowerSendTypeToNum(_sendType)}");

    void Send(bool withDiamonds)
    {
        if (_rvInfo is not null) new GCGiveFlowerReq(_rvInfo.roleId, withDiamonds, _sendType, getSendWords()).Send();
    }

    /// <summary>A copy of the bunch flies onto the receiver's portrait.</summary>
    void Fly(string column)
    {
        var (bunch, landing) = (flowerInfo.Find($"{column}/Sprite_flower"), playerInfo.Find("playerPhoto/Dummy_trans"));
        var copy = bunch.Clone(landing);
        // The copy is a child of the landing node but starts where the bunch is. This must precede
        // the tween, which reads the resulting local position and moves it to zero, the landing
        // point.
        copy.WorldPosition = bunch.WorldPosition;
        Tween.Move(copy, FlightSeconds, copy.LocalPosition, default);
        Tween.Scale(copy, FlightSeconds, Vector3.One, new(0.5f));
        copy.DestroyLater(FlightSeconds);
    }
}
