/*
 * Runs the pages of the growth fund, the two memberships and the month card. The Init methods
 * register the button handlers and prepare data, the Show methods bring up a page, and the Update
 * methods redraw it from the state held by SignInManager and S2C_453. Buying goes through
 * PayView.Offer, while claiming what is already paid for sends a RequestRechargeGift. The white
 * and purple memberships share the same helpers, which differ only in the node, product and names
 * passed in.
 */
namespace Qinglan;

// The pages of products that are bought once and pay out for a long time: the growth fund, the memberships and the cards.
partial class SignInView
{
    const int WhiteDays = 7, PurpleDays = 30;

    List<GrowUpVo> growupBonusList = [];
    [Child("growupList/list/grid")] Node gridBonus = null!;
    [Child("growupList/list/item")] Node itemBonus = null!;
    [Child("growupList/top/button")] Node topButton = null!;
    [Child("monthAndseason/top/month")] Node white = null!;
    [Child("monthAndseason/top/season")] Node purple = null!;

    public static void TopButtonCall() => PayView.Offer(RechargeRules.GrowthFund);
    public static void AskForBaiYin() => GetPackge(RequestRechargeGift.WhiteMember);
    public static void AskForZiJin() => GetPackge(RequestRechargeGift.PurpleMember);

    /// <summary>
    /// Sends the request only for a membership whose daily gift is not yet taken; every other case,
    /// an unknown type included, shows the message that it was claimed today.
    /// </summary>
    public static void GetPackge(byte type)
    {
        var members = S2C_453.Held;
        if (type == RequestRechargeGift.WhiteMember && !members.bNewVIPMember1 || type == RequestRechargeGift.PurpleMember && !members.bNewVIPMember2)
            new RequestRechargeGift(type).Send();
        else ViewHelper.DisplayMessage("[ff0000]今日已领取![-]");
    }

    public void InitGrowUp()
    {
        // The order matters: rows are drawn from this list, and GetButtonCall uses a row's number
        // as an index into it. Until this has run the list is empty and the page shows no steps.
        growupBonusList = [.. Welfare.GrowUpBonusHash.Values.Where(step => step.id >= RechargeRules.FirstFundStep).OrderBy(step => step.id)];
        RegistUIButton(topButton, _ => TopButtonCall());
    }

    public void ShowGrowUpBonus() => ShowPage("growupList", _ => UpdateGrowUpBonus());

    public void UpdateGrowUpBonus()
    {
        bool bought = Welfare.bGrowthFund;
        SetUsable(topButton, !bought);
        // If the product is not in the table, the price is left out and the rest of the text
        // remains.
        topButton.Get<Label>("Label").Text = bought ? "已经购买" : $"{RechargeManage.Products.GetValueOrDefault(RechargeRules.GrowthFund)?.m_nPay}元购买";
        F<Label>("growupList/top/sum").Text = $"一次投入，随等级返还共[f6d861]{growupBonusList.Sum(step => step.value)}[-]灵玉";
        ViewHelper.FormatTemplate(itemBonus, gridBonus, growupBonusList, (GrowUpVo step, Node row) =>
        {
            row.Get<Label>("Label").Text = $"{step.level}级领取";
            row.Get<Image>("yuanbao/Sprite").Texture =
                SourceManager.Instance.getTextByIconName(Global.GetGameZiYuanTexturePathByEassetType((EAssetType)step.type));
            row.Get<Label>("yuanbao/Label").Text = $"{step.value}";
            // The flags are indexed by the step's id, not by its row. An id past the end counts as
            // not claimed, and without the purchase no step counts as claimed.
            bool claimed = bought && Welfare.bGrowthFundGift.ElementAtOrDefault(step.id) == 1;
            var button = row.Find("button/getButton");
            (button.Active, row.Find("button/hasget").Active) = (!claimed, claimed);
            // The button stays visible but unusable until the fund is bought and the role has
            // reached the step's level.
            SetUsable(button, bought && CharacterPlayer.character_property.getLevel() >= step.level);
        });
    }

    /// <summary>For scripts: redraws the page of the growth fund if it is shown.</summary>
    public void NotifyRechargeButton()
    {
        if (F("growupList").ActiveInTree) DisableGrowUpButton();
    }

    public void DisableGrowUpButton() => UpdateGrowUpBonus();

    public void GetButtonCall(int index)
    {
        // The row number only finds the step; the request carries the step's id. An index outside
        // the list gives a default value and no exception.
        if (growupBonusList.ElementAtOrDefault(index) is { } step) new RequestRechargeGift(RequestRechargeGift.GrowthFund, (uint)step.id).Send();
    }

    public void InitMonthAndSeason()
    {
        RegistUIButton(white.Find("button"), _ => PayView.Offer(RechargeRules.WhiteMember));
        RegistUIButton(purple.Find("button"), _ => PayView.Offer(RechargeRules.PurpleMember));
        RegistUIButton(white.Find("baiyin"), _ => AskForBaiYin());
        RegistUIButton(purple.Find("zijin"), _ => AskForZiJin());
        LabNum();
        UpdateWhiteOrPurpuse();
    }

    public void ShowMonthAndSeason() => ShowPage("monthAndseason");
    public void OpenMonthCard() => ShowPage("monthcard");

    public void LabNum()
    {
        try
        {
            // The tips are numbered through both sides: white fills tip1 to tip3, purple tip4 to
            // tip6. The sum is what both memberships together pay per day.
            int daily = ShowTerms(white, RechargeRules.WhiteMember, WhiteDays, firstTip: 1)
                + ShowTerms(purple, RechargeRules.PurpleMember, PurpleDays, firstTip: 4);
            F<Label>("monthAndseason/top/tips/num").Text = $"{daily}";
        }
        catch (Exception e) when (e is KeyNotFoundException or FormatException)
        {
            // A missing product or a malformed number is only logged, so InitMonthAndSeason still
            // goes on to show the state of the memberships.
            Log.Error($"SignInView,LabNum:{e.Message}");
        }
    }

    public void UpdateWhiteOrPurpuse()
    {
        var members = S2C_453.Held;
        ShowMembership(white, "baiyin", members.uNewVIPMemberEndDay1, members.bNewVIPMember1);
        ShowMembership(purple, "zijin", members.uNewVIPMemberEndDay2, members.bNewVIPMember2);
    }

    /// <summary>
    /// Takes the days from SignInManager, not from S2C_453, and changes just the buy button and the
    /// days left. The nodes of the daily gift keep their state until UpdateWhiteOrPurpuse runs.
    /// </summary>
    public void UpdateMonthAndSeason()
    {
        ShowDaysLeft(white, Welfare.uVIPMonthEndDay1);
        ShowDaysLeft(purple, Welfare.uVIPSeasonEndDay2);
    }

    /// <returns>The amount that the membership pays each day.</returns>
    static int ShowTerms(Node side, int productId, int days, int firstTip)
    {
        var product = RechargeManage.Products[productId];
        // The daily amount is the last field of a comma-separated list: "3,1,50" gives 50, and
        // over 7 days the third tip shows 350.
        int daily = Cells.Int(product.m_FirstResource.Split(',')[^1]);
        foreach (var (i, amount) in ((int[])[product.m_Diamond, daily, daily * days]).Index()) side.Get<Label>($"tip{firstTip + i}/num").Text = $"{amount}";
        side.Get<Label>("button/Label").Text = $"{product.m_nPay}元购买";
        return daily;
    }

    /// <summary>
    /// The node for the taken gift has the same name with "ed" added, such as "baiyined". At most
    /// one of the two is visible, and neither once the membership has run out.
    /// </summary>
    static void ShowMembership(Node side, string gift, int days, bool taken)
    {
        ShowDaysLeft(side, days);
        (side.Find(gift).Active, side.Find(gift + "ed").Active) = (days > 0 && !taken, days > 0 && taken);
    }

    /// <summary>
    /// Buying is offered only when no day is left: 1 still shows the days, while 0 or less brings
    /// back the button.
    /// </summary>
    static void ShowDaysLeft(Node side, int days) =>
        (side.Find("button").Active, side.Find("lastDay").Active, side.Get<Label>("lastDay/Label").Text) = (days < 1, days > 0, $"{days}");
}
