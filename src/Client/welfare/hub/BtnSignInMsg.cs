/*
 * Turns clicks on the welfare window's buttons into notifications, looked up by the name of the
 * button. Most entries go through Gate to SignInMediator, which calls the view or SignInManager; a
 * few open another window or start a script action directly. Buttons inside a list row also send
 * the row's number, read from the name of a parent node, so node names and these keys must stay in
 * step.
 */
using static Qinglan.ESignInType;
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class BtnSignInMsg : Buttons
{
    /// <summary>
    /// The "getButton" of the growth fund lies one level deeper than other claim buttons, in the
    /// row's child "button", so its row is the grandparent. "rechargeGet" sends the node's name as
    /// text, since its handler takes a string.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Close"] = () => Gate.Send(MSG_SIGNIN_CLOSE),
        ["btn_close"] = () => Gate.Send(MSG_SIGNIN_CLOSE_SIGNIN2),

        ["month"] = () => Gate.Send(MSG_SIGNIN_MONTH),
        ["sevendayaward"] = () => Gate.Send(MSG_SIGNIN_OPEN_SEVENDAYAWARD),
        ["monthcard"] = () => Gate.Send(MSG_SIGNIN_MONTH_CARD),
        ["levelaward"] = () => Gate.Send(MSG_SIGNIN_LEVELAWARD),
        ["kaifuaward"] = () => Gate.Send(MSG_SIGNIN_NEW_ROLE_AWARD),
        ["magic"] = () => Gate.Send(MSG_SIGNIN_MAGIC_BOX),
        ["fightpower"] = () => Gate.Send(MSG_SIGNIN_FIGHT_POINT),
        ["timeaward"] = () => Gate.Send(MSG_SIGNIN_ONLINE_GIFT),
        ["duobaoturntable"] = () => Gate.Send(MSG_SIGNIN_OPEN_TREASURETURNTABLE, eTurnTableAward),
        ["luckyaward"] = () => LuaAction.sendAction(LuaAction.ACTION_LUCKY_WHEEL_ITEMINFO, 0, 0),
        ["singlerecharge"] = SwitchTo(eSingleRecharge),
        ["totalrecharge"] = SwitchTo(eTotalRecharge),
        ["totalcost"] = SwitchTo(eTotalCost),
        ["dayaward"] = SwitchTo(eDailyBuy),
        ["growUpBonus"] = SwitchTo(eGrowUpBonus),
        ["monthAndseason"] = SwitchTo(eMonthAndseason),
        ["getback"] = SwitchTo(eExpGetBack),
        ["code"] = SwitchTo(eCode),
        ["doubleExp"] = SwitchTo(eDoubleExp),

        ["btnGetMonthAward"] = () => Gate.Send(MSG_SIGNIN_MONTH_AWARD),
        ["btnResign"] = () => Gate.Send(MSG_RESIGNIN_SHOW),
        ["close_resign"] = () => Gate.Send(MSG_RESIGNIN_CLOSE),
        ["resign_now"] = () => Gate.Send(MSG_RESIGNIN_NOW),
        ["getsevendayaward"] = () => SendRow(MSG_SIGNIN_SEVEN_DAY_AWARD, Node.Parent),
        ["levelAwardGet"] = () => SendRow(MSG_SIGNIN_GET_LEVEL_AWARD, Node.Parent),
        ["fightAwardGet"] = () => SendRow(MSG_SIGNIN_GET_FIGHT_AWARD, Node.Parent),
        ["onlinegiftGet"] = () => SendRow(MSG_SIGNIN_GET_ONLINE_AWARD, Node.Parent),
        ["getButton"] = () => SendRow(MSG_LIBGQU_GROWUP, Node.Parent?.Parent),
        ["rechargeGet"] = () => Gate.Send(MSG_RECHARGE_GET_RECHARGE, Node.Parent?.Name),

        ["monthcardbuy25"] = OpenCards,
        ["monthcardbuy50"] = OpenCards,
        ["giftCode"] = () => FastOpenManager.Open(UiNameConst.ui_GiftCode),
    };

    /// <summary>
    /// OpenLabels needs the view's instance, so the recharge window is opened first; without an
    /// instance the second step is skipped.
    /// </summary>
    static void OpenCards()
    {
        RechargeManager.Instance.OpenRecharge();
        ChargeTempView._instance?.OpenLabels();
    }

    static Action SwitchTo(ESignInType tab) => () => Gate.Send(MSG_RECHARGE_RECHARGE, tab);

    /// <summary>Sends the notification with the row's number, which is the name of its node.</summary>
    static void SendRow(int notification, Node? row)
    {
        // A missing row or a name that is no number sends nothing. A "levelAwardGet" button in a
        // node named "12" sends 12, which the mediator passes on as the key of the level award.
        if (row is not null && Cells.TryInt(row.Name, out int number)) Gate.Send(notification, number);
    }
}
