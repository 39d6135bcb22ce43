using static Rules.eFighintPropertyCate;

namespace Qinglan;

/// <summary>A titled list of properties in the tips of equipment. It uses the rows "attr0", "attr1"… of its layout, each with the labels "attname"
/// and "attvalue". Properties beyond the last row are not shown.</summary>
sealed class AttributeItem : Component
{
    [Child("title")] Label _titleLabel = null!;

    IEnumerable<Node> Rows => Node.Children.Where(child => child.Name.StartsWith("attr", StringComparison.Ordinal));

    /// <summary>The texts of the rows. The lower and upper bound of an attack share one row: "物理攻击: 100~150".</summary>
    public static IEnumerable<(string Name, string Value)> Lines(List<AttributeValue> attrs, bool isAddprop, bool isItemProp)
    {
        foreach (var attr in attrs)
        {
            if (attr.Type is eFPC_PAttackUL or eFPC_MAttackUL && attrs.Exists(other => other.Type == attr.Type - 1)) continue;
            if (attr.Type is eFPC_PAttackDL or eFPC_MAttackDL)
            {
                var attack = attr.Type == eFPC_PAttackDL ? eFPC_PDAttack : eFPC_MDAttack;
                int upper = attrs.Find(other => other.Type == attr.Type + 1).Value;
                yield return (EquipmentManager.GetEquipAttributeName(attack, true, isItemProp), $": {attr.Value}~{upper}");
            }
            else yield return (EquipmentManager.GetEquipAttributeName(attr.Type, isAddprop, isItemProp), $":  {attr.Value}");
        }
    }

    public void DisplayItem(List<AttributeValue> attrs, string title, bool isAddprop, bool isItemProp) =>
        Show(title, [.. Lines(attrs, isAddprop, isItemProp)]);

    /// <summary>Shows properties from refining, each in the colour of its quality.</summary>
    public void DisplayItems(List<AttributeValue> attrs, string title, bool isAddprop, bool isItemProp) => Show(title,
    [
        .. from attr in attrs
           let name = ColorConst.GetClearColorString(EquipmentManager.GetEquipAttributeName(attr.Type, isAddprop, isItemProp))
           select (Colored(attr, name), Colored(attr, $"{attr.Value}")),
    ]);

    public void OtherDisplayItems(byte[] attrs, ushort[] shuxingvalue, string title, bool isAddprop, bool isItemProp) =>
        DisplayItems(AttributeValue.Pairs(attrs, shuxingvalue), title, isAddprop, isItemProp);

    public void Clear()
    {
        Show("", []);
        Active = false;
    }

    static string Colored(AttributeValue attr, string text) =>
        RefineEquipManager.Instance.GetColorByAttributeValue((int)attr.Type, attr.Value, text, isTips: true) ?? "";

    void Show(string title, (string Name, string Value)[] lines)
    {
        Active = true;
        _titleLabel.Text = title;
        _titleLabel.Active = title.Length > 0;
        foreach (var (i, row) in Rows.Index())
        {
            row.Active = i < lines.Length;
            row.Get<Label>("attname").Text = row.Active ? lines[i].Name : "";
            row.Get<Label>("attvalue").Text = row.Active ? lines[i].Value : "";
        }
    }
}
