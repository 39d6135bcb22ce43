/*
 * Counts the remaining seconds down locally from one reading of the server time, until the text
 * can no longer change.
 */
namespace Qinglan;

// How long an item will last.
partial class CommonTipsView
{
    const uint Minute = 60, Hour = 3600;

    /// <summary>Seconds for which the item will last.</summary>
    public uint _remainTime;

    void ShowRemaining(uint endTime)
    {
        Cancel(ShowTime);
        uint now = Global.getServetTime();
        _remainTime = endTime > now ? endTime - now : 0;
        // Started before the first ShowTime, which cancels it again if no more than a minute is
        // left.
        Every(1, 1, ShowTime);
        ShowTime();
    }

    public void ShowTime()
    {
        _time.Text = showTimeLabel((int)_remainTime);
        if (_remainTime > Minute) _remainTime--;
        else Cancel(ShowTime);
    }

    /// <summary>
    /// For example, 3725 seconds give 1 hour and 2 minutes.
    /// </summary>
    public string showTimeLabel(int time) =>
        time <= Minute ? LanguageManager.GetText("msg_one_minute")
        : time >= Hour ? ViewHelper.FormatLanguage("msg_time_hour_minute", time / Hour, time % Hour / Minute)
        : ViewHelper.FormatLanguage("msg_time_minute", time / Minute);
}
