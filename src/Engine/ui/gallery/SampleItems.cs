/*
 * Fills the gallery's copied cells with made-up items, choosing icon, quality, count and marks
 * from the cell's number alone, so that the same number looks the same each time.
 */
namespace Engine;

/// <summary>Items to be seen in empty cells.</summary>
static class SampleItems
{
    /// <summary>
    /// Cells 0 to 22 hold an item, 23 to 39 stay as they are, and those from 40 on show a lock.
    /// </summary>
    const int Have = 23, Unlocked = 40;

    static readonly string[] items =
    [
        "it_sword", "it_pill", "it_ingot", "it_crystal2", "it_boots", "it_herb", "it_robe", "it_talisman", "it_hp", "it_feather",
        "it_mp", "it_egg", "it_ring", "it_scroll", "it_pendant", "it_crystal", "it_sword2", "it_pill2", "it_robe2", "it_anger",
    ];

    static readonly string[] qualities = ["white", "orange", "yellow", "purple", "blue"];

    /// <summary>Shows an item in the cell, or a lock, if the node is a cell at all.</summary>
    public static void Fill(Node cell, int number)
    {
        if (cell.GetOrNull<Image>("icon") is not { } icon || cell.GetOrNull<Image>("quality") is not { } quality) return;
        if (number >= Have)
        {
            if (number >= Unlocked) Show(cell, "lock");
            return;
        }
        icon.Active = quality.Active = true;
        icon.Sprite = items[number % items.Length];
        // Mixes the qualities without a plain cycle: number 6 gives (18 + 1) % 5 = 4, blue.
        quality.Sprite = "q_" + qualities[(number * 3 + number / 5) % qualities.Length];
        // Number 2 shows 3 + 26 = 29.
        if (number % 3 == 2 && cell.FindOrNull("num")?.GetOrNull<Label>() is { } count) count.Text = $"{3 + number * 13 % 90}";
        if (number % 5 == 1) Show(cell, "bind");
        if (number % 8 == 0) Show(cell, "balance");
        if (number == 6) Show(cell, "select");
    }

    /// <summary>
    /// Cells without such a part are left alone.
    /// </summary>
    static void Show(Node cell, string part) => cell.FindOrNull(part)?.Active = true;
}
