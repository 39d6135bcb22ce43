/*
 * Turns a click on a cell into a sent line, a link or inserted text, depending on which page
 * TalkSendManager has as its current one. TalkSendView fills the property that belongs to the
 * page, and the handlers return without sending if it is null. Texts and item links go through
 * SendMsg, which picks the whisper or the chat channel and records the line in the history. Pet
 * links are instead requested with a message of their own and are not recorded.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>A cell in the lists of the panel beside the chat. A click sends its content or inserts it into the input.</summary>
sealed class BtnTalkSendTipsMsg : Component
{
    const double LongPress = 0.4;
    const int WhisperLevel = 10;

    double lastPressTime;
    /// <summary>
    /// Set by OnPress and read by OnClick, so the release must be handled before the click;
    /// otherwise a long press would also send the link.
    /// </summary>
    bool showedTips;

    public ItemInfo? Iteminfo { get; set; }
    public PetDataVo? PetInfo { get; set; }
    public string? HistoryInfo { get; set; }
    public TalkSendWordsItem? WordInfo { get; set; }

    static TalkManager Talk => TalkManager.Instance;
    static TalkSendManager Panel => TalkSendManager.Instance;
    static CharacterProperty Me => CharacterPlayer.character_property;
    static bool Whispers => UIManager.Instance.isWindowOpen(TalkSendManager.FriendWindow);

    public override void OnClick()
    {
        switch (Panel._curTabel)
        {
            case TalkSendView.WordPage: SendWord(); break;
            case TalkSendView.BagPage when !showedTips: SendItemUrl(); break;
            case TalkSendView.PetPage: SendPetUrl(); break;
            case TalkSendView.HistoryPage: SendHistory(); break;
            case TalkSendView.PhrasePage: SendWordM(); break;
        }
        // Runs for every page, even if nothing was sent, because the click has taken the focus
        // from the input.
        TalkSendManager.GoOnWriting();
    }

    public override void OnPress(bool down)
    {
        if (down) lastPressTime = Time.RealNow;
        // Only a release can set this, and only on the bag's page after more than 0.4 seconds. The
        // next press clears it again.
        showedTips = !down && !Input.NoClick && Panel._curTabel == TalkSendView.BagPage && Time.RealNow - lastPressTime > LongPress;
        if (showedTips && Iteminfo is not null) TipsManager.Instance.ShowCommonInfo(Iteminfo, Node);
    }

    /// <summary>Sends the quick line. If its ID is also that of a skill, the player's figure acts it out.</summary>
    public void SendWord()
    {
        SendWordM();
        if (WordInfo is null || TalkSendManager.Served != TalkSendType.Chat || !SkillTalentManager.Instance.SkillHash.ContainsKey(WordInfo.id)) return;
        ShortcutManager.Instance.ChangeFightAutoState(false, false);
        Gate.Send(MSG_FIGHT_SEND_USE_SKILL, WordInfo.id);
    }

    public void SendWordM()
    {
        if (WordInfo is null) return;
        // Placeholder {0} receives the player's name and {1} the target's. Without an existing
        // target, content0 is used and the second name is empty.
        string text = string.Format(Panel.wordTarget.Exists ? WordInfo.content1 : WordInfo.content0, Me.getNickName(), Panel.wordTargetName());
        if (TalkSendManager.Served == TalkSendType.Chat) SendMsg(text);
        else TalkSendManager.Insert(text);
    }

    public void SendHistory()
    {
        if (HistoryInfo is null) return;
        // A line that contains a link is sent at once; any other is only inserted, so the player
        // can still edit it.
        if (TalkManager.URL_SYMBOL.IsMatch(HistoryInfo)) SendMsg(HistoryInfo);
        else AddFace(HistoryInfo);
    }

    public void SendItemUrl()
    {
        if (Iteminfo is not { } item) return;
        SendMsg($"[url={(item.Piece is not { } piece ? $"4_{item.Id}" : LinkOf(piece))}][u][009900][{TalkManager.Plain(item.Item.name)}][/u][/url]");
    }

    /// <summary>The link to a piece of equipment. It contains all values that the tips show, as other players' clients know nothing else about the
    /// piece.</summary>
    public static string LinkOf(EquipmentStruct piece)
    {
        string refined = string.Concat(piece.RefineAtrb.Select(attribute => $"|{(int)attribute.Type}/{attribute.Value}"));
        string moons = piece.starToMoon.Length > 0 ? "_" + string.Join(',', piece.starToMoon) : "";
        // Fills up to two attributes: none gives "_0_0_0_0", one gives "_0_0", two or more give
        // nothing. Math.Max is needed because Enumerable.Repeat throws on a negative count.
        string padding = string.Concat(Enumerable.Repeat("_0_0", Math.Max(2 - piece.RefineAtrb.Count, 0)));
        return $"4_{piece.templateId}_{piece.intensifyLevel}_{piece.starLevel}_{piece.szMakeRoleName}_{piece.u32PassivitySkill}"
            + $"_{piece.u32Durability}_{refined}{moons}{padding}_{piece.sharpenAtt}_{piece.fiveElement}_{piece.uniqueAtt}_{piece.uniqueValue}";
    }

    public void SendPetUrl()
    {
        if (!CheckWorldLevel() || PetInfo is null || !Talk.CheckTime(0) || (Whispers && !CheckPartner())) return;
        var channel = Whispers ? EChatChanel.eChatChannel_Person : Talk.SendType;
        var request = new GCAskSendLink(TalkFunctionType.Pet, channel, (ulong)PetInfo.pet_property.instance_id);
        if (Whispers) request.SetWhisperName(Talk.WhisperName);
        Talk.ExpectAnswer(channel);
        request.Send();
    }

    public static void SendMsg(string text)
    {
        if (Whispers)
        {
            if (!CheckPartner() || !Check(Me.getLevel() >= WhisperLevel, "chat_level_limit_friend")) return;
            Talk.SendType = EChatChanel.eChatChannel_Person;
            // The input is cleared only after a successful sending, so a refused line does not
            // cost the player his draft.
            if (Panel.SendAndRemember(text)) Gate.Send(MSG_FRIEND_CLEAR_INPUT);
        }
        else if (UIManager.Instance.isWindowOpen(TalkManager.Window) && CheckWorldLevel()) Panel.SendAndRemember(text);
    }

    public static void AddFace(string text)
    {
        TalkSendManager.Insert(text);
        if (TalkSendManager.Served == TalkSendType.Chat) Gate.Send(MSG_TALK_HIDDEN_FACE);
    }

    static bool CheckPartner() => Check(Talk.WhisperName != "", "talk_msg_select_player");

    static bool CheckWorldLevel() =>
        Check(Talk.SelectTable != Table.Table2 || Me.getLevel() >= TalkManager.MIN_WORLDSEND_LEVEL, "chat_level_limit_error");

    /// <summary>
    /// Returns the condition unchanged, so that callers can chain checks. Short-circuiting then
    /// stops at the first failure, and only its message is shown.
    /// </summary>
    static bool Check(bool holds, string refusalKey)
    {
        if (!holds) ViewHelper.DisplayMessageLanguage(refusalKey);
        return holds;
    }
}
