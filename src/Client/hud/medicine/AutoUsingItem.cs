namespace Qinglan;

/// <summary>For layouts of scripts: an entry of a list from which the player chooses the long-lasting potion that is drunk automatically.</summary>
sealed class AutoUsingItem : ItemCell
{
    MedicineItemData? _medicineItem;

    public AutoUsingItem() => Title = "name";

    public void DisplayItem(MedicineItemData data)
    {
        (_medicineItem, Active) = (data, true);
        Draw(ItemTemplate.Of(data.id), $"{data.num}", bound: false);
    }

    public override void OnClick() => Gate.Send(MsgConstant.MSG_SETTING_SELECT_ITEM, _medicineItem);
}
