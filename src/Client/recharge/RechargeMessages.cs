/*
 * Turns the server's reports about recharges, spending, gifts and the growth fund into client
 * state, and writes two requests for rewards. In each report, Read takes the values from the frame
 * into private fields, and Apply then copies them to SignInManager, RechargeManage or
 * RechargeManager and tells the windows, mostly through Gate.Send. The reads must keep the order
 * and width of the server's values, as one wrong read shifts all that follow. Apply depends on the
 * fields that Read has filled.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>
/// The server sends these as a number, so the order of the names matters: they count on from 1, up
/// to 5 for eRS_BagFull. The cast in GSNotifyReceiveState does not check the range.
/// </summary>
enum EReceiveState { eRS_Success = 1, eRS_HadReceived, eRS_InvalidID, eRS_InvalidStatus, eRS_BagFull }

sealed class C2G_AskRechargeReward(uint _type, uint _id) : ClientRequest(eC2GType.C2G_AskRechargeReward)
{
    protected override void Write(FrameWriter w) => w.U32(_type).U32(_id);
}

sealed class RequestRechargeGift(byte u8Type, uint u32Param1 = 0) : ClientRequest(eC2GType.GC_GCRequestRechargeGift)
{
    public const byte Accumulated = 1, GrowthFund = 2, FirstCharge = 3, WhiteMember = 4, PurpleMember = 5;

    /// <summary>
    /// The parameter is written even when it is left at 0, so the request has the same layout for
    /// each kind of gift.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U8(u8Type).U32(u32Param1);
}

/// <summary>A message about recharges or awards. The welfare manager keeps what most of these messages bring.</summary>
abstract class WelfareMessage : ServerMessage
{
    protected static SignInManager Welfare => SignInManager.Instance;

    /// <summary>Reads the states of the gifts, one byte for each.</summary>
    protected static List<int> States(ref FrameReader r, int count = SignInManager.MostGifts) => r.List(count, static (ref r) => (int)r.U8());

    /// <summary>
    /// Reads as many numbers as the caller says. The count is either fixed by the message or read
    /// from the frame just before.
    /// </summary>
    protected static List<int> Numbers(ref FrameReader r, int count) => r.List(count, static (ref r) => r.I32());
}

[ServerMessage(eG2CType.GSNotifyReceiveState)]
sealed class GSNotifyReceiveState : WelfareMessage
{
    int type, id, result;

    /// <summary>
    /// The result is a single byte, unlike the two numbers before it. The right side is evaluated
    /// from left to right, so the order in the tuple is the order in the frame.
    /// </summary>
    protected override void Read(ref FrameReader r) => (type, id, result) = (r.I32(), r.I32(), r.U8());
    /// <summary>
    /// RefreshRecharge takes the ID first, whereas the frame has the type first.
    /// </summary>
    protected override void Apply() => Welfare.RefreshRecharge(id, (ERechargeActivityType)type, (EReceiveState)result);
}

[ServerMessage(eG2CType.GSNotifyChargeResult)]
sealed class GSNotifyChargeResult : WelfareMessage
{
    bool lifetime, firstItem;
    int days;
    List<int> bought = [];

    protected override void Read(ref FrameReader r)
    {
        lifetime = r.Bool();
        firstItem = r.Bool();
        days = r.U8();
        // The frame has no count here; there are always nine numbers.
        bought = Numbers(ref r, 9);
    }

    protected override void Apply()
    {
        var cards = RechargeManage.Instance;
        cards._bUItimateVip = lifetime;
        cards._FristItem = firstItem;
        cards._vipLastDays = days;
        // Nine numbers from index 1 on exactly fill the array of ten, and index 0 stays unused. A
        // longer list would make CopyTo throw.
        bought.CopyTo(cards._fristRechargeID, 1);
        // Comes last, as it redraws the recharge view, if there is one, from the values stored
        // above.
        cards.updateFrame();
    }
}

/// <summary>A message with a sum of recharges or spending, and the rows of its list that the player has claimed.</summary>
abstract class ClaimedTotalMessage : WelfareMessage
{
    protected int Total { get; private set; }
    protected List<int> Claimed { get; private set; } = [];

    /// <summary>
    /// The sum comes first, then the number of rows, then the rows. The numbers 500, 2, 1, 3 give a
    /// Total of 500 and 1 and 3 as Claimed.
    /// </summary>
    protected override void Read(ref FrameReader r) => (Total, Claimed) = (r.I32(), Numbers(ref r, r.I32()));
}

[ServerMessage(eG2CType.GSNotifyTotalRechargeInfo)]
sealed class GSNotifyTotalRechargeInfo : ClaimedTotalMessage
{
    protected override void Apply()
    {
        Welfare.TotalRecharge = Total;
        // The old claims go before the new ones are added, so the list of the message replaces
        // them instead of growing them.
        Welfare.ForgetClaims(ERechargeActivityType.eRAT_Total);
        Claimed.ForEach(Welfare.AddTotalRecharge);
        Gate.Send(MSG_RECHARGE_REFRESH_RECHARGE, ERechargeActivityType.eRAT_Total);
    }
}

[ServerMessage(eG2CType.GSNotifyTotalCostInfo)]
sealed class GSNotifyTotalCostInfo : ClaimedTotalMessage
{
    protected override void Apply()
    {
        Welfare.TotalCost = Total;
        // Spending has its own activity type, so its claims are renewed apart from those for
        // recharges.
        Welfare.ForgetClaims(ERechargeActivityType.eRAT_Cost);
        Claimed.ForEach(Welfare.AddTotalCost);
        Gate.Send(MSG_RECHARGE_REFRESH_RECHARGE, ERechargeActivityType.eRAT_Cost);
    }
}

[ServerMessage(eG2CType.GSNotifySingleRechargeInfo)]
sealed class GSNotifySingleRechargeInfo : WelfareMessage
{
    List<int> history = [];
    List<(int Id, int Times)> claims = [];

    /// <summary>
    /// The history has a fixed length of 30, while the claims follow their own count as pairs of ID
    /// and times.
    /// </summary>
    protected override void Read(ref FrameReader r) =>
        (history, claims) = (Numbers(ref r, 30), r.List(r.I32(), static (ref r) => (r.I32(), r.I32())));

    protected override void Apply()
    {
        // Both the history and the claims are emptied before they are filled, as the message
        // brings each of them whole.
        Welfare.ClearHistorySingleRecharge();
        history.ForEach(Welfare.AddHistorySingleRecharge);
        Welfare.ForgetClaims(ERechargeActivityType.eRAT_Single);
        foreach (var (id, times) in claims) Welfare.AddSingleRecharge(id, times);
        Gate.Send(MSG_RECHARGE_REFRESH_RECHARGE, ERechargeActivityType.eRAT_Single);
        Welfare.RefreshActiveNotify();
    }
}

[ServerMessage(eG2CType.GS_GCNotifyDayChargeCount)]
sealed class NotifyDayChargeCount : ServerMessage
{
    const byte BoughtToday = 1, SpentInAll = 2;

    byte kind;
    uint diamonds;

    protected override void Read(ref FrameReader r)
    {
        kind = r.U8();
        // The amount is read for the two known kinds. For another kind the rest of the frame is
        // left unread, and Apply changes nothing.
        if (kind is BoughtToday or SpentInAll) diamonds = r.U32();
    }

    protected override void Apply()
    {
        if (kind == BoughtToday)
        {
            RechargeManager.Instance.DailyBuyDiamond = diamonds;
            // The setter above has already dropped the computed tabs and red dots and reported the
            // dots. This call also sends the signal for changed masks.
            RechargeManager.Instance.OnUpdateMask();
        }
        if (kind != SpentInAll) return;
        // The setter drops the computed tabs and red dots and sends their signal by itself.
        RechargeManager.Instance.SumCostDiamond = diamonds;
        Gate.Send(MSG_KAIFUYOULI_NOTIFY);
        // The notice above goes out in any case; the two signals below are for the open window.
        if (!UIManager.Instance.isWindowOpen("ui_kaifuyouli")) return;
        Gate.Send(MSG_REFRESH_PAGE_BUTTON);
        Gate.Send(MSG_KAIFUYOULI_REFRESH);
    }
}

[ServerMessage(eG2CType.GS_GSNotifyRechargeGiftInfo)]
sealed class NotifyRechargeGiftInfo : WelfareMessage
{
    int uRechargeAdd, uVIPMonthEndDay1, uVIPSeasonEndDay2, firstRecharge;
    bool bGrowthFund;
    List<int> fundSteps = [], gifts = [], dayGifts = [];
    (int WhiteDays, int PurpleDays, bool WhiteTaken, bool PurpleTaken) members;

    protected override void Read(ref FrameReader r)
    {
        (uRechargeAdd, bGrowthFund, fundSteps) = (r.I32(), r.Bool(), States(ref r));
        (uVIPMonthEndDay1, uVIPSeasonEndDay2, gifts) = (r.I32(), r.I32(), States(ref r));
        (firstRecharge, dayGifts) = (r.U8(), States(ref r, RechargeManage.DailyPacks));
        // White comes before purple, and both day counts before both flags, as in S2C_453.Read.
        members = (r.I32(), r.I32(), r.Bool(), r.Bool());
    }

    protected override void Apply()
    {
        // The lists are copied into arrays that the welfare manager already has, so each array
        // needs at least as many places as its list.
        fundSteps.CopyTo(Welfare.bGrowthFundGift);
        gifts.CopyTo(Welfare.bRechargeGift);
        dayGifts.CopyTo(Welfare.bRechargeDayGift);
        Welfare.firstRecharge = firstRecharge;
        Welfare.bGrowthFund = bGrowthFund;
        Welfare.uRechargeAdd = uRechargeAdd;
        Welfare.uVIPMonthEndDay1 = uVIPMonthEndDay1;
        Welfare.uVIPSeasonEndDay2 = uVIPSeasonEndDay2;
        Gate.Send(MSG_UPDATE_GROWUP_LIST);
        Gate.Send(MAG_FUNCTION_REFRESH);
        Gate.Send(MSG_FIRST_CHARGE_NOTIFY);
        // Changes the held record in place, whereas S2C_453.Apply puts a new message there.
        var held = S2C_453.Held;
        held.uNewVIPMemberEndDay1 = members.WhiteDays;
        held.uNewVIPMemberEndDay2 = members.PurpleDays;
        held.bNewVIPMember1 = members.WhiteTaken;
        held.bNewVIPMember2 = members.PurpleTaken;
    }
}

[ServerMessage(eG2CType.GS_GSNotifyRechargeGiftInfo2)]
sealed class NotifyRechargeGiftInfo2 : WelfareMessage
{
    int total;
    List<int> gifts = [];

    protected override void Read(ref FrameReader r) => (total, gifts) = (r.I32(), States(ref r));

    protected override void Apply()
    {
        // Renews the same gift states and sum as NotifyRechargeGiftInfo, without touching the
        // funds, cards or memberships.
        gifts.CopyTo(Welfare.bRechargeGift);
        Welfare.uRechargeAdd = total;
        ChargeTempView._instance?.DisPlayList();
    }
}

[ServerMessage(eG2CType.GS_GSNotifyRechargeDayGiftInfo)]
sealed class RechargeDayGiftInfo : WelfareMessage
{
    List<int> dayGifts = [];

    protected override void Read(ref FrameReader r) => dayGifts = States(ref r, RechargeManage.DailyPacks);

    protected override void Apply()
    {
        // Stored before the signal, so that a listener which reads the array finds the new states.
        dayGifts.CopyTo(Welfare.bRechargeDayGift);
        Gate.Send(MSG_UPDATE_DAYLY_BUY);
    }
}

[ServerMessage(eG2CType.GS_GSNotifyFistRechargeInfo)]
sealed class NotifyFistRechargeInfo : WelfareMessage
{
    byte state;

    protected override void Read(ref FrameReader r) => state = r.U8();

    protected override void Apply()
    {
        // The same value as the firstRecharge byte of NotifyRechargeGiftInfo, sent on its own.
        Welfare.firstRecharge = state;
        FirstChargeView._chargeView?.ShowBtnLabel();
        ChargeTempView._instance?.ShowFirstGift();
        Gate.Send(MAG_FUNCTION_REFRESH);
        Gate.Send(MSG_FIRST_CHARGE_NOTIFY);
    }
}

[ServerMessage(eG2CType.GS_GSNotifyGrowthFundInfo)]
sealed class NotifyGrowthFundInfo : WelfareMessage
{
    bool bought;
    List<int> steps = [];

    protected override void Read(ref FrameReader r) => (bought, steps) = (r.Bool(), States(ref r));

    protected override void Apply()
    {
        steps.CopyTo(Welfare.bGrowthFundGift);
        Welfare.bGrowthFund = bought;
        Gate.Send(MSG_UPDATE_GROWUP_LIST);
        // Runs after both the steps and the purchase have been stored, as the red dot may depend
        // on them.
        Welfare.RedPointOfChengZhangJiJin();
        Welfare.RefreshActiveNotify();
    }
}

/// <summary>
/// Handles two messages from the server's scripts. The end of a payment is passed on as an event,
/// while the allowance is overwritten with param2, so the script has to send the whole remaining
/// sum and not a change.
/// </summary>
sealed class RechargeScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.EndPayment, _ => EDispatcher.GetInstance().OnChargeSuccess()),
        new(ScriptType.TellAllowance, m => RechargeManage.Instance.Allowance = m.param2),
    ];
}
