using static Qinglan.EGiftState;

namespace Qinglan;

/// <summary>A cell of the calendar of awards: a day of the month, or one of today's awards.</summary>
sealed class MonthAwardItemView : Component
{
    [Child("monthaward/haveSigned")] Node haveSigned = null!;
    [Child("resign")] Node resign = null!;
    [Child("today")] Node today = null!;
    [Child("date")] Label date = null!;

    public void Init(GiftVo? vo)
    {
        if (vo is null) return;
        date.Text = $"{vo.day + 1}";
        Show(vo.award_item[0]);
    }

    /// <summary>Shows one of the day's awards. The cell's node is named by the index of that award.</summary>
    public void InitShowAllAward(GiftVo vo)
    {
        date.Text = "";
        Show(vo.award_item[Cells.Int(Node.Name)]);
    }

    public void SetState(EGiftState state) => (haveSigned.Active, resign.Active, today.Active) =
        (state == eGiftState_HaveReceived, state == eGiftState_ReReceive, state == eGiftState_CanReceive);

    void Show(ItemInfo award)
    {
        Node.Get<ItemCell>().Show(award.Id, award.Num);
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
    }
}

/// <summary>The cell of the award for having signed in on a certain number of days in a month.</summary>
sealed class AddmonthAwardItemView : Component
{
    const string ClaimEffect = "Effect/Prefab/UI/ui_liuguang/ui_lingqu";

    [Child("icon")] Node icon = null!;
    [Child("monthaward/haveSigned")] Node haveSigned = null!;
    [Child("mengban")] Node mengban = null!;
    [Child("effect")] ResultEffect effect = null!;
    [Child("Label")] Label title = null!;
    ItemInfo award = null!;

    public void Init(GiftVo vo)
    {
        award = vo.award_item[0];
        title.Text = $"月签{vo.value}次";
        SetState(SignInManager.Instance.GetAddMonthAwardState(vo));
    }

    public void SetState(EGiftState state)
    {
        bool claimable = state == eGiftState_CanReceive;
        (mengban.Active, haveSigned.Active) = (state is eGiftState_None or eGiftState_ReReceive, state == eGiftState_HaveReceived);
        Node.Get<ItemCell>().Show(award.Id, award.Num);
        // While the award can be claimed, a tap on its icon must only claim it, not open its tips as well.
        if (claimable) icon.GetOrNull<BtnTipsMsg>()?.Destroy();
        if (!claimable) effect.Clear();
        else if (effect.Shown is null) effect.Play(ClaimEffect);
    }
}
