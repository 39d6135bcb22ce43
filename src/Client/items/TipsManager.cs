/*
 * Holds the tapped item for the tips, and opens and closes their windows. Closing all tips
 * includes the buff tips.
 */
namespace Qinglan;

/// <summary>Explains whatever the player taps, to be written: knows what was tapped.</summary>
[Unbuilt]
sealed class TipsManager
{
    public static TipsManager Instance => One<TipsManager>.Instance;

    public ItemInfo? Iteminfo { get; set; }
    public Node? IconTrans;
    public TipsOpenWindowType TipsOpenWindow { get; set; } = TipsOpenWindowType.DisplayInfo;

    public void CloseAllTipsUI()
    {
        UIManager.Instance.closeWindow("ui_tips");
        CloseBuffTips();
    }

    public void ShowBuffTips(int whose)
    {
        CloseAllTipsUI();
        UIManager.Instance.openWindowUI(BuffTipsView.Window, null);
        // The window is opened with null, so it learns whose buffs to list from this message,
        // which must follow the opening.
        Gate.instance.sendNotification(MsgConstant.MSG_BUFF_TIPS_SHOW_LIST, whose);
    }

    public void CloseBuffTips() => UIManager.Instance.closeWindow(BuffTipsView.Window);
}
