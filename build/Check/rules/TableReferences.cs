namespace Check;

/// <summary>What a cell names must be a row of another table. 0 is nobody. Each feature lists the references of its
/// tables in a class of its own.</summary>
abstract class TableReferences : Rule
{
    /// <param name="Of">A cell may hold groups of so many numbers…</param>
    /// <param name="At">…of which one is the reference.</param>
    /// <param name="Per">The row's ID is the number divided by this.</param>
    /// <param name="Where">A cell that the row must have for this to hold, such as "type=1".</param>
    /// <param name="Unless">A column whose presence excuses the row.</param>
    protected sealed record Reference(string Table, string Column, string To, int Of = 1, int At = 0, int Per = 1, string Where = "", string Unless = "");

    /// <summary>Awards give currencies by their small numbers; their items begin here.</summary>
    const int currencies = 100, money = 1000000;

    protected abstract Reference[] References { get; }

    /// <param name="columns">With blanks between them; each holds groups of numbers that begin with an item.</param>
    /// <param name="of">How many numbers a group has.</param>
    protected static IEnumerable<Reference> Items(string table, string columns, int of = 1) =>
        columns.Split(' ').Select(column => new Reference(table, column, "Item", of));

    public override void Check(Report report)
    {
        foreach (var reference in References) Check(reference, report);
    }

    static void Check(Reference reference, Report report)
    {
        var known = GameTables.Table(reference.To).Ids;
        foreach (var (id, cells) in GameTables.Table(reference.Table).Rows)
        {
            if (reference.Where.Split('=') is [var column, var value] && cells.Attribute(column)?.Value != value) continue;
            if (reference.Unless != "" && cells.Attribute(reference.Unless) is not null) continue;
            string[] numbers = (cells.Attribute(reference.Column)?.Value ?? "0").Split(',', '|', ';');
            for (int i = reference.At; i < numbers.Length; i += reference.Of)
            {
                if (!int.TryParse(numbers[i], out int number) || number == 0) continue;
                int row = reference.To == "Item" && number < currencies ? money + number : number / reference.Per;
                if (!known.Contains($"{row}"))
                    report.Add($"{reference.Table}.xml: row {id}, {reference.Column}: {reference.To} has no row {row}");
            }
        }
    }
}
