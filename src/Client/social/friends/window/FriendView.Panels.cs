/*
 * Draws the panels from the state that FriendManager holds and writes back which of them are open.
 * Apart from the countdown, nothing here watches that state, so after a change of data the
 * matching Display or Refresh method must be called again. Lists are built by
 * ViewHelper.FormatTemplate from a template and a grid, while the recommended players fill slots
 * that already exist. For a friend's card, showMoreChoice stores the friend in WaitforOpt and
 * DisplayInfo draws from there. Wake calls BindPanels once to connect the name input and the area
 * outside the card.
 */
using System.Collections;

namespace Qinglan;

// The panels above the page: finding players, applications, the log, a friend's card, and gifts.
partial class FriendView
{
    /// <summary>The most characters in a name. A Chinese character counts as two.</summary>
    const int WidestName = 12;

    [Child("Panel_Add_Friend")] Node addPanel = null!;
    [Child("Panel_Add_Friend/_inputAddFriend")] TextInput _inputAddFriend = null!;
    [Child("Panel_Add_Friend/refreshTime")] Label refreshTime = null!;
    [Child("Panel_Add_Friend/AddListPanel")] Node addList = null!;
    [Child("Panel_Add_VouchFriendEnter")] Node vouchQuestion = null!;
    [Child("Panel_Record")] Node records = null!;
    [Child("Panel_More")] Node more = null!;
    [Child("Panel_Gift")] Node gifts = null!;

    void BindPanels()
    {
        _inputAddFriend.Changed += _ => Submit();
        RegistUIButton("Panel_More/outside", () => showMoreChoice(false));
    }

    /// <summary>Draws the portrait, the name and the level, which are part of every player's card.</summary>
    public static void ShowPerson(Node card, ContactVo one)
    {
        // Callers pass cards of different layouts: these first four nodes must exist in each,
        // while "zhiye" and "camp" below are skipped where a card lacks them.
        var decorations = ZhuangBanManager.Instance;
        card.Get<Image>("Sprite_Head").Sprite = decorations.SetCurrentTitleIcon(one.curUsedTitleID, one.Career, one.Sex);
        decorations.SetCurrentTitleKuangIcon(card.Get<Image>("Sprite_Head/titleKuang"), one.curUsedTitleKuangID);
        card.Get<Label>("Label_Friend_Name").Text = one.Name;
        card.Get<Label>("Label_Friend_Level").Text = $"{one.Level}";
        card.GetOrNull<Image>("zhiye")?.Sprite = ViewHelper.GetMenPaiIcon(one.Career) ?? "";
        card.GetOrNull<Image>("camp")?.Sprite = ViewHelper.GetCareerIconByCareer(one.Career) ?? "";
    }

    // ---- finding players

    public string GetAddFriendInputValue() => _inputAddFriend.Text;

    /// <summary>
    /// The input is emptied on opening and on closing, so a name typed earlier does not come back.
    /// The list is drawn only on opening.
    /// </summary>
    public void DisplayAddFriendPanle(bool show)
    {
        (_inputAddFriend.Text, addPanel.Active) = ("", show);
        if (show) DisplayVouchList(Friends.FriendVouchList);
    }

    /// <param name="list">The players to show. Those who are friends already are removed from the list, so that the number of a slot is an index in
    /// it.</param>
    public void DisplayVouchList(List<FriendVouchVo>? list)
    {
        // This shortens the caller's own list, which is the manager's FriendVouchList when the
        // panel opens. A copy would break the selection, because OpenSelectVouchFriendPanel passes
        // on only an index.
        list?.RemoveAll(one => Friends.CheckIsMyFriend(one.Name));
        foreach (var slot in addPanel.Find("Grid_addFrend").Children)
        {
            // A slot beyond the end of the list gets null and is hidden: with three players, slots
            // 0 to 2 are filled. A null list hides them all.
            var one = list?.ElementAtOrDefault(slot.Number());
            slot.Active = one is not null;
            if (one is not null) ShowPerson(slot, one);
        }
        addPanel.Find("nobody").Active = list is null or [];
        addPanel.Get<Label>("nobody").Text = LanguageManager.GetText(Friends.HasSearched ? "friend_error_ready_is_friend" : "friend_nobody_to_recommend");
    }

    /// <summary>
    /// Runs at each change of the input and only trims the name; it sends nothing.
    /// </summary>
    public void Submit()
    {
        int width = 0;
        // The width is added up before it is compared, and the first sign that does not fit ends
        // the name, even if a narrower one follows. Ten ASCII letters and one Chinese character
        // make 12 and stay; with eleven letters the sum is 13 and the Chinese character is
        // dropped.
        string fitting = string.Concat(_inputAddFriend.Text.TakeWhile(sign => (width += char.IsAscii(sign) ? 1 : 2) <= WidestName));
        // Text is written only if something was cut, so a further Changed event caused by this
        // write finds a fitting name and ends here.
        if (fitting != _inputAddFriend.Text) _inputAddFriend.Text = fitting;
    }

    public void OpenSelectVouchFriendPanel(int index)
    {
        Friends.SetSelectFriendVouchVoIndex(index);
        // If the index leads to no player, the question stays as it was and the typed name is
        // kept.
        if (Friends.SelectFriendVouch is not { } one) return;
        (_inputAddFriend.Text, vouchQuestion.Active) = ("", true);
        ShowPerson(vouchQuestion.Find("Info"), one);
    }

    public void CloseSelectVouchFriendPanel()
    {
        Friends.SelectFriendVouch = null;
        vouchQuestion.Active = false;
    }

    Routine? countDown;

    /// <summary>Shows each second how long the player must wait until he can ask for new recommendations.</summary>
    public void ResetTime()
    {
        // OnEnable calls this each time the page is shown. Without the stop, several routines
        // would write to the same label.
        countDown?.Stop();
        countDown = Run(CountDown());
    }

    IEnumerator CountDown()
    {
        while (true)
        {
            // The remaining time is asked for anew in each round instead of being counted down
            // here, so a late tick adds no error. The loop has no end of its own; ResetTime stops
            // it through countDown.
            refreshTime.Text = Global.ShowTime(Friends.GetRequestTime(), 0, "ff0000");
            yield return WaitHelp.Instance.Wait(1);
        }
    }

    // ---- applications

    public void OnClickOpenOrCloseAddListPanel(bool open)
    {
        // The manager keeps the same flag as the panel, and OnDestroy resets it with the page.
        addList.Active = Friends.isOpenAddFriendListPanel = open;
        if (open) RefreshAddFriendList();
    }

    public void RefreshAddFriendList()
    {
        ViewHelper.FormatTemplate(addList.Find("ListPanel/item_friend"), addList.Find("ListPanel/List"), Friends.RecordFriendList,
            (FriendVo applicant, Node row) => ShowPerson(row, applicant));
        addList.Find("nobody").Active = !Friends.CheckIsRecord();
        addList.Get<ScrollView>("ListPanel").Reset();
    }

    /// <param name="table">The tab to show: the first one contains the applications, the second one the log.</param>
    public void DisplayRecord(Table table)
    {
        // Any other tab leaves the panel and the flag untouched.
        if (table is not (Table.Table1 or Table.Table2)) return;
        // True only for the applications: while the log is shown, the flag is false although the
        // panel is open.
        Friends.RecordUIIsOpen = table == Table.Table1;
        records.Active = true;
        // The toggles are named after the enum members, as in "tabs/Table1", so renaming a member
        // breaks this path.
        records.Get<Toggle>($"tabs/{table}").On = true;
        (records.Find("record").Active, records.Find("result").Active) = (Friends.RecordUIIsOpen, !Friends.RecordUIIsOpen);
        records.Find("nothing").Active = Friends.RecordUIIsOpen ? !Friends.CheckIsRecord() : Friends.LogList.Count == 0;
        // Both tabs are filled whichever is visible.
        DisplayTable1List();
        DisplayTable1Vip();
        DisplayLogList();
    }

    public void CloseRecord() => records.Active = Friends.RecordUIIsOpen = false;

    /// <summary>For scripts: switches whether <see cref="FriendManager.ResponseFriendRequest"/> opens a dialog.</summary>
    public void OnFilterProduce()
    {
        Friends.IsShow = !Friends.IsShow;
        CacheManager.GetInstance().IsShow(Friends.IsShow);
    }

    void DisplayTable1List() =>
        ViewHelper.FormatTemplate(records.Find("record/list/item"), records.Find("record/list/Grid"), Friends.RecordFriendList,
            (FriendVo applicant, Node row) =>
            {
                row.Get<Label>("Label_Friend_Name_Record").Text = $"[ddd4b0]{applicant.Name}";
                row.Get<Label>("Label_Friend_Level_Record").Text = $"[ddd4b0]等级:{applicant.Level}";
                row.Get<Label>("Label_Atk_Record").Text = ViewHelper.FormatLanguage("战斗力：{0}", applicant.Fighter);
                // The career's number is the index: 2 gives "common_gongjianshou". For 0 or a
                // number past the end, the row keeps the sprite it has.
                string?[] emblems = [null, "common_zhanshi", "common_gongjianshou", "common_mofashi"];
                if (emblems.ElementAtOrDefault((int)applicant.Career) is { } emblem) row.Get<Image>("Sprite_Head_Record").Sprite = emblem;
            });

    void DisplayTable1Vip() =>
        (records.Find("record/All_Agree").Active, records.Find("record/All_Refuse").Active) = (Friends.MyInfo.AllAgree, Friends.MyInfo.AllRefuse);

    void DisplayLogList() => ViewHelper.FormatTemplate(records.Find("result/list/item"), records.Find("result/list/Grid"), Friends.LogList,
        (string line, Node row) => row.Get<Label>("Label").Text = line);

    // ---- a friend's card

    /// <summary>Shows or hides the card of the selected friend. It is also hidden if it is open already.</summary>
    public void showMoreChoice(bool show)
    {
        if (show && Friends.SelectFriend is { } friend)
        {
            // Must be set before DisplayInfo, which reads the friend from here and not from
            // SelectFriend.
            Friends.WaitforOpt = friend;
            Friends.SelectWhisperOpt = friend.As<WhisperVo>();
        }
        DisplayInfo(show && !more.Active);
    }

    public void DisplayInfo(bool show)
    {
        more.Active = show;
        // Without a friend the card still opens, but its texts keep their last content.
        if (!show || Friends.WaitforOpt is not { } friend) return;
        more.Get<PlayerHead>("head").Show(friend.Career, friend.Sex, 0, friend.curUsedTitleID, friend.curUsedTitleKuangID, friend.IsOnline);
        more.Get<Label>("name").Text = ViewHelper.FormatLanguage("friend_info_name", friend.Name);
        more.Get<Label>("level").Text = ViewHelper.FormatLanguage("friend_info_level", friend.Level);
        more.Get<Label>("power").Text = ViewHelper.FormatLanguage("friend_info_power", friend.Fighter);
        (more.Find("Btns/Button_Set_TiLi").Active, more.Find("Btns/Normal_Set_TiLi").Active) = (!friend.IsSend, friend.IsSend);
    }

    /// <summary>Updates the page after stamina was sent or taken.</summary>
    public void DisplayExinfo()
    {
        // Passing the current state redraws an open card and leaves a closed one closed;
        // showMoreChoice(true) would close an open one.
        DisplayInfo(more.Active);
        // Despite its name, this draws all open lists again.
        RefreshFriendShipIcon();
        DisplayTitle();
    }

    public void DisplayTitle()
    {
        var info = Friends.MyInfo;
        F<Label>("left/counts/receive").Text = Friends.FormatTitle(FriendManager.RECEIVE, info.CurReceive, info.MaxReceive);
        F<Label>("left/counts/send").Text = Friends.FormatTitle(FriendManager.SEND, info.CurSendAward, info.MaxSendAward);
        F<Label>("left/counts/friends").Text = Friends.FormatTitle(FriendManager.FRIEND, info.CurFriendCount, info.MaxFriendCount);
        // The mark depends on the friends themselves, not on the counts above: one friend with
        // something to receive is enough.
        F("left/Btn/Button_Get_All/tips").Active = Friends.MyFriendList.Exists(friend => friend.IsCanReceive);
    }

    // ---- gifts

    public void showGiftList(bool show)
    {
        gifts.Active = show;
        if (!show) return;
        ViewHelper.FormatTemplate(gifts.Find("list/gift"), gifts.Find("list/Grid"), Friends.GiftItemList, (int id, int index, Node row) =>
        {
            var item = ItemTemplate.Of((uint)id);
            (row.Get<Label>("name").Text, row.Get<Label>("add").Text) = (item.name, item.discription);
            row.Get<Image>("item/Texture").Texture = SourceManager.Instance.getTextByIconName(item.icon);
            // The index starts at 0 but refreshItemCount counts from 1, so the first row passes 1
            // and is found again as "list/Grid/0". The row must therefore be in the grid under its
            // index by now; if it is not found, no count is written.
            refreshItemCount(index + 1);
        });
    }

    /// <param name="number">The number of the gift's row, counted from 1.</param>
    public void refreshItemCount(int number) => gifts.GetOrNull<Label>($"list/Grid/{number - 1}/item/number")?.Text =
        $"{ItemManager.GetInstance().GetItemNumById((uint)Friends.GiftItemList[number - 1])}";
}
