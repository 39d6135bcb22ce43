namespace Check;

/// <summary>Checks that the row exists to which a cell refers in another table; 0 refers to none. Each feature lists the references of its tables in
/// a class of its own.</summary>
abstract class TableReferences : Rule
{
    /// <param name="Of">How many numbers form a group in the cell.</param>
    /// <param name="At">The index of the reference within a group.</param>
    /// <param name="Per">The number by which the cell's number must be divided to get the ID of the row.</param>
    /// <param name="Where">A cell that the row must have to be checked, such as "type=1".</param>
    /// <param name="Unless">The name of a column. Rows that have it are not checked.</param>
    protected sealed record Reference(string Table, string Column, string To, int Of = 1, int At = 0, int Per = 1, string Where = "", string Unless = "");

    /// <summary>Awards name currencies by small numbers, below the first value. The second value, added to such a number, gives the ID of the
    /// currency's item.</summary>
    const int currencies = 100, money = 1000000;

    protected abstract Reference[] References { get; }

    /// <param name="columns">The names of columns, separated by blanks. Each column holds groups of numbers that begin with an item.</param>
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
