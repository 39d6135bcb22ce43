/*
 * Fills the cell from a gift, then runs a countdown that asks SignInManager for the state each
 * time, so the change to claimable needs no event.
 */
namespace Qinglan;

/// <summary>The cell of a gift for a certain number of minutes online. Once they have passed, the claim button appears by itself.</summary>
sealed class OnLineGiftItemView : Component
{
    [Child("onlinegiftGet")] Node get = null!;
    [Child("onlinegiftGet_Disable")] Node getDisable = null!;
    [Child("onlinegiftGet_Have")] Node getHave = null!;
    [Child("time")] Label time = null!;
    GiftVo gift = null!;

    public void InitOnlineGift(GiftVo vo)
    {
        gift = vo;
        AwardCells.ShowAwards(Node, vo, firstX: 0, step: 0);
        Node.Get<Label>("titleBg/title").Text = $"在线{vo.value}分钟可领取";
        Node.Get<Label>("titleBg/num").Text = ColorConst.GetClearColorString(ItemTemplate.Of(AwardCells.AwardsOf(vo).Last().Id).name);
        CountDown();
        Every(1, 1, CountDown);
    }

    public void SetState(EGiftState state)
    {
        AwardCells.ShowState(state, get, getDisable, getHave);
        // Read after ShowState, so the countdown is visible exactly while the "not yet" mark is.
        time.Active = getDisable.Active;
    }

    void CountDown()
    {
        var welfare = SignInManager.Instance;
        SetState(welfare.GetOnLineGiftState(gift));
        // The gift counts in minutes, the manager in seconds: 30 minutes with 1500 seconds online
        // leaves 300. From 3600 seconds up, another format is used.
        int left = gift.value * 60 - welfare.GetTotalOnLineTime();
        time.Text = Global.TimeFormat(left, left >= 3600 ? 1 : 0);
    }
}
