namespace Qinglan;

/// <summary>What a line of a long list shows.</summary>
class Vex_LoopItemData;

/// <summary>A line of a long list. Lines that leave the view at one end are used again at the other.</summary>
sealed class Vex_LoopItemObject
{
    public Widget? widget;
    public Node? tran;
    /// <summary>The index of the entry that the line shows; -1 while it shows none.</summary>
    public int dataIndex = -1;
    public Vex_LoopItemObject? front, back;

    public bool FrontVisible => IsVisible(front);
    public bool BackVisible => IsVisible(back);

    static bool IsVisible(Vex_LoopItemObject? item) =>
        item?.widget is { Exists: true, Enabled: true, Alpha: > 0 } widget && widget.Node.ActiveInTree;
}
