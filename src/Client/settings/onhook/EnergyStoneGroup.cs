namespace Qinglan;

/// <summary>The widgets of one energy stone: its switch, its pool, and how many are in the bag.</summary>
sealed class EnergyStoneGroup(Node group, uint stone, Action<bool> switched)
{
    readonly OpenShutSwitch onOff = new(group, null, switched);

    public void Show(bool on, int pool)
    {
        onOff.Show(on);
        group.Get<Label>("num").Text = $"{pool}/{EnergyStoneRules.LargestPool}";
        group.Get<Slider>("slider").Value = (float)pool / EnergyStoneRules.LargestPool;
        group.Get<Label>("num/Label").Text =
            ViewHelper.FormatLanguage("每秒最多回复{0}点血/蓝", EnergyStoneRules.PerSecond(CharacterPlayer.character_property.getLevel()));
    }

    public void ShowStock()
    {
        group.Get<ItemCell>("item").Show(stone, 0);
        group.Get<Label>("item/num").Text = $"{ItemManager.GetInstance().GetItemNumById(stone)}";
    }
}
