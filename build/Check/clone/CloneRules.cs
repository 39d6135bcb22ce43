/*
 * Guards the clone's tables in two ways. CloneReferences lists the cells that must name a row of
 * Skilldata or Item, while CloneShapes checks numbering, ranges and prices within the tables. Its
 * Check looks at the simple tables first, then leaves the qi levels to CheckQi and the skills to
 * CheckSkills. They all read cells through RowsOf and Number.
 */
namespace Check;

sealed class CloneReferences : TableReferences
{
    protected override Reference[] References =>
    [
        new("fenshen_LearningSkill", "ID", "Skilldata"),
        new("fenshen_jingjie", "lucky_stone", "Item"),
        .. from table in (string[])["fenshen_jingjie", "fenshen_yuanqi", "fenshen_yuanqiEX"] from cost in Items(table, "need_item", of: 2) select cost,
    ];
}

/// <summary>Checks what the clone's windows and the realm expect of the clone's tables.</summary>
sealed class CloneShapes : Rule
{
    const int QiLines = 6, HighestQi = 300, HighestLook = 63, MostOrders = 4;

    public override void Check(Report report)
    {
        // Compares with the position in the table, so the order of the rows matters too: the third
        // row needs ID 2 and level 2.
        foreach (string table in (string[])["fenshen_xiuxing", "fenshen_jingjie", "fenshen_yuanqiEX"])
            if (!RowsOf(table).Index().All(row => Number(row.Item, "ID") == row.Index && Number(row.Item, "level") == row.Index))
                report.Add($"{table}.xml: ID and level must count up from 0 together");
        if (RowsOf("fenshen_huanhua").Any(row => Number(row, "ID") is < 1 or > HighestLook))
            report.Add($"fenshen_huanhua.xml: only IDs from 1 to {HighestLook} can be unlocked");
        CheckQi(report);
        CheckSkills(report);
    }

    static void CheckQi(Report report)
    {
        var steps = RowsOf("fenshen_yuanqi").ToDictionary(row => Number(row, "ID"));
        var ids = Enumerable.Range(1, QiLines).SelectMany(line => Enumerable.Range(line * 1000, HighestQi + 1));
        // The expected IDs run from 1000 to 1300, then 2000 to 2300, up to 6300. A gap ends the
        // method here, as the stages below are compared with these levels.
        if (!ids.All(id => steps.TryGetValue(id, out var row) && Number(row, "type") * 1000 + Number(row, "level") == id))
        {
            report.Add($"fenshen_yuanqi.xml: {QiLines} lines need the levels 0 to {HighestQi}, each with the ID 1000 * type + level");
            return;
        }
        foreach (var stage in RowsOf("fenshen_yuanqiEX").Skip(1))
        {
            int number = Number(stage, "ID");
            // Takes the first row of each type that belongs to the stage. With a need_bloodlv of
            // 10 that row must have level 11. A stage to which no row belongs passes.
            var firsts = steps.Values.Where(row => Number(row, "bloodpowerEX") == number).GroupBy(row => Number(row, "type"), (_, rows) => rows.First());
            if (firsts.Any(row => Number(row, "level") != Number(stage, "need_bloodlv") + 1 || Number(row, "need_gold") != Number(stage, "need_gold")))
                report.Add($"fenshen_yuanqiEX.xml: stage {number} must begin after need_bloodlv, and cost the gold of its first level");
        }
    }

    static void CheckSkills(Report report)
    {
        foreach (var career in RowsOf("fenshen_LearningSkill").Where(row => Number(row, "ID") % 100 == 0).GroupBy(row => Number(row, "WeaponType")))
        {
            var orders = career.GroupBy(row => Number(row, "Order"), row => Number(row, "LeftOrRight")).OrderBy(order => order.Key).ToList();
            // Orders are distinct and sorted, so the last must equal their count: 1, 2, 4 gives 4
            // against 3 and is reported. A single skill may have any side.
            if (orders.Count > MostOrders || orders[^1].Key != orders.Count || orders.Any(sides => sides.Order().ToArray() is not ([_] or [0, 1])))
                report.Add($"fenshen_LearningSkill.xml: career {career.Key} needs up to {MostOrders} orders from 1, each one skill or sides 0 and 1");
        }
    }

    static Row[] RowsOf(string table) => [.. GameTables.Table(table).Rows.Select(row => row.Cells)];
    /// <summary>
    /// Throws if the cell is missing or not a number, so such a row stops the check instead of
    /// being reported.
    /// </summary>
    static int Number(Row row, string column) => (int)row.Attribute(column)!;
}
