namespace Qinglan;

/// <summary>The window in which the player chooses a friend and buys him the offer that is selected in the shop.</summary>
sealed class ShopFriendsView : UIBase
{
    public const string Window = "ui_Friends";

    [Child("friendsPanel")] ScrollView list = null!;
    [Child("friendsPanel/friendPre")] Node row = null!;
    [Child("friendsPanel/Grid")] Node grid = null!;
    [Child("tradeSure")] Node question = null!;
    [Child("Bg/Sprite_no")] Node nobody = null!;

    /// <summary>The friend whom the question names. He is kept here, since the list of friends may change while the question is open.</summary>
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
        // The notification about recommended players is also sent for each new friend, so the list of friends is drawn again.
        [MsgConstant.MSG_OPEN_TUIFRI] = _ => View.ShowRows(),
        // The rows must be redrawn after each change, as a click on a row means the friend at the same index of the list.
        [MsgConstant.MSG_REFRESH_FRIEND_LIST] = _ => View.ShowRows(),
    };
}

/// <param name="m_u32ItemID">The ID of the offer, not that of its item.</param>
sealed class ReqShopFriendSong(uint m_u32TarRoleID, uint m_u32ItemID, ushort m_u16ItemNum) : ClientRequest(eC2GType.GC_GCReqSongShopFriend)
{
    protected override void Write(FrameWriter w) => w.U32(m_u32TarRoleID).U32(m_u32ItemID).U16(m_u16ItemNum);
}
