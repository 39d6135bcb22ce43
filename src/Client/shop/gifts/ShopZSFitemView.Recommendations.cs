/*
 * Lets the player search for people, look through recommended ones and ask one of them to become a
 * friend. A click on a slot sends the slot's name as a message, the mediator turns it into an
 * index, and OpenSelectVouchFriendPanel selects that person in FriendManager and opens the
 * question. AskAddFriends or CancelAskAddFri then closes it.
 */
namespace Qinglan;

// The panel of players whom the server recommends as friends, in case the player has nobody to whom he can give something.
partial class ShopZSFitemView
{
    [Child("Panel_Add_Friend")] Node recommendations = null!;
    [Child("Panel_Add_Friend/name")] TextInput soughtName = null!;
    [Child("Panel_Add_VouchFriendEnter")] Node addQuestion = null!;

    public void ShowAddFriends()
    {
        // New recommendations are requested, while the list known so far is drawn at once below.
        // DisplayVouchList runs again when MSG_OPEN_TUIFRI brings a list.
        Friends.requestVouch(true);
        (soughtName.Text, recommendations.Active, chooser.Active) = ("", true, false);
        DisplayVouchList(Friends.FriendVouchList);
    }

    /// <param name="people">The recommended players. Those who are friends already are removed from this list, so that the number of a slot is an
    /// index in it.</param>
    public void DisplayVouchList(List<FriendVouchVo>? people)
    {
        // Friends are recognised by name. If the second of three people is a friend already, the
        // third moves to index 1 and appears in slot 1, so that a click there selects him.
        people?.RemoveAll(one => Friends.MyFriendList.Exists(friend => friend.Name == one.Name));
        foreach (var slot in recommendations.Find("Grid").Children)
        {
            var one = people?.ElementAtOrDefault(slot.Number());
            slot.Active = one is not null;
            if (one is not null) ShowPerson(slot, one);
        }
        recommendations.Find("nobody").Active = people is null or [];
    }

    public void SouSuoFriends() => Friends.SendSearch(soughtName.Text);
    public void RefreshFriends() => Friends.requestVouch(false);
    public void openOrclose() => (chooser.Active, recommendations.Active) = (true, false);

    public void OpenSelectVouchFriendPanel(int index)
    {
        // The mediator passes -1 if the slot's name is not a number. The question opens only if
        // the index has led to a selected person.
        Friends.SetSelectFriendVouchVoIndex(index);
        if (Friends.SelectFriendVouch is not { } one) return;
        (soughtName.Text, addQuestion.Active) = ("", true);
        ShowPerson(addQuestion.Find("person"), one);
    }

    public void AskAddFriends()
    {
        Friends.SendAddFriendByVouchMsg();
        addQuestion.Active = false;
    }

    public void CancelAskAddFri()
    {
        // Drops the selection too, so that nobody stays chosen after the player has declined.
        Friends.SelectFriendVouch = null;
        addQuestion.Active = false;
    }

    void BindRecommendations()
    {
        RegistUIButton("Panel_Add_Friend/Btns/btn_souSuo", SouSuoFriends);
        RegistUIButton("Panel_Add_Friend/Btns/Button_refresh", RefreshFriends);
        RegistUIButton("Panel_Add_Friend/Btns/btn_Close_AddFriend", openOrclose);
        RegistUIButton("Panel_Add_VouchFriendEnter/Btns/btn_Add_Friend_Sure", AskAddFriends);
        RegistUIButton("Panel_Add_VouchFriendEnter/Btns/btn_Add_Friend_Close", CancelAskAddFri);
        foreach (var slot in recommendations.Find("Grid").Children)
            RegistUIButton(slot.Find("btn_Bg_Add"), _ => Gate.Send(MsgConstant.MSG_BTN_BG_ADD, null, slot.Name));
    }

    static void ShowPerson(Node card, ContactVo one)
    {
        card.Get<PlayerHead>("head").Show(one.Career, one.Sex, one.Level, one.curUsedTitleID);
        card.Get<Label>("name").Text = one.Name;
        card.Get<Image>("career").Sprite = ViewHelper.GetMenPaiIcon(one.Career) ?? "";
    }
}
