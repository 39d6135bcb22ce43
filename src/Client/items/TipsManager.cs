namespace Qinglan;

/// <summary>Explains whatever the player taps, to be written: knows what was tapped.</summary>
sealed partial class TipsManager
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
}
