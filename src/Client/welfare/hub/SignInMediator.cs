/*
 * Connects the welfare window's notifications with the code that carries them out. Requests to
 * open or redraw a page go to SignInView, while claims, sign-ins and closing go to SignInManager.
 * The senders are buttons such as those of BtnSignInMsg, and the refresh notifications bring
 * changed data back to the view.
 */
using static Qinglan.ESignInType;
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class SignInMediator(SignInView view) : ViewMediator<SignInView>(view, MediatorName.SIGNIN_MEDIATOR)
{
    static SignInManager Welfare => SignInManager.Instance;

    /// <summary>
    /// With&lt;T&gt; names the type of the body that a handler takes, and it must agree with what
    /// the sender passes: a tab for MSG_RECHARGE_RECHARGE, an int for the rows, a string for
    /// MSG_RECHARGE_GET_RECHARGE.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SIGNIN_OPEN_MONTHAWARD] = _ => View.OpenActivity(),
        [MSG_SIGNIN_CLOSE] = _ => Welfare.CloseWindow(),
        [MSG_SIGNIN_CLOSE_SIGNIN2] = _ => Welfare.CloseMonthAwardWindow(),

        [MSG_RECHARGE_RECHARGE] = With<ESignInType>(View.SwitchTab),
        [MSG_SIGNIN_MONTH] = SwitchTo(eMonth),
        [MSG_SIGNIN_OPEN_SEVENDAYAWARD] = SwitchTo(eSevenDayAward),
        [MSG_SIGNIN_NEW_ROLE_AWARD] = SwitchTo(eNewRole),
        [MSG_SIGNIN_LEVELAWARD] = SwitchTo(eLevelAward),
        [MSG_SIGNIN_MONTH_CARD] = SwitchTo(eMonthCard),
        [MSG_SIGNIN_LUCKY_DAIL] = SwitchTo(eLuckyDail),
        [MSG_SIGNIN_MAGIC_BOX] = SwitchTo(eMagicBox),
        [MSG_SIGNIN_FIGHT_POINT] = SwitchTo(eFightPoint),
        [MSG_SIGNIN_ONLINE_GIFT] = SwitchTo(eOnlineGift),
        [MSG_SIGNIN_OPEN_TREASURETURNTABLE] = SwitchTo(eTurnTableAward),

        [MSG_SIGNIN_MONTH_AWARD] = _ => Welfare.AskMonthAward(),
        [MSG_RESIGNIN_SHOW] = _ => View.ShowReSignView(),
        [MSG_RESIGNIN_CLOSE] = _ => View.CloseReSignView(),
        [MSG_RESIGNIN_NOW] = _ => Welfare.AskReMonthAward(),
        [MSG_SIGNIN_SEVEN_DAY_AWARD] = With<int>(Welfare.AskSevenDayAward),
        [MSG_SIGNIN_GET_LEVEL_AWARD] = Claim(EAwardType.eLevelAward),
        [MSG_SIGNIN_GET_FIGHT_AWARD] = Claim(EAwardType.eFightPoint),
        [MSG_SIGNIN_GET_ONLINE_AWARD] = Claim(EAwardType.eOnLineAward),
        [MSG_RECHARGE_GET_RECHARGE] = With<string>(Welfare.AskRecharge),
        [MSG_LIBGQU_GROWUP] = With<int>(View.GetButtonCall),

        [MSG_SIGNIN_REFRESH_AWARD] = With<GiftVo>(View.RefreshAward),
        [MSG_RECHARGE_REFRESH_RECHARGE] = With<ERechargeActivityType>(View.RefreshRecharge),
        [MSG_SIGNIN_REFRESH_NOTIFY] = With<EAwardType>(View.RefreshLeftTabNotify),
        [MSG_SIGNIN_REFRESH_RECHARGE_TAB] = _ => View.RefreshRechargeTab(),
        [MSG_SIGNIN_LUCKY_DIAL_UPDATE_INFO] = _ => View.UpdateLuckyDialInfo(),
        [MSG_UI_WELFARE_LEFT] = _ => View.RefreshLeftTables(),
        [MSG_UI_STARTTURNTABLE] = With<bool>(View.StartTurnTable),
        [MSG_UPDATE_GROWUP_LIST] = _ => View.UpdateGrowUpBonus(),
        [MSG_UPDATE_MONTMANDSEASON] = _ => View.UpdateMonthAndSeason(),
        [MSG_UPDATE_DAYLY_BUY] = _ => View.UpdateDailyBuy(),
    };

    /// <summary>
    /// The type is fixed when the table is built and the key comes with the message: 12 sent with
    /// MSG_SIGNIN_GET_LEVEL_AWARD becomes AskAwardByType(12, eLevelAward).
    /// </summary>
    Action<object?> Claim(EAwardType type) => With<int>(key => Welfare.AskAwardByType(key, type));

    /// <summary>
    /// Ignores the body of the message, so the tab that BtnSignInMsg sends along with
    /// MSG_SIGNIN_OPEN_TREASURETURNTABLE has no effect here.
    /// </summary>
    Action<object?> SwitchTo(ESignInType tab) => _ => View.SwitchTab(tab);
}
