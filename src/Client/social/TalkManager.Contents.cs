/*
 * Keeps at most 200 lines when they come through AddLine, which also notifies the main window of
 * each.
 */
namespace Qinglan;

// What was said, the newest line last; the main window shows its end.
partial class TalkManager
{
    const int MostLines = 200;

    public List<TalkVo> Contents { get; } = [];

    /// <summary>
    /// Sends no notification, unlike AddLine.
    /// </summary>
    public void clearTalkData() => Contents.Clear();

    public void AddLine(TalkVo line)
    {
        // The 201st line pushes out the oldest, at index 0.
        if (Contents.Count == MostLines) Contents.RemoveAt(0);
        Contents.Add(line);
        Gate.instance.sendNotification(MsgConstant.MSG_MAIN_UPDATA_TALK);
    }
}

partial class TalkVo
{
    public int Id, SenderLevel;
    public string Sender = "", Content = "", timeStamp = "";
    public CHARACTER_CAREER SenderCareer;
    public eUseSex Sex = eUseSex.None;
    public uint curUsedTalkID, curUsedTitleKuangID, curUsedTitleID;
}
