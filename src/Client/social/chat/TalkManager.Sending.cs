using static Qinglan.EChatChanel;

namespace Qinglan;

// What the player may say, and how often.
partial class TalkManager
{
    readonly Dictionary<EChatChanel, uint> _lastSendTime = [];
    /// <summary>The player's lines that are under way, the oldest first: the server answers each in its turn. By then he may have turned to
    /// another partner. The text only if it was typed, with the place of its draft.</summary>
    readonly List<(EChatChanel Channel, string Partner, string? Text, string Place)> unanswered = [];

    public static int MIN_WORLDSEND_LEVEL => WorldTerms.ElementAtOrDefault(0);
    /// <summary>The gold that a line to the world costs.</summary>
    public static int CONSUMPTION_QUANTITY => WorldTerms.ElementAtOrDefault(1);
    public static int MIN_MAPSEND_LEVEL => ViewHelper.FindPublicById(ChatRules.LevelSetting)?.type2Data ?? 0;

    static List<int> WorldTerms => ViewHelper.FindPublicById(ChatRules.WorldSetting)?.type1List ?? [];

    /// <summary>The channel of the next line.</summary>
    public EChatChanel SendType { get; set; }
    public uint SendDelay => ChatRules.Delay((ChatChannel)SendType, Me!.getLevel());
    public uint LastSendTime { get => _lastSendTime.GetValueOrDefault(SendType); set => _lastSendTime[SendType] = value; }

    public void SelectChannel(EChatChanel channel) => SendType = channel;

    /// <summary>True if the line went out; else the player has been told why, unless it was a command.</summary>
    /// <param name="symbol">A line with a special symbol is dropped.</param>
    /// <param name="typed">It stood in an input, and comes back there if the server refuses it.</param>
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

    /// <summary>Calls out for the player, who may be writing: his own line still goes where it would have gone.</summary>
    public bool CallOut(EChatChanel channel, string msg)
    {
        var chosen = SendType;
        SendType = channel;
        bool sent = SendMsg(msg);
        SendType = chosen;
        return sent;
    }

    /// <summary>A whisper goes to the present partner.</summary>
    /// <param name="typed">The text that comes back into its input if the server refuses the line.</param>
    public void Send(GCAskChat line, string? typed = null)
    {
        if (line.Channel == eChatChannel_Person) line.SetWhisperName(WhisperName);
        ExpectAnswer(line.Channel, typed);
        line.Send();
    }

    /// <summary>For each request that the server answers as it answers a line.</summary>
    public void ExpectAnswer(EChatChanel channel, string? typed = null) =>
        unanswered.Add((channel, WhisperName, typed, TalkSendManager.ServedDraft));

    /// <summary>The oldest line has been answered.</summary>
    public void NoteAnswer(bool wasHeard)
    {
        if (!wasHeard) TakeBack();
        else if (unanswered.Count > 0) unanswered.RemoveAt(0);
    }

    /// <summary>Nobody has heard the oldest of these lines, which needs no pause then. What was typed comes back to where it was typed, though
    /// the player may be writing to somebody else by now.</summary>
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

    /// <summary>The link on which they were sent is lost.</summary>
    public void TakeAllBack()
    {
        while (unanswered.Count > 0) TakeBack();
    }

    /// <summary>Whether the channel may be used again. If so, its delay begins anew.</summary>
    /// <param name="sendDelay">Seconds; 0 for the channel's own.</param>
    public bool CheckTime(uint sendDelay)
    {
        if (!MaySend(sendDelay)) return false;
        NoteSending();
        return true;
    }

    /// <summary>Whether the delay is over. A new one does not begin, as a recording may still be cancelled.</summary>
    public bool MaySend(uint sendDelay) => CheckDelay(LastSendTime, sendDelay == 0 ? SendDelay : sendDelay) is not null;
    public void NoteSending() => LastSendTime = Global.ToUnixTimeStamp(Time.Utc);

    /// <summary>The time, if so many seconds have passed since the last one; else the player is told.</summary>
    public static uint? CheckDelay(uint last, uint delay)
    {
        uint now = Global.ToUnixTimeStamp(Time.Utc);
        if (unchecked(now - last) >= delay) return now;
        ViewHelper.DisplayMessageLanguage("chat_time_out_error", delay);
        return null;
    }

    /// <summary>Tells the player if he is below it.</summary>
    public static bool CheckLevel(int level) =>
        Me!.getLevel() >= level || Refuse(ViewHelper.FormatLanguage("msg_function_need_level_open", level));

    /// <summary>True if the line was a command, and has been carried out.</summary>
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
