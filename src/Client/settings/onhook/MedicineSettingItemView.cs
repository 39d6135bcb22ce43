namespace Qinglan;

/// <summary>A row of the list from which the player chooses what is drunk automatically.</summary>
sealed class MedicineSettingItemView : Component
{
    MedicineItemData? medicine;

    public void DisplayItem(MedicineItemData data)
    {
        medicine = data;
        var item = ItemManager.GetInstance().GetTemplateByTempId(data.id);
        bool tooStrong = CharacterPlayer.character_property.getLevel() < item.usedLevel;
        (Node.Get<Label>("name").Text, Node.Get<Label>("effect").Text) = (item.name, item.FunctionDis);
        Node.Get<Label>("num").Text = ColorConst.Format(data.num == 0 ? "f61515" : "37E532", data.num);
        Node.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(item.icon);
        Node.Get<Image>("quality").Sprite = BagManager.Instance.getItemBgByType(item.quality) ?? "";
        (Node.Find("mask").Active, Node.Find("getpath").Active) = (tooStrong, !tooStrong && data.num < 1);
    }

    /// <summary>A medicine that the player lacks can be chosen, too, as it can be bought automatically.</summary>
    public override void OnClick()
    {
        if (medicine is null) return;
        if (Node.Find("mask").Active)
        {
            ViewHelper.DisplayMessageLanguage("msg_use_not_enough_level");
            return;
        }
        if (medicine.num < 1) TipsManager.Instance.ShowSources(medicine.id, Node);
        Gate.Send(MsgConstant.MSG_ONHOOK_SETTING_MEDICINE, medicine.id);
        Gate.Send(MsgConstant.MSG_ONHOOK_SETTING_CLOSEMEDICINE);
    }
}
