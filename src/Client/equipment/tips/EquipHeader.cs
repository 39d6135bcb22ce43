namespace Qinglan;

/// <summary>The beginning of most tips of equipment: picture, name, part of the body and required level.</summary>
sealed class EquipHeader : Component
{
    [Child("icon")] Image icon = null!;
    [Child("quality")] Image frame = null!;
    [Child("Label_name")] Label name = null!;
    [Child("Label_type/Label_type")] Label part = null!;
    [Child("Label_level/Label_level")] Label level = null!;
    [Child("panel_attribute/miaoshuLabel")] Label description = null!;

    /// <summary>The text of a requirement, in red if the player does not meet it.</summary>
    public static string Requirement(object text, bool met) => ColorConst.Format(met ? ColorConst.Color_Bai : ColorConst.Color_Red, text);

    public static string LevelText(EquipmentStruct piece) =>
        Requirement(piece.Item.usedLevel, FenShenManager.RecordOf(TipsPieces.IsForClone(piece)).getLevel() >= piece.Item.usedLevel);

    /// <summary>The name with the level of strengthening, both in the colour of the name.</summary>
    /// <param name="levelFormat">The format in which the level is written.</param>
    public static string NameText(EquipmentStruct piece, string levelFormat) =>
        piece.Item.name.Replace("[-]", "") + (piece.intensifyLevel == 0 ? "" : string.Format(levelFormat, piece.intensifyLevel));

    public static void ShowPicture(ItemTemplate item, Image icon, Image frame)
    {
        icon.Texture = SourceManager.Instance.getTextByIconName(item.icon);
        frame.Sprite = BagManager.Instance.getItemBgByType(item.quality) ?? "";
    }

    /// <summary>Shows an arrow that points up if the value is higher than the other, else down. It is hidden if both are equal or there is no
    /// other.</summary>
    public static void ShowArrow(Image arrow, long value, long? other)
    {
        arrow.Enabled = other is not null && other != value;
        arrow.Sprite = value > other ? "IMG_shuzhishangshengjiantou" : "IMG_shuzhixiajiangjiantou";
    }

    public void Show(EquipmentStruct piece, string levelFormat)
    {
        var (item, bag) = (piece.Item, BagManager.Instance);
        ShowPicture(item, icon, frame);
        name.Text = NameText(piece, levelFormat);
        part.Text = piece.IsForPets ? bag.GetPetEquipPartString(piece.petEquipPart) : bag.GetEquipPartString(piece.equipPart);
        level.Text = LevelText(piece);
        description.Text = item.discription;
    }
}
