namespace Check;

/// <summary>Checks that the IDs of some tables follow each other from 1 without gaps, because the game counts through them.</summary>
sealed class TableIds : Rule
{
    static readonly string[] withoutGaps =
        ["LimitExp", "EquipPassivitySkill", "Artifact_bloodpower", "daibi", "ShieldContent", "TeamPlatform", "PetEquipmentQiangHua",
            "PetEquipmentBaoHuJuan", "Hangup"];

    public override void Check(Report report)
    {
        foreach (string name in withoutGaps)
        {
            var table = GameTables.Table(name);
            for (int id = 1; id <= table.Ids.Count; id++)
                if (!table.Ids.Contains($"{id}")) report.Add($"{name}.xml: row {id} is missing; its rows must not have gaps");
        }
    }
}
