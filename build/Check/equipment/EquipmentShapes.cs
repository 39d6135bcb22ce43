namespace Check;

/// <summary>Checks what the tips of equipment and the page for advancing it expect of their tables.</summary>
sealed class EquipmentShapes : Rule
{
    /// <summary>How many pieces a suit has. The tips show an effect for every two pieces, and the realm reads four effects.</summary>
    const int PiecesOfSuit = 8;

    public override void Check(Report report)
    {
        var suits = GameTables.Table("Item").Rows.Where(row => Cell(row.Cells, "ItemType") == "1").CountBy(row => Cell(row.Cells, "Param1"));
        foreach (var (suit, pieces) in suits.Where(suit => suit.Key is not ("" or "0") && suit.Value != PiecesOfSuit))
            report.Add($"EquipmentSuit.xml: suit {suit} has {pieces} pieces instead of {PiecesOfSuit}");
        foreach (var (id, cells) in GameTables.Table("Equipment").Rows)
            if (Cell(cells, "EquipmentUp") != "" && Cell(cells, "UpRate").Split(',').Length != 2)
                report.Add($"Equipment.xml: row {id} advances, so its UpRate needs two chances: without and with the luck stone");
    }

    static string Cell(Row row, string column) => row.Attribute(column)?.Value ?? "";
}
