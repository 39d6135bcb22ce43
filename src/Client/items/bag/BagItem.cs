namespace Qinglan;

/// <summary>A bag cell for windows that only fill it. It shows a piece's level and strengthening, and a tap on a locked cell offers to open
/// it.</summary>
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
