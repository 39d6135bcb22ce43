using Rules;

namespace Check;

/// <summary>Checks that lords live apart from the monsters to which tasks and the list of hunting grounds lead the player. Lords are the monsters
/// with a second heavy blow. When the player fights automatically, he hits all monsters around him, and would wake a lord.</summary>
sealed class LordsNearPrey : Rule
{
    const string Kill = "3";
    /// <summary>How many cells away from his prey the player's blows and steps may take him.</summary>
    const int Near = 10;

    public override void Check(Report report)
    {
        var monsters = GameTables.Table("monsterspawn").Rows.ToLookup(row => Cell(row.Cells, "MapID"), row => row.Cells);
        var kinds = GameTables.Table("Monsterdata").Rows.ToLookup(row => Cell(row.Cells, "mon_name"), row => row.Id);
        foreach (var (id, task) in GameTables.Table("Task").Rows)
            if (Cell(task, "finish_type") == Kill) Look($"Task.xml: row {id}", Cell(task, "MapID"), Cell(task, "finish_value1").Split(','));
        foreach (var (id, ground) in GameTables.Table("Hangup").Rows)
            if (!Look($"Hangup.xml: row {id}", Cell(ground, "mapid"), kinds[Cell(ground, "name")]))
                report.Add($"Hangup.xml: row {id} is named after no monster of its map");

        // Checks the surroundings of the monsters that are hunted; false if none of them lives on the map.
        bool Look(string row, string map, IEnumerable<string> kinds)
        {
            var prey = monsters[map].Where(one => kinds.Contains(Kind(one))).ToArray();
            foreach (var lord in monsters[map].Except(prey).Where(one => Cell(one, "SkillID2") is not ("" or "0")))
                if (prey.Any(one => Distance(one, lord) <= Near))
                    report.Add($"{row}: the lord {Kind(lord)} lives within {Near} cells of the monsters that are hunted there");
            return prey.Length > 0;
        }
    }

    static int Distance(Row one, Row other)
    {
        var (from, to) = (Place(one), Place(other));
        return SkillReach.Distance(from.X, from.Z, to.X, to.Z);
    }

    static (int X, int Z) Place(Row monster) => GameMaps.Cell(Cell(monster, "MonsterSpawnPos"))!.Value;
    static string Kind(Row monster) => Cell(monster, "MonsterDataID");
    static string Cell(Row row, string column) => row.Attribute(column)?.Value ?? "";
}
