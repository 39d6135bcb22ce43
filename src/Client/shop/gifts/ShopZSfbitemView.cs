/*
 * Shows one possible receiver and starts the giving when his button is clicked. SetZSPlayerInfo
 * must run first, since it stores the receiver and binds the button. OnClickInvite then either
 * sends the flower query and closes the window, or asks for confirmation before giving the
 * precious item.
 */
namespace Qinglan;

enum zsSearchType { None, ZSFriend, ZSGuild, ZSGround }

sealed record SearchZSVo(uint friendId, string name, zsSearchType type, uint time = 0);

/// <summary>The row of a player who can receive the gift.</summary>
sealed class ShopZSfbitemView : Component
{
    SearchZSVo? receiver;

    public void SetZSPlayerInfo(uint id, string name, int level, int power, CHARACTER_CAREER career, eUseSex sex, zsSearchType type,
        uint titleId, uint frameId)
    {
        receiver = new(id, name, type);
        Node.Get<PlayerHead>("head").Show(career, sex, level, titleId, frameId);
        (Node.Get<Label>("name").Text, Node.Get<Label>("power").Text) = (name, $"{power}");
        // The server does not tell the fight power of players who are just nearby.
        Node.Find("power").Active = power > 0;
        Node.Find("btn_invite").Events.Click = _ => OnClickInvite();
    }

    public void OnClickInvite()
    {
        if (receiver is null) return;
        var bag = BagManager.Instance;
        bag.zsPlayerId = receiver.friendId;
        if (bag.isFlowerOrMiJi)
        {
            new GCQueryFlowerInfoReq(receiver.friendId).Send();
            UIManager.Instance.closeWindow(ShopZSFitemView.Window);
            return;
        }
        DialogManager.Instance.SureType = eDialogSureType.eZhengSongFDJ;
        // Copied to locals because the answer comes later: by then the row may have been filled
        // with another player or GivenBook changed, and the gift must match the question shown.
        var (book, friend) = (bag.GivenBook, receiver);
        UIManager.Instance.ShowMessageBox($"您将赠送{ItemTemplate.Of(book).name}给{friend.name}?",
            () => LuaAction.sendAction(ShopActions.GivePrecious, friend.friendId, book), null, 0, "", "确定", "取消");
    }
}
