namespace Check;

/// <summary>Checks that the target of a team tells the same level and number of runs as its activity.</summary>
sealed class TeamTargets : Rule
{
    public override void Check(Report report)
    {
        var activities = GameTables.Table("richang").Rows.ToDictionary(row => row.Id, row => row.Cells);
        foreach (var (id, target) in GameTables.Table("TeamPlatform").Rows)
            if (activities.GetValueOrDefault(Cell(target, "dailyID")) is { } activity
                && (Cell(activity, "Level"), Cell(activity, "Num")) is var (level, runs)
                && (level, runs) != (Cell(target, "minLevel"), Cell(target, "degree")))
                report.Add($"TeamPlatform.xml: row {id} needs minLevel {level} and degree {runs}, as in richang.xml");
    }

    static string Cell(Row row, string column) => row.Attribute(column)?.Value ?? "";
}
