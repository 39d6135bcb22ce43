/*
 * Shows the goblin window and turns its buttons into requests to the server. A click in
 * BtnGoblinSendMsg only sends a message; GoblinMediator receives it and either tries to enter or
 * offers a purchase. The numbers come the other way: GoblinManager sends them as messages, and the
 * mediator writes them into the labels of GoblinView. The view therefore keeps no counts of its
 * own.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window from which the player enters the goblins' cave: the rules, the number of hunts that are left, and the purchase of another
/// one.</summary>
sealed class GoblinView : UIBase
{
    const int ACTIVE_DRAGON_CAVERN_ID = GoblinRules.Activity;
    const string Model = "Models/Prefab/Monster/gold_gbl", Clips = "Models/Animation/Monster/gold_gbl";

    [Child("middle/right/btn/enter/times")] Label times = null!;
    [Child("middle/right/btn/buy/buyinfo")] Label purchases = null!;
    [Child("middle/right/btn/buy/diamondNum")] Label price = null!;
    [Child("middle/right/content/rule/desc")] Label rule = null!;

    public override ViewMediator Register() => new GoblinMediator(this);

    public override void Start()
    {
        var activity = ActivitysManager.Table.getActivitysData(ACTIVE_DRAGON_CAVERN_ID);
        rule.Text = Global.showActiveDesc(activity.desc);
        F<AwardRow>("middle/right/content/rule/awards").Show(activity.ConsumeItem);
        F<FigureStand>("middle/left/model").ShowModel(Model, Clips);
    }

    public void UpdateGoblinRemainTimes(uint entries) => times.Text = $"可进入{entries}次";
    public void UpdateGoblinCanBuyNum(uint count) => purchases.Text = $"可购买{count}次";
    public void UpdateGoblinBuyPrice(uint diamonds) => price.Text = $"X{diamonds}";
    public void UpdateClearGoblinBuyPrice() => price.Text = "";

    /// <summary>
    /// The level, the change of scene and the room for this map are checked in that order, and the
    /// first that fails ends the attempt without an error from this method. Only a lack of hunts is
    /// reported here; otherwise the server is asked for entry.
    /// </summary>
    public static void EnterGoblin()
    {
        if (!ActivitysManager.Instance.IsEnterLvEnough(ACTIVE_DRAGON_CAVERN_ID) || !MessageManager.Instance.CheckChangeScene()
            || !MessageManager.HasRoomFor(MapIds.GoblinHunt)) return;
        if (GoblinManager.Instance.IsCanEnterGoblin) MessageManager.Instance.SendAskEnterGoldenGoblin();
        else ShowErr("golden_goblin_times_not_enough");
    }

    public static void ShowErr(string key) => ViewHelper.DisplayLanguage(key);

    /// <summary>
    /// The text takes the price passed in, while the lambda reads GoblinManager's Price at the
    /// moment it is called, so the two can differ if a server notice has changed the price in
    /// between.
    /// </summary>
    public static void ShowBuyTimesDialog(uint price) => UIManager.Instance.ShowDialog(
        eDialogSureType.ePurchaseGoldenGoblinTicket, string.Format(LanguageManager.GetText("msg_buy_golden_goblin_ticket"), price),
        about: new(static () => GoblinManager.Instance.Price, GoblinMediator.OfferPurchase));
}

/// <summary>
/// Confirming the purchase dialog only sends a request. The counts and the price change when the
/// server's notice reaches InitGoblin.
/// </summary>
sealed class GoblinAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
        [new(eDialogSureType.ePurchaseGoldenGoblinTicket, () => MessageManager.Instance.SendAskBuyGoldenGoblinTimes())];
}

sealed class GoblinMediator(GoblinView view) : ViewMediator<GoblinView>(view, MediatorName.GOBLIN_MEDIATOR)
{
    /// <summary>
    /// The list sent with MSG_GOBLIN_UPDATE_ENTER_TIMES holds the remaining hunts first and today's
    /// purchases second; this window uses just the first.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_UI] = _ => UIManager.Instance.closeAllUI(false, false),
        [MSG_GOBLIN_UPDATE_ENTER_TIMES] = With<List<uint>>(times => View.UpdateGoblinRemainTimes(times[0])),
        [MSG_ENTER_GOBLIN] = _ => GoblinView.EnterGoblin(),
        [MSG_GOBLIN_CAN_BUY_NUM] = With<uint>(View.UpdateGoblinCanBuyNum),
        [MSG_GOBLIN_BUY_PRICE] = With<uint>(View.UpdateGoblinBuyPrice),
        [MSG_CLEAR_GOBLIN_BUY_PRICE] = _ => View.UpdateClearGoblinBuyPrice(),
        [MSG_GOBLIN_BUY_TIMES] = _ => OfferPurchase(),
    };

    /// <summary>Only scripts call this method.</summary>
    public void SetInitGoblinData(int entries, int purchases) => GoblinManager.Instance.InitGoblin((uint)entries, (uint)purchases);

    /// <summary>
    /// The purchase limit is tested before the diamonds, so a player who lacks both is told about
    /// the limit. It is static because the dialog is given this method without a mediator at hand.
    /// </summary>
    public static void OfferPurchase()
    {
        var goblins = GoblinManager.Instance;
        if (!goblins.IsCanBuyTimes) GoblinView.ShowErr("golden_goblin_buy_ticket_not_enough");
        else if (goblins.IsDiamondEnough) GoblinView.ShowBuyTimesDialog(goblins.Price);
        else GoblinView.ShowErr("golden_goblin_double_benefit_diamond_not_enough");
    }
}

sealed class BtnGoblinSendMsg : Buttons
{
    const string CLOSE_GOBLIN = "closeGoblin", ENTER_GOBLIN = "enterGoblin", BUY_TIMES = "buyTimes";

    protected override Dictionary<string, Action> Clicks => new()
    {
        [CLOSE_GOBLIN] = () => UIManager.Instance.closeWindow(GoblinManager.Window),
        [ENTER_GOBLIN] = () => Gate.Send(MSG_ENTER_GOBLIN),
        [BUY_TIMES] = () => Gate.Send(MSG_GOBLIN_BUY_TIMES),
    };
}
