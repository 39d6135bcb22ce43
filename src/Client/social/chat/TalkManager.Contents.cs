/*
 * Stores chat lines in a list per channel and in Contents, which share the same TalkVo objects.
 * AddContent and its shorter forms build a line and pass it to AddLine, which drops the lines of
 * ignored speakers and leaves the rest to Store. Store fills in the receiver, files the line under
 * its channel and then in Contents, unless ShowWhisper holds it back. The messages that announce
 * the line go out last, so that listeners find it already stored.
 */
using static Qinglan.EChatChanel;
using static Qinglan.MsgConstant;

namespace Qinglan;

// The lines of the chat, the newest last. There is a list for each channel, and one for all lines.
partial class TalkManager
{
    const int ShortestShown = 4;

    /// <summary>The lines of each channel, by the number of the channel.</summary>
    readonly List<TalkVo>[] channels = [.. Enum.GetValues<EChatChanel>().Select(_ => new List<TalkVo>())];

    /// <summary>The most lines that a channel keeps, less one.</summary>
    public int MAXTALK { get; set; } = ViewHelper.FindPublicById(LinesSetting)?.type2Data is > 0 and int lines ? lines : 999;

    public List<TalkVo> Contents { get; set; } = [];
    /// <summary>
    /// The index of each property is the number of its channel in EChatChanel: eChatChannel_World
    /// is 1 and fills ShiJieContents. A value inserted in the middle of the enum would shift the
    /// lists under these names.
    /// </summary>
    public List<TalkVo> ZongHeContents { get => channels[0]; set => channels[0] = value; }
    public List<TalkVo> ShiJieContents { get => channels[1]; set => channels[1] = value; }
    public List<TalkVo> YaoYanContents { get => channels[2]; set => channels[2] = value; }
    public List<TalkVo> DiTuContents { get => channels[3]; set => channels[3] = value; }
    public List<TalkVo> BangPaiContents { get => channels[4]; set => channels[4] = value; }
    public List<TalkVo> DuiWuContents { get => channels[5]; set => channels[5] = value; }
    public List<TalkVo> ZhenYingContents { get => channels[6]; set => channels[6] = value; }
    public List<TalkVo> ZuDuiContents { get => channels[7]; set => channels[7] = value; }
    public List<TalkVo> XiTongContents { get => channels[8]; set => channels[8] = value; }
    public List<TalkVo> LaBaContents { get => channels[9]; set => channels[9] = value; }
    public List<TalkVo> WhisperContents { get => channels[10]; set => channels[10] = value; }
    public List<TalkVo> GongGaoContents { get => channels[11]; set => channels[11] = value; }
    public List<TalkVo> GongGaoAndXiTongContents { get => channels[12]; set => channels[12] = value; }
    public List<TalkVo> FuJinContents { get => channels[13]; set => channels[13] = value; }
    public List<TalkVo> TopShowContents { get => channels[14]; set => channels[14] = value; }
    public List<TalkVo> ChatWithContents { get => channels[15]; set => channels[15] = value; }
    public List<TalkVo> EffectContents { get => channels[16]; set => channels[16] = value; }
    public List<TalkVo> TopContents { get => channels[17]; set => channels[17] = value; }

    /// <summary>Whether the line reports something that the player has gained. There are so many of these that the chat strip of the main window
    /// leaves them out.</summary>
    public static bool IsGain(string content) => content.Length >= ShortestShown && (content.StartsWith("获得了", StringComparison.Ordinal)
        || content.StartsWith("您获得了", StringComparison.Ordinal) || content.Contains(LanguageManager.GetText("fenshen_get_exp")));

    /// <summary>
    /// Empties the lists in place and does not assign new ones, because TalkFightView keeps a
    /// reference to Contents and would go on reading the old list.
    /// </summary>
    public void clearTalkData()
    {
        Contents.Clear();
        foreach (var lines in channels) lines.Clear();
        TalkSendManager.Instance.HistoryList.Clear();
        unanswered.Clear();
        _lastSendTime.Clear();
        SelectTable = Table.None;
        SpreadsRumours = false;
    }

    public void RefreshContentsData(List<TalkVo> lines) => Contents.AddRange(lines);

    /// <summary>Adds a line that comes from the game itself, not from a player.</summary>
    public void AddSystemLine(string text, EChatChanel channel = eChatChannel_System) => AddContentInLua(0, channel, text);

    public void AddContentInLua(int id, EChatChanel type, string content) =>
        AddContent(id, type, Global.GetCurrentTime(), null, 0, CHARACTER_CAREER.CC_NONE, eUseSex.None, 0, GuildOffice.Masses, content, null);

    public void AddContent(int id, EChatChanel type, string _timeStamp, string? sender, int senderlevel, CHARACTER_CAREER sendercareer,
        eUseSex sex, int marrystate, GuildOffice office, string content, List<LinkVo>? list,
        uint talkId = 0, uint titleKuangId = 0, uint titleId = 0) => AddLine(new()
        {
            Id = id, Type = type, timeStamp = _timeStamp, Sender = sender, SenderLevel = senderlevel, SenderCareer = sendercareer, Sex = sex,
            MarryState = marrystate, OfficeType = office, Content = content, LinkList = list,
            curUsedTalkID = talkId, curUsedTitleKuangID = titleKuangId, curUsedTitleID = titleId,
        });

    /// <summary>
    /// An exception is logged and goes no further, so the caller carries on after a line that
    /// fails. What Store did before the failure remains.
    /// </summary>
    public void AddLine(TalkVo line)
    {
        try
        {
            if (!Friends.MyBlackList.Exists(ignored => ignored.Name == line.Sender)) Store(line);
        }
        catch (Exception e)
        {
            Log.Error($"(TalkManager,AddContent:){e}");
        }
    }

    void Store(TalkVo line)
    {
        bool whispered = line.Type == eChatChannel_Person;
        if (line.Sender != OwnName) (line.Receiver, line.ReciverCareer) = (OwnName, Me?.getCareer() ?? CHARACTER_CAREER.CC_NONE);
        else if (whispered) line.Receiver = unanswered is [(eChatChannel_Person, var partner, _, _), ..] ? partner : WhisperName;
        if (whispered) NoteContact(line);
        // The channel number from the server is cast without a check. One beyond the enum, such as
        // 18, finds no list here, and the line goes into Contents alone.
        if (channels.ElementAtOrDefault((int)line.Type) is { } channel) AddToChannel(channel, line);
        bool merged = !whispered || ShowWhisper(line);
        if (Friends._currentPageRecent) RedrawRecentContacts();
        if (!merged) return;

        // As the lists share their objects, this also reaches the speaker's lines in channels that
        // AddToChannel leaves out, such as the guild's. The pass there is still needed for
        // whispers that never get into Contents.
        SetTalkIdAndTitleIdAndTitleKuangId(Contents, line);
        Contents.Add(line);
        Gate.Send(MSG_TALK_UPDATE_TEXT, line);
        // IsGain is false for texts below the least length, so the length is tested here as well:
        // a line of two characters sends MSG_TALK_UPDATE_TEXT but not this message.
        if (line.Content.Length >= ShortestShown && !IsGain(line.Content)) Gate.Send(MSG_MAIN_UPDATA_TALK);
        Gate.Send(MSG_FRIENDPAGE_NOTIFY);
        Gate.Send(MSG_FRIEND_NOTIFY);
    }

    void AddToChannel(List<TalkVo> channel, TalkVo line)
    {
        // With MAXTALK at 999, the 1000th line is still added freely, as the count is 999 then.
        // From the next one on, the oldest line goes first, and the list stays at 1000.
        if (channel.Count > MAXTALK)
        {
            // Must come before RemoveAt, after which index 0 is a different line. It also keeps
            // Contents from growing without end.
            Contents.Remove(channel[0]);
            channel.RemoveAt(0);
        }
        if (line.Type is eChatChannel_World or eChatChannel_WorldYY or eChatChannel_Map or eChatChannel_Team or eChatChannel_Camp
            or eChatChannel_Group or eChatChannel_Lound or eChatChannel_Person or eChatChannel_Nonce)
            SetTalkIdAndTitleIdAndTitleKuangId(channel, line);
        channel.Add(line);
    }

    /// <summary>Gives a speaker's earlier lines the decorations that he wears in his latest one.</summary>
    static void SetTalkIdAndTitleIdAndTitleKuangId(List<TalkVo> lines, TalkVo line)
    {
        // Lines from the game have no sender and may share the id 0, so they must not be matched
        // by id.
        if (string.IsNullOrEmpty(line.Sender) || string.IsNullOrEmpty(line.Receiver)) return;
        foreach (var earlier in lines)
        {
            if (earlier.Id != line.Id) continue;
            earlier.curUsedTalkID = line.curUsedTalkID;
            earlier.curUsedTitleKuangID = line.curUsedTitleKuangID;
            earlier.curUsedTitleID = line.curUsedTitleID;
        }
    }
}
