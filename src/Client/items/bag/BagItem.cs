namespace Qinglan;

/// <summary>A cell of the small bag window. It also shows the level and the strengthening of a piece of equipment, which the large window leaves to
/// the tips. A tap on a locked cell offers to open the places up to it.</summary>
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
