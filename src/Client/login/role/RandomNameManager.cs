namespace Qinglan;

/// <summary>Creates random names for new roles.</summary>
sealed class RandomNameManager
{
    public static RandomNameManager GetInstance() => One<RandomNameManager>.Instance;

    public Dictionary<int, NamesVo> NamesHashtable { get; } = [];

    /// <summary>Joins a random family, middle and last name. Empty if the table of names does not have exactly one row.</summary>
    public string RandomName(int sex)
    {
        if (NamesHashtable.Count != 1 || !NamesHashtable.TryGetValue(0, out var names)) return "";
        return sex == Constant.SEX_MALE
            ? Any(names.FamilyNames) + Any(names.MidNameMales) + Any(names.LastNameMales)
            : Any(names.FamilyNames) + Any(names.MidNameFemales) + Any(names.LastNameFemales);
    }

    static string Any(string[] pieces) => pieces.Length == 0 ? "" : pieces[Dice.Shared.Next(pieces.Length)];
}
