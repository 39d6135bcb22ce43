/*
 * Runs two windows that wait for a dead player's choice and act for him when the time is up.
 * DeathView fills both of its panels but shows one, the king's on the king city map and the common
 * one elsewhere. DeathManager.OpenDeathWindow sets Price and Tips before it opens the window, as
 * they are read while it loads. DeathMediator passes the notifications for town and for a paid
 * revival on to DeathManager. CityRevivalView borrows the count-down LoseTime and ends it with
 * CityRevival.
 */
namespace Qinglan;

/// <summary>The window of death that scripts open: a tip, the price of a revival on the spot, and ways to become stronger.</summary>
sealed class DeathView : UIBase
{
    const int MostWays = 3;

    [Child("Function")] public Node commonObj = null!;
    [Child("Function/btnObj")] public Node btnObj = null!;
    [Child("Function/btnObj/Price")] public Label price = null!;
    [Child("Function/Tips")] public Label tips = null!;
    [Child("Function/time")] public Label time = null!;
    [Child("Function/lbl")] public Label desc = null!;
    [Child("Function/strong")] public Node ways = null!;
    [Child("Function_king")] public Node kingObj = null!;
    [Child("Function_king/btnObj/Price")] public Label kingPrice = null!;
    [Child("Function_king/Tips")] public Label kingTips = null!;
    [Child("Function_king/time")] public Label kingTime = null!;
    [Child("Function_king/lbl")] public Label kingDesc = null!;

    public override ViewMediator Register() => new DeathMediator(this);

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        var death = DeathManager.Instance;
        // An empty tip leaves both labels with the text they already have.
        if (death.Tips.Length > 0) tips.Text = kingTips.Text = death.Tips;
        desc.Text = kingDesc.Text = death.ToCityDesc;
        foreach (var button in ways.Children) button.Active = false;
        // Zip stops at the shorter list, so with two suitable ways the third button stays hidden
        // by the loop above.
        foreach (var (way, button) in StrongerWays.All.Where(StrongerWays.Suits).Take(MostWays).Zip(ways.Children)) StrongerWays.Show(way, button);
        btnObj.Active = !Global.InMapType(MapCate.LifeTree);
        DeathManager.ShowRevivalsLeft(btnObj.Get<Label>("Left"));
        (price.Text, kingPrice.Text) = (death.Price.ToString(), death.KingReliveCost.ToString());
        kingObj.Active = Global.InKingCityMap();
        commonObj.Active = !kingObj.Active;
        Run(LoseTime(death.ToCityTime, left => time.Text = kingTime.Text = left, TimeIsUp));
    }

    /// <summary>Counts down the seconds. The first number stays for two seconds, and 0 for one.</summary>
    public static IEnumerator LoseTime(int seconds, Action<string> show, Action end)
    {
        // A start of 3 shows 3, 3, 2, 1, 0 and calls end after five seconds, two more than the
        // number given.
        show(seconds.ToString());
        for (; seconds >= 0; seconds--)
        {
            yield return Wait.Seconds(1);
            show(seconds.ToString());
        }
        yield return Wait.Seconds(1);
        end();
    }

    /// <summary>
    /// On these three maps the free revival is requested directly. Elsewhere the notification
    /// reaches DeathMediator, so running out of time takes the same path as the button for town.
    /// </summary>
    static void TimeIsUp()
    {
        if (Global.InMapType(MapCate.Field, MapCate.LifeTree, MapCate.PanShen))
        {
            DeathManager.AskFreeRevival();
            UIManager.Instance.closeWindow(UiNameConst.ui_born);
        }
        else Gate.instance.sendNotification(MsgConstant.MSG_DEATH_TO_CITY);
    }
}

sealed class DeathMediator(DeathView view) : ViewMediator<DeathView>(view, MediatorName.DEATH_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_DEATH_TO_CITY] = _ => DeathManager.Instance.ToCity(),
        [MsgConstant.MSG_DEATH_REVIVE] = _ => DeathManager.Instance.Revival(),
    };
}

/// <summary>Counts down until a player who has died in a city is brought to its gate.</summary>
sealed class CityRevivalView : UIBase
{
    const int CityRevivalTimeKey = 1022001;

    [Child("function/time")] public Label m_time = null!;

    public override void Start() => Run(DeathView.LoseTime(
        DeathManager.Setting(CityRevivalTimeKey).type2Data, left => m_time.Text = left, DeathManager.Instance.CityRevival));
}
