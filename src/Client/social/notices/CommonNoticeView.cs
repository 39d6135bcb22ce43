/*
 * Scrolls one notice at a time from the queue that _isLoudNotice selects. Update takes the first
 * notice when none is showing. Scroll moves it across, lowers Num when the tween ends and calls
 * itself again until Num reaches 0; then Drop removes it and a later Update takes its successor.
 * Once the queue is empty and nothing is showing, Update closes the window. The queues and the
 * showing flags live in CommonNoticeManager, so they outlast the view.
 */
namespace Qinglan;

/// <summary>The strip that scrolls notices from right to left. It shows either the common notices or those of the loudspeaker.</summary>
sealed class CommonNoticeView : HelperView
{
    const float m_tweenFrom = 330, m_tweenPositionSpeed = 210;
    const string SystemSender = "1";

    /// <summary>
    /// Picks the queue, the showing flag and the window to close. ShowLoudInfo sets it while
    /// opening the loud strip; left false, the view works on the common queue.
    /// </summary>
    public bool _isLoudNotice;

    [Child("panel/info")] Label _info = null!;
    NoticeMsgVo? msgVo;

    static CommonNoticeManager Notices => CommonNoticeManager.Instance;

    List<NoticeMsgVo> Queue => _isLoudNotice ? Notices.LoudMsgList : Notices.CommonMsgList;

    bool IsShowing
    {
        get => _isLoudNotice ? Notices.IsShowLoudNotice : Notices.IsShowCommonNotice;
        set
        {
            if (_isLoudNotice) Notices.IsShowLoudNotice = value;
            else Notices.IsShowCommonNotice = value;
        }
    }

    /// <summary>The approximate width of a text, including its markup.</summary>
    public static int Fenli(string text) => text.Sum(sign => sign switch
    {
        _ when char.IsUpper(sign) => 21,
        >= '\u4E01' and <= '\u9FA4' => 30,
        _ when char.IsLetter(sign) => 15,
        _ when char.IsDigit(sign) => 14,
        _ => 26,
    });

    public static string TextOf(NoticeMsgVo notice, bool loud)
    {
        if (notice.From == SystemSender) return LanguageManager.GetText("msg_common_notice_from") + notice.Message;
        if (!loud) return notice.Message;
        // A loud notice from A with the text hi becomes a blue A followed by :hi; without a sender
        // the colon is left out.
        return ColorConst.Format(ColorConst.Color_Blue, notice.From) + (notice.From == "" ? "" : ":") + notice.Message.Replace("申请加入", "");
    }

    public override ViewMediator Register() => new CommonNoticeMediator(this);

    public override void Wake() => F<Panel>("panel").Clips = true;

    public override void Update()
    {
        // The game's notices are hidden while a window is open, as they would cover its upper lines. They can also be read in the chat.
        if (!_isLoudNotice) Node.Get<Panel>().Alpha = UIManager.Instance.WorldInSight ? 1 : 0;
        if (!IsShowing && Queue is [var first, ..]) Scroll(first);
        if (IsShowing || Queue.Count > 0) return;
        if (_isLoudNotice) HideLoudUI();
        else HideCommonUI();
    }

    /// <summary>If the strip closes while it shows a notice, this notice is not shown again.</summary>
    public override void OnDisable()
    {
        // The showing flag is kept in the manager, so without this it would stay true and a
        // reopened strip would start no notice.
        if (IsShowing && msgVo is not null) Drop(msgVo);
        base.OnDisable();
    }

    public void StopTween() => Tween.On(_info.Node, TweenKind.Move)?.Enabled = false;
    public void ResumeTween() => Tween.On(_info.Node, TweenKind.Move)?.Enabled = true;
    public void HideCommonUI() => Notices.HideCommonUI();
    public void HideLoudUI() => Notices.HideLoudUI();
    public void ShowUI() => _info.Active = true;

    void Scroll(NoticeMsgVo notice)
    {
        msgVo = notice;
        // A notice with Num 2 scrolls twice, and the third call ends here.
        if (notice.Num <= 0)
        {
            Drop(notice);
            return;
        }
        ShowUI();
        _info.Text = TextOf(notice, _isLoudNotice);
        int total = Fenli(_info.Text);
        var faces = _info.Node.Get<LableToFace>();
        if (notice.From == SystemSender) faces.DeleteFace();
        else faces.TextToFace();
        // The text travels its own width plus both margins: for a width of 300 that is 300 + 660 =
        // 960, which takes about 4.6 seconds at 210 per second.
        float seconds = (total + 2 * m_tweenFrom) / m_tweenPositionSpeed;
        Tween.Move(_info.Node, seconds, new(m_tweenFrom, 0, 0), new(-m_tweenFrom - total, 0, 0)).Finished = () =>
        {
            notice.Num--;
            Scroll(notice);
        };
        IsShowing = true;
    }

    void Drop(NoticeMsgVo notice)
    {
        Queue.Remove(notice);
        IsShowing = false;
    }
}

sealed class CommonNoticeMediator(CommonNoticeView view) : ViewMediator<CommonNoticeView>(view, MediatorName.COMMON_NOTICE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_COMMON_NOTICE_STOPTWEEN] = _ => View.StopTween(),
        [MsgConstant.MSG_COMMON_NOTICE_RESUMETWEEN] = _ => View.ResumeTween(),
        [MsgConstant.MSG_COMMON_NOTICE_HIDEUI] = _ => View.HideCommonUI(),
    };
}
