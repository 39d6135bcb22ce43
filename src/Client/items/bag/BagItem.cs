namespace Qinglan;

/// <summary>A bag cell that needs no help from its window: it names a piece's levels, and offers its own place for sale.</summary>
sealed class BagItem : BagCell
{
    public void DisplayItem(ItemStruct itemInfo) => Show(itemInfo);
    public void ResertItem() => Clear();

    public override void Show(ItemStruct? item)
    {
        base.Show(item);
        var record = Item?.itemType == eItemType.eEquip ? EquipmentMarks.RecordOf(item!) : null;
        SetText("level", record is null ? "" : $"lv{Item!.usedLevel}");
        SetText("LabelEx", record?.intensifyLevel > 0 ? $"+{record.intensifyLevel}" : "");
    }

    public override void OnClick()
    {
        if (IsLocked) BagManager.Instance.OfferPlaces(Node.Number(), eDialogTime.eDialogTime_None);
    }
}
