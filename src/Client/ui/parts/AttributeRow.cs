namespace Qinglan;

/// <summary>
/// A property with its amount now and after the next step: "气血 120 → 150".
/// <code>-row node *x30 use=attribute_row +AttributeRow</code>
/// </summary>
sealed class AttributeRow : Component
{
    [Child("name")] Label name = null!;
    [Child("now")] Label now = null!;
    [Child("arrow")] Node arrow = null!;
    [Child("next")] Label next = null!;

    /// <summary>Gives the grid a row for each property that either list has.</summary>
    /// <param name="nextValues">The amounts after the next step; null if there is no next step.</param>
    public static void ShowAll(Node template, Node grid, IReadOnlyList<AttributeValue> values, IReadOnlyList<AttributeValue>? nextValues)
    {
        eFighintPropertyCate[] types = [.. values.Concat(nextValues ?? []).Select(value => value.Type).Distinct()];
        ViewHelper.FormatTemplate(template, grid, types, (type, row) =>
            row.Get<AttributeRow>().Show(type, AmountOf(values, type), nextValues is null ? null : AmountOf(nextValues, type)));
    }

    public void Show(eFighintPropertyCate type, int amount, int? nextAmount = null) =>
        Show(EquipmentManager.GetEquipAttributeName(type, false, false), $"{amount}", nextAmount?.ToString());

    /// <param name="nextText">The text after the next step; null if there is no next step.</param>
    public void Show(string caption, string text, string? nextText = null)
    {
        name.Text = caption;
        now.Text = text;
        next.Text = nextText ?? "";
        arrow.Active = nextText is not null;
    }

    static int AmountOf(IReadOnlyList<AttributeValue> values, eFighintPropertyCate type) =>
        values.Where(value => value.Type == type).Sum(value => value.Value);
}
