using static Qinglan.EChatChanel;

namespace Qinglan;

// Sends the player's lines, and checks whether and how often he may speak.
partial class TalkManager
{
    readonly Dictionary<EChatChanel, uint> _lastSendTime = [];
    /// <summary>The player's lines that the server has not answered yet, the oldest first. It answers them in this order. A typed text is kept, with
    /// the key of its draft, in case the server refuses the line.</summary>
    readonly List<(EChatChanel Channel, string Partner, string? Text, string Place)> unanswered = [];

    public static int MIN_WORLDSEND_LEVEL => WorldTerms.ElementAtOrDefault(0);
    /// <summary>The gold that a line to the whole server costs.</summary>
    public static int CONSUMPTION_QUANTITY => WorldTerms.ElementAtOrDefault(1);
    public static int MIN_MAPSEND_LEVEL => ViewHelper.FindPublicById(ChatRules.LevelSetting)?.type2Data ?? 0;

    static List<int> WorldTerms => ViewHelper.FindPublicById(ChatRules.WorldSetting)?.type1List ?? [];

    /// <summary>The channel to which the player's next line goes.</summary>
    public EChatChanel SendType { get; set; }
    public uint SendDelay => ChatRules.Delay((ChatChannel)SendType, Me!.getLevel());
    public uint LastSendTime { get => _lastSendTime.GetValueOrDefault(SendType); set => _lastSendTime[SendType] = value; }

    public void SelectChannel(EChatChanel channel) => SendType = channel;

    /// <summary>Sends a line. The result is false if it was not sent: the player is told why, unless the line was a command or contains a refused
    /// symbol.</summary>
    /// <param name="symbol">True to refuse the line if it contains a special symbol.</param>
    /// <param name="typed">True if the player has typed the text. It then returns to the input if the server refuses the line.</param>
    public bool SendMsg(string? msg, bool symbol = false, bool typed = false)
    {
        if (string.IsNullOrEmpty(msg)) return Refuse("请输入内容");
        if (msg.Length > ChatRules.LongestLine && !msg.StartsWith("[url", StringComparison.Ordinal)) return Refuse("输入内容不能超过100个字符");
        if (PreprocessMsg(msg) || (symbol && specialSymbol(msg))) return false;
        if (SendType == eChatChannel_World)
        {
            if (!CheckLevel(MIN_WORLDSEND_LEVEL)) return false;
            if ((CharacterPlayer.character_asset?.gold ?? 0) < CONSUMPTION_QUANTITY) return Refuse("金币不足");
        }
        if ((SendType == eChatChannel_Map && !CheckLevel(MIN_MAPSEND_LEVEL)) || !CheckTime(0)) return false;
        if (SendType is eChatChannel_Person or eChatChannel_Lound or eChatChannel_WorldYY or eChatChannel_Guild
            && !CheckLevel(MIN_MAPSEND_LEVEL)) return false;

        var request = new GCAskChat(SendType, msg);
        if (SendType == eChatChannel_Lound) request.SetWhisperName("@laba");
        Send(request, typed ? msg : null);
        AudioManager.Instance.PlayUIAudio("Sound/ui/liaotianfasong");
        Gate.Send(MsgConstant.MSG_TALK_CLEAR_INPUT, msg);
        return true;
    }

    /// <summary>Sends a line to a channel without changing the channel to which the player is writing.</summary>
    public bool CallOut(EChatChanel channel, string msg)
    {
        var chosen = SendType;
        SendType = channel;
        bool sent = SendMsg(msg);
        SendType = chosen;
        return sent;
    }

    /// <summary>Sends a line. A whisper goes to the player's current partner.</summary>
    /// <param name="typed">The text that comes back into its input if the server refuses the line.</param>
    public void Send(GCAskChat line, string? typed = null)
    {
        if (line.Channel == eChatChannel_Person) line.SetWhisperName(WhisperName);
        ExpectAnswer(line.Channel, typed);
        line.Send();
    }

    /// <summary>Notes a request that the server answers in the same way as a line of the chat.</summary>
    public void ExpectAnswer(EChatChanel channel, string? typed = null) =>
        unanswered.Add((channel, WhisperName, typed, TalkSendManager.ServedDraft));

    /// <summary>Handles the server's answer to the oldest line that still waits for one.</summary>
    public void NoteAnswer(bool wasHeard)
    {
        if (!wasHeard) TakeBack();
        else if (unanswered.Count > 0) unanswered.RemoveAt(0);
    }

    /// <summary>Handles the refusal of the oldest line. Its channel can be used again at once. A typed text returns to the input in which it was
    /// written, or to its draft if the player is writing elsewhere by now.</summary>
    void TakeBack()
    {
        if (unanswered.Count == 0) return;
        var (channel, _, msg, place) = unanswered[0];
        unanswered.RemoveAt(0);
        _lastSendTime.Remove(channel);
        if (msg is null) return;
        if (place == TalkSendManager.ServedDraft) TalkSendManager.Insert(msg);
        else Drafts.Instance[place] = $"{Drafts.Instance[place]} {msg}".TrimStart();
    }

    /// <summary>Called after the connection was lost: takes back all lines that the server has not answered.</summary>
    public void TakeAllBack()
    {
        while (unanswered.Count > 0) TakeBack();
    }

    /// <summary>Whether the delay of the channel is over. If it is, the next delay begins.</summary>
    /// <param name="sendDelay">The delay in seconds; 0 for that of the channel.</param>
    public bool CheckTime(uint sendDelay)
    {
        if (!MaySend(sendDelay)) return false;
        NoteSending();
        return true;
    }

    /// <summary>Whether the delay of the channel is over. The next delay does not begin yet, as a voice recording may still be cancelled.</summary>
    public bool MaySend(uint sendDelay) => CheckDelay(LastSendTime, sendDelay == 0 ? SendDelay : sendDelay) is not null;
    public void NoteSending() => LastSendTime = Global.ToUnixTimeStamp(Time.Utc);

    /// <summary>The current time if the delay in seconds has passed since the last line; else null, and the player is told to wait.</summary>
    public static uint? CheckDelay(uint last, uint delay)
    {
        uint now = Global.ToUnixTimeStamp(Time.Utc);
        if (unchecked(now - last) >= delay) return now;
        ViewHelper.DisplayMessageLanguage("chat_time_out_error", delay);
        return null;
    }

    /// <summary>Whether the player has reached the level. If he has not, he is told so.</summary>
    public static bool CheckLevel(int level) =>
        Me!.getLevel() >= level || Refuse(ViewHelper.FormatLanguage("msg_function_need_level_open", level));

    /// <summary>Runs the line if it is a command. The result is false if it is not.</summary>
    public bool PreprocessMsg(string msg)
    {
        try
        {
            return ClientGMCommands.Check(msg);
        }
        catch (Exception e)
        {
            Log.Warn(e.Message);
            return false;
        }
    }

    public bool specialSymbol(string msg) => SPECIAL_SYMBOL.IsMatch(msg);

    public void SetWhisperName(string? name)
    {
        if (string.IsNullOrEmpty(name)) ViewHelper.DisplayMessageLanguage("talk_msg_inputName");
        else if (name != OwnName) new GCAskSelectPlayer(tempWhisperName = name).Send();
    }

    public void AddTeam(string name)
    {
        if (TeamManager.Instance.CheckCanBuildOrJoinTeam(true) && name != OwnName) new GCTeamInviteReq(0, name).Send();
    }

    static bool Refuse(string why)
    {
        ViewHelper.DisplayMessage(why);
        return false;
    }
}
