namespace Realm;

/// <summary>A function of the game, such as pets.</summary>
[Table("Function")]
sealed record FunctionRow([Column("OpenValue")] int Level = 0);

static class Functions
{
    /// <summary>The level at which a function opens; out of reach if the table lacks it.</summary>
    public static int LevelOfFunction(this Tables tables, int function) => tables.Row<FunctionRow>(function)?.Level ?? int.MaxValue;

    public static bool HasReached(this Player player, int function) => player.Level >= player.Server.Tables.LevelOfFunction(function);
}
