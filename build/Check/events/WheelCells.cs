namespace Check;

/// <summary>Checks that a wheel has one prize for each of its cells and no item twice, as it stops on the cell of the item that was won.</summary>
sealed class WheelCells : Rule
{
    static readonly (string Draw, int Cells)[] wheels = [("4", 14), ("5", 8), ("6", 12), ("7", 8)];

    public override void Check(Report report)
    {
        var prizes = GameTables.Table("Prize").Rows.ToLookup(row => row.Item2.Attribute("Draw")?.Value, row => row.Item2.Attribute("Item")?.Value);
        foreach (var (draw, cells) in wheels)
            if (prizes[draw].Count() != cells || prizes[draw].Distinct().Count() != cells)
                report.Add($"Prize.xml: draw {draw} needs exactly {cells} prizes, each another item");
    }
}
