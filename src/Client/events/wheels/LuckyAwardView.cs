/*
 * Runs the welfare hub's wheel on top of PrizeWheel, which moves the highlight and calls Land or
 * GiveUp at the end. StartChouJiang checks the balance and the bag, then asks the server for a
 * draw and spins at once; the answer is read from Dial.ItemAwardId while the wheel turns.
 */
namespace Qinglan;

/// <summary>The lucky wheel of the welfare hub: eight prizes, for diamonds.</summary>
sealed class LuckyAwardView : PrizeWheel
{
    static readonly Vector2[] cells =
        [new(-109, 266), new(61, 198), new(103, 50), new(61, -84), new(-109, -169), new(-262, -84), new(-318, 50), new(-262, 198)];

    [Child("center/button1")] HitBox button = null!;

    static SevenDayDialManager Dial => SevenDayDialManager.Instance;

    protected override Node Highlight => F("select");
    /// <summary>
    /// The delay is read before the step is counted: steps 1 to 5 take 0.6 seconds each, step 6
    /// takes 0.8, steps 7 to 33 take 0.1, and later ones 0.8.
    /// </summary>
    protected override float StepSeconds => nIndex switch { < 5 => 0.6f, 5 or > 32 => 0.8f, _ => 0.1f };
    protected override int FirstLanding => 41;
    protected override int Prize => Dial.ItemAwardId;
    protected override uint Landed => EventActions.LuckyWheelLanded;

    public override void Wake()
    {
        RegistUIButton(button.Node, _ => StartChouJiang());
        F<Cost>("center/price").Show(eGoldType.zuanshi, LotteryRules.LuckyWheelPrice);
        Dial.SortLuckyWheel();
        LayOut(F("item"), F("grid"), Dial.dialList, cells);
    }

    public override void OnEnable() => GiveUp();

    void StartChouJiang()
    {
        if (Cost.BalanceOf(eGoldType.zuanshi) < LotteryRules.LuckyWheelPrice) ViewHelper.DisplayMessage("灵玉不足！");
        else if (BagManager.Instance.bagIsFull()) ViewHelper.DisplayMessage("背包已满！");
        else
        {
            // Cleared before the draw, so that the last spin's prize can't stop this one.
            Dial.ItemAwardId = 0;
            button.Enabled = false;
            Draw(EventActions.SpinLuckyWheel);
            Spin();
        }
    }

    protected override void Land()
    {
        Run(Blink(5, () => Highlight.Active = button.Enabled = true));
        TellLanded();
    }

    protected override void GiveUp() => (Highlight.Active, button.Enabled) = (false, true);
}
