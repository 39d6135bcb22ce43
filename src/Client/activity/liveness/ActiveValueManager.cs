namespace Qinglan;

/// <summary>The liveness that today's activities have brought, and its five awards.</summary>
sealed class ActiveValueManager
{
    public const int AWARD_MAX = ActivityRules.LivenessAwards, Step = 20;
    /// <summary>The liveness at the right end of the bar, a little beyond the last award.</summary>
    const float ACTIVE_VALUE_MAX = 110;

    public static ActiveValueManager Instance => One<ActiveValueManager>.Instance;

    public int ActiveValue { get; set; }
    /// <summary>A mask with a bit for each award that the player has claimed.</summary>
    public int ActiveAward { get; set; }
    public float Progress => Math.Min(ActiveValue / ACTIVE_VALUE_MAX, 1);

    /// <param name="award">The number of the award, counted from 1.</param>
    public bool IsClaimed(int award) => (ActiveAward >> award - 1 & 1) != 0;
    public bool CanClaim(int award) => !IsClaimed(award) && ActiveValue >= award * Step;
    public bool CheckActiveAward() => Enumerable.Range(1, AWARD_MAX).Any(CanClaim);

    public void SendAskActiveInfo() => new GCAskActiveInfo().Send();

    public void SendAskActiveAward(int awardId)
    {
        if (CanClaim(awardId)) new GCAskActiveAward(awardId).Send();
    }

    public void OpenWindow()
    {
        FastOpenManager.Open("ui_act_award");
        Gate.Send(MsgConstant.MSG_UPDATE_AWARDS);
        Gate.Send(MsgConstant.MSG_UPDATE_ACTIVE_VALUE);
    }

    public void OpenWindowWeekTime()
    {
        if (!UIManager.Instance.isWindowOpen(ActiveWeekTimeView.Window)) FastOpenManager.Open(ActiveWeekTimeView.Window);
    }
}
