namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>The player has received the award of a chapter. The server has sent the changed pass record before, so the window can show
    /// it.</summary>
    [ResultOf(eC2GType.C2G_AskChapterAward)]
    public static bool ChapterAwardTaken(int code)
    {
        if (code != Success) return false;
        ChapterAwardManager.Instance.CloseChapterAwardUI();
        RaidManager.UpdateChapterAward(RaidManager.Instance.showHard);
        return true;
    }
}
