namespace Qinglan;

/// <summary>Lets the player choose the friend for whom he buys the offer that the shop's panel shows.</summary>
sealed class ShopFriendsView : UIBase
{
    public const string Window = "ui_Friends";

    [Child("friendsPanel")] ScrollView list = null!;
    [Child("friendsPanel/friendPre")] Node row = null!;
    [Child("friendsPanel/Grid")] Node grid = null!;
    [Child("tradeSure")] Node question = null!;
    [Child("Bg/Sprite_no")] Node nobody = null!;

    /// <summary>Whom the question names; the list may change below it.</summary>
    FriendVo? receiver;

    static ShopManager Shop => ShopManager.Instance;
    static List<FriendVo> Friends => FriendManager.Instance.MyFriendList;

    public override ViewMediator Register() => new ShopFriendsMediator(this);

    public override void Wake()
    {
        RegistUIButton("tradeSure/Sure", OnAsk);
        RegistUIButton("tradeSure/Cancel", HideUI);
    }

    public void ShowShopFriends()
    {
        ShowRows();
        list.Reset();
    }

    public void ShowRows()
    {
        ViewHelper.FormatTemplate(row, grid, Friends, (friend, node) =>
        {
            node.Get<PlayerHead>("head").Show(friend.Career, friend.Sex, headId: friend.curUsedTitleID);
            node.Get<Label>("name").Text = friend.Name;
            node.Get<Label>("level").Text = $"{friend.Level}级";
            node.Find("BtnSong").Events.Click = OnBtnClick;
        });
        nobody.Active = Friends.Count == 0;
    }

    public void OnBtnClick(Node button) => ShowQR(button.Parent.Number());

    public void ShowQR(int place)
    {
        if (Friends.ElementAtOrDefault(place) is not { } friend) return;
        receiver = friend;
        OpenorHide(true);
        question.Get<Label>("Label").Text = $"是否将下列物品赠送给{friend.Name}？";
        ShopDisplayBuy.ShowGoods(question, Shop.SelectItem?.Border ?? "");
        ShopDisplayBuy.ShowSum(question);
    }

    public void OnAsk()
    {
        Shop.shopsongFriendId = receiver?.RoleId ?? 0;
        if (Shop.shopsongFriendId != 0 && Shop.SelectItem is { } offer)
            new ReqShopFriendSong((uint)Shop.shopsongFriendId, (uint)offer.Id, (ushort)Shop.SelectItemBuyCount).Send();
        HideUI();
    }

    public void HideUI() => OpenorHide(false);
    public void OpenorHide(bool show) => question.Active = show;
}

sealed class ShopFriendsMediator(ShopFriendsView view) : ViewMediator<ShopFriendsView>(view, MediatorName.SHOP_FRIENDSSONG)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_SHOW_SHOPFRIENDS] = _ => View.ShowShopFriends(),
        // Sent for each new friend, too.
        [MsgConstant.MSG_OPEN_TUIFRI] = _ => View.ShowRows(),
        // A row means the friend at its place of the list.
        [MsgConstant.MSG_REFRESH_FRIEND_LIST] = _ => View.ShowRows(),
    };
}

/// <param name="m_u32ItemID">The offer, not its item.</param>
sealed class ReqShopFriendSong(uint m_u32TarRoleID, uint m_u32ItemID, ushort m_u16ItemNum) : ClientRequest(eC2GType.GC_GCReqSongShopFriend)
{
    protected override void Write(FrameWriter w) => w.U32(m_u32TarRoleID).U32(m_u32ItemID).U16(m_u16ItemNum);
}
