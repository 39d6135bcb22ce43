/*
 * Counts down to the free revival and passes the player's choices to BossManager. BossManager
 * opens the window and sends MSG_BOSS_DEAD_SHOW, which BossDeadMediator turns into ShowDead with
 * the price and the time. BtnBossDeadMsg and the end of the countdown send messages that the same
 * mediator leads back to BossManager.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window after the player has fallen in the fight against a boss. He can wait for a free revival, pay for one, or return to
/// town.</summary>
sealed class BossDeadView : UIBase
{
    public const string Window = "ui_boss_dead";
    const float waitTime = 1;

    [Child("diamond/Sprite")] Image _img = null!;
    [Child("diamond/lblCost")] Label _price = null!;
    [Child("info/time")] Label _time = null!;

    static BossManager Boss => BossManager.Instance;

    public override ViewMediator Register() => new BossDeadMediator(this);

    public override void OnEnable()
    {
        base.OnEnable();
        // Ties the dialog's answer to this window: the button for the town only opens a dialog,
        // and its confirmation is handled while the window is shown.
        WhileShown(Boss.BossDeadRegisterEvent, Boss.BossDeadCancelEvent);
    }

    public override void Update()
    {
        // Closes the window as soon as the player has health again, whichever way he was revived.
        if (CharacterPlayer.character_property.getHP() > 0) Boss.ClosePeopleDeadUI();
    }

    public void ShowErr(string key) => ViewHelper.DisplayLanguage(key);

    public void ShowDead(eGoldType currency, int price, int seconds)
    {
        (_price.Text, _img.Sprite) = ($"{price}", SourceManager.getIconByType(currency) ?? "");
        // The table's time wins if it is at least 1; with 0, the server's BossReviveTime is used.
        Run(ShowCD(seconds >= 1 ? seconds : (int)Boss.BossReviveTime));
    }

    IEnumerator ShowCD(int seconds)
    {
        // Starting from 2, it shows 2, 1 and 0 with two waits between, then asks for the revival.
        // A start of 0 asks at once.
        for (; ; seconds--)
        {
            _time.Text = ColorConst.Format("eb5302", Countdown.Text(seconds));
            if (seconds <= 0) break;
            yield return Wait.Seconds(waitTime);
        }
        Gate.Send(MSG_BOSS_DEAD_TIME_REVIVE);
        // Keeps asking only while isReviveRespond is true.
        Run(Boss.RepeatSendRevive());
    }
}

sealed class BossDeadMediator(BossDeadView view) : ViewMediator<BossDeadView>(view, MediatorName.BOSS_DEAD_MEDIATOR)
{
    static BossManager Boss => BossManager.Instance;

    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_BOSS_DEAD_SHOW] = _ => View.ShowDead(Boss.GoldType, Boss.RevivePrice, Boss.CdTime),
        [MSG_BOSS_DEAD_ERROR] = With<string>(View.ShowErr),
        [MSG_BOSS_DEAD_BUY_REVIVE] = _ => Boss.BuyRevive(),
        [MSG_BOSS_DEAD_BACK_CITY] = _ => Boss.BackCity(),
        [MSG_BOSS_DEAD_TIME_REVIVE] = _ => Boss.TimeRevive(),
    };
}

sealed class BtnBossDeadMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btnRevive"] = () => Gate.Send(MSG_BOSS_DEAD_BUY_REVIVE),
        ["btnRet"] = () => Gate.Send(MSG_BOSS_DEAD_BACK_CITY),
    };
}
