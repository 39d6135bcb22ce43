namespace Qinglan;

/// <summary>Shows how the battle for the tree of life has ended.</summary>
sealed class ActiveAwardManager
{
    public const string Window = "ui_huodong_result";
    /// <summary>The ID of the battle for the tree of life in the table of activities.</summary>
    public const int protectLifeTreeId = LifeTreeRules.Activity;

    public static ActiveAwardManager Instance => One<ActiveAwardManager>.Instance;

    public void openWindow(bool success)
    {
        FastOpenManager.Open(Window);
        Gate.Send(MsgConstant.MSG_ACTIVE_AWARD_SHOW_AWARD_PANEL, success);
    }
}
