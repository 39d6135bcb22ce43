using Qinglan;

namespace Check;

/// <summary>Checks that the window for talks has enough rows for all that an NPC can offer at once: his functions, and the side tasks that begin or
/// end with him.</summary>
sealed class TalkRoom : Rule
{
    const string MainLine = "1";

    public override void Check(Report report)
    {
        var functions = GameTables.Table("npc_function").Rows.Select(row => (Person: Cell(row, "npcid"), Offer: $"function {row.Id}"));
        // The tasks of a line that no NPC gives out count as one offer, as the player has only one of them at a time.
        var tasks =
            from row in GameTables.Table("Task").Rows
            where Cell(row, "task_type") != MainLine
            let offer = Cell(row, "start_NPC") == "" ? $"line {Cell(row, "task_type")}" : $"task {row.Id}"
            from column in (string[])["start_NPC", "finish_NPC"]
            where Cell(row, column) != ""
            select (Person: Cell(row, column), Offer: offer);
        foreach (var person in functions.Concat(tasks).Distinct().GroupBy(offer => offer.Person, offer => offer.Offer))
            if (person.Count() > TaskPage.TASK_LEN)
                report.Add($"A talk has {TaskPage.TASK_LEN} rows, and {person.Key} offers {string.Join(", ", person)}");

        static string Cell((string Id, Row Cells) row, string column) => row.Cells.Attribute(column)?.Value ?? "";
    }
}
