namespace Qinglan;

/// <summary>One of the materials among which a picker lets the player choose. A tap on the chosen one opens its tips.</summary>
sealed class MaterialChoice : Component
{
    [Child("icon")] GrowthCell cell = null!;
    [Child("xz")] Node frame = null!;

    public void Show(long itemId, long need, bool chosen, Action choose)
    {
        cell.ShowMaterial(itemId, need);
        cell.Node.Events.Click = _ => choose();
        frame.Active = chosen;
        BtnTipsMsg.On(frame).Hold(new ItemInfo((uint)itemId, 0, 0, 0));
    }
}
