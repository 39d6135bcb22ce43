/*
 * Compares row ids as text, since cells such as finish_value2 hold text, and reports each mismatch
 * by its row.
 */
namespace Check;

/// <summary>Checks what the code of marriage and mentoring expects of its tables.</summary>
sealed class MarriageTables : Rule
{
    /// <summary>
    /// Rows 1 to 6 of marrymeCfg must exist, and further rows do no harm. Exactly 20 goals still
    /// pass.
    /// </summary>
    const int Settings = 6, MostGoals = 20;
    const string LessonLine = "18";

    public override void Check(Report report)
    {
        var settings = GameTables.Table("marrymeCfg").Rows.Select(row => $"{row.Id}").ToHashSet();
        foreach (int id in Enumerable.Range(1, Settings).Where(id => !settings.Contains($"{id}"))) report.Add($"marrymeCfg.xml: row {id} is missing");
        if (GameTables.Table("ShiTu_JiFen").Rows.Count() > MostGoals) report.Add($"ShiTu_JiFen.xml: only {MostGoals} goals reach the client");
        // Collected once before the loop, so that each task needs only a lookup.
        var activities = GameTables.Table("richang").Rows.Select(row => $"{row.Id}").ToHashSet();
        foreach (var (id, task) in GameTables.Table("Task").Rows)
            if (task.Attribute("task_type")?.Value == LessonLine && !activities.Contains(task.Attribute("finish_value2")?.Value ?? ""))
                report.Add($"Task.xml: row {id} is a master's task, but names no activity in finish_value2");
    }
}
