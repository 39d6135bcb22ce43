/*
 * Checks the tables of the avatars and blood levels against the limits of the window. Check reads
 * each table once through RowsOf, then compares numbers that Number takes from the cells.
 */
namespace Check;

/// <summary>Checks what the window of the divine weapon expects of its tables.</summary>
sealed class DivineWeaponShapes : Rule
{
    const int HighestAvatar = 60, EntriesOfList = 8;

    public override void Check(Report report)
    {
        // Number needs the column to exist and to start with a whole number; otherwise it throws
        // and the check stops.
        Row[] avatars = RowsOf("Artifact_avatar"), levels = RowsOf("Artifact_bloodpower");
        if (avatars.Any(row => Number(row, "ID") > HighestAvatar)) report.Add($"Artifact_avatar.xml: IDs above {HighestAvatar} cannot be unlocked");
        foreach (int career in (int[])[1, 2, 3])
            foreach (int list in (int[])[1, 2])
                if (avatars.Count(row => (Number(row, "profession"), Number(row, "unlocked_type")) == (career, list)) is 0 or > EntriesOfList)
                    report.Add($"Artifact_avatar.xml: list {list} of career {career} needs 1 to {EntriesOfList} rows");
        foreach (var step in RowsOf("Artifact_bloodpowerEX"))
        {
            int stage = Number(step, "ID");
            // For stage 3 this takes the levels whose bloodpowerEX is 0 to 2, grouped by element.
            // Each group's highest level must equal need_bloodlv; without earlier levels there are
            // no groups and nothing is reported.
            var tops = levels.Where(row => Number(row, "bloodpowerEX") < stage).GroupBy(row => Number(row, "type"), row => Number(row, "level"));
            if (tops.Any(element => element.Max() != Number(step, "need_bloodlv")))
                report.Add($"Artifact_bloodpowerEX.xml: need_bloodlv of row {stage} is not the last level of every element before it");
        }
    }

    static Row[] RowsOf(string table) => [.. GameTables.Table(table).Rows.Select(row => row.Cells)];

    /// <summary>Reads the first number of a cell.</summary>
    static int Number(Row row, string column) => int.Parse(row.Attribute(column)!.Value.Split(',')[0]);
}
