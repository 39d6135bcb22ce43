/*
 * Turns fighting properties into localized names and coloured label texts. RefreshBaseInfo walks
 * an attribute list, finds or clones one row per shown entry, and hands the row's two labels to
 * RefreshPetEquipBaseInfo. That method merges the lower and upper bound of an attack into one
 * value, looking up the upper one with GetAttackUp, and takes the name from
 * GetBaseAttributeTypeName.
 */
namespace Qinglan;

// How fighting properties are named and listed.
sealed partial class Global
{
    const string NamePrefix = "Equip_eFPC_";

    /// <summary>
    /// The enum member's own name is the text key, so renaming a member changes which text is
    /// looked up. With bol set, spaces are stripped from the result.
    /// </summary>
    public static string GetPropertyString(int te, bool bol)
    {
        string text = LanguageManager.GetText(((eFighintPropertyCate)te).ToString());
        return bol ? text.Replace(" ", "") : text;
    }

    /// <summary>The name of a fighting property as equipment shows it; empty for a value that is no property.</summary>
    public static string GetBaseAttributeTypeName(eFighintPropertyCate trypeCate, bool isMax) => trypeCate switch
    {
        <= eFighintPropertyCate.eFPC_None or >= eFighintPropertyCate.eFpc_End => "",
        eFighintPropertyCate.eFPC_MaxHP => LanguageManager.GetText(NamePrefix + (isMax ? "Max_HP" : "Base_HP")),
        eFighintPropertyCate.eFPC_MaxMP => LanguageManager.GetText(NamePrefix + (isMax ? "Max_MP" : "Base_MP")),
        eFighintPropertyCate.eFPC_Thorns => LanguageManager.GetText(NamePrefix + "Base_ThornsDamage"),
        _ => LanguageManager.GetText(NamePrefix + "Base_" + trypeCate.ToString()["eFPC_".Length..]),
    };

    /// <summary>The first attribute of this kind in the list, or an empty one if there is none.</summary>
    public static AttributeValue GetAttackUp(List<AttributeValue> attrs, eFighintPropertyCate cate)
    {
        foreach (var attribute in attrs)
            if (attribute.Type == cate) return attribute;
        // Type eFPC_None and value 0 let a caller read Value without checking whether anything was
        // found.
        return new(eFighintPropertyCate.eFPC_None, 0);
    }

    /// <summary>Fills a grid with a row for each property. The upper bounds of attacks stand beside their lower ones.</summary>
    public static void RefreshBaseInfo(List<AttributeValue> attrs, Node grid, Node pre,
        string splitStr, string attackDownOrUpStr, string typeColor, string valueColor)
    {
        for (int a = 0; a < attrs.Count; a++)
        {
            // An upper bound gets no row, so one without its lower bound in the list is not shown.
            if (attrs[a].Type is eFighintPropertyCate.eFPC_PAttackUL or eFighintPropertyCate.eFPC_MAttackUL) continue;
            // Rows are named by list index, so a later refresh reuses them; skipped entries leave
            // gaps, such as "0", "2".
            string name = a.ToString();
            var row = grid.FindOrNull(name) ?? pre.Clone(grid, name);
            RefreshPetEquipBaseInfo(row.Get<Label>("attrType"), row.Get<Label>("attrValue"), attrs, attrs[a],
                splitStr, attackDownOrUpStr, typeColor, valueColor);
            row.Active = true;
        }
        grid.GetOrNull<Grid>()?.Arrange();
    }

    public static void RefreshPetEquipBaseInfo(Label typeLabel, Label valueLabel, List<AttributeValue> attrs, AttributeValue attribute,
        string splitStr, string attackDownOrUpStr, string typeColor, string valueColor)
    {
        var (kind, upper) = attribute.Type switch
        {
            eFighintPropertyCate.eFPC_PAttackDL => (eFighintPropertyCate.eFPC_PDAttack, eFighintPropertyCate.eFPC_PAttackUL),
            eFighintPropertyCate.eFPC_MAttackDL => (eFighintPropertyCate.eFPC_MDAttack, eFighintPropertyCate.eFPC_MAttackUL),
            var other => (other, eFighintPropertyCate.eFPC_None),
        };
        string value = attribute.Value.ToString();
        // With "-" as separator, bounds 10 and 20 give "10-20"; a missing upper bound reads as 0,
        // giving "10-0".
        if (upper != eFighintPropertyCate.eFPC_None)
            value = attackDownOrUpStr.Length > 0 ? value + attackDownOrUpStr + GetAttackUp(attrs, upper).Value : "";
        // Passing false selects the base names, so eFPC_MaxHP looks up "Equip_eFPC_Base_HP".
        typeLabel.Text = Colored(typeColor, GetBaseAttributeTypeName(kind, false) + splitStr);
        valueLabel.Text = Colored(valueColor, value);
    }

    /// <summary>
    /// An empty colour leaves the text unformatted.
    /// </summary>
    static string Colored(string color, string text) => color.Length > 0 ? ColorConst.Format(color, text) : text;
}
