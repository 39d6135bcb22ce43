/*
 * Runs a dial of three cells whose light goes round for show, while the prize comes from the
 * server. SendAskAward checks the time, the turn and the balance and starts the light; Update
 * moves it, and StopLuckDial then sends the request. CheckButtonState brings the dial back to
 * rest, and UpdateLuckyDialInfo fills in the texts and disables the button when no turn is left.
 * bStart marks a running turn and keeps CheckButtonState from resetting the dial during it.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The lucky dial for newcomers, beside the lucky wheel in the welfare hub. In a role's first days the player can turn it a few times, each
/// time at another price.</summary>
sealed class LuckyDialView : UIBase
{
    const int DIAL_SPRITE_NUM = 3, END_NUM = 45, Minute = 60, Hour = 3600, Day = 24 * Hour;
    const float PriceX = 70, SecondsToNextTurn = 2;

    /// <summary>
    /// Seconds for each lap of three cells: 15 laps, which make the 45 steps of END_NUM. A lap's
    /// time is divided by three, so a step takes a third of a second in the first lap and a
    /// thirtieth in the fast ones. Change both together, or Update reads past the end.
    /// </summary>
    static readonly float[] timeList = [1, 0.5f, 0.25f, .. Enumerable.Repeat(0.1f, 9), 0.25f, 0.5f, 1];

    [Child("bottom/need")] Image start = null!;
    [Child("bottom/need/Label")] Label price = null!;
    bool bStart;
    int nIndex;
    float fTime;

    static SignInManager Welfare => SignInManager.Instance;
    static long SecondsLeft => (long)Welfare.LuckyDialEndTime - Global.getServetTime();
    /// <summary>The next turn with its price; null when the player has used all turns.</summary>
    static luckyDialVo? Turn => Welfare.GetLuckyDialDataByKey(Welfare.GetLuckyDialCurTime() + 1);

    public override void Wake() => RegistUIButton(start.Node, _ => SendAskAward());

    public override void OnEnable()
    {
        WhileShown(() => Dispatcher.updateMask += CheckNotify, () => Dispatcher.updateMask -= CheckNotify);
        FollowWealth(() => F<Label>("bottom/have/Label").Text = $"{Cost.BalanceOf(eGoldType.zuanshi)}");
        CheckButtonState();
        // The countdown shows no seconds, so one check a minute is enough.
        if (SecondsLeft > 0) Every(Minute, Minute, CheckTime);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Cancel(CheckTime);
        // A turn cut short by closing is dropped before its request is sent. If the flag stayed
        // set, CheckButtonState would return early at the next opening.
        bStart = false;
    }

    public void UpdateLuckyDialInfo()
    {
        F<Label>("bottom/sheng/Label").Text = $"{Welfare.GetLuckyDialRmNum()}";
        F<Label>("left/Label").Text = TimeText(SecondsLeft);
        F<Label>("left").Enabled = SecondsLeft > 0;
        var turn = SecondsLeft > 0 ? Turn : null;
        // A turn that costs 0 is free: the title and the sprite beside the price are hidden, and
        // the label moves to X 0.
        bool paid = turn is { consume: > 0 };
        F("bottom/need/title").Active = F("bottom/need/Sprite").Active = paid;
        price.Node.LocalPosition = price.Node.LocalPosition with { X = paid ? PriceX : 0 };
        price.Text = turn is null ? LanguageManager.GetText(SecondsLeft > 0 ? "eLucky_dial_remain_time_is_null" : "eLucky_dial_is_end")
            : paid ? $"{turn.consume}" : "本次免费";
        // This method only disables the button. Enabling is left to CheckButtonState, which does
        // it first and then calls this method, so that a missing turn has the last word.
        if (turn is null) EnableStart(false);
        // With no turn left, the awards of the last row stay on show; with no rows at all, the
        // labels are left as they are.
        int[] awards = (turn ?? Welfare.LuckDialHash.Values.LastOrDefault())?.awards ?? [];
        foreach (var (cell, award) in awards.Index()) F<Label>($"bg/award{cell}/Label").Text = $"{award}";
    }

    /// <summary>
    /// The cases are tried from the top, so the day case must stand before the hour case. For
    /// example, 93,784 seconds give 1 day, 2 hours and 3 minutes, and the 4 seconds left are
    /// dropped.
    /// </summary>
    static string TimeText(long seconds) => seconds switch
    {
        <= 0 => LanguageManager.GetText("eLucky_dial_is_end"),
        <= Minute => LanguageManager.GetText("msg_one_minute"),
        >= Day => ViewHelper.FormatLanguage("msg_time_day_hour_minute", seconds / Day, seconds % Day / Hour, seconds % Hour / Minute),
        >= Hour => ViewHelper.FormatLanguage("msg_time_hour_minute", seconds / Hour, seconds % Hour / Minute),
        _ => ViewHelper.FormatLanguage("msg_time_minute", seconds / Minute),
    };

    public void SendAskAward()
    {
        if (SecondsLeft <= 0) ViewHelper.DisplayMessageLanguage("msg_active_is_end");
        else if (Turn is not { } turn) return;
        else if (Cost.BalanceOf(eGoldType.zuanshi) < turn.consume) ViewHelper.DisplayMessageLanguage("msg_diamond_not_enough");
        else
        {
            (nIndex, bStart) = (1, true);
            // Cell 0 is lit at once, which is why nIndex starts at 1: the first step in Update
            // lights cell 1.
            Light(0);
            EnableStart(false);
        }
    }

    public override void Update()
    {
        if (!bStart) return;
        fTime += Time.Delta;
        if (fTime < timeList[nIndex / DIAL_SPRITE_NUM] / DIAL_SPRITE_NUM) return;
        fTime = 0;
        // The old index picks the cell, so the last step, from 44 to 45, leaves cell 2 lit until
        // CheckButtonState clears it.
        Light(nIndex++ % DIAL_SPRITE_NUM);
        if (nIndex >= END_NUM) StopLuckDial();
    }

    /// <summary>Ends the turn and asks the server for the prize. The button is enabled after a moment in any case, as nothing else enables it after a
    /// refused turn.</summary>
    public void StopLuckDial()
    {
        bStart = false;
        LuaAction.sendAction(LuaAction.ACTION_GET_LUCKY_DIAL_AWARD, 0, 0);
        After(SecondsToNextTurn, CheckButtonState);
    }

    void CheckNotify()
    {
        After(SecondsToNextTurn, CheckButtonState);
        Gate.Send(MSG_SIGNIN_REFRESH_NOTIFY, EAwardType.eLuckyDial);
    }

    void CheckButtonState()
    {
        if (bStart) return;
        EnableStart(true);
        // No cell has the number -1, so all lights go out.
        Light(-1);
        UpdateLuckyDialInfo();
    }

    void CheckTime()
    {
        UpdateLuckyDialInfo();
        if (SecondsLeft > 0) return;
        // Once the time is up, the timer ends itself, and the notices are refreshed to match.
        Cancel(CheckTime);
        EnableStart(false);
        Gate.Send(MSG_SIGNIN_REFRESH_NOTIFY, EAwardType.eLuckyDial);
        Welfare.RefreshActiveNotify();
    }

    void Light(int lit)
    {
        for (int cell = 0; cell < DIAL_SPRITE_NUM; cell++) F($"bg/{cell}").Active = cell == lit;
    }

    void EnableStart(bool enabled) => (start.Node.Get<HitBox>().Enabled, start.Sprite) = (enabled, enabled ? "common_button9" : "common_button14");
}
