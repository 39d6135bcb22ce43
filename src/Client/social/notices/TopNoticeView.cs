namespace Qinglan;

/// <summary>The strip that shows the notices of the top queue one after the other, without scrolling.</summary>
sealed class TopNoticeView : HelperView
{
    /// <summary>Seconds for which each repetition of a notice is shown.</summary>
    const float goalTime = 3;

    [Child("topNotice/panel/info")] Label _info = null!;
    /// <summary>The notice that is shown; null between two notices.</summary>
    NoticeMsgVo? msgVo;
    float curTime;

    static List<NoticeMsgVo> Queue => CommonNoticeManager.Instance.TopMsgList;

    public override void Update()
    {
        if (msgVo is null && Queue is [var first, ..]) ShowTopInfo(first);
        if (msgVo is null)
        {
            if (Queue.Count == 0) HideTopUI();
            return;
        }
        curTime += Time.Delta;
        if (curTime < goalTime) return;
        curTime = 0;
        msgVo.Num--;
        ShowTopInfo(msgVo);
    }

    public void HideTopUI() => UIManager.Instance.closeWindow(CommonNoticeManager.TopWindow);

    void ShowTopInfo(NoticeMsgVo notice)
    {
        msgVo = notice.Num > 0 ? notice : null;
        if (msgVo is null)
        {
            Queue.Remove(notice);
            return;
        }
        _info.Text = notice.Message;
        _info.Node.Get<LableToFace>().TextToFace();
    }
}
