/*
 * Checks each row of Task against the tables of spawns, functions and things to gather. Check
 * first indexes those tables, then runs the rules for each task; the local function Need reports a
 * rule that does not hold and goes on, so one task can have several faults.
 */
namespace Check;

/// <summary>Checks what the tracker expects of a task through which it leads the player.</summary>
sealed class TaskShapes : Rule
{
    const string Kill = "3", Gather = "4", Bring = "5", Exorcism = "8";
    const int FirstSideLine = 9, LastSideLine = 15;

    public override void Check(Report report)
    {
        var spawns = GameTables.Table("monsterspawn").Rows.Select(row => (Cell(row.Cells, "MonsterDataID"), Cell(row.Cells, "MapID"))).ToHashSet();
        // A function that does not exist gives an empty group, so a task that names one fails the
        // check of its start_level.
        var functions = GameTables.Table("Function").Rows.ToLookup(row => $"{row.Id}", row => Cell(row.Cells, "OpenValue"));
        var things = GameTables.Table("Collection").Rows.ToLookup(row => Cell(row.Cells, "taskID"));
        foreach (var (id, task) in GameTables.Table("Task").Rows)
        {
            // Even an empty cell gives one element, so targets[0] and targets[^1] exist for all
            // tasks.
            string[] targets = Cell(task, "finish_value1").Split(',');
            string goal = Cell(task, "finish_type");
            var own = things[$"{id}"].ToArray();
            Need(Cell(task, "finish_level") is not ("" or "0"), "has no finish_level, so the client drops it");
            // More buttons than pages are accepted; only a page beyond the last button is a fault.
            foreach (string talk in (string[])["start", "unfinish", "finish"])
                Need(Pages(task, $"{talk}_NPC_word") <= Pages(task, $"{talk}_button_word"), $"has a page of {talk}_NPC_word without a button");
            // Only tasks that begin without an NPC and name a map are checked, by the pair of
            // monster and map.
            if (goal == Kill && Cell(task, "start_NPC") == "" && Cell(task, "MapID") != "" && Cell(task, "task_type") != Exorcism)
                Need(spawns.Contains((targets[0], Cell(task, "MapID"))), "wants a monster that does not live on its map");
            if (Cell(task, "start_NPC") != "" && int.Parse(Cell(task, "task_type")) is >= FirstSideLine and <= LastSideLine)
                Need(Cell(task, "start_level") is "" or "1", "is offered by an NPC, but the client asks for it by itself at its start_level");
            // Applies only if deedId and FunctionID are the same and not empty; the task must then
            // start at exactly the level in OpenValue.
            if (Cell(task, "deedId") is not "" and var tried && tried == Cell(task, "FunctionID"))
                Need(functions[tried].Contains(Cell(task, "start_level")), "begins after its function opens, when the player may have tried that already");
            if (goal is Gather or Bring) Need(targets.Length == 2, "needs an item and a count in finish_value1");
            if (goal == Gather)
            {
                // own holds only rows whose taskID is this task, so naming a row of another task
                // is a fault.
                Need(own.Any(row => $"{row.Id}" == Cell(task, "finish_value2")), "names none of its own rows of Collection.xml in finish_value2");
                Need(own.All(row => Cell(row.Cells, "itemID") == targets[0]), "has rows of Collection.xml with another item");
                // A single row will do only for a count of 1: "500,3" needs two rows or more.
                Need(targets[^1] == "1" || own.Length > 1, "needs two rows of Collection.xml at least");
            }

            void Need(bool holds, string fault)
            {
                if (!holds) report.Add($"Task.xml: row {id} {fault}");
            }
        }
    }

    /// <summary>
    /// Empty entries are dropped, so an empty cell has 0 pages and needs no button.
    /// </summary>
    static int Pages(Row row, string column) => Cell(row, column).Split(',', StringSplitOptions.RemoveEmptyEntries).Length;
    static string Cell(Row row, string column) => row.Attribute(column)?.Value ?? "";
}
