/*
 * Fills one recharge row: the runtime type of the gift decides which SignInManager query gives the
 * state and which progress text is shown, while title and award icons are handled alike.
 */
namespace Qinglan;

/// <summary>An award for a single recharge, for the sum of recharges or for the diamonds spent.</summary>
sealed class RechargeItemView : Component
{
    [Child("rechargeGet")] Node get = null!;
    [Child("rechargeGet_Disable")] Node getDisable = null!;
    [Child("rechargeGet_Have")] Node getHave = null!;
    [Child("titleBg/title")] Label lblTitle = null!;
    [Child("count")] Label lblCount = null!;

    public void Init(GiftVo vo)
    {
        // The last arm casts whatever is neither a single nor a total recharge to TotalCostVo, so
        // a new kind of gift needs its own arm before it, or the cast throws.
        var welfare = SignInManager.Instance;
        (var state, lblCount.Text) = vo switch
        {
            SingleRechargeVo single => (welfare.GetSingleRechargeAwardState(single), $"参与次数: {welfare.TimesClaimed(single)}/{single.maxTimes}"),
            TotalRechargeVo total => (welfare.GetTotalRechargeAwardState(total), $"已累计充值: {welfare.TotalRecharge}元"),
            _ => (welfare.GetTotalCostAwardState((TotalCostVo)vo), ViewHelper.FormatLanguage("已累计消费: {0}钻石", welfare.TotalCost)),
        };
        lblTitle.Text = vo.name;
        SetState(state);
        SetItemIcon(vo);
    }

    public void SetState(EGiftState state) => AwardCells.ShowState(state, get, getDisable, getHave);

    public void SetItemIcon(GiftVo vo) => AwardCells.ShowAwards(Node, vo, firstX: -210, step: 100);
}
