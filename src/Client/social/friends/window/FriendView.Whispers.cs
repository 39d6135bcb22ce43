namespace Qinglan;

// The right half of the page: the conversation with the selected contact, and the input.
partial class FriendView
{
    const int VoiceLevel = 10, VoicePause = 5;

    [Child("right/Panel_chat")] Node chatPanel = null!;
    [Child("right/npc")] Node npc = null!;
    [Child("right/Panel_chat/Send/public/Input")] TextInput input = null!;
    [Child("right/Panel_chat/topInfo")] Node topInfo = null!;
    [Child("right/Panel_chat/Panel_Delete_Chat")] Node forgetQuestion = null!;
    [Child("right/Panel_chat/recording")] Node recording = null!;

    readonly List<TalkVo> talkContentList = [];
    Vex_LoopScrollView<TalkVo> loopScroll = null!;

    public bool ShowsWhispers => chatPanel.ActiveInTree;

    static string PartnerName => Friends.SelectWhisper?.Name ?? "";

    void BindWhispers()
    {
        loopScroll = Node.Add<Vex_LoopScrollView<TalkVo>>();
        (loopScroll.itemTemplate, loopScroll.itemParent) = (chatPanel.Find("Panel/item"), chatPanel.Find("Panel/grid"));
        (loopScroll.scrollView, loopScroll.OnItemInit) = (chatPanel.Get<ScrollView>("Panel"), OnItemInit);
        loopScroll.InitLize();
        chatPanel.Get<PressToTalk>("Send/MC").Admits = pressVoice;
        input.Changed += _ => onUIInputChange();
    }

    public void DisplayChatPanel(bool show)
    {
        (chatPanel.Active, npc.Active) = (show, !show);
        // The list is emptied, so that it starts at the newest line when it opens again.
        if (!show) talkContentList.Clear();
    }

    public void UpdateChatContent()
    {
        DisplayChatPanel(PartnerName != "");
        input.Node.Get<KeepsDraft>().WriteFor(FriendManager.DraftTo(PartnerName));
        List<TalkVo> lines = [.. Talk.WhisperContents.Where(IsWithPartner)];
        // If the player is reading older lines, the list must not scroll when the partner adds a line.
        bool readsBack = talkContentList.Count > 0 && !loopScroll.isLastItemVisible && lines.Count > 0 && lines[^1].Sender == PartnerName
            && lines.Take(talkContentList.Count).SequenceEqual(talkContentList);
        talkContentList.Clear();
        talkContentList.AddRange(lines);
        if (!readsBack) loopScroll.ResetData(talkContentList);
        ShowFriendship();
        if (Friends.IsReading(PartnerName)) Friends.MarkRead(PartnerName);
    }

    void ShowFriendship()
    {
        if (Friends.SelectWhisper is { } partner) RefreshSelectFriendShip(Friends.FindFriend(partner.Name) ?? partner.As<FriendVo>());
    }

    /// <summary>Updates the friendship above the conversation, if the friend is the partner.</summary>
    public void RefreshSelectFriendShip(FriendVo friend)
    {
        if (friend.Name != PartnerName) return;
        bool known = Friends.CheckIsMyFriend(friend.Name);
        var grade = RoleManager.Instance.zuduiaddList.FindLast(row => row.friendDegree <= friend.FriendShip);
        topInfo.Get<Label>("name").Text = friend.Name;
        topInfo.Get<Label>("LabelhaoyouState").Text = known ? grade?.level ?? "" : "";
        topInfo.Get<Label>("youhaodu").Text = known ? " 友好度：" : "不要轻信陌生人哦！";
        topInfo.Get<Label>("youhaoduValue").Text = known ? $"{friend.FriendShip}" : "";
    }

    void LeavePartner()
    {
        Friends.SelectWhisper = null;
        Talk.WhisperName = "";
        DisplayChatPanel(false);
        showMoreChoice(false);
    }

    static bool IsWithPartner(TalkVo line) =>
        line.Type == EChatChanel.eChatChannel_Person && (line.Sender == PartnerName || line.Receiver == PartnerName);

    static void OnItemInit(Vex_LoopItemObject item, TalkVo line)
    {
        if (Friends.SelectWhisper is { } partner && partner.RoleId == line.Id)
            (line.curUsedTitleKuangID, line.curUsedTitleID) = (partner.curUsedTitleKuangID, partner.curUsedTitleID);
        TalkItem.Fill(item, line);
    }

    // ---- the input

    public string GetInputValue() => input.Text;
    public void ClearInput() => input.Text = "";
    public void AddFace(string faceName) => TalkSendManager.Append(input, faceName);

    public void onUIInputChange()
    {
        if (VoiceChatManager.Instance.AutoPlayState) VoiceChatManager.Instance.AutoPlayState = false;
    }

    /// <summary>Shows a sign while a voice message is being recorded. The main screen's own sign is hidden behind this window.</summary>
    public void ShowRecording(bool records) => recording.Active = records;
    public void ShowSpeaking(bool speaks) => (recording.Find("speak").Active, recording.Find("cancle").Active) = (speaks, !speaks);

    /// <summary>Shows or hides the panel of faces. It is placed above the lists, beside the input.</summary>
    public void ShowFaceTip(bool show)
    {
        TalkSendManager.Instance.Show(TalkSendType.Friend, show);
        UIManager.Instance.getUIFromMemory(TalkSendManager.Window)?.LocalPosition = new(-220, -104, 0);
    }

    public void send()
    {
        if (Friends.slsend(GetInputValue())) ClearInput();
        // The click on the button has taken the focus from the input.
        input.Focused = true;
    }

    static bool pressVoice()
    {
        if (Talk.WhisperName == "") ViewHelper.DisplayMessageLanguage("talk_msg_select_player");
        else if (CharacterPlayer.character_property.getLevel() < VoiceLevel) ViewHelper.DisplayMessage("10级才能发送语音哦！");
        else
        {
            Talk.SendType = EChatChanel.eChatChannel_Person;
            return Talk.MaySend(VoicePause);
        }
        return false;
    }

    // ---- deleting the history

    public void ConfirmDeleteChatContent()
    {
        forgetQuestion.Active = true;
        forgetQuestion.Get<Label>("Delete_Label_Message").Text = $"确认删除和{PartnerName}的聊天记录吗？";
    }

    public void CancelDeleteChatContent() => forgetQuestion.Active = false;

    public void DeleteChatCantent()
    {
        Talk.WhisperContents.RemoveAll(IsWithPartner);
        Talk.saveWhisper();
        UpdateChatContent();
        CancelDeleteChatContent();
    }
}
