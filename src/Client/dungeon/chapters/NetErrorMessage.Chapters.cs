namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>The new pass record has come before.</summary>
    [ResultOf(eC2GType.C2G_AskChapterAward)]
    public static bool ChapterAwardTaken(int code)
    {
        if (code != Success) return false;
        ChapterAwardManager.Instance.CloseChapterAwardUI();
        RaidManager.UpdateChapterAward(RaidManager.Instance.showHard);
        return true;
    }
}
