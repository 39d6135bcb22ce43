/*
 * Connects the controls of the tower's window with its logic. Most buttons in BtnDemonMsg only
 * send a message through Gate, and DemonMediator maps each message to a call of DemonManager or
 * DemonView. DemonManager and GCNotifyTowerInfo send some of these messages too, for example to
 * offer an entry or to redraw the gates. The type given to With has to match the value that the
 * senders pass.
 */
using static Qinglan.DemonDiffEnum;
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class DemonMediator(DemonView view) : ViewMediator<DemonView>(view, MediatorName.DEMON_MEDIATOR)
{
    static DemonManager Tower => DemonManager.Instance;

    /// <summary>
    /// Handlers that take "_" ignore the value sent: Btn_Rank sends true, yet the ranking asked for
    /// is that of CurLevel.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_DEMON_ENTER_TOWER] = With<int>(Tower.RequestEnterTower),
        [MSG_DEMON_DIALOG_SURE] = _ => Tower.DialogSure(),
        [MSG_DEMON_DISPLAY_DAY_RANK] = With<bool>(View.DisplayDayRankView),
        [MSG_DEMON_REQUEST_YESTERDAY_AWARD] = _ => Tower.RequestYesterdayAward(),
        [MSG_DEMON_DISPLAY_BUY_COUNT] = With<bool>(View.DisplayBuyCount),
        [MSG_DEMON_DISPLAY_VIP] = With<bool>(View.DisplayVip),
        [MSG_DEMON_REFRESH_AWARD_STATE] = _ => View.RefreshAwardState(),
        [MSG_DEMON_SHOW_GATE] = _ => View.ShowGate(),
        [MSG_DEMON_DISPLAY_ITEMLIST] = With<DemonDiffEnum>(TellOfDifficulty),
        [MSG_DEMON_ENTER_HISTORY_AWARD] = _ => AskRanks(Tower.CurLevel),
        [MSG_DEMON_RERUSH_CUR_RANK_UI] = With<DemonDiffEnum>(AskRanks),
        [MSG_DEMON_DISPLAY_RANK] = With<bool>(View.DisplayRank),
    };

    /// <summary>
    /// Only sends the request. DemonView.ShowRanks opens the panel when a RankTower script message
    /// arrives.
    /// </summary>
    static void AskRanks(DemonDiffEnum diff) => LuaAction.sendAction(DungeonActions.AskTowerRanks, (uint)diff, 0);

    /// <summary>Tells the player why he can't choose this difficulty. The difficulties follow each other, so he climbs only the current
    /// one.</summary>
    static void TellOfDifficulty(DemonDiffEnum diff)
    {
        // With CurLevel at Level1, a press on Level3 names Level2 and gate Top as the condition. A
        // press on the current difficulty shows no message.
        if (diff > Tower.CurLevel) ViewHelper.DisplayMessageLanguage("demon_rank_no_enough", DemonManager.GetLevelString(diff - 1), TowerRules.Top);
        else if (diff < Tower.CurLevel) ViewHelper.DisplayMessageLanguage("demon_difficulty_cleared");
    }
}

sealed class BtnDemonMsg : Buttons
{
    /// <summary>
    /// Btn_Buy names no gate: EnterOrOfferEntry has stored it in battleTowerId before the purchase
    /// panel is shown, and BuyCount enters that one.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Btn_Close"] = DemonManager.Instance.CloseWindow,
        ["btn_challenge"] = () => Gate.Send(MSG_DEMON_ENTER_TOWER, 0),
        ["Btn_Diff_Level1"] = () => Gate.Send(MSG_DEMON_DISPLAY_ITEMLIST, Level1),
        ["Btn_Diff_Level2"] = () => Gate.Send(MSG_DEMON_DISPLAY_ITEMLIST, Level2),
        ["Btn_Diff_Level3"] = () => Gate.Send(MSG_DEMON_DISPLAY_ITEMLIST, Level3),
        ["Btn_Rank"] = () => Gate.Send(MSG_DEMON_ENTER_HISTORY_AWARD, true),
        ["Btn_Rank1"] = () => Gate.Send(MSG_DEMON_RERUSH_CUR_RANK_UI, Level1),
        ["Btn_Rank2"] = () => Gate.Send(MSG_DEMON_RERUSH_CUR_RANK_UI, Level2),
        ["Btn_Rank3"] = () => Gate.Send(MSG_DEMON_RERUSH_CUR_RANK_UI, Level3),
        ["Rank_Close"] = () => Gate.Send(MSG_DEMON_DISPLAY_RANK, false),
        ["Btn_DayRank"] = () => Gate.Send(MSG_DEMON_DISPLAY_DAY_RANK, true),
        ["Btn_CloseDayRank"] = () => Gate.Send(MSG_DEMON_DISPLAY_DAY_RANK, false),
        ["Btn_YesterdayAward"] = () => Gate.Send(MSG_DEMON_REQUEST_YESTERDAY_AWARD, false),
        ["Btn_Buy"] = DemonManager.Instance.BuyCount,
        ["Btn_CloseBuy"] = () => Gate.Send(MSG_DEMON_DISPLAY_BUY_COUNT, false),
        ["Btn_MoreTimes"] = () => Gate.Send(MSG_DEMON_DISPLAY_VIP, true),
        ["Btn_CloseVip"] = () => Gate.Send(MSG_DEMON_DISPLAY_VIP, false),
        ["Btn_CheckVip"] = ShowPrivileges,
        ["Button_Arce"] = DeathManager.Instance.ToCity,
    };

    static void ShowPrivileges()
    {
        Gate.Send(MSG_DEMON_DISPLAY_VIP, false);
        UIManager.Instance.OpenAlone(() => VipManager.Instance.OpenWindow(Table.Table2));
    }
}

sealed class DemonAnswers : Entries<DialogAnswer>
{
    /// <summary>
    /// The message leads to DialogSure, which enters TempEnterID and then sets it to -1, so a
    /// second answer without a new offer does nothing.
    /// </summary>
    public override IEnumerable<DialogAnswer> All => [new(eDialogSureType.eSureComsumeCry, () => Gate.Send(MSG_DEMON_DIALOG_SURE))];
}
