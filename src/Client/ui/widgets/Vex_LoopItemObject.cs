namespace Qinglan;

/// <summary>What a line of a long list shows.</summary>
class Vex_LoopItemData;

/// <summary>A line of a long list: those that leave at one end come back at the other.</summary>
sealed class Vex_LoopItemObject
{
    public Widget? widget;
    public Node? tran;
    /// <summary>-1 while it shows nothing.</summary>
    public int dataIndex = -1;
    public Vex_LoopItemObject? front, back;

    public bool FrontVisible => IsVisible(front);
    public bool BackVisible => IsVisible(back);

    static bool IsVisible(Vex_LoopItemObject? item) =>
        item?.widget is { Exists: true, Enabled: true, Alpha: > 0 } widget && widget.Node.ActiveInTree;
}
