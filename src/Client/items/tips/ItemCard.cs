namespace Qinglan;

/// <summary>The head that the large and the small tips of an item share: icon, name, and the level that it needs. Equipment has another.</summary>
static class ItemCard
{
    public static void Draw(ItemTemplate item, Label name, Label level, Image icon, Image frame)
    {
        bool reached = CharacterPlayer.character_property.getLevel() >= item.usedLevel;
        name.Text = ColorConst.Format(EquipmentManager.GetInstance().GetItemQualityColor(item.quality), item.name);
        level.Text = ColorConst.Format(reached ? ColorConst.Color_Bai : ColorConst.Color_Red, item.usedLevel);
        icon.Texture = SourceManager.Instance.getTextByIconName(item.icon);
        frame.Sprite = BagManager.Instance.getItemBgByType(item.quality) ?? "";
    }
}
