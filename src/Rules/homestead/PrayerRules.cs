namespace Rules;

public static class PrayerRules
{
    /// <summary>The omens are buffs of consecutive numbers.</summary>
    public const int FirstOmen = 160101;
    /// <summary>What an omen adds to the chance of the function that it favours.</summary>
    public const int LuckPercent = 5;

    /// <summary>The functions that the first omens favour: stars, advancing, strengthening.</summary>
    static readonly int[] favoured = [FunctionName.Star, FunctionName.Advanced, FunctionName.Strengthen_equip];

    public static bool Favours(int omen, int function) => favoured.ElementAtOrDefault(omen - FirstOmen) == function;

    /// <summary>The omen that favours a function.</summary>
    public static int OmenOf(int function) => FirstOmen + Array.IndexOf(favoured, function);
}
