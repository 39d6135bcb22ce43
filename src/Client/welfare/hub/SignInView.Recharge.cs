/*
 * Fills the three award lists for recharging and spending, and the page of daily packs.
 * OpenRechargeList shows a list's page, has BuildList create the cells if the page is not filled
 * yet, and then redraws them through RefreshRecharge. The cells stay in rechargeCells together
 * with their activity, so one list can be redrawn without rebuilding its page. UpdateDailyBuy
 * instead formats all packs anew from the current offers.
 */
using static Qinglan.ERechargeActivityType;

namespace Qinglan;

// The three lists of awards for recharging and spending, and the daily packs.
partial class SignInView
{
    /// <summary>
    /// The rows are functions, so a table is read when its page is built and not when this array is
    /// created. The order here is also the order of the tabs in the column.
    /// </summary>
    static readonly RechargeList[] rechargeLists =
    [
        new("singlerecharge", ESignInType.eSingleRecharge, eRAT_Single, "单笔充值送礼包", () => RowsOf(Welfare.SingleRechargeHash)),
        new("totalrecharge", ESignInType.eTotalRecharge, eRAT_Total, "累计充值送礼包", () => RowsOf(Welfare.TotalRechargeHash)),
        new("totalcost", ESignInType.eTotalCost, eRAT_Cost, "钻石消耗福利", () => RowsOf(Welfare.TotalCostHash)),
    ];

    readonly List<(ERechargeActivityType List, GiftVo Row, RechargeItemView Cell)> rechargeCells = [];

    /// <param name="Name">The name of the list's page, which is also that of its tab.</param>
    sealed record RechargeList(string Name, ESignInType Tab, ERechargeActivityType Activity, string Title, Func<List<(int Id, GiftVo Row)>> Rows)
    {
        /// <summary>The running activity to which the list belongs; null while the activity is closed.</summary>
        public SActivitySwitchState? Run =>
            ActivityManager.Instance.FindActivityStateByType(Activity) is { eState: ESwitchState.eSS_Open } state ? state : null;
    }

    static List<int> DailyOffers => RechargeManage.Instance.GetRechargeData(RechargeManage.DailyGroup) ?? [];

    /// <summary>
    /// The name of the button's parent is read as an index into the current offers; an index out of
    /// range gives the ID 0.
    /// </summary>
    public static void OnDailyBuy(Node button) => PayView.Offer(DailyOffers.ElementAtOrDefault(Cells.Int(button.Parent!.Name)));

    public void RefreshRecharge(ERechargeActivityType type)
    {
        foreach (var (list, row, cell) in rechargeCells)
            if (list == type) cell.Init(row);
    }

    public void showDailyBuy() => ShowPage("rechargeList", _ => UpdateDailyBuy());

    public void UpdateDailyBuy()
    {
        // RefreshAward also calls this for a page that was not opened yet; such a page is filled
        // on its first showing.
        if (!openedTabs.Contains(F("rechargeList"))) return;
        ViewHelper.FormatTemplate(F("rechargeList/list/item"), F("rechargeList/list/grid"), DailyOffers, (int id, int position, Node offer) =>
        {
            var product = RechargeManage.Products[id];
            // A nonzero item for this position replaces the picture only; the count still comes
            // from the product's first reward.
            int replaced = RechargeManage.Instance.GetDayGiftItem(position);
            offer.Get<ItemCell>("Sprite").Show(replaced != 0 ? replaced : product.mReward[0].Id, product.mReward[0].Value);
            offer.Get<Label>("name").Text = product.m_sName;
            offer.Get<Label>("tip").Text = product.m_sDes;
            offer.Get<Label>("button/buy").Text = $"{product.m_nPay}元购买";
            refreshDailyBuyState(offer.Find("button"), Welfare.bRechargeDayGift[position] != 0 || !Welfare.isFristRecharge(id));
        });
    }

    /// <summary>
    /// The click handler is set in both states; the disabled hit box is what blocks a pack already
    /// bought.
    /// </summary>
    static void refreshDailyBuyState(Node button, bool bought)
    {
        SetUsable(button, !bought);
        (button.Find("buy").Active, button.Find("bought").Active, button.Events.Click) = (!bought, bought, OnDailyBuy);
    }

    static void SetUsable(Node button, bool usable) => (button.Get<Image>().Grey, button.Get<HitBox>().Enabled) = (!usable, usable);

    /// <summary>
    /// Sorted by ID, because a dictionary promises no order and the index decides a row's height on
    /// the page.
    /// </summary>
    static List<(int, GiftVo)> RowsOf<T>(Dictionary<int, T> table) where T : GiftVo =>
        [.. table.OrderBy(row => row.Key).Select(row => (row.Key, (GiftVo)row.Value))];

    void OpenRechargeList(RechargeList list)
    {
        // Sums may have changed since the page was built.
        if (ShowPage(list.Name, page => BuildList(page, list))) RefreshRecharge(list.Activity);
    }

    void BuildList(Node page, RechargeList list)
    {
        if (list.Run is not { } run) return;
        foreach (var (i, (id, row)) in list.Rows().Index())
        {
            // The cell is only placed here, the third one 324 below the template; RefreshRecharge
            // gives it its contents right afterwards.
            rechargeCells.Add((list.Activity, row, AddCell(page, $"{(int)list.Activity}_{id}", y: -162 * i).Get<RechargeItemView>()));
            page.Get<Label>("title/tip").Text = row.tips;
        }
        page.Get<Label>("title/title").Text = LanguageManager.GetText(list.Title);
        page.Get<Label>("title/time").Text = $"活动时间: {run.beginTime:yyyy年M月d日H时m分} ~ {run.endTime:yyyy年M月d日H时m分}";
    }
}
