using Realm;

namespace Check;

/// <summary>Checks that the realm performs each numbered action that an NPC offers, that begins an activity or that uses an item. Otherwise the
/// player's press would do nothing.</summary>
sealed class PerformedActions : Rule
{
    const string Persons = "npc_function", ByNumber = "7", Shop = "12";

    public override void Check(Report report)
    {
        HashSet<string> performed =
        [
            .. Marked.Methods<PerformsAttribute>().Select(found => $"{found.Mark.Action}"),
            .. Trades.Rows<TokenRow>().Where(token => token.Action > 0).Select(token => $"{token.Action}"),
            .. Trades.Rows<NpcRow>().Where(person => person.ToMap > 0).Select(way => $"{way.Action}"),
        ];
        foreach (var (table, column) in ((string, string)[])[(Persons, "functionparam"), ("Item", "Action"), ("richang", "Action")])
            foreach (var (id, cells) in GameTables.Table(table).Rows)
            {
                string action = cells.Attribute(column)?.Value ?? "0";
                string? type = table == Persons ? cells.Attribute("functiontype")?.Value : null;
                // A grocer's number is not an action, but a page of the shop.
                bool asks = type == ByNumber || type != Shop && uint.TryParse(action, out uint number) && number > 0;
                if (asks && !performed.Contains(action)) report.Add($"{table}.xml: row {id}: the realm performs no action {action}");
            }
    }
}
