/*
 * Check walks through three tables in turn and reports each row whose ID breaks a rule of digits
 * or range. The rows are judged one by one, so a fault does not hide the next. A missing ID throws
 * instead.
 */
namespace Check;

/// <summary>Checks the IDs of fashions, titles and wings: the game reads some of their digits, and messages have little room for them.</summary>
sealed class AppearanceIds : Rule
{
    const int MostWingModels = 32;

    static readonly int[] terms = [86400, 604800, 2592000, -1];

    public override void Check(Report report)
    {
        foreach (var (id, cells) in GameTables.Table("Item").Rows.Where(row => (int?)row.Item2.Attribute("ItemType") == 15))
        {
            int item = (int)cells.Attribute("ID")!;
            // The place in terms, counted from 1, is the digit: 604800 needs a 2. A missing or
            // unlisted FashionTime gives 0.
            if (Array.IndexOf(terms, (int?)cells.Attribute("FashionTime") ?? 0) + 1 != item / 10 % 10)
                report.Add($"Item.xml: the tens digit of fashion {id} does not match its FashionTime");
            // Only the tens digit is replaced, by 1, so 12335 and 12345 both need row 12315.
            if (!GameTables.Table("Equipment").Ids.Contains($"{item / 100 * 100 + 10 + item % 10}"))
                report.Add($"Item.xml: {id} activates no row of Equipment");
        }
        foreach (var (id, cells) in GameTables.Table("fruition").Rows)
            if ((int)cells.Attribute("ID")! is < 1 or > byte.MaxValue) report.Add($"fruition.xml: title {id} does not fit into a byte");
        foreach (var (id, cells) in GameTables.Table("WingModel").Rows)
            if ((int)cells.Attribute("ID")! % 1000 is < 1 or > MostWingModels) report.Add($"WingModel.xml: model {id} has no bit of its own");
    }
}
