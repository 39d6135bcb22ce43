namespace Check;

/// <summary>Checks that each bounty is for an elite monster. A bounty multiplies the monster's health, so a common monster would be too weak and a
/// lord too strong for a single player.</summary>
sealed class BountyMonsters : Rule
{
    const string Elite = "1";

    public override void Check(Report report)
    {
        var ranks = GameTables.Table("Monsterdata").Rows.ToLookup(row => row.Id, row => row.Cells.Attribute("monsterType")?.Value);
        foreach (var (id, _) in GameTables.Table("Xuanshang").Rows)
            if (!ranks[id].Contains(Elite)) report.Add($"Xuanshang.xml: row {id}: the monster of a bounty must be an elite");
    }
}
