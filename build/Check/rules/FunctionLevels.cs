namespace Check;

/// <summary>Checks that every function opens at a level that a role can reach.</summary>
sealed class FunctionLevels : Rule
{
    /// <summary>The IDs in the table of roles consist of the career, multiplied by this number, and the level.</summary>
    const int IdsOfCareer = 10000;

    public override void Check(Report report)
    {
        int highest = GameTables.Table("Role").Ids.Max(id => int.Parse(id) % IdsOfCareer);
        foreach (var (id, cells) in GameTables.Table("Function").Rows)
            if ((int?)cells.Attribute("OpenValue") > highest) report.Add($"Function.xml: row {id} opens beyond level {highest}");
    }
}
