/*
 * Declares which columns of the forging tables point to other tables, and checks the limits that
 * the forging pages set. ForgingShapes reads raw cells through Cell and Count, and reports each
 * limit that is broken.
 */
using Rules;

namespace Check;

sealed class ForgingReferences : TableReferences
{
    protected override Reference[] References =>
    [
        new("MoonStone", "ID", "Item"),
        new("EquipPassivitySkill", "Skill", "Skilldata"),
        .. Items("Strengthening", "BlessItemUsed"),
        .. Items("shengxingsystem", "BlessItemUsed"),
        .. Items("Strengthening", "LuckyItemUsed", of: 2),
        .. Items("shengxingsystem", "LuckyItemUsed", of: 2),
    ];
}

/// <summary>Checks what the pages for strengthening, stars and sharpening expect of their tables.</summary>
sealed class ForgingShapes : Rule
{
    const int RowsOfGains = 3, Stars = 9;

    public override void Check(Report report)
    {
        foreach (string table in (string[])["Strengthening", "shengxingsystem"])
            foreach (var (id, cells) in GameTables.Table(table).Rows)
                if (cells.Attributes().Any(cell => cell.Name.LocalName.StartsWith("Part_", StringComparison.Ordinal) && Count(cell.Value) > RowsOfGains))
                    report.Add($"{table}.xml: row {id} gives a part more than the {RowsOfGains} properties that the page shows");
        if (GameTables.Table("shengxingsystem").Rows.Count(row => Cell(row.Cells, "UsedZhiYe") == "0") != Stars)
            report.Add($"shengxingsystem.xml: career 0 needs {Stars} rows, by which the slots of stars are drawn");

        // The keys are texts, as in the cells. A part and type without rows give an empty group,
        // so the check below reports them too.
        var costs = GameTables.Table("Sharpen").Rows.Select(row => row.Cells).ToLookup(row => (Cell(row, "Part"), Cell(row, "Type")));
        foreach (var part in EquipmentRules.Parts)
            foreach (var type in Enum.GetValues<SharpenType>()[1..])
            {
                // Types up to WithElement have three slots and later ones two, so "a|b|c" fits
                // only the former.
                int slots = type <= SharpenType.WithElement ? 3 : 2;
                // One row that fits is enough; others of the same part and type may list more
                // materials.
                if (!costs[($"{(int)part}", $"{(int)type}")].Any(row => Count(Cell(row, "Item")) <= slots))
                    report.Add($"Sharpen.xml: part {(int)part} needs a row of type {(int)type} with at most {slots} materials");
            }
    }

    /// <summary>
    /// An empty cell counts as 1, as splitting it gives one empty text.
    /// </summary>
    static int Count(string cell) => cell.Split('|').Length;
    static string Cell(Row row, string column) => row.Attribute(column)?.Value ?? "";
}
