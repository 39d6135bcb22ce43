/*
 * Joins each monster's folder with the clip of each of its skills and looks the result up among
 * the packed names. Cells supplies both halves of the path, keyed by row ID.
 */
using Engine;

namespace Check;

/// <summary>Checks that every monster has the clips of its skills.</summary>
sealed class MonsterClips : Rule
{
    static readonly string[] tables = ["monsterspawn", "WorldBoss"], skills = ["SkillID0", "SkillID1", "SkillID2"];

    public override void Check(Report report)
    {
        var packed = new PackFolder(Host.Options.Content).Names.ToHashSet();
        var folders = Cells("Monsterdata", "Anim_Path");
        var clips = Cells("Skillexpression", "skillAction");
        // Skill 1234 belongs to row 12 of Skillexpression. An unreadable skill gives an empty
        // family, and pairs without a folder or clip are skipped, not reported.
        var needed =
            from table in tables
            from skill in skills
            where GameTables.Table(table).Has(skill)
            from row in GameTables.Table(table).Rows
            let monster = row.Cells.Attribute("MonsterDataID")?.Value ?? ""
            let family = int.TryParse(row.Cells.Attribute(skill)?.Value, out int id) ? $"{id / 100}" : ""
            where folders.ContainsKey(monster) && clips.ContainsKey(family)
            select $"{folders[monster]}/{clips[family]}";
        foreach (string clip in needed.Distinct())
            if (!packed.Contains(clip.ToLowerInvariant())) report.Add($"A monster's skill needs the clip {clip}, which is not packed");
    }

    /// <summary>
    /// Grouping lets an ID occur twice, where ToDictionary alone would throw; the last row that has
    /// the column wins.
    /// </summary>
    static Dictionary<string, string> Cells(string table, string column) => GameTables.Table(table).Rows
        .Where(row => row.Cells.Attribute(column) is not null)
        .GroupBy(row => row.Id).ToDictionary(rows => rows.Key, rows => rows.Last().Cells.Attribute(column)!.Value);
}
