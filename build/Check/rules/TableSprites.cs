using Engine;

namespace Check;

/// <summary>Checks that the skin has the pictures that the rows of tables name by a single word.</summary>
sealed class TableSprites : Rule
{
    static readonly (string Table, string Column)[] columns =
        [("richang", "Icon"), ("Huodong", "huodong_icon"), ("Function", "functionIcon"), ("StrongerWay", "Icon")];

    public override void Check(Report report)
    {
        foreach (var (table, column) in columns)
            foreach (var (id, cells) in GameTables.Table(table).Rows)
                if (cells.Attribute(column)?.Value is { Length: > 0 } name && Atlas.Skin?.Has(name) == false)
                    report.Add($"{table}.xml: row {id} names the picture {name}, which the skin does not have");
    }
}
