using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class ShopZSFitemMediator(ShopZSFitemView view) : ViewMediator<ShopZSFitemView>(view, MediatorName.ZSFITEM_UI)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SHOW_ZSFITEMINF] = _ => View.ShowIteminfo(),
        [MSG_SHOW_FGITEMINF] = With<Table>(View.DisplayInviteListByTabel),
        [MSG_OPEN_HUIKUI] = _ => View.OpenHKui(),
        [MSG_BTN_BG_ADD] = _ => View.OpenSelectVouchFriendPanel(int.TryParse(NotificationType, out int slot) ? slot : -1),
        [MSG_ADD_FRIENDS] = _ => View.ShowAddFriends(),
        // The notification about recommended players is also sent for each new friend, so the list of friends is drawn again.
        [MSG_OPEN_TUIFRI] = people =>
        {
            View.DisplayVouchList((List<FriendVouchVo>?)people);
            View.RefreshFriendsToChoose();
        },
        [MSG_OPEN_GIVE_WND] = _ => View.OpenFriendAndGuildUI(),
    };
}
