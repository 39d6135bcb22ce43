namespace Qinglan;

/// <summary>Shows the notices of the top queue in place, one after the other.</summary>
sealed class TopNoticeView : HelperView
{
    /// <summary>Seconds for each of a notice's repetitions.</summary>
    const float goalTime = 3;

    [Child("topNotice/panel/info")] Label _info = null!;
    /// <summary>Null between two notices.</summary>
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
