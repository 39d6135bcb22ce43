/*
 * Fills a row with a medicine's template data and count, and turns a tap into one of three
 * results. DisplayItem sets the row's state and OnClick acts on it: an owned medicine above the
 * player's level only brings a message, a usable one is sent out as the choice, and one that is
 * not owned shows its sources.
 */
namespace Qinglan;

/// <summary>A row of the list from which the player chooses the medicine for a button.</summary>
sealed class MedicineItem : Component
{
    [Child("name")] Label name = null!;
    [Child("description")] Label description = null!;
    [Child("num")] Label num = null!;
    [Child("icon")] Image icon = null!;
    [Child("quality")] Image quality = null!;
    [Child("mask")] Node tooStrong = null!;
    [Child("getpath")] Node notOwned = null!;

    MedicineItemData? _medicineItem;

    public static bool CanBeChosen(MedicineItemData data) =>
        data.num > 0 && ItemManager.GetInstance().GetTemplateByTempId(data.id).usedLevel <= CharacterPlayer.character_property.getLevel();

    public void DisplayItem(MedicineItemData data)
    {
        _medicineItem = data;
        var item = ItemManager.GetInstance().GetTemplateByTempId(data.id);
        (name.Text, description.Text, num.Text) = (item.name, item.FunctionDis, data.num > 0 ? $"{data.num}" : "");
        icon.Texture = SourceManager.Instance.getTextByIconName(item.icon);
        quality.Sprite = BagManager.Instance.getItemBgByType(item.quality) ?? "";
        notOwned.Active = icon.Grey = data.num < 1;
        // CanBeChosen is also false for a count of 0, so without the first test a missing medicine
        // would bring the level message instead of its sources.
        tooStrong.Active = data.num > 0 && !CanBeChosen(data);
        GuideMarks.MarkPotion(Node, data.id);
    }

    public override void OnClick()
    {
        if (_medicineItem is null) return;
        // This state dates from the last DisplayItem, so a level gained since then counts only
        // once the row is filled again.
        if (tooStrong.Active)
        {
            ViewHelper.DisplayMessageLanguage("msg_use_not_enough_level");
            return;
        }
        if (_medicineItem.num > 0) Choose(_medicineItem);
        else TipsManager.Instance.ShowSources(_medicineItem.id, Node);
        Gate.Send(MsgConstant.MSG_CLOSE_MEDICINE_PANEL);
    }

    static void Choose(MedicineItemData medicine)
    {
        Gate.Send(MsgConstant.MSG_DISPLAY_BTN_MEDICINE, medicine);
        if (medicine.id == GuideMarks.FirstPotion)
            Gate.Send(MsgConstant.MSG_GUIDE_SEND_TRIGGER, new Trigger(TriggerType.ButtonClick, $"{medicine.id}"));
    }
}
