namespace Qinglan;

/// <summary>A chest from which the player chooses one kind of item. The server offers the chest and receives the choice.</summary>
sealed class ChestManager
{
    public const string Window = "ui_chest";

    public static ChestManager instance => One<ChestManager>.Instance;

    public List<ItemTemplate> selectItems = [];
    /// <summary>The kind of item that the player has chosen last; 0 for none.</summary>
    public uint currSelectItemId;
    /// <summary>How many chests the player wants to open, and how many he may open at once.</summary>
    public int useNum = 1, useNumMax;
    /// <summary>How many of these chests the bag holds.</summary>
    public uint remainNum;

    uint actionId, chestId;

    public void Offer(IEnumerable<ItemTemplate> items, uint action, int most, uint chest)
    {
        selectItems = [.. items.Where(item => item.id != 0)];
        actionId = action;
        chestId = chest;
        useNum = 1;
        useNumMax = most;
        remainNum = ItemManager.GetInstance().GetItemNumById(chest);
        // The previous choice only stays if this chest offers that item too.
        if (!selectItems.Exists(item => item.id == currSelectItemId)) currSelectItemId = 0;
        UIManager.Instance.closeWindow(Window);
        FastOpenManager.Open(Window);
    }

    /// <summary>How many of an offered item one chest gives.</summary>
    public long CountOf(ItemTemplate offer) => ItemTemplate.Of(chestId).choices.Find(choice => choice.Id == offer.id)?.Num ?? 1;

    public void ChangeCount(int by) => useNum = Math.Min(Math.Max(useNum + by, 1), Math.Min(useNumMax, (int)remainNum));

    public void SendChoice() => LuaAction.sendAction(actionId, currSelectItemId, (uint)useNum);
}
