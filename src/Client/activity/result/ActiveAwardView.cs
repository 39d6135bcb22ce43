/*
 * Plays the end of the battle as a timed sequence. ActiveAwardManager.openWindow sends the result,
 * the mediator passes it to showResult, and delayed calls then start the effect and, later, the
 * panel with its count-down. At 0 the count-down sends MSG_ACTIVE_AWARD_CLOSE, on which Leave
 * closes the window and requests the return to the city.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The result of the battle for the tree of life: victory or defeat, the awards, and a count-down after which the player returns to the
/// city.</summary>
sealed class ActiveAwardView : UIBase
{
    const int MAX_ACTIVE_AWARD = 4, Countdown = 10;
    const float EffectAfter = 1, AwardsAfter = 3, EffectSeconds = 13;

    [Child("awardInfo")] Node panel = null!;
    [Child("awardInfo/WaitTime/time")] Label time = null!;
    [Child("awardInfo/award")] AwardRow awards = null!;

    bool won;
    int secondsLeft;

    public override ViewMediator Register() => new ActiveAwardMediaotr(this);

    public void showResult(bool success)
    {
        Gate.Send(MSG_FIGHT_STOP_TIME);
        // Kept in a field because ShowEffect and DisplayUI read it only after their delays.
        won = success;
        After(EffectAfter, ShowEffect);
        After(AwardsAfter, DisplayUI);
    }

    void ShowEffect() => CameraManager.Instance.ShowEffect("Effect/Effect_Prefab/UI/UI_guanka_" + (won ? "shengli" : "shibai"), EffectSeconds);

    void DisplayUI()
    {
        var activity = ActivitysManager.Table.getActivitysData(ActiveAwardManager.protectLifeTreeId);
        panel.Active = true;
        awards.Show((won ? activity.AwardVictory : activity.AwardFailed).Take(MAX_ACTIVE_AWARD));
        (secondsLeft, time.Text) = (Countdown, $"{Countdown}");
        // Drops a count-down left from an earlier result; two at once would both lower
        // secondsLeft.
        Cancel(CountDown);
        Every(1, 1, CountDown);
    }

    void CountDown()
    {
        // Lowered before it is shown: after the initial 10 the first call shows 9, and the tenth
        // shows 0 and closes.
        time.Text = $"{--secondsLeft}";
        if (secondsLeft == 0) Gate.Send(MSG_ACTIVE_AWARD_CLOSE);
    }
}

sealed class ActiveAwardMediaotr(ActiveAwardView view) : ViewMediator<ActiveAwardView>(view, MediatorName.ACTIVE_AWARD_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_ACTIVE_AWARD_SHOW_AWARD_PANEL] = With<bool>(View.showResult),
        [MSG_ACTIVE_AWARD_CLOSE] = _ => Leave(),
    };

    static void Leave()
    {
        UIManager.Instance.closeWindow(ActiveAwardManager.Window);
        MessageManager.Instance.sendMessageReturnCity(true);
        UIManager.Instance.showWaitting(reconnect: true);
    }
}
