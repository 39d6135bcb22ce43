/*
 * Runs one turn of whichever of two wheels SevenDayDialManager.num selects. Wake picks the wheel
 * and lays out its prizes, the button starts the draw, and the overrides give the base class the
 * timing, prize and message of that wheel. The manager holds the shared state: ItemAwardId is the
 * prize to stop on, and num drops to 0 on landing, after which a click brings only a message.
 */
namespace Qinglan;

/// <summary>The window with the wheel of the magic mirror or of a boss. After one turn, all windows close.</summary>
sealed class SevenDayDialView : PrizeWheel
{
    public const string Window = "ui_dial";
    const float SecondsToClose = 0.8f;

    sealed record Wheel(string Title, uint Draw, uint Landed, int FirstLanding, Vector2[] Cells);

    /// <summary>
    /// 25 is three laps of these eight cells plus one, just as 37 is three laps of the boss wheel's
    /// twelve cells plus one.
    /// </summary>
    static readonly Wheel mirror = new("魔镜转盘", EventActions.SpinMirrorWheel, EventActions.MirrorWheelLanded, 25,
        [new(-167, 268), new(33, 268), new(233, 82), new(233, -94), new(33, -270), new(-167, -270), new(-367, -94), new(-367, 106)]);
    static readonly Wheel boss = new("Boss转盘", EventActions.SpinBossWheel, EventActions.BossWheelLanded, 37,
    [
        new(-367, 268), new(-167, 268), new(33, 268), new(233, 268), new(233, 82), new(233, -94),
        new(233, -270), new(33, -270), new(-167, -270), new(-367, -270), new(-367, -94), new(-367, 82),
    ]);

    [Child("right/center/button1")] HitBox button = null!;
    Wheel wheel = mirror;

    static SevenDayDialManager Dial => SevenDayDialManager.Instance;

    protected override Node Highlight => F("right/select");
    protected override Vector2 HighlightOffset => F("right/grid").LocalPosition.AsVector2();
    /// <summary>
    /// Steps 0 to 7 take 0.125 s each, steps 16 to 23 take 0.03125 s, and the others 0.0625 s. The
    /// blocks are eight steps long on the wheel of twelve cells too.
    /// </summary>
    protected override float StepSeconds => 0.125f * (nIndex / 8) switch { 0 => 1, 2 => 0.25f, _ => 0.5f };
    protected override int FirstLanding => wheel.FirstLanding;
    protected override int Prize => Dial.ItemAwardId;
    protected override uint Landed => wheel.Landed;

    public override void Wake()
    {
        RegistUIButton(button.Node, _ => StartChouJiang());
        if (Dial.num == 0) return;
        (wheel, var items) = Dial.num == SevenDayDialManager.Mirror ? (mirror, Dial.bosList) : (boss, Dial.bossList);
        F<Label>("Background/label_title").Text = LanguageManager.GetText(wheel.Title);
        LayOut(F("right/item"), F("right/grid"), items, wheel.Cells);
    }

    public void StartChouJiang()
    {
        if (Dial.num == 0)
        {
            ViewHelper.DisplayMessageLanguage("aleraryGetItem");
            return;
        }
        // Cleared before the draw, or the item of an earlier draw would pass for the result of
        // this one.
        Dial.ItemAwardId = 0;
        button.Enabled = false;
        Draw(wheel.Draw);
        Spin();
    }

    protected override void Land()
    {
        Run(Blink(6, () => button.Enabled = true));
        TellLanded();
        Dial.num = 0;
        After(SecondsToClose, () => UIManager.Instance.closeAllUI(false, false));
    }

    /// <summary>
    /// Leaves num as it is, so the button can start another draw.
    /// </summary>
    protected override void GiveUp() => (Highlight.Active, button.Enabled) = (false, true);
}
